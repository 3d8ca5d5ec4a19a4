namespace Vantrel.Kickvale;

/// <summary>Progress that also remembers the kit in which the mode is played. Write one as a <see cref="ModeProgress{TSave}"/>.</summary>
public interface IGameModeProgress : IGameModeProgressNoKit
{
    void SetCurrentKit(KitType type, int kitId, bool doSave);
    void GetCurrentKit(out KitType type, out int kitId);
}
