using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Stage.Scenes.Physics;

/// <summary>Measures how a ball rebounds from the post.</summary>
internal sealed class ShotGauge : Component, IContactListener, IDescribesState
{
    private Spot _spot = null!;
    private float _fastest;

    /// <summary>The speed before and after the post; no second value until it has been hit.</summary>
    public float There { get; private set; }
    public float Back { get; private set; }
    public int Hits { get; private set; }

    protected override void OnStart() => _spot = Object.Need<Spot>();

    protected override void OnFrame()
    {
        if (_spot.Age <= Time.Delta) _fastest = 0;
        _fastest = Math.Max(_fastest, _spot.Body.Velocity.Length());
    }

    void IContactListener.OnContact(in Contact contact)
    {
        if (contact.Other is not CapsuleCollider) return;
        (There, Back) = (_fastest, _spot.Body.Velocity.Length());
        Hits++;
    }

    public void Describe(IDictionary<string, object?> state) => (state["there"], state["back"], state["hits"]) = (There, Back, Hits);
}
