using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

// The ball's predicted path, calculated once per frame for all players.
public partial class Ball
{
    // How far ahead it is predicted and in which steps, in seconds; how fast players run, and the height at which they can still reach it.
    private const float Foreseen = 4, RunStep = 0.1f, Pace = 11, Reach = 1.5f, Head = 3;
    /// <summary>How fast a player is who has to pick up speed for a sprint first.</summary>
    private const float SprintPace = 14;
    /// <summary>The height at which he takes a pass that an opponent this close to its landing point is also after.</summary>
    private const float Chest = 2, Contested = 10;
    /// <summary>How much faster a chasing player sprints than the one on the ball.</summary>
    private const float Gains = 4;

    /// <summary>A ball that rolls more slowly than this is easy to see coming to rest, and does so within the predicted time.</summary>
    private const float Slow = 5;

    private readonly Vector3[] _way = new Vector3[(int)(Foreseen / RunStep) + 1];
    private int _foreseenIn = -1, _lands;

    /// <summary>Where and in how many seconds a player can first reach the ball. A player on the ball is assumed to run at the goal.</summary>
    public (Vector3 Place, float Seconds) Meeting(Vector3 from) => Meeting(from, 0, Pace);

    /// <summary>
    /// In how many seconds a player there can challenge for the ball. He also catches up with a dribbler from behind, and meets a pass in the
    /// air where it comes down.
    /// </summary>
    public float SecondsTo(Vector3 from)
    {
        if (!HasOwner && IsPassed && !CanBeFocused) return ((Target - from) with { Y = 0 }).Length() / Pace;
        float seconds = Meeting(from).Seconds;
        return HasOwner ? Math.Min(seconds, ((Position - from) with { Y = 0 }).Length() / Gains) : seconds;
    }

    /// <summary>Whether the loose ball will cross the line between the posts of this goal if nobody touches it.</summary>
    public bool IsBoundFor(Branka goal)
    {
        if (HasOwner || !IsMoving) return false;
        if (_foreseenIn != Time.Frame) Foresee();
        foreach (var place in _way)
        {
            if (goal.IsGoalX(place, includeHrubka: false)) return goal.IsGoal(place);
        }
        return false;
    }

    /// <summary>Where the loose ball will stop if nobody touches it; null until it rolls slowly.</summary>
    public Vector3? RestingPlace
    {
        get
        {
            if (HasOwner || !Movement.IsRolling || Speed >= Slow) return null;
            if (_foreseenIn != Time.Frame) Foresee();
            return _way[^1];
        }
    }

    /// <summary>Where the player it was kicked to should meet it, and whether he has to sprint to get there in time.</summary>
    /// <param name="isUsers">Whether the user controls him. He may sprint, and doesn't let an opponent step in front of him.</param>
    public (Vector3 Place, bool IsLate) MeetingOfReceiver(Vector3 from, bool isUsers)
    {
        if (_foreseenIn != Time.Frame) Foresee();
        float pace = isUsers ? SprintPace : Pace;
        if (CanBeFocused)
        {
            bool runsAway = Vector3.Dot(Velocity, Position - from) > 0;
            return (Meeting(from, 0, runsAway ? pace : Pace).Place, runsAway);
        }
        float way = ((Target - from) with { Y = 0 }).Length() - Reach, seconds = _lands * RunStep;
        var place = way > pace * seconds ? Meeting(from, _lands, pace).Place : isUsers && IsContested ? ComingDown() : Target;
        return (place, way > Pace * seconds);
    }

    private bool IsContested => PreviousOwner?.ParentTeam is { } team
        && Scene.OtherTeam(team)?.GetClosestPlayer(Target, null, includeGoalkeeper: false) is { } rival
        && ((rival.Position - Target) with { Y = 0 }).Length() < Contested;

    /// <summary>Where it has come down to chest height, just before it lands.</summary>
    private Vector3 ComingDown() => DropsTo(Chest) is { } chest ? chest.Place with { Y = Target.Y } : Target;

    /// <summary>Where and in how many seconds a ball in the air comes down to this height. Null if it doesn't fly that high.</summary>
    public (Vector3 Place, float Seconds)? DropsTo(float height)
    {
        if (_foreseenIn != Time.Frame) Foresee();
        for (int i = _lands; i > 0; i--)
        {
            var (high, low) = (_way[i - 1], _way[i]);
            if (high.Y < height) continue;
            float share = Geometry.InverseLerp(high.Y, low.Y, height);
            return (Vector3.Lerp(high, low, share), (i - 1 + share) * RunStep);
        }
        return null;
    }

    private (Vector3 Place, float Seconds) Meeting(Vector3 from, int earliest, float pace)
    {
        if (_foreseenIn != Time.Frame) Foresee();
        for (int i = earliest; ; i++)
        {
            float away = ((_way[i] - from) with { Y = 0 }).Length() - Reach, seconds = i * RunStep;
            if (i == _way.Length - 1 || (away <= pace * seconds && _way[i].Y < Head)) return (_way[i], Math.Max(seconds, away / pace));
        }
    }

    private void Foresee()
    {
        (_foreseenIn, _lands) = (Time.Frame, 0);
        var (place, velocity) = (Position, IsMoving ? Velocity : default);
        // He has just taken it down with his head or chest.
        if (HasOwner) place.Y = Movement.DefaultY;
        var run = Owner is { ParentTeam: { } team } ? Vector3.Normalize((team.Goal - place) with { Y = 0 }) * Pace * RunStep : default;
        for (int i = 0; i < _way.Length; i++)
        {
            _way[i] = place;
            if (velocity == default) place += run;
            else if (!Roll(ref place, ref velocity) && _lands == i) _lands++;
        }
    }

    /// <summary>Returns whether it touches the ground.</summary>
    private bool Roll(ref Vector3 place, ref Vector3 velocity)
    {
        float step = Time.PhysicsStep;
        bool lands = false;
        for (float time = 0; time < RunStep; time += step)
        {
            place = FootballMath.Fly(ref velocity, place, Movement.DragKoef, step, PhysicsWorld.Gravity);
            if (place.Y > Movement.DefaultY) continue;
            lands = true;
            place.Y = Movement.DefaultY;
            velocity.Y = velocity.Y < -FootballMath.RollSpeed ? -FootballMath.Bounce * velocity.Y : 0;
            velocity = FootballMath.Roll(velocity, Movement.GrassDrag, step);
        }
        return lands;
    }
}
