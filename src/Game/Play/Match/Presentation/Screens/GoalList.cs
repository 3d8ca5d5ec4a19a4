using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Who has scored when, below the name of each team.</summary>
public sealed class GoalList : RectTransform, IReadable
{
    private const float Wide = 640, Line = 33;
    private static readonly TextStyle s_style = Lettering.Body;

    private IReadOnlyList<string> _home = [], _away = [];

    public GoalList() : base("goals") { }

    string IReadable.Text => string.Join('\n', _home.Concat(_away));

    public void Set(IReadOnlyList<ScoredGoal> goals)
    {
        (_home, _away) = (Lines(goals, TeamSide.Home), Lines(goals, TeamSide.Away));
        Height = Line * Math.Max(_home.Count, _away.Count);
        Active = goals.Count > 0;
        Repaint();
    }

    /// <summary>As many players on each line as it has room for.</summary>
    private static List<string> Lines(IReadOnlyList<ScoredGoal> goals, TeamSide side)
    {
        var lines = new List<string>();
        foreach (var scored in goals.Where(goal => goal.Side == side).GroupBy(static goal => (goal.Scorer, goal.IsOwnGoal)))
        {
            string own = scored.Key.IsOwnGoal ? $" ({Loc.Get("own_goal")})" : "";
            string entry = $"{GivenNames.Of(scored.Key.Scorer).Short} {string.Join(", ", scored.Select(static goal => $"{goal.Minute}'"))}{own}";
            string longer = lines.Count > 0 ? $"{lines[^1]}   {entry}" : "";
            if (longer.Length > 0 && TextPainter.Measure(longer, s_style) <= Wide) lines[^1] = longer;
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
                var line = new SKRect(box.Left, box.Top + i * Line, box.Right, box.Top + (i + 1) * Line);
                canvas.Text(lines[i], line, s_style, Palette.Text, align);
            }
        }
    }
}
