using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>What the cameras of a goal look at and run beside: two places on each player.</summary>
public sealed class GoalAnchors : Component
{
    public GameObject LookAt { get; } = new("goal look-at");
    public GameObject Follow { get; } = new("goal follow");

    protected override void OnCreated()
    {
        LookAt.SetParent(Object, keepWorld: false);
        Follow.SetParent(Object, keepWorld: false);
    }
}
