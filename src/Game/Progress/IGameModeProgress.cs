namespace Vantrel.Kickvale;

/// <summary>Progress that also remembers the kit in which the mode is played.</summary>
public abstract class IGameModeProgress : IGameModeProgressNoKit
{
    public virtual void SetCurrentKit(KitType type, int kitId, bool doSave) { }
    public virtual void GetCurrentKit(out KitType type, out int kitId) => (type, kitId) = (KitType.Home, 0);
}
