/*
 * Play shoots with each combination of input and aim, two at a time, each in ShootAll with a host
 * of its own. A round puts the man and the ball in place, lets him run in, shoots and lets IsGoal
 * follow the ball. The local Run clears the field before each frame that it advances, and the
 * threads share only Figures here, which they lock.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Kickvale.UI;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// The user's player has only the goalkeeper ahead, sprints towards him and shoots with perfect timing: with the stick and key, or by swiping. Measures how many
/// are goals, by distance and part of the goal.
/// </summary>
internal sealed class AloneDrill : MatchDrill
{
    private const int Rounds = 60, Settles = 180, Looks = 8, Longest = 100, Flies = 120, Second = 60;
    private const float FarAway = -60, RunsIn = 34, InsidePost = 9, FarAhead = 6;
    /// <summary>How long before the place he begins to shoot, so that the ball leaves there.</summary>
    private const float SwipesBefore = 4, ChargesBefore = 10;

    private static readonly int[] s_metres = [14, 17, 20];
    private static readonly float[] s_besides = [0, 8, -8, 18, -18];

    private enum Aim { Near, Far }

    public override void Play(int seed)
    {
        var kinds = from isSwiped in (bool[])[false, true] from aim in Enum.GetValues<Aim>() select (isSwiped, aim);
        Parallel.ForEach(kinds, new() { MaxDegreeOfParallelism = 2 }, kind => ShootAll(seed, kind.isSwiped, kind.aim));
    }

    private void ShootAll(int seed, bool isSwiped, Aim aim)
    {
        using var host = new Host(new() { Seed = seed, FixedLoadTimes = true });
        Settings.ToggleSwipe(isSwiped);
        var match = StartMatch(host, isShown: true, length: 1);
        Team mine = match.HumanTeam!, others = match.OtherTeam(mine)!;
        var man = mine.Players[9]!;
        var ball = Ball.Instance!;
        bool isShot = false;
        // Any new trajectory sets the flag, so it is cleared again just before each shot.
        PhysicsBallMovement.BallTrajectory.Add(_ => isShot = true);
        float ahead = mine.FieldSide == FieldSide.Left ? 1 : -1;
        foreach (int metres in s_metres)
        {
            int shots = 0, goals = 0;
            for (int round = 0; round < Repeats(Rounds); round++)
            {
                float beside = s_besides[round % s_besides.Length], away = metres * PitchSize.PerMetre;
                // The spot lies at the distance "away" from the middle of the goal, not from the
                // goal line: with away 17 and beside 8 it is 15 in front of the line. The distance
                // must exceed each value in s_besides, or the root is not a number.
                var spot = new Vector3(ahead * (PitchSize.GoalLine - MathF.Sqrt(away * away - beside * beside)), 0, beside);
                // The near post is the one on his side, and Far turns the sign round. Straight in
                // front there is no such side, so even rounds take -1 and odd ones 1.
                float post = (beside != 0 ? MathF.Sign(beside) : round % 2 * 2 - 1) * (aim == Aim.Near ? 1 : -1);
                var target = new Vector3(ahead * PitchSize.GoalLine, 0, post * InsidePost);
                match.UIGameTime.SetGameTime(0, 0);
                // He starts half as far out again, so that he runs in at an angle: for beside 8 he
                // starts at 12.
                var start = spot + new Vector3(-ahead * RunsIn, 0, beside / 2);
                // He is put back in each frame, as he would otherwise move while the others and
                // the ball settle.
                for (int i = 0; i < Settles; i++)
                {
                    Put(man, start, ahead);
                    if (!man.HasBall) GiveTo(man);
                    match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
                    Run();
                }
                man.Controller!.ResetSprintStamina();
                host.Input.ReportKey(Key.PadRightShoulder, true);
                while (man.HasBall && (spot.X - man.Position.X) * ahead > (isSwiped ? SwipesBefore : ChargesBefore))
                {
                    // Aims past the spot, so that the direction stays steady as he comes close to
                    // it.
                    Steer(host, spot + new Vector3(ahead * FarAhead, 0, 0) - man.Position);
                    Run();
                }
                isShot = false;
                if (isSwiped)
                {
                    host.Input.ReportKey(Key.PadRightShoulder, false);
                    Swipe(host, ball.Position, target);
                }
                bool isCharging = !isSwiped;
                for (int i = 0; i < Longest && man.HasBall && !isShot; i++)
                {
                    if (isCharging && i % Looks == 0) host.Input.ReportStick(Vector2.Normalize(OnScreen(target) - OnScreen(ball.Position)));
                    // The first two frames hold the key whatever ShotPower says; after that it is
                    // held until the power reaches BestShot. Once false, it stays false, so the
                    // key isn't pressed a second time.
                    isCharging &= i < 2 || PlayerInputManager.Instance!.PowerBooster!.ShotPower < PowerBooster.BestShot;
                    host.Input.ReportKey(Key.PadWest, isCharging);
                    Run();
                }
                host.Input.ReportKey(Key.PadWest, false);
                host.Input.ReportKey(Key.PadRightShoulder, false);
                host.Input.ReportStick(default);
                // Otherwise, the goalkeeper has taken the ball off his feet.
                if (!isShot) continue;
                shots++;
                if (IsGoal()) goals++;
            }
            // The share is of the shots, not the rounds, as rounds without a shot are skipped. Max
            // avoids a division by zero if there were none.
            lock (Figures) Figures[$"{(isSwiped ? "swipe" : "key")}, {aim}, {metres} m"] = $"goals {100 * goals / Math.Max(1, shots)} % of {shots} shots";
        }

        bool IsGoal()
        {
            for (int i = 0; i < Flies && !ball.HasOwner; i++)
            {
                Run();
                // Null means that it isn't decided yet. If the ball gets an owner or the frames
                // run out first, it is no goal.
                if (GoesIn(ball, others.Branka!) is { } isGoal) return isGoal;
            }
            return false;
        }

        void Run()
        {
            foreach (var player in match.AllPlayers)
            {
                // Repeated before each frame, because they would run back into play. Both
                // goalkeepers stay where they are.
                if (player.Type != FieldObjectType.Goalkeeper && player != man) player.SetPosition(new(ahead * FarAway, 0, player.Position.Z), useDefaultY: true);
            }
            host.Frame();
        }
    }
}
