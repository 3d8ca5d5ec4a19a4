using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>A match in one of ten leagues, in which every player is rated.</summary>
internal sealed class RealCareerMode(GameInfo info) : MatchMode(info)
{
    private const int TopLeague = 1, LastRound = 18, FirstRounds = 2;
    /// <summary>
    /// How much weaker the opponents are in the lowest league, down to nothing in the middle one. Ratings count for less than elsewhere: the club keeps its own while it
    /// rises through all ten leagues.
    /// </summary>
    private const float MostEase = 0.3f, RatingsCount = 0.5f;

    private static RealCareerProgress Career => ProgressManager.Instance.Get<RealCareerProgress>();

    public override bool IsFinal => Info.Round == LastRound && Career.Save is { MyLeagueId: TopLeague };

    public override float Ease => RatingsCount * base.Ease
        + (Career.Save is { LeaguesLength: > 1 and var count, MyLeagueId: var league } ? MostEase * Geometry.InverseLerp(count / 2, count, league) : 0);

    public override MatchOutcome Report(FinalScore result, Game match)
    {
        var schedule = ProgressManager.Instance.Get<RealCareerSchedule>();
        int club = GameData.GetInt(Core.SelectedRealCareerTeamIDKey);
        // Winning the league may promote the club to another one.
        bool isTop = Career.Save is { MyLeagueId: TopLeague };
        if (club <= 0 || !schedule.ContinueProgress(Info.Round, club, result.MyScore, result.TheirScore, keepSides: false)) return default;
        var ratings = AddFigures<RealCareerProgress>(result, match);
        if (result.IsWon && Info.Round > FirstRounds) OfferSecondPopup();
        int best = PlayerRatings.ManOfTheMatch(ratings, result, club);
        // Paid now, so that it is saved together with the result; the result window only shows it.
        int coins = CareerPay.Of(result.MyScore, result.TheirScore, Database.Players.GetTeamPlayerById(best, club) != null, Info.HomeTeamIsPc).Total;
        Career.Pay(coins);
        Info.CoinsToAdd = coins;
        return new(result.IsWon, HasTrophy: isTop && schedule.SeasonEnded && Career.SeasonWon(club), ManOfTheMatch: best);
    }
}
