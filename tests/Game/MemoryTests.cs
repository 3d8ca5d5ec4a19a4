/*
 * Plays a scene for 300 frames, leaves it for the main menu and checks through weak references
 * that neither the game nor the textures it showed are still alive.
 */
using System.Runtime.CompilerServices;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.Tests;

public class MemoryTests
{
    /// <summary>A single reference is enough to keep a stadium and all its textures in memory permanently.</summary>
    [Theory]
    [InlineData(Core.ScenePratcise)]
    [InlineData(Core.SceneMain)]
    [InlineData(Core.SceneMainTest)]
    public void A_closed_game_is_not_kept_in_memory(int scene)
    {
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        GameInfo.Instance.SetPratciseGame(1);
        if (scene == Core.SceneMain)
        {
            GameInfo.Instance.ResetGame();
            GameInfo.Instance.SetHomeTeamId(133, true, KitType.Home, 0);
            GameInfo.Instance.SetAwayTeamId(32, false, KitType.Away, 0);
        }
        var left = Play(host, scene);
        host.Scenes.Load(Core.SceneMainMenu);
        // The game collects garbage here, and not again before the next scene.
        for (int i = 0; i < 10; i++) host.Frame();
        Assert.DoesNotContain(left, thing => thing.IsAlive);
    }

    /// <summary>
    /// Inlined into the test, the locals of this method could keep the game alive during the check.
    /// In a call of its own they are gone when it returns.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference[] Play(Host host, int scene)
    {
        host.Scenes.Load(scene);
        for (int i = 0; i < 300; i++) host.Frame();
        var shown = host.System<ViewSystem>().Shared;
        // Nothing but weak references leaves the method. OfType also drops the entries that have
        // no texture.
        return
        [
            new(GameBase.Current),
            .. Enumerable.Range(0, shown.Count).Select(i => shown[i].Texture).OfType<Texture>().Select(picture => new WeakReference(picture)),
        ];
    }
}
