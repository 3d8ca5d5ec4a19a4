using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// The rules of a level: where everybody stands, what counts as a success, what as a failure. The scene drives it through attempts;
/// the level gives one verdict for each and never counts, saves or ends anything itself.
/// </summary>
public abstract partial class PratciseData : Component
{
    public const string EmptyLongDesc = "Empty";

    /// <summary>Where everything of the level lies.</summary>
    public LevelGround Ground { get; internal set; } = null!;
    public PratciseDefinition Def { get; private set; } = null!;

    /// <summary>Nothing counts now: the attempt has not begun, or has had its verdict.</summary>
    public bool IsDecided { get; private set; } = true;

    /// <summary>How hands and players behave in this level.</summary>
    public virtual PlayRules Rules => PlayRules.Level;

    /// <summary>What a challenge is ranked by.</summary>
    public virtual float GetReward() => 0;

    // ---- What the scene asks for, in this order --------------------------------------------------------------------

    /// <summary>Once, when the level has been placed: brings footballers, camera and controls.</summary>
    public virtual void Init(PratciseDefinition def) => Def = def;

    /// <summary>Prepares an attempt: everybody back to his place, zones as at first. Play begins after it.</summary>
    /// <param name="first">A new run, before which the coach explains the task.</param>
    public virtual void Restart(bool first) { }

    /// <summary>The player wants to begin. While the answer is no, his next tap asks again.</summary>
    public virtual bool Prepare() => true;

    /// <summary>The attempt begins.</summary>
    public virtual void Play() { }

    internal void Begin()
    {
        Lesson.End();
        IsDecided = false;
        Play();
    }

    /// <summary>Each frame while the attempt runs: for what nobody reports.</summary>
    protected virtual void Judge() { }

    protected override void OnFrame()
    {
        if (!IsDecided) Judge();
    }

    // ---- What happens in the meantime ------------------------------------------------------------------------------

    /// <summary>A kick has left the foot. A penalty also tells when its run-up begins.</summary>
    public virtual void Next() { }
    /// <summary>The ball is in a goal, behind a goal line or over a touch line. Unless a level knows better, that is a failure.</summary>
    public virtual void CheckFlags(bool goal, bool behindGoal, bool aut) => Fail();
    /// <summary>Somebody or something has come into a zone.</summary>
    public virtual void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer) { }
    public virtual void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer) { }
    public virtual void UpdateOnOwnerChanged(GameObject soccerPlayer) { }
    /// <summary>A target has been knocked over there.</summary>
    public virtual void UpdateCounter(Vector3 position) { }
    public virtual void UpdateObject(GameObject obj) { }

    /// <summary>A level may fix the squared distance by which the speed of a swiped shot is chosen.</summary>
    public virtual bool HasLocalRefDistance(Vector3 ballPos, out float refDistance)
    {
        refDistance = 10000;
        return false;
    }

    // ---- The verdict -----------------------------------------------------------------------------------------------

    /// <param name="checkpoint">A step on the way: the attempt goes on.</param>
    public void Success(bool checkpoint = false) => Decide(true, checkpoint);
    public void Fail(bool checkpoint = false) => Decide(false, checkpoint);

    /// <param name="forced">The run ends with it, won or lost, whatever it has brought.</param>
    protected void Decide(bool won, bool checkpoint = false, bool forced = false)
    {
        if (IsDecided) return;
        IsDecided = !(won && checkpoint);
        Lesson.End();
        if (won) Pratcise.PratciseSuccess(GetReward(), checkpoint, forced);
        else Pratcise.PratciseFailed(GetReward(), checkpoint, forced);
        // The last step of a run ends it.
        IsDecided |= !Pratcise.CanAcceptBall;
        if (IsDecided) Decided(won);
    }

    /// <summary>The attempt is over: paints zones, stops people. Nobody can play any more.</summary>
    protected virtual void Decided(bool won) => TeamA.StopAllPlayers(force: false, includeGoalkeeper: true);

    public virtual void StartEmocie(bool winner) { }
    public virtual void StopEmocie() { }
    public virtual void ResetSprint() { }
}
