/*
 * Compares a first-time shot with a shot after a run, by swipe and by key, with and without
 * defenders. Play runs ShootAll for the eight combinations, two at a time; ShootAll keeps its
 * tallies in locals until it writes one line to Figures. A round places the players, passes or
 * runs, then swipes or charges until the ball is shot, and IsGoal follows the flight. Host and
 * match outlive a round while play stays open; otherwise the next round starts new ones.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Kickvale.UI;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// At the edge of the penalty area, the user passes to a team-mate beside him, who shoots first time into the corner that the goalkeeper leaves open. For comparison,
/// he also runs there with the ball and shoots. Every shot is well timed. Measures how many are goals, with a defender at his heels and another one in front of the
/// goal, and with only the goalkeeper.
/// </summary>
internal sealed class FirstTimeDrill : MatchDrill
{
    private const int Rounds = 100, Settles = 200, Reacts = 8, Looks = 8, Longest = 150, Flies = 120;
    private const float FarAway = -60, InsidePost = 9, Chases = 4, Covers = 12, SwipesBefore = 4, ChargesBefore = 10;

    public override void Play(int seed)
    {
        bool[] both = [false, true];
        var kinds = from isPassed in both from isSwiped in both from isDefended in both select (isPassed, isSwiped, isDefended);
        Parallel.ForEach(kinds, new() { MaxDegreeOfParallelism = 2 }, kind => ShootAll(seed, kind.isPassed, kind.isSwiped, kind.isDefended));
    }

    private void ShootAll(int seed, bool isPassed, bool isSwiped, bool isDefended)
    {
        var random = new Random(seed);
        Host? host = null;
        Kickvale.Game match = null!;
        bool isShot = false;
        int shots = 0, goals = 0, saves = 0, wide = 0;
        for (int round = 0; round < Repeats(Rounds); round++)
        {
            if (host is null)
            {
                host = new(new() { Seed = seed + round, FixedLoadTimes = true });
                Settings.ToggleSwipe(isSwiped);
                match = StartMatch(host, isShown: true, length: 1);
                // Added once per host, not per round. The test of IsPassed keeps the pass itself
                // from counting as the shot.
                PhysicsBallMovement.BallTrajectory.Add(_ => isShot |= Ball.Instance is { IsPassed: false });
            }
            Team mine = match.HumanTeam!, others = match.OtherTeam(mine)!;
            SoccerPlayer passer = mine.Players[9]!, mate = mine.Players[10]!, man = isPassed ? mate : passer;
            var ball = Ball.Instance!;
            float ahead = mine.FieldSide == FieldSide.Left ? 1 : -1, side = round % 2 * 2 - 1, length = random.Next(20, 31), middle = random.Next(-5, 6);
            // The two places lie on either side of middle, and side swaps them every round. With
            // side 1, length 24 and middle 2, from is at Z -10 and to at 14.
            Vector3 from = Place(random.Next(28, 37), middle - side * length / 2), to = Place(random.Next(26, 35), middle + side * length / 2);
            match.UIGameTime.SetGameTime(0, 0);
            for (int i = 0; i < Settles; i++)
            {
                Put(passer, from, ahead);
                Put(mate, isPassed ? to : new(ahead * FarAway, 0, 0), ahead);
                if (!passer.HasBall) GiveTo(passer);
                match.SwitchControlledPlayer(passer, ignoreTimer: true, force: true);
                Run();
            }
            isShot = false;
            if (isPassed)
            {
                passer.PassBall(mate, overridePassPosition: true, to);
                // A swipe waits until the passer no longer has the ball; the key does not. Both
                // then allow 8 frames to react.
                for (int i = 0; isSwiped && i < Longest && passer.HasBall; i++) Run();
                for (int i = 0; i < Reacts; i++) Run();
            }
            else
            {
                // Multiplied by side, the distance left along Z is positive whichever way he runs.
                // With 6 to go he runs on for a swipe (limit 4), but has already left the loop for
                // the key (limit 10), whose charge takes time.
                for (int i = 0; i < Longest && man.HasBall && (to.Z - man.Position.Z) * side > (isSwiped ? SwipesBefore : ChargesBefore); i++)
                {
                    Steer(host, to - man.Position);
                    Run();
                }
            }
            var target = new Vector3(ahead * PitchSize.GoalLine, 0, MathF.CopySign(InsidePost, others.Branka!.OpenSide(to).Z));
            // After a pass the ball may still be on its way, so the swipe starts at the shooter
            // instead.
            if (isSwiped) Swipe(host, isPassed ? man.Position : ball.Position, target);
            bool isCharging = !isSwiped;
            for (int i = 0; i < Longest && !isShot && ball.Holder?.ParentTeam != others; i++)
            {
                if (isCharging && i % Looks == 0) host.Input.ReportStick(Vector2.Normalize(OnScreen(target) - OnScreen(man.Position)));
                // The first two frames hold the key whatever the power reads; after that it is let
                // go once the power reaches BestShot, and &= keeps it from being pressed again.
                // The right side is evaluated in swipe rounds too, so PowerBooster must exist
                // there as well.
                isCharging &= i < 2 || PlayerInputManager.Instance!.PowerBooster!.ShotPower < PowerBooster.BestShot;
                if (!isSwiped) host.Input.ReportKey(Key.PadWest, isCharging);
                Run();
            }
            // The loop can end during the charge, for instance when the other team gets the ball,
            // and a key left down would reach into the next round.
            host.Input.ReportKey(Key.PadWest, false);
            host.Input.ReportStick(default);
            if (isShot)
            {
                shots++;
                bool? isGoal = IsGoal();
                // Tested first, so a parried ball that goes in is a goal. A shot with neither a
                // verdict nor a save, such as one that a defender picks up, is in shots but in no
                // other tally.
                if (isGoal == true) goals++;
                else if (ball.WasParried || ball.Holder == others.Brankar) saves++;
                else if (isGoal == false) wide++;
            }
            // A match whose play has stopped is dropped, and the next round starts one with a
            // different seed.
            if (match is { IsInPlay: true, Moment: Moment.Open }) continue;
            host.Dispose();
            host = null;

            Vector3 Place(float fromLine, float aside) => new(ahead * (PitchSize.GoalLine - fromLine), 0, aside);

            bool? IsGoal()
            {
                for (int i = 0; i < Flies && !ball.HasOwner; i++)
                {
                    Run();
                    if (GoesIn(ball, others.Branka!) is { } isGoal) return isGoal;
                }
                return null;
            }

            void Run()
            {
                foreach (var player in match.AllPlayers)
                {
                    if (player.Type == FieldObjectType.Goalkeeper || player == passer || player == mate) continue;
                    // The defenders' places depend on the spot of the shot, not on the shooter,
                    // and are renewed before each frame: one is 4 behind it and 4 further from the
                    // passer, the other 12 before the goal line, towards the passer's side.
                    if (isDefended && player == others.Players[2]) player.SetPosition(to + new Vector3(-ahead * Chases, 0, side * Chases), useDefaultY: true);
                    else if (isDefended && player == others.Players[3]) player.SetPosition(Place(Covers, -side * Covers), useDefaultY: true);
                    else player.SetPosition(new(ahead * FarAway, 0, player.Position.Z), useDefaultY: true);
                }
                host.Frame();
            }
        }
        host?.Dispose();
        string name = $"{(isPassed ? "first time" : "after a run")}, {(isSwiped ? "swipe" : "key")}, {(isDefended ? "defenders near" : "only the goalkeeper")}";
        lock (Figures) Figures[name] = $"goals {100 * goals / Math.Max(1, shots)} % of {shots} shots, {saves} saved, {wide} wide";
    }
}
