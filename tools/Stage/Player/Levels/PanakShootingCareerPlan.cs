namespace Vantrel.Stage.Player.Levels;

public class PanakShootingCareerPlan : BowlingCareerPlan
{
    public override void Win()
    {
        if (Zones("panaci").FirstOrDefault(zone => zone.Object.Active) is { } target) Kick(target.Object.WorldPosition, Ground.Value("wanders") > 0 ? 6 : 13, 0.6f, 12);
    }
}
