/*
 * Paints a set of colliders onto a flat canvas without a depth buffer. Paint gathers the live
 * colliders that carry a Paint component, sorts them from far to near, lays down the shadows and
 * then draws the solids over them. Perspective supplies screen points and the scale at a depth,
 * and each shape turns these into a gradient circle, a thick line or a set of polygons. The
 * collider list is a shared buffer that is refilled at the start of each painting.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Physics;

/// <summary>Draws colliders: boxes, spheres and capsules with their shadows on a lawn, and triggers as glass.</summary>
internal sealed class SolidsPicture(GameObject things, Perspective view)
{
    /// <summary>
    /// Points towards the sun, so a larger dot product with a face's normal means a brighter face.
    /// </summary>
    private static readonly Vector3 s_sun = Vector3.Normalize(new(-0.4f, 0.8f, -0.5f));
    /// <summary>
    /// The outward normal of each box face, with the two axes that span it. Box multiplies them by
    /// the half size to reach the face's middle and corners.
    /// </summary>
    private static readonly (Vector3 Normal, Vector3 Across, Vector3 Along)[] s_faces =
    [
        (Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ), (-Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ),
        (Vector3.UnitY, Vector3.UnitX, Vector3.UnitZ), (-Vector3.UnitY, Vector3.UnitX, Vector3.UnitZ),
        (Vector3.UnitZ, Vector3.UnitX, Vector3.UnitY), (-Vector3.UnitZ, Vector3.UnitX, Vector3.UnitY),
    ];

    private readonly List<Collider> _colliders = [];

    public void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Fill(box, 0, Palette.Dusk, Palette.Horizon);
        Lawn(canvas);
        _colliders.Clear();
        things.GetAllInChildren(_colliders);
        // Colliders without a Paint drop out here, which is what lets the Need<Paint> call below
        // succeed.
        _colliders.RemoveAll(c => !c.IsLive || c.Object.Get<Paint>() == null);
        // Comparing b with a puts the greatest depth first, so nearer solids cover farther ones.
        _colliders.Sort((a, b) => view.Depth(Middle(b)).CompareTo(view.Depth(Middle(a))));
        // Shadows get a pass of their own; otherwise a near object's shadow could darken a body
        // already drawn.
        foreach (var collider in _colliders) Shadow(canvas, collider);
        foreach (var collider in _colliders) Solid(canvas, collider, collider.Object.Need<Paint>().Color);
    }

    private static Vector3 Middle(Collider collider) => collider.Object.ToWorld(collider.Center);

    private void Lawn(SKCanvas canvas)
    {
        // 24 strips, 5 wide, cover x from -60 to 60. For odd negative i the remainder is -1, not
        // 1, so testing against 0 keeps the colours alternating across the middle.
        for (int i = -12; i < 12; i++)
        {
            Vector3 near = new(i * 5, 0, -22), far = new(i * 5, 0, 60);
            canvas.Fill(Flat(near, near + new Vector3(5, 0, 0), far + new Vector3(5, 0, 0), far),
                i % 2 == 0 ? new SKColor(0xFF2E9E52) : new SKColor(0xFF2A924B));
        }
    }

    private SKPath Flat(Vector3 a, Vector3 b, Vector3 c, Vector3 d) => Shapes.Polygon(0, view.At(a), view.At(b), view.At(c), view.At(d));

    private void Shadow(SKCanvas canvas, Collider collider)
    {
        if (collider.IsTrigger) return;
        var (low, high) = collider.Bounds;
        var under = new Vector3(low.X + high.X, 0, low.Z + high.Z) / 2;
        var (at, unit) = (view.At(under), view.Unit(under));
        // Fades with the height of the underside: 4 units up gives 1 / 2.4, so the opacity drops
        // from 0.4 to about 0.17. Math.Max keeps bodies that dip below the ground at full
        // strength.
        float fades = 1 / (1 + Math.Max(0, low.Y) * 0.35f);
        using var dark = Brush.Solid(Palette.Night.Alpha(0.4f * fades));
        canvas.DrawOval(at, new((high.X - low.X) * 0.56f * unit, (high.Z - low.Z) * 0.26f * unit), dark);
    }

    private void Solid(SKCanvas canvas, Collider collider, SKColor color)
    {
        switch (collider)
        {
            case BoxCollider box:
                Box(canvas, box, color);
                break;
            case SphereCollider sphere:
                Ball(canvas, Middle(sphere), sphere.Radius, color);
                break;
            case CapsuleCollider capsule:
                Capsule(canvas, capsule, color);
                break;
        }
    }

    private void Ball(SKCanvas canvas, Vector3 centre, float radius, SKColor color)
    {
        var at = view.At(centre);
        float size = radius * view.Unit(centre);
        using var paint = Brush.Radial(at.X - size * 0.35f, at.Y - size * 0.4f, size * 1.6f, [color.Lighter(0.4f), color, color.Darker(0.5f)]);
        canvas.DrawCircle(at, size, paint);
    }

    private void Capsule(SKCanvas canvas, CapsuleCollider capsule, SKColor color)
    {
        // Height includes both round ends, so the line runs between the centres of the caps and
        // the round stroke ends add the rest. For height 5.4 and radius 0.75 the half length is
        // 1.95.
        var half = new Vector3(0, capsule.Height / 2 - capsule.Radius, 0);
        var (top, bottom) = (capsule.Object.ToWorld(capsule.Center + half), capsule.Object.ToWorld(capsule.Center - half));
        float size = capsule.Radius * view.Unit((top + bottom) / 2);
        var (from, to) = (view.At(bottom), view.At(top));
        // The screen direction at right angles to the axis, along which the gradient runs. It is
        // flipped to point left below, so the light side stays on the left however the capsule
        // leans.
        var aside = SKPoint.Normalize(new(to.Y - from.Y, from.X - to.X));
        if (aside.X > 0) aside = new(-aside.X, -aside.Y);
        using var paint = Brush.Linear(from + new SKPoint(aside.X * size, aside.Y * size), from - new SKPoint(aside.X * size, aside.Y * size),
            [color.Lighter(0.3f), color, color.Darker(0.45f)]);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeWidth = size * 2;
        canvas.DrawLine(from, to, paint);
    }

    private void Box(SKCanvas canvas, BoxCollider box, SKColor color)
    {
        // A zone's habit can make the size negative. Without Abs each such face would lie on the
        // side opposite to its normal, and the visibility test would fail.
        var half = Vector3.Abs(box.Size) / 2;
        foreach (var (normal, across, along) in s_faces)
        {
            Vector3 middle = box.Center + normal * half, out1 = across * half, out2 = along * half;
            var world = box.Object.ToWorld(middle);
            // Only the rotation is applied, since a direction must not be shifted by the object's
            // position.
            var faces = Vector3.Normalize(Vector3.Transform(normal, box.Object.WorldRotation));
            // A face is seen when the eye lies on its outer side. Hidden faces of solid boxes are
            // skipped, while glass keeps them because they show through, though without an
            // outline.
            bool isSeen = Vector3.Dot(faces, view.Eye - world) > 0;
            if (!isSeen && !box.IsTrigger) continue;
            using var face = Flat(Corner(-out1 - out2), Corner(out1 - out2), Corner(out1 + out2), Corner(out2 - out1));
            // A face turned straight at the sun keeps its colour; one at right angles or turned
            // away is darkened by the full 0.45.
            canvas.Fill(face, box.IsTrigger ? color.Alpha(0.13f) : color.Darker(0.45f - 0.45f * Math.Max(0, Vector3.Dot(faces, s_sun))));
            if (isSeen) canvas.Stroke(face, box.IsTrigger ? color : color.Lighter(0.25f), box.IsTrigger ? 2.5f : 1);

            Vector3 Corner(Vector3 aside) => box.Object.ToWorld(middle + aside);
        }
    }
}
