using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.Physics;
using Vantrel.Engine.View;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

/// <summary>A few footballers on an empty pitch, played through the real input layer: keys, mouse and touches.</summary>
internal sealed class Kickabout : IDisposable
{
    private const int Mouse = 0;

    /// <summary>A match that is always in play and records the kicks.</summary>
    private sealed class Match : TeamGame
    {
        public override bool IsPlaying => true;
        public bool IsStopped { get; set; }
        public override PlayRules Rules => Duels;
        public PlayRules Duels { get; set; } = PlayRules.Match with { OpponentsKeepBall = 0 };
        public override bool AcceptsInput => !IsStopped && SetPiece is not { MayKick: false, Taker: not null };
        public void Begin(GameState state) => State = state;
        public List<GameStatType> Counted { get; } = [];
        public override void StatUpdated(TeamSide side, GameStatType type, bool complete) => Counted.Add(type);

        public void GiveSetPiece(GameState state, SoccerPlayer taker, FieldSide side)
        {
            State = state;
            SetPiece = new(state == GameState.ThrowIn ? Moment.ThrowIn : Moment, side, Taker: taker, MayKick: true);
        }

        public void EndSetPiece() => (State, SetPiece) = (GameState.Match, null);

        public void Prepare(bool isReady) => SetPiece = SetPiece!.Value with { MayKick = isReady };
    }

    private readonly Match _match;
    private readonly List<BallLaunch> _kicks = [];

    private readonly PlayerGeneration _generation;

    public Kickabout(bool swipe, params Vector2[] places) : this(PlayerGeneration.Second, swipe, places) { }

    public Kickabout(PlayerGeneration generation, bool swipe, params Vector2[] places)
    {
        _generation = generation;
        Host = new(new() { Seed = 7 });
        Host.Storage.Preferences.SetInt(Core.SwipeToggleKey, swipe ? 1 : 0);
        Team mine = new() { IsPlayerControlled = true }, others = new();
        var (aiming, arrow) = ControlsTemplate.CreateAimingArrow();
        var (markers, _, receiver, _) = ControlsTemplate.CreateMarkers();
        var (chase, line) = ControlsTemplate.CreateTackleLine();
        _match = new() { TeamA = mine, TeamB = others, GameSettings = new(), PenaltyArrow = arrow, ReceiverSelector = receiver, TackleLine = line };
        PhysicsBallMovement.BallTrajectory.Add(_kicks.Add);
        Tree.Place(new GameObject("kickabout")
        {
            Components = [_match],
            Children =
            [
                PitchTemplate.Create(0), CameraTemplate.Create(), new("mine") { Components = [mine] }, new("others") { Components = [others] },
                .. BallTemplate.CreateSet(), ControlsTemplate.Create(), aiming, markers, chase,
            ],
        });
        mine.Setup(1, TeamSide.Home, FieldSide.Left);
        others.Setup(2, TeamSide.Away, FieldSide.Right);
        mine.Players = [.. places.Select((place, i) => Join(mine, i + 1, place))];
        Ball.Init();
        Hands.SetTeams(mine, others);
        _match.Begin(GameState.Match);
        Play(mine.Players[0]!);
        Run(30);
    }

    public Host Host { get; }
    public Ball Ball => Ball.Instance!;
    public PlayerInputManager Hands => PlayerInputManager.Instance!;
    public IReadOnlyList<SoccerPlayer?> Friends => _match.TeamA!.Players;
    public SoccerPlayer? Opponent => _match.TeamB!.Players.FirstOrDefault();
    public BallOwner? Played => _match.ControlledPlayer;
    /// <summary>Whether a team-mate is marked as the one who would get the pass.</summary>
    public bool MarksReceiver => _match.ReceiverSelector!.Marker.Enabled;
    public IReadOnlyList<BallLaunch> Kicks => _kicks;
    /// <summary>What has been reported for achievements and quests.</summary>
    public IReadOnlyList<GameStatType> Counted => _match.Counted;

    /// <summary>Some opponents keep the ball away from the user's player at first, as in a match. Otherwise, he has a chance to win it as soon as he is close enough.</summary>
    public void KeepBallAway() => _match.Duels = PlayRules.Match;

    /// <summary>An opponent with the ball.</summary>
    public SoccerPlayer Oppose(Vector2 place)
    {
        var player = Join(_match.TeamB!, 1, place);
        _match.TeamB!.Players = [player];
        GiveBall(player);
        return player;
    }

