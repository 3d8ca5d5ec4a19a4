using System.Numerics;

namespace Vantrel.Engine;

/// <summary>The display surface, in pixels.</summary>
public sealed class Screen
{
    public Vector2 Size { get; private set; } = new(1280, 720);
    /// <summary>Pixels per desktop unit: 2 on a high-density screen.</summary>
    public float Density { get; private set; } = 1;
    public float Aspect => Size.X / Size.Y;
    public Signal Changed { get; } = new();

    public void Resize(Vector2 size, float density = 1)
    {
        if (size.X < 1 || size.Y < 1 || (size == Size && density == Density)) return;
        (Size, Density) = (size, density);
        Changed.Raise();
    }
}
