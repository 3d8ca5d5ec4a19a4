using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A mode as the menu knows it while it has no window.</summary>
/// <param name="template">Makes the window, on another thread. None as long as the mode can't be played yet.</param>
public sealed class GameModeWrapper(GameModeType type, Func<GameMode>? template = null)
{
    private Ref<GameMode> _mode;

    public GameModeType Type => type;
    public GameMode? Mode => _mode.Value;
    public bool CanLoad => template != null;

    /// <summary>Makes what the window is built from and might not be there yet. The thread that builds it may read records, but not save any.</summary>
    public Action Prepare { get; init; } = static () => { };
    /// <summary>How far the player has come there. Asked often, so it answers from the saved records.</summary>
    public Func<ModeStand> Stand { get; init; } = static () => default;

    /// <summary>Brings the window into the menu, hidden. Where it can't be built there is none afterwards.</summary>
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
