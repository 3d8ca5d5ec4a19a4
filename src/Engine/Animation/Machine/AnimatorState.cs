namespace Vantrel.Engine.Animation;

/// <summary>One thing that a layer can be doing. A state without a motion leaves the pose to the layers below and lasts a second.</summary>
public sealed class AnimatorState(string name, Motion? motion = null)
{
    public string Name { get; } = name;
    public int Hash { get; } = NameHash.Of(name);
    public Motion? Motion { get; } = motion;

    public float Speed { get; init; } = 1;
    /// <summary>A parameter by which the speed is multiplied.</summary>
    public FloatParameter? SpeedBy { get; init; }
    /// <summary>A parameter that says where the motion starts, as a share of its length.</summary>
    public FloatParameter? StartAt { get; init; }
    /// <summary>A parameter that, when the state is entered, decides whether left and right are exchanged.</summary>
    public BoolParameter? MirroredBy { get; init; }
    public bool Mirrored { get; init; }

    /// <summary>Made anew for each animator.</summary>
    public IReadOnlyList<Func<StateBehaviour>> Behaviours { get; init; } = [];
}
