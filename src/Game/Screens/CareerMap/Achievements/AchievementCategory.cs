/*
 * Sums up one category of achievements in a row with a bar, a count and a badge. The constructor
 * only builds the parts; UpdateProgress fills them from the player's records and has to be called
 * again whenever those change. Completed and HasNews reflect its latest call.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A category of achievements: how many of their stages have been claimed, and whether there are coins to claim.</summary>
internal sealed class AchievementCategory : ListRow
{
    /// <summary>
    /// Kept in fields, as each update changes them after the row is built.
    /// </summary>
    private readonly ProgressBar _bar = new(0, Palette.Warning) { Width = 96, Height = 15 };
    private readonly Label _count = new("") { Style = Lettering.Figures.At(21), Color = Palette.TextSoft, Width = 66, Align = TextAlign.Right };
    /// <summary>On the medal, where it hides no text.</summary>
    private readonly NewsMark _mark = new() { Active = false, AnchorMin = new(0, 1), AnchorMax = new(0, 1), AnchoredPosition = new(Space.M + 51, -12) };

    public AchievementCategory(AchievementCategoryType type) : base($"{type}")
    {
        (Type, Grow, Height) = (type, 1, float.NaN);
        // The first achievement lends its icon; a category without any gets a star medal.
        var icon = Database.Achievements.GetAchievementsByCategory(type).FirstOrDefault()?.Icon ?? Medals.Sprite(type, "star");
        Children =
        [
            new Row
            {
                Frame = Frame.Fill(Space.M, 0, Space.M, 0), Spacing = Space.M, Across = Across.Center,
                Children = [new Image(icon) { Width = 54, Height = 54 }, new Label(Loc.Get(NameOf(type))) { Style = Lettering.Strong, Grow = 1 }, _bar, _count],
            },
            _mark,
        ];
    }

    public AchievementCategoryType Type { get; }
    /// <summary>Everything here is completed and claimed.</summary>
    public bool Completed { get; private set; }
    /// <summary>
    /// Read from the badge itself, so the two cannot disagree. False until the first update.
    /// </summary>
    public bool HasNews => _mark.Active;

    public void UpdateProgress(AchievementProgress progress)
    {
        int all = 0, done = 0, waiting = 0;
        foreach (var achievement in Database.Achievements.GetAchievementsByCategory(Type))
        {
            // Added before the lookup, so an achievement without a record still counts towards the
            // total. With two achievements of three stages, one with two stages claimed and one
            // without a record, the count is 2/6.
            all += achievement.TotalStages;
            if (!progress.GetProgressById(achievement.Id, out var item)) continue;
            // Counts achievements, not stages: one with several stages ready adds 1.
            if (achievement.IsClaimable(item!.ClaimedProgress, item.CurrentProgress)) waiting++;
            // Goes by claimed progress, so a stage that is reached but not yet claimed is missing
            // from the count.
            done += achievement.FinishedStages(item.ClaimedProgress);
        }
        Completed = done == all;
        // An empty category shows a full bar instead of dividing 0 by 0, and it also counts as
        // completed, since 0 equals 0.
        _bar.Value = all == 0 ? 1 : done / (float)all;
        _count.Text = $"{done}/{all}";
        (_mark.Active, _mark.Text) = (waiting > 0, $"{waiting}");
    }

    /// <summary>
    /// A type without its own line gets the career label, so a new category needs an entry here to
    /// show its own name.
    /// </summary>
    private static string NameOf(AchievementCategoryType type) => type switch
    {
        AchievementCategoryType.General => "label_general",
        AchievementCategoryType.Basics => "gamemode_basics",
        AchievementCategoryType.DailyChallenges => "gamemode_challenges",
        AchievementCategoryType.Copa => "gamemode_copa",
        AchievementCategoryType.Champions => "gamemode_loc",
        AchievementCategoryType.Euro => "gamemode_euro",
        AchievementCategoryType.QuickMatch => "menu_quickmatch",
        AchievementCategoryType.Tournament => "menu_tournament",
        AchievementCategoryType.Season => "menu_season",
        AchievementCategoryType.TeamManagement => "menu_userprofile",
        AchievementCategoryType.Qatar => "gamemode_qatar",
        _ => "label_career",
    };
}
