/*
 * Renders the scene from the sun into a depth and a cover texture. Begin computes Matrix, binds
 * and clears the target and sets the drawing state; the caller then draws the casters with Matrix
 * and calls End. Shaders need Matrix together with the textures, as it leads from the world to a
 * place in them.
 */
using System.Numerics;
using Raylib_cs;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>What the sun sees: how deep for bodies, and whether there is anything at all for the ground.</summary>
internal sealed unsafe class ShadowPicture
{
    public const int Size = 2048;
    private const float Height = 80;
    private readonly uint _frame;

    public ShadowPicture()
    {
        Cover = Rlgl.LoadTexture(null, Size, Size, PixelFormat.UncompressedGrayscale, 1);
        Rlgl.TextureParameters(Cover, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(Cover, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Depth = Rlgl.LoadTextureDepth(Size, Size, false);
        _frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(_frame, Cover, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(_frame, Depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        if (!Rlgl.FramebufferComplete(_frame)) Log.Warn("This graphics card can't draw shadows.");
    }

    public uint Cover { get; }
    public uint Depth { get; }
    public Matrix4x4 Matrix { get; private set; } = Matrix4x4.Identity;

    public void Begin(Sun sun)
    {
        Matrix = LookFrom(sun, -sun.Object.Forward);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        // End does not undo the depth test, blending and culling set here, so that is left to the
        // caller.
        Rlgl.DisableBackfaceCulling();
    }

    /// <summary>What a far light sees of the place where shadows are wanted.</summary>
    public static Matrix4x4 LookFrom(Sun sun, Vector3 towardsLight)
    {
        // Moves in whole texels, so that edges do not crawl.
        float texel = sun.ShadowRadius * 2 / Size * 8;
        // The centre moves in steps of eight texels. With a radius of 32 a step is 64 / 2048 * 8 =
        // 0.25, so 10.3 becomes 10.25. The radius must be above zero, since it is a divisor here
        // and below.
        var centre = new Vector3(MathF.Round(sun.ShadowCentre.X / texel) * texel, 0, MathF.Round(sun.ShadowCentre.Z / texel) * texel);
        // The conjugate is the reverse rotation, which turns the world into the light's space.
        var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Geometry.LookAlong(-towardsLight, Vector3.UnitZ)));
        float scale = 1 / sun.ShadowRadius;
        // Sideways, one ShadowRadius from the centre becomes 1, the edge of the picture. Depth
        // becomes z / 80 - 1, so 0, 80 and 160 land on -1, 0 and 1.
        return Matrix4x4.CreateTranslation(-centre - towardsLight * Height) * turn * new Matrix4x4(scale, 0, 0, 0, 0, scale, 0, 0, 0, 0, 1 / Height, 0, 0, 0, -1, 1);
    }

    public static void End()
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Rlgl.GetFramebufferWidth(), Rlgl.GetFramebufferHeight());
    }
}
