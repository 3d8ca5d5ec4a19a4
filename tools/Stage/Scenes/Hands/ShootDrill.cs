/*
 * Shoots from twenty fixed spots at the far side, the near side and the middle of the goal, once
 * with the stick and once with keys, and reports accuracy and goals. For each of these six
 * combinations ShootAll starts a match of its own with the same seed. At each spot it holds the
 * shooter in place, turns him, charges the shot, waits for the launch and then follows the ball.
 * Its frames all pass through the local Run, which keeps the other field players away, so a call
 * to host.Frame beside it would let them back in.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// Shots in front of a goal with a goalkeeper, seen through the match camera. He points the stick, or the nearest arrow keys, from the ball to
/// where he sees a post or the middle of the goal. Measures where the ball crosses the line, and how many shots the goalkeeper doesn't save.
/// </summary>
internal sealed class ShootDrill : MatchDrill
{
    private const int Settles = 180, Turns = 12, Charges = 18, Looks = 12, Longest = 60, Flies = 90;
    private const float FarAway = -60, InsidePost = 9.5f, Near = 16, BeforeLine = 1.5f, Height = PitchSize.GoalHeight;

    // From the goal line and from the middle.
    private static readonly Vector2[] s_spots =
    [
        new(12, 0), new(12, 10), new(12, -10), new(16, 5), new(16, -5), new(16, 18), new(16, -18), new(20, 0), new(20, 12), new(20, -12),
        new(26, 6), new(26, -6), new(26, 20), new(26, -20), new(32, 0), new(32, 12), new(32, -12), new(36, 22), new(36, -22), new(38, 5),
    ];

    public override void Play(int seed)
    {
        foreach (bool byKeys in (ReadOnlySpan<bool>)[false, true])
        {
            foreach (var (name, aim) in (ReadOnlySpan<(string, float)>)[("far side", -1), ("near side", 1), ("middle", 0)])
            {
                ShootAll(seed, $"{(byKeys ? "keys" : "stick")}, {name}", aim, byKeys);
            }
        }
    }

    private void ShootAll(int seed, string name, float aim, bool byKeys)
    {
        using var host = new Host(new() { Seed = seed, FixedLoadTimes = true });
        Settings.ToggleSwipe(false);
        var match = StartMatch(host, isShown: true);
        var man = match.HumanTeam!.Players[9]!;
        var keeper = match.OtherTeam(match.HumanTeam)!.Brankar!;
        float ahead = match.HumanTeam.FieldSide == FieldSide.Left ? 1 : -1;
        BallLaunch? shot = null;
        // Keeps the first launch after shot was last set to null; later ones are ignored until it
        // is cleared again.
        PhysicsBallMovement.BallTrajectory.Add(launch => shot ??= launch);
        List<float> off = [], delays = [], past = [];
        int there = 0, goals = 0, near = 0, nearGoals = 0;
        foreach (var spot in s_spots)
        {
            // The near side is the one on which the spot lies: from (16, -18), near aims at -9.5
            // and far at 9.5. Spots in the middle count as lying on the positive side.
            float wanted = aim * InsidePost * (spot.Y < 0 ? -1 : 1);
            var target = new Vector3(ahead * PitchSize.GoalLine, 0, wanted);
            Steer(host, default, byKeys);
            for (int i = 0; i < Settles; i++)
            {
                // He is put back in every frame, so he stands at the spot with the ball when the
                // attempt begins, whatever happened after the last shot.
                Put(man, new(ahead * (PitchSize.GoalLine - spot.X), 0, spot.Y), ahead);
                if (!man.HasBall) GiveTo(man);
                match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
                Run();
            }
            var shoot = byKeys ? Key.K : Key.PadWest;
            for (int i = 0; i < Turns + Charges; i++)
            {
                // He aims in frames 0, 12 and 24, the last two while the shot charges. The
                // direction is taken on the screen, since that is what a user sees and steers by.
                if (i % Looks == 0) Steer(host, OnScreen(target) - OnScreen(Ball.Instance!.Position), byKeys);
                host.Input.ReportKey(shoot, i >= Turns);
                Run();
            }
            host.Input.ReportKey(shoot, false);
            // Drops whatever was launched before the key came up, so the wait below sees only this
            // shot.
            shot = null;
            int delay = 0;
            for (; shot == null && delay < Longest; delay++) Run();
            // Without a launch the spot adds nothing to the lists, but it still counts in the
            // percentages that are taken over all spots.
            if (shot is not { } known) continue;
            // Follows the launch in a straight line to the goal line. From 20 units before it and
            // Z = 4, with a velocity of 40 along X and 10 along Z, the ball crosses at 4 + 20 * 10
            // / 40 = 9.
            float z = known.From.Z + (target.X - known.From.X) * known.Velocity.Z / known.Velocity.X;
            // For the middle, wanted is 0 and the product is never negative, so any place between
            // the posts counts.
            if (MathF.Abs(z) < PitchSize.GoalWidth / 2 && z * wanted >= 0) there++;
            bool isNear = spot.Length() < Near * PitchSize.PerMetre;
            if (isNear) near++;
            off.Add(MathF.Abs(z - wanted));
            past.Add(MathF.Abs(z - keeper.Position.Z));
            delays.Add(delay);
            // The next attempt begins before the referee sees the goal.
            for (int i = 0; i < Flies && !IsOver(); i++) Run();
            // A ball that somebody holds is no goal, even behind this line; that leaves out the
            // ones the goalkeeper catches.
            if (Ball.Instance is { HasOwner: false, Position: var end } && end.X * ahead > PitchSize.GoalLine - BeforeLine
                && MathF.Abs(end.Z) < PitchSize.GoalWidth / 2
                && end.Y < Height)
            {
                goals++;
                if (isNear) nearGoals++;
            }
        }
        Tell($"{name}: goals, %", 100.0 * goals / s_spots.Length, 0);
        Tell($"{name}: goals from less than {Near} m, %", 100.0 * nearGoals / Math.Max(1, near), 0);
        Tell($"{name}: in that part of the goal, %", 100.0 * there / s_spots.Length, 0);
        Tell($"{name}: off by", off);
        Tell($"{name}: from the goalkeeper", past);
        Tell($"{name}: frames until the ball leaves", delays, 0);

        bool IsOver() => Ball.Instance is { HasOwner: true } || Ball.Instance!.Position.X * ahead > PitchSize.GoalLine - BeforeLine;

        void Run()
        {
            foreach (var player in match.AllPlayers)
            {
                if (player.Type != FieldObjectType.Goalkeeper && player != man) player.SetPosition(new(ahead * FarAway, 0, player.Position.Z), useDefaultY: true);
            }
            host.Frame();
        }
    }

    private static void Steer(Host host, Vector2 push, bool byKeys)
    {
        // Normalizing a zero vector would give NaN, so no push is passed on as it is.
        var way = push == default ? push : Vector2.Normalize(push);
        if (byKeys)
        {
            const float half = 0.383f;
            host.Input.ReportKey(Key.D, way.X > half);
            host.Input.ReportKey(Key.A, way.X < -half);
            host.Input.ReportKey(Key.W, way.Y > half);
            host.Input.ReportKey(Key.S, way.Y < -half);
            return;
        }
        host.Input.ReportStick(way);
    }
}
