using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>One figure's data for the graphics card: a row of the texture shared by all figures. The shader uses the same columns.</summary>
internal static class FigureRow
{
    public const int Length = 72;

    private const int Place = Rig.Bones * 2, Shape = Place + 1, Colors = Shape + 1, Second = Colors + (int)BodyRegion.Collar + 1;
    private const int Trim = Second + 1, Ink = Trim + 1, Face = Ink + 1, Form = Face + 1, Hair = Form + 1;

    /// <summary>Writes a figure's clothes and features, which rarely change.</summary>
    /// <param name="print">His cell in the sheet of names and numbers.</param>
    public static void WriteLook(Span<Vector4> row, FigureLook look, int print)
    {
        var (kit, head) = (look.Kit, look.Head);
        row[Shape] = new(look.Build, 0, 0, 0);
        void Color(BodyRegion region, SKColor color, Span<Vector4> row, float swell = 0) => row[Colors + (int)region] = Rgb(color, swell);
        Color(BodyRegion.Head, head.Skin, row);
        Color(BodyRegion.Skin, head.Skin, row);
        Color(BodyRegion.Shirt, kit.Body, row);
        Color(BodyRegion.Shorts, kit.Shorts, row);
        Color(BodyRegion.Socks, kit.Socks, row);
        Color(BodyRegion.Boots, look.Boots, row);
        Color(BodyRegion.Hair, head.HairColor, row);
        Color(BodyRegion.Collar, kit.Trim, row);
        // Long sleeves and gloves are the same limbs, only slightly thicker.
        if (look.IsKeeper)
        {
            Color(BodyRegion.Arms, kit.Pattern == KitPattern.Sleeves ? kit.Second : kit.Body, row, 0.008f);
            Color(BodyRegion.Hands, new(0xF4, 0xF4, 0xF0), row, 0.0055f);
        }
        else
        {
            Color(BodyRegion.Arms, head.Skin, row);
            Color(BodyRegion.Hands, head.Skin, row);
        }
        row[Second] = Rgb(kit.Second, (int)kit.Pattern);
        row[Trim] = Rgb(kit.Trim, (int)kit.Collar);
        // His cell is painted for the shirt, so this is how much the colour of the number differs on the shorts.
        row[Ink] = (Gradient.ToVector(kit.ShortsInk) - Gradient.ToVector(kit.Ink)) with { W = print };
        row[Form] = new(head.Jaw, head.Nose, head.Long, head.BlueEyes ? 1 : 0);
        row[Hair] = new(HairMesh.Cover(head.Hair), head.Beard, look.IsKeeper ? 1 : 0, look.IsCaptain ? 1 : 0);
    }

    /// <summary>Writes a figure's position and pose, which is done each frame.</summary>
    /// <param name="size">World units per metre of a man of average height.</param>
    /// <param name="lids">How far his eyes are closed, regardless of his pose.</param>
    public static void WritePose(Span<Vector4> row, BodyPose pose, Vector3 place, Quaternion turn, float size, float lids = 0)
    {
        Span<Quaternion> turns = stackalloc Quaternion[Rig.Bones];
        Span<Vector3> joints = stackalloc Vector3[Rig.Bones];
        Rig.Solve(pose, turns, joints, Broad(row[Shape].X));
        for (int i = 0; i < Rig.Bones; i++)
        {
            // A dual quaternion: the joint's rotation, and half its translation multiplied by it.
            var q = turn * turns[i];
            var way = Vector3.Transform(joints[i], turn) - Vector3.Transform(Rig.Rest((Bone)i), q);
            var moving = new Quaternion(way * 0.5f, 0) * q;
            row[i * 2] = new(q.X, q.Y, q.Z, q.W);
            row[i * 2 + 1] = new(moving.X, moving.Y, moving.Z, moving.W);
        }
        row[Place] = new(place, size);
        row[Face] = new(MathF.Max(pose[BodyChannel.Eyes], lids), pose[BodyChannel.Mouth], pose[BodyChannel.Smile], pose[BodyChannel.Brows]);
    }

    /// <summary>A strong man's shoulders are further apart.</summary>
    internal static float Broad(float build) => build * 0.012f;

    private static Vector4 Rgb(SKColor color, float extra) => Gradient.ToVector(color) with { W = extra };
}
