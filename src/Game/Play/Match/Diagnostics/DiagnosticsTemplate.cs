/*
 * Builds the diagnostics object: its labels, the components that write to them and the canvas that
 * displays them. The labels come first, because the same instances go both to a component and into
 * the panel. After that nothing here runs again; the components keep the texts up to date
 * themselves.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Everything that tells a developer how the running match is doing, on one layer. It costs nothing unless it is added.</summary>
public static class DiagnosticsTemplate
{
    private const float Wide = 560, Tall = 34;
    private const int Slots = 10;

    public static GameObject Create()
    {
        var fps = Line();
        // The array matters: Select is lazy, so without it the loop below, ScreenDebug and the
        // panel would each create labels of their own, and what is written to one set would not
        // show in another.
        var slots = Enumerable.Range(0, Slots).Select(static _ => Line()).ToArray();
        foreach (var slot in slots) slot.Active = false;
        var (possession, shots, target, passes) = (Pair(), Pair(), Pair(), Pair());
        var errors = new Column { Frame = Frame.Top(0), Spacing = Space.S };
        // Five lines tall and hidden until DebugErrorsGUI finds the first fault and activates it.
        var scroll = new ScrollView { Height = 5 * Tall, Active = false, Children = [errors] };
        return new("diagnostics")
        {
            Components =
            [
                new FPS { FpsText = fps },
                new ScreenDebug { DebugSlots = slots },
                new GameStatsDebug { Possession = possession, Shots = shots, ShotsTarget = target, Passes = passes },
                new DebugErrorsGUI { Scroll = scroll, Content = errors },
            ],
            Children =
            [
                new Canvas("diagnostics")
                {
                    TakesKeys = false,
                    SortingOrder = 70,
                    Children =
                    [
                        new Panel
                        {
                            Frame = Frame.BottomLeft(24, 24, Wide, 0),
                            Spacing = 0,
                            Children =
                            [
                                fps, Row("possession", possession), Row("shots", shots), Row("on target", target), Row("passes", passes), .. slots, scroll,
                            ],
                        },
                    ],
                },
            ],
        };
    }

    private static Label Line() => new() { Height = Tall, Style = Lettering.Small, Color = Palette.Text };

    /// <summary>
    /// Home comes first, then away: the names are attached only by position, in Row and in
    /// GameStatsDebug. The zeros stay if there are no statistics to read.
    /// </summary>
    private static (Label, Label) Pair() =>
        (new("0") { Frame = Frame.Right(70, 90), Style = Lettering.Figures, Align = TextAlign.Right },
            new("0") { Frame = Frame.Right(70), Style = Lettering.Figures, Align = TextAlign.Right });

    private static RectTransform Row(string name, (Label Home, Label Away) figures) =>
        new(name)
        {
            Height = Tall,
            Children = [new Label(name) { Frame = Frame.Fill(), Style = Lettering.Small, Color = Palette.TextSoft }, figures.Home, figures.Away],
        };
}
