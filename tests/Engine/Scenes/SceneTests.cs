/*
 * Checks how scenes are loaded, replaced, added and unloaded, and which failures end the game.
 * Catalogue maps scene numbers to functions that build the root object, and a test asks
 * host.Scenes for a number and runs frames, since a load takes effect only within a frame. The
 * static fields s_ball and s_notes are shared by the tests in code only: what they hold belongs to
 * the current host or scene, and that is part of what is checked.
 */
using Vantrel.Engine;

namespace Vantrel.Tests.Engine.Loading;

public class SceneTests
{
    private static readonly Slot<TheBall> s_ball = new();
    private static readonly HostLocal<List<int>> s_notes = new(() => []);

    private sealed class TheBall : Component
    {
        /// <summary>
        /// Takes the slot only if it is empty, so a ball left over from an earlier scene would keep
        /// the new one out.
        /// </summary>
        protected override void OnCreated() => s_ball.Value ??= this;
    }

    private static SceneCatalogue Catalogue() => new SceneCatalogue()
        .Add(1, "menu", () => new GameObject("menu"))
        .Add(2, "match", () => new GameObject("match") { Components = [new TheBall()] })
        .Add(8, "stadium", () => new GameObject("stadium"));

    [Fact]
    public void The_second_match_starts_as_clean_as_the_first()
    {
        using var host = new Host(new() { Scenes = Catalogue() });
        TheBall? before = null;
        // The menu between the matches has no ball, so the slot must be empty there, and filled
        // again in the second match.
        foreach (int scene in (int[])[2, 1, 2])
        {
            host.Scenes.Load(scene);
            host.Frame();
            if (scene == 1) Assert.Null(s_ball.Value);
            else Assert.NotNull(s_ball.Value);
            Assert.NotSame(before, s_ball.Value);
            before = s_ball.Value;
        }
    }

    [Fact]
    public void A_missing_scene_file_ends_the_game_with_a_reason()
    {
        // The missing file is read by the function that builds the scene, so the error arises
        // inside Frame. It must not escape from there but end up in FatalError.
        using var host = new Host(new() { Scenes = Catalogue().Add(3, "broken", () => new GameObject(Content.ReadText("Levels/gone.json"))) });
        host.Scenes.Load(3);
        host.Frame();
        Assert.True(host.WantsToQuit);
        Assert.Contains("content/Levels/gone.json", host.FatalError!.Message);
    }

    /// <summary>
    /// Waits a frame before it throws, so the fault comes from a resumed routine and not from
    /// OnStart itself. StartScene and StartRoutine differ in how serious such a fault is.
    /// </summary>
    private sealed class Late(bool isScene, Exception fault) : Component
    {
        protected override void OnStart()
        {
            if (isScene) StartScene(Read());
            else StartRoutine(Read());
        }

        private IEnumerator<Wait> Read()
        {
            yield return Wait.Frame;
            throw fault;
        }
    }

    /// <summary>
    /// A damaged file ends the game even from an ordinary routine, and a scene's set-up ends it
    /// with any kind of fault tried here. An InvalidOperationException in an ordinary routine does
    /// not.
    /// </summary>
    [Theory]
    [InlineData(false, true, true)]
    [InlineData(true, false, true)]
    [InlineData(false, false, false)]
    public void A_game_quits_if_a_file_turns_out_to_be_damaged_or_a_scene_cannot_be_set_up(bool isScene, bool isFile, bool ends)
    {
        using var host = new Host();
        Exception cause = isFile ? new ContentException("Levels/torn.json", "is damaged.") : new InvalidOperationException("torn");
        // The cause is wrapped the way the runtime wraps a fault in a static initializer. The host
        // has to look inside to recognise a ContentException, and FatalError must be the inner
        // exception itself.
        Tree.Place(new GameObject("late") { Components = [new Late(isScene, new TypeInitializationException("Rules", cause))] });
        for (int i = 0; i < 3; i++) host.Frame();
        Assert.Equal((ends, ends ? cause : null), (host.WantsToQuit, host.FatalError));
    }

    [Fact]
    public void A_scene_changes_at_the_end_of_the_frame_and_lasting_objects_stay()
    {
        using var host = new Host(new() { Scenes = Catalogue() });
        host.Scenes.Load(1);
        host.Frame();
        var menu = host.Scenes.Active.Objects[0];
        var lasting = Tree.Place(new GameObject("music") { SurvivesScenes = true });
        host.Scenes.Load(2);
        // Load only notes the request: code that runs later in the same frame still finds the old
        // scene's objects alive.
        Assert.False(menu.IsDestroyed);
        host.Frame();
        Assert.True(menu.IsDestroyed);
        Assert.False(lasting.IsDestroyed);
        Assert.Equal("match", host.Scenes.Active.Name);
    }

    [Fact]
    public void An_asynchronous_load_waits_for_its_activation_and_adds_to_the_others()
    {
        using var host = new Host(new() { Scenes = Catalogue() });
        host.Scenes.Load(2);
        host.Frame();
        var load = host.Scenes.LoadAsync(8, additive: true);
        load.AllowActivation = false;
        for (int i = 0; i < 10; i++) host.Frame();
        // Progress stops at exactly 0.9 until activation is allowed, however many frames pass, so
        // code that waits for 1 before allowing it would wait forever.
        Assert.Equal(0.9f, load.Progress);
        Assert.False(host.Scenes.IsLoaded(8));
        load.AllowActivation = true;
        host.Frame();
        Assert.True(load.IsDone && host.Scenes.IsLoaded(2) && host.Scenes.IsLoaded(8));
        host.Scenes.Unload(8);
        host.Frame();
        Assert.False(host.Scenes.IsLoaded(8));
        Assert.Equal("match", host.Scenes.Active.Name);
    }

    [Fact]
    public void Loading_an_unknown_scene_is_reported()
    {
        using var host = new Host(new() { Scenes = Catalogue() });
        host.Scenes.Load(16);
        host.Frame();
        // Number 16 is not in the catalogue. Instead of a fault there is an active scene whose
        // first object carries the number in its name.
        Assert.Contains("16", host.Scenes.Active.Objects[0].Name);
        Assert.Empty(host.Faults);
    }

    [Fact]
    public void Hosts_side_by_side_do_not_disturb_each_other()
    {
        int[] sums = new int[4];
        // Chance and s_notes are used without naming a host, so each pass creates and disposes its
        // own inside the lambda. The passes run 50, 60, 70 and 80 frames: a shared list would
        // spoil the counts, and shared random numbers the sums of the first 50 draws, which the
        // common seed makes equal.
        Parallel.For(0, sums.Length, i =>
        {
            using var host = new Host(new() { Scenes = Catalogue(), Seed = 7 });
            host.Scenes.Load(2);
            for (int frame = 0; frame < 50 + i * 10; frame++)
            {
                host.Frame();
                s_notes.Value.Add(Chance.Range(0, 100));
            }
            Assert.Equal(50 + i * 10, s_notes.Value.Count);
            sums[i] = s_notes.Value.Take(50).Sum();
        });
        Assert.Single(sums.Distinct());
    }
}
