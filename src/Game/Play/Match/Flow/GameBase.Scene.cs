using Vantrel.Engine;

namespace Vantrel.Kickvale;

// The one scene that is played: ball, players, goals and hands know only this.
public abstract partial class GameBase
{
    private sealed class FreePlay : GameBase;

    private static readonly Slot<GameBase> s_current = new();
    private static readonly HostLocal<GameBase> s_freePlay = new(() => new FreePlay());

    /// <summary>The match or level that is played. Without one everybody may do everything.</summary>
    public static GameBase Current => s_current.Value ?? s_freePlay.Value;

    public virtual PlayRules Rules => PlayRules.Free;
    /// <summary>How long a match really lasts, its stoppages left out.</summary>
    public virtual float RealMinutes => 10;

    /// <summary>The set piece that is being taken; none in open play.</summary>
    public virtual SetPiece? SetPiece { get; protected set; }
    public Moment Moment => SetPiece?.Kind ?? Moment.Open;
    /// <summary>Nothing holds the taker back any more.</summary>
    public bool MayKick => SetPiece is null or { MayKick: true };
    /// <summary>A penalty, whoever takes it.</summary>
    public bool IsPenalty => Moment is Moment.Penalty or Moment.Save;

    /// <summary>A player of the line-up now stands on the pitch.</summary>
    public virtual void SetupPlayer(BallOwner player, int teamId, TeamPlayerDefinition playerDef) => PlayerNames?.RegisterPlayer(playerDef);
}
