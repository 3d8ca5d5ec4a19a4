using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

// Why an attempt has failed: the verdict says it, and a cross marks the place.
public abstract partial class PratciseData
{
    private Ref<GameObject> _mark;
    private Text _went;
    /// <summary>What sent the last shot back. The ball itself forgets it once a player has taken the rebound.</summary>
    private Func<Text>? _sentBack;
    private Vector3 _sentBackAt;

    /// <summary>What went wrong in the last attempt; empty if it can't be said in a few words.</summary>
    public Text Why { get; private set; }

    /// <summary>Remembers how the ball left the pitch, in case the level fails the attempt for it.</summary>
    internal void Note(bool behindGoal, bool aut)
    {
        bool isOver = Ball.Position.Y > PitchSize.GoalHeight && MathF.Abs(Ball.Position.Z) < PitchSize.GoalWidth / 2 + PitchSize.PostRadius;
        _went = aut || (behindGoal && Ball.HasOwner) ? Failure.Out
            : !behindGoal ? default
            : SentBack is { } by ? by()
            : isOver ? Failure.Over : Failure.Wide;
    }

    private static Func<Text>? SentBack => Ball switch
    {
        { WasParried: true, PreviousOwner: { } keeper } when keeper.ParentTeam == TeamB => static () => Failure.Saved,
        { StruckFrame: Core.PostTag } => static () => Failure.Post,
        { StruckFrame: Core.BarTag } => static () => Failure.Bar,
        { WasReflected: true, PreviousOwner: { } opponent } when opponent.ParentTeam == TeamB => static () => Failure.Blocked,
        { WasBlocked: true } => static () => Failure.Blocked,
        _ => null,
    };

    private void WatchShot()
    {
        if (Ball.HasOwner || _sentBack == SentBack) return;
        (_sentBack, _sentBackAt) = (SentBack, Ball.Position);
    }

    private void Explain(Text why) => (Why, _went) = (why.Length > 0 ? why : _went.Length > 0 ? _went : Guess(), default);

    private Text Guess() => Ball switch
    {
        { Object.ActiveInTree: false } => default,
        { Owner: { Type: FieldObjectType.Goalkeeper } keeper } when keeper.ParentTeam == TeamB => Failure.Saved,
        { Owner: { } owner } when owner.ParentTeam == TeamB => Failure.Lost,
        _ when _sentBack != null => _sentBack(),
        _ => Missed,
    };

    /// <summary>What went wrong if nothing got in the way of the ball.</summary>
    protected virtual Text Missed => Ball is { HasOwner: false, IsMoving: false } ? Failure.Short : default;

    /// <summary>How a ball kicked at a zone has missed it.</summary>
    protected static Text MissOf(PratciseCheckpoint zone, Vector3 from, Vector3 place)
    {
        var (low, high) = zone.Trigger!.Bounds;
        var off = (place - Vector3.Clamp(place, low, high)) with { Y = 0 };
        var way = Vector3.Normalize((zone.Object.WorldPosition - from) with { Y = 0 });
        float along = Vector3.Dot(off, way);
        return (off - along * way).Length() > MathF.Abs(along) ? Failure.Wide : along < 0 ? Failure.Short : Failure.Far;
    }

    private void Mark(Vector3? where)
    {
        ClearMark();
        bool isAtBall = Ball.Object.ActiveInTree && (Ball.Owner == null || Ball.Owner.ParentTeam == TeamB);
        // By now, a ball that was sent back may be far away.
        var place = where ?? (_sentBack is { } by && Why == by() ? _sentBackAt : isAtBall ? Ball.Position : Pratcise.ControlledPlayer?.Position);
        if (place is { } there) _mark.Value = Tree.Place(FailureMark.At(there), Ground.Root);
    }

    internal void ClearMark()
    {
        _mark.Value?.Destroy();
        _mark.Value = null;
    }
}
