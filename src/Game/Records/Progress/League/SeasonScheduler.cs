namespace Vantrel.Kickvale;

/// <summary>
/// Everybody against everybody. The first team stays where it is while the others walk round it, one place each round; what stands
/// opposite plays. No fixture is kept: each is worked out when it is asked for, always in the same order.
/// </summary>
public class SeasonScheduler
{
    public SeasonScheduler() { }
    public SeasonScheduler(int numTeams, int numMutualMatches) => (NumTeams, NumMutualMatches) = (numTeams, numMutualMatches);

    public int NumTeams { get; set; }
    /// <summary>How often each pair meets, 1 or 2.</summary>
    public int NumMutualMatches { get; set; }
    public Dictionary<int, int> IdToSlot { get; set; } = [];
    public Dictionary<int, int> SlotToId { get; set; } = [];

    public bool IsEmpty => SlotToId.Count == 0;
    public int NumRounds => NumMutualMatches * (NumTeams - 1);
    private int Pairs => NumTeams / 2;

    /// <summary>Gives the team the next free place, while there is one.</summary>
    public void AddTeam(int teamId)
    {
        int slot = SlotToId.Count;
        if (slot < NumTeams && IdToSlot.TryAdd(teamId, slot)) SlotToId[slot] = teamId;
    }

    public void SetTeams(IEnumerable<int> teams)
    {
        IdToSlot.Clear();
        SlotToId.Clear();
        foreach (int team in teams) AddTeam(team);
    }

    /// <summary>Which slot stands at a place in a round.</summary>
    public int SlotForRound(int slot, int round)
    {
        if (slot == 0) return 0;
        int turned = slot - 1 + (round < NumTeams ? round - 1 : round - NumTeams);
        return (turned >= NumTeams - 1 ? turned - (NumTeams - 1) : turned) + 1;
    }

    /// <summary>The team's own fixture. Only here home and away alternate.</summary>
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

    /// <summary>The team's own fixtures, in the order of the rounds.</summary>
    public SeasonScheduleGame[] GetGamesOf(int myTeam) => [.. Enumerable.Range(1, NumRounds).Select(round => GetGameForRound(myTeam, round)).OfType<SeasonScheduleGame>()];

    /// <param name="isFirst">The team is the first of its pair, which is at home wherever nobody asks for his own fixture.</param>
    protected virtual bool IsAtHome(bool isFirst, int round) => isFirst == (round % 2 == 0);

    public IEnumerable<SeasonScheduleGame> GetGamesPerRound(int round)
    {
        for (int pair = 0; pair < Pairs; pair++)
        {
            var (home, away) = PairOf(pair, round);
            yield return new(round, home, away);
        }
    }

    /// <summary>All fixtures of the first rounds, at least those of one.</summary>
    public IEnumerable<SeasonScheduleGame> GetAllGamesUntil(int round) =>
        Enumerable.Range(1, Math.Max(1, Math.Min(round, NumRounds))).SelectMany(GetGamesPerRound);

    /// <summary>What the others play between two fixtures of the team.</summary>
    /// <param name="fromGame">None for the start of the season.</param>
    /// <param name="toGame">None for the end of the round.</param>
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
