/*
 * Handles a goal from the moment it is reported until play goes on. In a shoot-out, Goal only
 * decides the kick. Otherwise it stops play, raises the score, updates the statistics and starts
 * AfterGoal, which runs the celebration, the film of the goal and the scorer's details. AfterGoal
 * then either ends the period or puts the teams back for the kick-off.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Goals, from the ball crossing the line to the next kick-off.
public partial class Game
{
    private const float GoalSeen = 0.8f, GoalEnjoyed = 1.2f, OwnGoalSeen = 0.6f, RollsOn = 4, WeakPass = 0.25f;

    /// <summary>Whether the last goal was scored against the user.</summary>
    private bool _hasConceded;

    public override void Goal(Team scorerTeam, bool ownGoal)
    {
        if (IsPenaltyShootout)
        {
            Decide(KickEnd.Goal);
            return;
        }
        // A ball that crosses the line while play is stopped doesn't count.
        if (!IsInPlay) return;
        Stop(Stoppage.Goal);
        _hasConceded = !scorerTeam.IsPlayerControlled;
        AudioManager.Instance?.PlayGoalCheer(scorerTeam.TeamSide);
        if (scorerTeam.TeamSide == TeamSide.Home) UIGameScore.IncHomeScore(updateValue: true);
        else UIGameScore.IncAwayScore(updateValue: true);
        AdjustOpponents();
        ShowGoalScored(scorerTeam);
        // Has to be read before LetRollOn takes the ball from its owner. If nobody has the ball,
        // the last player who had it is taken.
        var scorer = (Ball.Owner ?? Ball.PreviousOwner) as SoccerPlayer;
        if (!ownGoal && scorerTeam.IsPlayerControlled) CountGoal();
        int assister = Record(scorerTeam, Ball.ScorerId, ownGoal ? 0 : Ball.AssisterId, ownGoal);
        if (scorer?.PlayerDef is { } player) MatchStats.Goals.Add(new(scorerTeam.TeamSide, player, UIGameTime.Minute, ownGoal));
        if (Ball.Owner is { } carrier) LetRollOn(carrier);
        StartRoutine(AfterGoal(scorerTeam, scorer, assister, ownGoal));
    }

    /// <summary>Adds the goal to the statistics of scorer and assister.</summary>
    /// <returns>The assister's ID, or 0 if there is none to show.</returns>
    private int Record(Team credited, int scorer, int assister, bool ownGoal)
    {
        if (scorer <= 0) return 0;
        MatchStats.AddGoal(scorer, ownGoal);
        // True at a player's goals 3, 6, 9 and so on. AddGoal has to run first so that this goal
        // is included; own goals are counted separately.
        bool isHattrick = !ownGoal && MatchStats.GetGoals(scorer) % 3 == 0;
        if (isHattrick && credited.IsPlayerControlled) Tally!.Quest(Core.QuestHattricks);
        if (isHattrick || assister <= 0 || credited.GetPlayerByID(assister) is null) return 0;
        MatchStats.AddAssist(assister);
        return assister;
    }

    /// <summary>A player who has carried the ball over the line lets it roll on into the net.</summary>
    private static void LetRollOn(BallOwner carrier)
    {
        // The carrier has to let go before the ball can roll on. The pass leaves marker and
        // statistics alone, as nobody really played it.
        carrier.GiveBall(null);
        Ball.PassTo(Ball.Position + carrier.Object.Forward * RollsOn, WeakPass, isThrow: false, updateMarker: false, updateStats: false);
    }

    private IEnumerator<Wait> AfterGoal(Team scorers, SoccerPlayer? scorer, int assister, bool ownGoal)
    {
        var losers = OtherTeam(scorers)!;
        TurnOffControlledPlayer();
        // After an own goal the celebrating team gets neither a spot nor a scorer to run to,
        // because the player belongs to the other side.
        scorers.Celebrate(true, ownGoal ? null : Stadium.Side(losers.FieldSide).CelebrationSpot, ownGoal ? null : scorer);
        losers.Cry(true);
        if (ownGoal)
        {
            yield return Wait.Seconds(OwnGoalSeen);
            FilmGoal(scorer, ownGoal);
        }
        else
        {
            yield return Wait.For(Cover(GoalSeen));
            FilmGoal(scorer, ownGoal);
            yield return Wait.For(Uncover());
        }
        ShowGoalInfo(scorer, assister, ownGoal);
        bool hasSeenEnough = !ownGoal && _isAnswered;
        // Shows the details for up to GoalEnjoyed seconds. A tap ends this early and also skips
        // EndOfJoy.
        for (float left = GoalEnjoyed; left > 0 && !hasSeenEnough; left -= Time.Delta)
        {
            yield return Wait.Frame;
            hasSeenEnough = IsTapped();
        }
        if (!hasSeenEnough) yield return Wait.For(EndOfJoy(scorers));
        HideGoal();
        // With no time left, the goal leads straight to the end of the period, without a kick-off.
        if (UIGameTime.IsTooLateToRestart)
        {
            yield return Wait.For(EndPeriod());
            yield break;
        }
        // The teams are put back between Cover and Uncover, so the user doesn't see the players
        // jump to their places.
        yield return Wait.For(Cover());
        // Stops the players who are running to the scorer.
        SetStopped(Stoppage.KickOff);
        ResetTeams(scorers, moveToKickOffPosition: true);
        ShowKickOff();
        yield return Wait.For(Uncover());
        yield return Wait.For(KickOff(_isAnswered));
    }
}
