using System.Numerics;

namespace Vantrel.Engine.View;

/// <summary>The main light. It shines along its object's forward axis and casts shadows around a given point.</summary>
public sealed class Sun : Component
{
    public Vector3 Light { get; set; } = new(2.05f, 1.91f, 1.64f);
    public Vector3 Sky { get; set; } = new(0.39f, 0.515f, 0.72f);
    public Vector3 Ground { get; set; } = new(0.186f, 0.26f, 0.1f);
    /// <summary>The colour of the haze in the distance, and its maximum strength.</summary>
    public Vector4 Haze { get; set; } = new(0.52f, 0.66f, 0.82f, 0.35f);

    /// <summary>The distance at which haze begins, and how much further away it would hide everything.</summary>
    public Vector2 HazeReach { get; set; } = new(180, 1260);

    /// <summary>Directions towards up to three more lights of the same strength. Each casts its own ground shadow, and all shadows become fainter.</summary>
    public IReadOnlyList<Vector3> Others { get; set; } = [];

    /// <summary>Top view, blue where the light reaches the ground past large objects such as stands. Centred on the origin.</summary>
    public Texture? Reach { get; set; }
    /// <summary>The size of the ground area covered by that image.</summary>
    public Vector2 ReachSize { get; set; }

    /// <summary>Shadows are cast within this radius of this point.</summary>
    public Vector3 ShadowCentre { get; set; }
    public float ShadowRadius { get; set; } = 60;

    protected internal override void OnEnabled() => Host.Current.System<ViewSystem>().Sun = this;

    protected internal override void OnDisabled()
    {
        var view = Host.Current.System<ViewSystem>();
        if (view.Sun == this) view.Sun = null;
    }
}
