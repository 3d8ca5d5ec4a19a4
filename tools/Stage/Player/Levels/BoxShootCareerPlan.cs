namespace Vantrel.Stage.Player.Levels;

public sealed class BoxShootCareerPlan : BowlingCareerPlan
{
    public override void Win() => Kick(Ground.One("patternParent").WorldPosition, 7, 0.8f, 9);
}
