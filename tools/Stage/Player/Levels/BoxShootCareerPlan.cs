namespace Vantrel.Stage.Player.Levels;

public sealed class BoxShootCareerPlan : BowlingCareerPlan
{
    public override void Win() => Kick(Ground.One("patternParent").WorldPosition, 10, 0.7f, 15);
}
