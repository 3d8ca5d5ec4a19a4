using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Follows the point between a player's hands, for the cup he lifts.</summary>
internal sealed class BetweenHands : Component
{
    // Runs after the hands have moved.
    public override int Order => 600;

    protected override void OnLateFrame()
    {
        if (Object.ActiveInTree && Object.Children.Count > 0 && Object.Parent?.Get<Figure>() is { } figure)
        {
            Object.WorldPosition = (figure.PlaceOf(Bone.LeftFingers) + figure.PlaceOf(Bone.RightFingers)) / 2;
        }
    }
}
