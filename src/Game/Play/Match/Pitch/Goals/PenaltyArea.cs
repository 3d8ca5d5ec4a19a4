/*
 * Filters the trigger events of the area zone that GoalTemplate builds; entering and leaving pass
 * the same test.
 */
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>Notifies a goal when the ball enters or leaves its penalty area.</summary>
internal sealed class PenaltyArea : Component, ITriggerListener
{
    public required Branka Branka { get; init; }

    public void OnTriggerEnter(Collider own, Collider other)
    {
        if (Counts(other)) Branka.OnPenaltyAreaEnter(other.Object);
    }

    public void OnTriggerExit(Collider own, Collider other)
    {
        if (Counts(other)) Branka.OnPenaltyAreaExit(other.Object);
    }

    /// <summary>
    /// The var pattern matches anything and only names the scene. While IsPenalty is set, the rules
    /// decide whether the ball counts.
    /// </summary>
    private static bool Counts(Collider other) =>
        other.Object.Layer == Layers.Ball && GameBase.Current is var scene && (!scene.IsPenalty || scene.Rules.AreaCountsAtPenalties);
}
