/*
 * Builds a figure in side view from nested joints and boxes, and moves the ball and the ground
 * around it. The clips call Step, Thud and Strike by name, while OnRootMotion adds the advance to
 * Way and repaints the pitch. Strike sends the ball off, and OnFrame moves it until a new one
 * takes its place.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Animation;

/// <summary>Handles the events of his clips. The pitch moves below him by as much as his root motion.</summary>
internal sealed class BoxMan : Component, IRootMotion
{
    public const float LegLength = 260, BallSpot = 175;
    private const float Gravity = -1900, BallRadius = 26;

    private readonly List<string> _heard = [];
    /// <summary>
    /// Relative to the figure, with Y upwards. A _flight of zero means that the ball lies still,
    /// and Strike, OnRootMotion and OnFrame go by that.
    /// </summary>
    private Vector2 _ball = new(BallSpot, BallRadius), _flight;

    public required RectTransform Ball { get; init; }
    public required RectTransform Pitch { get; init; }

    /// <summary>Distance covered since the start.</summary>
    public float Way { get; private set; }
    public IReadOnlyList<string> Heard => _heard;

    public void Step() => Note("Step");
    public void Thud() => Note("Thud");

    public void Strike()
    {
        Note("Strike");
        // A kick while the ball is under way is noted, but does not start it again.
        if (_flight == default) _flight = new(1500, 820);
    }

    void IRootMotion.OnRootMotion(Vector3 move, float turn)
    {
        Way += move.Z;
        // He keeps his place on the screen, so a flying ball falls back by his advance. One at
        // rest stays in front of his feet.
        if (_flight != default) _ball.X -= move.Z;
        Pitch.Repaint();
    }

    protected override void OnFrame()
    {
        if (_flight == default) return;
        _flight.Y += Gravity * Time.Delta;
        _ball += _flight * Time.Delta;
        // If he stands still, the ball is past 1300 after (1300 - 175) / 1500 = 0.75 seconds,
        // before it would land at about 0.86. It bounces only when he moves after it.
        if (_ball.Y < BallRadius) (_ball.Y, _flight) = (BallRadius, new(_flight.X * 0.8f, _flight.Y * -0.55f));
        // Once the ball is far away or has stopped, it is replaced by one in front of him.
        if (_ball.X > 1300 || _flight.X < 60) (_ball, _flight) = (new(BallSpot, BallRadius), default);
        Ball.AnchoredPosition = _ball;
    }

    private void Note(string call)
    {
        _heard.Add($"{Time.Now,6:0.00}  {call}");
        if (_heard.Count > 9) _heard.RemoveAt(0);
    }

    /// <summary>His boxes are attached to joints, which the clips rotate.</summary>
    public static RectTransform Build(params Component[] components)
    {
        var (shirt, shorts, skin, far) = (Palette.Primary, SKColors.White, new SKColor(0xFFE8A87C), new SKColor(0xFF9A6A58));
        // BoxManMotion finds the joints by these names, so both must change together. Far limbs
        // come first, so that trunk and near limbs cover them.
        return new RectTransform("man")
        {
            Frame = new(Vector2.Zero, Vector2.Zero, Vector2.Zero, new(400, 130), Vector2.Zero),
            Components = components,
            Children =
            [
                Joint("hips", 0, BoxManMotion.HipHeight,
                    Limb("far thigh", 0, 0, 46, 132, Palette.TextFaint, Limb("far shin", 0, -128, 38, 132, far, Boot(Palette.Lifted))),
                    Joint("trunk", 0, 0,
                        Limb("far arm", 0, 150, 34, 100, Palette.PrimaryDeep, Limb("far forearm", 0, -94, 28, 92, far)),
                        Box(0, 86, 104, 176, 26, shirt),
                        Joint("head", 0, 176, Box(4, 54, 80, 92, 30, skin), Box(-2, 88, 88, 32, 16, Palette.Ink)),
                        Box(0, 4, 100, 52, 18, shorts),
                        Limb("arm", 0, 150, 36, 102, Palette.PrimaryDeep.Mix(shirt, 0.5f), Limb("forearm", 0, -96, 30, 94, skin))),
                    Limb("thigh", 0, 0, 50, 134, shorts, Limb("shin", 0, -128, 40, 134, skin, Boot(Palette.Danger)))),
            ],
        };
    }

    /// <summary>
    /// The joint has no size, so its parts turn about exactly this point.
    /// </summary>
    private static RectTransform Joint(string name, float x, float y, params RectTransform[] parts) =>
        new(name) { Frame = Frame.Center(0, 0, x, y), Children = parts };

    /// <summary>
    /// The box sticks out by a quarter of its width at both ends, which covers the bend: width 50
    /// and length 134 reach from 12.5 above the joint to 146.5 below.
    /// </summary>
    private static RectTransform Limb(string name, float x, float y, float width, float length, SKColor color, params RectTransform[] parts) =>
        Joint(name, x, y, [Box(0, -length / 2, width, length + width / 2, width / 2, color), .. parts]);

    private static Image Boot(SKColor color) => Box(14, -130, 74, 30, 14, color);

    private static Image Box(float x, float y, float width, float height, float radius, SKColor color) =>
        new() { Frame = Frame.Center(width, height, x, y), Radius = radius, Color = color };
}
