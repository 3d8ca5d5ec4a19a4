using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// What a mode requires of its matches: whether there has to be a winner, what carries over from a first leg, and what happens to the
/// result.
/// </summary>
internal abstract class MatchMode(GameInfo info)
{
    private const string SecondPopup = "adPopupSecond";

    protected GameInfo Info => info;

    public static MatchMode Of(GameInfo info) => info.GameType switch
    {
        GameType.Season => new SeasonMode(info),
        GameType.RealCareer => new RealCareerMode(info),
        GameType.DailyChallenge => new DailyChallengeMode(info),
        GameType.Tournament => new TournamentMode(info),
        GameType.Pratcise => new PratciseMode(info),
        _ when CupProgress.Of(info.GameType) is { } cup => new CupMode(info, cup, cup.Rules.LevelOf(info.PratciseId)),
        _ => new QuickMatchMode(info),
    };

    /// <summary>Whether the cup is displayed on the pitch before the match.</summary>
    public virtual bool IsFinal => false;
    /// <summary>Goals of the first leg, from the perspective of this match's home and away sides.</summary>
    public virtual (int Home, int Away)? FirstLeg => null;
    /// <summary>With the current score, the match can't end yet.</summary>
    public virtual bool NeedsWinner(FinalScore now) => false;
    /// <summary>Records the result.</summary>
    public abstract MatchOutcome Report(FinalScore result, Game match);

    /// <summary>Adds the match to the figures that the competition keeps of its footballers. Returns how they are rated.</summary>
    protected static List<(SoccerPlayer Player, float Rating)> AddFigures<T>(FinalScore result, Game match) where T : class, IContentProgress, new()
    {
        var progress = ProgressManager.Instance.Get<T>();
        var ratings = PlayerRatings.Rate(match, result, player => progress.GetStatsForTeam(player.ParentTeam!.ID)?.GetStatsForPlayer(player.ID));
        progress.SaveProgress();
        return ratings;
    }

    /// <summary>After some success, the menu offers its shop a second time.</summary>
    protected static void OfferSecondPopup()
    {
        var notes = Host.Current.Storage.Preferences;
        if (notes.GetInt(SecondPopup, 0) != 0) return;
        notes.SetInt(SecondPopup, 1);
        GameData.SetInt(Core.AdPopupKey, 2);
    }
}
