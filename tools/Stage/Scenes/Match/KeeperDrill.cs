/*
 * Runs a shooting session against one goalkeeper as a coroutine. OnStart sets up both teams and
 * has Shoot started by the callback that creates the players. Each round of Shoot places the ball,
 * shoots with random aim, power and kind of input, and then watches the shot frame by frame. The
 * overrides Goal, BehindGoal and Aut report the end of a shot only through _result, which that
 * loop checks along with the goalkeeper's hold on the ball. Count then sorts the shot into the
 * tallies and raises _shots, which ends the session at Shots.
 */
using System.Globalization;
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Stage.Scenes.Ai;

namespace Vantrel.Stage.Scenes.Match;

/// <summary>
/// Shoots at a goalkeeper from everywhere in front of his goal. Counts saves by input, distance, place and power, and lists when each shot was
/// taken, so that it can be filmed.
/// </summary>
internal sealed class KeeperDrill : TeamGame, IDescribesState
{
    /// <summary>
    /// Width is the sideways limit at Farthest only. Shoot scales it with the distance, so at 30
    /// the ball lies at most 45 * 30 / 95, about 14, from the middle.
    /// </summary>
    private const float Closest = 30, Farthest = 95, Width = 45, TimeOut = 4, PassLength = 30;

    /// <summary>
    /// None lasts until an override or a catch ends the shot, and is still there when TimeOut runs
    /// out first.
    /// </summary>
    private enum Result { None, Saved, Scored, Wide }

    private sealed class Tally
    {
        public int Saved, Scored, Wide;

        public override string ToString()
        {
            int onTarget = Saved + Scored;
            // Without a shot on target the rate is 0 instead of 0 / 0. The factor 100f keeps the
            // division from being an integer one: 3 saved and 1 scored give 75.
            float saved = onTarget == 0 ? 0 : 100f * Saved / onTarget;
            return string.Create(CultureInfo.InvariantCulture, $"saved {Saved}, scored {Scored}, wide {Wide}: {saved:0} % of those on target");
        }
    }

    private readonly SortedDictionary<string, Tally> _tallies = new(StringComparer.Ordinal);
    private readonly Tally _all = new();
    private readonly List<string> _moments = [];
    private Result _result;
    private int _shots;
    /// <summary>
    /// Predicted at the moment of the shot, not observed; Count lets it overrule _result.
    /// </summary>
    private bool _isOnTarget;

    public required LineUp Keepers { get; init; }
    /// <summary>Registered as the taker of all shots.</summary>
    public required SoccerPlayer Shooter { get; init; }
    public int Shots { get; init; }
    /// <summary>Whether each shot is taken first time after a pass from the other side of the area.</summary>
    public bool AfterPass { get; init; }

    public override bool IsPlaying => State == GameState.Match;

    protected override void OnStart()
    {
        Ball.Instance!.Init();
        TeamA!.Setup(1, TeamSide.Home, FieldSide.Left);
        Shooter.SetupDataPratcise(TeamA, 9);
        TeamB!.Setup(2, TeamSide.Away, FieldSide.Right);
        // Shoot reads the goalkeeper and goal of TeamB in its first step, so it starts from the
        // callback and not straight after this call.
        TeamB.CreatePlayers(Keepers, _ => StartRoutine(Shoot()));
    }

    public override void Goal(Team scorerTeam, bool ownGoal) => _result = Result.Scored;
    public override void BehindGoal(BehindGoal behindGoal, BallOwner? previousOwner) => _result = Result.Wide;
    public override void Aut(bool debug) => _result = Result.Wide;

