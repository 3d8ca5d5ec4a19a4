using System.Collections.Immutable;
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>One side on the pitch. Two teams are equal if they are the same side of the fixture.</summary>
public partial class Team : Component
{
    /// <summary>How many seconds a player who is kicking or tackling needs, on average, until he can run again.</summary>
    private const float Finishes = 0.4f;
    /// <summary>How many of them are left once the user has reacted to being given that player.</summary>
    private const float StillFinishes = 0.15f;
    /// <summary>
    /// Seconds per unit from the ball. People expect to control a player near the ball, even if one far away could cut the dribbler off sooner.
    /// </summary>
    private const float Remote = 0.05f;
    /// <summary>Seconds by how far the attack has left him behind, squared: a few steps hardly matter, but then he is soon beaten.</summary>
    private const float Beaten = 0.003f;
    /// <summary>A player who is this little farther from his goal than the ball can still get in its way.</summary>
    private const float Level = 1;
    /// <summary>How many seconds a player needs, on average, to get up after a slide.</summary>
    private const float GetsUp = 1;

    /// <summary>How many seconds he runs on before he turns to the ball.</summary>
    private const float Turns = 0.2f;
    /// <summary>How many seconds pass until the user gets a new player going. By then, a fast ball may have flown past him.</summary>
    private const float SetsOff = 0.1f;
    /// <summary>How many seconds after an opponent a player still challenges him for a loose ball.</summary>
    private const float SameTime = 0.12f;
    /// <summary>A player who has the loose ball this many seconds before any opponent can turn with it, so it doesn't matter that it is behind him.</summary>
    private const float MuchSooner = 1;

    private ImmutableArray<SoccerPlayer?> _players = [];
    /// <summary>Calculated once per frame for all opponents.</summary>
    private (SoccerPlayer, Vector3, float)? _taker;
    private int _takerIn = -1;

    /// <summary>
    /// The second generation has its own formation and AI, which the match updates; a first-generation team updates its AI itself.
    /// </summary>
    public TeamGeneration Generation { get; init; } = TeamGeneration.Second;
    public FormationSO? Formation { get; init; }
    public AITeamFormation? AiFormation { get; init; }

    public TeamAIBase? TeamAI { get; private set; }
    public int ID { get; private set; }
    public TeamSide TeamSide { get; private set; }
    public FieldSide FieldSide { get; private set; }
    /// <summary>Whether the user plays this team.</summary>
    public bool IsPlayerControlled { get; set; }
    /// <summary>The number of the celebration after its last goal, or 0.</summary>
    public int LastJoy { get; set; }
    /// <summary>The goal it defends.</summary>
    public Branka? Branka { get; private set; }
    /// <summary>The centre of the goal it attacks.</summary>
    public Vector3 Goal => new(FieldSide == FieldSide.Left ? PitchSize.GoalLine : -PitchSize.GoalLine, 0, 0);
    public TeamDefinition? TeamDefinition { get; private set; }
    /// <summary>The kit it wears.</summary>
    public Kit? Jersey { get; private set; }
    /// <summary>Whether it has kicked off.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>The goalkeeper first, then the field players. The last one takes kick-offs and corners.</summary>
    public ImmutableArray<SoccerPlayer?> Players
    {
        get => _players;
        set
        {
            _players = value;
            TeamAI?.OnPlayerSetup();
        }
    }

    public SoccerPlayer? Brankar => GetPlayer(0);
    public int PlayerCount => _players.Length;

    protected override void OnCreated()
    {
        TeamAI = Get<TeamAIBase>();
        TeamAI?.Setup(this);
    }

    public virtual void Setup(int teamId, TeamSide side, FieldSide fieldSide)
    {
        (ID, TeamSide, FieldSide) = (teamId, side, fieldSide);
        TeamAI?.SetupRegions();
    }

    public void SetBranka(Branka goal) => Branka = goal;

    protected override void OnFrame()
    {
        if (IsPlaying && Generation != TeamGeneration.Second) TeamAI?.Tick(Time.Delta);
    }

    // ---- Queries ---------------------------------------------------------------------------------------------------

    /// <summary>A loose ball still belongs to the team that had it last.</summary>
    public bool HasBall => (Ball.Instance?.Owner ?? Ball.Instance?.PreviousOwner)?.ParentTeam == this;

    public SoccerPlayer? GetPlayer(int index) => index >= 0 && index < _players.Length ? _players[index] : null;

    public SoccerPlayer? GetPlayerByID(int id)
    {
        foreach (var player in _players)
        {
            if (player?.ID == id) return player;
        }
        return null;
    }

