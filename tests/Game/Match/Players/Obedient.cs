/*
 * Takes the place of a real controller so that a test can read back what a player was told to do:
 * each command adds one word to Orders, moves nothing and plays no animation.
 */
using System.Numerics;

namespace Vantrel.Kickvale.Tests;

/// <summary>A controller that only records its commands.</summary>
internal sealed class Obedient : AbstractController
{
    public List<string> Orders { get; } = [];
    public Vector3 Goal { get; private set; }
    public float Pace { get; set; }

    public override BallOwner GetPlayerComponent => Object.Need<SoccerPlayer>();
    public override bool CanPass => true;
    public override bool CanShoot => true;
    public override bool CanTackle => true;
    public override bool CanBeTackled => true;
    /// <summary>
    /// The speed is whatever the test sets in Pace, as nothing here moves.
    /// </summary>
    public override float RealAvgSpeed => Pace;
    public override (float Distance, float Time)? TackleReach(bool slide) => (1.5f, 0.4f);

    public override bool MovePlayerTo(Vector3 dest, bool allowSprint, bool isDirection, Action? callback = null)
    {
        // Goal keeps only the latest value, which is a direction and not a place when the order
        // reads "direction". The callback is never called.
        Goal = dest;
        Orders.Add(isDirection ? "direction" : "move");
        return true;
    }

    public override void PassAnim(Vector3 target, float angle) => Orders.Add("pass");
    public override void ShootAnim(Vector3 target) => Orders.Add("shoot");
    public override void TackleAnim(bool slide) => Orders.Add("tackle");
}
