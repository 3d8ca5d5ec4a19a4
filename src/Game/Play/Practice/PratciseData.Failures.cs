using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

// Why an attempt has failed: the verdict says it, and a cross marks the place.
public abstract partial class PratciseData
{
    private Ref<GameObject> _mark;
    private Text _went;

    /// <summary>What went wrong in the last attempt; empty if it can't be said in a few words.</summary>
    public Text Why { get; private set; }

    /// <summary>Remembers how the ball left the pitch, in case the level fails the attempt for it.</summary>
    internal void Note(bool behindGoal, bool aut)
    {
        bool isOver = Ball.Position.Y > PitchSize.GoalHeight && MathF.Abs(Ball.Position.Z) < PitchSize.GoalWidth / 2 + PitchSize.PostRadius;
        _went = behindGoal ? isOver ? Failure.Over : Failure.Wide : aut ? Failure.Out : default;
    }

    private void Explain(Text why) => (Why, _went) = (why.Length > 0 ? why : _went.Length > 0 ? _went : Guess(), default);

    private static Text Guess() => Ball switch
    {
        { Object.ActiveInTree: false } => default,
        { Owner: { Type: FieldObjectType.Goalkeeper } keeper } when keeper.ParentTeam == TeamB => Failure.Saved,
        { Owner: { } owner } when owner.ParentTeam == TeamB => Failure.Lost,
        { HasOwner: false, IsMoving: false } => Failure.Short,
        _ => default,
    };

    private void Mark(Vector3? where)
    {
        ClearMark();
        var place = where ?? (Ball is { Object.ActiveInTree: true, HasOwner: false } ? Ball.Position : Pratcise.ControlledPlayer?.Position);
        if (place is { } there) _mark.Value = Tree.Place(FailureMark.At(there), Ground.Root);
    }

    internal void ClearMark()
    {
        _mark.Value?.Destroy();
        _mark.Value = null;
    }
}
