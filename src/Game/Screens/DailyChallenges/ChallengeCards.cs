using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Builds what the island's places show, their cards, and the ladder next to them.</summary>
internal static class ChallengeCards
{
    /// <summary>The place of the special match; the challenges are places 1 to 5.</summary>
    public const int Special = 100;

    private static DailyChallengeProgress Progress => ProgressManager.Instance.Get<DailyChallengeProgress>();
    public static int Division => Progress.Save?.Ladder?.CurrentDivision ?? 0;

    public static MapPlan Plan() => new(Accent.Daily, 1920, Countries.LanternIsland,
        new(1, MapPlaceKind.Level, 250, 480), new(2, MapPlaceKind.Level, 330, 770, 1), new(3, MapPlaceKind.Level, 650, 850, 2), new(4, MapPlaceKind.Level, 980, 760, 3),
        new(5, MapPlaceKind.Level, 1030, 480, 4), new(Special, MapPlaceKind.Special, 640, 590, 5));

    public static DailyChallengeCycleItem? ItemOf(int place) => place == Special ? Progress.Save?.Cycle?.SpecialMode : Progress.Save?.Cycle?.GetItemByIndex(place - 1);
    private static DailyChallengeDefinition LevelOf(DailyChallengeCycleItem item) => Database.DailyChallenges.GetLevelDataById(item.LevelId)!;
    public static DailyChallengeSpecialDefinition? SpecialMode => Database.DailyChallenges.GetSpecialModeById(ItemOf(Special)?.LevelId ?? 0);
    /// <summary>The division's trophy, if it has not been claimed yet.</summary>
    public static TrophyDefinition? OpenTrophy => Database.Trophies.GetTrophyByChallengeDivision(Division) is { } trophy && !ProgressManager.Instance.Get<CareerProgress>().IsTrophyClaimed(trophy.ID) ? trophy : null;

    public static bool CanPlay(DailyChallengeCycleItem item) => Database.Pratcises.GetPratciseById(LevelOf(item).PratciseId) is { } practice && LevelTemplate.CanPlace(practice);
    /// <summary>Replaying a challenge for points costs twice as much.</summary>
    public static int CostOf(DailyChallengeCycleItem item) => Core.LevelEnergyCost * (item is { Completed: true, MaxScore: > 0 } ? 2 : 1);

    public static PlaceLook LookOf(MapPlace place)
    {
        if (ItemOf(place.Id) is not { } item) return new(MapPhase.Locked);
        var phase = item.Completed ? MapPhase.Done : item.Open ? MapPhase.Open : MapPhase.Locked;
        if (place.Id == Special) return new(phase, SpecialMode?.LocalizedTitle ?? "") { Sign = Icon.Bolt };
        var level = LevelOf(item);
        int points = Progress.Save!.DoubleRewards ? item.MaxScore / 2 : item.MaxScore;
        return new(phase, level.LocalizedTitle) { Sign = level.Type switch { LevelChallengeType.Time => Icon.Clock, LevelChallengeType.Score => Icon.Target, _ => Icon.Restore }, Stars = item.Completed ? BaseChallengeDefinition.GetRankByScore(level, points) : -1 };
    }

    public static PlaceCard? Of(int place, Action act)
    {
        if (ItemOf(place) is not { } item) return null;
        if (place == Special)
        {
            return new(Accent.Daily, SpecialMode?.LocalizedTitle ?? "", Loc.Get("gamemode_challenges"), SpecialMode is { } mode ? new Image(mode.Icon) { Fill = ImageFill.Fit } : null,
                new Label(item.Open ? SpecialMode?.LocalizedLongDescription ?? "" : Loc.Fill(Loc.Get("challenge_unlock_firstplace"), Loc.Get("challenge_unlock_firstplace_param"))) { Style = Lettering.Body, Color = Palette.TextSoft, Wraps = true },
                new RectTransform { Height = Space.M },
                new ActionButton(Loc.Get(item.Open && OpenTrophy != null ? "mainmenu_reward_claim" : "label_play")) { Height = Sizes.Play, Interactable = item.Open, Clicked = act });
        }
        var level = LevelOf(item);
        var ranks = new PratciseResultRequirements();
        ranks.SetRanks(GameType.DailyChallenge, level, Progress.Save!.DoubleRewards);
        var play = new ActionButton(Loc.Get(item.Completed ? "pratcise_play_again" : "pratcise_play"), icon: Icon.Play) { Height = Sizes.Play, Interactable = item.Open, Clicked = act, Children = [new EnergyCost(CostOf(item))] };
        if (!CanPlay(item)) (play.Text, play.Interactable) = (Loc.Get("label_later"), false);
        return new(Accent.Daily, level.LocalizedTitle, Loc.Get("gamemode_challenges"), Database.Pratcises.GetPratciseById(level.PratciseId) is { } practice ? new Image(practice.Image) { Fill = ImageFill.Fit } : null,
            new Label(PlayKeys.Explain(level.LocalizedLongDescription, level.LocalizedLongDescriptionSwipe)) { Style = Lettering.Body, Color = Palette.TextSoft, Wraps = true }, new RectTransform { Height = Space.S }, ranks, new RectTransform { Height = Space.M }, play);
    }

    /// <param name="finish">Pays to start the next round once this one is won.</param>
    public static PlaceCard Ladder(Label timer, int price, Action finish)
    {
        timer.Style = Lettering.Small with { Even = true };
        var save = Progress.Save!;
        RectTransform foot = Progress.CycleIsComplete
            ? new PriceButton($"{price}", Loc.Get("challenge_finish_round")) { Height = 72, Clicked = finish }
            : new Row { Height = 48, Across = Across.Center, Spacing = Space.S, Children = [new Ribbon("2×", save.DoubleRewards ? Palette.Coins : Palette.Lifted, Palette.Ink), new Label(Loc.Get(save.DoubleRewards ? "challenge_bonus_active" : "challenge_bonus_inactive")) { Style = Lettering.Small, Color = save.DoubleRewards ? Palette.Coins : Palette.TextFaint, Grow = 1 }] };
        return new(Accent.Daily, Loc.Get($"division_{Division}"), Loc.Get("challenge_ladder"), null, [timer, .. save.Ladder!.Items.Select(Rung), foot])
        {
            Frame = Frame.Fill(),
            Mark = Database.Trophies.GetTrophyByChallengeDivision(Division)?.Picture,
        };
    }

    private static ListRow Rung(DailyChallengeProgressLadderItem item, int index) => new(item.PlayerName)
    {
        Index = index,
        Own = item.IsPc ? Accent.Daily : null,
        Grow = 1,
        Height = float.NaN,
        Children =
        [
            new Row
            {
                Frame = Frame.Fill(Space.M, 0, Space.M, 0), Spacing = Space.M, Across = Across.Center,
                Children =
                [
                    new Label($"{index + 1}") { Style = Lettering.Figures.At(22), Color = index < 3 ? Palette.Coins : Palette.TextFaint, Width = 33, Align = TextAlign.Right },
                    new Label(item.PlayerName) { Style = (item.IsPc ? Lettering.Strong : Lettering.Body).At(23), Grow = 1 },
                    new Label(item.Points.ToString("N0", Loc.Culture)) { Style = Lettering.Figures.At(23) },
                    new IconImage(Icon.Cup, 24) { Color = Accent.Daily.Light },
                ],
            },
        ],
    };
}
