using System.Numerics;
using Raylib_cs;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>
/// Brings the scene into the window. At low quality it is usually drawn there directly; otherwise to a render target of any size first, whose edges
/// are then smoothed and whose background is blurred if the camera asks for it.
/// </summary>
internal sealed class Presenter(MeshDrawer meshes) : IDisposable
{
    private const float Finest = 1.5f;

    private RenderTarget? _target;
    private uint _emptyVertexArray;
    private bool _usesTarget;

    public void Begin(ViewSystem view, Camera camera)
    {
        float scale = view.Resolution ?? (view.Quality == Quality.High ? Finest : 1);
        _usesTarget = view.Quality > Quality.Low || scale != 1 || camera.IsSmooth;
        if (!_usesTarget) return;
        int width = Math.Max(1, (int)(Raylib.GetRenderWidth() * scale)), height = Math.Max(1, (int)(Raylib.GetRenderHeight() * scale));
        if (_target?.Width != width || _target.Height != height)
        {
            _target?.Dispose();
            _target = new(width, height);
        }
        _target.Begin();
    }

    public void End(ViewSystem view, Camera camera)
    {
        if (!_usesTarget) return;
        RenderTarget.End();
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        bool isSoft = camera.SharpUpTo > 0 && view.Quality == Quality.High;
        var program = meshes.Program("View/present", isSoft ? "View/presentSoft" : "View/present", view.Quality);
        program.Use();
        program.SetTexture("picture", _target!.Color);
        program.SetTexture("depth", _target.Depth);
        program.Set("pixel", new Vector2(1f / _target.Width, 1f / _target.Height));
        program.Set("range", new Vector2(camera.Near, camera.Far));
        program.Set("sharpUpTo", camera.SharpUpTo);
        program.Set("size", _target.Height / 720f);
        if (_emptyVertexArray == 0) _emptyVertexArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_emptyVertexArray);
        PixelCounter.Begin();
        Rlgl.DrawVertexArray(0, 3);
        PixelCounter.End("View/present");
    }

    public void Dispose() => _target?.Dispose();
}
