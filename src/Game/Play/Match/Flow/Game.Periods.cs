using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// When a period ends, and what follows it.
public partial class Game
{
    private const float MatchFinishingTimeout = 2;
    /// <summary>
    /// How many seconds of play the referee allows an attack when time is up, and then a clear chance. In a short match, the longest would be
    /// minutes, so he allows a chance one minute, or just enough for a shot.
    /// </summary>
    private const float LastAttack = 2, ShortestChance = 2.75f, LongestChance = 5;
    /// <summary>How many seconds the receiver of the last pass near the goal then has to shoot, and after how many seconds even that is over.</summary>
    private const float FirstTouch = 0.5f, LastPass = 8;
    /// <summary>How far past a post a shot may go for the referee to wait for it.</summary>
    private const float Wide = 10;
    /// <summary>A ball above this is still in the air, although someone is about to win it.</summary>
    private const float Waist = 2.5f;
    /// <summary>For how many seconds any other kick by the attackers near the goal may still lead to something, such as a cross that wasn't meant as a pass.</summary>
    private const float Struck = 1.5f;
    /// <summary>For how many seconds the referee waits for a user who holds the key for passes.</summary>
    private const float LongestCharge = 1;
    /// <summary>How fast a player runs or passes back if he gives up a chance.</summary>
    private const float TurnsBack = 3;

    /// <summary>Seconds since time was up, for how many of them there has been a clear chance, and for how many the same player has had the ball.</summary>
    private float _late, _chance, _held, _passHeld;
    private BallOwner? _holder;
    private bool _mayEnd;

    public override bool GameShouldFinish => UIGameTime.ShouldFinish && _mayEnd;

    private float LastChance => Math.Clamp(UIGameTime.SecondsPerMinute, ShortestChance, LongestChance);

    /// <summary>Called once per frame of play. The referee lets an attack end, but not for long.</summary>
    private bool MayEndNow()
    {
        bool isLate = UIGameTime.ShouldFinish;
        _late = isLate ? _late + Time.Delta : 0;
        _held = isLate && Ball.Owner == _holder ? _held + Time.Delta : 0;
        _holder = Ball.Owner;
        _passHeld = Input.IsDown(PlayKeys.Pass) || PlayerInput is { PassButton.IsPressed: true } ? _passHeld + Time.Delta : 0;
        // It may begin with the very last pass, or with a save that the goalkeeper couldn't hold.
        _chance = !isLate || IsRebound ? 0 : Ball.Owner is SoccerPlayer owner && HasChance(owner.ParentTeam, owner.Position, owner.RunsOn(1)) ? _chance + Time.Delta : _chance;
        return _mayEnd = isLate && !IsAttacked();
    }

    private bool IsAttacked()
    {
        if (Ball.Owner is SoccerPlayer owner)
        {
            if (owner.Type == FieldObjectType.Goalkeeper) return false;
            // A cross isn't over until someone has headed it on or brought it down.
            if (Ball.Position.Y > Waist && Stadium.IsInAttackingPosition(Ball.Position)) return true;
            // A kick that has begun is still played. It may be a long shot, from farther out than where an attack begins to count.
            if (owner.IsLocked && Ball.Position.X * owner.ParentTeam!.Goal.X > 0) return true;
            // So is a shot or cross for which the user already held the key in time. A shot leaves by itself if he holds on.
            float charged = !owner.IsPlayerControlled ? 0 : PlayerInput is { Buttons: { ChargesShot: true } buttons } ? buttons.ShootHeld : Math.Min(_passHeld, LongestCharge);
            return ((_late - charged < LastAttack || (_held - charged < FirstTouch && _late < LastPass)) && Stadium.IsInAttackingPosition(owner.Position, owner.ParentTeam!.FieldSide))
                || (_chance - charged < LastChance && HasChance(owner.ParentTeam, owner.Position, owner.RunsOn(1)));
        }
        // A deflected shot, too, and one that has crossed the line but isn't in the net yet.
        if (IsRebound || Ball.IsBoundFor(Stadium.Branka(Ball.Position.X < 0 ? FieldSide.Left : FieldSide.Right))) return true;
        if (Ball.PreviousOwner?.ParentTeam is not { } team || OtherTeam(team) is not { } others) return false;
        if (Ball.IsPassed && Ball.IsBallMovingToTarget())
        {
            // It can only have begun in time.
            return HasChance(team, Ball.Target, Ball.Velocity) || Stadium.IsInAttackingPosition(Ball.Target, team.FieldSide);
        }
        if (!Ball.IsPassed && Ball.FlightTime < Struck && Stadium.IsInAttackingPosition(Ball.Position, team.FieldSide)) return true;
        return (_late < LastChance && Stadium.IsInAttackingPosition(Ball.Position))
            || (Ball.IsMoving && Ball.Position.X * team.Goal.X > 0 && others.Branka!.IsAhead(Ball.Position, Ball.Velocity, Wide));
    }

