using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>
/// A field object that can have the ball. Two of them are equal if they are the same member of the same team, whatever objects represent
/// them.
/// </summary>
public abstract class BallOwner : FieldObject, IEquatable<BallOwner>
{
    private bool _isLocked;
    private int _playerNumber;

    /// <summary>A stand-in for the goalkeeper in matches without goalkeepers.</summary>
    public bool IsDummy { get; init; }
    public PlayerGeneration Generation { get; init; } = PlayerGeneration.First;

    public Team? ParentTeam { get; protected set; }
    public Ball? Ball { get; private set; }
    public AbstractController? Controller { get; private set; }
    public bool BallInHands { get; private set; }
    public bool HasBall => Ball != null;

    public virtual int ID => 0;
    public bool IsLocked => _isLocked;
    public virtual bool CanTackle => false;
    public virtual bool CanMove => false;
    public virtual bool IsFocusing => false;
    public virtual bool CanPass => false;
    public virtual bool CanShoot => false;
    public virtual bool CanBeFocused => false;
    public virtual bool CanBeTackled => true;

    public virtual int PlayerNumber { get => _playerNumber; set => _playerNumber = value; }

    /// <summary>Whether the user is controlling this player now.</summary>
    public bool IsPlayerControlled { get; private set; }

    protected override void OnCreated() => Controller = AbstractController.Of(Object, Generation);

    /// <summary>A locked player is busy with an action until its animation ends.</summary>
    public virtual void Lock(bool locked) => _isLocked = locked;

    public virtual void SetIsPlayerControlled(bool controlled)
    {
        IsPlayerControlled = controlled;
        Controller?.SetIsPlayerControlled(controlled);
    }

    public virtual void ClearFocus() { }

    /// <summary>Gives the player a ball, or takes it away if null.</summary>
    /// <param name="changeParent">Whether to also detach a released ball from the body.</param>
    public virtual void GiveBall(Ball? ball, bool toHands = false, bool changeParent = true, Action? callback = null)
    {
        if (ball == null)
        {
            BallInHands = false;
            if (Ball is not { } held) return;
            held.GiveTo(null);
            if (changeParent) held.Parent = null;
            Ball = null;
            return;
        }
        if (Ball == null)
        {
            if (ball.Owner is { } other && other != this) other.GiveBall(null, toHands: false, changeParent: false);
            Ball = ball;
            ball.GiveTo(this);
        }
        BallInHands = toHands;
    }

    public override Vector3 CameraAnchorPosition =>
        Controller is { CameraTransform: { } anchor } ? anchor.WorldPosition with { Y = Controller.DefaultY } : base.CameraAnchorPosition;

    public override void SetPosition(Vector3 newPosition, bool useDefaultY = false) =>
        base.SetPosition(useDefaultY && Controller != null ? newPosition with { Y = Controller.DefaultY } : newPosition);

    public void SetAngle(float angle) => Controller!.SetRotation(angle);

    public virtual bool Equals(BallOwner? other) =>
        other is not null && (ReferenceEquals(this, other) || (ID == other.ID && PlayerNumber == other.PlayerNumber && ParentTeam == other.ParentTeam));

    public override bool Equals(object? obj) => obj is BallOwner other && Equals(other);
    public override int GetHashCode() => HashCode.Combine(ID, PlayerNumber, ParentTeam);
    public static bool operator ==(BallOwner? left, BallOwner? right) => left is null ? right is null : left.Equals(right);
    public static bool operator !=(BallOwner? left, BallOwner? right) => !(left == right);
}
