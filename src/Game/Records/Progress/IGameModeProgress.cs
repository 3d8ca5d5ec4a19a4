namespace Vantrel.Kickvale;

/// <summary>Progress that also stores the kit chosen for the mode. Implement it by deriving from <see cref="ModeProgress{TSave}"/>.</summary>
public interface IGameModeProgress : IGameModeProgressNoKit
{
    void SetCurrentKit(KitType type, int kitId, bool doSave);
    void GetCurrentKit(out KitType type, out int kitId);
}
