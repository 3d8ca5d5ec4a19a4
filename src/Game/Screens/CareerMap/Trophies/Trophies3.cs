/*
 * Runs the trophy room: one TrophyPlace for each trophy that isn't hidden, split over two tabs.
 * Show refreshes the places, picks a tab and calls ShowTrophies, which fills the shelf and starts
 * Arrive to build or reactivate the models. Claiming here sets Seen on a career node that is
 * already completed, then updates the place, the lights and the marks. The models live outside the
 * view, so the page itself has to hide and destroy them.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The trophy room. Trophies that are won shine and turn, the rest are silhouettes; new ones are claimed here.</summary>
internal sealed class Trophies3 : MenuPage
{
    private readonly TrophiesView _view;
    /// <summary>
    /// Index 0 holds all trophies but the daily challenges, index 1 the daily challenges, in the
    /// order of the view's tabs.
    /// </summary>
    private readonly TrophyPlace[][] _tabs;
    /// <summary>League, cup and practice trophies: one of each kind sparkles at a time.</summary>
    private readonly List<GameObject>[] _lights = [[], [], []];
    /// <summary>The 3D models, which stand behind the canvas.</summary>
    private readonly GameObject _bodies = new("trophies") { Active = false };

    public Trophies3() : this(new TrophiesView()) { }

    private Trophies3(TrophiesView view) : base(view)
    {
        _view = view;
        var places = Database.Trophies.AllTrophies.Where(trophy => !trophy.Hidden).Select(trophy => new TrophyPlace(trophy, Claim))
            .ToLookup(place => place.Trophy.Type == GameType.DailyChallenge);
        // A lookup gives an empty sequence for a missing key, so a tab without trophies becomes an
        // empty array.
        _tabs = [[.. places[false]], [.. places[true]]];
        view.Tabs.Changed.Add(_ => ShowTrophies());
    }

    public override MenuContext Context => MenuContext.Trophies;
    public override Text Title => Loc.Get("menu_trophyroom");
    public override Accent Accent => Accent.Shop;
    public override (string, string)? Hint => ("info_trophyroom", Core.MainMenuTutorialTrophyroom);

    private TrophyPlace[] Places => _tabs[_view.Tabs.Chosen];

    public static string News() => MainMenu.AnyTrophyNotSeen() ? "!" : "";

    protected override void OnStart()
    {
        base.OnStart();
        Tree.Place(_bodies);
        Object.Add(new TrophyLights(_lights[0], _lights[1], _lights[2]));
    }

    public override void Show()
    {
        base.Show();
        // This comes first because IsWaiting reads the claim button, which Refresh switches. The
        // marks and the choice of tab below depend on it, for both tabs.
        foreach (var place in _tabs.SelectMany(tab => tab)) place.Refresh();
        UpdateMarks();
        // After a return from the shop the chosen tab stays. Otherwise the first tab with a trophy
        // to claim is opened, and -1 again means no change.
        int waiting = MainMenu.Instance is { IsBackFromShop: true } ? -1 : Array.FindIndex(_tabs, tab => tab.Any(place => place.IsWaiting));
        if (waiting >= 0) _view.Tabs.Chosen = waiting;
        ShowTrophies();
    }

    public override void Hide()
    {
        base.Hide();
        StopAll();
        _bodies.Active = false;
    }

    protected override void OnDestroyed()
    {
        if (!_bodies.IsDestroyed) _bodies.Destroy();
    }

    private void ShowTrophies()
    {
        // A tab change while the page is hidden must not bring the models up.
        if (IsHidden) return;
        // Ends an Arrive that is still running, which would go on activating models of the tab
        // just left.
        StopAll();
        _view.Show(Places);
        UpdateLights();
        _bodies.Active = true;
        foreach (var place in _tabs.SelectMany(tab => tab))
        {
            if (place.Body != null) place.Body.Object.Active = false;
        }
        StartRoutine(Arrive());
    }

    /// <summary>The trophies appear one after another, because building a model takes a moment.</summary>
    private IEnumerator<Wait> Arrive()
    {
        yield return Wait.Frame;
        _view.Scroll.NormalizedPosition = new(0, 1);
        // With a trophy to claim, the shelf moves from its start to the first of them.
        if (Array.Find(Places, place => place.IsWaiting) is { } first) _view.Scroll.CenterOn(first);
        foreach (var place in Places)
        {
            // A model is built once and then kept. It starts as a silhouette, and the Refresh
            // below gives it its real state.
            if (place.Body == null) place.Body = Tree.Place(StandingTrophy.Create(place.Trophy, place.Spot, isWon: false), _bodies).Need<StandingTrophy>();
            else place.Body.Object.Active = true;
            place.Refresh();
            place.Spring();
            yield return Wait.Frame;
        }
    }

    private void UpdateMarks()
    {
        for (int i = 0; i < _tabs.Length; i++) _view.Mark(i, _tabs[i].Count(place => place.IsWaiting));
    }

    private void UpdateLights()
    {
        // The lists are emptied, not replaced, because TrophyLights was given these same
        // instances.
        foreach (var shelf in _lights) shelf.Clear();
        var next = Array.Find(Places, place => place.IsWaiting);
        foreach (var place in Places)
        {
            // Enter claims only the first waiting trophy, and passes to the next when this runs
            // again after a claim.
            place.TakesEnter = place == next;
            if (place.IsTaken)
            {
                _lights[place.Trophy.Type switch
                {
                    GameType.Season or GameType.RealCareer => 0,
                    GameType.Pratcise or GameType.DailyChallenge => 2,
                    _ => 1,
                }].Add(place.Light);
            }
        }
    }

    private void Claim(TrophyPlace place)
    {
        var career = ProgressManager.Instance.Get<CareerProgress>();
        // Does nothing if there is no node or it was claimed before, so a repeated click has no
        // effect.
        if (!career.GetProgressById(place.Trophy.CareerId, out var node) || node.Seen) return;
        node.Seen = true;
        career.SaveProgress();
        AudioManager.Instance?.PlaySoundOfType(SoundType.TrophyComplete, 0);
        // Refresh follows the change to Seen and precedes the lights and marks, which read the
        // state of the claim button it sets.
        place.Refresh();
        place.Spring();
        UpdateLights();
        UpdateMarks();
        MainMenu.Instance?.UpdateMarks();
    }
}
