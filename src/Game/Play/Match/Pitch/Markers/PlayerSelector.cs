using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>
/// The marker above a player. While he is out of view, it waits at the edge of the screen and points at him. In a match, a ring around his feet shows that he has
/// the ball, which a crowd would hide.
/// </summary>
public sealed class PlayerSelector : Component
{
    private const float Margin = 10;
    /// <summary>Hidden at this distance: above the shoulder of a player at a set piece it would float in the air, and he is easy to find anyway.</summary>
    private const float TooNear = 24;

    private const float Fades = 0.1f;
    /// <summary>How much larger it is when it draws attention, and for how many seconds.</summary>
    private const float Larger = 0.8f, Shrinks = 0.3f;

    private Ref<GameObject> _anchor;
    private float _stressed = -Shrinks;

    public required SelectorImage Marker { get; init; }
    public required GameObject BallRing { get; init; }

    public override int Order => CameraBrain.Moves + 1;

    public void Show(bool shown) => Marker.Canvas!.Enabled = shown;

    /// <summary>Follows an object, or nothing if null.</summary>
    public void SetAnchor(GameObject? anchor)
    {
        _anchor = anchor;
        if (anchor != null) Show(true);
        Marker.Enabled = anchor != null;
    }

    /// <summary>Draws attention to the player, for example because the user has just asked for another one.</summary>
    public void Stress() => _stressed = Time.UnscaledNow;

    protected override void OnLateFrame()
    {
        if (_anchor.Value is not { } anchor || Camera.Main is not { } camera)
        {
            Marker.Enabled = BallRing.Active = false;
            return;
        }
        Marker.HasBall = GameBase.Current.Rules.ControlFollowsBall && Ball.Instance?.Owner?.Controller?.SelectorTransform == anchor;
        bool isHidden = Marker.HasBall && GameBase.Current.IsDuel;
        Marker.Enabled = !isHidden && Vector3.Distance(camera.Eye, anchor.WorldPosition) > TooNear;
        BallRing.Active = Marker is { HasBall: true, Enabled: true, Canvas.Enabled: true };
        BallRing.WorldPosition = anchor.WorldPosition with { Y = BallRing.WorldPosition.Y };
        Vector2 canvas = Marker.Canvas!.Size, low = Marker.Size / 2 + new Vector2(Margin), high = canvas - low;
        var seen = camera.WorldToViewport(anchor.WorldPosition);
        // Behind the camera, everything is mirrored. The way there is down.
        var at = (seen.Z > 0 ? new Vector2(seen.X, seen.Y) : new(1 - seen.X, -1)) * canvas;
        Marker.AnchoredPosition = Vector2.Clamp(at, low, high) - canvas / 2;
        Marker.Alpha = Geometry.MoveTowards(Marker.Alpha, CoversBall(camera) ? 0 : 1, Time.UnscaledDelta / Fades);
        float scale = 1 + Larger * Math.Max(0, 1 - (Time.UnscaledNow - _stressed) / Shrinks);
        if (Marker.Scale.X != scale) Marker.Scale = new(scale);
        float turn = at.X > high.X ? 90 : at.X < low.X ? -90 : at.Y > high.Y ? 180 : 0;
        if (Marker.Angles.Z != Geometry.Positive(turn)) Marker.Angles = new(0, 0, turn);
    }

    private bool CoversBall(Camera camera)
    {
        if (Ball.Instance is not { } ball || camera.WorldToViewport(ball.Position) is not { Z: > 0 } seen) return false;
        var away = Vector2.Abs((new Vector2(seen.X, seen.Y) - new Vector2(0.5f)) * Marker.Canvas!.Size - Marker.AnchoredPosition);
        return away.X < Marker.Size.X / 2 + Margin && away.Y < Marker.Size.Y / 2 + Margin;
    }
}
