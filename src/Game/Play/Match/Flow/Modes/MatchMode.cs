using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// What a mode requires of its matches: whether there has to be a winner, what carries over from a first leg, and what happens to the
/// result.
/// </summary>
internal abstract class MatchMode(GameInfo info)
{
    private const string SecondPopup = "adPopupSecond";
    /// <summary>The largest difference of ratings that counts: hardly any two teams are farther apart. Then how much easier it makes a match.</summary>
    private const float FullGap = 30, EaseOfWeakest = 0.25f;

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
    /// <summary>Whether the goals of two matches decide who goes through.</summary>
    public virtual bool HasLegs => false;
    /// <summary>Goals of the first leg, from the perspective of this match's home and away sides.</summary>
    public virtual (int Home, int Away)? FirstLeg => null;
    /// <summary>How much weaker than the user's team the opponents are, see <see cref="PlayRules.Eased"/>. Their ratings decide.</summary>
    public virtual float Ease
    {
        get
        {
            if (info.HomeTeamIsPc == info.AwayTeamIsPc || RatingOf(info.HomeTeamId) - RatingOf(info.AwayTeamId) is not { } gap) return 0;
            float ahead = Math.Clamp((info.HomeTeamIsPc ? gap : -gap) / FullGap, -1, 1);
            return ahead > 0 ? ahead * EaseOfWeakest : ahead;

            static int? RatingOf(int team) => Database.Teams.GetTeamById(team)?.Stats.Overall;
        }
    }

    /// <summary>With the current score, the match can't end yet.</summary>
    public virtual bool NeedsWinner(FinalScore now) => false;
    /// <summary>Records the result.</summary>
    public abstract MatchOutcome Report(FinalScore result, Game match);
    /// <summary>What the user can do now if the recorded result isn't good enough; empty if it is, or if there is nothing to do.</summary>
    protected virtual Text Advise(FinalScore result) => "";

    /// <summary>Who won, or what the user can do now. Called once the result has been recorded.</summary>
    /// <param name="total">Goals of both legs, after a second leg.</param>
    /// <returns>Empty after a draw that stands.</returns>
    public Text Verdict(FinalScore result, (int Home, int Away)? total)
    {
        if (HasLegs && total == null) return Loc.Get("tournament_info_2");
        if (Advise(result) is { Length: > 0 } advice) return advice;
        var (home, away) = total ?? (result.Home, result.Away);
        if (result.ShootoutWinner == null && home == away) return "";
        bool isHome = result.ShootoutWinner is { } winner ? winner == TeamSide.Home : home > away;
        var team = Database.Teams.GetTeamById(isHome ? Info.HomeTeamId : Info.AwayTeamId)!;
        return Loc.Fill(Loc.Get(HasLegs ? "match_through" : "match_winner"), GivenNames.Of(team));
    }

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
