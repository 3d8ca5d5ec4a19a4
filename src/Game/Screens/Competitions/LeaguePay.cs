/*
 * Lays out a heading and one row per kind of pay, with figures that count up or down after a
 * change of league. The constructor decides from the old league's name whether there was a move,
 * and passes that to Of for the rows. After a move a row shows the old amount, an arrow and the
 * new amount, whose label carries its own playback; otherwise it shows the present amount at rest.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>What a league pays, line by line. After promotion or relegation it starts with the old league's figures and counts to the new ones.</summary>
internal sealed class LeaguePay : Column
{
    private const float Wait = 0.45f, Length = 0.5f, Late = 0.06f, Wide = 186;

    public sealed record Line(Icon Icon, Text Name, int Before, int Now);

    /// <param name="before">The name of the old league; empty if the club stayed.</param>
    public LeaguePay(Text before, Text now, SKColor meaning, IReadOnlyList<Line> lines) : base("pay")
    {
        Spacing = 4;
        // The direction comes from the total, so the arrows agree even if one line changes the
        // other way: +50 and -10 give Up on both. A total of zero gives Down.
        bool hasMoved = before.Length > 0, isUp = lines.Sum(line => line.Now - line.Before) > 0;
        Children =
        [
            new Row
            {
                Height = 60, Padding = new(Space.M, 0), Across = Across.Center,
                Children =
                [
                    new RectTransform { Grow = 1 },
                    .. hasMoved ? new RectTransform[] { Head(before, Palette.TextFaint), new RectTransform { Width = 84 } } : [],
                    Head(now, hasMoved ? meaning.Lighter(0.2f) : Palette.Text),
                ],
            },
            .. lines.Select((line, i) => Of(line, i, hasMoved, isUp, meaning)),
        ];
    }

    /// <summary>
    /// Has the width Wide. The figures below are 42 narrower, which leaves room for the coin beside
    /// them.
    /// </summary>
    private static Label Head(string text, SKColor color) => new(text) { Style = Lettering.Tile.At(31), Color = color, Width = Wide, Align = TextAlign.Right };

    private static ListRow Of(Line line, int index, bool hasMoved, bool isUp, SKColor meaning)
    {
        // Holds the final amount from the start, so it is right without a playback.
        var now = new Label($"{line.Now}") { Style = Lettering.Score.At(33), Color = Palette.Coins, Width = Wide - 42, Align = TextAlign.Right };
        if (hasMoved)
        {
            // The share stays 0 until this line's turn, which gives the old amount, and reaches 1
            // at the end, which gives exactly the new one. Rounding keeps fractions out of the
            // figures on the way.
            now.Add(new Playback(time =>
                now.Text = $"{MathF.Round(float.Lerp(line.Before, line.Now, Timing.Out(Playback.Share(time, Wait + index * Late, Length))))}",
                Wait + index * Late + Length));
        }
        // No fixed height: NaN together with Grow lets the rows divide what the heading leaves.
        return new(line.Name)
        {
            Index = index,
            Grow = 1,
            Height = float.NaN,
            Children =
            [
                new Row
                {
                    Frame = Frame.Fill(Space.M, 0, Space.M, 0), Spacing = Space.S, Across = Across.Center,
                    Children =
                    [
                        new IconImage(line.Icon, 33) { Color = Palette.TextFaint }, new Label(line.Name) { Style = Lettering.Body.At(25), Grow = 1 },
                        .. hasMoved
                            ? new RectTransform[]
                            {
                                new Label($"{line.Before}")
                                {
                                    Style = Lettering.Figures.At(26), Color = Palette.TextFaint, Width = 90, Align = TextAlign.Right,
                                },
                                new IconImage(isUp ? Icon.Up : Icon.Down, 33) { Color = meaning, Width = 60 },
                            }
                            : [],
                        now, new CoinImage(30),
                    ],
                },
            ],
        };
    }
}
