using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

// Whether play runs, and how the ball comes back into it.
public partial class Game
{
    protected const float Rejoicing = 6, OutOfPlay = 1.2f;
    private const float Inside = 6, Feet = 1.5f, OutOfReach = 2, RollsOn = 4, WeakPass = 0.25f;

    private bool _isInPlay;

    public override bool IsPlaying => _isInPlay;
    /// <summary>A goal, a throw-in or a goal kick is being dealt with: the ball counts for nothing.</summary>
    public virtual bool BallIsLocked => IsStopped;
    protected bool IsStopped { get; set; }

    /// <summary>The ball is live, and possession is measured.</summary>
    protected bool IsInPlay
    {
        get => _isInPlay;
        set
        {
            if (value == _isInPlay) return;
            _isInPlay = value;
            if (GameStats.Instance is not { } stats) return;
            if (!value)
            {
                stats.StopLogging();
                return;
            }
            if (Ball.Instance?.Owner is { } owner) stats.UpdatePosession(owner);
            stats.StartLogging();
        }
    }

    protected override void OnFrame()
    {
        if (!_isInPlay) return;
        UpdatePlayerInfo();
        foreach (var team in (ReadOnlySpan<Team?>)[TeamA, TeamB])
        {
            if (team is { Generation: TeamGeneration.Second, TeamAI: { } mind }) mind.Tick(Time.Delta);
        }
    }

    // ---- Kick-off --------------------------------------------------------------------------------------------------

    protected virtual void KickOff(Team kicking)
    {
        State = GameState.Match;
        ResetTeams(OtherTeam(kicking)!, moveToKickOffPosition: true);
        TeamA!.StartPlaying();
        TeamB!.StartPlaying();
        IsStopped = false;
        GameIsRunning = IsInPlay = true;
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.WhistleShort);
    }

    /// <summary>Everybody goes home, and the others get the ball.</summary>
    /// <param name="previousOwner">The team that does not kick off.</param>
    public void ResetTeams(Team previousOwner, bool moveToKickOffPosition)
    {
        var kicking = OtherTeam(previousOwner)!;
        previousOwner.ResetAllPlayers(useLerp: false, 0);
        kicking.ResetAllPlayers(useLerp: false, 0);
        var taker = kicking.GetKickoffPlayer()!;
        if (moveToKickOffPosition)
        {
            var stadium = Stadium.Instance!;
            taker.SetPosition(stadium.KickoffPosition.WorldPosition, useDefaultY: true);
            taker.SetAngle(0);
            stadium.ApplyKickOffPositions(kicking, isAttacker: true);
            stadium.ApplyKickOffPositions(previousOwner, isAttacker: false);
        }
        Give(taker);
        if (moveToKickOffPosition && previousOwner.IsPlayerControlled) SwitchControlledPlayer(previousOwner.GetKickoffPlayer()!, ignoreTimer: true, force: false);
        Camera.Main?.Get<CameraFollowTarget>()?.ForceUpdate();
    }

    private static void Give(SoccerPlayer player)
    {
        var ball = Ball.Instance!;
        if (!player.HasBall) Free(ball);
        player.GiveBall(ball);
    }

    /// <summary>The ball lies free, and nothing that happened to it counts any more.</summary>
    protected static void Free(Ball ball)
    {
        if (ball.Owner is { } owner) owner.GiveBall(null);
        ball.Parent = null;
        ball.Stop();
        ball.ResetFlags(all: true);
        ball.BlockAut(false);
    }

    // ---- What the ball reports -------------------------------------------------------------------------------------

    public virtual void Goal(Team scorerTeam, bool ownGoal)
    {
        if (!GameIsRunning) return;
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.GoalCheer);
        var ball = Ball.Instance!;
        var last = (ball.Owner ?? ball.PreviousOwner) as SoccerPlayer;
        if (ball.Owner is { } carrier) LetRollOn(ball, carrier);
        StartRoutine(Rejoice(scorerTeam, ownGoal ? null : last));
    }

    /// <summary>Who has carried the ball in leaves it to the net.</summary>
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

    /// <param name="previousOwner">Who had the ball last; none where nobody ever had it, which gives a goal kick.</param>
    public virtual void BehindGoal(BehindGoal behindGoal, BallOwner? previousOwner)
    {
        if (TeamOf(behindGoal.Branka.FieldSide) is { } defending) PutBallBack(IsCorner(behindGoal, previousOwner) ? OtherTeam(defending)! : defending);
    }

    protected static bool IsCorner(BehindGoal behindGoal, BallOwner? previousOwner) =>
        previousOwner?.ParentTeam is { } last && last.FieldSide == behindGoal.Branka.FieldSide;

    /// <summary>The ball is out over a touch line.</summary>
    public virtual void Aut(bool debug)
    {
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.WhistleShort);
        PutBallBack(Others);
    }

    /// <summary>The ball has come to rest. Where nobody can reach it, on the net or on the bar, it comes down again.</summary>
    public virtual void BallStopped()
    {
        if (_isInPlay && Ball.Instance is { HasOwner: false } ball && ball.Position.Y > OutOfReach) PutBallBack(Others);
    }

    /// <summary>The team that did not play the ball last.</summary>
    private Team Others => OtherTeam((Ball.Instance!.Owner ?? Ball.Instance.PreviousOwner)?.ParentTeam ?? TeamB!)!;

    /// <summary>After a moment whoever of the team is nearest gets the ball, a little inside the line.</summary>
    protected void PutBallBack(Team team)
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
