using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>What the controllers of all play scenes share.</summary>
public abstract class GameBase : Component
{
    public virtual bool IsPlaying => false;
    public virtual bool IsPaused { get; set; }
    public virtual void SetupStadion(Stadium stadium) { }
    public virtual Team? OtherTeam(Team team) => null;
    public virtual RegionFactory? RegionFactory => null;
}
