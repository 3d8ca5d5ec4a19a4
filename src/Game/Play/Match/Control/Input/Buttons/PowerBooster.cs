using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>The power bar: fills up while a kick is held, and follows the kicker. Soon after it is full, the kick is taken even if the key is still held.</summary>
public sealed class PowerBooster : GameWindow
{
    /// <summary>In play during a match, the best shot is always charged this far.</summary>
    public const float BestShot = 0.7f;

    private const float ShotPowerSpeed = 1.5f, Edge = 24, BallSize = 10;
    /// <summary>How long the power of a shot, or what has become of it, can be seen: until the ball is at the goal.</summary>
    private const float Seen = 1.2f;
    /// <summary>How long it can be read why there was no kick, or no goal: play goes on without him.</summary>
    private const float LossSeen = 0.9f;
    /// <summary>How well it can be seen while the ball is behind it, on its way to him, or a player who may get it, and how quickly it fades.</summary>
    private const float WhileCovering = 0.25f, BeforePlayers = 0.5f, Fades = 0.1f;
    /// <summary>Height of the key hints at the bottom, which it must neither cover nor touch.</summary>
    private const float Hints = 118;
    /// <summary>Half a footballer's width, as a multiple of his height.</summary>
    private const float HalfBody = 0.3f;
    /// <summary>Between the bar and the kicker next to it, the room below it for words, and how far it is below his name and above his marker.</summary>
    private const float Gap = 24, Words = 60, BarBelow = 126, BarAbove = 130;
    /// <summary>How far ahead of the ball the grass has to be seen, where the arrow for aiming is.</summary>
    private const float Ahead = 8;
    /// <summary>How bad it is to hide the kicker or his ball, and the goal or what is right ahead, if hiding any other player is 1.</summary>
    private const int Kicker = 8, Goal = 4;
    /// <summary>While he swipes and after a shot, the user looks at the goal, and can only read a large bar out of the corner of the eye.</summary>
    private static readonly Vector2 s_small = new(140, 25), s_shot = new(180, 32), s_large = new(280, 50);

    private static readonly Text s_rushed = Loc.Get("match_rushed"), s_early = Loc.Get("miss_early"), s_late = Loc.Get("miss_late");
    private static readonly Text s_slow = Loc.Get("miss_slow"), s_fast = Loc.Get("miss_fast");
    private static readonly Text s_saved = Loc.Get("miss_saved"), s_straight = Loc.Get("match_straight"), s_challenged = Loc.Get("match_challenged"), s_pressed = Loc.Get("match_pressed");

    // What has become of a kick that never reached the goal.
    internal static readonly Text Blocked = Loc.Get("miss_blocked"), Lost = Loc.Get("miss_lost"), Beaten = Loc.Get("miss_beaten");

    /// <summary>Why no part of the bar is green.</summary>
    internal static readonly Text TooFar = Loc.Get("match_far");

    private BallOwner? _trackedPlayer;
    private Vector3 _trackedPos;
    private Vector2 _size;
    /// <summary>Where it is in relation to the kicker. It stays there during a kick, because a bar that jumps can't be read.</summary>
    private Spot? _spot;
    private float _lastKickLeft;
    /// <summary>What was wrong with the last shot, until it is sure that it isn't a goal anyway.</summary>
    private Text _fault = "";
    /// <summary>Whether the last shot went to where the goalkeeper was standing.</summary>
    private bool _isAtKeeper;

    private enum Spot { Below, Behind, InFront, Above }

    public required PowerBar Bar { get; init; }

    public bool HasTarget { get; private set; }
    /// <summary>Whether it shows a kick that is over. It then hides by itself.</summary>
    public bool ShowsLastKick => _lastKickLeft > 0;
    public float ShotPower { get; private set; }

    public override int Order => CameraBrain.Moves + 1;

    protected override void OnCreated() => SetMode(PratciseGameMode.Unknown, GameState.Unknown);

    protected override void OnEnabled() => Listen(PhysicsBallMovement.BallTrajectory, OnKick);

