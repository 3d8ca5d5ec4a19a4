/*
 * Builds the net of one goal in the constructor, then passes the state of the ball to the shader
 * before drawing. The mesh itself stays as it is, and the push happens in the shader.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The net of a goal, pushed out where the ball hits it.</summary>
internal sealed class GoalNetRenderer : MeshRenderer
{
    /// <summary>
    /// The offsets 0, 12 and 20 must match the fields of the vertices in GoalNetMesh.
    /// </summary>
    private static readonly VertexPart[] s_layout = [new(0, 3, NumberFormat.Float, 0), new(1, 2, NumberFormat.Float, 12), new(2, 1, NumberFormat.Float, 20)];
    private readonly ZadnaSiet _push;

    [SetsRequiredMembers]
    public GoalNetRenderer(ZadnaSiet push)
    {
        _push = push;
        var net = new GoalNetMesh(push.LeftSide ? -1 : 1);
        Mesh = Mesh.Of(net.Vertices, net.Indices, s_layout);
        Material = new("Stadium/net") { Blend = Blend.Transparent, TwoSided = true };
    }

    protected override void BeforeDrawing(Camera camera)
    {
        Values.Set("_BallPosition", new Vector4(_push.BallPosition, 0));
        Values.Set("_MoveNet", _push.MoveNet ? 1f : 0);
    }
}
