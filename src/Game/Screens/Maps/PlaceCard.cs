using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Describes a place: a coloured header with its name and picture, then its task and reward, and one button.</summary>
public sealed class PlaceCard : Canvas
{
    public const float Wide = 516;
    private const float Band = 108;
    private readonly Column _words;

    /// <summary>At the right edge of the map, below the top bar.</summary>
    public static Frame Place { get; } = Frame.Right(Wide, Space.Margin, ends: 0);

    /// <param name="picture">Shown in the header, as large as the content allows; without one the header is low.</param>
    /// <param name="content">Ends with its button.</param>
    public PlaceCard(Accent accent, Text title, Text note, RectTransform? picture, params RectTransform[] content) : base("card")
    {
        Frame = Place;
        CatchesPointer = true;
        if (picture != null) picture.Grow = 1;
        var head = new RectTransform
        {
            Height = Band,
            Grow = picture == null ? 0 : 1,
            Children =
            [
                new Art((canvas, box) => PaintHead(canvas, box, accent)) { Frame = Frame.Fill() },
                _words = new()
                {
                    Frame = Frame.Fill(),
                    Padding = new(Space.Columns + 6, 21, Space.Columns + 6, Space.M),
                    Children =
                    [
                        new Label(title, "title") { Style = Lettering.Heading.At(39), Color = accent.On, Height = 45 },
                        Note = new(note, "note") { Style = Lettering.Small with { Weight = FontWeight.SemiBold }, Color = accent.On.Alpha(0.82f), Height = 27 },
                        .. picture == null ? [] : new[] { new() { Height = Space.S }, picture },
                    ],
                },
            ],
        };
        var body = new Column
        {
            Grow = picture == null ? 1 : 0,
            Padding = new(Space.Columns, Space.M, Space.Columns, Space.Columns),
            Spacing = Space.S,
            Children = [.. content[..^1], Condition, content[^1]],
        };
        Children =
        [
            new Column { Frame = Frame.Fill(), Children = [head, body] },
            new Art((canvas, box) => canvas.Edge(box, Radius.Window, 2.2f, 0.6f, 0.08f)) { Frame = Frame.Fill() },
        ];
    }

    /// <summary>Starts the level of a place. As long as it can't be played, it shows a lock.</summary>
    public static ActionButton PlayButton(bool isOpen, bool isDone, int cost, Action play) =>
        new(Loc.Get(isDone ? "pratcise_play_again" : "pratcise_play"), icon: isOpen ? Icon.Play : Icon.Lock)
        {
            Height = Sizes.Play,
            Interactable = isOpen,
            Clicked = play,
            Children = isOpen && cost > 0 ? [new EnergyCost(cost)] : [],
        };

    /// <summary>The line below the name.</summary>
    public Label Note { get; }

    /// <summary>What has to be completed before the place opens. Hidden while empty.</summary>
    public Label Condition { get; } = new("", "condition") { Style = Lettering.Body, Color = Palette.TextSoft, Wraps = true, Active = false };

    /// <summary>A small picture in the corner of a low header.</summary>
    public Sprite? Mark
    {
        get;
        init
        {
            field = value;
            _words.Padding = _words.Padding with { Right = Band + Space.Xs };
        }
    }

    /// <summary>The description in its lower part.</summary>
    public static Label Words(Text text) => new(text) { Style = Lettering.Body, Color = Palette.TextSoft, Wraps = true };

    protected override float Overflow => 75;

    protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Panel(box, Radius.Window, strength: 1);

    private void PaintHead(SKCanvas canvas, SKRect box, Accent accent)
    {
        canvas.Within(box with { Bottom = box.Bottom + Radius.Window }, Radius.Window, () => canvas.Band(box, accent.Base, 60, 0.6f));
        Mark?.Paint(canvas, Area.Around(box.Right - 66, box.Top + Band / 2, 90, 90));
    }
}
