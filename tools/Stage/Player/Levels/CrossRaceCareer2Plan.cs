namespace Vantrel.Stage.Player.Levels;

public sealed class CrossRaceCareer2Plan : CrossRaceCareerPlan
{
    /// <summary>There are too many turns between the coins to sprint.</summary>
    protected override bool MaySprint => false;
}