    private void OnKick(BallLaunch kick)
    {
        // Words alone are about a kick that is over. What he touches next may only be a tackle.
        if (!ShowsLastKick || Bar.HasOnlyWords) return;
        if (Opponents?.Branka is { Brankar: { } keeper } goal)
        {
            _isAtKeeper = goal.IntersectWithGoalkeeper(out var nearest, kick.From, kick.Velocity)
                && Vector3.Distance(nearest, keeper.Position with { Y = 0 }) < SaveMove.AtHisBody;
        }
        if (_fault.Length > 0 || Ball.Instance?.PreviousOwner != _trackedPlayer || _trackedPlayer is not SoccerPlayer { IsChallenged: true } shooter) return;
        bool isWide = Opponents?.Branka?.IsAhead(kick.From, kick.Velocity, 0) == false;
        if (!isWide && !shooter.IsTouched) return;
        // Only a header loses so much force that it also matters if it goes elsewhere in the goal.
        if (kick.From.Y > BodyPose.Chin) _fault = s_challenged;
        else if (_isAtKeeper || isWide) _fault = s_pressed;
    }

    /// <summary>Sets the size for a type of kick.</summary>
    public void SetMode(PratciseGameMode mode, GameState state)
    {
        bool isPenalty = mode == PratciseGameMode.PenaltyAttacking || state == GameState.PenaltyAttacking;
        Resize(_size = isPenalty ? s_large : s_small);
    }

    private void Resize(Vector2 size) => (Bar.Width, Bar.Height) = (size.X, size.Y);

    public void SetTarget(BallOwner? player)
    {
        if (player == null || player != _trackedPlayer) _spot = null;
        (_trackedPlayer, _trackedPos, HasTarget, _lastKickLeft) = (player, Vector3.Zero, player != null, 0);
        Bar.IsBroken = Bar.IsHurried = Bar.HasOnlyWords = false;
        Bar.Verdict = _fault = "";
        Resize(_size);
        if (HasTarget) Show();
    }

    /// <summary>Follows a point on the pitch, or nothing if the point is zero.</summary>
    public void SetTarget(Vector3 point)
    {
        (_trackedPos, HasTarget) = (point, point != Vector3.Zero);
        if (HasTarget) Show();
    }

    /// <summary>Shows for a moment how hard a shot was, and how hard it could have been to go in.</summary>
    public void ShowPower(BallOwner player, float power, (float From, float To) good)
    {
        SetTarget(player);
        Resize(Vector2.Max(_size, s_shot));
        (Bar.Power, Bar.Good, _lastKickLeft) = (power, good, Seen);
    }

    /// <summary>Shows for a moment why a player couldn't kick the ball. The bar disappears, because those who fight for the ball are behind it.</summary>
    internal void ShowLoss(BallOwner player, Text why)
    {
        SetTarget(player);
        (Bar.IsBroken, Bar.HasOnlyWords, Bar.Verdict, _lastKickLeft) = (true, true, why, LossSeen);
    }

    /// <summary>Shows for a moment that an opponent has blocked a kick. If it comes back to the kicker, that still explains what has happened.</summary>
    internal void ShowBlock(BallOwner player)
    {
        ShowLoss(player, Blocked);
        Bar.IsBroken = false;
    }

    /// <summary>Shows how hard a shot has to be to go in. Called in each frame until he begins to swipe.</summary>
    public void ShowGood(BallOwner player, (float From, float To) good)
    {
        ShowPower(player, 0, good);
        _lastKickLeft = Fades;
    }

    /// <summary>
    /// Shows for a moment whether the key for a shot was released in the green part, or the swipe was as fast as that. Words only follow if the shot fails.
    /// </summary>
    public void ShowShot(BallOwner player, float charged, (float From, float To) good, bool isSwiped)
    {
        ShowPower(player, charged, good);
        if (good.To == 0) Bar.Verdict = TooFar;
        else if (charged < good.From) _fault = isSwiped ? s_slow : s_early;
        else if (charged > good.To) _fault = isSwiped ? s_fast : s_late;
    }

    /// <summary>Shows for a moment that a player has shot sooner than the user wanted, because a tackle would have taken the ball.</summary>
    public void ShowHurry(BallOwner player, (float From, float To) good)
    {
        ShowPower(player, good.From, good);
        (Bar.IsHurried, Bar.Verdict) = (true, s_rushed);
    }

    public void ResetShotPower(float power = 0) => Bar.Power = ShotPower = power;

    /// <summary>How full the bar is after this many seconds.</summary>
    public static float PowerAfter(float seconds) => Math.Min(1, seconds * ShotPowerSpeed);

