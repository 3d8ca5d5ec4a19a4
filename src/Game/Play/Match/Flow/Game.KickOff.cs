using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// The start of each half, with the ball on the centre spot.
public partial class Game
{
    private const float BeforeFirstPass = 0.3f;
    /// <summary>For how many seconds the view flies up from the ball until the user sees enough of the pitch to begin.</summary>
    private const float SeesPitch = 1.6f;
    /// <summary>How many seconds a user who has only clicked to begin has to click on the team-mate who is to get the ball.</summary>
    private const float ChoosesWithin = 1.8f;
    /// <summary>Nobody presses or lets go of two keys for a diagonal at exactly the same time.</summary>
    private const float BothKeysWithin = 0.1f;
    /// <summary>How long the first pass takes to reach a player who is setting off, in seconds at the speed that he has when it is ordered.</summary>
    private const float FirstPassTakes = 0.6f;
    /// <summary>After this many seconds, the user has seen that the first pass is on its way, so that he no longer orders it.</summary>
    private const float SeesPass = 0.25f;

    private bool _isLockedByKickoff;
    private float _flewOff;
    /// <summary>Who has kicked off, until another player has the ball.</summary>
    private SoccerPlayer? _kickedOff;
    /// <summary>To whom each team has passed at its latest kick-off.</summary>
    private readonly List<SoccerPlayer> _firstReceivers = [];

    /// <summary>The first pass has not been played yet.</summary>
    public override bool LockedByKickoff => _isLockedByKickoff;

    public override bool IsFirstPass => _kickedOff is not null && (Ball.HasOwner || Ball.FlightTime < SeesPass);

    /// <summary>
    /// The home side kicks off the match and extra time, the other side the second half of each. In a career match that is already under way,
    /// the opponents have just scored.
    /// </summary>
    private Team KickingOff =>
        UIGameTime.IsFirstHalf || UIGameTime.IsFirstOverTime || (UIGameTime.IsSecondHalf && Setup is { IsPratciseMatch: true, Begun.StartTime: > 0 }) ? TeamA! : TeamB!;

    private void EnterKickoff()
    {
        SetStopped(Stoppage.KickOff);
        _flewOff = Time.Now;
        TeamA!.StartPlaying();
        TeamB!.StartPlaying();
        ResetTeams(OtherTeam(KickingOff)!, moveToKickOffPosition: true);
        ShowKickOff();
        // From behind, the flight along the stand would show the user attacking in another direction than he is about to.
        if (CameraFollow is { IsAlternative: false } camera) camera.SwitchCameraMode(Core.CameraModeMatchKickoff);
        else KickoffCameraFinished();
    }

    public override void KickoffCameraFinished()
    {
        if (State == GameState.Kickoff) SwitchState(GameState.Match);
    }

    /// <summary>The ball is on the centre spot, and everything waits for the user.</summary>
    /// <param name="isAnswered">Whether he has already pressed something since he saw that.</param>
    private IEnumerator<Wait> KickOff(bool isAnswered = false)
    {
        EnsureControl();
        CameraFollow?.SwitchCameraMode(Core.CameraModeDefault);
        AskToPlay();
        // A press that cuts off the end of the flight is already meant for the button that is about to appear.
        if (!isAnswered && (Time.Now - _flewOff < SeesPitch || IsExplaining || !IsTapped())) yield return Wait.For(Tap());
        var clicked = PlayerInputManager.Instance?.ClickedMate(orGrass: false);
        ShowBegin();
        GameIsRunning = _isLockedByKickoff = true;
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.WhistleShort);
        StartPlaying();
        // A user who keeps the button down is already after the opponents.
        if (Ball.Owner is { ParentTeam.IsPlayerControlled: false }) PlayerInput?.KeepPress();
        // The user may only tap the direction together with the key. Where he steers after that is already meant for the receiver.
        Vector3? aim = null;
        float aimed = 0;
        bool mayClick = clicked == null && Ball.Owner is { IsPlayerControlled: true } && PlayerInputManager.Instance is { IsSwipe: true, IsByKeys: false };
        for (float waited = 0; waited < (mayClick && clicked == null && aim == null ? ChoosesWithin : BeforeFirstPass); waited += Time.Delta)
        {
            yield return Wait.Frame;
            if (aimed < BothKeysWithin && PlayerInputManager.Instance?.Aim is { } way) (aim, aimed) = (way, aimed + Time.Delta);
            clicked = PlayerInputManager.Instance?.ClickedMate(orGrass: true) ?? clicked;
        }
        TeamA!.BlockGoalPlayerAnimations(false);
        TeamB!.BlockGoalPlayerAnimations(false);
        if (Ball.Owner is SoccerPlayer { Type: FieldObjectType.FieldPlayer } taker)
        {
            var mate = taker.IsPlayerControlled && clicked != null && clicked != taker ? clicked : ChooseFirstReceiver(taker, aim);
            taker.PassBall(mate, overridePassPosition: true, mate.Position + mate.RunsOn(FirstPassTakes));
            _kickedOff = taker;
        }
        _isLockedByKickoff = false;
    }

    /// <summary>
    /// One of the three midfielders behind him: the one to whom the user points, or any but the last one, so that kick-offs differ. Opponents also begin with a
    /// centre back.
    /// </summary>
    private SoccerPlayer ChooseFirstReceiver(SoccerPlayer taker, Vector3? aim)
    {
        int choice = taker.IsPlayerControlled ? 3 : 5;
        var mates = taker.ParentTeam!.Players.OfType<SoccerPlayer>().Where(p => p.Type == FieldObjectType.FieldPlayer && p.PositionType != TeamPositionType.Attacker);
        SoccerPlayer[] near = [.. mates.OrderBy(p => Vector3.DistanceSquared(p.Position, taker.Position)).Take(choice)];
        if (taker.IsPlayerControlled && aim is { } way)
        {
            return near.MaxBy(p => Vector3.Dot(Vector3.Normalize(p.Position - taker.Position), way))!;
        }
        SoccerPlayer[] fresh = [.. near.Where(p => !_firstReceivers.Contains(p))];
        if (taker is AiTestPlayer { AiParentTeam: { } mind } && fresh.Where(mind.BeginsWith).ToArray() is { Length: > 0 } planned) fresh = planned;
        var chosen = fresh[Chance.Range(0, fresh.Length)];
        _firstReceivers.RemoveAll(p => p.ParentTeam == chosen.ParentTeam);
        _firstReceivers.Add(chosen);
        return chosen;
    }

    /// <summary>Makes sure that the user is in control of a player.</summary>
    private void EnsureControl()
    {
        if (HumanTeam is not { } mine || ControlledPlayer is { IsPlayerControlled: true }) return;
        var player = Ball.Owner is SoccerPlayer owner && owner.ParentTeam == mine ? owner : mine.GetKickoffPlayer()!;
        SwitchControlledPlayer(player, ignoreTimer: true, force: true);
    }
}
