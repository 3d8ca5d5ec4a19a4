namespace Vantrel.Engine;

/// <summary>Turns names and files into hashes that are the same in every run (FNV-1a).</summary>
public static class NameHash
{
    public static int Of(string name)
    {
        uint hash = 2166136261;
        foreach (char letter in name)
        {
            hash = (hash ^ (byte)letter) * 16777619;
            hash = (hash ^ (byte)(letter >> 8)) * 16777619;
        }
        return (int)hash;
    }

    public static int Of(ReadOnlySpan<byte> content)
    {
        uint hash = 2166136261;
        foreach (byte part in content) hash = (hash ^ part) * 16777619;
        return (int)hash;
    }
}
