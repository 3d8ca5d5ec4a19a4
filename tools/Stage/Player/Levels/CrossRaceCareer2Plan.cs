namespace Vantrel.Stage.Player.Levels;

public sealed class CrossRaceCareer2Plan : CrossRaceCareerPlan
{
    /// <summary>From one coin to the next there are too many turns for it.</summary>
    protected override bool MaySprint => false;
}
