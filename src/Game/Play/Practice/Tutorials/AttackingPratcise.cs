namespace Vantrel.Kickvale;

/// <summary>Past two defenders into the area, and a goal from there.</summary>
public sealed class AttackingPratcise : TwoAgainstTwo
{
    /// <summary>One goes for the ball, the other waits before the goal, half over on the ball's side.</summary>
    private const float Covers = 0.5f;

    private bool _isFromArea;

    protected override SoccerPlayer Starter => Players[0];

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Hands.SetupControls(pass: true, shoot: true, special: true, jumpLeft: false, jumpRight: false, move: true);
    }

    public override void CheckFlags(bool goal, bool behindGoal, bool aut)
    {
        if (goal && _isFromArea) Success();
        else Fail();
    }

    protected override void Judge()
    {
        if (Ball.Owner is { } owner)
        {
            _isFromArea = IsInside(owner);
            if (owner.ParentTeam == TeamB)
            {
                Fail();
                return;
            }
        }
        var hunter = TeamB.GetClosestPlayer(Ball.Position, null, includeGoalkeeper: false);
        foreach (var opponent in Opponents)
        {
            if (opponent == hunter) Hunt(opponent);
            else Run(opponent, Area.Object.WorldPosition with { Z = Ball.Position.Z * Covers });
        }
        for (int i = 0; i < Players.Length; i++)
        {
            if (Players[i] is not { IsPlayerControlled: false, IsPasee: false } mate) continue;
            Run(mate, Ball.HasOwner ? Flank(i) : Ball.Position);
        }
    }
}
