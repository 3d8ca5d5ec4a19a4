using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;

namespace Vantrel.Engine.Interface;

/// <summary>The faces of the game's font, which covers Latin, Greek and Cyrillic.</summary>
internal sealed class FontFamily
{
    private static readonly Lazy<FontFamily> s_inter = new(ReadInter);
    private readonly Dictionary<FontWeight, FontFace> _faces = [];

    private FontFamily() { }

    public static FontFamily Inter => s_inter.Value;

    /// <summary>The face closest to a weight.</summary>
    internal FontFace Face(FontWeight weight)
    {
        if (_faces.TryGetValue(weight, out var face)) return face;
        return _faces.MinBy(f => Math.Abs(f.Key - weight)).Value;
    }

    /// <summary>The font is a resource of an assembly that is only read as data, never loaded.</summary>
    private static FontFamily ReadInter()
    {
        using var stream = typeof(FontFamily).Assembly.GetManifestResourceStream("inter")!;
        using var assembly = new PEReader(stream, PEStreamOptions.PrefetchEntireImage);
        var metadata = assembly.GetMetadataReader();
        var resource = metadata.ManifestResources.Select(metadata.GetManifestResource)
            .First(r => metadata.GetString(r.Name) == "!AvaloniaResources");
        var resources = assembly.GetSectionData(assembly.PEHeaders.CorHeader!.ResourcesDirectory.RelativeVirtualAddress);
        var reader = resources.GetReader((int)resource.Offset, resources.Length - (int)resource.Offset);

        // Total size, index size, index (version, count, then name, offset and size of each file), files.
        reader.ReadInt32();
        int indexSize = reader.ReadInt32();
        int files = reader.Offset + indexSize;
        reader.ReadInt32();
        int count = reader.ReadInt32();

        var family = new FontFamily();
        for (int i = 0; i < count; i++)
        {
            string name = reader.ReadSerializedString()!;
            int offset = reader.ReadInt32(), size = reader.ReadInt32();
            if (!name.EndsWith(".ttf", StringComparison.Ordinal) || !Enum.TryParse<FontWeight>(name[(name.LastIndexOf('-') + 1)..^4], out var weight)) continue;
            var file = reader;
            file.Offset = files + offset;
            family._faces[weight] = new(file.ReadBytes(size));
        }
        return family;
    }
}
