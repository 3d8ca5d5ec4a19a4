/*
 * Arranges the quest page: the gift track on top, then a line with the clock, then the day's
 * quests. The frame is built once, and Show swaps only the contents of the two columns, so the
 * timer label survives each refresh and DailyQuestsUI can keep writing to it.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The reward track, with the quests of the day below.</summary>
internal sealed class QuestsView : MenuView
{
    private readonly Column _track = new("gifts") { Height = 246 }, _quests = new("quests") { Grow = 1, Spacing = Space.L };

    public QuestsView() : base("quests") => Children =
    [
        MenuArea.Content(new Column
        {
            Frame = Frame.Fill(),
            Spacing = Space.L,
            Children =
            [
                _track,
                new Row
                {
                    Height = 45, Spacing = Space.S, Across = Across.Center,
                    Children =
                    [
                        new IconImage(Icon.Clock, 33) { Color = Palette.TextFaint }, Timer, new RectTransform { Grow = 1 },
                        new Label(Loc.Get("quest_gifts"), "gifts") { Style = Lettering.Small, Color = Palette.TextSoft },
                    ],
                },
                _quests,
            ],
        }),
    ];

    public Label Timer { get; } = new("", "timer") { Style = Lettering.Strong with { Even = true }, Color = Palette.TextSoft };

    /// <summary>
    /// Replaces the old track and rows completely. Centring comes last because it works with the
    /// track's own size, which depends on its place in the column.
    /// </summary>
    public void Show(RewardTrack track, IEnumerable<QuestRow> quests)
    {
        _track.ReplaceChildren([track]);
        _quests.ReplaceChildren(quests);
        track.Center();
    }
}
