/*
 * Judges a single pass by where the ball stops or is predicted to stop. Restart shows just the
 * current field, locks the player at the start position and clears the watcher and _isInside. The
 * trigger callbacks then track the ball: entering sets _isInside, leaving fails at once. Judge
 * waits until the watcher or the field settles the pass and combines that flag with the ball's
 * resting place.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A pass has to come to rest inside a field, which is farther away each time.</summary>
internal sealed class PassCareer2 : PratciseWithEmotions
{
    // Soft enough for the ball to stop roughly where the user taps.
    private static readonly PlayRules s_exact = PlayRules.Level with { TappedPass = 0.05f };

    private readonly ShotWatcher _pass = new();
    private PratciseCheckpoint[] _fields = [];
    private bool _isInside;

    /// <summary>
    /// Past the last field the index stays there: with three fields, 5 objectives done still give
    /// index 2.
    /// </summary>
    private PratciseCheckpoint Field => _fields[Math.Min(Pratcise.ActualObjectives, _fields.Length - 1)];

    public override PlayRules Rules => s_exact;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _fields = Ground.Zones("checkpoints");
        Players = Bring(TeamA, 1);
        GiveBall(Players[0]);
        HandOver(Players[0]);
        Watch(Core.CameraModeDefault, Ground.One("startPosition"));
        Eye.Freeze();
    }

    public override void Restart(bool first)
    {
        _pass.Reset();
        Hands.SetupControls(pass: true, shoot: false, special: false, jumpLeft: false, jumpRight: false, move: !Settings.Swipe);
        _isInside = false;
        foreach (var field in _fields)
        {
            field.Object.Active = field == Field;
            field.WhiteColors();
        }
        Ground.One("sparksParent").WorldPosition = Field.Object.WorldPosition;
        Put(Players[0], Ground.One("startPosition"));
        Players[0].Controller?.LockMovement(true);
        GiveBall(Players[0]);
    }

    public override bool AsksFor(SoccerPlayer? mate, Vector3 point) => Field.Covers(point);

    protected override void Judge()
    {
        // A ball that will roll out again on the far side has missed, too.
        bool misses = Ball.RestingPlace is { } place && !Field.Covers(place);
        // Waits until the pass is over, is seen to be lost, or lies inside a field that keeps it;
        // merely being inside isn't enough, as a fast ball may roll out.
        if (!_pass.IsOver() && !_pass.IsSeenLost(misses) && !(_isInside && Field.Keeps(Ball))) return;
        bool won = _isInside && !misses;
        // The next one is white.
        if (won) Field.GreenColors(false);
        // Without a known resting place, the miss is measured at the ball's current position.
        Decide(won, why: MissOf(Field, Players[0].Position, Ball.RestingPlace ?? Ball.Position));
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        _isInside |= IsBall(soccerPlayer);
    }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (!IsDecided && IsBall(soccerPlayer)) Fail(Failure.Far);
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        if (!won) Field.RedColors();
    }
}
