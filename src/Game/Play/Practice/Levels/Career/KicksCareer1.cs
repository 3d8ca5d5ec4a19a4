/*
 * Lays out a free kick at one of three distances and decides it by whether a goal is scored. Init
 * fetches the kicker, wall and goal zone once; Restart places the kick and then the wall, which
 * depends on the ball's position. From there Next drives the kick, CheckFlags settles it, and
 * Judge fails it once the kit reports it over.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>A free kick over or around a wall halfway to the goal. In gesture mode, the wall leaves one side open.</summary>
internal sealed class KicksCareer1 : PratciseWithEmotions
{
    private const float Nearer = 5, Open = 4;

    private SetPieceKit _kick = null!;
    private PratciseCheckpoint _goal = null!;
    private GameObject _wall = null!;
    /// <summary>Which side the wall leaves open for a swipe.</summary>
    private bool _isRightOpen = true;

    /// <summary>Makes every swipe strong enough to reach the goal.</summary>
    public override PlayRules Rules { get; } = PlayRules.Level with { WeakestSwipe = 0.6f };

    private static int Stage => Math.Min(Pratcise.ActualObjectives, 2);

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Players = Bring(TeamA, 1);
        (_kick, _goal, _wall) = (new(Ground), Ground.Zone("pc"), Ground.One("panaciPosition"));
        Hands.SetSwipeClampType(SwipeClampType.DownUp);
        Hands.SetShootMaxPower(0.75f);
    }

    public override void Adapt() => Restart(first: true);

    public override void Restart(bool first)
    {
        // Stages 0, 1 and 2 give 5, 10 and 15, which set both the distance back and the limit of
        // the random sideways offset.
        float away = Nearer * (Stage + 1);
        _kick.Prepare(Players[0], new(-away, 0, Chance.Range(-away, away)));
        _wall.WorldPosition = ((Ball.Position + new Vector3(PitchSize.GoalLine, 0, 0)) / 2) with { Y = _wall.WorldPosition.Y };
        Ground.All("panaci")[^1].Active = !PratciseGame.ByGestures;
        if (PratciseGame.ByGestures)
        {
            _wall.WorldPosition += new Vector3(0, 0, _isRightOpen ? Open : -Open);
            // Flips after the wall has moved, so ShowGesture called after a restart reads the new
            // value: a wall shifted by +4 leaves false here, and the hand points to -6, the other
            // side.
            _isRightOpen = !_isRightOpen;
        }
        _goal.GreenColors(false);
    }

    public override void ShowGesture()
    {
        if (PratciseGame.ByGestures && Stage == 0)
        {
            Pratcise.Hand.Setup(HandState.Swipe, Ball.Position, new Vector3(PitchSize.GoalLine, 1, _isRightOpen ? 6 : -6), isWorldPos: true);
        }
    }

    public override void Next()
    {
        if (_kick.Next()) Pratcise.Hand.DisableHand();
    }

    public override void CheckFlags(bool goal, bool behindGoal, bool aut)
    {
        if (goal) Success();
        else Fail();
    }

    protected override void Judge()
    {
        if (_kick.IsOver()) Fail();
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        if (won) _goal.PlayParticles();
        else _goal.RedColors();
    }
}
