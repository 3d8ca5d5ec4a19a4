using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// The scene being played: the only thing that ball, players, goals and input know about it.
public abstract partial class GameBase
{
    private sealed class FreePlay : GameBase;

    private static readonly Slot<GameBase> s_current = new();
    private static readonly HostLocal<GameBase> s_freePlay = new(() => new FreePlay());

    /// <summary>The current match or level. Without one, nothing is restricted.</summary>
    public static GameBase Current => s_current.Value ?? s_freePlay.Value;

    /// <summary>Whether a replay is being shown.</summary>
    public virtual bool IsReplaying => false;

    public virtual PlayRules Rules => PlayRules.Free;
    /// <summary>Real duration of a match, not counting stoppages.</summary>
    public virtual float RealMinutes => 10;

    /// <summary>The set piece being taken; null in open play.</summary>
    public virtual SetPiece? SetPiece { get; protected set; }
    public Moment Moment => SetPiece?.Kind ?? Moment.Open;
    /// <summary>Whether the taker may kick.</summary>
    public bool MayKick => SetPiece is null or { MayKick: true };
    /// <summary>A penalty, whichever side takes it.</summary>
    public bool IsPenalty => Moment is Moment.Penalty or Moment.Save;

    /// <summary>The bounds of everything placed on the pitch besides players, ball and goals.</summary>
    public virtual IEnumerable<(Vector3 From, Vector3 To)> PlacedThings => [];
    /// <summary>Where along the pitch the camera will stop, if it is still showing the scene; null otherwise.</summary>
    public virtual float? CameraEnd => null;
}
