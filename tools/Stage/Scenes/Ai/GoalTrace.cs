/*
 * Keeps a short rolling log of play, seen from the human's team, and appends it to a text file
 * when a goal is scored. OnLateFrame adds a sampled line every 15 frames and the trajectory
 * listener adds one for certain kicks, both to the same queue. Dump writes that queue out under a
 * title and empties it, so no line appears under two goals.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Ai;

/// <summary>Local aid: writes down who was where in the seconds before each shot and goal.</summary>
internal sealed class GoalTrace : Component
{
    /// <summary>
    /// Static, so that all instances share one lock and their blocks don't mix when several matches
    /// write to the same file.
    /// </summary>
    public static readonly object Gate = new();
    private readonly Queue<string> _lines = new();
    public required Kickvale.Game Match { get; init; }
    public required string File { get; init; }
    public int Seed { get; init; }
    private readonly StringBuilder _all = new();

    protected override void OnEnabled()
    {
        Listen(Match.StoppageChanged, why => { if (why == Stoppage.Goal) Dump($"GOAL {Match.UIGameScore.HomeScore}:{Match.UIGameScore.AwayScore}"); });
        Listen(PhysicsBallMovement.BallTrajectory, l =>
        {
            // Takes only kicks whose last owner is a human-controlled field player. Both points
            // are plain pitch coordinates, without the sign that OnLateFrame applies.
            if (Ball.Instance!.PreviousOwner is SoccerPlayer { IsPlayerControlled: true, State: PlayerState.Shooting or PlayerState.Idle } k && k.Type != FieldObjectType.Goalkeeper)
                _lines.Enqueue(FormattableString.Invariant($"   kick by {k.PositionType} from {l.From.X:0},{l.From.Z:0} to {Ball.Instance.Target.X:0},{Ball.Instance.Target.Z:0}"));
        });
    }

    private void Dump(string title)
    {
        _all.AppendLine(FormattableString.Invariant($"=== seed {Seed} frame {Time.Frame} {title}"));
        foreach (string line in _lines) _all.AppendLine(line);
        _lines.Clear();
        lock (Gate) { System.IO.File.AppendAllText(File, _all.ToString()); _all.Clear(); }
    }

    protected override void OnLateFrame()
    {
        if (!Match.IsPlaying || Time.Frame % 15 != 0 || Match.HumanTeam is not { } mine || Match.OtherTeam(mine) is not { } others) return;
        var ball = Ball.Instance!;
        var s = new StringBuilder();
        // Multiplying X and Z by this turns the pitch half round for a team that isn't on the
        // left, so both sides read alike: -30,12 becomes 30,-12.
        float ahead = mine.FieldSide == FieldSide.Left ? 1 : -1;
        if (ball.Owner is SoccerPlayer c)
        {
            var p = c.Position;
            s.Append(FormattableString.Invariant($"{Time.Frame,6} {(c.ParentTeam == mine ? "ME " : "opp")} {p.X * ahead,4:0},{p.Z * ahead,4:0} v{c.Controller?.RealAvgSpeed,4:0.0}{(c.Controller is { IsSprinting: true } ? "S" : " ")} |"));
            if (c.ParentTeam == mine)
            {
                foreach (var e in others.Players.OfType<SoccerPlayer>().Where(e => e.Type != FieldObjectType.Goalkeeper).OrderBy(e => Vector3.Distance(e.Position, p)).Take(4))
                {
                    var d = e.Position - p;
                    var ai = e as AiTestPlayer;
                    // F, T and m: he marks the man on the ball, forced, tackling or plainly. An o
                    // means he marks someone else, and a dash that no marked player is known.
                    string what = ai?.MarkedPlayer == c ? (ai.IsForcedMarking ? "F" : ai.IsTackling ? "T" : "m") : ai?.MarkedPlayer != null ? "o" : "-";
                    s.Append(FormattableString.Invariant($" {d.X * ahead,4:0},{d.Z * ahead,4:0}{what}{(e.State == PlayerState.Tackling ? "!" : e.Controller is { CanUpdateMovement: false } ? "x" : " ")}{e.Controller?.RealAvgSpeed,4:0}|"));
                }
            }
        }
        else s.Append(FormattableString.Invariant($"{Time.Frame,6} ball {ball.Position.X * ahead,4:0},{ball.Position.Z * ahead,4:0} h{ball.Position.Y:0} v{ball.Speed:0} "));
        if (others.Brankar is { } k) s.Append(FormattableString.Invariant($" GK {k.Position.X * ahead,4:0.0},{k.Position.Z * ahead,4:0.0}"));
        // 28 samples span about 28 * 15 = 420 frames of play, fewer when kicks take up lines.
        _lines.Enqueue(s.ToString());
        while (_lines.Count > 28) _lines.Dequeue();
    }
}
