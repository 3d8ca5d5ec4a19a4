using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The base of every screen, popup and panel: shows and hides its canvases and panels together. A hidden window goes on working, since
/// only its canvases are switched off.
/// </summary>
public class GameWindow : Component
{
    public Canvas? MainCanvas { get; init; }
    /// <summary>Further canvases that come and go with the window.</summary>
    public IReadOnlyList<Canvas?> SubCanvases { get; init; } = [];
    public IReadOnlyList<GameWindowChild?> Children { get; init; } = [];
    public Image? BgImage { get; private set; }
    /// <summary>Put on the background each time the window is shown.</summary>
    public Sprite? BgSprite { get; init; }
    public bool BgSpriteIsTiled { get; init; }
    public bool PresetupDone { get; private set; }

    public virtual bool IsHidden => MainCanvas is not { Enabled: true };

    protected override void OnStart()
    {
        if (!PresetupDone) PreSetup();
    }

    /// <summary>What a window needs before its first use. Who uses it before it has started calls this himself.</summary>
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

    /// <summary>The background stays as it is, for the next window to lie on.</summary>
    public virtual void Hide()
    {
        if (MainCanvas != null) MainCanvas.Enabled = false;
        SwitchChildren(false);
        SwitchSubCanvases(false);
    }

    public virtual void SetBgImage(Image image) => BgImage = image;

    /// <summary>Changes the picture until the window is shown again.</summary>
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
