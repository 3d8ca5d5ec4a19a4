using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Four zones of the goal are lit, and all of them have to be put out. In a challenge of attempts, each ball has to hit one of them.
/// </summary>
internal sealed class TargetShootCareer : GoalZones
{
    private const int Lights = 4;

    protected override void StandUp(bool first)
    {
        if (!first) return;
        foreach (var zone in Zones) (zone.IntData, zone.Object.Active) = (Out, false);
        foreach (var zone in Zones.OrderBy(_ => Chance.Value).Take(Lights))
        {
            (zone.IntData, zone.Object.Active) = (Live, true);
            zone.GreenColors(false);
        }
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || !IsBall(soccerPlayer) || checkpoint.IntData != Live) return;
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
