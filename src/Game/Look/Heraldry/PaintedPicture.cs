using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>An image that is painted in the background on first request and kept until it is unloaded.</summary>
public sealed class PaintedPicture(Vector2 size, Action<SKCanvas, SKRect> paint)
{
    public static readonly Vector2 Square = new(128);

    private static readonly HostLocal<Dictionary<PaintedPicture, Work>> s_begun = new(() => []);

    private sealed class Work
    {
        public Sprite? Sprite;
        public bool IsDone;
        public readonly List<Action<Sprite?>> Waiting = [];
    }

    /// <summary>Returns true if there is nothing to wait for, or no image at all. Otherwise, the callback is called once the image is ready.</summary>
    public static bool GetOrLoad(PaintedPicture? picture, out Sprite? sprite, Action<Sprite?>? callback)
    {
        sprite = null;
        return picture?.GetOrLoad(out sprite, callback) ?? true;
    }

    private bool GetOrLoad(out Sprite? sprite, Action<Sprite?>? callback)
    {
        var begun = s_begun.Value;
        bool isNew = !begun.TryGetValue(this, out var work);
        if (work == null) begun[this] = work = new();
        sprite = work.Sprite;
        if (work.IsDone) return true;
        if (callback != null) work.Waiting.Add(callback);
        if (isNew) Begin(work);
        return false;
    }

    /// <summary>Returns whether there was anything to unload.</summary>
    public bool Unload() => s_begun.Value.TryGetValue(this, out var work) && work.IsDone && s_begun.Value.Remove(this);

    private void Begin(Work work)
    {
        var fit = Host.Current.Screen.Size / Canvas.Reference;
        Host.Current.Assets.Load(() => Paint(MathF.Min(fit.X, fit.Y)), (sprite, fault) =>
        {
            if (fault != null) Log.Error("A picture can't be painted.", fault);
            (work.Sprite, work.IsDone) = (sprite, true);
            foreach (var callback in work.Waiting) callback(sprite);
            work.Waiting.Clear();
        });
    }

    /// <summary>Paints the usual display size immediately; others are painted when they are first shown.</summary>
    private Sprite Paint(float scale)
    {
        var sprite = new Sprite(size.X, size.Y, paint);
        using var nowhere = SKSurface.Create(new SKImageInfo(1, 1));
        nowhere.Canvas.Scale(scale);
        sprite.Paint(nowhere.Canvas, new(0, 0, size.X, size.Y));
        return sprite;
    }
}
