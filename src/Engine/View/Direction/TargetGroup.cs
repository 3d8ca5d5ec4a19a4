using System.Numerics;

namespace Vantrel.Engine.View;

/// <summary>Stays at the weighted centre of several objects, so that a virtual camera can film them together.</summary>
public sealed class TargetGroup : Component
{
    public sealed class Member
    {
        public GameObject? Target { get; set; }
        public float Weight { get; set; } = 1;
    }

    /// <summary>Before the virtual cameras.</summary>
    public override int Order => 700;

    public List<Member> Members { get; init; } = [];

    protected internal override void OnLateFrame() => Gather();

    /// <summary>Updates its position immediately, for code that needs it before the end of the frame.</summary>
    public void Gather()
    {
        var sum = Vector3.Zero;
        float weight = 0;
        foreach (var member in Members)
        {
            if (member.Target is not { IsDestroyed: false, ActiveInTree: true } target) continue;
            sum += target.WorldPosition * member.Weight;
            weight += member.Weight;
        }
        if (weight > 0) Object.WorldPosition = sum / weight;
    }
}
