namespace Vantrel.Stage.Player.Levels;

public class PanakShootingCareerPlan : BowlingCareerPlan
{
    /// <summary>
    /// Dummies are placed at random, so the nearest comes first. Targets are always behind crates, so they are hit from above; after a
    /// miss he tries the next.
    /// </summary>
    public override void Win()
    {
        var targets = Zones("panaci").Where(zone => zone.Object.Active).ToArray();
        if (targets.Length == 0) return;
        bool isOpen = Ground.Value("wanders") > 0;
        Kick(targets[isOpen ? 0 : Kicks % targets.Length].Object.WorldPosition, isOpen ? 6 : 18, isOpen ? 0.6f : 0.5f, isOpen ? 15 : 10);
    }
}
