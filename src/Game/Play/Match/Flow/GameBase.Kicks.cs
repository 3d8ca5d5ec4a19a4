namespace Vantrel.Kickvale;

// What players tell of their kicks, and what they want to know for them.
public abstract partial class GameBase
{
    protected const int BaseHitChance = 75;

    public Team? TeamA { get; init; }
    public Team? TeamB { get; init; }
    public GameSettings? GameSettings { get; init; }
    public PlayerNameDisplay? PlayerNames { get; init; }
    /// <summary>A factor of every straight-line move.</summary>
    public float BaseSpeed { get; init; } = 1;
    public float BaseAnimSpeed { get; protected set; } = 1;
    /// <summary>Players act and the ball may be fought for.</summary>
    public virtual bool PlayRuns => true;

    /// <summary>Goalkeepers now and then do the wrong thing.</summary>
    public virtual bool KeepersErr => true;
    /// <summary>How often, in percent, they do so at penalties.</summary>
    public virtual int KeeperErrsAtPenalties => 50;

    /// <summary>Whether the computer's next penalty goes wide.</summary>
    public virtual bool DrawPenaltyMiss() => false;

    /// <summary>A goalkeeper goes for a shot.</summary>
    public virtual void SaveStarted(SoccerPlayer keeper) { }
    /// <summary>Somebody runs up to his set piece.</summary>
    public virtual void RunUpStarted(SoccerPlayer taker) { }
    /// <summary>The ball of a set piece, a shot or a goalkeeper's kick has left him.</summary>
    public virtual void KickTaken(SoccerPlayer kicker, Moment moment) { }

    /// <summary>A goalkeeper has the ball safe.</summary>
    public virtual void SetGoalKeeperHasBall() { }
    public virtual void StatUpdated(TeamSide side, GameStatType type, bool complete) { }
    public virtual void StatUpdatedF(GameStatType type, float value) { }
}
