using System.Numerics;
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
    private Vector2 _mouse;
    private bool _endsByItself, _letsClicksThrough;

    /// <summary>The screen it covers.</summary>
    public required RectTransform Menu { get; init; }
    /// <summary>The part of that screen the player can leave at any time.</summary>
    public required RectTransform Pages { get; init; }

    public bool IsShown => _shown.Value != null;
    public bool BlocksTheWayBack => _shown.Value?.Parent == Menu;

    /// <param name="note">The preference that records that the player has read it.</param>
    public void ShowOnce(string key, string note)
    {
        if (GameData.GetInt(note) != 0) return;
        GameData.SetInt(note, 1);
        Show(HintView.Saying(Loc.Get(key)), Menu, endsByItself: true);
    }

    /// <summary>Highlights a button. Pressing it works as usual and ends the hint; so does any other key or click.</summary>
    public void SetButton(Button button, Text sentence) => Show(new Spotlight(button, sentence, button), Menu, button, endsByItself: true);

    /// <summary>Shows one sentence about the open page until any key, click or touch. Unless another hint follows, the click also reaches the page.</summary>
    public void SetBubble(Text sentence, Action? done = null, Frame? place = null)
    {
        Show(HintView.Beside(sentence, place), Pages, endsByItself: true, done: done);
        _letsClicksThrough = done == null;
    }

    /// <summary>
    /// Highlights something on the open page. A button ends the hint when pressed, anything else with <see cref="Hide"/>; so does leaving
    /// the page.
    /// </summary>
    /// <param name="hand">What the hand points at.</param>
    public void Guide(RectTransform lit, Text sentence, Control hand, Action? done = null)
    {
        Show(new Spotlight(lit, sentence, hand), Pages, hand as Button, done: done);
        hand.Focus();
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
        (_shown, _pointedAt, _endsByItself, _letsClicksThrough, _time) = (Tree.Place(hint, over), pointedAt, endsByItself, false, 0);
        _mouse = Host.Current.Input.Mouse;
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
        if (_shown.Value is HintView hint)
        {
            // A key would press the focused control as well. After typing a name, moving the mouse means that a click is about to follow.
            bool isByKeys = Host.Current.Input.ByKeys && Host.Current.Input.Mouse == _mouse;
            // A click right after the hint has appeared was meant for the page.
            hint.HoldsClicks = isByKeys || (!_letsClicksThrough && _time > Shortest);
        }
        _time += Time.UnscaledDelta;
        if (_time > Shortest && Input.AnyPressed) _finish?.Invoke();
    }
}
