/*
 * Draws one competition as a large button whose look depends on whether it can be used, whether it
 * is won, and how far it is hovered or pressed. Child labels carry the words, Dress sets their
 * colours and the card's scale, and Paint draws the ground, picture, foot and status icon beneath.
 * The caller supplies the picture as a drawing action and sets the changing state through the
 * properties.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A competition in the list: its cup, name and description, with the player's progress at the bottom.</summary>
internal sealed class ModeCard : Button
{
    public const float Wide = 420;
    private const float Foot = 84, Words = 210, Inset = 30, Held = 0.05f, Washed = 0.55f;
    private static readonly TextStyle s_desc = Lettering.Body with { Weight = FontWeight.SemiBold };

    private readonly Accent _accent;
    private readonly Action<SKCanvas, SKRect> _picture;
    private readonly NewsMark _mark = new() { Active = false };
    private readonly Ribbon _ribbon;
    private bool _isWon;

    public ModeCard(Accent accent, Text title, Text desc, Action<SKCanvas, SKRect> picture) : base(title)
    {
        (_accent, _picture, Width) = (accent, picture, Wide);
        Title = new(title, "title") { Style = Lettering.Heading, Wraps = true, Down = 1, Height = 90 };
        Desc = new(desc, "desc") { Style = s_desc, Wraps = true, Down = 0, Grow = 1 };
        Progress = new("", "progress") { Style = Lettering.Strong, Frame = Frame.Bottom(Foot, 0, ends: Inset) };
        _ribbon = new("", SKColors.White, accent.Deep, 42) { Frame = Frame.TopLeft(24, 24, 0, 42), Active = false };
        Children =
        [
            new Column { Frame = Frame.Bottom(Words, Foot, ends: Inset), Spacing = Space.Xs, Padding = new(0, Space.S), Children = [Title, Desc] },
            Progress, _ribbon, Shine, _mark,
        ];
        // Has to come after the labels are created, because it writes to all three of them.
        Dress();
    }

    public Label Title { get; }
    public Label Desc { get; }
    /// <summary>The current state of the mode: the next match, the round, or what unlocks it.</summary>
    public Label Progress { get; }
    /// <summary>
    /// An empty text hides the ribbon, so there is no separate switch for it.
    /// </summary>
    public Text Flag { get => _ribbon.Text; set => (_ribbon.Text, _ribbon.Active) = (value, value.Length > 0); }
    public bool HasNews { get => _mark.Active; set => _mark.Active = value; }
    public Shine Shine { get; } = new(Radius.Window);
    /// <summary>
    /// Only Paint reads this value, so a change has to ask for a new drawing.
    /// </summary>
    public bool IsWon { get => _isWon; set { _isWon = value; Repaint(); } }

    /// <summary>
    /// A base colour with a luminance above 0.42 gets Palette.Ink, a darker one Palette.Text. Being
    /// disabled overrides both.
    /// </summary>
    private SKColor Ink => !Interactable ? Palette.DisabledText : _accent.Base.Luminance() > 0.42f ? Palette.Ink : Palette.Text;

    protected override float Overflow => 60;

    protected override void Dress()
    {
        Title.Color = Desc.Color = Ink;
        Progress.Color = Interactable ? Palette.Text : Palette.DisabledText;
        // A full press (1) shrinks the card to 0.95 of its size.
        Scale = new(1 - Held * Press);
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        var color = Interactable ? _accent.Base.Lighter(0.1f * Hover) : Palette.Disabled;
        canvas.Tinted(box, color, Radius.Window);
        // The lowest 84 + 210 = 294 units belong to the foot and the words. The picture gets the
        // rest, less a margin.
        var place = box.CutBottom(Foot + Words).Inset(Space.M, Space.L);
        canvas.Within(box, Radius.Window, () =>
        {
            canvas.Glow(place.MidX, place.MidY, place.Width * 0.62f, SKColors.White.Alpha(0.34f));
            if (Interactable) _picture(canvas, place);
            else canvas.Washed(place, Washed, _picture);
            // Comes after the picture, so that it lies over anything that reaches down into the
            // foot.
            canvas.Fill(box.TakeBottom(Foot), 0, Palette.Night.Alpha(Interactable ? 0.5f : 0.3f));
        });
        float right = box.Right - 42, middle = box.Bottom - Foot / 2;
        // Being disabled comes first: a card that was won but can't be used shows the padlock, not
        // the check mark.
        if (!Interactable) canvas.Padlock(place.MidX, place.MidY, 48);
        else if (_isWon) { canvas.Disc(right, middle, 21, Palette.Success); canvas.Icon(Icon.Check, right, middle, 27, Palette.Ink); }
        else canvas.Icon(Icon.Next, right, middle, 33, Palette.Text);
        canvas.Edge(box, Radius.Window, 2.2f, 0.5f, 0.08f);
        if (IsFocused) canvas.FocusRing(box, Radius.Window);
    }
}
