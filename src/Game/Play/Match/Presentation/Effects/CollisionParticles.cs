/*
 * Puts its particle system at the contact point and plays it when the other object is on the ball
 * or prop layer.
 */
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Particles that fly off where a ball or a prop hits something.</summary>
internal sealed class CollisionParticles : Component, IContactListener
{
    private const int Striking = 1 << Layers.Ball | 1 << Layers.Prop;

    public required ParticleSystem Particles { get; init; }

    /// <summary>
    /// The mask has one bit per layer number, so a layer passes if its own bit is set.
    /// </summary>
    public static bool CheckLayers(int layer) => (Striking & 1 << layer) != 0;

    void IContactListener.OnContact(in Contact contact)
    {
        if (!CheckLayers(contact.Other.Object.Layer)) return;
        Particles.Object.WorldPosition = contact.Point;
        Particles.Play();
    }
}
