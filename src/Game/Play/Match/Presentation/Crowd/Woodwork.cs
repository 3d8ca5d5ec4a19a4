using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>The crowd gasps when the ball hits a post or the bar.</summary>
internal sealed class Woodwork : Component, IContactListener
{
    void IContactListener.OnContact(in Contact contact)
    {
        if (contact.Other.Object.Layer == Layers.Ball && Ball.Instance is { IsPassed: false, PreviousOwner.ParentTeam: { } shooters })
        {
            CrowdPicture.Instance?.Gasp(shooters.TeamSide);
        }
    }
}
