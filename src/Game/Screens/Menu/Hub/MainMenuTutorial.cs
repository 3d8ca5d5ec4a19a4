using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Explains something on the first visit of a page, or points at the one button to press next. Going back is blocked meanwhile.</summary>
public sealed class MainMenuTutorial : Component
{
    private const float Shortest = 0.3f;

    private Ref<Canvas> _shown;
    private Button? _pointedAt;
    private Action? _finish;
    private float _time;
    private bool _endsByItself;

    /// <summary>The screen it covers.</summary>
    public required RectTransform Menu { get; init; }
    /// <summary>The part of that screen the player can leave at any time.</summary>
    public required RectTransform Pages { get; init; }

    public bool IsShown => _shown.Value != null;
    public bool BlocksTheWayBack => _shown.Value?.Parent == Menu;

    /// <param name="note">The preference that records that the player has read it.</param>
    /// <param name="atPurses">It points at the energy and coins instead of the page's title.</param>
    public void ShowOnce(string key, string note, bool atPurses = false)
    {
        if (GameData.GetInt(note) != 0) return;
        GameData.SetInt(note, 1);
        SetBubble(Loc.Get(key), atPurses);
    }

    /// <summary>Highlights a button. Pressing it works as usual and ends the hint; so does any other key or click.</summary>
    public void SetButton(Button button, Text sentence) => Show(new Spotlight(button, sentence), Menu, button, endsByItself: true);

    /// <summary>Shows one sentence on the open page, which works as usual, until any key, click or touch.</summary>
    public void SetBubble(Text sentence, bool atPurses = false) =>
        Show(new HintView(sentence, MainMenu.Instance!.TopLeftMenu.Bar.Title, atPurses), Pages, endsByItself: true);

    /// <summary>Highlights a button of the open page. Pressing it ends the hint; so does leaving the page.</summary>
    /// <param name="skipped">Called instead if the player clicks elsewhere.</param>
    public void Guide(Button button, Text sentence, Action done, Action skipped)
    {
        var light = new Spotlight(button, sentence)
        {
            Skipped = () =>
            {
                Hide();
                skipped();
            },
        };
        Show(light, Pages, button, done: done);
        button.Focus();
    }

    public void Hide()
    {
        if (_pointedAt != null) _pointedAt.Clicked -= _finish;
        _pointedAt = null;
        _shown.Value?.Destroy();
        _shown = null;
    }

    private void Show(Canvas hint, RectTransform over, Button? pointedAt = null, bool endsByItself = false, Action? done = null)
    {
        Hide();
        (_shown, _pointedAt, _endsByItself, _time) = (Tree.Place(hint, over), pointedAt, endsByItself, 0);
        _finish = () =>
        {
            // The button may have triggered the next hint.
            if (_shown.Value == hint) Hide();
            done?.Invoke();
        };
        if (pointedAt != null) pointedAt.Clicked += _finish;
    }

    protected override void OnFrame()
    {
        if (!IsShown || !_endsByItself) return;
        _time += Time.UnscaledDelta;
        if (_time > Shortest && Input.AnyPressed) _finish?.Invoke();
    }
}
