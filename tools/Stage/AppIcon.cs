/*
 * Draws the program's icon at a list of sizes, encodes each drawing as PNG and packs the pictures
 * into the container that the file's extension asks for. Write picks WriteWindows or WriteMac,
 * which fill a stream in memory, and the disk is touched only once that has succeeded. All
 * pictures are painted before the first byte goes out, because the heads in front need their
 * lengths.
 */
using System.Buffers.Binary;
using System.Text;
using SkiaSharp;
using Vantrel.Kickvale;

namespace Vantrel.Stage;

/// <summary>Makes the program's icon files: .ico for Windows, .icns for macOS. Both contain one PNG for each size.</summary>
internal static class AppIcon
{
    private static readonly int[] s_windowsSizes = [256, 128, 64, 48, 32, 16];
    private static readonly (int Size, string Type)[] s_macSizes =
    [
        (1024, "ic10"), (512, "ic09"), (256, "ic08"), (128, "ic07"), (64, "icp6"), (32, "icp5"), (16, "icp4"),
    ];

    public static void Write(string path)
    {
        using var file = new MemoryStream();
        // The comparison is ordinal, so ".ICO" in capitals matches neither case and throws.
        if (path.EndsWith(".icns", StringComparison.Ordinal)) WriteMac(file);
        else if (path.EndsWith(".ico", StringComparison.Ordinal)) WriteWindows(file);
        else throw new FormatException("An icon's file name ends with .ico or .icns.");
        File.WriteAllBytes(path, file.ToArray());
    }

    private static void WriteWindows(MemoryStream file)
    {
        const int header = 6, entry = 16;
        byte[][] pictures = [.. s_windowsSizes.Select(Paint)];
        using var to = new BinaryWriter(file, Encoding.ASCII, leaveOpen: true);
        to.Write((ushort)0);
        to.Write((ushort)1);
        to.Write((ushort)pictures.Length);
        // Offsets count from the start of the file: with six sizes the first picture lies at 6 +
        // 16 * 6 = 102, and each later one follows right after the one before.
        int at = header + entry * pictures.Length;
        for (int i = 0; i < pictures.Length; i++)
        {
            // 0 stands for 256.
            byte size = (byte)s_windowsSizes[i];
            to.Write([size, size, 0, 0]);
            to.Write((ushort)1);
            to.Write((ushort)32);
            to.Write(pictures[i].Length);
            to.Write(at);
            at += pictures[i].Length;
        }
        foreach (byte[] picture in pictures) to.Write(picture);
    }

    private static void WriteMac(MemoryStream file)
    {
        const int header = 8;
        var pictures = s_macSizes.Select(s => (s.Type, Bytes: Paint(s.Size))).ToArray();
        // Lengths include the 8 bytes of the head itself, so a picture of 100 bytes is announced
        // as 108.
        WriteHead(file, "icns", header + pictures.Sum(p => header + p.Bytes.Length));
        foreach (var (type, bytes) in pictures)
        {
            WriteHead(file, type, header + bytes.Length);
            file.Write(bytes);
        }
    }

    /// <summary>
    /// The type has to be four ASCII characters, or the head is not the 8 bytes its callers count
    /// on. The length is big-endian, unlike the numbers in the .ico.
    /// </summary>
    private static void WriteHead(MemoryStream file, string type, int length)
    {
        Span<byte> size = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(size, length);
        file.Write(Encoding.ASCII.GetBytes(type));
        file.Write(size);
    }

    private static byte[] Paint(int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Rgba8888));
        ProgramIcon.Paint(surface.Canvas, size);
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
