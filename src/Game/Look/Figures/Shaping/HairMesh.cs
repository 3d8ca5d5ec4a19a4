using System.Numerics;
using static Vantrel.Kickvale.Solid;

namespace Vantrel.Kickvale;

/// <summary>Hair is made of locks: each starts on the scalp, follows the direction of the comb and ends in a point.</summary>
internal sealed class HairMesh
{
    /// <summary>The level of detail for a figure at a distance.</summary>
    public const float Far = 0.45f;

    private readonly Haircut _cut;
    private readonly float _detail;
    private readonly List<FigureVertex> _vertices = [];
    private readonly List<ushort> _indices = [];
    private uint _seed = 12345;

    private HairMesh(Haircut cut, float detail) => (_cut, _detail) = (cut, detail);

    /// <summary>How strongly hair is painted on the scalp: even a bald head keeps a shade of it.</summary>
    public static float Cover(HairStyle style) => style == HairStyle.Bald ? 0.12f : style == HairStyle.Buzz ? 0.85f : 1;

    /// <summary>Returns null for hair so short that painting it is enough.</summary>
    public static FigureMesh? Build(HairStyle style, float detail)
    {
        if (Haircuts.Of(style) is not { } cut) return null;
        var mesh = new HairMesh(cut, detail);
        if (cut.Shell > 0) mesh.AddShell();
        if (cut.Knot is { } knot) mesh.AddKnot(knot);
        if (cut.IsPlaited) mesh.AddPlaits();
        else mesh.AddLocks((int)(cut.Locks * detail));
        return new([.. mesh._vertices], [.. mesh._indices]);
    }

    // ---- Locks -----------------------------------------------------------------------------------------------------

    private void AddLocks(int count)
    {
        // A golden spiral distributes the roots evenly. The lowest come first, so that higher ones fall over them.
        for (int i = count; i >= 0; i--)
        {
            float height = 1 - 1.55f * (i + 0.5f) / count, round = MathF.Sqrt(1 - height * height), turn = i * 2.39996f;
            var root = OnSkin(new(MathF.Cos(turn) * round, height, MathF.Sin(turn) * round));
            float length = MathF.Min(_cut.Length * (0.8f + 0.4f * Dice()), RoomAboveEar(root));
            // At its edge, the layer under them is too thin to hold them.
            if (_cut.Grows(root) > _cut.Shell && length > 0.012f) AddLock(root, length);
        }
    }

    /// <summary>Plaits close to the head, from the forehead back.</summary>
    private void AddPlaits()
    {
        for (int i = -5; i <= 5; i++)
        {
            float side = i / 5.6f;
            AddLock(OnSkin(new(side, 0.62f - 0.42f * side * side, 0.80f - 0.45f * side * side)), _cut.Length - 0.05f * MathF.Abs(side));
        }
    }

    private static Vector3 OnSkin(Vector3 direction)
    {
        var middle = new Vector3(0, 0.012f, -0.015f);
        direction = Vector3.Normalize(direction);
        return middle + direction * Exit(HeadShape.Skull, middle, direction, 0.2f);
    }

    private float RoomAboveEar(Vector3 root) =>
        _cut.CoversEars || MathF.Abs(root.X) < 0.050f || root.Z is < -0.045f or > 0.012f || root.Y < -0.045f ? 1 : root.Y - 0.010f;

    private void AddLock(Vector3 root, float length)
    {
        int joints = Math.Max(2, (int)MathF.Round(_cut.Joints * MathF.Min(1, 0.25f + _detail * 0.75f)));
        float stray = (Dice() - 0.5f) * 2 * _cut.Stray, curl = _cut.Curl * (Dice() < 0.5f ? -1 : 1), shade = 0.80f + 0.20f * Dice();
        float step = length / joints, width = _cut.Width * (0.85f + 0.3f * Dice()) / (_cut.IsPlaited ? 1 : MathF.Sqrt(_detail)), lift = _cut.Lift(root);
        // Starts slightly behind its root, so that no skin shows where locks part.
        var p = _cut.IsPlaited ? root : root - Vector3.Normalize(_cut.Flow(root)) * step * 0.35f;
        for (int i = 0; i <= joints; i++)
        {
            float along = (float)i / joints, start = i > 0 || _cut.Shell > 0 ? 1 : 0;
            var normal = Normal(HeadShape.Skull, p, 0.004f);
            p = Settle(p, normal, _cut.Base * start + lift * MathF.Sin(along * _cut.Arch * MathF.PI));
            var comb = _cut.Flow(p);
            comb = Vector3.Normalize(comb - normal * Vector3.Dot(comb, normal) * _cut.Cling);
            comb = Vector3.Transform(comb, Quaternion.CreateFromAxisAngle(normal, (stray + curl * along) * MathF.PI / 180));
            AddRow(p, normal, Vector3.Normalize(Vector3.Cross(comb, normal)) * width * Taper(i, along), along, shade);
            if (i > 0) JoinRows(_vertices.Count - 6);
            p += comb * step;
        }
    }

    /// <summary>What locks lie on: the skin, or the curls under them, which end at the hairline.</summary>
    private float Scalp(Vector3 p) =>
        _cut.Shell > 0 ? Cut(HeadShape.Skull(p) - _cut.Shell, 0.008f - Haircut.Hairline(p), 0.02f) : HeadShape.Skull(p);

