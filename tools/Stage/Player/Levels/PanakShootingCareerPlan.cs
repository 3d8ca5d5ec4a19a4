namespace Vantrel.Stage.Player.Levels;

public class PanakShootingCareerPlan : BowlingCareerPlan
{
    /// <summary>Dummies stand elsewhere each time: the nearest first. Targets keep their places behind crates: from above, and after a miss the next one.</summary>
    public override void Win()
    {
        var targets = Zones("panaci").Where(zone => zone.Object.Active).ToArray();
        if (targets.Length == 0) return;
        bool isOpen = Ground.Value("wanders") > 0;
        Kick(targets[isOpen ? 0 : Kicks % targets.Length].Object.WorldPosition, isOpen ? 6 : 18, isOpen ? 0.6f : 0.5f, isOpen ? 15 : 10);
    }
}
