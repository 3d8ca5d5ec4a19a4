using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The look of a match button: an icon and what it does now.</summary>
public sealed class ControlFace : RectTransform
{
    private readonly ControlAction _withBall, _withoutBall;
    private readonly SKColor _color;
    private bool _hasBall, _isPressed;

    public ControlFace(string name, ControlAction withBall, ControlAction withoutBall, SKColor color) : base(name)
    {
        (_withBall, _withoutBall, _color) = (withBall, withoutBall, color);
        CatchesPointer = true;
        Width = Height = Sizes.MatchTouch;
    }

    /// <summary>The main action is filled, the others are translucent.</summary>
    public bool IsMain { get; init; }

    public bool HasBall { get => _hasBall; set { if (_hasBall != value) { _hasBall = value; Repaint(); } } }
    /// <summary>For a sprint, how much of his stamina is left: the button empties and fills like a power bar.</summary>
    public float Stamina { get; set { if (field != value) { field = value; Repaint(); } } } = 1;
    public bool IsPressed { get => _isPressed; set { if (_isPressed != value) { _isPressed = value; Repaint(); } } }
    /// <summary>Temporary action that applies no matter which team has the ball.</summary>
    public ControlAction? Instead { get; set { if (field != value) { field = value; Repaint(); } } }
    public ControlAction Action => Instead ?? (_hasBall ? _withBall : _withoutBall);

    protected override float Overflow => 40;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        var (sign, label, tapped) = Action;
        canvas.RoundAction(box.MidX, box.MidY, box.Width / 2, sign, label, _color, IsMain, _isPressed ? 1 : 0, Stamina, tapped);
    }
}