    /// <summary>Places a point of a lock at a height above the scalp, and keeps it out of ears, neck and shirt.</summary>
    private Vector3 Settle(Vector3 p, Vector3 normal, float height)
    {
        float away = Scalp(p);
        p += normal * (height - away) * (away < height ? 1 : _cut.Cling);
        float ear = Ellipsoid(BodyShape.Fold(p), new(0.078f, -0.010f, -0.014f), new(0.014f, 0.036f, 0.022f));
        if (_cut.CoversEars && ear < 0.011f) p.X += MathF.Sign(p.X) * (0.011f - ear);
        var body = HeadShape.ToBody(p);
        float room = MathF.Min(BodyShape.Neck(body), body.Y < 1.56f ? BodyShape.Shirt(body) : 1) - 0.010f;
        if (room < 0) p.Z += room;
        return p;
    }

    private float Taper(int joint, float along)
    {
        if (_cut.IsPlaited) return 0.8f + 0.35f * (joint & 1);
        return along < 0.5f ? 0.6f + 0.8f * along : 2 * (1 - along) * (1 - 0.35f * (along - 0.5f));
    }

    /// <summary>Adds three vertices across a lock: its edges are lower than its ridge and in its shade.</summary>
    private void AddRow(Vector3 p, Vector3 normal, Vector3 across, float along, float shade)
    {
        var side = Vector3.Normalize(across + normal * 1e-6f);
        var sunk = p - normal * _cut.Thick;
        Add(sunk - across / 2, Vector3.Normalize(normal * 0.8f - side), 0, along, shade * 0.72f);
        Add(along < 1 ? p + normal * _cut.Thick * 0.25f : sunk, normal, 0.5f, along, shade);
        Add(sunk + across / 2, Vector3.Normalize(normal * 0.8f + side), 1, along, shade * 0.72f);
    }

    private void JoinRows(int first)
    {
        for (int i = first; i < first + 2; i++)
        {
            Triangle(i, i + 1, i + 4);
            Triangle(i, i + 4, i + 3);
        }
    }

    // ---- Curls and knots -------------------------------------------------------------------------------------------

    /// <summary>Many small curls: every vertex is slightly higher or lower and catches the light differently.</summary>
    private void AddShell()
    {
        var patch = new Loft(Scalp, _detail) { Columns = 28, Closed = true }
            .To(Ring.Flat(new(0, 0.010f, -0.025f), -0.9f))
            .To(Ring.Flat(new(0, 0.020f, -0.015f), 0.2f), 7)
            .To(Ring.Flat(new(0, 0.020f, -0.015f), 3), 7)
            .Build();
        AddPatch(patch, (p, normal) =>
        {
            float high = Dice() - 0.5f;
            var aside = new Vector3(Dice() - 0.5f, Dice() - 0.5f, Dice() - 0.5f);
            Add(p + normal * 0.007f * high, Vector3.Normalize(normal + aside * 0.9f), Dice(), 0.6f + 0.3f * high, 0.78f + 0.4f * high);
        });
    }

    private void AddKnot(Vector3 at)
    {
        var back = Vector3.Normalize(new Vector3(0, 0.4f, -1));
        var up = Vector3.Cross(back, Vector3.UnitX);
        var patch = new Loft(p => Ellipsoid(p, at, new(0.027f, 0.030f, 0.026f)), _detail) { Columns = 12, Closed = true }
            .To(new(at - back * 0.012f, up, Vector3.UnitX))
            .To(new(at + back * 0.012f, up, Vector3.UnitX), 4)
            .To(new(at + back * 0.012f, up, Vector3.UnitX, 1))
            .Build();
        AddPatch(patch, (p, normal) =>
        {
            // Wound up in a spiral.
            var from = p - at;
            Add(p, normal, 0.5f + 0.5f * MathF.Sin(MathF.Atan2(from.X, from.Y) * 3 + from.Length() * 90), 0.6f, 0.9f);
        });
    }

    private void AddPatch(Patch patch, Action<Vector3, Vector3> add)
    {
        int first = _vertices.Count;
        for (int i = 0; i < patch.Points.Count; i++) add(patch.Points[i], patch.Normals[i]);
        foreach (int corner in patch.Triangles) _indices.Add((ushort)(first + corner));
    }

    // ---- Vertices --------------------------------------------------------------------------------------------------

    private float Dice()
    {
        _seed = _seed * 1664525 + 1013904223;
        return (_seed >> 8) / (float)(1 << 24);
    }

    private void Add(Vector3 p, Vector3 normal, float across, float along, float open) => _vertices.Add(new()
    {
        Position = HeadShape.ToBody(p),
        Normal = normal,
        Bones = (uint)Bone.Head,
        Weights = 255,
        Region = (byte)BodyRegion.Hair,
        Open = (byte)(Math.Clamp(open, 0, 1) * 255),
        Girth = (byte)(across * 255),
        Along = (byte)(along * 255),
    });

    private void Triangle(int a, int b, int c)
    {
        var (first, second, third) = (_vertices[a], _vertices[b], _vertices[c]);
        var face = Vector3.Cross(second.Position - first.Position, third.Position - first.Position);
        if (face.LengthSquared() < 1e-16f) return;
        if (Vector3.Dot(face, first.Normal + second.Normal + third.Normal) > 0) (b, c) = (c, b);
        _indices.AddRange([(ushort)a, (ushort)b, (ushort)c]);
    }
}
