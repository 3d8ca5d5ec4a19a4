using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Makes a player follow something with his eyes: by default the ball, as long as he doesn't have it himself.</summary>
internal sealed class PlayerIK : Component
{
    private Carriage _carriage = null!;
    private BallOwner? _player;

    public GameObject? LookTarget { get; set; }
    public float LookWeight { get; set; } = 1;

    protected override void OnCreated()
    {
        _carriage = Object.Need<Carriage>();
        _player = Get<BallOwner>();
    }

    protected override void OnLateFrame()
    {
        var target = LookTarget ?? (_player is { HasBall: true } ? null : Ball.Instance?.Object);
        _carriage.LookTarget = target?.WorldPosition;
        _carriage.LookWeight = LookWeight;
    }
}
