using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The valley of the basics career, with the player's level at the top and a button that returns to the next level.</summary>
internal sealed class CareerView : MenuView
{
    private const float Button = 84;

    private readonly Panel _xp = new() { Frame = Frame.TopLeft(0, 132, 510, 108), Padding = new(Space.S, 6), CatchesPointer = false };

    public CareerView(Func<MapPlace, PlaceLook> look) : base("career")
    {
        ComesFrom = 0;
        Map = new(CareerRoad.Plan(), look);
        Children =
        [
            Map, MenuArea.Corners(_xp,
                new Tools(QuickMatch) { Children = [Focus, Kit, Training, QuickMatch] }),
        ];
    }

    public LivingMap Map { get; }
    /// <summary>Moves to the next open place.</summary>
    public IconButton Focus { get; } = new(Icon.Target, name: "focus") { Width = Button, Height = Button };
    /// <summary>Opens the kit chooser for this mode.</summary>
    public IconButton Kit { get; } = new(Icon.Shirt, name: "kit") { Width = Button, Height = Button };

    /// <summary>Opens the training ground.</summary>
    public ActionButton Training { get; } = new(Loc.Get("pratcise_results"), ButtonKind.Secondary) { Height = Button };

    /// <summary>Still locked: shows the trophy that unlocks it, along with everything else.</summary>
    public ActionButton QuickMatch { get; } = new(Loc.Get("menu_quickmatch"), ButtonKind.Secondary, Icon.Lock) { Height = Button };

    public void ShowXp(int xp, int before) => _xp.ReplaceChildren([new XpBar(xp, before) { Grow = 1 }]);

    /// <summary>The buttons to the left of the card. Where there isn't enough width for all of them, the last one is placed above the others.</summary>
    private sealed class Tools : Row
    {
        private readonly ActionButton _last;

        public Tools(ActionButton last)
        {
            _last = last;
            (last.AnchorMin, last.AnchorMax, last.Pivot) = (new(0, 1), new(0, 1), default);
            Frame = Frame.Bottom(Button + Space.S, Space.Margin, ends: 0);
            Padding = new(0, Space.S, PlaceCard.Wide + Space.M, 0);
            Spacing = Space.S;
        }

        protected override void Arrange()
        {
            float needed = PreferredWidth + (_last.IsFree ? Spacing + _last.PreferredWidth : 0);
            if (_last.IsFree != needed > Size.X) _last.IsFree = !_last.IsFree;
            base.Arrange();
        }
    }
}
