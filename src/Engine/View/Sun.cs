using System.Numerics;

namespace Vantrel.Engine.View;

/// <summary>The one great light. It shines along its object's forward axis and casts shadows round a place.</summary>
public sealed class Sun : Component
{
    public Vector3 Light { get; set; } = new(2.05f, 1.91f, 1.64f);
    public Vector3 Sky { get; set; } = new(0.39f, 0.515f, 0.72f);
    public Vector3 Ground { get; set; } = new(0.186f, 0.26f, 0.1f);
    /// <summary>How much of distance turns into haze, and its colour.</summary>
    public Vector4 Haze { get; set; } = new(0.52f, 0.66f, 0.82f, 0.35f);

    /// <summary>Where haze begins, and how much further away everything would be hidden by it.</summary>
    public Vector2 HazeReach { get; set; } = new(180, 1260);

    /// <summary>The ways to up to three further lights as strong as this one. Each throws its own shadow on the ground, and all are fainter then.</summary>
    public IReadOnlyList<Vector3> Others { get; set; } = [];

    /// <summary>Seen from above, blue where the light reaches the ground past large things such as stands. Its middle lies at the origin.</summary>
    public Picture? Reach { get; set; }
    /// <summary>How much ground that picture covers.</summary>
    public Vector2 ReachSize { get; set; }

    /// <summary>Shadows fall so far round this place.</summary>
    public Vector3 ShadowCentre { get; set; }
    public float ShadowRadius { get; set; } = 60;

    protected internal override void OnEnabled() => Host.Current.System<ViewSystem>().Sun = this;

    protected internal override void OnDisabled()
    {
        var view = Host.Current.System<ViewSystem>();
        if (view.Sun == this) view.Sun = null;
    }
}
