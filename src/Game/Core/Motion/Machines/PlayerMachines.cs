/*
 * Puts the layers together into two state machines, each built when first asked for and then
 * shared by everyone who asks. Both have the same base and action layers in the same order and
 * differ in their idle and defending motions and in the layers at the end.
 */
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>All that footballers can do, and what makes them do it: one machine for field players, one for goalkeepers.</summary>
public static class PlayerMachines
{
    private static readonly Lazy<StateMachine> s_fieldPlayer = new(() => Machine(
        BaseLayer.Make(BodyClips.Get("idle"), BaseLayer.Jockeying), BallActionLayer.Make(), NoBallActionLayer.Make(),
        LimbLayers.Gestures(), LimbLayers.FirstTouch()));

    private static readonly Lazy<StateMachine> s_goalkeeper = new(() => Machine(
        BaseLayer.Make(BodyClips.Get("gk_idle"), GoalkeeperLayer.Ready), BallActionLayer.Make(), NoBallActionLayer.Make(),
        GoalkeeperLayer.Make(), LimbLayers.Hands()));

    public static StateMachine FieldPlayer => s_fieldPlayer.Value;
    public static StateMachine Goalkeeper => s_goalkeeper.Value;

    /// <summary>
    /// Other and CelebrationNumber start at -1, which is no state's id, so neither picks a state
    /// before it is set.
    /// </summary>
    private static StateMachine Machine(params AnimatorLayer[] layers) => new()
    {
        Layers = layers,
        Rest = pose => new BodyPose(pose).Stand(),
        Mirror = pose => new BodyPose(pose).Mirror(),
        Start = [(PlayerParameters.AnimationSpeed, 1), (PlayerParameters.Other, -1), (PlayerParameters.CelebrationNumber, -1)],
    };
}
