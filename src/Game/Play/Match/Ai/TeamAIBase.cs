using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// The AI of a team, attached to the team's object. At the start of a match it is set up with its team, then its regions, then its players
/// once they exist. It is started whenever open play begins, and ticked every frame.
/// </summary>
public abstract class TeamAIBase : Component
{
    private static readonly HostLocal<Signal<TeamAIBase>> s_regionsChanged = new(() => new());

    /// <summary>Raised when an AI has just scored its regions.</summary>
    public static Signal<TeamAIBase> RegionsChanged => s_regionsChanged.Value;

    private double _time;
    private int _updates;

    /// <summary>Whether to measure how long it takes.</summary>
    public bool IsTimed { get; set; }

    /// <summary>The team's shared grid. Null for a first-generation team, whose players each have their own.</summary>
    public virtual Regions? Regions => null;
    public virtual void OnPlayerSetup() { }
    public virtual void InitAI() { }
    public virtual void Setup(Team team) { }
    public virtual void SetupPlayers() { }
    public virtual void StartPlaying() { }
    public virtual void Tick(float dt) { }
    public virtual void SetupRegions() { }
    public virtual void SwitchSide() { }

    /// <summary>The updates since the last call, and the milliseconds that they took.</summary>
    public (int Updates, double Time) TakeTimes()
    {
        var taken = (_updates, _time);
        (_updates, _time) = (0, 0);
        return taken;
    }

    /// <param name="began">See <see cref="RealClock"/>.</param>
    private protected void AddTime(double began)
    {
        if (!IsTimed) return;
        _time += RealClock.Milliseconds - began;
        _updates++;
    }

    public virtual void OnRegionsChanged(TeamAIBase ai) => RegionsChanged.Raise(ai);
}
