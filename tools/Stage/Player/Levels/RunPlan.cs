using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

/// <summary>Runs to the finish avoiding everything red; to lose, runs straight ahead into something red.</summary>
public abstract class RunPlan : LevelPlan
{
    private const int LooksAround = 7;
    private Dodger? _eyes;

    protected static Vector3 Finish => Ground.Zones().First(zone => zone.Look == ZoneLook.Finish).Object.WorldPosition;

    public override void Begin() =>
        _eyes = new(Hands)
        {
            Looks = Math.Max(LooksAround, Skill.Looks),
            Care = Skill.Care,
            SprintsFrom = MaySprint ? Skill.SprintsFrom : float.PositiveInfinity,
        };

    /// <summary>Whether there is a sprint button and stamina left.</summary>
    protected virtual bool MaySprint => false;

    protected void Dodge(Vector3 goal) => _eyes!.RunTo(goal);

    /// <summary>Beyond the finish, not just to it.</summary>
    public override void Win() => Dodge(new(Finish.X + 60, 0, Finish.Z));

    /// <summary>Into the border.</summary>
    public override void Lose() => Hands.RunTo(Me.Position + new Vector3(10, 0, 10));
}
