using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A picture that is painted in the background when somebody first asks for it, and kept until it is given back.</summary>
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

    /// <summary>None until it has been painted.</summary>
    public Sprite? Loaded => s_begun.Value.GetValueOrDefault(this)?.Sprite;

    /// <summary>True where there is nothing to wait for, also where there is no picture at all. Otherwise everybody who gave a callback hears when it is there.</summary>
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

    /// <summary>Answers whether there was something to give back.</summary>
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

    /// <summary>The size in which it is mostly shown is painted at once, others when they are first seen.</summary>
    private Sprite Paint(float scale)
    {
        var sprite = new Sprite(size.X, size.Y, paint);
        using var nowhere = SKSurface.Create(new SKImageInfo(1, 1));
        nowhere.Canvas.Scale(scale);
        sprite.Paint(nowhere.Canvas, new(0, 0, size.X, size.Y));
        return sprite;
    }
}
