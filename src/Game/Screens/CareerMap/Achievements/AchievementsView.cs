using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The categories on the left and the achievements of the selected one next to them.</summary>
internal sealed class AchievementsView : MenuView
{
    private readonly Panel _categories = new("categories") { Grow = 1, Corner = Radius.Window, Spacing = Space.Xs };
    private readonly Column _rows = new("rows") { Spacing = 4 };

    public AchievementsView() : base("achievements")
    {
        List = new("scroll") { Grow = 1, Fade = 60, Children = [_rows] };
        Children = [MenuArea.Content(new Columns(upper: 0.5f)
        {
            Frame = Frame.Fill(), Spacing = Space.Columns,
            Children =
            [
                new Column { Width = 555, Spacing = Space.M, Children = [_categories, ClaimAll] },
                new Panel("list") { Grow = 1, Corner = Radius.Window, Children = [new Row { Grow = 1, Children = [List, new ScrollThumb(List)] }] },
            ],
        })];
    }

    public ScrollView List { get; }
    /// <summary>Shown while there are coins for several achievements.</summary>
    public ActionButton ClaimAll { get; } = new(Loc.Get("label_claim_all"), ButtonKind.Coins) { Active = false };

    /// <summary>Sorts the categories.</summary>
    public void Arrange(IReadOnlyList<AchievementCategory> categories)
    {
        for (int i = 0; i < categories.Count; i++)
        {
            if (categories[i].Parent != null) categories[i].SetParent(null, keepWorld: false);
            categories[i].SetParent(_categories, keepWorld: false);
            categories[i].Index = i;
        }
    }

    /// <summary>Moves the focus to the first coins to claim. The rows of the category shown before are still there, but inactive.</summary>
    public void FocusClaim() => _rows.Children.OfType<Achievement>().FirstOrDefault(static row => row is { Active: true, Claim: not null })?.Claim!.Focus();

    public void Show(IEnumerable<Achievement> achievements) => _rows.ReplaceChildren(achievements);
}
