namespace Vantrel.Kickvale;

/// <summary>What the player has reached in one part of the game. It is saved whole. Write one as a <see cref="SavedProgress{TSave}"/>.</summary>
public interface IGameModeProgressNoKit
{
    /// <summary>Something changed and does not lie on the disk yet: saving failed, or waits for the end of the frame.</summary>
    bool IsDirty { get; }
    Core.LoadResponse LastLoadResponse { get; }
    /// <summary>Something was there but could not be read. It is kept.</summary>
    bool HasLoadError { get; }

    /// <summary>The form in which the record was written, and the one in which this game writes.</summary>
    int Version { get; }
    int CurrentVersion { get; }
    bool WasUpdated { get; }

    bool SaveProgress();
    /// <param name="force">Reads the file again, also when that was done before.</param>
    bool LoadProgress(bool force = false);
}
