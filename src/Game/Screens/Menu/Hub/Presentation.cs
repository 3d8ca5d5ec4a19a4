using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>A reward that fills the whole window until the player continues. It is saved before it is shown.</summary>
public abstract class Presentation : GameObject
{
    /// <summary>Between the menu's background and the figures in front of it.</summary>
    private const float LightAway = MenuGround.Away - 5;

    protected Presentation(string name) : base(name)
    {
        Continue = new(Loc.Get("label_continue")) { Frame = Frame.BottomCenter(60, 540, Sizes.Play), TakesEscape = true, Clicked = Close };
        Add(new AchievementPause());
    }

    protected ActionButton Continue { get; }
    public bool IsOver { get; private set; }

    protected virtual void Close()
    {
        MainMenu.Click();
        IsOver = true;
    }

    /// <summary>Rotating rays behind it.</summary>
    protected static Canvas Light(SkiaSharp.SKColor color, float y)
    {
        var light = Fanfare.Light(color, y);
        (light.Mode, light.Camera, light.PlaneDistance) = (CanvasMode.Camera, Camera.Main, LightAway);
        return light;
    }
}
