/*
 * Builds a panel with a title row and one line for each entry. Nothing is sorted here: the
 * position in the sequence is the rank, so the caller has to pass the best player first. That
 * index sets the medal's colour and number as well as the size and colour of the figure.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The best players in one category, with gold, silver and bronze for the first three.</summary>
internal sealed class TopList : Panel
{
    /// <param name="Club">The name of his team in the list.</param>
    public sealed record Entry(string Name, TeamDefinition Team, string Club, string Figure);

    /// <summary>
    /// The entries are run through once, while the children are built. With none, only the title
    /// row remains.
    /// </summary>
    public TopList(Text title, Icon icon, Accent accent, params IEnumerable<Entry> entries) : base(title)
    {
        Corner = Radius.Window;
        Spacing = Space.S;
        Children =
        [
            new Row
            {
                Height = 60, Spacing = Space.M, Across = Across.Center,
                Children = [new IconImage(icon, 39) { Color = accent.Base }, new Label(title) { Style = Lettering.Tile, Grow = 1 }],
            },
            .. entries.Select(Line),
        ];
    }

    /// <summary>
    /// Select supplies the index, which counts from 0. The line cannot be interacted with; it is
    /// only for reading.
    /// </summary>
    private static ListRow Line(Entry entry, int index) => new(entry.Name)
    {
        Index = index,
        Grow = 1,
        Height = float.NaN,
        Interactable = false,
        Children =
        [
            new Row
            {
                Frame = Frame.Fill(Space.M, 0, Space.L, 0), Spacing = Space.M, Across = Across.Center,
                Children =
                [
                    new Art((canvas, box) => Medal(canvas, box, index)) { Width = 45, Height = 45, Reach = 6 },
                    new Image(Heraldry.SmallSprite(entry.Team.FlagWords)) { Width = 51, Height = 51 },
                    new Column
                    {
                        Grow = 1, Spread = Spread.Center,
                        Children =
                        [
                            new Label(entry.Name) { Style = Lettering.Strong.At(25) },
                            new Label(entry.Club) { Style = Lettering.Small.At(20), Color = Palette.TextFaint },
                        ],
                    },
                    new Label(entry.Figure) { Style = Lettering.Score.At(index == 0 ? 48 : 36), Color = index == 0 ? Palette.Coins : Palette.Text },
                ],
            },
        ],
    };

    private static void Medal(SKCanvas canvas, SKRect box, int index)
    {
        // From index 3 on, the disc gets a neutral colour but still carries its number, so the
        // fourth player shows a 4.
        SKColor metal = index switch { 0 => Palette.Gold, 1 => Palette.Silver, 2 => Palette.Copper, _ => Palette.Lifted };
        // Drawn first, 2 lower and 1 larger than the metal disc. It reaches 23 below the centre
        // against 20, so a dark rim stays visible underneath.
        canvas.Disc(box.MidX, box.MidY + 2, 21, metal.Shade(0.5f));
        canvas.Disc(box.MidX, box.MidY, 20, metal);
        canvas.Text($"{index + 1}", box.MidX, box.MidY, Lettering.Figures.At(23) with { Weight = FontWeight.Bold }, metal.On());
    }
}