    /// <summary>Fills the bar for one frame. Returns whether it is full.</summary>
    public bool UpdateShotPower()
    {
        if (Bar.Power < 1) Bar.Power = ShotPower = Math.Min(1, Bar.Power + Time.UnscaledDelta * ShotPowerSpeed);
        return Bar.Power >= 1;
    }

    public override void Hide()
    {
        SetTarget(null);
        base.Hide();
    }

    /// <summary>The bar might cover the player whom the user needs now, so at most the words stay, low in the middle of the screen.</summary>
    private static bool HasRebounded =>
        Ball.Instance is { HasOwner: false } ball && (ball.WasReflected || ball.WasParried || ball.StruckFrame != null);

    /// <summary>Whether the user already plays another player, who is behind it.</summary>
    private bool CoversNextPlayer => ShowsLastKick && GameBase.Current.ControlledPlayer is { } player && player != _trackedPlayer && Bar.Covers(player, 0);

    private Team? Opponents => _trackedPlayer?.ParentTeam is { } team ? GameBase.Current.OtherTeam(team) : null;

    private bool IsBoundForGoal => Opponents?.Branka is { } goal && Ball.Instance?.IsBoundFor(goal) == true;

    /// <summary>Whether the shot has left his foot and is going wide or to the goalkeeper.</summary>
    private bool HasFailed => _trackedPlayer is { HasBall: false } && !(IsBoundForGoal && Opponents?.Brankar?.Controller is NewBrankarController { IsBeaten: true });

    private bool IsSaved => Opponents?.Brankar is { } keeper && Ball.Instance is { } ball
        && (ball.Owner == keeper || (ball is { HasOwner: false, WasParried: true } && ball.PreviousOwner == keeper && !IsBoundForGoal));

    protected override void OnLateFrame()
    {
        if (ShowsLastKick)
        {
            if (_fault.Length > 0 && HasFailed) (Bar.Verdict, _fault) = (_fault, "");
            // Nobody would believe that it went straight to a goalkeeper who has to dive for it.
            _isAtKeeper &= Opponents?.Brankar?.Controller is not NewBrankarController { IsDiving: true };
            // He has timed it well, so it must have been the aim, or the goalkeeper was just too good.
            if (Bar.Verdict.Length == 0 && IsSaved) (Bar.Verdict, _lastKickLeft) = (_isAtKeeper ? s_straight : s_saved, LossSeen);
            bool isInTheWay = HasRebounded && !Bar.IsBroken;
            // Right in front of him, a block looks as if he had never shot. Without the bar, how he has timed it would be hard to understand. A deflected shot may still
            // go in.
            if (isInTheWay && Ball.Instance!.WasReflected) Bar.Verdict = IsBoundForGoal ? "" : Blocked;
            bool isWonBack = Bar.IsBroken && _trackedPlayer is { HasBall: true };
            if ((_lastKickLeft -= Time.UnscaledDelta) <= 0 || isWonBack || (isInTheWay && Bar.Verdict.Length == 0)) Hide();
            else if (!Bar.HasOnlyWords) Bar.HasOnlyWords = isInTheWay || (Bar.Verdict.Length > 0 && MostVisible < 1);
        }
        if (!HasTarget || Camera.Main is not { } camera || MainCanvas is not { } canvas) return;
        if (Bar.HasOnlyWords)
        {
            Bar.AnchoredPosition = new(0, (Bar.Height * Bar.Scale.Y - canvas.Size.Y) / 2 + Hints);
            Fade();
            return;
        }
        if (_trackedPos == Vector3.Zero && _trackedPlayer is not { IsDestroyed: false }) return;
        var feet = _trackedPos == Vector3.Zero ? _trackedPlayer!.Position : _trackedPos;
        _spot ??= Freest(feet, camera, canvas);
        Bar.AnchoredPosition = PlaceAt(_spot.Value, feet, camera, canvas);
        Fade();
    }

    private static Vector2 OnCanvas(Vector3 point, Camera camera, Canvas canvas)
    {
        var seen = camera.WorldToViewport(point);
        return (new Vector2(seen.X, seen.Y) - new Vector2(0.5f)) * canvas.Size;
    }

    /// <summary>Half its size. After a shot, it is larger than while it fills up.</summary>
    private Vector2 HalfBar => Vector2.Max(_size, s_shot) * Bar.Scale.X / 2;

    private Spot Freest(Vector3 feet, Camera camera, Canvas canvas) =>
        Enum.GetValues<Spot>().MinBy(spot => Hidden(PlaceAt(spot, feet, camera, canvas), camera, canvas));