    /// <summary>Whether the ball is loose in front of the goal after a save.</summary>
    private bool IsRebound => Ball is { HasOwner: false, WasParried: true, PreviousOwner.ParentTeam: { } team } && Stadium.IsInPenaltyArea(Ball.Position, team.FieldSide);

    /// <summary>
    /// Whether a player with the ball there is in the opponents' area or beside it, where he may cross, or on his way there with no more than one defender
    /// and the goalkeeper in front of him.
    /// </summary>
    /// <param name="way">How he or the ball is moving.</param>
    private bool HasChance(Team? team, Vector3 place, Vector3 way)
    {
        if (team == null || OtherTeam(team) is not { } others) return false;
        float ahead = team.FieldSide == FieldSide.Left ? 1 : -1, at = place.X * ahead;
        return at > PitchSize.GoalLine - PitchSize.PenaltyAreaDepth
            || (at > 0 && way.X * ahead > -TurnsBack && others.Players.Count(enemy => enemy is { Type: FieldObjectType.FieldPlayer } && enemy.Position.X * ahead > at) <= 1);
    }

    private IEnumerator<Wait> EndPeriod()
    {
        Stop(Stoppage.Whistle);
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.WhistleShortLong);
        CameraFollow?.Freeze();
        TurnOffControlledPlayer();
        PlayerInput?.Hide();
        PlayerNames?.NamesEnabled = false;
        Ball.HideTargetMarker();
        TeamA!.DoSatne();
        TeamB!.DoSatne();
        bool isOver = UIGameTime.Period is MatchPeriod.SecondHalf or MatchPeriod.SecondOverTime && !_mode!.NeedsWinner(Result);
        // At once, so that closing the window now costs no one his match.
        if (isOver) Report();
        // Before half-time, the view of the stadium is part of the pause.
        yield return Wait.Seconds(MatchFinishingTimeout - (isOver ? 0 : GroundSeen));
        TeamA.Brankar!.StopAll(force: true);
        TeamB!.Brankar!.StopAll(force: true);
        if (isOver)
        {
            yield return Wait.For(EndMatch());
            yield break;
        }
        yield return Wait.For(ShowPeriod(isOver: false));
        if (UIGameTime.IsSecondOverTime) PenaltyShootout();
        else NextHalf();
    }

    /// <summary>Shows the winners' celebration and the result, which has been saved, and returns to the menu.</summary>
    private IEnumerator<Wait> EndMatch()
    {
        yield return Wait.For(ShowEnd(Outcome.HasTrophy ? Trophy : null));
        yield return Wait.For(ShowPeriod(isOver: true, Outcome.ManOfTheMatch));
        IsFinished = true;
        QuitClicked(finished: true);
    }

    /// <summary>Switches ends and starts the next period.</summary>
    public void NextHalf() => StartRoutine(BeginHalf());

    private IEnumerator<Wait> BeginHalf()
    {
        if (UIGameTime.IsFirstHalf) UIGameTime.SetHalfTime();
        else if (UIGameTime.IsSecondHalf) UIGameTime.SetFullTime();
        else UIGameTime.SetFirstOverTimeEnd();
        if (UIGameTime.IsSecondHalf) yield return Wait.For(BreakAtHalfTime());
        Free(Ball);
        TeamA!.SwitchSide();
        TeamB!.SwitchSide();
        SwitchState(GameState.Kickoff);
    }

    /// <summary>The match is over and its result has been recorded.</summary>
    public bool IsFinished { get; private set; }
}