    public SoccerPlayer? GetClosestPlayer(Vector3 refPosition, SoccerPlayer? skipPlayer, bool includeGoalkeeper) =>
        Least((refPosition, skipPlayer, includeGoalkeeper), static (to, player) =>
            player == to.skipPlayer || (!to.includeGoalkeeper && player.Type == FieldObjectType.Goalkeeper)
                ? float.PositiveInfinity
                : Vector3.DistanceSquared(player.Position, to.refPosition));

    /// <summary>The player with the lowest value, if any is finite. MinBy would allocate, and this is called every frame.</summary>
    /// <param name="to">Passed on to the function, so that it can be static.</param>
    internal SoccerPlayer? Least<T>(T to, Func<T, SoccerPlayer, float> valueOf)
    {
        SoccerPlayer? first = null;
        float least = float.PositiveInfinity;
        foreach (var player in _players)
        {
            if (player is null || valueOf(to, player) is var value && value >= least) continue;
            (first, least) = (player, value);
        }
        return first;
    }

    /// <summary>The field player on his feet who can first reach the ball, or cut off the opponent who has it.</summary>
    public SoccerPlayer? FirstAt(Ball ball, SoccerPlayer? skipPlayer) => Least((ball, skipPlayer), static (to, player) =>
        player == to.skipPlayer ? float.PositiveInfinity : SecondsTo(to.ball, player));

    /// <summary>How many seconds a player needs to reach the ball or the opponent who has it; infinite for a goalkeeper, or while he is on the ground.</summary>
    public static float SecondsTo(Ball ball, SoccerPlayer player) =>
        CanGo(player) ? ball.SecondsTo(player.Position) + (player.Controller!.CanUpdateMovement ? 0 : Finishes) : float.PositiveInfinity;

    private static bool CanGo(SoccerPlayer player) => player is { Type: not FieldObjectType.Goalkeeper, Controller.IsDown: false, IsReeling: false };

    /// <summary>The player who can first take the loose ball.</summary>
    public SoccerPlayer? FirstToTake(Ball ball) => Least(ball, SecondsToTake);

    /// <summary>How many seconds a player needs to take the loose ball, if necessary by cutting it out on its way.</summary>
    public static float SecondsToTake(Ball ball, SoccerPlayer player) => !CanGo(player) ? float.PositiveInfinity
        : ball.IsMoving ? Interception(ball, player).Seconds
        : SecondsTo(ball, player) + Remote * Vector3.Distance(player.Position, ball.Position);

    /// <summary>Where a player can first take the loose ball, and in how many seconds.</summary>
    /// <param name="setsOff">How many seconds pass before he sets off.</param>
    private static (Vector3 Place, float Seconds) Interception(Ball ball, SoccerPlayer player, float setsOff = 0)
    {
        var turnsAt = player.Position + player.RunsOn(Turns);
        var meeting = ball.Interception(turnsAt, setsOff);
        // A fast ball that doesn't come right to him has flown past before he turns.
        bool fliesPast = meeting.Seconds < Turns && ball.Speed > Ball.Pace && !ball.ComesTo(player.Position + player.RunsOn(meeting.Seconds));
        return fliesPast ? ball.Interception(turnsAt, Turns) : meeting;
    }

    /// <summary>The player with whom the user can best win the ball.</summary>
    public SoccerPlayer? BestPlaced(Ball ball) => Least(ball, DelayOf);

    /// <summary>The same, but none whom an attack with the ball there has left behind.</summary>
    public SoccerPlayer? BestPlaced(Ball ball, Vector3 place) => Least((ball, place), static (to, player) =>
        IsLeftBehind(player, to.place) ? float.PositiveInfinity : DelayOf(to.ball, player));

    /// <summary>
    /// How well placed a player is for the user to win the ball with him, in seconds. Less is better. If an opponent has the ball or will have it before him,
    /// he has to stop that opponent.
    /// </summary>
    public static float DelayOf(Ball ball, SoccerPlayer player) =>
        !CanGo(player) ? float.PositiveInfinity
        : Delay(ball, player) + (player.Controller!.CanUpdateMovement ? 0 : player.IsPlayerControlled ? Finishes : StillFinishes);

    /// <summary>As <see cref="DelayOf"/>, but a player who has slid only has to get up.</summary>
    public static float DelayAfterSlide(Ball ball, SoccerPlayer player) =>
        player.Controller?.IsSlideFull() == true ? GetsUp + Delay(ball, player) : DelayOf(ball, player);

