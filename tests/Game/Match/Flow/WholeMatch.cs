/*
 * Hosts a match for tests and steps it frame by frame. The constructor creates the host, writes
 * the set-up into the shared GameInfo and calls Begin, which opens the scene and fetches the
 * running Game. Run and Until then advance time, and the input helpers report keys or fingers to
 * the host and run the frames needed for them to be noticed. Dispose fails the test if the host
 * has recorded any fault.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.Tests;

/// <summary>A real match on a bare pitch.</summary>
internal sealed class WholeMatch : IDisposable
{
    public WholeMatch(int seed = 1, bool played = false, bool gestures = false, bool shown = false, Action<GameInfo>? order = null, string? data = null)
    {
        Host = new(new() { Seed = seed, DataFolder = data, Scenes = SceneTable.Create() });
        Host.Screen.Resize(new(1280, 720));
        Host.Storage.Preferences.SetInt(Core.SwipeToggleKey, gestures ? 1 : 0);
        var info = GameInfo.Instance;
        info.ResetGame();
        info.SetQuickMatchGame(TeamType.Nation);
        info.SetHomeTeamId(133, played, KitType.Home, 0);
        info.SetAwayTeamId(32, false, KitType.Away, 0);
        info.SetGameParams(1, 1, 1, SpecialMode.None);
        // Comes last so that a test can override the defaults above, and before Begin, which opens
        // the match from them.
        order?.Invoke(info);
        (_isPlayed, _isShown) = (played, shown);
        Begin();
    }

    private readonly bool _isPlayed, _isShown;

    public Host Host { get; }
    public Game Game { get; private set; } = null!;
    public static Ball Ball => Ball.Instance!;

    /// <summary>Plays the match described by the set-up, replacing any previous one.</summary>
    public void Begin()
    {
        // Calling this again replaces Game, so a test must read the property anew instead of
        // keeping the old one.
        Host.Scenes.Open("match", () => MatchScene.Create([PitchTemplate.Create(0)], hasHands: _isPlayed, isShown: _isShown));
        // The scene needs frames to open before Game.Instance can be read.
        Run(2);
        Game = Game.Instance!;
    }

    public void Run(int frames)
    {
        for (int i = 0; i < frames; i++) Host.Frame();
    }

    /// <summary>
    /// The condition is checked before each frame, at most 60 times per second given. Frames run by
    /// the condition itself are not counted, so one that presses keys can simulate far more time
    /// than the limit suggests.
    /// </summary>
    public void Until(Func<bool> holds, int seconds = 60)
    {
        for (int i = 0; i < seconds * 60; i++)
        {
            if (holds()) return;
            Host.Frame();
        }
        Assert.Fail($"Still {Game.State}, {Game.Stopped}, {Game.SetPiece}, {Game.UIGameTime.GameMinutes}'.");
    }

    /// <summary>The same near the end of a match, when a last set piece may be the user's.</summary>
    public void UntilOver(Func<bool> holds) => Until(() =>
    {
        // The input comes before the check, so holds sees the match after those 13 frames.
        if (Game.WaitForTap || Game.SetPiece is { MayKick: true }) Press(Key.J, 12);
        return holds();
    });

    /// <summary>Runs until the ball is in play, confirming any prompt to start.</summary>
    public void UntilPlay() => Until(() =>
    {
        if (Game.WaitForTap || Game.State == GameState.MatchPreview) Press(Key.Enter, 2);
        return Game is { IsInPlay: true, LockedByKickoff: false };
    });

    /// <summary>Runs until the user may let play begin.</summary>
    public void UntilKickOff() => Until(() =>
    {
        if (Game.State == GameState.MatchPreview) Press(Key.Enter, 2);
        return Game is { Stopped: Stoppage.KickOff, WaitForTap: true };
    });

    public void ToSecondHalf()
    {
        UntilPlay();
        // Leaves one second of the first half.
        Game.UIGameTime.SetGameTime(44, 59);
        Until(() =>
        {
            // The half-time window.
            if (Game.Stopped == Stoppage.Whistle) Press(Key.Enter, 2);
            return Game is { Stopped: Stoppage.KickOff, State: GameState.Match, UIGameTime.Period: MatchPeriod.SecondHalf };
        });
        UntilPlay();
    }

    /// <summary>The ball goes out, last touched by the given team.</summary>
    /// <param name="z">Where it crosses a goal line.</param>
    public void PutOut(Team last, Moment restart, FieldSide side, float z = 30)
    {
        var player = last.GetPlayer(5)!;
        player.Controller!.ForceStop();
        // Giving the ball to the player and taking it away again makes him the last to touch it,
        // while leaving it free to be moved.
        Ball.Owner?.GiveBall(null);
        player.GiveBall(Ball);
        player.GiveBall(null);
        if (restart == Moment.ThrowIn)
        {
            Ball.SetPosition(new(20, 0, PitchSize.TouchLine + 1), useDefaultY: true);
            // The restart is reported directly, without waiting for the ball to cross the line by
            // itself.
            Game.Aut(false);
            return;
        }
        var behind = new List<BehindGoal>();
        Find.All(behind);
        Ball.SetPosition(new(side == FieldSide.Left ? -PitchSize.GoalLine - 1 : PitchSize.GoalLine + 1, 0, z), useDefaultY: true);
        // Anything but a throw-in ends here. Whether a corner or a goal kick follows is left to
        // the game, which is told who touched the ball last.
        Game.BehindGoal(behind.First(b => b.Branka.FieldSide == side), player);
    }

    // ---- Input -----------------------------------------------------------------------------------------------------

    /// <summary>Takes the user's set piece, straight ahead.</summary>
    public void TakeSetPiece(Moment what, bool gestures)
    {
        if (!gestures)
        {
            Press(Key.K, 12);
            return;
        }
        // Scaling towards the centre of the pitch gives a point that lies inside it: a ball at
        // (100, 0, 60) gives (70, 0, 42).
        Vector2 from = OnScreen(Ball.Position), inside = OnScreen(Ball.Position * 0.7f);
        if (what == Moment.GoalKick) Drag(from, from + new Vector2(0, 200), 9);
        else Drag(inside, inside, 3);
    }

    public void Press(Key key, int frames)
    {
        Host.Input.ReportKey(key, true);
        Run(frames);
        // The release gets a frame of its own, so Press(key, 2) takes three frames and a following
        // press is a new one.
        Host.Input.ReportKey(key, false);
        Run(1);
    }

    public static Vector2 OnScreen(Vector3 point) => Camera.Main!.WorldToScreen(point) is var seen ? new(seen.X, seen.Y) : default;

    /// <summary>
    /// Takes two frames more than given, for the touch and the release. The last move already
    /// reaches the end point; with equal points it is a tap held in place.
    /// </summary>
    public void Drag(Vector2 from, Vector2 to, int frames)
    {
        Host.Input.ReportMouse(from);
        Host.Input.ReportFinger(0, TouchPhase.Began, from);
        Run(1);
        for (int i = 1; i <= frames; i++)
        {
            Host.Input.ReportFinger(0, TouchPhase.Moved, Vector2.Lerp(from, to, i / (float)frames));
            Run(1);
        }
        Host.Input.ReportFinger(0, TouchPhase.Ended, to);
        Run(1);
    }

    public void Dispose()
    {
        // Faults raised during frames are collected by the host, so a test would otherwise pass in
        // spite of them.
        Assert.Empty(Host.Faults);
        Host.Dispose();
    }
}
