using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

/// <summary>Runs to the finish past everything red; or straight ahead, until something red is in the way.</summary>
public abstract class RunPlan : LevelPlan
{
    private const float Half = 10;
    private Dodger? _eyes;

    protected static Vector3 Finish => Ground.Zones().First(zone => zone.Look == ZoneLook.Finish).Object.WorldPosition;

    public override void Begin() => _eyes = Skill switch
    {
        Skill.Clumsy => new(Hands) { Looks = 36, Care = -0.4f },
        Skill.Average => new(Hands) { Looks = 24, Care = 0.2f, SprintsFrom = MaySprint ? Half : float.PositiveInfinity },
        _ => new(Hands) { Looks = 7, SprintsFrom = MaySprint ? -PitchSize.GoalLine : float.PositiveInfinity },
    };

    /// <summary>There is a button for it, and breath.</summary>
    protected virtual bool MaySprint => false;

    protected void Dodge(Vector3 goal) => _eyes!.RunTo(goal);

    /// <summary>Through the finish, not just to it.</summary>
    public override void Win() => Dodge(new(Finish.X + 60, 0, Me.Position.Z));

    /// <summary>Into the border.</summary>
    public override void Lose() => Hands.RunTo(Me.Position + new Vector3(10, 0, 10));
}
