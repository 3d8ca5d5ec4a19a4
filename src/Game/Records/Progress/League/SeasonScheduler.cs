namespace Vantrel.Kickvale;

/// <summary>
/// A round-robin schedule by the circle method: the first team stays in place while the others rotate by one place per round, and
/// opposite places play each other. Fixtures are not stored but computed on request, always in the same order.
/// </summary>
public class SeasonScheduler
{
    public SeasonScheduler() { }
    public SeasonScheduler(int numTeams, int numMutualMatches) => (NumTeams, NumMutualMatches) = (numTeams, numMutualMatches);

    public int NumTeams { get; set; }
    /// <summary>Number of times each pair meets, 1 or 2.</summary>
    public int NumMutualMatches { get; set; }
    public Dictionary<int, int> IdToSlot { get; set; } = [];
    public Dictionary<int, int> SlotToId { get; set; } = [];

    /// <summary>Every slot has a team.</summary>
    public bool IsWhole => SlotToId.Count == NumTeams && Enumerable.Range(0, NumTeams).All(SlotToId.ContainsKey);
    public int NumRounds => NumMutualMatches * (NumTeams - 1);
    private int Pairs => NumTeams / 2;

    /// <summary>Assigns the next free slot to the team, if there is one.</summary>
    public void AddTeam(int teamId)
    {
        int slot = SlotToId.Count;
        if (slot < NumTeams && IdToSlot.TryAdd(teamId, slot)) SlotToId[slot] = teamId;
    }

    /// <param name="first">
    /// The player's club, if it is in this league. The first slot opens every round, so nobody has played more matches than the player when he
    /// looks at the table.
    /// </param>
    public void SetTeams(IEnumerable<int> teams, int first = 0)
    {
        IdToSlot.Clear();
        SlotToId.Clear();
        foreach (int team in teams.OrderByDescending(team => team == first)) AddTeam(team);
    }

    /// <summary>The slot at a given place in a round.</summary>
    public int SlotForRound(int slot, int round)
    {
        if (slot == 0) return 0;
        int turned = slot - 1 + (round < NumTeams ? round - 1 : round - NumTeams);
        return (turned >= NumTeams - 1 ? turned - (NumTeams - 1) : turned) + 1;
    }

    /// <summary>The team's fixture in a round. Home and away alternate only here.</summary>
    public SeasonScheduleGame? GetGameForRound(int myTeam, int round)
    {
        for (int pair = 0; pair < Pairs; pair++)
        {
            var (first, second) = PairOf(pair, round);
            if (first != myTeam && second != myTeam) continue;
            int opponent = first == myTeam ? second : first;
            return IsAtHome(first == myTeam, round) ? new(round, myTeam, opponent) : new(round, opponent, myTeam);
        }
        return null;
    }

    /// <summary>The team's fixtures in round order.</summary>
    public SeasonScheduleGame[] GetGamesOf(int myTeam) =>
    [
        .. Enumerable.Range(1, NumRounds).Select(round => GetGameForRound(myTeam, round)).OfType<SeasonScheduleGame>(),
    ];

    /// <param name="isFirst">The team comes first in its pair and so plays at home, except in fixtures requested for a single team.</param>
    protected virtual bool IsAtHome(bool isFirst, int round) => isFirst == (round % 2 == 0);

    public IEnumerable<SeasonScheduleGame> GetGamesPerRound(int round)
    {
        for (int pair = 0; pair < Pairs; pair++)
        {
            var (home, away) = PairOf(pair, round);
            yield return new(round, home, away);
        }
    }

    /// <summary>All fixtures of the first rounds, at least one round.</summary>
    public IEnumerable<SeasonScheduleGame> GetAllGamesUntil(int round) =>
        Enumerable.Range(1, Math.Max(1, Math.Min(round, NumRounds))).SelectMany(GetGamesPerRound);

    /// <summary>The other teams' fixtures between two fixtures of the team.</summary>
    /// <param name="fromGame">Null for the start of the season.</param>
    /// <param name="toGame">Null for the end of the round.</param>
    public IEnumerable<SeasonScheduleGame> GetAllGamesUntil(IScheduledGame? fromGame, IScheduledGame? toGame, int myTeam)
    {
        int firstRound = fromGame?.Round ?? 1, lastRound = toGame?.Round ?? NumRounds;
        bool started = fromGame == null;
        for (int round = firstRound; round <= lastRound; round++)
        {
            foreach (var game in GetGamesPerRound(round))
            {
                if (game.Has(myTeam))
                {
                    if (round == firstRound && !started)
                    {
                        started = true;
                        continue;
                    }
                    if (round == lastRound && toGame != null) yield break;
                }
                if (started) yield return game;
            }
            if (toGame == null) yield break;
        }
    }

    private (int First, int Second) PairOf(int pair, int round) => (SlotToId[SlotForRound(pair, round)], SlotToId[SlotForRound(2 * Pairs - 1 - pair, round)]);
}
