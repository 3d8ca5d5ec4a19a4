/*
 * Lays out a popup with the kit's name, its picture, a short text and one button, which closes
 * nothing until the caller sets Go.Clicked.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Presents a kit that is not for sale.</summary>
internal sealed class KitWonPopup : Popup
{
    public KitWonPopup(CosmeticDefinition kit) : this(kit, new(Loc.Get("label_continue")) { Height = 96, TakesEscape = true }) { }

    /// <summary>
    /// Takes the button as a parameter so that the same instance goes into the panel and into Go.
    /// </summary>
    private KitWonPopup(CosmeticDefinition kit, ActionButton go) : base("kit won", new(ShopCard.NameOf(kit), Accent.Shop,
        new KitWon(kit.Kit!.Kit, Palette.Coins),
        new Label(Loc.Get("quest_kit_info")) { Style = Lettering.Body, Color = Palette.TextSoft, Align = TextAlign.Center, Wraps = true },
        new RectTransform { Grow = 1 },
        go)
    { Frame = Frame.Center(780, 870) })
    {
        Go = go;
        Add(new AchievementPause());
    }

    public ActionButton Go { get; }
}
