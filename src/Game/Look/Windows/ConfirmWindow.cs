using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Asks the player one of a fixed set of questions and passes the answer to a client.</summary>
public sealed class ConfirmWindow : GameWindow
{
    private const float Width = 1020;
    /// <summary>What can be pressed of a link is wider and higher than a line of text.</summary>
    private const float LinkAside = -Space.S, LinkAbove = -10;

    private IConfirmWindowClient? _client;
    private ConfirmWindowContext _context;

    public required WindowFrame Frame { get; init; }
    public required PopupMotion Motion { get; init; }
    public required Label DescText { get; init; }
    public required Label DescText2 { get; init; }
    public required Label BeforeLink { get; init; }
    public required TextLink Link { get; init; }
    public required Column Reading { get; init; }
    public required ActionButton YesButton { get; init; }
    public required ActionButton NoButton { get; init; }

    /// <summary>Whether it is waiting for an answer.</summary>
    public bool IsUp { get; private set; }

    /// <param name="y">How far the centre of the window is above that of the screen.</param>
    /// <param name="dim">How strongly the screen behind is dimmed.</param>
    public static GameObject Create(Accent accent, float y = 0, float dim = 0.8f)
    {
        var desc = Paragraph();
        var desc2 = Paragraph();
        var link = new TextLink();
        var yes = new ActionButton("") { Grow = 1 };
        var no = new ActionButton("") { Grow = 1, Key = Key.Escape };
        var beforeLink = Paragraph();
        beforeLink.Wraps = false;
        // The last sentence ends in the link.
        var more = new Row { Spacing = LinkAside, Across = Across.Center, Children = [beforeLink, link] };
        var reading = new Column { Spacing = LinkAbove, Across = Across.Center, Children = [desc2, more] };
        var frame = new WindowFrame("", accent, desc, reading, new Row { Spacing = Space.Gap, Height = 102, Children = [no, yes] })
        {
            AnchoredPosition = new(0, y),
        };
        var behind = new DimLayer(dim);
        var motion = new PopupMotion { Behind = behind, Window = frame };
        var canvas = new Canvas("question") { Enabled = false, SortingOrder = 100, LeastWidth = Width + 2 * Space.Margin, Children = [behind, frame] };
        var window = new ConfirmWindow
        {
            MainCanvas = canvas,
            Frame = frame,
            Motion = motion,
            DescText = desc,
            DescText2 = desc2,
            BeforeLink = beforeLink,
            Link = link,
            Reading = reading,
            YesButton = yes,
            NoButton = no,
        };
        yes.Clicked = window.Confirm;
        no.Clicked = window.Cancel;
        link.Clicked = NotesPopup.ShowPrivacy;
        return new GameObject("Question") { Components = [window, motion], Children = [canvas] };
    }

    private static Label Paragraph() => new() { Style = Lettering.Body, Color = Palette.TextSoft, Wraps = true, Align = TextAlign.Center };

    /// <summary>Shows the question for a context. A client only receives the answers to its own questions.</summary>
    /// <param name="cost">The energy that the player loses by confirming.</param>
    public void Setup(IConfirmWindowClient client, ConfirmWindowContext context, int cost = 0)
    {
        // If the last question is still closing, its client is notified first, which hides the window.
        Motion.Finish();
        Show();
        (_client, _context, IsUp) = (client, context, true);
        var question = Question.Of(context, cost);
        Frame.Title.Text = question.Title;
        Set(DescText, question.Text);
        Set(DescText2, question.SecondText);
        Set(BeforeLink, question.BeforeLink);
        Link.Label.Text = question.Link;
        Link.Active = question.Link.Length > 0;
        Reading.Active = DescText2.Active || Link.Active;
        DescText.Style = Reading.Active ? Lettering.Body : Lettering.Lead;
        YesButton.Text = question.Yes;
        NoButton.Text = question.No;
        NoButton.Active = question.No.Length > 0;
        // After a click the focus is invisible, so what Enter presses must look like it.
        YesButton.LeadsOn = !NoButton.Active;
        if (question.IsHarmful) YesButton.Kind = ButtonKind.Danger;
        Frame.Width = Width;
        Frame.Height = WindowFrame.Band + Frame.Body.PreferredHeight;
        // A key pressed too often must not quit the game or restart a cup.
        Motion.Open(() => (NoButton.Active ? NoButton : YesButton).Focus());
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.ButtonClick);
    }

    public void Confirm()
    {
        if (Motion.IsMoving) return;
        _client?.DialogConfirm(_context);
        Cancel();
    }

    public void Cancel()
    {
        if (Motion.IsMoving) return;
        _client?.DialogCancel(_context);
        IsUp = false;
        Motion.Close(() =>
        {
            var client = _client;
            _client = null;
            client?.DialogHideCallback(_context);
        });
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.ButtonClick);
    }

    private static void Set(Label label, Text text)
    {
        label.Text = text;
        label.Active = text.Length > 0;
    }
}
