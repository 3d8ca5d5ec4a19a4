using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player;

/// <summary>
/// How a level is won, and how it is lost on purpose. A plan is named after its practice, with "Plan" appended. It can look at everything
/// visible on the pitch but affects the game only through its input.
/// </summary>
public abstract class LevelPlan
{
    public Fingers Hands { get; internal set; } = null!;
    /// <summary>How well he plays when he tries to win.</summary>
    public Skill Skill { get; internal set; } = Skill.Sure;
    /// <summary>Frames since the attempt started.</summary>
    public int Age { get; internal set; }

    protected static SoccerPlayer Me => (SoccerPlayer)GameBase.Current.ControlledPlayer!;
    protected static Ball Ball => Ball.Instance!;
    /// <summary>Objects on the pitch, by their position in the layout.</summary>
    protected static LevelGround Ground => PratciseGame.Instance!.Data!.Ground;
    protected static PratciseCheckpoint[] Zones(string field) => Ground.Zones(field);

    /// <summary>Called when an attempt starts.</summary>
    public virtual void Begin() { }
    /// <summary>Called every frame of an attempt that should succeed.</summary>
    public abstract void Win();
    /// <summary>Called every frame of an attempt that should fail.</summary>
    public abstract void Lose();

    /// <summary>Where the arrow is and how much power he uses if he only knows the task.</summary>
    protected (float Elevation, float Power) AsTold(Vector3 target, float elevation, float power)
    {
        const float raised = 25, lowered = 18, tapped = 0.12f, held = 0.65f;
        if (!Skill.Reads || GameBase.Current.PenaltyArrow is not { } arrow) return (elevation, power);
        string task = PratciseGame.Instance!.Def!.DescriptionLong;
        bool isLow = task.Contains("{down}", StringComparison.Ordinal), isTapped = task.Contains("Tap {shoot}", StringComparison.Ordinal);
        var way = target - Ball.Position;
        // Told to aim, he points the arrow at the target.
        float straight = MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()) / Geometry.Radians;
        if (task.Contains("little lower", StringComparison.Ordinal)) return (lowered, held);
        return (isLow ? arrow.ClampY(-raised) : task.Contains("{move}", StringComparison.Ordinal) ? arrow.ClampY(straight) : raised,
            isTapped ? tapped : task.Contains("longer", StringComparison.Ordinal) ? power : held);
    }

    /// <summary>An opponent in the way gets passed, which gives his team-mate the ball; so a defender loses on purpose by moving away.</summary>
    protected void MakeRoom() => Hands.RunTo(new(-40, 0, -60));

    public static LevelPlan? For(string practice) =>
        typeof(LevelPlan).Assembly.GetType($"{typeof(LevelPlan).Namespace}.Levels.{practice}Plan") is { } plan
            ? (LevelPlan)Activator.CreateInstance(plan)!
            : null;
}
