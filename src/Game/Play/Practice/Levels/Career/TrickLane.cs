using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>
/// A lane of numbered zones, the first of which requires a trick or a sprint. With gestures, the user is guided through it until he has
/// succeeded once: the player runs automatically, and the game waits for the gesture.
/// </summary>
public abstract class TrickLane : PratciseWithEmotions
{
    private const int Out = -1;
    private const float HintAfter = 0.2f, TeachesAfter = 0.3f;

    private float _insideFor;
    private bool _isTaught;

    protected PratciseCheckpoint[] Zones { get; private set; } = [];
    /// <summary>The zone the player is in.</summary>
    protected PratciseCheckpoint? Inside { get; private set; }
    /// <summary>Number of zones he has completed.</summary>
    protected int Done { get; private set; }
    protected SoccerPlayer Runner => Players[0];
    protected AbstractController Moves => Runner.Controller!;
    /// <summary>Whether he runs automatically, so that the user only makes the gestures.</summary>
    protected bool IsGuided { get; private set; }

    /// <summary>Whether he is doing what the first zone requires.</summary>
    protected abstract bool Acts { get; }
    protected abstract HandState Gesture { get; }
    protected virtual int CameraMode => Core.CameraModeDefaultNoTiltWithOffset;
    protected virtual bool Shoots => false;
    /// <summary>Where the guided player runs.</summary>
    protected virtual Vector3 Way => Zones[^1].Object.WorldPosition;
    /// <summary>Whether it is time to teach what the first zone requires.</summary>
    protected virtual bool IsTimeToAct => _insideFor >= TeachesAfter;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Zones = Ground.Zones("checkpoints");
        BringRunner(CameraMode, special: true, Shoots);
        Watch(CameraMode, Ball.Object);
    }

    public override void Adapt() => Restart(first: true);

    public override void Restart(bool first)
    {
        (Inside, Done, _insideFor, _isTaught) = (null, 0, 0, false);
        IsGuided = PratciseGame.ByGestures && Pratcise.ActualObjectives == 0 && Pratcise.GameType == GameType.Pratcise;
        Allow(special: !IsGuided, shoot: !IsGuided && Shoots, move: !IsGuided);
        Put(Runner, Ground.One("playerPos"));
        GiveBall(Runner);
        foreach (var zone in Zones) zone.WhiteColors();
    }

    protected static void Allow(bool special, bool shoot, bool move) =>
        Hands.SetupControls(pass: false, shoot, special, jumpLeft: false, jumpRight: false, move);

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided) return;
        if (checkpoint.IntData == Out)
        {
            // Tricks may carry him aside, but only until he has done what was asked.
            if (Done == 0) Fail(Failure.Border);
        }
        else if (Is(soccerPlayer, Runner))
        {
            (Inside, _insideFor) = (checkpoint, 0);
            if (checkpoint.IntData > Done + 1) Fail(Failure.Zone(Done + 1), Zones[Done].Object.WorldPosition);
            else Entered(checkpoint);
        }
    }

    protected virtual void Entered(PratciseCheckpoint zone) { }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || checkpoint != Inside || !Is(soccerPlayer, Runner)) return;
        Inside = null;
    }

    protected override void Judge()
    {
        if (Inside == Zones[0] && Done == 0)
        {
            _insideFor += Time.Delta;
            if (Acts) Complete(Zones[0]);
        }
        if (IsGuided) Guide();
        else if (!_isTaught && _insideFor >= HintAfter && Done == 0) Hint();
    }

    protected virtual void Complete(PratciseCheckpoint zone)
    {
        Done = zone.IntData;
        zone.GreenColors(false);
    }

    /// <summary>Called if he has entered the zone but hasn't done it yet, to point out the button.</summary>
    protected virtual void Hint()
    {
        _isTaught = true;
        if (Pratcise.ActualObjectives > 0 || !Controls.ByKeys) return;
        // With keys, he runs himself; the game only stops to show the key.
        Allow(special: true, shoot: false, move: true);
        Teach(() => Allow(special: true, Shoots, move: true));
    }

    private void Teach(Action? done = null)
    {
        var button = Hands.GetSwipeSpecialPosition();
        Lesson.Begin(Gesture, button, button, isWorldPos: false, () => Acts, done);
    }

    protected virtual void Guide()
    {
        Run(Runner, Way);
        if (_isTaught || Done > 0 || !IsTimeToAct) return;
        _isTaught = true;
        Allow(special: true, shoot: false, move: false);
        Teach();
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        if (won) return;
        for (int i = Done; i < Zones.Length; i++) Zones[i].RedColors();
    }
}
