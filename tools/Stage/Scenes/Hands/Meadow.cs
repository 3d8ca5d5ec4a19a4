/*
 * Builds a small scene with a pitch, a camera, a ball, controls and two teams, and lets a caller
 * drive it frame by frame. The constructor does the whole setup and ends with a running match in
 * which the first of the user's players is controlled, so at least one place is needed for his
 * team. Input methods only report keys or the stick; nothing moves until Run, which Tap and Until
 * call themselves. The host lives as long as this object and is disposed with it.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>A pitch without rules and a few footballers controlled by keys and stick, in a host of its own.</summary>
internal sealed class Meadow : IDisposable
{
    private sealed class Kickabout : TeamGame
    {
        /// <summary>
        /// Always true, so play never stops for a goal or a ball that is out.
        /// </summary>
        public override bool IsPlaying => true;
        public void Begin() => State = GameState.Match;
    }

    private readonly Host _host;
    private readonly Kickabout _match;
    private Vector3 _steered;

    public Meadow(int seed, IReadOnlyList<Vector2> mine, IReadOnlyList<Vector2>? others = null)
    {
        _host = new(new() { Seed = seed });
        Settings.ToggleSwipe(false);
        Team home = new() { IsPlayerControlled = true }, away = new();
        _match = new() { TeamA = home, TeamB = away, GameSettings = new() };
        // The teams and the ball have to be in the tree before they are set up and before players
        // join them.
        Tree.Place(new GameObject("meadow")
        {
            Components = [_match],
            Children =
            [
                PitchTemplate.Create(0), CameraTemplate.Create(), new("mine") { Components = [home] }, new("others") { Components = [away] },
                .. BallTemplate.CreateSet(), ControlsTemplate.Create(),
            ],
        });
        home.Setup(1, TeamSide.Home, FieldSide.Left);
        away.Setup(2, TeamSide.Away, FieldSide.Right);
        // Shirt numbers begin at 1 while the list begins at 0, so the player at index 0 wears
        // number 1.
        home.Players = [.. mine.Select((place, i) => Join(home, i + 1, place))];
        away.Players = [.. (others ?? []).Select((place, i) => Join(away, i + 1, place))];
        Ball = Ball.Instance!;
        Ball.Init();
        // Out of the way until a player gets it.
        Ball.SetPosition(new(-90, 0, -58), useDefaultY: true);
        PlayerInputManager.Instance!.SetTeams(home, away);
        _match.Begin();
        Play(home.Players[0]!);
        // Gives the players and the camera half a second to settle before the caller takes over.
        Run(30);
    }

    public Ball Ball { get; }
    public IReadOnlyList<SoccerPlayer?> Mine => _match.TeamA!.Players;
    public IReadOnlyList<SoccerPlayer?> Others => _match.TeamB!.Players;
    public SoccerPlayer Played => (SoccerPlayer)_match.ControlledPlayer!;
    /// <summary>Called after each frame.</summary>
    public Action? Watch { get; set; }

    private static SoccerPlayer Join(Team team, int number, Vector2 place)
    {
        var player = Tree.Place(PlayerObject.FieldPlayer.Create(new()
        {
            Number = number,
            Kit = new(KitPattern.Plain, SKColors.White, SKColors.White, SKColors.Black),
        }))
            .Need<SoccerPlayer>();
        player.SetupData(team, number, null);
        player.Setup();
        Put(player, place, 90);
        return player;
    }

    /// <summary>
    /// The second coordinate of the place is Z, across the pitch; height is left to the player's
    /// default.
    /// </summary>
    public static void Put(SoccerPlayer player, Vector2 place, float yaw)
    {
        player.SetPosition(new(place.X, 0, place.Y), useDefaultY: true);
        player.SetAngle(yaw);
    }

    public void Play(SoccerPlayer player) => _match.SwitchControlledPlayer(player, ignoreTimer: true, force: true);

    public void GiveBall(SoccerPlayer player)
    {
        // The old owner has to let go first, or two players would hold the same ball.
        Ball.Owner?.GiveBall(null);
        player.GiveBall(Ball);
    }

    public void Run(int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            // Players are ticked before the host's frame, and the callback comes last, so it sees
            // the finished frame. Empty places in a team are skipped.
            foreach (var player in Mine) player?.Tick(Time.Delta);
            foreach (var player in Others) player?.Tick(Time.Delta);
            _host.Frame();
            Watch?.Invoke();
        }
    }

    /// <summary>Returns the number of frames it took, or null if it did not happen in time.</summary>
    public int? Until(Func<bool> holds, int most)
    {
        // Checks before running, so a condition that holds already gives 0. With a limit of 2 it
        // is checked after 0, 1 and 2 frames.
        for (int frames = 0; frames <= most; frames++)
        {
            if (holds()) return frames;
            Run(1);
        }
        return null;
    }

    // ---- Input -----------------------------------------------------------------------------------------------------

    public void Hold(Key key, bool down) => _host.Input.ReportKey(key, down);

    public void Tap(Key key, int frames)
    {
        Hold(key, true);
        Run(frames);
        Hold(key, false);
        // One more frame with the key up lets the game see the release, so that two taps in a row
        // are two presses.
        Run(1);
    }

    /// <summary>Pushes the stick in a direction on the pitch.</summary>
    public void Steer(Vector3 way) => _host.Input.ReportStick(OnScreen(way));

    /// <summary>Holds the arrow keys closest to a direction on the pitch; none without a direction.</summary>
    public void SteerByKeys(Vector3 way) => HoldArrows(way, OnScreen(way));

    /// <summary>Pushes the stick, or holds the arrow keys, towards what the user sees.</summary>
    public void PointAt(Vector3 place, Vector3 from, bool byKeys)
    {
        var camera = Camera.Main!;
        // Uses the difference between two projected points, so perspective is included, unlike
        // when steering by a direction on the pitch.
        var seen = camera.WorldToScreen(place) - camera.WorldToScreen(from);
        var axes = Vector2.Normalize(new(seen.X, seen.Y));
        if (byKeys) HoldArrows(place - from, axes);
        else _host.Input.ReportStick(axes);
    }

    private void HoldArrows(Vector3 way, Vector2 axes)
    {
        _steered = way;
        // About the sine of 22.5 degrees, which splits the circle into eight equal sectors. At 30
        // degrees from straight up, the axes are 0.5 and 0.87 and two keys are held; at 20
        // degrees, 0.34 and 0.94, only W.
        const float half = 0.383f;
        Hold(Key.D, axes.X > half);
        Hold(Key.A, axes.X < -half);
        Hold(Key.W, axes.Y > half);
        Hold(Key.S, axes.Y < -half);
    }

    private static Vector2 OnScreen(Vector3 way)
    {
        // Without a direction there is no length to divide by, and normalizing would give NaN
        // instead of a centred stick.
        if (way == default) return default;
        var camera = Camera.Main!.Object;
        // The camera's axes are flattened onto the ground first, so its tilt doesn't weaken the
        // forward part.
        var axes = new Vector2(Vector3.Dot(way, Vector3.Normalize(camera.Right with { Y = 0 })),
            Vector3.Dot(way, Vector3.Normalize(camera.Forward with { Y = 0 })));
        return Vector2.Normalize(axes);
    }

    public void LetGo()
    {
        // Arrow keys are released only if a direction was held with them; the stick is centred in
        // either case.
        if (_steered != default) SteerByKeys(default);
        Steer(default);
    }

    public void Dispose() => _host.Dispose();
}
