/*
 * Builds the window that introduces a new career season from the outcome of the last one. Of
 * prepares the parts: the move between leagues, the pay in the old and the new league, and the
 * button. The private constructor lays them out and lets the button close the window. Go exposes
 * that button, so the caller can pass it along when opening the popup.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Introduces a new season: the club's league, what it pays, and what the last season's objectives paid.</summary>
internal sealed class SeasonEndPopup : Popup
{
    /// <summary>
    /// League numbers fall on the way up: from 5 to 4 is a promotion, from 5 to 6 a demotion. Place
    /// 1 is asked for only when the league stays the same, so a champion who rises gets the
    /// promotion text. Without coins the objectives row is left out and the text is centred alone.
    /// </summary>
    private SeasonEndPopup(SeasonOutcome turn, LeagueMove move, LeaguePay pay, ActionButton go) : base("season end", new(
        Loc.Get("season_new"), new(move.Meaning),
        new Row { Grow = 1, Spacing = Space.Xxl, Children = [new Column { Width = 480, Padding = new(0, Space.M), Children = [move] }, pay] },
        new Inlay
        {
            Height = 84,
            Spacing = Space.L,
            Padding = new(Space.L, 0),
            Spread = turn.Coins > 0 ? Spread.Between : Spread.Center,
            Across = Across.Center,
            Children =
            [
                new Label(Loc.Fill(Loc.Get(turn.To < turn.From ? "season_league_promoted"
                    : turn.To > turn.From ? "season_league_demoted"
                    : turn.Place == 1 ? "season_won" : "season_league_same"),
                    League(turn.To))) { Style = Lettering.Heading.At(36) },
                .. turn.Coins > 0
                    ? (RectTransform[])
                    [
                        new Row
                        {
                            Spacing = Space.M,
                            Across = Across.Center,
                            Children =
                            [
                                new Label(Loc.Get("label_season_objectives")) { Style = Lettering.Lead, Color = Palette.TextSoft },
                                new CoinImage(42),
                                new Label($"+{Loc.Number(turn.Coins)}") { Style = Lettering.Score.At(36), Color = Palette.Coins },
                            ],
                        },
                    ]
                    : [],
            ],
        },
        go)
    { Frame = Frame.Center(1290, 924) })
    {
        Go = go;
        // Wired here and not in Of, because Close belongs to the popup, which does not exist yet
        // when the button is made.
        go.Clicked = () => Close();
        Add(new AchievementPause());
    }

    public ActionButton Go { get; }

    public static SeasonEndPopup Of(SeasonOutcome turn, RealCareerProgress pyramid, TeamDefinition club)
    {
        var move = new LeagueMove(turn.From, turn.To, RealCareerSchedule.MaxLeagues, Heraldry.SmallSprite(club.FlagWords), Accent.RealCareer) { Grow = 1 };
        int old = pyramid.LeagueRewardsMultiplier(turn.From), now = pyramid.LeagueRewardsMultiplier(turn.To);
        // A club that stays passes an empty name for its old league, as both columns then describe
        // the same one.
        var pay = new LeaguePay(turn.From == turn.To ? "" : League(turn.From), League(turn.To), move.Meaning,
        [
            Line(Icon.Check, "label_wins", RealCareerProgress.MatchWinCoins), Line(Icon.Swap, "label_draws", RealCareerProgress.MatchDrawCoins),
            Line(Icon.Close, "label_losses", RealCareerProgress.MatchLossCoins),
            Line(Icon.Target, "table_goals", RealCareerProgress.GoalsScoredCoins), Line(Icon.Shield, "match_clean_sheet", RealCareerProgress.CleanSheetCoins),
            Line(Icon.Stand, "match_home_stadium", RealCareerProgress.HomeStadiumBonusCoins), Line(Icon.Star, "match_motm", RealCareerProgress.MotmCoins),
            Line(Icon.Cup, "label_season_objectives", RealCareerProgress.SeasonObjectivesCoins),
        ])
        { Grow = 1 };
        return new(turn, move, pay, new(Loc.Get("label_continue"), icon: Icon.Next) { Height = 96, TakesEscape = true });

        // Applies one coin rule to both multipliers, so the old and the new amount in a line
        // differ only by league.
        LeaguePay.Line Line(Icon icon, string name, Func<int, int> coins) => new(icon, Loc.Get(name), coins(old), coins(now));
    }

    private static Text League(int id) => Loc.Fill(Loc.Get("label_league_x"), id);
}
