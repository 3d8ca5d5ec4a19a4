using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// The rules of a level: where all players start, what counts as success and what as failure. The scene runs the attempts; the level gives
/// one verdict on each, and never counts, saves or ends anything itself.
/// </summary>
public abstract partial class PratciseData : Component
{
    /// <summary>Everything that has been placed for the level.</summary>
    public LevelGround Ground { get; internal set; } = null!;
    public PratciseDefinition Def { get; private set; } = null!;

    /// <summary>Nothing counts at the moment: the attempt hasn't started, or its verdict has been given.</summary>
    public bool IsDecided { get; private set; } = true;

    /// <summary>How input and players behave in this level.</summary>
    public virtual PlayRules Rules => PlayRules.Level;

    /// <summary>The value by which a challenge is ranked.</summary>
    public virtual float GetReward() => 0;

    // ---- Called by the scene, in this order ------------------------------------------------------------------------

    /// <summary>Called once, when the level has been placed. Creates players, and sets up camera and controls.</summary>
    public virtual void Init(PratciseDefinition def) => Def = def;

    /// <summary>Prepares an attempt: all players return to their places and zones are reset. Play starts afterwards.</summary>
    /// <param name="first">Whether this is a new run, before which the coach explains the task.</param>
    public virtual void Restart(bool first) { }

    /// <summary>Called before a run that starts with a different device from the one the level has been set up for.</summary>
    public virtual void Adapt() { }

    /// <summary>The player wants to start. If this returns false, it is called again on the next tap.</summary>
    public virtual bool Prepare() => true;

    /// <summary>Called when the attempt starts.</summary>
    public virtual void Play() { }

    internal void Begin()
    {
        Lesson.End();
        (IsDecided, Why, _sentBack) = (false, default, null);
        Play();
        if (!Pratcise.Hand.IsActive) ShowGesture();
    }

    /// <summary>Lets the coaching hand demonstrate the gesture. Called together with the coach's words, so that the first try is the right one.</summary>
    public virtual void ShowGesture() { }

    /// <summary>Called each frame during an attempt, for anything not covered by an event.</summary>
    protected virtual void Judge() { }

    protected override void OnFrame()
    {
        if (IsDecided) return;
        WatchShot();
        Judge();
    }

    // ---- Events during an attempt ----------------------------------------------------------------------------------

    /// <summary>Called when a kick has been taken, and for a penalty also when its run-up starts.</summary>
    public virtual void Next() { }
    /// <summary>Called when the ball is in a goal, behind a goal line or over a touchline. By default, that is a failure.</summary>
    public virtual void CheckFlags(bool goal, bool behindGoal, bool aut) => Fail();
    /// <summary>Called when a player or an object has entered a zone.</summary>
    public virtual void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer) { }
    public virtual void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer) { }
    public virtual void UpdateOnOwnerChanged(GameObject soccerPlayer) { }
    /// <summary>Called when a target has been knocked over at this position.</summary>
    public virtual void UpdateCounter(Vector3 position) { }
    public virtual void UpdateObject(GameObject obj) { }

    /// <summary>Lets a level override the squared distance that determines the speed of a swiped shot.</summary>
    public virtual bool HasLocalRefDistance(Vector3 ballPos, out float refDistance)
    {
        refDistance = 10000;
        return false;
    }

    /// <summary>Whether a ball in the goal is a success. Like <see cref="Wants"/>, this decides where the power bar is green.</summary>
    public virtual bool IsGoalWanted => true;

    /// <summary>Whether a kick that hits this thing, or flies through it, succeeds or fails; null if it doesn't matter.</summary>
    public virtual bool? Wants(GameObject thing, bool isSolid) => isSolid ? false : null;

    /// <summary>Whether the task is to tap this team-mate, or this point on the pitch, and it doesn't matter when.</summary>
    public virtual bool AsksFor(SoccerPlayer? mate, Vector3 point) => false;

    // ---- The verdict -----------------------------------------------------------------------------------------------

    /// <param name="checkpoint">Whether this is only a step, after which the attempt continues.</param>
    public void Success(bool checkpoint = false) => Decide(true, checkpoint);
    /// <param name="why">What went wrong, if it isn't obvious from where the ball is.</param>
    /// <param name="where">Where it happened, if not at the ball or the player.</param>
    public void Fail(Text why = default, Vector3? where = null) => Decide(false, why: why, where: where);

    /// <param name="forced">Whether a challenge is ranked at once after a success, and earns no stars after a failure.</param>
    protected void Decide(bool won, bool checkpoint = false, bool forced = false, Text why = default, Vector3? where = null)
    {
        if (IsDecided) return;
        IsDecided = !(won && checkpoint);
        Lesson.End();
        if (!won) Explain(why);
        if (won) Pratcise.PratciseSuccess(GetReward(), checkpoint, forced);
        else Pratcise.PratciseFailed(GetReward(), checkpoint, forced);
        // The last step of a run ends the run.
        IsDecided |= !Pratcise.CanAcceptBall;
        if (!IsDecided) return;
        if (!won) Mark(where);
        Decided(won);
    }

    /// <summary>Called when the attempt is over, to colour zones and stop players. No one can play any more.</summary>
    protected virtual void Decided(bool won) => TeamA.StopAllPlayers(force: false, includeGoalkeeper: true);

    public virtual void StartEmocie(bool winner) { }
    public virtual void StopEmocie() { }
    public virtual void ResetSprint() { }
}
