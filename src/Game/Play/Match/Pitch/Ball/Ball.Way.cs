using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

// The ball's predicted path, calculated once per frame for all players.
public partial class Ball
{
    // How far ahead it is predicted and in which steps, in seconds; how fast players run, and the height at which they can still reach it.
    private const float Foreseen = 4, RunStep = 0.1f, Pace = 11, Reach = 1.5f, Head = 3;

    private readonly Vector3[] _way = new Vector3[(int)(Foreseen / RunStep) + 1];
    private int _foreseenIn = -1;

    /// <summary>Where and in how many seconds a player can first reach the ball. A player on the ball is assumed to run at the goal.</summary>
    public (Vector3 Place, float Seconds) Meeting(Vector3 from)
    {
        if (_foreseenIn != Time.Frame) Foresee();
        for (int i = 0; ; i++)
        {
            float away = ((_way[i] - from) with { Y = 0 }).Length() - Reach, seconds = i * RunStep;
            if (i == _way.Length - 1 || (away <= Pace * seconds && _way[i].Y < Head)) return (_way[i], Math.Max(seconds, away / Pace));
        }
    }

    private void Foresee()
    {
        _foreseenIn = Time.Frame;
        var (place, velocity) = (Position, IsMoving ? Velocity : default);
        var run = Owner is { ParentTeam: { } team } ? Vector3.Normalize((team.Goal - place) with { Y = 0 }) * Pace * RunStep : default;
        for (int i = 0; i < _way.Length; i++)
        {
            _way[i] = place;
            if (velocity == default) place += run;
            else Roll(ref place, ref velocity);
        }
    }

    private void Roll(ref Vector3 place, ref Vector3 velocity)
    {
        float step = Time.PhysicsStep;
        for (float time = 0; time < RunStep; time += step)
        {
            place = FootballMath.Fly(ref velocity, place, Movement.DragKoef, step, PhysicsWorld.Gravity);
            if (place.Y > Movement.DefaultY) continue;
            place.Y = Movement.DefaultY;
            velocity.Y = velocity.Y < -FootballMath.RollSpeed ? -FootballMath.Bounce * velocity.Y : 0;
            velocity = FootballMath.Roll(velocity, Movement.GrassDrag, step);
        }
    }
}
