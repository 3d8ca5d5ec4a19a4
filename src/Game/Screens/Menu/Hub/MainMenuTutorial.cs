using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Tells something at the first visit of a page, or points at the one button that is to be pressed next. Meanwhile nothing leads back.</summary>
public sealed class MainMenuTutorial : Component
{
    private const float Shortest = 0.3f;

    private Ref<Canvas> _shown;
    private Button? _pointedAt;
    private float _time;

    /// <summary>What it lies over.</summary>
    public required RectTransform Menu { get; init; }

    public bool IsShown => _shown.Value != null;

    /// <param name="note">Where it is kept that the player has read it.</param>
    public void ShowOnce(string key, string note)
    {
        if (GameData.GetInt(note) != 0) return;
        GameData.SetInt(note, 1);
        SetBubble(key);
    }

    /// <summary>Says one sentence, until any key or finger answers.</summary>
    public void SetBubble(string key) => Show(HintView.Saying(Loc.Get(key)));

    /// <summary>Lights a button. Pressing it does what it always does, and ends the hint.</summary>
    public void SetButton(Button button, Text sentence)
    {
        Show(new Spotlight(button, sentence, button));
        _pointedAt = button;
        button.Clicked += Hide;
    }

    public void Hide()
    {
        if (_pointedAt != null) _pointedAt.Clicked -= Hide;
        _pointedAt = null;
        _shown.Value?.Destroy();
        _shown = null;
    }

    private void Show(Canvas hint)
    {
        Hide();
        (_shown, _time) = (Tree.Place(hint, Menu), 0);
    }

    protected override void OnFrame()
    {
        if (!IsShown || _pointedAt != null) return;
        _time += Time.UnscaledDelta;
        if (_time > Shortest && Input.AnyPressed) Hide();
    }
}
