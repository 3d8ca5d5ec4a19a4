using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The arrow for aiming set pieces. It turns around its pivot; its shadow or a line on the grass shows where it points.</summary>
public sealed class PenaltyArrow : Component
{
    private const float MinX = -30, MaxX = 30, MinY = 5, MaxY = 40, RiseAboveLine = 0.35f;

    private float _x, _y;
    private float _minX = MinX, _maxX = MaxX;
    private bool _showAimLine;

    public required GameObject Arrow { get; init; }
    public required GameObject ArrowSprite { get; init; }
    public required GameObject ArrowShadow { get; init; }
    public required GameObject ArrowShadowSprite { get; init; }
    public TackleLine? AimLine { get; init; }
    /// <summary>The power that the user is choosing; 0 while he isn't.</summary>
    public Func<float> Power { get; init; } = static () => 0;
    public float AimLineLength { get; private set; } = 50;

    private GameObject Pivot => Arrow.Parent ?? Object;
    public bool IsShown => Arrow.Active;

    public void Setup(Vector3 pos, float angle)
    {
        Pivot.WorldPosition = pos;
        Pivot.WorldRotation = Geometry.Yaw(angle);
    }

    public void SetValues(float xAngle, float yAngle)
    {
        float raised = Math.Max(0, (yAngle - MinY) / (MaxY - MinY));
        (_x, _y) = (xAngle, yAngle);
        Raise();
        ArrowShadow.Angles = new(0, xAngle, 0);
        ArrowShadowSprite.Scale = new(2.5f, Geometry.Lerp(2, 3, raised), 1);
        DrawAimLine();
    }

    /// <summary>Where the aiming line ends.</summary>
    public Vector3 Target => TargetFrom(0);

    /// <summary>The same, but at least this far away.</summary>
    public Vector3 TargetFrom(float least) => Object.WorldPosition + Vector3.Transform(Object.Right, Geometry.Yaw(_x)) * Math.Max(least, AimLineLength);

    private void DrawAimLine()
    {
        if (AimLineLength > 0) AimLine?.Setup(Object, Target);
    }

    protected override void OnLateFrame()
    {
        if (!IsShown) return;
        Raise();
        if (AimLine is not { IsShown: true } || GameBase.Current.SetPiece is { Taker.IsLocked: true } || Ball.Instance is not { } ball) return;
        // It ends where the ball would land if it were kicked now.
        float power = Power();
        AimLineLength = GameBase.Current.Moment == Moment.ThrowIn ? SoccerPlayer.ThrowReach(power) : ball.Movement.RangeByAngle(_y, power);
        DrawAimLine();
    }

    /// <summary>Swaps left and right if the camera looks at the arrow from the front.</summary>
    public float Turns(float x) => Camera.Main is { } camera && Vector3.Dot(camera.Object.Forward, Pivot.Right) < 0 ? -x : x;

    /// <summary>
    /// An arrow rising towards the camera would only be visible as a tip, so it is laid flat. One high above the aim line would seem to point
    /// somewhere else.
    /// </summary>
    private void Raise()
    {
        float meets = Camera.Main is { } camera ? -Vector3.Dot(camera.Object.Forward, Vector3.Transform(Pivot.Right, Geometry.Yaw(_x))) : 0;
        Arrow.Angles = new(0, _x, _y * (1 - Math.Clamp(2 * meets, 0, 1)) * (_showAimLine ? RiseAboveLine : 1));
    }

    public void SetScale(float scale) => ArrowSprite.Scale = ArrowShadowSprite.Scale = new(scale);
    /// <param name="ahead">How far from the ball it begins.</param>
    public void SetLength(float length, float ahead = 0)
    {
        ArrowSprite.Scale = ArrowShadowSprite.Scale = ArrowSprite.Scale with { Y = length };
        ArrowSprite.Position = ArrowShadowSprite.Position = new(ahead, 0, 0);
    }

    public void SetConstraintsX(float minX, float maxX) => (_minX, _maxX) = (minX, maxX);
    public void ResetConstraints() => (_minX, _maxX) = (MinX, MaxX);
    public float ClampX(float xAngle) => Math.Clamp(xAngle, _minX, _maxX);
    public float ClampY(float yAngle) => Math.Clamp(yAngle, MinY, MaxY);

    public void Show() => Show(true, showAimLine: false);
    public void Hide() => Show(false, showAimLine: false);

    public void Show(bool shown, bool showAimLine)
    {
        Arrow.Active = shown;
        if (shown) _showAimLine = showAimLine;
        // The line lies where its shadow would.
        ArrowShadow.Active = shown && !_showAimLine;
        if (AimLineLength > 0) AimLine?.Show(shown && _showAimLine);
    }
}
