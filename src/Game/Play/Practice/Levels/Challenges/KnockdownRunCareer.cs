/*
 * Lets the footballer ram a set of dummies while the clock runs. Init collects the area and the
 * dummies and switches the ball off; Restart stands the dummies up again. After that, zone events
 * drive the challenge: entering a zone leads to Ram or to a loss, leaving the edge zone loses, and
 * Judge adds the loss by time. A dummy's state is its zone's IntData, and _zones and _dummies
 * describe the same objects at the same index.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>There is no ball: the footballer himself knocks dummies over. He has to stay away from red fields and the edge.</summary>
public sealed class KnockdownRunCareer : DailyChallengePratcise
{
    private const int Standing = 1, Forbidden = -1, Edge = -2;
    private const float Push = 22, Lift = 6, Above = 3, StopsAfter = 0.15f, Mass = 1;
    private const int EachGives = 100, TextSize = 144;

    private PratciseCheckpoint _area = null!;
    private PratciseCheckpoint[] _zones = [];
    private Target[] _dummies = [];

    private SoccerPlayer Player => Players[0];

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        (_area, _zones) = (Ground.Zone("zoneCheckpoint"), Ground.Zones("panaci"));
        _dummies = [.. _zones.Select(zone => Target.Of(zone.Object, Mass))];
        Players = Bring(TeamA, 1);
        Ball.Object.Active = false;
        HandOver(Player);
        Watch(Core.CameraModeDefault, _area.Object);
        Eye.Freeze();
        Hands.SetupControls(pass: false, shoot: false, special: false, jumpLeft: false, jumpRight: false, move: true);
    }

    public override void Restart(bool first)
    {
        // Passes true whatever the argument, so the base class handles each restart as a first
        // one.
        base.Restart(true);
        Pratcise.UpdateObjectives(0);
        Put(Player, _area.Object.WorldPosition, 180);
        _area.GreenColors(false);
        for (int i = 0; i < _dummies.Length; i++)
        {
            _dummies[i].ResetPosition();
            _zones[i].IntData = Standing;
            PracticeProps.Paint(_zones[i].Object, isStruck: false);
        }
    }

    protected override void Judge()
    {
        if (RunClock()) Lose(Failure.Time);
    }

    /// <summary>
    /// The footballer is checked for red fields only; a standing dummy counts whatever has struck
    /// it.
    /// </summary>
    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided) return;
        // A dummy that falls may knock over the next one.
        if (checkpoint.IntData == Standing) Ram(checkpoint);
        else if (checkpoint.IntData == Forbidden && Is(soccerPlayer, Player)) Lose(Failure.Red);
    }

    private void Ram(PratciseCheckpoint dummy)
    {
        // Clearing the code first means that a dummy counts once, however often it is touched
        // before the next restart.
        dummy.IntData = 0;
        PracticeProps.Paint(dummy.Object, isStruck: true);
        var way = Vector3.Normalize((dummy.Object.WorldPosition - Player.Position) with { Y = 0 });
        // The push points from the footballer to the dummy along the ground, 22 units strong with
        // 6 upwards. Scaling by Mass keeps the resulting speed the same if Mass changes.
        dummy.Object.Need<Body>().AddImpulse((way * Push + Vector3.UnitY * Lift) * Mass);
        Objectives++;
        Score(EachGives);
        Pratcise.CreateScoreText(dummy.Object.WorldPosition + Vector3.UnitY * Above, ChallengeType == LevelChallengeType.Score ? EachGives : 1,
            PracticeProps.Green, TextSize);
        AudioManager.Instance?.PlaySoundOfType(SoundType.PratciseCheckpoint, 0);
        if (ChallengeType == LevelChallengeType.Score)
        {
            Success(checkpoint: true);
            return;
        }
        // The last one is counted by the success.
        bool isLast = Objectives == _dummies.Length;
        // With five dummies, the fifth hit raises Objectives to 5, this takes it back to 4, and
        // Success brings the count to 5.
        if (isLast) Objectives--;
        Pratcise.UpdateObjectives(Objectives);
        if (isLast) Success();
    }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        // The edge is the reverse of a red field: the zone is the allowed area, so leaving it
        // loses, not entering it.
        if (!IsDecided && checkpoint.IntData == Edge && Is(soccerPlayer, Player)) Lose(Failure.Border);
    }

    private void Lose(Text why) => Decide(won: false, forced: true, why: why);

    protected override void Decided(bool won)
    {
        Player.Controller?.StopCharacterAfter(StopsAfter, force: false);
        if (!won) _area.RedColors();
    }
}
