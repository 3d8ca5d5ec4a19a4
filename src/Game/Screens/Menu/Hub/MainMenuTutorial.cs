using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Tells something at the first visit of a page, or points at the one button that is to be pressed next. Meanwhile nothing leads back.</summary>
public sealed class MainMenuTutorial : Component
{
    private const float Shortest = 0.3f;

    private Ref<Canvas> _shown;
    private Button? _pointedAt;
    private Action? _finish;
    private float _time;
    private bool _endsByItself;

    /// <summary>What it lies over.</summary>
    public required RectTransform Menu { get; init; }
    /// <summary>The part of it that one may leave at any time.</summary>
    public required RectTransform Pages { get; init; }

    public bool IsShown => _shown.Value != null;
    public bool BlocksTheWayBack => _shown.Value?.Parent == Menu;

    /// <param name="note">Where it is kept that the player has read it.</param>
    public void ShowOnce(string key, string note)
    {
        if (GameData.GetInt(note) != 0) return;
        GameData.SetInt(note, 1);
        Show(HintView.Saying(Loc.Get(key)), Menu, endsByItself: true);
    }

    /// <summary>Lights a button. Pressing it does what it always does, and ends the hint.</summary>
    public void SetButton(Button button, Text sentence) => Show(new Spotlight(button, sentence, button), Menu, button);

    /// <summary>Says one sentence about the page that is open, until any key or finger answers.</summary>
    public void SetBubble(Text sentence, Action? done = null) => Show(HintView.Beside(sentence), Pages, endsByItself: true, done: done);

    /// <summary>Lights a thing on the page that is open. It ends when the thing is pressed if that is a button, else by <see cref="Hide"/>, and when the player goes elsewhere.</summary>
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
        (_shown, _pointedAt, _endsByItself, _time) = (Tree.Place(hint, over), pointedAt, endsByItself, 0);
        _finish = () =>
        {
            // What the button did may have led to the next hint.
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
