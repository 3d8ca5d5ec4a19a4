namespace Vantrel.Kickvale;

/// <summary>A free kick at one target. The attempt is over once the ball has struck it or come to rest.</summary>
internal abstract class TargetKick : DailyChallengePratcise
{
    protected SetPieceKit Kick { get; private set; } = null!;
    protected PratciseCheckpoint Target { get; private set; } = null!;
    /// <summary>The target's name in the layout.</summary>
    protected abstract string TargetName { get; }

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Players = Bring(TeamA, 1);
        (Kick, Target) = (new(Ground), Ground.Zone(TargetName));
    }

    public override void Next()
    {
        if (Kick.Next()) Objectives++;
    }

    protected override void Judge()
    {
        if (Kick.IsOver()) Fail();
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        if (won) Target.PlayParticles();
        else Target.RedColors();
    }
}
