/*
 * Draws a pose with plain 2D lines. Paint first solves the pose into bone turns and places, then
 * Trunk and Side turn those into a list of limbs, which is sorted by depth and drawn from back to
 * front. The arrays and the list are reused from call to call, so an instance can paint only one
 * pose at a time and the solving must come before the limbs.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Motion;

/// <summary>Paints a pose as a jointed doll, from any side and without a graphics card. His left is darker than his right.</summary>
internal sealed class Mannequin
{
    private readonly record struct Limb(Vector3 From, Vector3 To, float Thick, SKColor Color);

    private static readonly SKColor s_shirt = new(0xFFE8434F), s_shorts = new(0xFFF4F1EA), s_skin = new(0xFFD9A27E), s_boots = new(0xFF1E2748);

    /// <summary>
    /// Both arrays are indexed by the number of the Bone and hold the result of the last Rig.Solve.
    /// </summary>
    private readonly Quaternion[] _turns = new Quaternion[Rig.Bones];
    private readonly Vector3[] _places = new Vector3[Rig.Bones];
    private readonly List<Limb> _limbs = [];

    /// <param name="foot">Where on the picture his own place is.</param>
    /// <param name="side">Degrees from which he is seen: 0 from the front, 90 from his right.</param>
    /// <param name="scale">Points for a metre.</param>
    /// <param name="above">Degrees from which he is looked down upon.</param>
    public void Paint(SKCanvas canvas, BodyPose pose, SKPoint foot, float side, float scale, Vector3? ball = null, float above = 6)
    {
        Rig.Solve(pose, _turns, _places);
        // Without this the limbs of the last pose would be painted again.
        _limbs.Clear();
        Trunk();
        Side(Bone.LeftClavicle, Bone.LeftThigh, -1, 0.28f);
        Side(Bone.RightClavicle, Bone.RightThigh, 1, 0);
        // A limb without length: the round ends of the line make it a disc.
        if (ball is { } at) _limbs.Add(new(at, at, BodyPose.BallRadius * 2, SKColors.White));

        var view = View(side, above);
        var below = Seen(_places[0] with { Y = 0 });
        // The shadow lies on the ground below bone 0, even when he jumps. It flattens with the
        // sine of the viewing angle but keeps at least a fifth of its width: at 6 degrees the sine
        // is only 0.10, so 0.2 is used.
        canvas.Oval(foot.X - below.X * scale, foot.Y - below.Y * scale, 0.62f * scale, 0.62f * scale * MathF.Max(0.2f, MathF.Sin(above * MathF.PI / 180)), SKColors.Black.WithAlpha(60));
        // The sum of both ends is twice the middle, which sorts just as well. Larger z is nearer
        // to the eye, so near limbs come last and cover those behind them.
        foreach (var limb in _limbs.OrderBy(limb => Seen(limb.From + limb.To).Z))
        {
            // Seen points have x to the left and y up, while the canvas counts to the right and
            // down, which is why both are subtracted from the foot below.
            Vector3 from = Seen(limb.From), to = Seen(limb.To);
            // The darker line goes first and is 2.2 points wider, so 1.1 points of it remain on
            // each side as an outline.
            Line(limb.Thick * scale + 2.2f, limb.Color.Darker(0.55f));
            Line(limb.Thick * scale, limb.Color);

            void Line(float width, SKColor color)
            {
                using var pen = Brush.Pen(color, width);
                // A line needs some length to show its round ends.
                canvas.DrawLine(foot.X - from.X * scale, foot.Y - from.Y * scale, foot.X - to.X * scale + 0.01f, foot.Y - to.Y * scale, pen);
            }
        }

        Vector3 Seen(Vector3 place) => Vector3.Transform(place, view);
    }

    /// <summary>Turns the world so that x goes to the left of the picture, y up and z towards the eye.</summary>
    public static Quaternion View(float side, float above) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitX, above * MathF.PI / 180) * Quaternion.CreateFromAxisAngle(Vector3.UnitY, -side * MathF.PI / 180);

    private void Trunk()
    {
        Vector3 hips = At(Bone.Hips), chest = At(Bone.Chest), neck = At(Bone.Neck);
        // Taken along the chest's own x axis, so the shoulders turn with him. The two strokes that
        // use it spread from 0.055 m beside the chest to 0.11 m beside the neck.
        var across = Vector3.Transform(Vector3.UnitX, _turns[(int)Bone.Chest]) * 0.11f;
        var wide = Vector3.Transform(Vector3.UnitX, _turns[(int)Bone.Hips]) * 0.07f;
        _limbs.Add(new(hips - wide, hips + wide, 0.24f, s_shorts));
        _limbs.Add(new(hips, chest, 0.25f, s_shirt));
        _limbs.Add(new(chest - across * 0.5f, neck - across, 0.19f, s_shirt));
        _limbs.Add(new(chest + across * 0.5f, neck + across, 0.19f, s_shirt));
        var head = _turns[(int)Bone.Head];
        _limbs.Add(new(neck, At(Bone.Head), 0.10f, s_skin));
        _limbs.Add(new(On(head, new(0, 0.07f, 0.02f)), On(head, new(0, 0.13f, 0.01f)), 0.19f, s_skin));
        _limbs.Add(new(On(head, new(0, 0.16f, -0.03f)), On(head, new(0, 0.10f, -0.06f)), 0.17f, s_boots));
        _limbs.Add(new(On(head, new(0, 0.085f, 0.11f)), On(head, new(0, 0.07f, 0.115f)), 0.035f, s_skin));

        // The offset is given in the head's own axes, so hair and nose follow when it turns or
        // nods.
        Vector3 On(Quaternion head, Vector3 from) => At(Bone.Head) + Vector3.Transform(from, head);
    }

    /// <summary>
    /// Finds the other joints by counting on from the clavicle and the thigh, so it depends on the
    /// order of the Bone values. The sign of side mirrors the small sideways offset of the toe, and
    /// shade darkens a whole side.
    /// </summary>
    private void Side(Bone clavicle, Bone thigh, float side, float shade)
    {
        // The sleeve ends at 60 % of the way and the skin starts at 70 %. The round ends of both
        // lines reach half a thickness further and close the gap.
        Add(At(clavicle + 1), Vector3.Lerp(At(clavicle + 1), At(clavicle + 2), 0.6f), 0.125f, s_shirt);
        Add(Vector3.Lerp(At(clavicle + 1), At(clavicle + 2), 0.7f), At(clavicle + 2), 0.09f, s_skin);
        Add(At(clavicle + 2), At(clavicle + 3), 0.075f, s_skin);
        Add(At(clavicle + 3), At(clavicle + 5), 0.07f, s_skin);
        Add(At(thigh), Vector3.Lerp(At(thigh), At(thigh + 1), 0.55f), 0.19f, s_shorts);
        Add(Vector3.Lerp(At(thigh), At(thigh + 1), 0.65f), At(thigh + 1), 0.14f, s_skin);
        Add(At(thigh + 1), At(thigh + 2), 0.11f, s_shirt);
        var foot = _turns[(int)thigh + 2];
        var heel = At(thigh + 2) + Vector3.Transform(new(0, -0.045f, -0.03f), foot);
        Add(heel, At(thigh + 3), 0.085f, s_boots);
        Add(At(thigh + 3), At(thigh + 3) + Vector3.Transform(new(side * 0.005f, 0.005f, 0.05f), _turns[(int)thigh + 3]), 0.07f, s_boots);

        void Add(Vector3 from, Vector3 to, float thick, SKColor color) => _limbs.Add(new(from, to, thick, color.Darker(shade)));
    }

    private Vector3 At(Bone bone) => _places[(int)bone];
}