    private Vector2 PlaceAt(Spot spot, Vector3 feet, Camera camera, Canvas canvas)
    {
        Vector2 at = SeenAt(feet), head = SeenAt(feet + Covering.HeadHeight * Vector3.UnitY);
        float tall = head.Y - at.Y, aside = HalfBar.X + HalfBody * tall + Gap;
        float ahead = _trackedPlayer?.ParentTeam is { } team ? MathF.CopySign(aside, SeenAt(team.Goal).X - at.X) : aside;
        var place = spot switch
        {
            Spot.Below => at - new Vector2(0, BarBelow),
            Spot.Behind => head - new Vector2(ahead, 0),
            Spot.InFront => head + new Vector2(ahead, 0),
            _ => head + new Vector2(0, BarAbove),
        };
        // The kicker may be at the edge of the screen, but the bar stays fully visible.
        var most = canvas.Size / 2 - new Vector2((Bar.Width / 2 + Bar.Beside) * Bar.Scale.X, Bar.Height * Bar.Scale.Y / 2) - new Vector2(Edge);
        return Vector2.Clamp(place, new Vector2(0, Hints + Bar.Below * Bar.Scale.Y) - most, most);

        Vector2 SeenAt(Vector3 point) => OnCanvas(point, camera, canvas);
    }

    /// <summary>How much of what the user has to see would be behind it.</summary>
    private int Hidden(Vector2 place, Camera camera, Canvas canvas)
    {
        var area = (place - HalfBar - new Vector2(0, Words), place + HalfBar);
        int hidden = Players.Where(player => Hides(area, player, camera, canvas)).Sum(player => player == _trackedPlayer ? Kicker : 1);
        if (Ball.Instance is { } ball && _trackedPlayer is { } kicker)
        {
            if (Hides(area, ball.Position, ball.Position, camera, canvas)) hidden += Kicker;
            if (Hides(area, ball.Position, ball.Position + Ahead * kicker.Object.Forward, camera, canvas)) hidden += Goal;
        }
        return Opponents?.Branka is { } goal && Hides(area, goal.GetCorner(0), goal.GetCorner(2), camera, canvas) ? hidden + Goal : hidden;
    }

    private static IEnumerable<SoccerPlayer> Players =>
        new[] { GameBase.Current.TeamA, GameBase.Current.TeamB }.SelectMany(static team => team?.Players ?? []).OfType<SoccerPlayer>();

    private static bool Hides((Vector2 Low, Vector2 High) area, SoccerPlayer player, Camera camera, Canvas canvas) =>
        Hides(area, player.Position, player.Position + Covering.HeadHeight * Vector3.UnitY, camera, canvas, HalfBody);

    /// <param name="aside">How far the thing between these points reaches to either side, as a multiple of its height.</param>
    private static bool Hides((Vector2 Low, Vector2 High) area, Vector3 from, Vector3 to, Camera camera, Canvas canvas, float aside = 0)
    {
        Vector2 one = OnCanvas(from, camera, canvas), other = OnCanvas(to, camera, canvas);
        var edge = new Vector2(BallSize + aside * MathF.Abs(other.Y - one.Y), BallSize);
        Vector2 low = Vector2.Min(one, other) - edge, high = Vector2.Max(one, other) + edge;
        return low.X < area.High.X && high.X > area.Low.X && low.Y < area.High.Y && high.Y > area.Low.Y;
    }

    private void Fade() => Bar.Alpha = Geometry.MoveTowards(Bar.Alpha, MostVisible, Time.UnscaledDelta / Fades);

    /// <summary>How well it may be seen, depending on who or what is behind it and its words.</summary>
    private float MostVisible
    {
        get
        {
            if (Camera.Main is not { } camera || MainCanvas is not { } canvas || Ball.Instance is not { } ball) return 1;
            var (low, high) = Bar.Reach;
            var area = (Bar.AnchoredPosition + low * Bar.Scale.X, Bar.AnchoredPosition + high * Bar.Scale.X);
            if (Hides(area, ball.Position, ball.Position + ball.Velocity * Fades, camera, canvas) || CoversNextPlayer) return WhileCovering;
            return Players.Any(player => Vector3.Distance(player.Position, ball.Position) < Covering.NearBall && Hides(area, player, camera, canvas)) ? BeforePlayers : 1;
        }
    }
}
