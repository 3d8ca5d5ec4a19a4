using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>One of the two teams: its header, with either all teams to choose from or its line-up below.</summary>
internal sealed class QuickMatchSide : Panel
{
    public const float Wide = 486;

    public QuickMatchSide(Text caption, bool mirrored) : base(caption)
    {
        (Width, Corner) = (Wide, Radius.Window);
        Head = new(mirrored) { Frame = Frame.Fill() };
        Change = new Sensitive { Height = TeamHead.High, Children = [Head] };
        Squad = new(mirrored) { Grow = 1 };
        // The two sides never start with the same team.
        Teams = new() { Grow = 1, Active = false, Fallback = mirrored ? 1 : 0 };
        Caption = new(caption, "caption")
        {
            Style = Lettering.Label,
            Color = Palette.TextFaint,
            Align = mirrored ? TextAlign.Right : TextAlign.Left,
            Height = 24,
        };
        Children = [Caption, Change, Squad, Teams];
    }

    public Label Caption { get; }
    public TeamHead Head { get; }
    /// <summary>The header itself, which opens the choice of teams.</summary>
    public Button Change { get; }
    public SquadList Squad { get; }
    public TeamGrid Teams { get; }

    public bool ShowsTeams { set => (Teams.Active, Squad.Active) = (value, !value); }

    private sealed class Sensitive() : Button("change")
    {
        protected override float Overflow => Space.S;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            canvas.Fill(box.Inset(-Space.S), Radius.Control, Palette.Text.Alpha(0.1f * Hover));
            if (IsFocused) canvas.FocusRing(box, Radius.Control);
        }
    }
}
