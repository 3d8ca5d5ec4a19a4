using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A mode as the menu knows it before its window exists.</summary>
/// <param name="template">Builds the window on another thread. Null if the mode cannot be played yet.</param>
public sealed class GameModeWrapper(GameModeType type, Func<GameMode>? template = null)
{
    private Ref<GameMode> _mode;

    public GameModeType Type => type;
    public GameMode? Mode => _mode.Value;
    public bool CanLoad => template != null;

    /// <summary>Prepares what the window is built from. The thread that builds it may read records but not save them.</summary>
    public Action Prepare { get; init; } = static () => { };
    /// <summary>The player's progress in the mode. Called often, so it reads from the saved records.</summary>
    public Func<ModeStatus> Status { get; init; } = static () => default;

    /// <summary>Adds the window to the menu, hidden. If it cannot be built, it stays null.</summary>
    public IEnumerator<Wait> Load(RectTransform screens)
    {
        if (template == null || Mode != null) yield break;
        Prepare();
        bool isDone = false;
        Host.Current.Assets.Load(template, (mode, fault) =>
        {
            isDone = true;
            if (fault != null) Log.Error($"The window of {type} can't be built.", fault);
            if (mode == null || screens.IsDestroyed) return;
            Tree.Place(mode.Object, screens);
            mode.SetupMode();
            _mode.Value = mode;
        });
        yield return Wait.Until(() => isDone);
    }

    public void Unload()
    {
        Mode?.Object.Destroy();
        _mode.Value = null;
    }
}
