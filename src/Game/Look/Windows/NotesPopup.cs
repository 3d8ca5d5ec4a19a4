/*
 * Shows numbered notes in a window with one closing button. The public constructor creates that
 * button and passes it to the private one, which needs it twice: in the frame given to the base,
 * and then for its click handler.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Explains something in a few numbered sentences.</summary>
public sealed class NotesPopup : Popup
{
    /// <summary>
    /// The frame's height is 330 plus 135 per note, so three notes give 735 and four give 870.
    /// </summary>
    private const float Around = 330, High = 135;

    public NotesPopup(Text title, Accent accent, Text[] notes)
        : this(title, accent, notes, new(Loc.Get("label_close"), icon: Icon.Check) { Height = 96, Key = Key.Escape }) { }

    private NotesPopup(Text title, Accent accent, Text[] notes, ActionButton close) : base("notes", new(
        title, accent, new Column { Grow = 1, Spacing = Space.S, Children = [.. notes.Select((note, i) => Line(accent, i + 1, note))] }, close)
    { Frame = Frame.Center(1080, Around + notes.Length * High) })
    {
        Done = close;
        close.Clicked = () => Close();
    }

    public ActionButton Done { get; }

    /// <summary>What the game stores, and that it sends nothing.</summary>
    public static void ShowPrivacy()
    {
        // The last note names the storage folder; without a folder the empty span adds nothing,
        // and the window gets one row lower.
        Text[] notes =
        [
            Loc.Get("privacy_1"), Loc.Get("privacy_2"), Loc.Get("privacy_3"),
            .. Host.Current.Storage.Folder is { } folder ? [Loc.Fill(Loc.Get("privacy_4"), folder)] : (ReadOnlySpan<Text>)[],
        ];
        var popup = new NotesPopup(Loc.Get("label_privacy"), Accent.Euro, notes);
        // Closing destroys the popup, so each call builds a new one.
        popup.OpenOnce(popup.Done);
    }

    private static Inlay Line(Accent accent, int number, Text note) => new()
    {
        Grow = 1,
        Padding = new(Space.L, Space.S),
        Across = Across.Center,
        Children =
        [
            new Label($"{number}") { Style = Lettering.Score.At(48), Color = accent.Base, Width = 60 },
            new Label(note) { Style = Lettering.Body, Wraps = true, Grow = 1 },
        ],
    };
}
