/*
 * Runs towards the last checkpoint while _next steps through the zones in order, sprinting in the
 * second and doing a trick at the others.
 */
namespace Vantrel.Stage.Player.Levels;

public sealed class DribblingPratcisePlan : LevelPlan
{
    private const float Inside = 4;
    private int _next;

    public override void Begin() => _next = 0;

    public override void Win()
    {
        var zones = Zones("checkpoints");
        if (_next >= zones.Length) return;
        Hands.RunTo(zones[^1].Object.WorldPosition);
        float past = Me.Position.X - zones[_next].Object.WorldPosition.X;
        bool isSprint = _next == 1;
        Hands.Sprint(isSprint && MathF.Abs(past) < Inside);
        // For a zone at X 20, a trick comes at 16, but the sprint ends at 24.
        if (past < (isSprint ? Inside : -Inside)) return;
        if (!isSprint) Hands.Trick();
        _next++;
    }

    /// <summary>Just runs through.</summary>
    public override void Lose() => Hands.RunTo(new(80, 0, 0));
}