    /// <summary>An opponent next to him wins the ball, which rolls free.</summary>
    /// <param name="pressed">The key that the user presses just before.</param>
    public SoccerPlayer Rob(SoccerPlayer man, Key? pressed = null)
    {
        var thief = Oppose(new(man.Position.X + 2, man.Position.Z));
        GiveBall(man);
        Run(60);
        if (pressed is { } key)
        {
            Press(key);
            Run(3);
        }
        thief.SetTackleTarget(man);
        thief.FinishTackling(slide: false);
        Assert.False(man.HasBall);
        return thief;
    }

    /// <summary>Opponents without the ball.</summary>
    public IReadOnlyList<SoccerPlayer?> Defend(params Vector2[] places) =>
        _match.TeamB!.Players = [.. places.Select((place, i) => Join(_match.TeamB!, i + 1, place))];

    /// <summary>The ball rolls across the pitch. The opponent who touched it last stands in his goal.</summary>
    public void Roll(Vector2 from, Vector2 velocity)
    {
        Defend(new Vector2(PitchSize.GoalLine - 2, 0));
        Opponent!.GiveBall(Ball);
        Opponent.GiveBall(null);
        Ball.SetPosition(new(from.X, 0, from.Y), useDefaultY: true);
        Ball.PassTo(Ball.Position + new Vector3(velocity.X, 0, velocity.Y) * 0.1f, 0.1f, isThrow: false, updateMarker: false, updateStats: false);
        Ball.Object.Need<Body>().Velocity = new(velocity.X, 0, velocity.Y);
        _kicks.Clear();
        Run(1);
    }

    /// <summary>The user defends the left goal at a penalty.</summary>
    public SoccerPlayer Keep()
    {
        var keeper = JoinKeeper(_match.TeamA!);
        _match.Begin(GameState.PenaltyDefending);
        Hands.SwitchByState(GameState.PenaltyDefending);
        Play(keeper);
        Run(60);
        return keeper;
    }

    /// <summary>The opponents' goalkeeper has come out of his goal.</summary>
    public void ComeOut(Vector2 place) => JoinKeeper(_match.TeamB!).SetPosition(new(place.X, 0, place.Y), useDefaultY: true);

    /// <summary>The user's team also has a goalkeeper.</summary>
    public void GuardGoal()
    {
        var players = Friends;
        _match.TeamA!.Players = [.. players, JoinKeeper(_match.TeamA)];
    }

    private SoccerPlayer JoinKeeper(Team team)
    {
        var keeper = Join(team, 1, default, _generation == PlayerGeneration.First ? PlayerObject.FirstGoalkeeper : PlayerObject.Goalkeeper);
        team.Players = [keeper];
        team.SetupBrankarByFieldSide();
        return keeper;
    }

    /// <summary>The ball is in front of the first player, who is to take the set piece.</summary>
    /// <param name="yaw">The arrow's initial direction, from the x axis.</param>
    public SoccerPlayer SetUp(GameState state, Vector3 spot, float yaw)
    {
        var taker = Friends[0]!;
        Ball.Owner?.GiveBall(null);
        taker.SetPosition(spot - Vector3.Transform(new(3, 0, 0), Geometry.Yaw(yaw)), useDefaultY: true);
        taker.Controller!.LookAt(spot);
        Ball.SetPosition(spot, useDefaultY: true);
        if (state is GameState.FreeKick or GameState.ThrowIn) taker.GiveBall(Ball, toHands: state == GameState.ThrowIn);
        else Ball.UpdateOwnership(taker, force: true);
        if (state == GameState.ThrowIn) taker.Controller.ThrowAnim(default, start: true);
        _match.GiveSetPiece(state, taker, FieldSide.Right);
        _match.PenaltyArrow!.Setup(spot, yaw);
        Hands.SwitchByState(state is GameState.ThrowIn or GameState.BrankarKickIn ? GameState.Corner : state);
        Run(60);
        return taker;
    }

    /// <summary>The ball is in play again.</summary>
    public void EndSetPiece() => _match.EndSetPiece();

    /// <summary>Stops play, as before an opponent's set piece, or lets it go on.</summary>
    public void Stop(bool isStopped) => _match.IsStopped = isStopped;

    /// <summary>Sets whether the players are in position, so that the set piece may be taken.</summary>
    public void Prepare(bool isReady) => _match.Prepare(isReady);

    private SoccerPlayer Join(Team team, int number, Vector2 place, PlayerTemplate? template = null)
    {
        var player = Tree.Place((template
            ?? (_generation == PlayerGeneration.First ? PlayerObject.FirstFieldPlayer : PlayerObject.FieldPlayer)).Create(new()
            {
                Kit = new(KitPattern.Plain, SKColors.White, SKColors.White, SKColors.Black),
            }))
            .Need<SoccerPlayer>();
        player.SetupData(team, number, null);
        player.Setup();
        player.SetPosition(new(place.X, 0, place.Y), useDefaultY: true);
        player.SetAngle(90);
        return player;
    }

