using System.Numerics;

namespace Vantrel.Kickvale;

// What player input asks its scene.
public abstract partial class GameBase
{
    /// <summary>Whether the user's input reaches the controlled player.</summary>
    public virtual bool AcceptsInput => IsPlaying || SetPiece != null;
    /// <summary>Whether the controlled player may shoot.</summary>
    public virtual bool CanShoot => true;
    /// <summary>Input is blocked until the kick-off has been taken.</summary>
    public virtual bool LockedByKickoff => false;
    /// <summary>The first pass after a kick-off has only just been played. The user may still be about to order it.</summary>
    public virtual bool IsFirstPass => false;
    /// <summary>The game is waiting for the user to tap.</summary>
    public virtual bool WaitForTap => false;
    /// <summary>A wipe hides what comes next, so nothing that the user presses is meant for it yet.</summary>
    public virtual bool IsCovered => false;
    /// <summary>Whether this player is about to kick a set piece.</summary>
    public virtual bool IsAtSetPiece(BallOwner player) => SetPiece is { Kind: not (Moment.Save or Moment.ThrowIn), Taker: { } taker } && taker == player;

    /// <summary>Lets a scene override the squared distance that determines the speed of a swiped shot.</summary>
    public virtual bool HasLocalRefDistance(Vector3 ballPos, out float refDistance)
    {
        refDistance = 10000;
        return false;
    }
}
