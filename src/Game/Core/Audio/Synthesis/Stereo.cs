namespace Vantrel.Kickvale.Audio;

/// <summary>A stereo sound that is still being produced.</summary>
public sealed class Stereo(int length, bool loops)
{
    public float[] Left { get; } = new float[length];
    public float[] Right { get; } = new float[length];
    public int Length => length;
    public bool Loops => loops;
}
