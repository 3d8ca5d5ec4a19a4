/*
 * Runs a two-against-two attack in which a goal only wins if the ball was last owned inside the
 * area. Judge keeps noting where the owner stands while it steers the other players, and
 * CheckFlags reads that note when the ball ends the attempt.
 */
namespace Vantrel.Kickvale;

/// <summary>Get past two defenders into the area, and score from there.</summary>
internal sealed class AttackingPratcise : TwoAgainstTwo
{
    private bool _isFromArea;

    public override PlayRules Rules => PlayRules.LevelInPlay;
    protected override SoccerPlayer Starter => Players[0];

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Hands.SetupControls(pass: true, shoot: true, special: true, jumpLeft: false, jumpRight: false, move: true);
    }

    public override void CheckFlags(bool goal, bool behindGoal, bool aut)
    {
        if (goal && _isFromArea) Success();
        else Fail(goal ? Failure.Outside : default);
    }

    protected override void Judge()
    {
        if (Ball.Owner is { } owner)
        {
            // Kept while nobody owns the ball, so after a shot it still tells where the last owner
            // stood.
            _isFromArea = IsInside(owner);
            if (owner.ParentTeam == TeamB)
            {
                Fail();
                return;
            }
        }
        foreach (var opponent in Opponents)
        {
            // Each kick resets their speed limit.
            opponent.Controller?.SetMaxSpeed(Ground.Value("pace", 1));
            Hunt(opponent);
        }
        for (int i = 0; i < Players.Length; i++)
        {
            // Skips the user's own player and one a pass is meant for.
            if (Players[i] is not { IsPlayerControlled: false, IsPasee: false } mate) continue;
            Run(mate, Ball.HasOwner ? Flank(i) : Ball.Position);
        }
    }
}
