using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The base of every screen, popup and panel: shows and hides its canvases and panels
/// together. A hidden window keeps running, since only its canvases are disabled.
/// </summary>
public class GameWindow : Component
{
    public Canvas? MainCanvas { get; init; }
    /// <summary>Additional canvases that are shown and hidden with the window.</summary>
    public IReadOnlyList<Canvas?> SubCanvases { get; init; } = [];
    /// <summary>Components that only run while the window is shown.</summary>
    public IReadOnlyList<Component?> Children { get; init; } = [];
    public Image? BgImage { get; private set; }
    /// <summary>Set as the background each time the window is shown.</summary>
    public Sprite? BgSprite { get; init; }
    public bool BgSpriteIsTiled { get; init; }
    public bool PresetupDone { get; private set; }

    public virtual bool IsHidden => MainCanvas is not { Enabled: true };

    protected override void OnStart()
    {
        if (!PresetupDone) PreSetup();
    }

    /// <summary>Prepares the window for its first use. Code that uses it before it has started must call this itself.</summary>
    public virtual void PreSetup()
    {
        if (MainCanvas is { Camera: null }) MainCanvas.Camera = Camera.Main;
        PresetupDone = true;
    }

    public virtual void Show()
    {
        SwitchChildren(true);
        if (MainCanvas != null) MainCanvas.Enabled = true;
        SwitchSubCanvases(true);
        if (BgImage == null) return;
        BgImage.Enabled = true;
        if (BgSprite == null) return;
        BgImage.Sprite = BgSprite;
        if (BgSpriteIsTiled) BgImage.Fill = ImageFill.Tile;
    }

    /// <summary>Leaves the background visible for the next window.</summary>
    public virtual void Hide()
    {
        if (MainCanvas != null) MainCanvas.Enabled = false;
        SwitchChildren(false);
        SwitchSubCanvases(false);
    }

    public virtual void SetBgImage(Image image) => BgImage = image;

    /// <summary>Changes the background image until the window is shown again.</summary>
    public virtual void SetBgSprite(Sprite sprite)
    {
        if (BgImage != null) BgImage.Sprite = sprite;
    }

    private void SwitchChildren(bool on)
    {
        foreach (var child in Children)
        {
            if (child != null) child.Enabled = on;
        }
    }

    private void SwitchSubCanvases(bool on)
    {
        foreach (var canvas in SubCanvases)
        {
            if (canvas != null) canvas.Enabled = on;
        }
    }
}
