using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Stoppages and restarts.
public partial class SparringMatch
{
    private const float Rejoicing = 6, OutOfPlay = 1.2f;
    private const float Inside = 6, Feet = 1.5f, OutOfReach = 2, RollsOn = 4, WeakPass = 0.25f;

    /// <summary>A goal, throw-in or goal kick is in progress; the ball is dead.</summary>
    public override bool BallIsLocked => IsStopped;
    protected bool IsStopped { get; set; }

    protected override void OnFrame()
    {
        if (IsInPlay) TickMinds();
    }

    // ---- Kick-off --------------------------------------------------------------------------------------------------

    protected virtual void KickOff(Team kicking)
    {
        if (State is not (GameState.Unknown or GameState.Match)) BackToPlay();
        State = GameState.Match;
        ResetTeams(OtherTeam(kicking)!, moveToKickOffPosition: true);
        TeamA!.StartPlaying();
        TeamB!.StartPlaying();
        IsStopped = false;
        GameIsRunning = IsInPlay = true;
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.WhistleShort);
    }

    // ---- Reports from the ball -------------------------------------------------------------------------------------

    public override void Goal(Team scorerTeam, bool ownGoal)
    {
        _isDecided = true;
        if (scorerTeam.FieldSide == FieldSide.Left) LeftGoals++;
        else RightGoals++;
        CrowdPicture.Instance?.Cheer(scorerTeam.TeamSide, Rejoicing);
        if (!GameIsRunning) return;
        AudioManager.Instance?.PlayGoalCheer(scorerTeam.TeamSide);
        var ball = Ball.Instance!;
        var last = (ball.Owner ?? ball.PreviousOwner) as SoccerPlayer;
        if (ball.Owner is { } carrier) LetRollOn(ball, carrier);
        StartRoutine(Rejoice(scorerTeam, ownGoal ? null : last));
    }

    /// <summary>A player who has carried the ball into the goal leaves it in the net.</summary>
    private static void LetRollOn(Ball ball, BallOwner carrier)
    {
        carrier.GiveBall(null);
        ball.PassTo(ball.Position + carrier.Object.Forward * RollsOn, WeakPass, isThrow: false, updateMarker: false, updateStats: false);
    }

    private IEnumerator<Wait> Rejoice(Team scorers, SoccerPlayer? scorer)
    {
        IsStopped = true;
        IsInPlay = false;
        var losers = OtherTeam(scorers)!;
        TurnOffControlledPlayer();
        scorers.StopAllPlayers(force: true, includeGoalkeeper: false);
        losers.StopAllPlayers(force: true, includeGoalkeeper: false);
        scorers.Celebrate(true, Stadium.Instance!.Side(losers.FieldSide).CelebrationSpot, scorer);
        losers.Cry(true);
        yield return Wait.Seconds(Rejoicing);
        KickOff(losers);
    }

    public override void BehindGoal(BehindGoal behindGoal, BallOwner? previousOwner)
    {
        _isDecided = true;
        if (IsStopped || !IsInPlay) return;
        if (IsCorner(behindGoal, previousOwner)) GivePenalty(OtherTeam(previousOwner!.ParentTeam!)!);
        else if (TeamOf(behindGoal.Branka.FieldSide) is { } defending) PutBallBack(defending);
    }

    /// <summary>The ball has crossed a touchline.</summary>
    public override void Aut(bool debug)
    {
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.WhistleShort);
        PutBallBack(Others);
    }

    /// <summary>The ball has come to rest. If nobody can reach it, on the net or the bar, it is dropped back onto the pitch.</summary>
    public override void BallStopped()
    {
        if (IsInPlay && Ball.Instance is { HasOwner: false } ball && ball.Position.Y > OutOfReach) PutBallBack(Others);
    }

    /// <summary>The team that did not touch the ball last.</summary>
    private Team Others => OtherTeam((Ball.Instance!.Owner ?? Ball.Instance.PreviousOwner)?.ParentTeam ?? TeamB!)!;

    /// <summary>After a moment, gives the ball to the team's nearest player, just inside the line.</summary>
    private void PutBallBack(Team team)
    {
        if (GameIsRunning && !IsStopped) StartRoutine(BringBack(team));
    }

    private IEnumerator<Wait> BringBack(Team team)
    {
        IsStopped = true;
        yield return Wait.Seconds(OutOfPlay);
        const float length = PitchSize.GoalLine - Inside, width = PitchSize.TouchLine - Inside;
        var at = Ball.Instance!.Position;
        var spot = new Vector3(Math.Clamp(at.X, -length, length), 0, Math.Clamp(at.Z, -width, width));
        var next = team.GetClosestPlayer(spot, null, includeGoalkeeper: false)!;
        next.SetPosition(spot - next.Object.Forward * Feet, useDefaultY: true);
        Give(next);
        IsStopped = false;
    }
}
