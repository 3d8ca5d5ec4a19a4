using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The one ball of a match.</summary>
public class Ball : FieldObject
{
    private static readonly Slot<Ball> s_instance = new();

    public Ball() => Type = FieldObjectType.Ball;

    public static Ball? Instance { get => s_instance.Value; protected set => s_instance.Value = value; }

    public BallOwner? Owner { get; private set; }

    /// <summary>What the ball hangs on: a foot, a pair of hands, or nothing.</summary>
    public GameObject? Parent { get => Object.Parent; set => Object.SetParent(value); }

    public virtual void GiveTo(BallOwner? owner) => Owner = owner;
}
