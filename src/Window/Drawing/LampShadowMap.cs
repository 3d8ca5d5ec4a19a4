using System.Numerics;
using Raylib_cs;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>The views of the additional lights, each in its own quarter of one texture: enough for shadows on the ground.</summary>
internal sealed class LampShadowMap
{
    public const int MaxCount = 3;
    private const int Quarter = ShadowMap.Size / 2;

    private readonly RenderTarget _frame = new(ShadowMap.Size, ShadowMap.Size, gray: true);

    public uint Cover => _frame.Color;
    /// <summary>The number of lights that currently cast shadows.</summary>
    public int Count { get; private set; }
    public Matrix4x4[] Matrices { get; } = new Matrix4x4[MaxCount];

    public void Begin(int count)
    {
        Count = Math.Min(MaxCount, count);
        if (Count == 0) return;
        _frame.Begin();
        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
    }

    /// <summary>The next objects are drawn from this light's point of view.</summary>
    public Matrix4x4 LookFrom(Sun sun, int lamp)
    {
        Rlgl.Viewport(lamp % 2 * Quarter, lamp / 2 * Quarter, Quarter, Quarter);
        return Matrices[lamp] = ShadowMap.LookFrom(sun, sun.Others[lamp]);
    }

    public void End()
    {
        if (Count > 0) RenderTarget.End();
    }
}
