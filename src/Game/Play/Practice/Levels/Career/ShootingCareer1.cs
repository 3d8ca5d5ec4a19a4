using System.Numerics;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>The first shot of the career: any goal counts.</summary>
internal sealed class ShootingCareer1() : ShotFromSpot(patience: 3)
{
    /// <summary>What he learns about the power bar also has to be true in his first match, which follows.</summary>
    public override PlayRules Rules { get; } = AimedByTurning with { TimesShots = true };

    private PratciseCheckpoint _goal = null!;

    protected override float MaxPower => PratciseGame.ByGestures ? 0.8f : 1;
    /// <summary>From here, a shot with the bar full goes over the goal.</summary>
    protected override float FirstSpot => PratciseGame.ByGestures ? base.FirstSpot : 57;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _goal = Ground.Zone("pc");
        Object.Add(new WaySigns(Ground));
    }

    public override void Adapt() => Restart(first: true);

    public override void Restart(bool first)
    {
        base.Restart(first);
        _goal.GreenColors(false);
    }

    public override void ShowGesture()
    {
        if (PratciseGame.ByGestures && Stage == 0)
        {
            Pratcise.Hand.Setup(HandState.Swipe, Shooter.Position, new Vector3(PitchSize.GoalLine, 0, 0), isWorldPos: true);
        }
    }

    public override void Next()
    {
        base.Next();
        Pratcise.Hand.DisableHand();
    }

    public override void CheckFlags(bool goal, bool behindGoal, bool aut)
    {
        if (goal) Success();
        else Fail();
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        if (won) _goal.PlayParticles();
        else _goal.RedColors();
    }
}
