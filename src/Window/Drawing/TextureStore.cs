/*
 * Keeps one graphics texture for each Texture object and hands out its id. IdOf loads the image at
 * first use and uploads it again when its Version has changed. The table holds its keys weakly:
 * once a Texture is collected, the finalizer of its entry queues the id, and FreeUnused unloads it
 * later. IdOf and FreeUnused both make graphics calls, so they belong on the rendering thread.
 */
using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Raylib_cs;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>Textures on the graphics card, updated when their images have changed.</summary>
internal sealed unsafe class TextureStore
{
    private sealed class Entry(ConcurrentQueue<uint> leaving)
    {
        public uint Id;
        public int Version;
        /// <summary>
        /// Starts as true because Load sets the blending filter for smooth textures.
        /// </summary>
        public bool BlendsMipmaps = true;
        /// <summary>
        /// Finalizers run on a thread of their own, where graphics calls are not possible, so the
        /// id is only passed on.
        /// </summary>
        ~Entry() => leaving.Enqueue(Id);
    }

    // Loading binds the texture; in this slot that affects no other.
    private const int SpareSlot = 15;

    // Textures can only be freed on the rendering thread, and only in the window that owns them.
    private readonly ConcurrentQueue<uint> _leaving = [];
    private readonly ConditionalWeakTable<Texture, Entry> _entries = [];

    /// <summary>Blends between two mipmap levels instead of using the closer one, at twice the cost.</summary>
    public bool BlendsMipmaps { get; set; } = true;

    public uint IdOf(Texture texture)
    {
        if (!_entries.TryGetValue(texture, out var entry))
        {
            Rlgl.ActiveTextureSlot(SpareSlot);
            entry = new(_leaving) { Id = Load(texture), Version = texture.Version };
            _entries.Add(texture, entry);
            // Only now, because Load reads the pixels.
            texture.ReleasePixels();
        }
        else if (entry.Version != texture.Version)
        {
            entry.Version = texture.Version;
            Rlgl.ActiveTextureSlot(SpareSlot);
            // Overwrites the existing storage, so width, height and format must still be those of
            // the first upload.
            fixed (byte* pixels = texture.Pixels) Rlgl.UpdateTexture(entry.Id, 0, 0, texture.Width, texture.Height, FormatOf(texture), pixels);
            // The upload replaces only the largest level; without this, distant surfaces would
            // keep showing the old image.
            if (texture.Smooth) MakeMipmaps(entry.Id, texture);
        }
        // A changed setting reaches each texture at its next use. Those that aren't smooth have no
        // mipmaps to choose from.
        if (texture.Smooth && entry.BlendsMipmaps != BlendsMipmaps)
        {
            entry.BlendsMipmaps = BlendsMipmaps;
            Rlgl.ActiveTextureSlot(SpareSlot);
            Rlgl.TextureParameters(entry.Id, Rlgl.TEXTURE_MIN_FILTER,
                BlendsMipmaps ? Rlgl.TEXTURE_FILTER_MIP_LINEAR : Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST);
        }
        return entry.Id;
    }

    /// <summary>
    /// Has to be called now and then, or the textures of collected images pile up on the graphics
    /// card.
    /// </summary>
    public void FreeUnused()
    {
        while (_leaving.TryDequeue(out uint texture)) Rlgl.UnloadTexture(texture);
    }

    private static PixelFormat FormatOf(Texture texture) => texture.Format switch
    {
        TextureFormat.Gray => PixelFormat.UncompressedGrayscale,
        TextureFormat.Color => PixelFormat.UncompressedR8G8B8A8,
        _ => PixelFormat.UncompressedR32G32B32A32,
    };

    private static uint Load(Texture texture)
    {
        uint id;
        fixed (byte* pixels = texture.Pixels) id = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, FormatOf(texture), 1);
        int wrap = texture.Repeats ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, wrap);
        // The others keep the nearest-pixel filter that rlgl sets when loading, and need no
        // mipmaps.
        if (!texture.Smooth) return id;
        MakeMipmaps(id, texture);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        return id;
    }

    private static void MakeMipmaps(uint id, Texture texture)
    {
        // The call insists on returning the number of levels, which is not needed here.
        int count;
        Rlgl.GenTextureMipmaps(id, texture.Width, texture.Height, FormatOf(texture), &count);
    }
}
