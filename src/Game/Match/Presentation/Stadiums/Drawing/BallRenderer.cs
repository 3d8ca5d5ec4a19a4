using System.Diagnostics.CodeAnalysis;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The ball as it is seen. Its stars tell how it spins.</summary>
public sealed class BallRenderer : MeshRenderer
{
    private static readonly Material s_skin = new("Stadium/ball") { Shadow = "View/plain" };

    [SetsRequiredMembers]
    public BallRenderer() => (Mesh, Material) = (Engine.View.Shapes.Ball, s_skin);
}
