using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale.Tests;

/// <summary>A moment in a real match between two AI teams. Places are seen from one of them: "ahead" is towards the goal that it attacks.</summary>
internal sealed class Situation : IDisposable
{
    private readonly WholeMatch _match;
    private readonly float _turn;

    /// <param name="played">The user has a player of the home team.</param>
    /// <param name="isAway">Places are seen from the away team.</param>
    /// <param name="rest">How far ahead everyone waits who isn't placed. By default, they stay in formation.</param>
    public Situation(bool played = false, bool isAway = false, float? rest = null, int seed = 3, Action<GameInfo>? order = null)
    {
        _match = new(seed, played, order: order ?? (static info => info.SetSeasonGame(1)));
        _match.UntilPlay();
        // Nobody still expects the pass from the kick-off.
        _match.Until(() => Ball.HasOwner && Game.AllPlayers.All(static player => !player.IsPasee));
        Mine = isAway ? Game.AwayTeam : Game.HomeTeam;
        _turn = Mine.FieldSide == FieldSide.Left ? 1 : -1;
        if (rest is { } ahead) Clear(ahead);
    }

    public Game Game => _match.Game;
    public InputState Input => _match.Host.Input;
    public static Ball Ball => Ball.Instance!;
    public Team Mine { get; }
    public Team Others => Game.OtherTeam(Mine)!;
    public AiTestTeam Mind => MindOf(Mine);
    public IEnumerable<AiTestPlayer> FieldPlayers => Game.AllPlayers.OfType<AiTestPlayer>().Where(static player => player.Type == FieldObjectType.FieldPlayer);

    public static AiTestTeam MindOf(Team team) => (AiTestTeam)team.TeamAI!;

    /// <summary>Everyone except the goalkeepers waits this far ahead.</summary>
    public void Clear(float ahead)
    {
        foreach (var player in FieldPlayers) Put(player, ahead, 8 * player.PlayerNumber % 90 - 45);
    }

    /// <summary>Places a player of this team.</summary>
    public AiTestPlayer PutMine(int number, float ahead, float aside) => Put((AiTestPlayer)Mine.Players[number]!, ahead, aside);

    /// <summary>Places an opponent.</summary>
    public AiTestPlayer PutOther(int number, float ahead, float aside) => Put((AiTestPlayer)Others.Players[number]!, ahead, aside);

    /// <summary>He looks ahead.</summary>
    public AiTestPlayer Put(AiTestPlayer player, float ahead, float aside)
    {
        player.SetPosition(At(ahead, aside), useDefaultY: true);
        player.SetAngle(90 * _turn);
        return player;
    }

    public Vector3 At(float ahead, float aside) => new Vector3(ahead, 0, aside) * _turn;
    public float Ahead(Vector3 place) => place.X * _turn;

    public static void GiveBall(SoccerPlayer player)
    {
        Ball.Owner?.GiveBall(null);
        player.GiveBall(Ball);
    }

    /// <summary>The ball rolls or flies from here. The given player had it last.</summary>
    public void Free(SoccerPlayer last, float ahead, float aside, Vector3 velocity = default)
    {
        GiveBall(last);
        last.GiveBall(null);
        Ball.SetPosition(At(ahead, aside), useDefaultY: true);
        if (velocity == default) return;
        Ball.PassTo(Ball.Position + Vector3.UnitX, 0.1f, isThrow: false, updateMarker: false, updateStats: false);
        Ball.Object.Need<Body>().Velocity = velocity * _turn;
    }

    /// <summary>For the next second, nobody passes or tackles.</summary>
    public void DelayActions()
    {
        foreach (var team in (Team[])[Mine, Others]) MindOf(team).ActionCooldown(1);
    }

    /// <summary>The user gets this player.</summary>
    public void Play(SoccerPlayer player) => Game.SwitchControlledPlayer(player, ignoreTimer: true, force: true);

    public void Run(int frames) => _match.Run(frames);

    /// <summary>Runs until a condition holds, for at most this many frames. Returns their number.</summary>
    public int RunUntil(Func<bool> holds, int most)
    {
        int frames = 0;
        for (; frames < most && !holds(); frames++) Run(1);
        return frames;
    }

    public void Dispose() => _match.Dispose();
}
