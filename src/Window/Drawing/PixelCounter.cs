namespace Vantrel.Window;

/// <summary>
/// Counts the pixels that each shader fills, for benchmarks. Pixels behind something that was drawn before cost nothing and are not counted.
/// </summary>
internal static unsafe class PixelCounter
{
    private const uint SamplesPassed = 0x8914, Result = 0x8866;

    private static Dictionary<string, long>? s_counted;
    private static uint s_query;

    /// <summary>Counts what is drawn until <see cref="Stop"/>. This slows drawing down.</summary>
    public static void Start() => s_counted = [];

    public static IReadOnlyDictionary<string, long> Stop()
    {
        var counted = s_counted ?? [];
        s_counted = null;
        return counted;
    }

    public static void Begin()
    {
        if (s_counted == null) return;
        if (s_query == 0)
        {
            fixed (uint* query = &s_query) ((delegate* unmanaged<int, uint*, void>)GlState.Function("glGenQueries"))(1, query);
        }
        ((delegate* unmanaged<uint, uint, void>)GlState.Function("glBeginQuery"))(SamplesPassed, s_query);
    }

    public static void End(string shader)
    {
        if (s_counted == null) return;
        uint pixels;
        ((delegate* unmanaged<uint, void>)GlState.Function("glEndQuery"))(SamplesPassed);
        ((delegate* unmanaged<uint, uint, uint*, void>)GlState.Function("glGetQueryObjectuiv"))(s_query, Result, &pixels);
        s_counted[shader] = s_counted.GetValueOrDefault(shader) + pixels;
    }
}
