/*
 * Creates a flat pitch object that carries the given component and has a ball as its child. The
 * box is 2 high and centred at -1, so its top lies at height 0.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Balls;

/// <summary>Endless grass with a ball on it.</summary>
internal static class Lawn
{
    private const float Endless = 2000;

    public static GameObject Create(Component work) => new("lawn")
    {
        Layer = Layers.Pitch,
        Tag = Kickvale.Core.RavaroTag,
        Components = [new BoxCollider { Center = -Vector3.UnitY, Size = new(Endless, 2, Endless), Material = PitchTemplate.Grass }, work],
        Children = [BallTemplate.Create()],
    };
}
