namespace Vantrel.Kickvale;

/// <summary>The player's progress in one part of the game, saved as a whole. Implement it by deriving from <see cref="SavedProgress{TSave}"/>.</summary>
public interface IGameModeProgressNoKit
{
    /// <summary>There are unsaved changes: saving failed or is scheduled for the end of the frame.</summary>
    bool IsDirty { get; }

    bool SaveProgress();
    /// <param name="force">Read the file again even if it was read before.</param>
    bool LoadProgress(bool force = false);
}
