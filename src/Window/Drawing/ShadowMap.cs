using System.Numerics;
using Raylib_cs;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>The view from the sun: its depth for shadows on bodies, and whether there is anything at all for shadows on the ground.</summary>
internal sealed class ShadowMap
{
    public const int Size = 2048;
    private const float Height = 80;

    private readonly RenderTarget _frame = new(Size, Size, gray: true);

    public uint Cover => _frame.Color;
    public uint Depth => _frame.Depth;
    public Matrix4x4 Matrix { get; private set; } = Matrix4x4.Identity;

    public void Begin(Sun sun)
    {
        Matrix = LookFrom(sun, -sun.Object.Forward);
        _frame.Begin();
        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
    }

    /// <summary>The view from a distant light onto the area where shadows are needed.</summary>
    public static Matrix4x4 LookFrom(Sun sun, Vector3 towardsLight)
    {
        // Moves in whole texels, so that shadow edges don't crawl.
        float texel = sun.ShadowRadius * 2 / Size * 8;
        var centre = new Vector3(MathF.Round(sun.ShadowCentre.X / texel) * texel, 0, MathF.Round(sun.ShadowCentre.Z / texel) * texel);
        var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Geometry.LookAlong(-towardsLight, Vector3.UnitZ)));
        float scale = 1 / sun.ShadowRadius;
        return Matrix4x4.CreateTranslation(-centre - towardsLight * Height) * turn * new Matrix4x4(scale,
            0, 0, 0, 0, scale, 0, 0, 0, 0, 1 / Height, 0, 0, 0, -1, 1);
    }
}
