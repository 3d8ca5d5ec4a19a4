/*
 * Creates a host with a fixed seed, lets one of the constructors choose the level, opens the level
 * scene and taps to begin the first attempt. After that, a test reports input to the host and
 * moves the game on with Pass. Level and Data read the static PratciseGame.Instance each time, so
 * they follow the game that is running now and can't be used once the level has been left.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

/// <summary>A level at the start of its first attempt.</summary>
internal sealed class LevelRun : IDisposable
{
    /// <summary>A daily challenge.</summary>
    /// <param name="others">Replaces all challenges of the catalogue.</param>
    public LevelRun(int challenge, params DailyChallengeDefinition[] others) : this(() =>
    {
        if (others.Length > 0) Database.All = Database.All with { DailyChallenges = new() { Levels = others } };
        GameInfo.Instance.SetLevelsDebugGame(challenge);
    })
    { }

    /// <summary>A cup level.</summary>
    public LevelRun(CopaDefinition level) : this(() =>
    {
        Database.All = Database.All with { Copa = new() { Levels = [level] } };
        ProgressManager.Instance.Get<CopaProgress>().Create();
        GameInfo.Instance.SetCopaGame(level.Id);
    })
    { }

    /// <summary>A career node, played with gestures or with buttons.</summary>
    public LevelRun(int node, bool swipe) : this(() =>
    {
        Vantrel.Engine.Host.Current.Storage.Preferences.SetInt("pratciseFirstRun", 1);
        GameInfo.Instance.SetPratciseGame(node);
        Settings.ToggleSwipe(swipe);
    }, swipe)
    { }

    /// <summary>A level of the training ground.</summary>
    public static LevelRun Training(int practice) => new(() => GameInfo.Instance.SetTrainingGame(practice));

    private readonly bool _taps;

    private LevelRun(Action choose, bool isGesture = false)
    {
        Host = new(new() { Seed = 5, Scenes = SceneTable.Create() });
        // The choice needs the host, as a career node writes to its preferences through
        // Host.Current. It must also come before Settings.Swipe is read below, because it may
        // change that setting.
        choose();
        _taps = Settings.Swipe && isGesture;
        if (!_taps) Press(Key.Enter);
        Host.Scenes.Open("level", PracticeScene.Create);
        Pass(() => PratciseGame.Instance is { WaitForTap: true });
        GoOn();
    }

    public Host Host { get; }
    public static PratciseGame Level => PratciseGame.Instance!;
    public static PratciseData Data => Level.Data!;

    /// <summary>The player's tap.</summary>
    public void GoOn()
    {
        Pass(60);
        var middle = Host.Screen.Size / 2;
        if (_taps) Host.Input.ReportFinger(0, TouchPhase.Began, middle);
        else Host.Input.ReportKey(Key.Enter, true);
        // The press is held until the attempt is undecided. If it already is, no frame runs
        // between press and release.
        Pass(() => !Data.IsDecided);
        if (_taps) Host.Input.ReportFinger(0, TouchPhase.Ended, middle);
        else Host.Input.ReportKey(Key.Enter, false);
    }

    public void Press(Key key)
    {
        Host.Input.ReportKey(key, true);
        Pass(1);
        Host.Input.ReportKey(key, false);
        Pass(1);
    }

    public void Pass(int frames)
    {
        for (int i = 0; i < frames; i++) Host.Frame();
    }

    public void Pass(Func<bool> until)
    {
        // Gives up after 1200 frames, which is 20 seconds at 60 a second, and the assertion then
        // fails the test. The condition is evaluated once more there, so it must not have side
        // effects.
        for (int frames = 0; !until() && frames < 1200; frames++) Host.Frame();
        Assert.True(until());
    }

    public void Dispose() => Host.Dispose();
}
