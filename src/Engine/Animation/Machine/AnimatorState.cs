namespace Vantrel.Engine.Animation;

/// <summary>One thing a layer can be doing. A state without a motion leaves the pose to the layers below and lasts one second.</summary>
public sealed class AnimatorState(string name, Motion? motion = null)
{
    public string Name { get; } = name;
    public int Hash { get; } = NameHash.Of(name);
    public Motion? Motion { get; } = motion;

    public float Speed { get; init; } = 1;
    /// <summary>A parameter that multiplies the speed.</summary>
    public FloatParameter? SpeedBy { get; init; }
    /// <summary>A parameter that sets where the motion starts, as a fraction of its length.</summary>
    public FloatParameter? StartAt { get; init; }
    /// <summary>A parameter that decides, on entering the state, whether left and right are swapped.</summary>
    public BoolParameter? MirroredBy { get; init; }
    public bool Mirrored { get; init; }

    /// <summary>Created separately for each animator.</summary>
    public IReadOnlyList<Func<StateBehaviour>> Behaviours { get; init; } = [];
}
