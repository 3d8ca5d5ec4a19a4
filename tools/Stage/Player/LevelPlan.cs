using Vantrel.Kickvale;

namespace Vantrel.Stage.Player;

/// <summary>
/// How a level is won, and how it is lost on purpose. A plan is named like the practice that it plays, with "Plan" at the end. It may look at
/// everything that is seen on the pitch but touches the game only through its fingers.
/// </summary>
public abstract class LevelPlan
{
    public Fingers Hands { get; internal set; } = null!;
    /// <summary>How well he plays who wants to win.</summary>
    public Skill Skill { get; internal set; } = Skill.Sure;
    /// <summary>Frames since the attempt began.</summary>
    public int Age { get; internal set; }

    protected static SoccerPlayer Me => (SoccerPlayer)GameBase.Current.ControlledPlayer!;
    protected static Ball Ball => Ball.Instance!;
    /// <summary>What stands on the pitch, by its place in the layout.</summary>
    protected static LevelGround Ground => PratciseGame.Instance!.Data!.Ground;
    protected static PratciseCheckpoint[] Zones(string field) => Ground.Zones(field);

    /// <summary>An attempt begins.</summary>
    public virtual void Begin() { }
    /// <summary>Each frame of an attempt that is to succeed.</summary>
    public abstract void Win();
    /// <summary>Each frame of one that is to fail.</summary>
    public abstract void Lose();

    /// <summary>Who stands in the way is passed, and then his team-mate has the ball; so somebody who defends loses by going away.</summary>
    protected void MakeRoom() => Hands.RunTo(new(-40, 0, -60));

    public static LevelPlan? For(string practice) =>
        typeof(LevelPlan).Assembly.GetType($"{typeof(LevelPlan).Namespace}.Levels.{practice}Plan") is { } plan ? (LevelPlan)Activator.CreateInstance(plan)! : null;
}
