using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Whether play is running.
public partial class TeamGame
{
    private bool _isInPlay;

    /// <summary>The ball is live, and possession is measured.</summary>
    public bool IsInPlay
    {
        get => _isInPlay;
        protected set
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

    public override bool IsPlaying => _isInPlay;

    /// <summary>
    /// Updates the AI of both teams in random order, since a team that always went first would win more often. First-generation teams
    /// update their AI themselves.
    /// </summary>
    protected void UpdateTeamAI()
    {
        var (first, second) = Chance.Range(0, 2) == 0 ? (TeamA, TeamB) : (TeamB, TeamA);
        Tick(first);
        Tick(second);
    }

    private static void Tick(Team? team)
    {
        if (team is { Generation: TeamGeneration.Second, TeamAI: { } mind }) mind.Tick(Time.Delta);
    }

    /// <summary>Lets a goalkeeper throw the ball to a free team-mate, or kick it far out.</summary>
    protected void PlayOut(SoccerPlayer keeper)
    {
        var others = OtherTeam(keeper.ParentTeam!)!;
        if (KeeperOutlet.ToThrowTo(keeper, others) is { } free)
        {
            keeper.PassBall(free, overridePassPosition: true, KeeperOutlet.Lead(free));
            return;
        }
        WasGK_KickIn = true;
        if (KeeperOutlet.ToKickTo(keeper, others, Ball.Instance!) is var (target, spot))
        {
            // From the ground, a shot would fly far beyond him.
            if (!keeper.BallInHands)
            {
                keeper.PassBall(target, overridePassPosition: true, spot);
                return;
            }
            target.SetIsPasee();
            keeper.ShootBall(spot, fromGround: false);
            return;
        }
        // From the ground, a shot there would fly into touch.
        if (keeper.BallInHands) keeper.ShootBall(KeeperOutlet.ToWing(), fromGround: false);
        else keeper.PassBall(KeeperOutlet.ToWing());
    }
}
