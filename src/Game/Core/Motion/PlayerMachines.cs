/*
 * Puts the layers of PlayerLayers and GoalkeeperLayers together into one machine for each kind of
 * player. Each is built on first use and kept, so everybody who asks gets the same StateMachine
 * and a change to it would reach them all.
 */
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>All that footballers can do, and what makes them do it: one machine for field players, one for goalkeepers.</summary>
public static class PlayerMachines
{
    private static readonly Lazy<StateMachine> s_fieldPlayer = new(() => Machine(
        PlayerLayers.Base(BodyClips.Get("idle"), PlayerLayers.Jockeying), PlayerLayers.BallActions(), PlayerLayers.NoBallActions(),
        PlayerLayers.Gestures(), PlayerLayers.FirstTouches()));

    private static readonly Lazy<StateMachine> s_goalkeeper = new(() => Machine(
        PlayerLayers.Base(BodyClips.Get("gk_idle"), GoalkeeperLayers.Ready), PlayerLayers.BallActions(), PlayerLayers.NoBallActions(),
        GoalkeeperLayers.Actions(), GoalkeeperLayers.Hands()));

    public static StateMachine FieldPlayer => s_fieldPlayer.Value;
    public static StateMachine Goalkeeper => s_goalkeeper.Value;

    /// <summary>
    /// An AnimationSpeed of 0 would hold the states that take their speed from it, so it starts at
    /// 1. The two at -1 match no id.
    /// </summary>
    private static StateMachine Machine(params AnimatorLayer[] layers) => new()
    {
        Layers = layers,
        Rest = pose => new BodyPose(pose).Stand(),
        Mirror = pose => new BodyPose(pose).Mirror(),
        Start = [(PlayerParameters.AnimationSpeed, 1), (PlayerParameters.Other, -1), (PlayerParameters.CelebrationNumber, -1)],
    };
}