    public void Begin(GameState state) => _match.Begin(state);
    public void Play(SoccerPlayer player) => _match.SwitchControlledPlayer(player, ignoreTimer: true, force: true);

    public void GiveBall(SoccerPlayer player)
    {
        Ball.Owner?.GiveBall(null);
        player.GiveBall(Ball);
        Run(2);
    }

    /// <summary>The first player passes to the second one, who stands on the middle line. Ends once the ball has left his foot.</summary>
    public void Pass(float x)
    {
        var man = Friends[0]!;
        GiveBall(man);
        man.PassBall(Friends[1], overridePassPosition: true, new(x, 0, 0), 1);
        RunUntil(() => Kicks.Count > 0);
    }

    /// <summary>How far from the middle of the opponents' goal a shot crosses its line.</summary>
    public static float CrossingOf(BallLaunch kick) =>
        kick.Velocity.X > 0 ? kick.From.Z + kick.Velocity.Z * (PitchSize.GoalLine - kick.From.X) / kick.Velocity.X : float.PositiveInfinity;

    public static float DegreesBetween(Vector3 a, Vector3 b) => MathF.Abs(Geometry.AngleBetween(Geometry.YawOf(a), Geometry.YawOf(b)));

    // ---- Time and input --------------------------------------------------------------------------------------------

    public void Run(int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            foreach (var player in Friends.Concat(_match.TeamB!.Players)) player?.Tick(Time.Delta);
            Host.Frame();
        }
        Assert.Empty(Host.Faults);
    }

    /// <summary>Runs until a condition holds. Returns the number of frames.</summary>
    public int RunUntil(Func<bool> holds, int most = 240)
    {
        int frames = 0;
        for (; !holds(); frames++)
        {
            Assert.True(frames < most, "It never happens.");
            Run(1);
        }
        return frames;
    }

    public void Press(Key key) => Host.Input.ReportKey(key, true);
    public void Release(Key key) => Host.Input.ReportKey(key, false);

    /// <summary>Pushes the gamepad's stick.</summary>
    public void Push(Vector2 way)
    {
        Host.Input.ReportStick(way);
    }

    public void Hold(Key key, int frames)
    {
        Press(key);
        Run(frames);
        Release(key);
    }

    /// <summary>Presses the tackle key until this player goes in for the ball.</summary>
    public void Tackle(SoccerPlayer man)
    {
        Press(Key.K);
        RunUntil(() => man.State == PlayerState.Tackling);
        Release(Key.K);
    }

    public Vector2 OnScreen(Vector3 point)
    {
        var seen = Camera.Main!.WorldToScreen(point);
        return new(seen.X, seen.Y);
    }

    /// <summary>The grass that is seen at a screen position.</summary>
    public static Vector3 GrassAt(Vector2 onScreen)
    {
        var (eye, sight) = Camera.Main!.ScreenToRay(onScreen);
        return eye - sight * (eye.Y / sight.Y);
    }

    /// <summary>Where a player is usually clicked.</summary>
    public static Vector3 ChestOf(SoccerPlayer player) => player.Position + new Vector3(0, 2.7f, 0);

    /// <summary>The screen position of a control's centre.</summary>
    public Vector2 Middle(RectTransform control) => control.Canvas!.ToScreen(control.Size * (new Vector2(0.5f) - control.Pivot), control);

    public void Tap(Vector3 point, int finger = Mouse)
    {
        Touch(finger, TouchPhase.Began, OnScreen(point));
        Run(4);
        Touch(finger, TouchPhase.Ended, OnScreen(point));
        Run(1);
    }

    public void Swipe(Vector2 from, Vector2 to, int frames, int finger = Mouse)
    {
        Touch(finger, TouchPhase.Began, from);
        Run(1);
        for (int i = 1; i <= frames; i++)
        {
            Touch(finger, TouchPhase.Moved, Vector2.Lerp(from, to, i / (float)frames));
            Run(1);
        }
        Touch(finger, TouchPhase.Ended, to);
        Run(1);
    }

    public void Touch(int finger, TouchPhase phase, Vector2 at)
    {
        if (finger == Mouse) Host.Input.ReportMouse(at);
        Host.Input.ReportFinger(finger, phase, at);
    }

    public void Dispose() => Host.Dispose();
}
