using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A zone that follows a player across the grass. His body doesn't block anyone: only his zone counts.</summary>
internal sealed class ZoneCarrier : Component
{
    private readonly Ref<SoccerPlayer> _carrier;

    private ZoneCarrier(SoccerPlayer carrier) => _carrier = carrier;

    /// <summary>Attaches the zone to him. It disappears when he does.</summary>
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
