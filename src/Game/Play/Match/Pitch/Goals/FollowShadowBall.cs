namespace Vantrel.Kickvale;

internal sealed class FollowShadowBall : FollowShadow
{
    /// <summary>Whether to show it while a player has the ball.</summary>
    public bool ShowIfOwnerByPlayer { get; init; } = true;

    protected override FieldObject? Caster => Ball.Instance is { } ball && (ShowIfOwnerByPlayer || !ball.HasOwner) ? ball : null;
}
