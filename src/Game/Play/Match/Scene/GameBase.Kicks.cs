namespace Vantrel.Kickvale;

// What players report about their kicks, and what they need to know for them.
public abstract partial class GameBase
{
    protected const int BaseHitChance = 75;

    public Team? TeamA { get; init; }
    public Team? TeamB { get; init; }
    public GameSettings? GameSettings { get; init; }
    /// <summary>Speed factor for all straight-line movement.</summary>
    public float BaseSpeed { get; init; } = 1;
    public float BaseAnimSpeed { get; protected set; } = 1;
    /// <summary>Players may act and contest the ball.</summary>
    public virtual bool PlayRuns => true;

    /// <summary>A goalkeeper is preparing a kick.</summary>
    public bool IsKickIn { get; set; }
    /// <summary>A goalkeeper's kick from the hands is under way.</summary>
    public bool WasGK_KickIn { get; set; }

    /// <summary>Whether goalkeepers occasionally make mistakes.</summary>
    public virtual bool KeepersErr => true;
    /// <summary>How often they do so at penalties, in percent.</summary>
    public virtual int KeeperErrsAtPenalties => 50;

    /// <summary>Whether the computer's next penalty goes wide.</summary>
    public virtual bool DrawPenaltyMiss() => false;

    /// <summary>Called when a goalkeeper goes for a shot.</summary>
    public virtual void SaveStarted(SoccerPlayer keeper) { }
    /// <summary>Called when a player starts his run-up to a set piece.</summary>
    public virtual void RunUpStarted(SoccerPlayer taker) { }
    /// <summary>Called when the ball has left the kicker at a set piece, a shot or a goalkeeper's kick.</summary>
    public virtual void KickTaken(SoccerPlayer kicker, Moment moment) { }

    /// <summary>Called when a goalkeeper has secured the ball.</summary>
    public virtual void SetGoalKeeperHasBall() { }
    public virtual void StatUpdated(TeamSide side, GameStatType type, bool complete) { }
    public virtual void StatUpdatedF(GameStatType type, float value) { }
}
