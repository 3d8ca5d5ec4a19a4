/*
 * Plays a duel in two phases that Judge steps through. Play starts the first, in which Wander hops
 * the ball from spot to spot and _chosen follows it. Once the hops have slowed down enough,
 * _wanders turns false and the Runner heads for the middle, collecting the ball on his way. The
 * defender wins by taking it or knocking it loose, and loses when time runs out, an opponent
 * reaches the middle or he leaves his own zone.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// The ball moves from one opponent to the next. The one it stops at runs for the centre, and the ball has to be won from him with a slide.
/// </summary>
internal sealed class ProtectTheMidCareer : DailyChallengePratcise
{
    private const int Middle = -1, Own = -2;
    private const float BeforeHim = 5, StopsAfter = 0.15f, Pace = 0.75f;
    // The ball moves on faster and faster, stays at its fastest for a while, and slows down again.
    private const float Hurry = 4, Slowest = 1, Fastest = 0.2f, LeastStep = 0.2f, MostStep = 0.3f;
    private const int FewestFast = 8, MostFast = 16;

    private PratciseCheckpoint _own = null!, _middle = null!;
    private GameObject[] _spots = [];
    private int _chosen, _fastHops;
    private float _waited, _interval;
    private bool _wanders, _speedsUp, _wasHeld, _isTaught;

    private SoccerPlayer Defender => Players[0];
    private SoccerPlayer Runner => Enemies[_chosen];

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        (_own, _middle, _spots) = (Ground.Zone("zoneCheckpoint"), Ground.Zone("midCheckpoint"), Ground.All("enemyPositions"));
        (Players, Enemies) = (Bring(TeamA, 1), Bring(TeamB, _spots.Length));
        HandOver(Defender);
        Watch(Core.CameraModeDefault, _own.Object);
        Eye.Freeze();
    }

    public override void Adapt() => Restart(first: true);

    public override void Restart(bool first)
    {
        base.Restart(first);
        // Without gestures, or once an objective has been counted, the lesson is skipped and
        // sliding is allowed from the start.
        _isTaught = !PratciseGame.ByGestures || Pratcise.ActualObjectives > 0;
        AllowSliding(_isTaught);
        _wasHeld = false;
        Put(Defender, _own.Object.WorldPosition, 180);
        for (int i = 0; i < Enemies.Length; i++) Put(Enemies[i], _spots[i]);
        Lay(0);
        _own.GreenColors(false);
        _middle.WhiteColors();
        _middle.SetAlpha(1, 0.75f, 1);
    }

    private static void AllowSliding(bool allowed) =>
        Hands.SetupControls(pass: false, shoot: false, special: allowed || !PratciseGame.ByGestures,
            jumpLeft: false, jumpRight: false, move: allowed, forceSwipeSlide: allowed);

    private void Lay(int spot)
    {
        // Runner is looked up through _chosen, so the opponent changes together with the ball.
        _chosen = spot;
        LayBall(_spots[spot].WorldPosition + _spots[spot].Forward * BeforeHim);
    }

    public override void Play()
    {
        (_wanders, _speedsUp, _waited, _interval) = (true, true, 0, Slowest);
        _fastHops = Chance.Range(FewestFast, MostFast + 1);
    }

    protected override void Judge()
    {
        if (_wanders)
        {
            Wander();
            return;
        }
        // A loose ball only wins after somebody has held it, since it has no owner before the
        // runner gets to it either.
        if (Defender.HasBall || (_wasHeld && !Ball.HasOwner))
        {
            Objectives++;
            Success();
            return;
        }
        _wasHeld |= Ball.HasOwner;
        // The runner gets the ball once he is nearer to the middle than it is, so he takes it as
        // he passes.
        if (!_wasHeld && FromMiddle(Runner.Position) < FromMiddle(Ball.Position)) Runner.GiveBall(Ball);
        Run(Runner, _middle.Object.WorldPosition);
        Runner.Controller?.SetMaxSpeed(Pace);
        if (RunClock()) Lose(Failure.Time);
        else if (!_isTaught) Teach();
    }

    private float FromMiddle(Vector3 place) => ((place - _middle.Object.WorldPosition) with { Y = 0 }).Length();

    private void Wander()
    {
        // _waited runs at four times real time, so an interval of 1 lasts a quarter of a second
        // and one of 0.2 a twentieth.
        _waited += Hurry * Time.Delta;
        if (_waited <= _interval) return;
        _waited = 0;
        Lay((_chosen + 1) % _spots.Length);
        float step = Chance.Range(LeastStep, MostStep);
        if (_speedsUp)
        {
            // With steps of 0.25 the interval goes 1, 0.75, 0.5, 0.25, 0.2. Math.Max returns
            // Fastest itself, so the exact comparison below holds, and each hop that ends at this
            // pace uses up one of _fastHops.
            _interval = Math.Max(Fastest, _interval - step);
            if (_interval == Fastest) _speedsUp = --_fastHops > 0;
        }
        else if ((_interval += step) > Slowest)
        {
            // With steps of 0.25 the interval climbs from 0.2 to 0.45, 0.7, 0.95 and 1.2, which
            // passes Slowest. The ball has already been laid for this hop, so it stays with the
            // last opponent.
            _wanders = false;
        }
    }

    /// <summary>In gesture mode, the defender first runs there automatically, and the game waits for the swipe.</summary>
    private void Teach()
    {
        if (!LessonStep.SlideMeets(Defender, Runner))
        {
            Run(Defender, Runner.Position);
            return;
        }
        // Judge calls this method only while the flag is false, so the lesson comes at most once
        // per attempt.
        _isTaught = true;
        AllowSliding(true);
        Lesson.TeachSlide(Defender, Runner);
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || _wanders || checkpoint.IntData != Middle || IsBall(soccerPlayer) || Is(soccerPlayer, Defender)) return;
        Lose(Failure.Late);
        AudioManager.Instance?.PlaySoundOfType(SoundType.PratciseCheckpointFail, 0);
    }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        // Leaving his zone costs the defender the attempt even while the ball still wanders,
        // unlike the check for the middle.
        if (IsDecided || checkpoint.IntData != Own || !Is(soccerPlayer, Defender)) return;
        _own.RedColors();
        Lose(Failure.Border);
    }

    /// <summary>Every attempt counts, even a failed one.</summary>
    private void Lose(Text why)
    {
        Objectives++;
        Fail(why);
    }

    protected override void Decided(bool won)
    {
        foreach (var one in Players.Concat(Enemies)) one.Controller?.StopCharacterAfter(StopsAfter, force: false);
        if (won) _middle.GreenColors(false);
        else _middle.RedColors();
    }
}
