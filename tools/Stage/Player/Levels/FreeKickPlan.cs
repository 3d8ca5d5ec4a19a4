using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

/// <summary>Takes set pieces with the arrow or with a swipe.</summary>
public abstract class FreeKickPlan : LevelPlan
{
    protected const float Goal = PitchSize.GoalLine;

    private const int Look = 20, RunsUp = 150;
    private int _looked;

    /// <summary>Number of balls kicked so far.</summary>
    protected int Kicks { get; private set; }

    public override void Begin()
    {
        _looked = 0;
        _seen.Clear();
    }

    /// <summary>Looks at the situation, aims and kicks.</summary>
    /// <param name="frames">The length of a swipe: the longer, the softer.</param>
    protected void Kick(Vector3 target, float elevation, float power, int frames = 11)
    {
        if (PratciseGame.Instance is not { Mode: PratciseGameMode.FreeKick, MayShoot: true })
        {
            _looked = 0;
            return;
        }
        (elevation, power) = AsTold(target, elevation, power);
        if (Hands.IsBusy || ++_looked < Look + 3 * Skill.Late) return;
        if (Hands.Swipes) Hands.Swipe(Ball.Position, target, frames);
        else if (Hands.Aim(target, elevation)) Hands.Shoot(power);
        else return;
        _looked = -RunsUp;
        Kicks++;
    }

    private const int Watches = 10;
    private readonly Dictionary<GameObject, (Vector3 Place, int Frame, Vector3 Speed)> _seen = [];

    /// <summary>The speed of something that slides, measured by watching it for a moment.</summary>
    protected Vector3 SpeedOf(GameObject thing)
    {
        if (!_seen.TryGetValue(thing, out var seen)) _seen[thing] = seen = (thing.Position, Time.Frame, default);
        int frames = Time.Frame - seen.Frame;
        if (frames >= Watches) _seen[thing] = seen = (thing.Position, Time.Frame, (thing.Position - seen.Place) * 60 / frames);
        return seen.Speed;
    }

    /// <summary>The predicted position of something that slides to and fro.</summary>
    protected float Later(GameObject thing, float seconds)
    {
        var way = thing.Need<BouncingMover>();
        float at = thing.Position.Z - way.Middle.Z, reach = MathF.Abs(way.Reach.Z);
        float then = at + SpeedOf(thing).Z * seconds;
        if (MathF.Abs(then) > reach) then = MathF.CopySign(2 * reach, then) - then;
        return thing.WorldPosition.Z - at + then;
    }

    public override void Lose() => Kick(new(Goal, 4, Hands.Swipes ? 30 : 0), 38, 1);
}
