using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A zone that follows somebody over the grass. His body is in nobody's way: only his zone counts.</summary>
public sealed class ZoneCarrier : Component
{
    private readonly Ref<SoccerPlayer> _carrier;

    private ZoneCarrier(SoccerPlayer carrier) => _carrier = carrier;

    /// <summary>From now on the zone is his. It goes with him when he leaves.</summary>
    public static void Give(SoccerPlayer carrier, PratciseCheckpoint zone)
    {
        if (carrier.Controller is ActingController { PlayerCollider: { } body }) body.Enabled = false;
        zone.Object.Add(new ZoneCarrier(carrier)).Follow();
    }

    protected override void OnPhysicsStep() => Follow();

    private void Follow()
    {
        if (_carrier.Value is { } carrier) Object.WorldPosition = carrier.Position with { Y = Object.WorldPosition.Y };
        else Object.Destroy();
    }
}
