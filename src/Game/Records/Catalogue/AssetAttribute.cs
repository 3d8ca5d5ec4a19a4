namespace Vantrel.Kickvale;

/// <summary>Names the file below content/Databases/ that a catalogue is read from.</summary>
[AttributeUsage(AttributeTargets.Property)]
internal sealed class AssetAttribute(string name) : Attribute
{
    public string Name => name;
}
