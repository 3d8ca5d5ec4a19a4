using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>Something earned that has the whole window for itself until the player goes on. What it shows is saved before.</summary>
public abstract class Presentation : GameObject
{
    /// <summary>Between the ground of the menu and whatever stands before it.</summary>
    private const float LightAway = MainMenuScene.GroundAway - 5;

    protected Presentation(string name) : base(name)
    {
        Continue = new(Loc.Get("label_continue")) { Frame = Frame.BottomCenter(60, 540, Sizes.Play), Clicked = Close };
        Add(new AchievementPause());
    }

    protected ActionButton Continue { get; }
    public bool IsOver { get; private set; }

    protected virtual void Close()
    {
        MainMenu.Click();
        IsOver = true;
    }

    /// <summary>Light that turns behind it.</summary>
    protected static Canvas Light(SkiaSharp.SKColor color, float y)
    {
        var light = Fanfare.Light(color, y);
        (light.Mode, light.Camera, light.PlaneDistance) = (CanvasMode.Camera, Camera.Main, LightAway);
        return light;
    }
}
