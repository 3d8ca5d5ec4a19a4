namespace Vantrel.Engine.Animation;

/// <summary>
/// Something that moves: a clip, a mix of several, or a gait made by code. It writes a pose as plain numbers;
/// what they mean is the affair of whoever reads the pose.
/// </summary>
public abstract class Motion(string name)
{
    public string Name { get; } = name;

    /// <summary>Seconds from start to end at speed 1.</summary>
    public abstract float Length(AnimatorParameters parameters);

    public virtual bool Loops => false;

    /// <summary>In the order of their times.</summary>
    public virtual IReadOnlyList<ClipEvent> Events => [];

    /// <summary>Writes the pose at a time from 0, the start, to 1, the end. Numbers that it leaves alone keep their rest.</summary>
    public abstract void Sample(float time, AnimatorParameters parameters, Span<float> pose);

    /// <summary>Carries the whole figure along. One that does not leaves this to the layers below.</summary>
    public virtual bool MovesRoot => false;

    /// <summary>How the figure gets from one time to a later one, both from 0 to 1.</summary>
    public virtual RootStep Root(float from, float to, AnimatorParameters parameters) => default;

    /// <summary>What a mix is made of.</summary>
    public virtual IReadOnlyList<Motion> Parts => [];

    /// <summary>The one whose events count at the moment: the heaviest of a mix.</summary>
    public virtual Motion Leading(AnimatorParameters parameters) => this;
}
