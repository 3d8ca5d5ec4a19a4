/*
 * Set turns the goals into lines of text for each team and looks for the largest type in which
 * both columns fit; Paint then draws them in that type, home on the left and away on the right.
 * Lines measures with _style, so the style has to be set before it is called.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Who has scored when, below the name of each team. Many goals are written smaller, so that the window still fits on the screen.</summary>
public sealed class GoalList : RectTransform, IReadable
{
    private const float Wide = 640, Line = 33, Tallest = 3 * Line, Smallest = 12;
    private static readonly TextStyle s_style = Lettering.Body;

    private IReadOnlyList<string> _home = [], _away = [];
    private TextStyle _style = s_style;
    private float _line = Line;

    public GoalList() : base("goals") { }

    string IReadable.Text => string.Join('\n', _home.Concat(_away));

    public void Set(IReadOnlyList<ScoredGoal> goals)
    {
        // Smaller type puts more entries on a line, so the lines are built anew for each size.
        // Four lines fit into the height of three once the type is down to three quarters. If
        // nothing fits, the last size tried stays.
        for (float size = s_style.Size; size >= Smallest; size--)
        {
            (_style, _line) = (s_style.At(size), Line * size / s_style.Size);
            (_home, _away) = (Lines(goals, TeamSide.Home), Lines(goals, TeamSide.Away));
            float height = _line * Math.Max(_home.Count, _away.Count);
            Height = height;
            if (height <= Tallest && _home.Concat(_away).All(line => TextPainter.Measure(line, _style) <= Wide)) break;
        }
        Active = goals.Count > 0;
        Repaint();
    }

    /// <summary>As many players on each line as it has room for.</summary>
    private List<string> Lines(IReadOnlyList<ScoredGoal> goals, TeamSide side)
    {
        var lines = new List<string>();
        // A player who has scored at both ends gets two entries, one of them marked as own goals.
        foreach (var scored in goals.Where(goal => goal.Side == side).GroupBy(static goal => (goal.Scorer, goal.IsOwnGoal)))
        {
            string own = scored.Key.IsOwnGoal ? $" ({Loc.Get("own_goal")})" : "";
            string entry = $"{GivenNames.Of(scored.Key.Scorer).Short} {string.Join(", ", scored.Select(static goal => $"{goal.Minute}'"))}{own}";
            string longer = lines.Count > 0 ? $"{lines[^1]}   {entry}" : "";
            // An entry that is too wide even alone still gets its line, and makes Set try the next
            // smaller size.
            if (longer.Length > 0 && TextPainter.Measure(longer, _style) <= Wide) lines[^1] = longer;
            else lines.Add(entry);
        }
        return lines;
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        Show(_home, TextAlign.Left);
        Show(_away, TextAlign.Right);

        void Show(IReadOnlyList<string> lines, TextAlign align)
        {
            for (int i = 0; i < lines.Count; i++)
            {
                var line = new SKRect(box.Left, box.Top + i * _line, box.Right, box.Top + (i + 1) * _line);
                canvas.Text(lines[i], line, _style, Palette.Text, align);
            }
        }
    }
}
