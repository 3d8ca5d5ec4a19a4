/*
 * Lays out one daily quest: medal, texts and progress bar in one half, the coins and the claim
 * controls in the other. The row keeps no state and is built anew when a quest changes, so
 * everything it shows is decided in the constructor. A claimed quest gets a badge, any other gets
 * two buttons that call back into the page.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A quest of the day. A finished one can be claimed, or claimed twice over for watching a clip.</summary>
internal sealed class QuestRow : Panel
{
    /// <summary>
    /// The badge is as wide as both buttons together: 216 + 243 = 459, and the remaining 24 allow
    /// for the gap between them.
    /// </summary>
    private const float Medal = 120, ClaimedWidth = 483;

    /// <param name="progress">As displayed: "3 / 5", or with a unit.</param>
    /// <param name="share">Progress from 0 to 1; at 1 it can be claimed.</param>
    /// <param name="twice">Null if there is no clip.</param>
    public QuestRow(Sprite medal, Text title, Text text, Text progress, float share, int coins, bool isClaimed, Action claim, Action? twice) : base(title)
    {
        // Decided by the share alone, so a caller must keep unfinished quests below 1.
        // DailyQuestsUI caps them at 0.99, and passes 1 only for a completed quest.
        bool isDone = share >= 1;
        Padding = new(Space.L, Space.M);
        Children =
        [
            new Columns(upper: 0.55f)
            {
                Grow = 1, LeastHeight = Medal + Sizes.Button, Spacing = Space.L, Across = Across.Center,
                Children =
                [
                    new Row
                    {
                        Grow = 1, Spacing = Space.L, Across = Across.Center,
                        Children =
                        [
                            new Image(medal) { Width = Medal, Height = Medal },
                            new Column
                            {
                                Grow = 1, Spacing = 6,
                                Children =
                                [
                                    new Label(title) { Style = Lettering.Tile }, new Label(text) { Style = Lettering.Body, Color = Palette.TextSoft },
                                    new Row
                                    {
                                        Height = 30, Spacing = Space.M, Across = Across.Center,
                                        Children =
                                        [
                                            new ProgressBar(share, isDone ? Palette.Success : Palette.Energy) { Grow = 1, Height = 21 },
                                            new Label(progress) { Style = Lettering.Figures, Width = 150 },
                                        ],
                                    },
                                ],
                            },
                        ],
                    },
                    new Row
                    {
                        Width = 150 + Space.L + ClaimedWidth, Spacing = Space.L, Across = Across.Center,
                        Children =
                        [
                            new Row
                            {
                                // A fixed width, with the content pushed to the end, keeps the
                                // amounts of several rows aligned whatever their number of digits.
                                Width = 150, Spacing = Space.S, Spread = Spread.End, Across = Across.Center,
                                Children = [new CoinImage(45), new Label($"{coins}") { Style = Lettering.Score.At(39), Color = Palette.Coins }],
                            },
                            .. isClaimed ? [Claimed()] : Buttons(isDone, claim, twice),
                        ],
                    },
                ],
            },
        ];
    }

    /// <summary>
    /// Stands where the buttons would be, with the same height, so a row keeps its shape when its
    /// quest is claimed.
    /// </summary>
    private static Inlay Claimed() => new()
    {
        Width = ClaimedWidth,
        Grow = 1,
        Height = Sizes.Button,
        Spacing = Space.S,
        Spread = Spread.Center,
        Across = Across.Center,
        Children =
        [
            new IconImage(Icon.Check, 33) { Color = Palette.Success },
            new Label(Loc.Get("label_claimed")) { Style = Lettering.Strong, Color = Palette.TextSoft },
        ],
    };

    /// <summary>
    /// Both buttons are there from the start and are merely disabled while the quest is unfinished.
    /// Without a clip, twice is null and the second one stays disabled even for a finished quest,
    /// while the plain claim still works.
    /// </summary>
    private static RectTransform[] Buttons(bool isDone, Action claim, Action? twice) =>
    [
        new ActionButton(Loc.Get("mainmenu_reward_claim")) { Width = 216, Grow = 1, Interactable = isDone, Clicked = claim },
        new ActionButton(Loc.Get("quest_claim_double"), ButtonKind.Coins, Icon.Play)
        {
            Width = 243,
            Grow = 1,
            Interactable = isDone && twice != null,
            Clicked = twice,
        },
    ];
}