    private static float Delay(Ball ball, SoccerPlayer player)
    {
        var (place, seconds) = (ball.Position, 0f);
        var carrier = ball.Owner as SoccerPlayer;
        bool isAlone = false;
        if (carrier is null)
        {
            (place, seconds) = Interception(ball, player, SetsOff);
            if (ball.IsOutBefore(seconds)) (place, seconds) = ball.MeetingAtSprint(player.Position, player.Object.Forward);
            if (GameBase.Current.OtherTeam(player.ParentTeam!)?.Taker(ball) is { } taker)
            {
                isAlone = seconds + MuchSooner < taker.Seconds;
                if (taker.Seconds + SameTime < seconds) (carrier, place, seconds) = taker;
            }
        }
        if (carrier is not null)
        {
            var from = Geometry.MoveTowards(player.Position, place, Ball.Pace * seconds);
            seconds += Ball.SecondsToCatch(carrier, place, from, player.Controller!.Stamina);
        }
        // How long he needs to catch a receiver already includes it: until the ball arrives, he can still get back.
        float behind = isAlone || carrier is { HasBall: false } ? 0 : LeftBehind(player, place);
        return seconds + Remote * ((place - player.Position) with { Y = 0 }).Length() + Beaten * behind * behind;
    }

    /// <summary>Whether an attack with the ball there has left him behind, so that he can't get in its way any more.</summary>
    public static bool IsLeftBehind(SoccerPlayer player, Vector3 ball) => LeftBehind(player, ball) > Level;

    /// <summary>How far an attack has left him behind if the ball is there.</summary>
    private static float LeftBehind(SoccerPlayer player, Vector3 ball) => Math.Max(0, (player.Position.X - ball.X) * MathF.Sign(player.ParentTeam!.Goal.X));

    /// <summary>The player to whom the ball has been passed.</summary>
    internal SoccerPlayer? Receiver => _players.FirstOrDefault(static player => player is { IsPasee: true });

    /// <summary>Where one of its players will have the loose ball.</summary>
    internal Vector3? PlaceToTake(Ball ball) => Taker(ball)?.Place;

    /// <summary>
    /// The player who will have the loose ball: the one to whom it has been passed, or else the first one there. Null if it leaves the pitch before, except
    /// for a high ball, which they wait for.
    /// </summary>
    private (SoccerPlayer Player, Vector3 Place, float Seconds)? Taker(Ball ball)
    {
        if (_takerIn == Time.Frame) return _taker;
        _takerIn = Time.Frame;
        bool isPass = ball is { WasReflected: false, WasParried: false };
        var receiver = isPass ? Receiver : null;
        var taker = receiver
            ?? Least(ball, static (ball, player) => player == ball.PreviousOwner && !ball.CanBeFocused ? float.PositiveInfinity : SecondsToTake(ball, player));
        if (taker is null || !CanGo(taker)) return _taker = null;
        var (place, seconds) = receiver is null
            ? Interception(ball, taker)
            : ball.MeetingOfReceiver(taker.Position, taker.Object.Forward, isUsers: false);
        return _taker = !ball.IsHigh && ball.IsOutBefore(seconds) ? null : (taker, place, seconds);
    }

    /// <summary>The column of the opponents' last field player.</summary>
    public int OffsideLineX
    {
        get
        {
            bool isRight = FieldSide == FieldSide.Right;
            int line = isRight ? GameBase.Current.RegionFactory?.NumRegionsX ?? 0 : 0;
            foreach (var player in GameBase.Current.OtherTeam(this)?.Players ?? [])
            {
                if (player is { Type: not FieldObjectType.Goalkeeper })
                {
                    line = isRight ? Math.Min(line, player.RegionByPos.X) : Math.Max(line, player.RegionByPos.X);
                }
            }
            return line;
        }
    }

    /// <summary>How far back an attacker may drop while his team defends: to its most advanced midfielder. -1 if it doesn't matter.</summary>
    public int GetFormationLowerY(SoccerPlayer player, bool isDefending) =>
        isDefending && player.FormationPosition?.Role.Position == PlayerRolePosition.Attacker
            ? ColumnOf(PlayerRolePosition.Midfielder, foremost: true)
            : -1;

    /// <summary>How far up a player may go: to the last player of the line in front of him. -1 if it doesn't matter.</summary>
    public int GetFormationUpperY(SoccerPlayer player, bool isDefending) => player.FormationPosition?.Role.Position switch
    {
        PlayerRolePosition.Midfielder => ColumnOf(PlayerRolePosition.Attacker, foremost: false),
        PlayerRolePosition.Defender => ColumnOf(isDefending ? PlayerRolePosition.Attacker : PlayerRolePosition.Midfielder, foremost: false),
        _ => -1,
    };

    private int ColumnOf(PlayerRolePosition line, bool foremost)
    {
        bool largest = foremost == (FieldSide == FieldSide.Left);
        int column = largest ? int.MinValue : int.MaxValue;
        foreach (var player in _players)
        {
            if (player?.FormationPosition?.Role.Position != line) continue;
            column = largest ? Math.Max(column, player.RegionByPos.X) : Math.Min(column, player.RegionByPos.X);
        }
        return column;
    }
}
