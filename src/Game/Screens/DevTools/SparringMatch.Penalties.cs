/*
 * Runs a penalty as a routine: `Penalty` pauses play, lets `Prepare` place ball and players, hands
 * control to a human taker or keeper if there is one, and waits for the shot and its result.
 * `IsInPlay` stays false throughout, so the ordinary team AI rests. Without a goal `PlayOn`
 * resumes the match; after one, the goal celebration leads to a kick-off, which also uses
 * `BackToPlay`.
 */
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

// Attackers get a penalty instead of a corner, so that both teams practise taking and saving them.
public partial class SparringMatch
{
    private const float LongestFlight = 5, AfterIt = 1.5f, FirstElevation = 10;

    /// <summary>
    /// Set by a goal, a ball behind the goal or a keeper's catch, and cleared by `Penalty` before
    /// the shot, so that an earlier result does not end the wait.
    /// </summary>
    private bool _isDecided;

    private static CameraFollowTarget? Follower => Camera.Main?.Get<CameraFollowTarget>();

    /// <summary>Each penalty is a single shot, without a rebound.</summary>
    public override bool IsPenaltyShootout => true;
    public override void SetGoalKeeperHasBall() => _isDecided = true;

    public override void PenaltyShotStart(bool attacking)
    {
        base.PenaltyShotStart(attacking);
        PenaltyArrow?.Hide();
    }

    public void GivePenalty(Team attackers) => StartRoutine(Penalty(attackers));

    private IEnumerator<Wait> Penalty(Team attackers)
    {
        (IsStopped, IsInPlay) = (true, false);
        yield return Wait.Seconds(OutOfPlay);
        var defenders = OtherTeam(attackers)!;
        var taker = Prepare(attackers, defenders);
        bool isMine = attackers.IsPlayerControlled;
        SetPiece = new(isMine ? Moment.Penalty : Moment.Save, defenders.FieldSide, Taker: taker, MayKick: true);
        (IsStopped, _isDecided) = (false, false);
        if (isMine || defenders.IsPlayerControlled) LetHumanPlay(isMine ? taker : defenders.Brankar!, isMine);
        if (!isMine)
        {
            yield return Wait.Seconds(Core.AIPenaltyTimeout);
            taker.ShootBall();
        }
        while (CanShootPenalty) yield return Wait.Frame;
        // The time limit ends the wait for a shot that none of the reports settles, such as a ball
        // that stops on the pitch.
        for (float waited = 0; !_isDecided && waited < LongestFlight; waited += Time.Delta) yield return Wait.Frame;
        yield return Wait.Seconds(AfterIt);
        // After a goal `Rejoice` has set `IsStopped` and holds it for 6 seconds, longer than the
        // 1.5 waited here, so the kick-off is left to it.
        if (!IsStopped) PlayOn(defenders);
    }

    private SoccerPlayer Prepare(Team attackers, Team defenders)
    {
        var side = Stadium.Instance!.Side(defenders.FieldSide);
        var taker = attackers.GetPenaltyShooter()!;
        // Asks once more if the first answer is a goalkeeper; the second answer stands.
        if (taker.Type == FieldObjectType.Goalkeeper) taker = attackers.GetPenaltyShooter()!;
        Free(Ball.Instance!);
        foreach (var team in (Team[])[attackers, defenders])
        {
            team.StopAllPlayers(force: true, includeGoalkeeper: true);
            team.PenaltyPosition(defenders.FieldSide, rotation: true);
        }
        defenders.SetupBrankarByFieldSide();
        // Ball and taker are placed after the teams have been lined up, so that their own spots
        // are the last to be set.
        Ball.Instance!.SetPosition(side.BallPenaltyPoint.WorldPosition, useDefaultY: true);
        taker.SetPosition(side.PlayerPenaltyPoint.WorldPosition, useDefaultY: true);
        taker.Controller!.LookAt(side.Branka.BrankarSpot);
        return taker;
    }

    private void LetHumanPlay(SoccerPlayer player, bool attacks)
    {
        SwitchControlledPlayer(player, ignoreTimer: true, force: true);
        PlayerInputManager.Instance?.SwitchByState(State);
        PlayerInputManager.Instance?.PowerBooster?.SetMode(PratciseGameMode.Unknown, State);
        Follower?.SwitchCameraMode(StandardSide == FieldSide.Left ? Core.CameraModePenaltyHome : Core.CameraModePenaltyAway);
        // A human keeper gets the controls and camera, but no arrow to aim with.
        if (!attacks) return;
        PenaltyArrow?.Setup(Ball.Instance!.Position, StandardSide == FieldSide.Right ? 0 : 180);
        SetShootingArrow(0, FirstElevation, noClamp: false);
        PenaltyArrow?.Show();
    }

    /// <summary>No goal: the ball goes to the team that defended.</summary>
    private void PlayOn(Team defenders)
    {
        BackToPlay();
        IsInPlay = true;
        // A keeper who has caught the ball keeps it; a loose one goes to the defenders through
        // `PutBallBack`, which needs `IsStopped` to be false.
        if (Ball.Instance!.HasOwner) ControlNearest();
        else PutBallBack(defenders);
    }

    private void BackToPlay()
    {
        // The state changes first, because the input manager and the power booster are given it
        // below.
        State = GameState.Match;
        PenaltyArrow?.Hide();
        PlayerInputManager.Instance?.SwitchByState(State);
        PlayerInputManager.Instance?.PowerBooster?.SetMode(PratciseGameMode.Unknown, State);
        Follower?.SwitchCameraMode(Core.CameraModeDefault);
    }

    private void ControlNearest()
    {
        var mine = TeamA!.IsPlayerControlled ? TeamA : TeamB!;
        // `mine` falls back to `TeamB`, so this check leaves control alone when neither team has a
        // human.
        if (mine.IsPlayerControlled) SwitchControlledPlayer(mine.GetClosestPlayer(Ball.Instance!.Position, null, includeGoalkeeper: false)!, ignoreTimer: true, force: true);
    }
}
