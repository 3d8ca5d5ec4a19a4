using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// The mind of a team; it sits on the team's object. In the order of a match: set up with its team, then its regions,
/// its players once they exist, started at each start of open play and ticked every frame.
/// </summary>
public abstract class TeamAIBase : Component, ITeamAI
{
    private static readonly HostLocal<Signal<TeamAIBase>> s_regionsChanged = new(() => new());

    /// <summary>An AI has just weighed its regions anew.</summary>
    public static Signal<TeamAIBase> RegionsChanged => s_regionsChanged.Value;

    /// <summary>Somebody wants to know how long it thinks.</summary>
    public bool IsTimed { get; set; }

    /// <summary>The one grid of the team; a first-generation team has a grid for each player instead.</summary>
    public virtual Regions? Regions => null;
    public virtual void OnPlayerSetup() { }
    public virtual void InitAI() { }
    public virtual void Setup(Team team) { }
    public virtual void SetupPlayers() { }
    public virtual void StartPlaying() { }
    public virtual void Tick(float dt) { }
    public virtual void SetupRegions() { }
    public virtual void SwitchSide() { }
    public virtual void OnRegionsChanged(TeamAIBase ai) => RegionsChanged.Raise(ai);
}
