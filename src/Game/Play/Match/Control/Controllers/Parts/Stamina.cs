using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A sprint starts after a short delay, and lasts as long as his stamina.</summary>
internal sealed class Stamina(NewPlayerController runner)
{
    private const float SprintTimeout = 0.25f, MaxStamina = 4, StaminaRechargeSpeed = 0.4f, SavedForBall = 3;

    private float _sprintTimer, _stamina = MaxStamina;
    private bool _canRecharge;

    public bool Sprints { get; private set; }
    public bool IsLeft => _stamina > 0;
    /// <summary>From 0 to 1.</summary>
    public float Left => _stamina / MaxStamina;
    public void Reset() => _stamina = MaxStamina;

    public void Sprint(bool sprint)
    {
        Sprints = sprint;
        _canRecharge = !sprint;
        runner.SmeroveSipky?.Sprint(sprint && IsLeft);
    }

    /// <summary>
    /// How much of it he saves for a run with the ball while he sprints without it. Otherwise, a player who has chased the ball and won it would be out of breath. If the
    /// user holds the key for sprints, he saves nothing.
    /// </summary>
    private float Kept =>
        !GameBase.Current.Rules.SprintCosts || runner.GetPlayerComponent is { HasBall: true } || (NewPlayerController.HoldsSprint && IsUsersWish) ? 0 : SavedForBall;

    /// <summary>The user holds the key. His player runs to meet a pass automatically.</summary>
    private bool IsUsersWish => runner is { GetPlayerComponent.IsPlayerControlled: true, IsLockedOnBall: false };

    /// <summary>Called every frame while he should sprint, and when he no longer should.</summary>
    public void Ask(bool on)
    {
        if (!Sprints)
        {
            if (!on)
            {
                _sprintTimer = 0;
            }
            // The user asks for it while his player still turns with the ball, and wants it as soon as he has turned.
            else if ((runner.CanSprint || (IsUsersWish && runner.TurnsRound))
                && (_sprintTimer += Time.UnscaledDelta) >= SprintTimeout && runner.CanSprint)
            {
                runner.Sprint(true);
            }
            return;
        }
        if (on && runner.IsMoving && runner.Type == FieldObjectType.FieldPlayer) _stamina = Math.Max(Math.Min(_stamina, Kept), _stamina - Time.Delta);
        runner.SmeroveSipky?.StaminaIndication(_stamina / MaxStamina);
        runner.SmeroveSipky?.Sprint(IsLeft);
        if (on && runner.CanSprint) return;
        runner.Sprint(false);
        _sprintTimer = 0;
    }

    public void Recover()
    {
        if (!_canRecharge) return;
        _stamina = Math.Min(MaxStamina, _stamina + Time.Delta * StaminaRechargeSpeed);
        if (_stamina == MaxStamina) _canRecharge = false;
        runner.SmeroveSipky?.StaminaIndication(_stamina / MaxStamina);
    }
}
