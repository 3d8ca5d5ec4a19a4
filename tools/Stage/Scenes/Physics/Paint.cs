using SkiaSharp;
using Vantrel.Engine;

namespace Vantrel.Stage.Scenes.Physics;

/// <summary>The colour of an object's colliders.</summary>
internal sealed class Paint(SKColor color) : Component
{
    public SKColor Color { get; set; } = color;
}
