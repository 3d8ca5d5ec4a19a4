namespace Vantrel.Kickvale;

/// <summary>A target in the mouth of the right goal that drifts from post to post and back while an attempt runs.</summary>
public sealed class DriftingTarget
{
    private const float Height = 3.5f, Reach = 7.4f;

    private readonly PratciseCheckpoint _zone;
    private readonly BouncingMover _mover;

    public DriftingTarget(LevelGround ground, float speed)
    {
        _zone = ground.Zone("targetCheckpoint");
        _mover = _zone.Object.Add(new BouncingMover { Middle = new(_zone.Object.Position.X, Height, 0), Reach = new(0, 0, Reach), Speed = speed });
    }

    public bool Is(PratciseCheckpoint zone) => zone == _zone;

    /// <summary>Anywhere, in either direction.</summary>
    public void Reset()
    {
        _zone.GreenColors(false);
        _mover.Scatter();
    }

    public void Show(bool hit)
    {
        if (hit) _zone.PlayParticles();
        else _zone.RedColors();
    }
}
