using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Tells all shaders how the grass in this stadium grows and has been mown.</summary>
internal sealed class GrassLook : Component
{
    public required Texture Grass { get; init; }
    public required Vector2 Mown { get; init; }

    private static ShaderValues Shared => Host.Current.System<ViewSystem>().Shared;

    protected override void OnEnabled()
    {
        var shared = Shared;
        shared.Set("grass", Grass);
        shared.Set("mown", Mown);
    }

    protected override void OnDisabled() => Shared.Drop(Grass);
}
