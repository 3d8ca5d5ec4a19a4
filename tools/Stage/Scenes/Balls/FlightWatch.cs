using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Balls;

/// <summary>Follows the ball by its position alone: where it first landed, and which line it crossed first.</summary>
internal sealed class FlightWatch : Component, IContactListener
{
    private const float Outside = PitchSize.TouchLine + Kickvale.Core.BallZeroY, Behind = PitchSize.GoalLine + Kickvale.Core.BallZeroY;

    private Vector3 _last;

    /// <summary>Where it landed, if nothing was in its way before.</summary>
    public Vector3? Landing { get; private set; }
    public bool HasStruck { get; private set; }
    /// <summary>The referee's decision, empty while the ball is in play.</summary>
    public string Crossed { get; private set; } = "";
    /// <summary>Its last positions in front of and behind the line.</summary>
    public (Vector3 Before, Vector3 Behind) Crossing { get; private set; }
    /// <summary>Seconds since the kick.</summary>
    public float Age { get; private set; }
    /// <summary>The time it took to reach the goal line.</summary>
    public float? ToGoalLine { get; private set; }

    public void Begin()
    {
        _last = Object.WorldPosition;
        (Landing, HasStruck, Crossed, Age, ToGoalLine) = (null, false, "", 0, null);
    }

    public void OnContact(in Contact contact)
    {
        if (HasStruck) return;
        HasStruck = true;
        if (contact.Other.Object.Layer == Layers.Pitch) Landing = contact.Point;
    }

    protected override void OnPhysicsStep()
    {
        var now = Object.WorldPosition;
        Age += Time.Delta;
        HasStruck |= IsInNet(now);
        if (Crossed.Length == 0) (Crossed, Crossing) = (Judge(now), (_last, now));
        _last = now;
    }

    private static bool IsInNet(Vector3 at) =>
        Math.Abs(at.X) > PitchSize.GoalLine + PitchSize.GoalDepth - 0.5f && Math.Abs(at.Z) < PitchSize.GoalWidth / 2 && at.Y < PitchSize.GoalHeight;

    private string Judge(Vector3 now)
    {
        float overSide = Share(Math.Abs(_last.Z), Math.Abs(now.Z), Outside), overEnd = Share(Math.Abs(_last.X), Math.Abs(now.X), Behind);
        if (overSide > 1 && overEnd > 1) return "";
        // At the corner flag, across both lines at once, it counts as behind the goal line.
        if (overEnd > 1) return "aut";
        ToGoalLine = Age;
        var at = Vector3.Lerp(_last, now, overEnd);
        var side = at.X < 0 ? FieldSide.Left : FieldSide.Right;
        return Math.Abs(at.Z) < PitchSize.GoalWidth / 2 && at.Y < PitchSize.GoalHeight ? $"goal {side}" : $"behind {side}";
    }

    /// <summary>The fraction of the movement at which a line is crossed, more than 1 if it is not.</summary>
    private static float Share(float from, float to, float line) => from <= line && to > line ? (line - from) / (to - from) : 2;
}
