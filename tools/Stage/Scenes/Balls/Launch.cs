/*
 * Describes one kick as a value and carries it out. Draw picks the kind from the launch number and
 * the rest by chance; Kick puts a ball at the start and calls the ball method for that kind. How
 * Aim is read depends on the kind, so the two switches must agree on it.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Balls;

/// <summary>One kick of the ball.</summary>
/// <param name="Aim">The target: a point on the pitch, or yaw and elevation in degrees.</param>
/// <param name="Left">Towards the left goal.</param>
/// <param name="Top">From the corner at positive z.</param>
internal readonly record struct Launch(LaunchKind Kind, Vector3 From, Vector3 Aim, float Power, bool Left = false, bool Top = false)
{
    private const float Hands = 6, WeakestShot = 0.1f;
    private static readonly int s_kinds = Enum.GetValues<LaunchKind>().Length;

    /// <summary>All kinds of kicks in turn, from realistic positions.</summary>
    public static Launch Draw(int number)
    {
        // The seven kinds take turns: numbers 2 and 9 are both shots.
        var kind = (LaunchKind)(number % s_kinds);
        bool left = Chance.Value < 0.5f, top = Chance.Value < 0.5f;
        // Passes and throws may have no power at all, the others at least 0.1. The sign in ahead
        // turns positions towards the chosen goal.
        float power = Chance.Range(kind is LaunchKind.Pass or LaunchKind.Throw ? 0 : WeakestShot, 1f), ahead = left ? -1 : 1;
        var anywhere = new Vector3(Chance.Range(-90f, 90), 0, Chance.Range(-58f, 58));
        // Lies 20 to 70 units in front of the goal line that mouth is on, so shots and swipes go
        // to the nearer goal.
        var before = new Vector3(ahead * (PitchSize.GoalLine - Chance.Range(20f, 70)), 0, Chance.Range(-30f, 30));
        var mouth = new Vector3(ahead * PitchSize.GoalLine, 0, Chance.Range(-14f, 14));
        var near = anywhere + new Vector3(Chance.Range(-45f, 45), 0, Chance.Range(-45f, 45));
        // Pass, throw, shot and swipe aim at a point; penalty, corner and free kick put yaw and
        // elevation into Aim. A free kick has its x made positive and leaves Left unset.
        return kind switch
        {
            LaunchKind.Pass => new(kind, anywhere, near, power),
            LaunchKind.Throw => new(kind, new(anywhere.X, Hands, (top ? 1 : -1) * PitchSize.TouchLine),
                near with { Z = Chance.Range(10f, 60) * (top ? 1 : -1) }, power),
            LaunchKind.Shot => new(kind, before, mouth, power),
            LaunchKind.Swipe => new(kind, before, mouth, power),
            LaunchKind.Penalty => new(kind, new(ahead * PitchSize.PenaltySpot, 0, 0), new(Utils.RandomPenaltyShootingAngle(miss: false), 0), power, left),
            LaunchKind.Corner => new(kind, new(ahead * (PitchSize.GoalLine - 0.8f), 0, (top ? 1 : -1) * (PitchSize.TouchLine - 0.8f)),
                new(Utils.RandomCornerShootingAngle(), 0), power, left, top),
            _ => new(kind, before with { X = Math.Abs(before.X) }, new(Chance.Range(-20f, 20), Chance.Range(5f, 30), 0), power),
        };
    }

    /// <summary>
    /// The ball is released from its owner and parent and placed at From before the kick.
    /// </summary>
    public void Kick(Ball ball)
    {
        ball.GiveTo(null);
        ball.BlockAut(false);
        // Only a throw starts above the ground, at 6, and keeps its height; the others take the
        // ball's default.
        ball.SetPosition(From, useDefaultY: From.Y <= 0);
        ball.Parent = null;
        switch (Kind)
        {
            case LaunchKind.Pass or LaunchKind.Throw: ball.PassTo(Aim, Power, Kind == LaunchKind.Throw, updateMarker: true, updateStats: false); break;
            case LaunchKind.Shot: ball.ShootTo(Aim, Power, 1); break;
            case LaunchKind.Swipe: ball.SwipeShoot(Vector3.Normalize(Aim - From), Power, Vector3.DistanceSquared(Aim, From), gkMode: false); break;
            case LaunchKind.Penalty: ball.PenaltyShoot(Aim, Power, Left); break;
            case LaunchKind.Corner: ball.CornerShoot(Aim, Power, Left, Top); break;
            case LaunchKind.FreeKick: ball.FreeKickShoot(Aim, Power); break;
        }
    }
}