    private IEnumerator<Wait> Shoot()
    {
        var ball = Ball.Instance!;
        var keeper = TeamB!.Brankar!;
        var goal = TeamB.Branka!;
        while (_shots < Shots)
        {
            // The previous shot may have ended in his hands, so the ball is taken from him before
            // it is stopped and moved.
            if (keeper.HasBall) keeper.GiveBall(null);
            ball.Stop();
            ball.ResetFlags(all: true);
            keeper.Controller!.StopCharacter(stopNav: true, force: true);
            float away = Chance.Range(Closest, Farthest);
            ball.SetPosition(new(PitchSize.GoalLine - away, 0, Chance.Range(-Width, Width) * away / Farthest), useDefaultY: true);
            // IsPlaying is false from here until the state returns to Match, which keeps the
            // placing of the ball out of play.
            State = GameState.MatchPreview;
            yield return Wait.Seconds(1.2f);

            TeamB.SetupBrankarByFieldSide();
            yield return Wait.Seconds(0.2f);
            State = GameState.Match;
            if (AfterPass)
            {
                // The target lies 30 sideways, against the sign of Z: from 20 to -10, but from 40
                // only to 10.
                var place = ball.Position with { Z = ball.Position.Z + MathF.CopySign(PassLength, -ball.Position.Z) };
                Release(ball);
                ball.PassTo(place, 1, isThrow: false, updateMarker: false, updateStats: false);
                for (float least = 99; Vector3.Distance(ball.Position, place) < least; least = Vector3.Distance(ball.Position, place)) yield return Wait.Frame;
            }
            // Cleared right before the shot, so that a result reported earlier is not taken for
            // this one's.
            _result = Result.None;
            Release(ball);
            // The aim may reach 10 % beyond half the goal's width, so some shots are meant to
            // miss. The distance is to the goalkeeper, not to the goal line.
            float half = goal.Width / 2 * 1.1f, distance = Vector3.Distance(ball.Position, keeper.Position);
            // After a pass, the goalkeeper is still on his way to that side.
            float aside = AfterPass ? Chance.Range(0, half) * MathF.Sign(ball.Position.Z) : Chance.Range(-half, half);
            var target = new Vector3(PitchSize.GoalLine + Chance.Range(0f, 12), 0, aside);
            bool isSwipe = Chance.Value >= 0.5f;
            float power = Chance.Range(0.2f, 1f);
            if (!isSwipe) ball.ShootTo(target, power, 1);
            else ball.SwipeShoot(Vector3.Normalize(target - ball.Position), power, distance * distance, gkMode: false);
            // Must follow the shot with no frame between, while position, velocity and the
            // goalkeeper's place are still those of the launch.
            _isOnTarget = goal.PredictTrajectory(ball.Position, ball.Velocity, out var passes, out float time, out _);
            float beside = MathF.Abs(passes.Z - keeper.Position.Z);
            int frame = Time.Frame;
            float gap = 99;
            // Ends at the first result or after TimeOut seconds. A catch sets Saved without
            // waiting for another frame.
            for (float waited = 0; _result == Result.None && waited < TimeOut; waited += Time.Delta)
            {
                var from = ball.Position;
                if (keeper.HasBall) _result = Result.Saved;
                else yield return Wait.Frame;
                gap = Math.Min(gap, KeeperGauge.Gap(keeper, from, ball.Position, []));
            }
            Count(isSwipe, distance, beside, power);
            _moments.Add(FormattableString.Invariant(
                $"{frame} {(isSwipe ? "swipe" : "key")} {(_isOnTarget ? "on target" : "off target")} {_result}: {distance:0} away, power {power:0.00}, passes him after {time:0.00} s, {beside:0.0} beside, {passes.Y:0.0} high, gap {gap:0.0}"));
        }
        State = GameState.MatchPreview;
    }

    /// <summary>Releases the ball; the shooter had it last.</summary>
    private void Release(Ball ball)
    {
        // The order matters: the shooter becomes the last owner, and null then leaves the ball
        // free. Reversed, it would stay his.
        ball.UpdateOwnership(Shooter, force: true);
        ball.UpdateOwnership(null, force: true);
        ball.Parent = null;
    }

    private void Count(bool isSwipe, float distance, float beside, float power)
    {
        _shots++;
        // A swipe from 60 away that passes 4 beside him with power 0.7 gets the key "swipe,
        // middle, beside him, hard".
        string place = beside < 3 ? "at him" : beside < 6.5f ? "beside him" : "corner", away = distance < 50 ? "near" : distance < 75 ? "middle" : "far";
        string key = $"{(isSwipe ? "swipe" : "key")}, {away}, {place}, {(power < 0.5f ? "soft" : "hard")}";
        if (!_tallies.TryGetValue(key, out var tally)) _tallies[key] = tally = new();
        // Each shot counts in the total and in its group. One predicted off target is wide
        // whatever happened; one on target is saved unless it scored, so a ball that goes behind
        // the goal or times out counts as a save too.
        foreach (var one in (Tally[])[_all, tally])
        {
            if (!_isOnTarget)
            {
                one.Wide++;
                continue;
            }
            if (_result == Result.Scored) one.Scored++;
            else one.Saved++;
        }
    }

    public void Describe(IDictionary<string, object?> state)
    {
        state["shots"] = _shots;
        state["all"] = _all.ToString();
        foreach (var (key, tally) in _tallies) state[key] = tally.ToString();
        state["moments"] = _moments;
    }
}
