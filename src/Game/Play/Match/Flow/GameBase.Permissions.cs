using System.Numerics;

namespace Vantrel.Kickvale;

// What the hands ask their scene.
public abstract partial class GameBase
{
    /// <summary>What the human presses reaches his footballer.</summary>
    public virtual bool HandsMayAct => IsPlaying || SetPiece != null;
    /// <summary>He may kick at goal.</summary>
    public virtual bool CanShoot => true;
    /// <summary>The kick-off keeps everybody's hands off.</summary>
    public virtual bool LockedByKickoff => false;
    /// <summary>Nothing goes on before the player has tapped.</summary>
    public virtual bool WaitForTap => false;
    /// <summary>The ball lies before him, to be kicked.</summary>
    public virtual bool IsAtSetPiece(BallOwner player) => SetPiece is { Kind: not (Moment.Save or Moment.ThrowIn), Taker: { } taker } && taker == player;

    /// <summary>A scene may fix the squared distance by which the speed of a swiped shot is chosen.</summary>
    public virtual bool HasLocalRefDistance(Vector3 ballPos, out float refDistance)
    {
        refDistance = 10000;
        return false;
    }
}
