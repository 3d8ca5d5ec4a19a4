/*
 * Fills a tinted panel in one of two ways, chosen by the constructor. With two teams it shows both
 * with their overall strength and a play button; with one team and a result text it shows how the
 * competition ended, and Play stays null. Head and Side build the parts both have in common, so a
 * change there affects both. Callers must check Play before using it.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The two teams of the next match, and the button that starts it.</summary>
internal sealed class NextMatch : TintedPanel
{
    /// <summary>
    /// Serves as the sprite's own size and as the size of the image that shows it, so the sign is
    /// not scaled between them.
    /// </summary>
    private const float Flag = 165;

    public NextMatch(Accent accent, Text title, TeamDefinition home, TeamDefinition away, Action play) : base(accent.Base, "next")
    {
        Padding = Space.Columns;
        // Has to come before Children, which puts this button in the list; the property would
        // still be null otherwise.
        Play = new(Loc.Get("label_play"), icon: Icon.Play) { Height = Sizes.Play, Clicked = play };
        // The middle column grows and centres its content, which keeps the title at the top and
        // the button at the bottom.
        Children =
        [
            Head(title),
            new Column
            {
                Grow = 1, Spread = Spread.Center, Across = Across.Center, Spacing = Space.M,
                Children = [Side(home, home.Stats.Overall), new Label("–") { Style = Lettering.Heading, Color = Palette.Ink }, Side(away, away.Stats.Overall)],
            },
            Play,
        ];
    }

    /// <summary>After the last match: the final result of the player's team.</summary>
    public NextMatch(Accent accent, Text title, TeamDefinition own, Text result) : base(accent.Base, "result")
    {
        Padding = Space.Columns;
        // Side gets no strength here, so its number label is empty and inactive, and the name is
        // centred alone. The result text wraps at 390, the width of the name row.
        Children =
        [
            Head(title),
            new Column
            {
                Grow = 1, Spread = Spread.Center, Across = Across.Center, Spacing = Space.L,
                Children = [Side(own), new Label(result) { Style = Lettering.Tile, Color = Palette.Ink, Align = TextAlign.Center, Wraps = true, Width = 390 }],
            },
        ];
    }

    /// <summary>Null after the last match.</summary>
    public ActionButton? Play { get; }

    private static Label Head(Text title) => new(title) { Style = Lettering.Tile, Color = Palette.Ink, Align = TextAlign.Center, Wraps = true };

    /// <param name="strength">Null after the last match.</param>
    private static Column Side(TeamDefinition team, int? strength = null) => new()
    {
        Across = Across.Center,
        Spacing = Space.Xs,
        Children =
        [
            new Image(new Sprite(Flag, Flag, (canvas, box) => canvas.Sign(team.FlagWords, box))) { Width = Flag, Height = Flag },
            new Row
            {
                Width = 390, Height = 36, Spacing = Space.S, Spread = Spread.Center, Across = Across.Center,
                Children =
                [
                    new Label(GivenNames.ShortOf(team)) { Style = Lettering.Strong.At(28), Color = Palette.Ink },
                    new Label($"{strength}") { Style = Lettering.Score.At(36), Color = Palette.Ink, Active = strength != null },
                ],
            },
        ],
    };
}
