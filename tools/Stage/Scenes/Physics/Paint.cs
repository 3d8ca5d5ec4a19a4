using SkiaSharp;
using Vantrel.Engine;

namespace Vantrel.Stage.Scenes.Physics;

/// <summary>The colour in which a thing's colliders are shown.</summary>
internal sealed class Paint(SKColor color) : Component
{
    public SKColor Color { get; set; } = color;
}
