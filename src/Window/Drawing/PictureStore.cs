/*
 * Gives each picture a texture, which is loaded at the first request and overwritten when the
 * picture's version has changed. The table doesn't keep pictures alive: after one is collected,
 * the finalizer of its entry queues the texture, and FreeLeft unloads it. Texture and FreeLeft
 * both have to be called on the rendering thread.
 */
using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Raylib_cs;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>Textures on the graphics card, updated when their images have changed.</summary>
internal sealed unsafe class PictureStore
{
    private sealed class Entry(ConcurrentQueue<uint> leaving)
    {
        public uint Texture;
        public int Version;
        /// <summary>
        /// Starts as true because Load sets the blending filter for smooth pictures.
        /// </summary>
        public bool IsBlended = true;
        ~Entry() => leaving.Enqueue(Texture);
    }

    // Loading binds the texture; in this slot that affects no other.
    private const int SpareSlot = 15;

    // Textures can only be freed on the rendering thread, and only in the window that owns them.
    private readonly ConcurrentQueue<uint> _leaving = [];
    private readonly ConditionalWeakTable<Picture, Entry> _entries = [];

    /// <summary>Blends between two mipmap levels instead of using the closer one, at twice the cost.</summary>
    public bool BlendsCopies { get; set; } = true;

    public uint Texture(Picture picture)
    {
        if (!_entries.TryGetValue(picture, out var entry))
        {
            Rlgl.ActiveTextureSlot(SpareSlot);
            entry = new(_leaving) { Texture = Load(picture), Version = picture.Version };
            _entries.Add(picture, entry);
            // Only after Load, which still reads the pixels.
            picture.ReleasePixels();
        }
        else if (entry.Version != picture.Version)
        {
            entry.Version = picture.Version;
            Rlgl.ActiveTextureSlot(SpareSlot);
            // Overwrites the texture in place, so its id stays valid, but size and format must be
            // the same as when it was loaded. A picture that has to grow needs a new object, as in
            // ObjectSheet.
            fixed (byte* pixels = picture.Pixels) Rlgl.UpdateTexture(entry.Texture, 0, 0, picture.Width, picture.Height, FormatOf(picture), pixels);
            // Without this, the smaller mipmap levels would still show the old pixels.
            if (picture.Smooth) MakeSmallCopies(entry.Texture, picture);
        }
        // Compared at each request, so a change of BlendsCopies reaches a texture when it is next
        // used. Pictures that aren't smooth have no mipmaps to blend.
        if (picture.Smooth && entry.IsBlended != BlendsCopies)
        {
            entry.IsBlended = BlendsCopies;
            Rlgl.ActiveTextureSlot(SpareSlot);
            Rlgl.TextureParameters(entry.Texture, Rlgl.TEXTURE_MIN_FILTER,
                BlendsCopies ? Rlgl.TEXTURE_FILTER_MIP_LINEAR : Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST);
        }
        return entry.Texture;
    }

    public void FreeLeft()
    {
        while (_leaving.TryDequeue(out uint texture)) Rlgl.UnloadTexture(texture);
    }

    /// <summary>
    /// Anything but gray and color is stored as four floats, 16 bytes per pixel.
    /// </summary>
    private static PixelFormat FormatOf(Picture picture) => picture.Format switch
    {
        PictureFormat.Gray => PixelFormat.UncompressedGrayscale,
        PictureFormat.Color => PixelFormat.UncompressedR8G8B8A8,
        _ => PixelFormat.UncompressedR32G32B32A32,
    };

    private static uint Load(Picture picture)
    {
        uint texture;
        fixed (byte* pixels = picture.Pixels) texture = Rlgl.LoadTexture(pixels, picture.Width, picture.Height, FormatOf(picture), 1);
        int wrap = picture.Repeats ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_T, wrap);
        // Without smoothing, the texture keeps the filter that LoadTexture sets, which takes the
        // nearest pixel and never mixes neighbors.
        if (!picture.Smooth) return texture;
        MakeSmallCopies(texture, picture);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        return texture;
    }

    private static void MakeSmallCopies(uint texture, Picture picture)
    {
        // The call reports the number of levels here; nothing needs it afterwards.
        int count;
        Rlgl.GenTextureMipmaps(texture, picture.Width, picture.Height, FormatOf(picture), &count);
    }
}
