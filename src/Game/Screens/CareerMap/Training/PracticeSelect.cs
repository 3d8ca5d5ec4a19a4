/*
 * Offers the practices on a map whose places, order and phases come from TrainingRoad. SetupMode
 * notes whether a place is to be opened with an animation, and Show relies on that to either play
 * it or select a place. Selecting builds a card, whose button hands the practice to GameInfo and
 * starts it through the main menu.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The training ground: every lesson in order, to be repeated as often as the player likes.</summary>
internal sealed class PracticeSelect : MapMode
{
    public PracticeSelect() : this(new View()) { }

    /// <summary>
    /// The public constructor passes its view through here, so that the base class gets the view
    /// and the map inside that same view.
    /// </summary>
    private PracticeSelect(View view) : base(view, view.Map) { }

    public override GameModeType Type => GameModeType.Training;
    public override Text Title => Loc.Get("pratcise_results");
    public override Accent Accent => Accent.Basics;

    public override void SetupMode()
    {
        base.SetupMode();
        // Applies only if a training game is set and its animation is still due. Clearing the flag
        // keeps the opening from playing again on the next visit.
        if (GameInfo.Instance is not { TrainingId: > 0, CareerAnim: true } info) return;
        Opened = [TrainingRoad.Next];
        info.CareerAnim = false;
    }

    public override void Show()
    {
        base.Show();
        Map.Refresh();
        Map.Next = TrainingRoad.Next;
        // Next is 0 once all practices are done; the map then shows its last place instead.
        Map.Show(Map.Next > 0 ? Map.Next : Map.Plan.Places[^1].Id);
        if (Opened.Length > 0) Map.Open(Opened);
        else Select(MainMenu.Instance is { IsBackFromShop: true } && Map.Selected > 0 ? Map.Selected : Map.Next);
    }

    /// <summary>Back leads to the career map, even while a card is open: the first one opens by itself.</summary>
    public override void BackClicked() => MainMenu.Instance?.GameModeClicked(GameModeType.Career_Basics);

    /// <summary>
    /// An id without a practice is selected with no card.
    /// </summary>
    protected override void Select(int id) => Map.Select(id, Database.Pratcises.GetPratciseById(id) is { } practice ? Card(practice) : null);

    private PlaceCard Card(PratciseDefinition practice)
    {
        var phase = TrainingRoad.PhaseOf(practice.Id);
        return new(Accent, practice.Title, Title, new Image(practice.Picture()) { Fill = ImageFill.Fit },
            PlaceCard.Words(PlayKeys.Explain(practice.DescriptionLong, practice.DescriptionLongSwipe)),
            new RectTransform { Height = Space.M },
            PlaceCard.PlayButton(phase != MapPhase.Locked, phase == MapPhase.Done, cost: 0, () => Play(practice.Id)));
    }

    private static void Play(int practice)
    {
        MainMenu.Click();
        if (!MainMenu.IsFree(out var menu)) return;
        // GameInfo is changed only once the menu is free. The reset comes before the practice is
        // set, so the choice is made on a fresh state.
        GameInfo.Instance.ResetGame();
        GameInfo.Instance.SetTrainingGame(practice);
        menu.PlayPratciseClicked(false);
    }

    private sealed class View : MenuView
    {
        public View() : base("training")
        {
            ComesFrom = 0;
            Map = new(TrainingRoad.Plan(), TrainingRoad.LookOf);
            Children = [Map];
        }

        public LivingMap Map { get; }
    }
}
