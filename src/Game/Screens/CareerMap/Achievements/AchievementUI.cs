/*
 * Lists achievements by category and pays out the coins of finished stages. Show refreshes the
 * categories, sorts them and opens one; Open then builds and sorts the rows, and ShowRows draws
 * them. Claiming, singly or all at once, changes the progress items that the rows refer to, pays
 * and saves, and then draws the same rows again without sorting. The category buttons, the list
 * and the claim button live in the view, while this page holds the state: the open category and
 * its rows.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The achievements page. Coins are paid and saved as soon as the button is pressed; the animation afterwards is only for show.</summary>
internal sealed class AchievementUI : MenuPage
{
    private readonly AchievementsView _view;
    private readonly AchievementCategory[] _categories;
    /// <summary>
    /// Null until the first Show. It is kept between visits, so the page can return to it.
    /// </summary>
    private AchievementCategory? _open;
    /// <summary>In display order, which does not change while the player is claiming.</summary>
    private (AchievementDefinition Achievement, AchievementProgressItem Item)[] _rows = [];

    public AchievementUI() : this(new AchievementsView()) { }

    private AchievementUI(AchievementsView view) : base(view)
    {
        _view = view;
        view.ClaimAll.Clicked = ClaimAll;
        _categories = [.. Database.Achievements.AllCategories.Where(category => category.CategoryType != AchievementCategoryType.RealCareer)
            .Select(category => new AchievementCategory(category.CategoryType))];
        foreach (var category in _categories) category.Clicked = () => CategoryClick(category);
    }

    public override MenuContext Context => MenuContext.Achievements;
    public override Text Title => Loc.Get("menu_achievements");
    public override Accent Accent => Accent.Shop;
    public override (string, string)? Hint => ("info_achievements", Core.MainMenuTutorialAchievements);

    private static AchievementProgress Progress => ProgressManager.Instance.Get<AchievementProgress>();

    /// <summary>Number of achievements with coins to claim.</summary>
    public static string News() => Waiting is > 0 and var waiting ? $"{waiting}" : "";

    /// <summary>
    /// Counts achievements, not stages: one with two finished stages counts once.
    /// </summary>
    private static int Waiting =>
        Database.Achievements.AllAchievements(true)
            .Count(achievement => Progress.GetProgressById(achievement.Id, out var item)
                && achievement.IsClaimable(item!.ClaimedProgress, item.CurrentProgress));

    public override void Show()
    {
        // Has to come first, since the categories and rows below are built from this progress.
        Progress.LoadOrCreate();
        foreach (var category in _categories) category.UpdateProgress(Progress);
        // False sorts before true, so completed categories go to the end; within both groups the
        // type decides.
        AchievementCategory[] order = [.. _categories.OrderBy(category => category.Completed).ThenBy(category => category.Type)];
        _view.Arrange(order);
        // Coming back from the shop keeps the category that was open. Otherwise the first one in
        // display order with news wins, then the one open last, then simply the first.
        Open((MainMenu.Instance is { IsBackFromShop: true } ? _open : Array.Find(order, category => category.HasNews)) ?? _open ?? order[0]);
        base.Show();
    }

    private void CategoryClick(AchievementCategory category)
    {
        if (category == _open) return;
        MainMenu.Click();
        Open(category);
        _view.FocusClaim();
    }

    private void Open(AchievementCategory category)
    {
        if (_open != null) _open.Own = null;
        _open = category;
        category.Own = Accent.Season;
        _rows = [.. Database.Achievements.GetAchievementsByCategory(category.Type).Select(achievement => (achievement, Progress.ItemOf(achievement.Id)))];
        // Claimable rows rank 0, unfinished ones 1 and finished ones 2, with ties in order of
        // their ids. Claimable is tested first, so it wins over the other ranks.
        _rows = [.. _rows.OrderBy(row => AchievementStage.Of(row.Achievement, row.Item) switch { { IsClaimable: true } => 0, { IsOver: true } => 2, _ => 1 })
            .ThenBy(row => row.Achievement.Id)];
        ShowRows(claimed: 0);
        _view.List.NormalizedPosition = new(0, 1);
    }

    private void ShowRows(int claimed)
    {
        _view.ClaimAll.Active = Waiting > 1;
        // Enter claims everything, unless the player has begun to claim one after another.
        bool claimsAll = _view.ClaimAll.Active && claimed == 0;
        _view.ClaimAll.Key = claimsAll ? Engine.Key.Enter : Engine.Key.None;
        // With -1 no row is marked as next, because Enter then belongs to the button for
        // everything.
        int next = claimsAll ? -1 : NextToClaim(claimed);
        _view.Show(_rows.Select((row, i) => new Achievement(i, AchievementStage.Of(row.Achievement, row.Item),
            () => ClaimAchievement(row.Achievement, row.Item), isNext: i == next, isNew: row.Achievement.Id == claimed)));
    }

    /// <summary>The row to claim after this achievement, or else the first one; -1 if there is none.</summary>
    private int NextToClaim(int claimed)
    {
        bool IsClaimable((AchievementDefinition Achievement, AchievementProgressItem Item) row) => AchievementStage.Of(row.Achievement, row.Item).IsClaimable;
        // FindIndex gives -1 for the id 0, which Max turns into a search from the top. The search
        // starts at the claimed row itself, so a further finished stage of it comes first. With
        // claimable rows 0 and 3, claiming row 2 leads to 3, and claiming row 4 finds nothing
        // below and falls back to 0.
        int from = Math.Max(0, Array.FindIndex(_rows, row => row.Achievement.Id == claimed)), next = Array.FindIndex(_rows, from, IsClaimable);
        return next >= 0 ? next : Array.FindIndex(_rows, IsClaimable);
    }

    private void ClaimAchievement(AchievementDefinition achievement, AchievementProgressItem item)
    {
        // Read before claiming, because the reward paid below is that of this stage and not of the
        // one that follows it.
        var stage = AchievementStage.Of(achievement, item);
        // If nothing could be claimed, it ends here, before any coins are given.
        if (!new AchievementWrapper(achievement, item).Claim()) return;
        using (ProgressManager.Instance.Together())
        {
            MainMenu.Instance?.GiveCoins(stage.Reward);
            Progress.SaveProgress();
        }
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.AchievementClaim);
        _open!.UpdateProgress(Progress);
        ShowRows(achievement.Id);
        // The next coins are in another category.
        if (NextToClaim(achievement.Id) < 0) (Array.Find(_categories, category => category.HasNews) ?? _open).Focus();
        MainMenu.Instance?.UpdateMarks();
    }

    /// <summary>Claims every finished stage of every achievement.</summary>
    private void ClaimAll()
    {
        int coins = 0;
        using (ProgressManager.Instance.Together())
        {
            foreach (var achievement in Database.Achievements.AllAchievements(true))
            {
                if (!Progress.GetProgressById(achievement.Id, out var item)) continue;
                // The stage is read before each claim and again after a successful one, so the sum
                // uses the reward of the stage just claimed. With two finished stages worth 10 and
                // 20, two claims add up to 30 and the third fails, which ends the loop.
                for (var stage = AchievementStage.Of(achievement, item!); new AchievementWrapper(achievement,
                    item!).Claim(); stage = AchievementStage.Of(achievement, item!))
                {
                    coins += stage.Reward;
                }
            }
            MainMenu.Instance?.GiveCoins(coins);
            Progress.SaveProgress();
        }
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.AchievementClaim);
        // The loop isn't limited to the open category, so the others need their marks updated too.
        foreach (var category in _categories) category.UpdateProgress(Progress);
        ShowRows(claimed: 0);
        // The button that was selected is gone.
        _open?.Focus();
        MainMenu.Instance?.UpdateMarks();
    }
}
