using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Four zones of the goal are lit, and all of them have to be put out. In a challenge of attempts, each ball has to hit one of them.
/// </summary>
internal sealed class TargetShootCareer : ShotSeries
{
    private const int Lights = 4, Lit = 1, Out = 2;

    private PratciseCheckpoint[] _zones = [];

    protected override float Shortest => 2.5f;
    protected override bool IsCleared => !_zones.Any(zone => zone.IntData == Lit);

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _zones = Ground.Zones("checkpoints");
    }

    public override bool? Wants(GameObject thing, bool isSolid) => thing.Get<PratciseCheckpoint>() is { IntData: Lit } ? true : base.Wants(thing, isSolid);

    protected override void StandUp(bool first)
    {
        if (!first) return;
        foreach (var zone in _zones) (zone.IntData, zone.Object.Active) = (Out, false);
        foreach (var zone in _zones.OrderBy(_ => Chance.Value).Take(Lights))
        {
            (zone.IntData, zone.Object.Active) = (Lit, true);
            zone.GreenColors(false);
        }
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || !IsBall(soccerPlayer) || checkpoint.IntData != Lit) return;
        checkpoint.IntData = Out;
        checkpoint.PlayParticles();
        Hit(checkpoint.Object.WorldPosition, 1);
        if (IsCleared || IsEachJudged) Success();
    }

    private bool IsEachJudged => ChallengeType == LevelChallengeType.Attempts;

    public override void CheckFlags(bool goal, bool behindGoal, bool aut)
    {
        if (IsEachJudged) Fail();
    }

    protected override void EndShot()
    {
        if (IsEachJudged) Fail();
        else base.EndShot();
    }
}
