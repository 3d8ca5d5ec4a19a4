using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Two points on each player, for the cameras that film a goal to look at and to follow.</summary>
internal sealed class GoalAnchors : Component
{
    public GameObject LookAt { get; } = new("goal look-at");
    public GameObject Follow { get; } = new("goal follow");

    protected override void OnCreated()
    {
        LookAt.SetParent(Object, keepWorld: false);
        Follow.SetParent(Object, keepWorld: false);
    }
}
