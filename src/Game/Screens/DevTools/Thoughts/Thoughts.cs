namespace Vantrel.Kickvale;

/// <summary>What everyone was thinking in one frame.</summary>
public sealed class Thoughts
{
    private readonly List<PlayerThought> _players = new(2 * Game.NumPlayersPerTeam);
    private readonly TeamThought _home = new(), _away = new();

    public IReadOnlyList<PlayerThought> Players => _players;
    /// <summary>The player on the ball.</summary>
    public SoccerPlayer? Carrier { get; private set; }
    /// <summary>The player who decided in this frame to pass or to shoot, and the team-mate he chose.</summary>
    public SoccerPlayer? Kicker { get; private set; }
    public SoccerPlayer? Receiver { get; private set; }

    public TeamThought Of(Team team) => team.TeamSide == TeamSide.Home ? _home : _away;

    public PlayerThought Of(SoccerPlayer player)
    {
        foreach (var thought in _players)
        {
            if (ReferenceEquals(thought.Player, player)) return thought;
        }
        return PlayerThought.Of(player);
    }

    /// <param name="kicker">The player who has just decided to pass or to shoot.</param>
    /// <param name="before">The previous frame, to tell who the pass is for.</param>
    public void Record(TeamGame game, SoccerPlayer? kicker, Thoughts? before)
    {
        _players.Clear();
        (Carrier, Kicker, Receiver) = (Ball.Instance?.Owner as SoccerPlayer, kicker, null);
        foreach (var player in game.AllPlayers) _players.Add(PlayerThought.Of(player));
        for (int i = 0; i < _players.Count && kicker is not null; i++)
        {
            if (_players[i].Expects && before?._players[i].Expects != true) Receiver = _players[i].Player;
        }
        foreach (var team in (ReadOnlySpan<Team?>)[game.TeamA, game.TeamB])
        {
            if (team?.TeamAI is AiTestTeam mind) Of(team).Record(mind);
        }
    }

    public void Restore(TeamGame game)
    {
        foreach (var team in (ReadOnlySpan<Team?>)[game.TeamA, game.TeamB])
        {
            if (team?.TeamAI is AiTestTeam mind) Of(team).Restore(mind);
        }
    }
}
