using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// A cup for sixteen national teams, drawn when the player picks his. The other matches keep pace with him: everything before his next
/// match is decided, and nothing after it.
/// </summary>
public sealed class TournamentProgress()
    : ContentProgress<TournamentProgressSave>(Core.TournamentSaveFileName, Core.TournamentProgressIndexKey, 3, Core.TournamentVersionKey)
{
    public const int Final = 3;

    private static readonly int[] s_reached =
    [
        Core.AchievementTournamentReachQuarterfinalsId, Core.AchievementTournamentReachSemifinalsId, Core.AchievementTournamentReachFinalsId,
    ];

    /// <summary>The player's team, 0 if there is none.</summary>
    public int TeamId => GameData.GetInt(Core.SelectedTournamentTeamIDKey);

    /// <summary>The player has failed to win at least one match of this tournament.</summary>
    public bool HasLostMatch { get => Notes.GetInt(Core.TournamentMatchLostKey) != 0; private set => Notes.SetInt(Core.TournamentMatchLostKey, value ? 1 : 0); }

    public bool PlayoffEnded => Matches.TrueForAll(match => match.WasPlayed);

    protected override string TeamKey => Core.SelectedTournamentTeamIDKey;
    private static Preferences Notes => Host.Current.Storage.Preferences;
    protected override TeamStats[] Squads => Save?.Stats ?? [];
    private List<TournamentProgressMatch> Matches => Save?.Matches ?? [];

    /// <summary>Starts a tournament with the team and randomly drawn opponents, replacing any previous one.</summary>
    public bool Begin(int nation, KitType kit, int kitId)
    {
        if (Database.Teams.GetTeamById(nation) is not { Type: TeamType.Nation }) return false;
        int[] others = [.. Database.Teams.Nations.Select(team => team.ID).Where(id => id != nation)];
        Utils.Reshuffle<int>(others);
        int[] nations = [nation, .. others.Take(Core.TournamentMaxTeams - 1)];
        Utils.Reshuffle<int>(nations);

        using (ProgressManager.Instance.Together())
        {
            Create();
            Save!.Stats = [TeamStats.OfSquad(nation, GameType.Tournament)];
            AddStage(0, nations);
            PlayOthers(nation);
            SetCurrentKit(kit, kitId, doSave: false);
            GameData.SetInt(Core.SelectedTournamentTeamIDKey, nation);
            HasLostMatch = false;
            ProgressManager.Instance.Get<AchievementProgress>().ResetAchievementStageProgress(Core.AchievementTournamentGoalsId);
            Host.Current.Services.Analytics.Send("tournament_start", ("id", nation));
            return SaveProgress();
        }
    }

    /// <param name="open">Skip finished matches.</param>
    public TournamentProgressMatch? GetMatch(int stage, int team, bool open) =>
        Matches.Find(match => match.Stage == stage && match.Has(team) && !(open && match.WasPlayed));

    /// <summary>The stage of the team's next match or, if <paramref name="open"/> is false, the last one it reached; -1 for none.</summary>
    public int GetStage(int team, bool open) =>
        (open ? Matches.Find(match => match.Has(team) && !match.WasPlayed) : Matches.FindLast(match => match.Has(team)))?.Stage ?? -1;

    public IEnumerable<TournamentProgressMatch> MatchesPerStage(int stage) => Matches.Where(match => match.Stage == stage);

    /// <summary>Records the player's match and simulates the others up to his next one, or to the end if he is out.</summary>
    /// <param name="wonShootout">Null if there was none. If it was won, the score includes one extra goal.</param>
    /// <returns>Whether such a match was due.</returns>
    public bool ContinueProgress(int stage, int myTeam, int myScore, int theirScore, bool? wonShootout = null)
    {
        if (GetMatch(stage, myTeam, open: true) is not { } match) return false;
        using (ProgressManager.Instance.Together())
        {
            bool isFirst = match.FirstTeamId == myTeam;
            int winner = wonShootout is not { } won ? 0 : won == isFirst ? 1 : 2;
            match.AddResult(isFirst ? myScore : theirScore, isFirst ? theirScore : myScore, winner);
            HasLostMatch |= !(wonShootout ?? myScore > theirScore);
            PlayOthers(myTeam);
            if (GetStage(myTeam, open: true) is var reached && reached > stage)
            {
                ProgressManager.Instance.Get<AchievementProgress>().UpdateAchievementProgress(s_reached[reached - 1]);
            }
            if (PlayoffEnded)
            {
                PlayResults.Finished = ResultType.Tournament;
                if (Matches[^1].WinnerId == myTeam) PlayResults.Reward = ResultType.Tournament;
            }
            SaveProgress();
        }
        return true;
    }

    /// <summary>The team's wins, draws and defeats, the final included. Each leg counts.</summary>
    public (int Wins, int Draws, int Losses) RecordOf(int team)
    {
        int[] ends =
        [
            .. from match in Matches
               where match.Has(team)
               from game in match.Games
               select Math.Sign(game.HomeGoals - game.AwayGoals) * (match.FirstTeamId == team ? 1 : -1),
        ];
        return (ends.Count(end => end > 0), ends.Count(end => end == 0), ends.Count(end => end < 0));
    }

    /// <summary>In each stage, all first legs are played one after another, then all second legs.</summary>
    private void PlayOthers(int myTeam)
    {
        for (int stage = Matches[^1].Stage; ; stage++)
        {
            TournamentProgressMatch[] ties = [.. MatchesPerStage(stage)];
            for (int leg = 0; leg < (stage < Final ? 2 : 1); leg++)
            {
                foreach (var tie in ties)
                {
                    if (tie.GamesPlayed > leg) continue;
                    if (tie.Has(myTeam)) return;
                    Utils.AutoPlayGame(tie.FirstTeamId, tie.SecondTeamId, out int first, out int second);
                    tie.AddResult(first, second);
                }
            }
            if (stage == Final) return;
            AddStage(stage + 1, [.. ties.Select(tie => tie.WinnerId)]);
        }
    }

    private void AddStage(int stage, int[] teams) =>
        Matches.AddRange(teams.Chunk(2)
            .Select(pair => new TournamentProgressMatch { Stage = stage, FirstTeamId = pair[0], SecondTeamId = pair[1], HasTwoMatches = stage < Final }));
}
