using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The look of a match button: an icon, what it does now, and the key that does the same.</summary>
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
    /// <summary>Name of the key; empty to hide it.</summary>
    public string Key { get; init; } = "";

    public bool HasBall { get => _hasBall; set { if (_hasBall != value) { _hasBall = value; Repaint(); } } }
    /// <summary>For a sprint, how much of his stamina is left: the button empties and fills like a power bar.</summary>
    public float Stamina { get; set { if (field != value) { field = value; Repaint(); } } } = 1;
    public bool IsPressed { get => _isPressed; set { if (_isPressed != value) { _isPressed = value; Repaint(); } } }
    /// <summary>Temporary action that applies whoever has the ball.</summary>
    public ControlAction? Instead { get; set { if (field != value) { field = value; Repaint(); } } }
    public ControlAction Action => Instead ?? (_hasBall ? _withBall : _withoutBall);

    protected override float Overflow => 40;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        var (sign, label, tapped) = Action;
        float radius = box.Width / 2;
        canvas.RoundAction(box.MidX, box.MidY, radius, sign, label, _color, IsMain, _isPressed ? 1 : 0, Stamina, tapped);
        if (Key.Length == 0) return;
        var edge = Vector2.Normalize(new(1, -1)) * radius;
        canvas.KeySign(box.MidX + edge.X, box.MidY + edge.Y, Key, isPad: false);
    }
}
