/*
 * Turns a held wish to sprint into a sprint and keeps account of stamina. UpdateSprint counts the
 * wish until the timeout, then Sprint switches the state; from there stamina drains, and once the
 * sprint has ended Breathe refills it.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// A sprint must be asked for a moment before it begins, and lasts as long as his breath.
public partial class NewPlayerController
{
    private const float SprintTimeout = 0.5f, AiSprintTimeout = 0.25f, MaxStamina = 4, StaminaRechargeSpeed = 0.4f;

    private float _sprintTimer, _stamina = MaxStamina;
    private bool _isSprinting, _canRecharge;

    public override bool IsSprinting => _isSprinting;
    public override void ResetSprintStamina() => _stamina = MaxStamina;

    public override bool CanSprint => !_blockInput && (IsInIdle || PlayerStates.Locomotion.Has(_legs) || (Type == FieldObjectType.Goalkeeper && PlayerStates.Defending.Has(_legs)));

    public override void Sprint(bool sprint)
    {
        _isSprinting = sprint;
        _canRecharge = !sprint;
        SmeroveSipky?.Sprint(sprint && _stamina > 0);
    }

    public override void UpdateSprint(bool on)
    {
        if (!_isSprinting)
        {
            // Letting go clears the timer, but while CanSprint is false it merely stands still,
            // since the addition is then never evaluated.
            if (!on) _sprintTimer = 0;
            else if (CanSprint && (_sprintTimer += Time.UnscaledDelta) >= (_player.IsPlayerControlled ? SprintTimeout : AiSprintTimeout)) Sprint(true);
            return;
        }
        // Goalkeepers, and players who stand still, spend nothing. At zero the sprint state itself
        // stays on until the wish or CanSprint ends.
        if (on && IsMoving && Type == FieldObjectType.FieldPlayer) _stamina = Math.Max(0, _stamina - Time.Delta);
        SmeroveSipky?.StaminaIndication(_stamina / MaxStamina);
        SmeroveSipky?.Sprint(_stamina > 0);
        if (on && CanSprint) return;
        Sprint(false);
        _sprintTimer = 0;
    }

    private void Breathe()
    {
        if (!_canRecharge) return;
        // From empty to full takes 4 / 0.4 = 10 seconds. The clamp makes the exact comparison
        // below reliable.
        _stamina = Math.Min(MaxStamina, _stamina + Time.Delta * StaminaRechargeSpeed);
        if (_stamina == MaxStamina) _canRecharge = false;
        SmeroveSipky?.StaminaIndication(_stamina / MaxStamina);
    }
}
