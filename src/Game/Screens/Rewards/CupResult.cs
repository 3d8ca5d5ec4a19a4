/*
 * Turns the note of an ended competition into the texts, accent and trophy for the result screen,
 * and counts its achievements. Of picks a builder by ResultType: Season and Tournament read the
 * saved progress, Qualified and Champion draw on a Cup, and types without a result give null. Of
 * only reads, so it can also serve as a test for whether there is something to show, whereas Count
 * changes progress on each call.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The outcome of a competition for the player.</summary>
/// <param name="Place">The final position or stage; empty if he won.</param>
internal sealed record CupResult(GameType Game, Accent Accent, string Title, string Line, Text Place = default)
{
    private const int TopThree = 3, TopFive = 5;

    private static AchievementProgress Achievements => ProgressManager.Instance.Get<AchievementProgress>();

    /// <summary>
    /// An empty Place is the only sign of a win, so the other outcomes must supply some text. This
    /// is why Season writes a dash when it has no position.
    /// </summary>
    public bool IsWon => Place.Length == 0;
    /// <summary>A last line: what it has unlocked, or a few kind words.</summary>
    public Text Wish => Loc.Get(Game == GameType.Pratcise ? "career_opens" : IsWon ? "endgame_congrats" : "endgame_nexttime");
    /// <summary>The trophy is still to be won.</summary>
    public bool IsOnlyQualified { get; private init; }
    /// <summary>The winner of a cup whose trophy is presented when the player claims it on the map.</summary>
    public TeamDefinition? Winner { get; private init; }
    public TrophyDefinition? Trophy =>
        Game == GameType.Pratcise ? Database.Trophies.GetTrophyById(Core.LastBasicsTrophyId) : Database.Trophies.GetTrophyByType(Game);

    /// <summary>Null for results that are shown elsewhere.</summary>
    public static CupResult? Of(ResultType type) => type switch
    {
        ResultType.Season => Season(),
        ResultType.Tournament => Tournament(),
        ResultType.Pratcise => new(GameType.Pratcise, Accent.Basics, "career_complete", "career_won"),
        ResultType.CopaQualify => Qualified(Cups.Copa),
        ResultType.LoCQualify => Qualified(Cups.Champions),
        ResultType.EuroQualify => Qualified(Cups.Euro),
        ResultType.QatarQualify => Qualified(Cups.Qatar),
        ResultType.CopaPlayoff => Champion(Cups.Copa, "copa_playoff_won"),
        ResultType.LoCPlayoff => Champion(Cups.Champions, "loc_playoff_won"),
        ResultType.EuroPlayoff => Champion(Cups.Euro, "euro_playoff_won"),
        ResultType.QatarPlayoff => Champion(Cups.Qatar, "qatar_playoff_won"),
        _ => null,
    };

    /// <summary>
    /// No Place is given, so this counts as won; the flag tells it apart from a real title.
    /// </summary>
    private static CupResult Qualified(Cup cup) => new(cup.Rules.Game, cup.Accent, "copa_qualify_complete", "copa_qualify_won") { IsOnlyQualified = true };

    private static CupResult Champion(Cup cup, string line) => new(cup.Rules.Game, cup.Accent, "tournament_complete", line)
    {
        Winner = Database.Teams.GetTeamById(cup.Progress.TeamId),
    };

    /// <summary>Counts its achievements. Called once.</summary>
    public static void Count(ResultType type)
    {
        switch (type)
        {
            case ResultType.Season:
                int place = ProgressManager.Instance.Get<SeasonProgress>().GetPosition(GameData.GetInt(Core.SelectedSeasonTeamIDKey));
                Achievements.UpdateAchievementProgress(Core.AchievementSeasonCompleteId);
                // The lower bound shuts out a position of 0 or less, which Season treats as
                // unknown. Place 2 counts for completion, top five and top three; place 4 only for
                // the first two.
                if (place is >= 1 and <= TopFive) Achievements.UpdateAchievementProgress(Core.AchievementSeasonFinishTop5Id);
                if (place is >= 1 and <= TopThree) Achievements.UpdateAchievementProgress(Core.AchievementSeasonFinishTop3Id);
                break;
            case ResultType.Tournament:
                Achievements.UpdateAchievementProgress(Core.AchievementTournamentCompleteId);
                // A tournament is also complete after a knockout, so going unbeaten is checked
                // separately.
                if (!ProgressManager.Instance.Get<TournamentProgress>().HasLostMatch)
                {
                    Achievements.UpdateAchievementProgress(Core.AchievementTournamentNoLossId);
                }
                CountTeam(Core.TournamentPreviousTeamKey, Core.SelectedTournamentTeamIDKey, Core.AchievementTournamentDifferentTeamId);
                break;
            case ResultType.CopaPlayoff: CountTeam(Core.CopaPreviousTeamKey, Core.SelectedCopaTeamIDKey, Cups.Copa.NewTeamAchievement); break;
            case ResultType.LoCPlayoff: CountTeam(Core.LoCPreviousTeamKey, Core.SelectedLoCTeamIDKey, Cups.Champions.NewTeamAchievement); break;
            case ResultType.EuroPlayoff: CountTeam(Core.EuroPreviousTeamKey, Core.SelectedEuroTeamIDKey, Cups.Euro.NewTeamAchievement); break;
        }
    }

    /// <summary>Playing with a different team than last time counts towards an achievement.</summary>
    private static void CountTeam(string previousKey, string teamKey, int achievement)
    {
        // The stored team is compared before it is overwritten, otherwise the two would match each
        // time. Only the latest team is remembered: if 4 is stored, playing with 4, 7 and 4 counts
        // nothing, then once, then once more.
        var notes = Host.Current.Storage.Preferences;
        int team = GameData.GetInt(teamKey);
        if (notes.GetInt(previousKey) != team) Achievements.UpdateAchievementProgress(achievement);
        notes.SetInt(previousKey, team);
    }

    private static CupResult Season()
    {
        int place = ProgressManager.Instance.Get<SeasonProgress>().GetPosition(GameData.GetInt(Core.SelectedSeasonTeamIDKey));
        return place == 1
            ? new(GameType.Season, Accent.Season, "season_complete", "season_won")
            : new(GameType.Season, Accent.Season, "season_complete", "season_finish_prefix", place > 0 ? $"{place}" : "–");
    }

    private static CupResult Tournament()
    {
        var tournament = ProgressManager.Instance.Get<TournamentProgress>();
        // A negative stage is raised to 0, so the text key built from it starts at
        // tournament_stage0.
        int stage = Math.Max(0, tournament.GetStage(tournament.TeamId, open: false));
        const GameType Game = GameType.Tournament;
        // A stage before the final means the team went out there, and that stage becomes the
        // Place. In the final the winner of the match decides between title and place 2; if no
        // match is found, the comparison with null fails and the result is place 2.
        return stage < TournamentProgress.Final
            ? new(Game, Accent.Tournament, "tournament_complete", "tournament_out", Loc.Get($"tournament_stage{stage}"))
            : tournament.GetMatch(stage, tournament.TeamId, open: false)?.WinnerId == tournament.TeamId
            ? new(Game, Accent.Tournament, "tournament_complete", "tournament_won")
            : new(Game, Accent.Tournament, "tournament_complete", "season_finish_prefix", "2");
    }
}
