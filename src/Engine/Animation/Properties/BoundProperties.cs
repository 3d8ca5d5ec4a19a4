namespace Vantrel.Engine.Animation;

/// <summary>The animated properties of one tree of objects. Only values changed by the animation are written, so the game can set the rest.</summary>
internal sealed class BoundProperties(BoundProperty[] properties)
{
    private readonly float[] _shown = [.. properties.Select(p => p.Rest)];

    public float[] Rest { get; } = [.. properties.Select(p => p.Rest)];

    /// <summary>The game may have changed any value since, so the next pose is written in full.</summary>
    public void Forget() => Array.Fill(_shown, float.NaN);

    public void Show(ReadOnlySpan<float> pose)
    {
        for (int i = 0; i < properties.Length; i++)
        {
            if (_shown[i] == pose[i]) continue;
            _shown[i] = pose[i];
            properties[i].Write(pose[i]);
        }
    }
}
