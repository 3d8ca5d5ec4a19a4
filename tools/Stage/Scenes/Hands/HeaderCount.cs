/*
 * Sorts headers by the user's team into two tallies, by how near the closest opposing field player
 * is, and follows one header at a time until it ends. The trajectory callback that Watch registers
 * only picks the tally; Follow does the counting, so it has to run every frame once Watch has set
 * the teams.
 */
using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// Counts how the user's headers at goal end: free ones, and ones with an opponent next to him. Those that a defender blocks aren't on target.
/// </summary>
internal sealed class HeaderCount
{
    private const float Challenges = 5.5f;

    private readonly Figures _free = new(), _challenged = new();
    private Team _mine = null!, _others = null!;
    private Figures? _now;
    private bool _isNew, _isBound;

    /// <summary>Called when a match has begun.</summary>
    public void Watch(Kickvale.Game match)
    {
        (_mine, _others, _now) = (match.HumanTeam!, match.OtherTeam(match.HumanTeam!)!, null);
        PhysicsBallMovement.BallTrajectory.Add(_ => Note(Ball.Instance!));
    }

    private void Note(Ball ball)
    {
        // A new trajectory ends the header being followed, even when it isn't a header itself.
        _now = null;
        if (ball.IsPassed || ball.Position.Y <= BodyPose.Chin || ball.PreviousOwner is not SoccerPlayer { IsInRange: true } player || player.ParentTeam != _mine) return;
        var rival = _others.GetClosestPlayer(player.Position, null, includeGoalkeeper: false)!;
        // Height is left out, so a jump adds no distance. An opponent 3 along and 4 across is 5
        // away and challenges; at 4 and 4 he is 5.66 away and the header is free.
        bool isChallenged = ((rival.Position - player.Position) with { Y = 0 }).Length() < Challenges;
        (_now, _isNew) = (isChallenged ? _challenged : _free, true);
    }

    /// <summary>Called after every frame.</summary>
    public void Follow(bool isGoal)
    {
        if (_now is null) return;
        var ball = Ball.Instance!;
        if (_isNew) (_isNew, _isBound, _now.All) = (false, isGoal || ball.IsBoundFor(_others.Branka!), _now.All + 1);
        if (isGoal) _now.Goals++;
        // Clearing the flag keeps a parried ball that stays loose from being counted again in the
        // next frame.
        if (_isBound && (isGoal || ball.WasParried || ball.Owner == _others.Brankar)) (_isBound, _now.OnTarget) = (false, _now.OnTarget + 1);
        if (isGoal || ball.HasOwner) _now = null;
    }

    public void Add(HeaderCount other)
    {
        _free.Add(other._free);
        _challenged.Add(other._challenged);
    }

    public override string ToString() => $"free {_free}; challenged {_challenged}";

    private sealed class Figures
    {
        public int All, OnTarget, Goals;

        public void Add(Figures other) => (All, OnTarget, Goals) = (All + other.All, OnTarget + other.OnTarget, Goals + other.Goals);

        public override string ToString() => $"{All}, of which {OnTarget} on target and {Goals} goals";
    }
}
