/*
 * Lays the figures of a running level along the top left of the screen and the hint and pause
 * buttons along the top right. The constructor builds both rows from the properties, whose
 * initialisers have run by then, and hands the two callbacks to the buttons. The figures, the
 * stars and the hint start inactive, so whoever runs the level has to activate those that it needs
 * and fill them in.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The bar above a running level: what has been achieved, what is left, and the buttons for hint and pause.</summary>
public sealed class LevelBar : Canvas
{
    private const string CountFormat = "{0}/{1}";

    public LevelBar(Action pause, Action hint) : base("level bar")
    {
        (TakesKeys, SortingOrder, LeastWidth) = (false, 12, Sizes.PlayWidth);
        // Has to be set before the rows are built, because the right-hand row wraps this same
        // button.
        Hint = new(Icon.Question, name: "hint") { Key = Engine.Key.R, PadKey = Engine.Key.PadSelect, Clicked = hint, Active = false };
        var facts = new Row { Frame = Frame.TopLeft(0, 42), Spacing = 12, Children = [Objectives, Goals, Attempts, Time, Score, Stars] };
        var ways = new Row
        {
            Frame = Frame.TopRight(0, 42),
            Spacing = Space.M,
            Children = [new Keyed(PlayKeys.Repeat, Hint), new IconButton(Icon.Pause, name: "pause") { Clicked = pause }],
        };
        Children = [MenuArea.Corners(facts, ways)];
    }

    public LevelFact Objectives { get; } = new(Icon.Check, Palette.Success, "objectives") { Caption = Loc.Get("pratcise_objectives") };
    public LevelFact Goals { get; } = new(Icon.Target, Palette.Success, "goals");
    public LevelFact Attempts { get; } = new(Icon.Restore, Palette.Energy, "attempts") { Caption = Loc.Get("pratcise_attempt") };
    public LevelFact Time { get; } = new(Icon.Clock, Palette.Energy, "time");
    public LevelFact Score { get; } = new(Icon.Star, Palette.Coins, "score");
    public PratciseChallengeStars Stars { get; } = new();
    /// <summary>Repeats the task.</summary>
    public IconButton Hint { get; }

    public static string Count(int reached, int all) => string.Format(CountFormat, reached, all);
}
