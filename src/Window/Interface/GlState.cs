using System.Runtime.InteropServices;
using Raylib_cs;

namespace Vantrel.Window;

/// <summary>SkiaSharp and the window library share one OpenGL context, and each assumes that it is the only user.</summary>
internal static unsafe partial class GlState
{
    private const int TextureSlots = 8;
    private static readonly string[] s_software = ["llvmpipe", "softpipe", "swiftshader", "software", "gdi generic"];
    private static readonly delegate* unmanaged<uint, uint, void> s_bindSampler = (delegate* unmanaged<uint, uint, void>)Function("glBindSampler");

    /// <summary>Whether rendering is done in software, without a graphics card.</summary>
    public static bool IsSoftware
    {
        get
        {
            const uint renderer = 0x1F01;
            var getString = (delegate* unmanaged<uint, byte*>)Function("glGetString");
            string name = getString == null ? "" : Marshal.PtrToStringUTF8((nint)getString(renderer)) ?? "";
            return s_software.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase));
        }
    }

    /// <summary>Call this before painting: completes all pending drawing.</summary>
    public static void Settle() => Rlgl.DrawRenderBatchActive();

    /// <summary>Call this after painting: restores the state that the window library expects.</summary>
    public static void Restore()
    {
        Rlgl.EnableFramebuffer(0);
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Rlgl.DisableScissorTest();
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.EnableDepthMask();
        Rlgl.DisableDepthTest();
        Rlgl.DisableShader();
        Rlgl.DisableVertexArray();
        Rlgl.DisableVertexBuffer();
        Rlgl.DisableVertexBufferElement();
        for (uint slot = 0; slot < TextureSlots; slot++)
        {
            // A sampler left behind would override how the next texture in this slot is read.
            if (s_bindSampler != null) s_bindSampler(slot, 0);
        }
        for (int slot = TextureSlots - 1; slot >= 0; slot--)
        {
            Rlgl.ActiveTextureSlot(slot);
            Rlgl.DisableTexture();
        }
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(1);
        Rlgl.EnableColorBlend();
        // The library only sets a blend mode if it believes that the mode has changed.
        Rlgl.SetBlendMode(BlendMode.Additive);
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    public static nint Function(string name)
    {
        try
        {
            if (OperatingSystem.IsWindows()) return WindowsAddress(name) is not 0 and var address ? address : OldWindowsAddress(name);
            return OperatingSystem.IsMacOS() ? MacAddress(name) : LinuxAddress(name);
        }
        catch (Exception fault) when (fault is DllNotFoundException or EntryPointNotFoundException)
        {
            return 0;
        }
    }

    private static nint MacAddress(string name)
    {
        const string path = "/System/Library/Frameworks/OpenGL.framework/OpenGL";
        return NativeLibrary.TryLoad(path, out nint library) && NativeLibrary.TryGetExport(library, name, out nint address) ? address : 0;
    }

    /// <summary>Windows only provides the functions of the first OpenGL version by name.</summary>
    private static nint OldWindowsAddress(string name) => NativeLibrary.GetExport(NativeLibrary.Load("opengl32.dll"), name);

    [LibraryImport("opengl32.dll", EntryPoint = "wglGetProcAddress", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint WindowsAddress(string name);

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetProcAddressARB", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint LinuxAddress(string name);
}
