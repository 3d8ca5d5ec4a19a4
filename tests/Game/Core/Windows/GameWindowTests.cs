/*
 * Checks that GameWindow switches its canvases, child components and background image together.
 * The window is placed in a tree and gets one frame to set itself up before Show and Hide are
 * called.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public class GameWindowTests
{
    private static readonly Sprite s_own = new(1, 1, (_, _) => { }), s_other = new(1, 1, (_, _) => { });

    [Fact]
    public void A_window_shows_and_hides_its_parts_together()
    {
        using var host = new Host(new HostOptions { Seed = 1 });
        var (main, sub, background) = (new Canvas { Enabled = false }, new Canvas { Enabled = false }, new Image { Enabled = false });
        var child = new AchievementPause { Enabled = false };
        // The null entries stand for slots left empty, which the window has to skip.
        var window = new GameWindow { MainCanvas = main, SubCanvases = [null, sub], Children = [null, child], BgSprite = s_own, BgSpriteIsTiled = true };
        window.SetBgImage(background);
        Tree.Place(new GameObject { Components = [window, child], Children = [main, sub] });
        // The first frame does the setup, after which the window is hidden without a call to Hide.
        host.Frame();
        Assert.Equal((true, true), (window.IsHidden, window.PresetupDone));

        window.Show();
        Assert.Equal((false, true, true, true), (window.IsHidden, sub.Enabled, child.Enabled, background.Enabled));
        Assert.Equal((s_own, ImageFill.Tile), (background.Sprite, background.Fill));
        // Lasts only until the window is shown again; then its own sprite returns.
        window.SetBgSprite(s_other);
        Assert.Equal(s_other, background.Sprite);

        window.Hide();
        // The background stays enabled, unlike the canvases and children.
        Assert.Equal((true, false, false, true), (window.IsHidden, sub.Enabled, child.Enabled, background.Enabled));
        window.Show();
        Assert.Equal(s_own, background.Sprite);
        Assert.Empty(host.Faults);
    }

    [Fact]
    public void A_window_without_a_canvas_is_hidden_even_when_shown()
    {
        // IsHidden depends on the main canvas, so without one Show changes nothing and must not
        // throw.
        var window = new GameWindow();
        window.Show();
        Assert.True(window.IsHidden);
    }
}
