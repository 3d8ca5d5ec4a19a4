using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Names attached to players. They belong to the automatic camera, and disappear when another one has the view.</summary>
public abstract class NameDisplay : Component
{
    // In units. From closer, his name can be read on his shirt.
    private const float Arrow = 6.8f, TooNear = 24, Around = 32;
    /// <summary>Up to this height above another player there is no name: his arrow may be there, and the name would look like his.</summary>
    private const float TallWithArrow = 8.6f;
    // In canvas units.
    private const float AboveArrow = 46, Margin = 20;
    /// <summary>How much more room there has to be before a name returns from above a player to below him, so that it doesn't jump to and fro.</summary>
    private const float Stays = 110;

    public required Canvas Canvas { get; init; }
    public required NamePlate PlayerName { get; init; }
    /// <summary>How far below a player his name is shown.</summary>
    public float PositionOffset { get; init; } = 60;
    public float GkPositionOffset { get; init; } = 60;

    public override int Order => CameraBrain.Moves + 1;

    protected bool CameraIsValid { get; private set; } = true;

    protected override void OnEnabled() => Listen(CameraFollowTarget.CameraChanged, (mode, _) => CameraChanged(mode));

    protected override void OnStart()
    {
        if (Camera.Main?.Get<CameraFollowTarget>() is { } camera) CameraChanged(camera.CurrentMode);
        else UpdateActive();
    }

    private void CameraChanged(CameraMode mode)
    {
        CameraIsValid = mode.Type == CameraFollowType.Moving;
        UpdateActive();
    }

    /// <summary>Chooses which names are shown.</summary>
    protected abstract void UpdateActive();

    /// <summary>A name gives way to the ball, to the other players, to the power bar and to a more important name, and in a duel to the ring around the user's player.</summary>
    protected void MakeRoom(NamePlate label, BallOwner player, NamePlate? important = null)
    {
        var team = player.ParentTeam;
        // Above a player at a set piece are the ball and the arrow to aim with.
        label.GiveWay(GameBase.Current.IsDuel || (label.IsAbove && GameBase.Current.IsAtSetPiece(player)) || (important is not null && label.Touches(important))
            || (PlayerInputManager.Instance?.PowerBooster is { HasTarget: true, Bar: var bar } && label.Touches(bar))
            || CoversBall(label) || CoversWords(label) || Covers(label, team, player) || Covers(label, team is null ? null : GameBase.Current.OtherTeam(team), player));
    }

    /// <summary>Also just before the ball gets there, because fading takes a moment, and on top of the ring that shows where it will land.</summary>
    private bool CoversBall(NamePlate label) =>
        Ball.Instance is { } ball && (Covers(label, ball.Position, 0) || Covers(label, ball.Position + ball.Velocity * NamePlate.Fades, 0)
            || (ball.BallTargetMarker is { Active: true } landing && Covers(label, landing.WorldPosition, 0)));

    /// <summary>At a kick-off, a name could be on top of a score or, in tall windows, of the word that says which way to play.</summary>
    private bool CoversWords(NamePlate label)
    {
        if (Game.Instance?.Show?.FieldOverlay is not { IsHidden: false } overlay) return false;
        foreach (var sign in overlay.Words)
        {
            if (!sign.ActiveInTree) continue;
            float half = sign.Size.Y / 2;
            for (int i = -1; i <= 1; i++)
            {
                float x = i * sign.Size.X / 2;
                if (SeenAt(sign.ToWorld(new(x, -half, 0))) is { } low && SeenAt(sign.ToWorld(new(x, half, 0))) is { } high && label.Covers(low, high)) return true;
            }
        }
        return false;
    }

    private bool Covers(NamePlate label, Team? team, BallOwner except)
    {
        for (int i = 0; i < team?.PlayerCount; i++)
        {
            if (team.Players[i] is not { } other || other == except || Vector3.DistanceSquared(other.Position, except.Position) > Around * Around) continue;
            if (Covers(label, other.Position, TallWithArrow)) return true;
        }
        return false;
    }

    private bool Covers(NamePlate label, Vector3 place, float tall) =>
        SeenAt(place) is { } low && SeenAt(place + new Vector3(0, tall, 0)) is { } high && label.Covers(low, high);

    /// <summary>Where a point on the pitch is seen on the canvas.</summary>
    private Vector2? SeenAt(Vector3 point) =>
        Camera.Main?.WorldToViewport(point) is { Z: > 0 } seen ? new Vector2(seen.X - 0.5f, seen.Y - 0.5f) * Canvas.Size : null;

    protected void Place(NamePlate label, FieldObject player, float offset)
    {
        if (Camera.Main is not { } camera) return;
        var seen = camera.WorldToViewport(player.Position);
        bool isSeen = seen is { Z: > TooNear, Y: > 0 };
        // At the lower edge, there is only room for his name above him.
        label.IsAbove = isSeen && seen.Y * Canvas.Size.Y < offset + Margin + (label.IsAbove ? Stays : 0);
        if (label.IsAbove) (seen, offset) = (camera.WorldToViewport(player.Position + new Vector3(0, Arrow, 0)), -AboveArrow);
        // Otherwise, the name waits below the screen.
        label.AnchoredPosition = new Vector2(seen.X - 0.5f, isSeen ? seen.Y - 0.5f : -1) * Canvas.Size - new Vector2(0, offset);
    }
}
