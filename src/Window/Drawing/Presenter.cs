using System.Numerics;
using Raylib_cs;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>
/// Brings the scene into the window. At low quality it is usually drawn there directly; otherwise to a render target of any size first, whose edges
/// are then smoothed and whose background is blurred if the camera asks for it.
/// </summary>
internal sealed class Presenter(SceneBrush brush) : IDisposable
{
    private const float Finest = 1.5f;

    private FramePicture? _frame;
    private uint _nothing;
    private bool _isApart;

    public void Begin(ViewSystem view, Camera camera)
    {
        float scale = view.Resolution ?? (view.Quality == Quality.High ? Finest : 1);
        _isApart = view.Quality > Quality.Low || scale != 1 || camera.IsSmooth;
        if (!_isApart) return;
        int width = Math.Max(1, (int)(Raylib.GetRenderWidth() * scale)), height = Math.Max(1, (int)(Raylib.GetRenderHeight() * scale));
        if (_frame?.Width != width || _frame.Height != height)
        {
            _frame?.Dispose();
            _frame = new(width, height);
        }
        _frame.Begin();
    }

    public void End(ViewSystem view, Camera camera)
    {
        if (!_isApart) return;
        FramePicture.End();
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        bool isSoft = camera.SharpUpTo > 0 && view.Quality == Quality.High;
        var program = brush.Program("View/present", isSoft ? "View/presentSoft" : "View/present", view.Quality);
        program.Use();
        program.SetPicture("picture", _frame!.Color);
        program.SetPicture("depth", _frame.Depth);
        program.Set("pixel", new Vector2(1f / _frame.Width, 1f / _frame.Height));
        program.Set("range", new Vector2(camera.Near, camera.Far));
        program.Set("sharpUpTo", camera.SharpUpTo);
        program.Set("size", _frame.Height / 720f);
        if (_nothing == 0) _nothing = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_nothing);
        PixelCount.Begin();
        Rlgl.DrawVertexArray(0, 3);
        PixelCount.End("View/present");
    }

    public void Dispose() => _frame?.Dispose();
}
