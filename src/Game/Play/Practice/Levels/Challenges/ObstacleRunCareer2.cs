/*
 * Pits the dribbling runner against a dummy that moves beside the course at a steady rate. Init
 * picks the direction of two sections, Restart resets the dummy, gates and zones, and Judge moves
 * the dummy and declares the loss when its time is up. Good zones are collected for points only in
 * Score mode; other zone events go to CourseRun.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Gates, a slalom, a bend and a rotating beam, to be dribbled through before the dummy next to the course reaches its end.</summary>
public sealed class ObstacleRunCareer2 : CourseRun
{
    private const int Good = 1, Bad = -1, GoodGives = 100;
    private const float Opening = 4, End = 15, Nearest = 2, Farthest = 4, BeamTurns = 40, UsualTime = 45, Far = 90, Above = 3;

    private GateWall[] _gates = [];
    private PratciseCheckpoint[] _good = [], _bad = [];
    private GameObject _pacer = null!;
    private float _time;

    /// <summary>
    /// In Time mode the dummy arrives exactly at the time limit; otherwise it takes 45 seconds.
    /// </summary>
    private float PacerTime => ChallengeType == LevelChallengeType.Time ? TimeLimit : UsualTime;

    protected override bool MaySprint => false;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _gates = GateWall.All(Ground, Opening, End);
        (_good, _bad, _pacer) = (Ground.Zones("goodCheckpoints"), Ground.Zones("badCheckpoints"), Ground.One("panak"));
        Ground.One("rotatingColliders").Add(new BouncingMover { Turns = BeamTurns });
        foreach (string section in (string[])["slalom", "verticalPath"])
        {
            // Drawn in Init, not in Restart, so a section keeps its direction through all attempts
            // at this challenge.
            if (Chance.Range(0, 2) == 0) Mirror(Ground.One(section));
        }
    }

    /// <summary>Mirrors a section, so that it leads the other way round.</summary>
    private static void Mirror(GameObject section)
    {
        // Negating the local Z of each direct child flips the layout but leaves the parts' own
        // rotations as they are.
        foreach (var part in section.Children) part.Position *= new Vector3(1, 1, -1);
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        _time = 0;
        MovePacer(0);
        // The first gate is always in the middle; the others are 2 to 4 units off it, to a random
        // side.
        for (int i = 0; i < _gates.Length; i++) _gates[i].Open(i == 0 ? 0 : Chance.Range(Nearest, Farthest) * (Chance.Range(0, 2) == 0 ? 1 : -1), Bad);
        foreach (var zone in _good)
        {
            zone.IntData = Good;
            zone.WhiteColors();
            zone.SpritesActive(ChallengeType == LevelChallengeType.Score);
        }
        foreach (var zone in _bad)
        {
            zone.IntData = Bad;
            zone.SetAlpha(PratciseCheckpoint.UsualOutline, PratciseCheckpoint.UsualFill, 1);
        }
    }

    /// <summary>
    /// The share runs from 0 to 1 while X goes from -90 to 90: after 22.5 of 45 seconds, the dummy
    /// is at X 0.
    /// </summary>
    private void MovePacer(float share) => _pacer.Position = _pacer.Position with { X = Geometry.Lerp(-Far, Far, share) };

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (!IsDecided && checkpoint.IntData == Good && ChallengeType == LevelChallengeType.Score && Is(soccerPlayer, Runner)) Collect(checkpoint);
        else base.UpdateProgress(checkpoint, soccerPlayer);
    }

    private void Collect(PratciseCheckpoint zone)
    {
        // A collected zone loses its code, so entering it again gives no more points until
        // Restart.
        zone.IntData = 0;
        zone.GreenColors(audio: true);
        Score(GoodGives);
        Pratcise.CreateScoreText(zone.Object.WorldPosition with { Y = Above }, GoodGives, PracticeProps.Green, 144);
    }

    protected override void Judge()
    {
        base.Judge();
        // The base class may have ended the run just now, and a second verdict must not follow.
        if (IsDecided) return;
        // Time mode reads the shared Timer, so the dummy can't drift from the clock; the other
        // modes add up their own seconds.
        _time = ChallengeType == LevelChallengeType.Time ? Timer : _time + Time.Delta;
        MovePacer(_time / PacerTime);
        if (_time >= PacerTime) Lose(Failure.Beaten);
    }
}
