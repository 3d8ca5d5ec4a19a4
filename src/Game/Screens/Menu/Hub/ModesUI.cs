using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The list of all competitions. Unfinished ones come first; one finished since the player last looked slides to its new position,
/// and one that was unlocked lights up.
/// </summary>
internal sealed class ModesUI : MenuPage
{
    private const float SlideTime = 1, Pause = 0.25f, BetweenLights = 0.18f;

    /// <summary>The order that the player saw last. After a match, the menu and this list are rebuilt.</summary>
    private static readonly HostLocal<List<GameModeType>> s_seen = new(() => []);

    private readonly EventsView _view;
    private readonly CareerMode[] _modes;
    private CareerMode[] _order;
    private bool _slides;
    private int _second;

    public ModesUI() : this(CareerMode.All()) { }

    private ModesUI(CareerMode[] modes) : this(modes, new([.. modes.Select(mode => mode.Card)])) { }

    private ModesUI(CareerMode[] modes, EventsView view) : base(view)
    {
        (_view, _modes) = (view, modes);
        foreach (var mode in modes) mode.Card.Clicked = () => MainMenu.Instance?.GameModeClicked(mode.Type);
        var seen = s_seen.Value;
        Arrange(_order = Array.TrueForAll(modes, mode => seen.Contains(mode.Type)) ? [.. modes.OrderBy(mode => seen.IndexOf(mode.Type))] : GetOrder());
    }

    public override MenuContext Context => MenuContext.Events;
    public override Text Title => Loc.Get("label_events");
    public override Accent Accent => Accent.Daily;
    public override (string, string)? Hint => ("info_events", Core.MainMenuTutorialEvents);
    public override bool BlockInput => _slides;

    /// <summary>There is news in a competition. Not shown while the player is still in the basics.</summary>
    public static string News() =>
        ProgressManager.Instance.Get<CareerProgress>().LastTrophyIsClaimed
            && MainMenu.Instance!.GameModes.Any(mode => mode.CanLoad && mode.Status() is { IsNew: true } or { HasNews: true })
            ? "!"
            : "";

    public override void Show()
    {
        base.Show();
        foreach (var mode in _modes) mode.Setup();
        _slides = false;
        var opened = Array.FindAll(_order, mode => mode.TakeUnlock());
        var order = GetOrder();
        if (!order.SequenceEqual(_order)) StartRoutine(SwapModesAnimation(order));
        else if (opened.Length > 0) StartRoutine(UnlockModesAnimation(opened));
    }

    /// <summary>The player comes back from one of the competitions.</summary>
    public void ReturnFrom(GameModeType type)
    {
        if (Array.Find(_modes, mode => mode.Type == type) is not { } left) return;
        left.Card.Focus();
        _view.Scroll.Reveal(left.Card, 0);
    }

    /// <summary>The time left in the round of challenges counts down.</summary>
    protected override void OnFrame()
    {
        int second = (int)Time.UnscaledNow;
        if (IsHidden || second == _second) return;
        _second = second;
        _modes[0].Setup();
    }

    public override void Hide()
    {
        base.Hide();
        StopAll();
        // If the player leaves during the animation, everything is already in place.
        Arrange(_order);
        _slides = false;
    }

    private CareerMode[] GetOrder() => [.. _modes.OrderBy(mode => mode.IsComplete).ThenBy(mode => mode.Place)];

    private void Arrange(CareerMode[] order)
    {
        s_seen.Value.Clear();
        foreach (var mode in order)
        {
            s_seen.Value.Add(mode.Type);
            mode.Card.SiblingIndex = _modes.Length;
            mode.Card.AnchoredPosition = default;
            mode.Card.Key = mode == order[0] ? Key.Enter : Key.None;
        }
    }

    private IEnumerator<Wait> SwapModesAnimation(CareerMode[] order)
    {
        _slides = true;
        var moved = order.Where((mode, i) => _order[i] != mode).MaxBy(mode => Math.Abs(Array.IndexOf(order, mode) - Array.IndexOf(_order, mode)))!;
        _view.Scroll.CenterOn(moved.Card, Pause);
        yield return Wait.RealSeconds(Pause);
        float[] from = [.. order.Select(PlaceOf)];
        Arrange(_order = order);
        float[] way = [.. order.Select((mode, i) => from[i] - PlaceOf(mode))];
        for (float time = 0; time < SlideTime; time += Time.UnscaledDelta)
        {
            float moving = Geometry.SmoothStep(1, 0, time / SlideTime);
            for (int i = 0; i < order.Length; i++) order[i].Card.AnchoredPosition = new(way[i] * moving, 0);
            _view.Scroll.CenterOn(moved.Card);
            yield return Wait.Frame;
        }
        Arrange(order);
        _slides = false;
    }

    /// <summary>Its position in the row after a layout pass.</summary>
    private static float PlaceOf(CareerMode mode) => mode.Card.ToElement(default, (RectTransform)mode.Card.Parent!).X;

    private IEnumerator<Wait> UnlockModesAnimation(CareerMode[] opened)
    {
        _view.Scroll.CenterOn(opened[0].Card, Pause * 2);
        yield return Wait.RealSeconds(Pause * 2);
        foreach (var mode in opened)
        {
            mode.Card.Shine.Pass();
            yield return Wait.RealSeconds(BetweenLights);
        }
    }
}
