/*
 * Plays levels as a user would, through reported keys, sticks and fingers, and checks how attempts
 * start, end, pause and repeat. Some tests build a Host themselves, set the level and the
 * preferences, open the scene and wait until the level asks for a tap; others leave these steps to
 * Open or LevelRun. Play hands whole runs to a Trainee and returns the career's progress for the
 * checks. Much of the code is about which press does what, since the same key may close a message,
 * start an attempt or kick, so the number of frames between and during presses matters.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;
using Vantrel.Kickvale.UI;
using Vantrel.Stage.Player;

namespace Vantrel.Kickvale.Tests;

public class FirstLevelTests
{
    /// <summary>
    /// 7200 frames, two minutes at 60 frames a second. Open uses it as its limit, and Play allows
    /// it once for each run.
    /// </summary>
    private const int LongestRun = 60 * 120;

    /// <summary>A complete beginner is greeted, fails a whole run, tries again and wins.</summary>
    [Theory]
    [InlineData(Way.Keys)]
    [InlineData(Way.Touch)]
    public void It_can_be_lost_repeated_and_won(Way way)
    {
        // Play finds this host through Host.Current, so it has to be created first and live until
        // the checks are done.
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        var (trainee, career) = Play(way, "lose", "mix");

        var told = new Dictionary<string, object?>();
        trainee.Describe(told);
        // The lost run uses up its eight attempts. The second one ends with its first success,
        // after a single miss.
        Assert.Contains("0 of 8 attempts", (string)told["run 1"]!, StringComparison.Ordinal);
        Assert.Contains("1 of 2 attempts", (string)told["run 2"]!, StringComparison.Ordinal);
        Assert.True(career.GetProgressById(1, out var first) && first.Completed);
        Assert.True(career.GetProgressById(Database.Career.GetLevelDataById(1)!.NextNodeId, out var next) && next.Open);
        Assert.Equal(1, Leveling.Instance.CurrentXp);
    }

    /// <summary>The first level, ready to start, by default for a user who has already been greeted.</summary>
    private static Host Open(bool isWelcomed = true)
    {
        var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        // The preference is written before the scene opens, so that the level already finds it
        // when it decides whether to greet.
        host.Storage.Preferences.SetInt("pratciseFirstRun", isWelcomed ? 1 : 0);
        GameInfo.Instance.SetPratciseGame(1);
        host.Scenes.Open("level", PracticeScene.Create);
        // The limit is asserted inside the loop, so a level that never gets ready fails here and
        // not in the test that called.
        for (int frames = 0; PratciseGame.Instance is not { WaitForTap: true, Screen.Curtain.IsDown: false }; frames++, host.Frame()) Assert.True(frames < LongestRun);
        return host;
    }

    [Fact]
    public void A_double_click_on_the_greeting_does_not_close_the_task_as_well()
    {
        using var host = Open(isWelcomed: false);
        // The first press closes the greeting. The second, only eight frames later, is the other
        // half of a double click and must be ignored. The third comes after a full second and
        // starts the level.
        foreach (var (pause, starts) in ((int, bool)[])[(60, false), (8, false), (60, true)])
        {
            for (int frames = 0; frames < pause; frames++) host.Frame();
            host.Input.ReportKey(Key.Enter, true);
            host.Frame();
            host.Input.ReportKey(Key.Enter, false);
            Assert.Equal(starts, !PratciseGame.Instance!.WaitForTap);
        }
    }

    /// <summary>Its task is to run with the stick.</summary>
    [Fact]
    public void It_starts_as_soon_as_the_stick_is_moved()
    {
        using var host = Open();
        host.Input.ReportStick(PadAxis.LeftX, 1);
        // Three frames are enough for the input to be read and the attempt to begin, after which
        // it counts as undecided.
        for (int frames = 0; frames < 3; frames++) host.Frame();
        Assert.False(PratciseGame.Instance!.Data!.IsDecided);
    }

    /// <summary>A beginner who runs past a gate is called back, and can still win.</summary>
    [Fact]
    public void A_missed_gate_only_counts_if_he_runs_on()
    {
        using var host = Open();
        host.Input.ReportStick(PadAxis.LeftX, 1);
        for (int frames = 0; frames < 30; frames++) host.Frame();
        var runner = GameBase.Current.TeamA!.Players[0]!;
        var data = PratciseGame.Instance!.Data!;
        var gates = data.Ground.Zones("checkpoints");
        // Moves the runner without running, then gives the zones a few frames to notice where he
        // is.
        void Go(Vector3 place)
        {
            runner.Object.WorldPosition = place;
            for (int frames = 0; frames < 3; frames++) host.Frame();
        }
        // Z 40 is far to the side, so he is beyond the first gate without having touched it.
        Go(gates[0].Object.WorldPosition with { X = gates[0].Object.WorldPosition.X + 8, Z = 40 });
        // The second gate is touched too early, then the first one is made up for and the second
        // repeated. None of this may end the attempt.
        foreach (int gate in (int[])[1, 0, 1]) Go(gates[gate].Object.WorldPosition);
        Assert.False(data.IsDecided);
        // Now he is level with the fifth gate while the third and fourth are still open, which is
        // too far to be called back.
        Go(gates[4].Object.WorldPosition with { Z = 40 });
        Assert.True(data.IsDecided);
    }

    /// <param name="away">How far from the middle of the first gate he runs past. It is seven units wide.</param>
    [Theory]
    [InlineData(-7, false)]
    [InlineData(-5, true)]
    [InlineData(5, true)]
    [InlineData(7, false)]
    public void A_gate_only_counts_if_he_runs_over_it_or_just_misses_it(float away, bool counts)
    {
        using var host = Open();
        host.Input.ReportStick(PadAxis.LeftX, 1);
        for (int frames = 0; frames < 30; frames++) host.Frame();
        var gate = PratciseGame.Instance!.Data!.Ground.Zones("checkpoints")[0];
        // The gate reaches 3.5 units to each side of its middle, so 5 is a near miss by 1.5 units
        // that still counts, while 7 is not.
        GameBase.Current.TeamA!.Players[0]!.Object.WorldPosition = gate.Object.WorldPosition + new Vector3(0, 0, away);
        for (int frames = 0; frames < 3; frames++) host.Frame();
        // A gate that has counted changes the colour of its outline. The alpha is levelled first,
        // so that fading alone isn't taken for a change.
        Assert.Equal(counts, gate.Panel!.Outline.WithAlpha(byte.MaxValue) != SKColors.White);
    }

    [Theory]
    [InlineData(VideoEnd.Watched, true)]
    [InlineData(VideoEnd.ClosedEarly, false)]
    public void After_a_defeat_a_clip_lets_the_player_skip_the_level(VideoEnd end, bool skips)
    {
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        var (_, career) = Play(Way.Keys, "lose");
        ((HouseVideos)host.Services.Videos).Player = ended => ended(end);
        // The clip's player has been replaced by one that reports its end at once, so the frames
        // below are only needed for leaving the level.
        PratciseGame.Instance!.SkipClicked();
        for (int frames = 0; frames < 300; frames++) host.Frame();

        Assert.Equal(skips, career.GetProgressById(1, out var first) && first.Completed);
        // A skipped level is closed, which leaves no instance. After a clip that was closed early,
        // the lost level is still there.
        Assert.Equal(skips, PratciseGame.Instance == null);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void Trying_a_level_again_costs_energy_and_twice_as_much_once_it_has_been_won(bool hasBeenWon, int times)
    {
        const int node = 4;
        using var run = new LevelRun(node, swipe: false);
        // The progress is written before the retry is clicked, because the price depends on
        // whether the level has been completed.
        ProgressManager.Instance.Get<CareerProgress>().SetProgress(node, new() { Open = true, Completed = hasBeenWon });
        // Read once the level is open, so that only the price of the retry is measured.
        int energy = Energy.Instance.EnergyCount;
        var result = LevelRun.Level.Screen!.Result;
        result.SetValues(GameType.Pratcise, Database.Career.GetLevelDataById(node)!, default, won: false, oldStars: 0, newStars: 0);
        result.RetryClicked();
        Assert.Equal(energy - times * Core.LevelEnergyCost, Energy.Instance.EnergyCount);
    }

    /// <summary>The game reads a gamepad even while the user is in another window.</summary>
    [Fact]
    public void A_result_stays_while_he_is_away()
    {
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        Play(Way.Keys, "lose");
        host.FocusChanged.Raise(false);
        // The press arrives while the window has no focus. Press lets 40 more frames pass, in
        // which a wrongly accepted one would take effect.
        Press(host, Key.PadStart);
        host.FocusChanged.Raise(true);

        Assert.False(PratciseGame.Instance!.IsResultUIHidden());
        Assert.False(Time.IsHeld);
    }

    [Fact]
    public void It_can_be_stopped_and_goes_on_where_it_was()
    {
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        GameInfo.Instance.SetPratciseGame(1);
        host.Storage.Preferences.SetInt("pratciseFirstRun", 1);
        // A key pressed before the level opens makes the keyboard the device in use, so the level
        // is worded for keys from the start.
        Press(host, Key.Enter);
        host.Scenes.Open("level", PracticeScene.Create);
        Pass(host, () => PratciseGame.Instance is { WaitForTap: true, Screen.Curtain.IsDown: false });
        Press(host, Key.Enter);
        Pass(host, () => PratciseGame.Instance is { Data.IsDecided: false });
        var result = PratciseGame.Instance!.Screen!.Result;

        Press(host, Key.Escape);
        Assert.True(Time.IsHeld);
        // The windows have reached full opacity although Time is held, so their fading must not
        // depend on the game's time.
        Assert.All(result.MainCanvas!.Children.OfType<WindowFrame>(), window => Assert.Equal(1, window.Alpha));
        Press(host, Key.Enter);
        Assert.False(Time.IsHeld);
        Assert.True(result.IsHidden);

        Press(host, Key.PadSelect);
        Assert.False(PratciseGame.Instance.Screen.HintBubble.IsHidden);
        // Losing the gamepad pauses the level by itself, even with the hint open.
        host.Input.ReportPadLost();
        host.Frame();
        Assert.True(PratciseGame.Instance.IsPaused);
    }

    [Theory]
    [InlineData(9, true, "help_mouse_run", "help_mouse_trick")]
    [InlineData(19, false, "control_run", "control_pass")]
    public void A_paused_level_explains_only_the_controls_that_work_in_it(int node, bool swipe, string works, string doesNot)
    {
        using var run = new LevelRun(node, swipe);
        Press(run.Host, Key.Escape);
        // The texts on the screen are joined into one string, so it doesn't matter which block
        // holds the line.
        string shown = string.Join('\n', ScreenText.All(run.Host).Select(static text => text.Text));
        Assert.Contains(LevelRun.Level.Task.Read(), shown, StringComparison.Ordinal);
        Assert.Contains(Loc.Get(works).Read(), shown, StringComparison.Ordinal);
        Assert.DoesNotContain(Loc.Get(doesNot).Read(), shown, StringComparison.Ordinal);
    }

    [Fact]
    public void The_second_pause_of_a_challenge_looks_like_the_first()
    {
        using var run = new LevelRun(challenge: 1);
        var window = LevelRun.Level.Screen!.Result.MainCanvas!.Children.OfType<WindowFrame>().Single();
        Press(run.Host, Key.Escape);
        float height = window.Height;
        // Escape also ends the pause. The 60 frames let the window go before it is opened a second
        // time.
        Press(run.Host, Key.Escape);
        run.Pass(60);
        Press(run.Host, Key.Escape);
        // Makes sure that the height below is that of an open pause and not one left over from the
        // first.
        Assert.True(LevelRun.Level.IsPaused);
        Assert.Equal(height, window.Height);
    }

    /// <summary>The key that ends the pause doesn't start the attempt as well.</summary>
    [Fact]
    public void A_level_that_waits_still_waits_after_the_pause()
    {
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        GameInfo.Instance.SetPratciseGame(1);
        host.Storage.Preferences.SetInt("pratciseFirstRun", 1);
        host.Scenes.Open("level", PracticeScene.Create);
        Pass(host, () => PratciseGame.Instance is { WaitForTap: true, Screen.Curtain.IsDown: false });

        Press(host, Key.Escape);
        // This press is used up by the pause. Only the next one, on the waiting level itself, may
        // start the attempt.
        Press(host, Key.Enter);
        Assert.False(Time.IsHeld);
        Assert.True(PratciseGame.Instance!.WaitForTap);
        Press(host, Key.Enter);
        Assert.False(PratciseGame.Instance.WaitForTap);
    }

    /// <summary>The lesson waits for a dive, which he cannot start in mid-air.</summary>
    [Fact]
    public void Diving_too_early_at_the_first_penalty_freezes_nothing()
    {
        const int safeHands = 26;
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        GameInfo.Instance.SetPratciseGame(safeHands);
        Press(host, Key.Enter);
        host.Scenes.Open("level", PracticeScene.Create);
        Pass(host, () => PratciseGame.Instance is { WaitForTap: true, Screen.Curtain.IsDown: false });
        Press(host, Key.Enter);
        // MayShoot turning false shows that the kick is under way, so the key that follows is a
        // dive and not another press to continue.
        Pass(host, () => !PratciseGame.Instance!.MayShoot);
        Press(host, Key.J);
        // The level must come round to waiting for a tap again. If the early dive left the lesson
        // stuck, Pass would give up after 1200 frames and fail.
        Pass(host, () => PratciseGame.Instance!.WaitForTap);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Pressing_the_stick_starts_the_level_and_steers(bool swipe)
    {
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        GameInfo.Instance.SetPratciseGame(1);
        host.Storage.Preferences.SetInt("pratciseFirstRun", 1);
        Settings.ToggleSwipe(swipe);
        host.Scenes.Open("level", PracticeScene.Create);
        Pass(host, () => PratciseGame.Instance is { WaitForTap: true, Screen.Curtain.IsDown: false });
        var hands = PlayerInputManager.Instance!;
        var man = hands.CurrentController!.GetPlayerComponent;
        float from = man.Position.X;

        // The finger is never lifted: the same touch has to start the level and go on to steer for
        // two seconds.
        host.Input.ReportFinger(0, TouchPhase.Began, RightOfStick(host, hands.Joystick!));
        for (int frames = 0; frames < 120; frames++) host.Frame();
        Assert.True(man.Position.X > from + 2);
    }

    /// <summary>Any other tap only closes the coach's bubble, since it would cost an attempt.</summary>
    [Theory]
    [InlineData(4, true, true)]
    [InlineData(4, false, false)]
    [InlineData(6, true, false)]
    public void The_first_tap_passes_if_that_is_the_task_and_the_way_is_clear(int node, bool onMate, bool passes)
    {
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        GameInfo.Instance.SetPratciseGame(node);
        Settings.ToggleSwipe(true);
        host.Scenes.Open("level", PracticeScene.Create);
        Pass(host, () => PratciseGame.Instance is { WaitForTap: true, Screen.Curtain.IsDown: false });
        var passer = PratciseGame.Instance!.ControlledPlayer!;
        var mate = PratciseGame.Instance.TeamA!.Players.First(player => player != passer)!;
        // Aims 2.7 units above the ground, at the player's body and not at his feet.
        var at = Camera.Main!.WorldToScreen((onMate ? mate : passer).Position + new Vector3(0, 2.7f, 0));
        host.Input.ReportFinger(0, TouchPhase.Began, new(at.X, at.Y));
        host.Frame();
        host.Input.ReportFinger(0, TouchPhase.Ended, new(at.X, at.Y));
        for (int frames = 0; frames < 60; frames++) host.Frame();
        // The level starts in each case. Only the ball tells whether the tap was also taken as a
        // pass.
        Assert.Equal((false, !passes), (PratciseGame.Instance.WaitForTap, passer.HasBall));
    }

    /// <summary>
    /// A tap may only have been meant to close the bubble, so it counts only where it can't go wrong. The keys for "Continue" do nothing else.
    /// </summary>
    [Theory]
    [InlineData(4, Key.J, 5, Key.None, true)]
    [InlineData(4, Key.PadSouth, 5, Key.None, false)]
    [InlineData(4, Key.PadSouth, 30, Key.None, false)]
    [InlineData(12, Key.Space, 30, Key.None, false)]
    [InlineData(4, Key.J, 5, Key.A, false)]
    [InlineData(6, Key.J, 5, Key.None, false)]
    [InlineData(12, Key.K, 30, Key.None, true)]
    [InlineData(12, Key.PadWest, 30, Key.None, true)]
    [InlineData(12, Key.K, 5, Key.None, false)]
    [InlineData(13, Key.K, 5, Key.None, false)]
    [InlineData(21, Key.K, 5, Key.None, false)]
    [InlineData(25, Key.K, 5, Key.None, false)]
    [InlineData(12, Key.Enter, 5, Key.None, false)]
    public void The_first_key_already_passes_or_shoots(int node, Key key, int frames, Key steers, bool kicks)
    {
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        GameInfo.Instance.SetPratciseGame(node);
        host.Scenes.Open("level", PracticeScene.Create);
        Pass(host, () => PratciseGame.Instance is { WaitForTap: true, Screen.Curtain.IsDown: false });
        // With these keys the first press must leave the level waiting. The press that is judged
        // is the second one below.
        if (key is Key.Enter or Key.Space or Key.PadSouth)
        {
            // So far, the task was worded for the mouse.
            KickWith(host, key, frames);
            Assert.True(PratciseGame.Instance!.WaitForTap);
        }
        // Steering is reported before the kick and stays down, so it is already active when the
        // key arrives. With A held, the same J at level 4 no longer passes.
        if (steers != Key.None) host.Input.ReportKey(steers, true);
        KickWith(host, key, frames);
        Assert.Equal((false, !kicks), (PratciseGame.Instance!.WaitForTap, Ball.Instance!.HasOwner));
    }

    /// <summary>After two misses, the coach repeats the task.</summary>
    [Fact]
    public void The_key_that_closes_a_reminder_already_shoots()
    {
        using var run = new LevelRun(node: 12, swipe: false);
        // Each round fails the attempt, gives the verdict a second to appear and closes it with
        // Enter, so the second leads to the reminder.
        for (int misses = 0; misses < 2; misses++)
        {
            LevelRun.Data.Fail();
            run.Pass(60);
            Press(run.Host, Key.Enter);
        }
        // The reminder and the prompt must both be showing, or the shot below would be an ordinary
        // one.
        Assert.True(LevelRun.Level.IsHintShown);
        Assert.True(LevelRun.Level.Screen!.Tap.Canvas.Enabled);
        KickWith(run.Host, Key.K, 30);
        Assert.False(Ball.Instance!.HasOwner);
    }

    /// <summary>The taker is already in position when the verdict is closed.</summary>
    [Theory]
    [InlineData(25, Key.Space)]
    [InlineData(24, Key.PadSouth)]
    public void The_key_that_closes_a_verdict_does_not_take_the_next_kick(int node, Key key)
    {
        using var run = new LevelRun(node, swipe: false);
        KickWith(run.Host, Key.K, 20);
        run.Pass(() => LevelRun.Data.IsDecided);
        run.Pass(60);
        // Five frames are a short tap that closes the verdict. The second that follows would
        // reveal a kick that it had also set off.
        KickWith(run.Host, key, 5);
        run.Pass(60);
        Assert.Equal((false, true), (LevelRun.Level.WaitForTap, LevelRun.Level.MayShoot));
        Assert.False(Ball.Instance!.IsMoving);
    }

    /// <summary>Nothing asks for a press then, so it isn't one to continue.</summary>
    [Fact]
    public void A_pass_pressed_while_a_success_is_still_applauded_is_played()
    {
        using var run = new LevelRun(node: 4, swipe: false);
        // No press to continue comes between the passes. If J were taken for one, the count of
        // objectives would fall behind the number of passes.
        for (int passes = 1; passes <= 3; passes++)
        {
            KickWith(run.Host, Key.J, 6);
            run.Pass(() => LevelRun.Data.IsDecided);
            Assert.Equal(passes, LevelRun.Level.ActualObjectives);
            run.Pass(60);
        }
    }

    /// <summary>
    /// Holds the key for the given number of frames, releases it and waits until the ball has left
    /// its owner, for at most 40 frames. It returns normally even if nothing was kicked, so the
    /// callers check that themselves.
    /// </summary>
    private static void KickWith(Host host, Key key, int frames)
    {
        host.Input.ReportKey(key, true);
        for (int i = 0; i < frames; i++) host.Frame();
        host.Input.ReportKey(key, false);
        // A shot may end the attempt within half a second.
        for (int i = 0; i < 40 && Ball.Instance!.HasOwner; i++) host.Frame();
    }

    [Fact]
    public void Steering_on_after_a_verdict_starts_the_next_attempt()
    {
        using var run = new LevelRun(node: 1, swipe: false);
        run.Host.Input.ReportKey(Key.W, true);
        run.Pass(() => LevelRun.Data.IsDecided);
        run.Pass(60);
        // The key has been down the whole time, yet the verdict must last this first second so
        // that it can be read. Only then may the held key bring the next attempt.
        Assert.True(LevelRun.Data.IsDecided);
        run.Pass(() => !LevelRun.Data.IsDecided);
    }

    [Fact]
    public void A_verdict_that_says_nothing_new_ends_by_itself()
    {
        using var run = new LevelRun(node: 25, swipe: false);
        KickWith(run.Host, Key.K, 20);
        run.Pass(() => LevelRun.Data.IsDecided);
        // The first verdict is new to the player, so it must still be there after five seconds and
        // needs GoOn.
        run.Pass(300);
        Assert.True(LevelRun.Data.IsDecided);
        run.GoOn();
        KickWith(run.Host, Key.K, 20);
        run.Pass(() => LevelRun.Data.IsDecided);
        // The same miss again brings nothing new, so its verdict has to end without a press, as
        // does the success after it.
        run.Pass(() => !LevelRun.Data.IsDecided);
        LevelRun.Data.Success();
        run.Pass(() => !LevelRun.Data.IsDecided);
    }

    [Fact]
    public void A_mouse_player_who_only_pauses_with_a_key_is_not_shown_other_keys()
    {
        using var run = new LevelRun(node: 1, swipe: true);
        Press(run.Host, Key.Escape);
        Press(run.Host, Key.Escape);
        run.Pass(10);
        Assert.False(Time.IsHeld);
        // Compares only the end of each text, so the line is also found if something stands before
        // it.
        Assert.DoesNotContain(ScreenText.All(run.Host), static text => text.Text.EndsWith(Loc.Get("control_run").Read(), StringComparison.Ordinal));
    }

    [Fact]
    public void Pressing_the_stick_closes_the_coachs_hint_and_steers()
    {
        using var run = new LevelRun(node: 1, swipe: true);
        var hands = PlayerInputManager.Instance!;
        LevelRun.Level.HintClicked();
        run.Pass(60);
        Assert.True(LevelRun.Level.IsHintShown);
        var man = hands.CurrentController!.GetPlayerComponent;
        var from = man.Position;

        var stick = RightOfStick(run.Host, hands.Joystick!);
        run.Host.Input.ReportFinger(0, TouchPhase.Began, stick);
        run.Pass(120);
        Assert.True(man.Position.X > from.X + 2);

        run.Host.Input.ReportFinger(0, TouchPhase.Ended, stick);
        // He gets a second and a half to come to rest. After that he may drift less than 0.2 units
        // in half a second, or the stick would still be held.
        run.Pass(90);
        from = man.Position;
        run.Pass(30);
        Assert.True(Vector3.Distance(man.Position, from) < 0.2f);
    }

    /// <summary>However long the button is pressed, and even when an attempt has just ended.</summary>
    [Theory]
    [InlineData(4, false)]
    [InlineData(40, false)]
    [InlineData(4, true)]
    public void The_button_that_opens_the_hint_also_closes_it(int frames, bool isJudged)
    {
        using var run = new LevelRun(node: 1, swipe: true);
        if (isJudged)
        {
            LevelRun.Data.Fail();
            run.Pass(60);
        }
        var button = LevelRun.Level.Screen!.Bar.Hint;
        // Positions are relative to the pivot, so this finds the middle wherever the pivot is: for
        // a width of 100, a pivot at 0 gives 50 and one at 1 gives -50.
        var at = button.Canvas!.ToScreen(button.Size * (new Vector2(0.5f) - button.Pivot), button);
        // The second round presses the same spot, so the hint must close exactly once and not open
        // again when the button is released.
        foreach (bool opens in (bool[])[true, false])
        {
            run.Host.Input.ReportFinger(0, TouchPhase.Began, at);
            run.Pass(frames);
            run.Host.Input.ReportFinger(0, TouchPhase.Ended, at);
            run.Pass(40);
            Assert.Equal(opens, LevelRun.Level.IsHintShown);
        }
    }

    /// <summary>
    /// Searches the quarter of the screen at the origin in steps of five and keeps the point of the
    /// stick's zone with the largest X. Of several with the same X, the first one found stays;
    /// without a hit the result is zero.
    /// </summary>
    private static Vector2 RightOfStick(Host host, JoystickEventHandler stick)
    {
        var right = Vector2.Zero;
        for (float x = 0; x < host.Screen.Size.X / 2; x += 5)
        {
            for (float y = 0; y < host.Screen.Size.Y / 2; y += 5)
            {
                if (stick.IsInStickZone(new(x, y)) && x > right.X) right = new(x, y);
            }
        }
        return right;
    }

    /// <summary>
    /// A tap of a single frame, followed by 40 frames in which windows can open or close. Callers
    /// can therefore check the result at once.
    /// </summary>
    private static void Press(Host host, Key key)
    {
        host.Input.ReportKey(key, true);
        host.Frame();
        host.Input.ReportKey(key, false);
        for (int frames = 0; frames < 40; frames++) host.Frame();
    }

    /// <summary>
    /// Waits for at most 1200 frames, 20 seconds. The condition is asked once more at the end, so
    /// it must still hold then and should change nothing itself.
    /// </summary>
    private static void Pass(Host host, Func<bool> until)
    {
        for (int frames = 0; !until() && frames < 1200; frames++) host.Frame();
        Assert.True(until());
    }

    /// <summary>Plays these runs to their results.</summary>
    private static (Trainee, CareerProgress) Play(Way way, params string[] runs)
    {
        var career = ProgressManager.Instance.Get<CareerProgress>();
        career.LoadOrCreate();
        GameInfo.Instance.SetPratciseGame(1);
        var trainee = new Trainee { Way = way, Runs = runs };
        var host = Host.Current;
        // The trainee joins the scene while it is being built, so he is there from the level's
        // first frame.
        host.Scenes.Open("level", () =>
        {
            var scene = PracticeScene.Create();
            scene.Add(trainee);
            return scene;
        });
        // Ends when the host is asked to quit or the frames run out, 14400 for two runs. The
        // callers' checks decide whether the outcome is right.
        for (int frames = 0; !host.WantsToQuit && frames < LongestRun * runs.Length; frames++) host.Frame();
        return (trainee, career);
    }
}
