/*
 * Turns the saved challenge progress and the database definitions into map symbols, cards and the
 * ladder panel. It keeps no state of its own: each call reads the current save, so callers must
 * ask again after a change. Place numbers tie it together, as ItemOf turns one into its item of
 * the cycle, from which LookOf and Of build the symbol and the card. Ladder shows rungs or prizes,
 * depending on the chosen tab. Buttons only run the Action they were given; starting matches and
 * claiming trophies is left to DailyChallengesUI.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Builds what the island's places show, their cards, and the ladder next to them.</summary>
internal static class ChallengeCards
{
    /// <summary>The place of the special match; the challenges are places 1 to 5.</summary>
    public const int Special = 100;

    private static DailyChallengeProgress Progress => ProgressManager.Instance.Get<DailyChallengeProgress>();
    /// <summary>
    /// Falls back to 0 while there is no save or ladder, so lookups by division still have a number
    /// to work with.
    /// </summary>
    public static int Division => Progress.Save?.Ladder?.CurrentDivision ?? 0;

    /// <summary>
    /// The last argument of each place after the first names the place before it, so the path runs
    /// from 1 to 5 and then to Special. DailyChallengesUI follows these links through From to find
    /// what a won challenge has opened.
    /// </summary>
    public static MapPlan Plan() => new(Accent.Daily, 1920, Countries.LanternIsland,
        new(1, MapPlaceKind.Level, 250, 480), new(2, MapPlaceKind.Level, 330, 770, 1),
        new(3, MapPlaceKind.Level, 650, 850, 2), new(4, MapPlaceKind.Level, 980, 760, 3),
        new(5, MapPlaceKind.Level, 1030, 480, 4), new(Special, MapPlaceKind.Special, 640, 590, 5));

    /// <summary>
    /// Places count from 1 and items from 0, so place 3 reads index 2. Special must be caught
    /// first, or it would ask for index 99. The result is null while there is no save or cycle.
    /// </summary>
    public static DailyChallengeCycleItem? ItemOf(int place) =>
        place == Special ? Progress.Save?.Cycle?.SpecialMode : Progress.Save?.Cycle?.GetItemByIndex(place - 1);
    /// <summary>
    /// Only for the items of places 1 to 5, whose LevelId must be known to the database. The
    /// special item's LevelId belongs to the special modes instead.
    /// </summary>
    private static DailyChallengeDefinition LevelOf(DailyChallengeCycleItem item) => Database.DailyChallenges.GetLevelDataById(item.LevelId)!;
    /// <summary>
    /// Looks up id 0 when the cycle has no special item; callers must cope with null.
    /// </summary>
    public static DailyChallengeSpecialDefinition? SpecialMode => Database.DailyChallenges.GetSpecialModeById(ItemOf(Special)?.LevelId ?? 0);
    /// <summary>The division's trophy, if it has not been claimed yet.</summary>
    public static TrophyDefinition? OpenTrophy =>
        Database.Trophies.GetTrophyByChallengeDivision(Division) is { } trophy && !ProgressManager.Instance.Get<CareerProgress>().IsTrophyClaimed(trophy.ID)
            ? trophy
            : null;

    /// <summary>Replaying a challenge for points costs twice as much.</summary>
    public static int CostOf(DailyChallengeCycleItem item) => Core.LevelEnergyCost * (item is { Completed: true, MaxScore: > 0 } ? 2 : 1);

    public static PlaceLook LookOf(MapPlace place)
    {
        // Before the first round there are no items, so the places are drawn locked and without a
        // title.
        if (ItemOf(place.Id) is not { } item) return new(MapPhase.Locked);
        // Completed is tested before Open, so an item with both flags counts as done.
        var phase = item.Completed ? MapPhase.Done : item.Open ? MapPhase.Open : MapPhase.Locked;
        if (place.Id == Special) return new(phase, SpecialMode?.LocalizedTitle ?? "") { Sign = Icon.Bolt };
        var level = LevelOf(item);
        // Under double rewards the score is halved before it is ranked: 900 counts as 450. The
        // division is between integers, so 901 gives 450 too.
        int points = Progress.Save!.DoubleRewards ? item.MaxScore / 2 : item.MaxScore;
        // Stars stays at -1 until the item is completed, even if it already has a score.
        return new(phase, level.LocalizedTitle)
        {
            Sign = level.Type switch { LevelChallengeType.Time => Icon.Clock, LevelChallengeType.Score => Icon.Target, _ => Icon.Restore },
            Stars = item.Completed ? BaseChallengeDefinition.GetRankByScore(level, points) : -1,
        };
    }

    public static PlaceCard? Of(int place, Action act)
    {
        if (ItemOf(place) is not { } item) return null;
        // An unclaimed trophy takes precedence over the special match. Once it is claimed,
        // OpenTrophy is null and the next card offers the match. DailyChallengesUI.Act tests in
        // the same order, and both must agree, or the button would do something other than the
        // card says.
        if (place == Special && item.Open && OpenTrophy is { } trophy)
        {
            return new(Accent.Daily, trophy.Title, Loc.Get("label_trophy"), new Image(trophy.Picture) { Fill = ImageFill.Fit },
                PlaceCard.Words(Loc.Get("euro_18_long")),
                new RectTransform { Height = Space.M },
                new ActionButton(Loc.Get("mainmenu_reward_claim")) { Height = Sizes.Play, Clicked = act });
        }
        // Reached when the special place is locked, or open with no trophy left to claim.
        if (place == Special)
        {
            // A locked card tells how to open the match, an open one describes its rules and
            // length. The cost is 0 to agree with PlaySpecial, which starts the match without a
            // charge.
            return new(Accent.Daily, SpecialMode?.LocalizedTitle ?? "", Loc.Get("gamemode_challenges"),
                SpecialMode is { } mode ? new Image(mode.Icon) { Fill = ImageFill.Fit } : null,
                PlaceCard.Words(item.Open
                    ? SpecialMode is { } rule ? $"{rule.LocalizedLongDescription} {Loc.Fill(Loc.Get("specialchallenge_length"), rule.MinutesPlayed)}" : ""
                    : Loc.Fill(Loc.Get("challenge_unlock_firstplace"), Loc.Get("challenge_unlock_firstplace_param"))),
                new RectTransform { Height = Space.M },
                PlaceCard.PlayButton(item.Open, isDone: false, cost: 0, act));
        }
        // Special has returned by now, so the item is one of the five levels and LevelOf applies.
        var level = LevelOf(item);
        var ranks = new PratciseResultRequirements();
        // Takes the same flag for which LookOf halves the score, so a change to how doubling
        // counts concerns both places.
        ranks.SetRanks(GameType.DailyChallenge, level, Progress.Save!.DoubleRewards);
        // PlayLevel charges through CostOf as well, which keeps the shown and the paid price
        // equal. A completed challenge with a MaxScore of 0 still costs the single price.
        var play = PlaceCard.PlayButton(item.Open, item.Completed, CostOf(item), act);
        return new(Accent.Daily, level.LocalizedTitle, Loc.Get("gamemode_challenges"),
            Database.Pratcises.GetPratciseById(level.PratciseId) is { } practice ? new Image(practice.Picture()) { Fill = ImageFill.Fit } : null,
            PlaceCard.Words(PlayKeys.Explain(level.LocalizedLongDescription, level.LocalizedLongDescriptionSwipe)),
            new RectTransform { Height = Space.S }, ranks, new RectTransform { Height = Space.M }, play);
    }

    /// <param name="tabs">The ladder, and what it is for.</param>
    /// <param name="finish">Pays to start the next round once this one is won.</param>
    public static PlaceCard Ladder(Tabs tabs, int price, Action finish) => new(Accent.Daily, Loc.Get($"division_{Division}"), default, null, tabs.Chosen == 0
        ? [tabs, new Column { Grow = 1, Spacing = 3, Children = [.. Progress.Save!.Ladder!.Items.Select(Rung)] }, .. Foot(price, finish)]
        :
        [
            tabs, new Label(Loc.Get("challenge_way_up")) { Style = Lettering.Small, Color = Palette.TextSoft, Wraps = true },
            .. Enumerable.Range(0, DailyChallengeProgressLadder.MaxDivision + 1).Select(Prize),
        ])
    {
        Frame = Frame.Fill(),
        Mark = Database.Trophies.GetTrophyByChallengeDivision(Division)?.Picture,
    };

    /// <summary>What the end of the round brings, and what it takes to double the rewards.</summary>
    private static IEnumerable<RectTransform> Foot(int price, Action finish)
    {
        // Foot runs only for the ladder tab, after Ladder has already read the save and its
        // ladder, so both exist here.
        var save = Progress.Save!;
        // Promotion needs a complete cycle, a division below the highest, and the player in the
        // first entry of the ladder. A leader in the highest division therefore gets the text
        // about doubling instead.
        bool isComplete = Progress.CycleIsComplete,
            goesUp = isComplete && Division < DailyChallengeProgressLadder.MaxDivision && save.Ladder!.GetItem(0) is { IsPc: true };
        // goesUp implies isComplete, so it has to be tested first or its text would never appear.
        Text text = goesUp ? Loc.Fill(Loc.Get("challenge_up_next"), Loc.Get($"division_{Division + 1}"))
            : isComplete ? Loc.Get("challenge_finish_double")
            : Loc.Fill(Loc.Get(save.DoubleRewards ? "challenge_return_keep" : "challenge_return_activate"), Loc.Get("challenge_return_tomorrow"));
        bool isLit = goesUp || save.DoubleRewards;
        // The ribbon is hidden when the text announces a promotion, because it belongs to the
        // messages about doubling.
        yield return new Row
        {
            Height = 48,
            Across = Across.Center,
            Spacing = Space.S,
            Children =
            [
                new Ribbon("2×", isLit ? Palette.Coins : Palette.Lifted, Palette.Ink) { Active = !goesUp },
                new Label(text) { Style = Lettering.Small, Color = isLit ? Palette.Coins : Palette.TextSoft, Wraps = true, Grow = 1 },
            ],
        };
        // An incomplete round has no button. FinishClicked still checks completeness and coins
        // again when pressed.
        if (isComplete) yield return new PriceButton($"{price}", Loc.Get("challenge_finish_round")) { Height = 72, Clicked = finish };
    }

    /// <summary>A division with its trophy and the match that the trophy unlocks.</summary>
    private static ListRow Prize(int division)
    {
        // A division may have no trophy. Its line then has no picture and shows the lock, since
        // isWon needs a trophy.
        var trophy = Database.Trophies.GetTrophyByChallengeDivision(division);
        bool isWon = trophy != null && ProgressManager.Instance.Get<CareerProgress>().IsTrophyClaimed(trophy.ID);
        return Line($"prize {division}", division, division == Division,
            new Image(trophy?.Picture) { Width = 75, Height = 75 },
            new Column
            {
                Grow = 1,
                Spread = Spread.Center,
                Children =
                [
                    new Label(Loc.Get($"division_{division}")) { Style = Lettering.Strong.At(23) },
                    new Label(Database.DailyChallenges.SpecialModeByDivision(division)?.LocalizedTitle ?? "")
                    {
                        Style = Lettering.Small, Color = Palette.TextSoft,
                    },
                ],
            },
            new IconImage(isWon ? Icon.Check : Icon.Lock, 30) { Color = isWon ? Palette.Success : Palette.TextFaint });
    }

    /// <summary>
    /// The index starts at 0, so the entry at index 0 is shown as 1, and places 1 to 3 get the coin
    /// colour. IsPc is true for the player's own entry, which is set in strong type and given the
    /// accent; Foot relies on the same flag for promotion.
    /// </summary>
    private static ListRow Rung(DailyChallengeProgressLadderItem item, int index) => Line(item.PlayerName, index, item.IsPc,
        new Label($"{index + 1}")
        {
            Style = Lettering.Figures.At(22),
            Color = index < 3 ? Palette.Coins : Palette.TextFaint,
            Width = 33,
            Align = TextAlign.Right,
        },
        new Label(item.PlayerName) { Style = (item.IsPc ? Lettering.Strong : Lettering.Body).At(23), Grow = 1 },
        new Label(item.Points.ToString("N0", Loc.Culture)) { Style = Lettering.Figures.At(23) },
        new IconImage(Icon.Cup, 24) { Color = Accent.Daily.Light });

    /// <summary>Lines share the height of the card.</summary>
    private static ListRow Line(string name, int index, bool isOwn, params RectTransform[] cells) => new(name)
    {
        Index = index,
        Own = isOwn ? Accent.Daily : null,
        Grow = 1,
        Height = float.NaN,
        Children = [new Row { Frame = Frame.Fill(Space.M, 0, Space.M, 0), Spacing = Space.M, Across = Across.Center, Children = cells }],
    };
}
