/*
 * Lays out a row of gates at random sideways offsets and checks that the runner enters them in
 * order. Init stores each gate's initial position, which Restart offsets anew for each attempt.
 * The zero-based _expected links the rest: UpdateProgress compares it with the entered gate's
 * IntData, then advances it and reveals the following gate, or ends the run.
 */
using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>Numbered gates to dribble through in order. Each one reveals the next, and their positions change every time.</summary>
public sealed class MovementCareer1 : PratciseWithEmotions
{
    private const float Lane = 7.5f;
    private const int Lanes = 2;

    private PratciseCheckpoint[] _gates = [];
    private Vector3[] _places = [];
    private int _expected;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _gates = Ground.Zones("checkpoints");
        _places = [.. _gates.Select(gate => gate.Object.Position)];
        foreach (var gate in _gates) gate.ReachToPlayer();
        BringRunner(Core.CameraModeDefaultNoTilt, special: false);
    }

    public override void Restart(bool first)
    {
        Put(Players[0], Ground.One("startPosition"));
        GiveBall(Players[0]);
        _expected = 0;
        // Starts at 3, outside the lanes -2 to 2, so that it equals none the first gate can get.
        int lane = Lanes + 1;
        for (int i = 0; i < _gates.Length; i++)
        {
            var gate = _gates[i];
            gate.Unmark();
            gate.WhiteColors();
            gate.StopParticles();
            gate.SetAlpha(i == 0 ? PratciseCheckpoint.UsualOutline : 0, i == 0 ? PratciseCheckpoint.UsualFill : 0, i == 0 ? 1 : 0, instant: true);
            if (i == _gates.Length - 1) break;
            lane = SpotPlacer.Lane(-Lanes, Lanes, lane);
            // Starts from the stored place, so that offsets don't add up over restarts; lane -2
            // shifts a gate by -15.
            gate.Object.Position = _places[i] + new Vector3(0, 0, Lane * lane);
        }
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, Engine.GameObject soccerPlayer)
    {
        if (IsDecided || !Is(soccerPlayer, Players[0])) return;
        if (checkpoint.IntData != _expected)
        {
            checkpoint.RedColors();
            Fail(Failure.Zone(_expected + 1), _gates[_expected].Object.WorldPosition);
            return;
        }
        checkpoint.Mark();
        checkpoint.GreenColors(audio: checkpoint != _gates[^1]);
        if (_expected > 0) _gates[_expected - 1].PlayParticles();
        if (++_expected == _gates.Length) Success();
        else _gates[_expected].FadeIn();
    }
}
