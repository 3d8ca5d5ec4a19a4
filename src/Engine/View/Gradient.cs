/*
 * Sorts its colour keys by position once, when constructed, then answers each lookup by blending
 * linearly between the two keys around the requested position; beyond the outermost keys, their
 * colours apply.
 */
using System.Numerics;
using SkiaSharp;

namespace Vantrel.Engine.View;

/// <summary>Colours with their opacity along a range from 0 to 1.</summary>
public sealed class Gradient(params (float At, SKColor Color)[] keys)
{
    public static readonly Gradient FadesOut = new((0, SKColors.White), (0.6f, SKColors.White), (1, SKColors.White.WithAlpha(0)));

    private readonly (float At, Vector4 Color)[] _keys = [.. keys.OrderBy(k => k.At).Select(k => (k.At, ToVector(k.Color)))];

    /// <summary>Red, green, blue and opacity, 0 to 1.</summary>
    public Vector4 At(float share)
    {
        int next = 0;
        while (next < _keys.Length && _keys[next].At < share) next++;
        if (next == 0) return _keys[0].Color;
        if (next == _keys.Length) return _keys[^1].Color;
        var (from, to) = (_keys[next - 1], _keys[next]);
        // FadesOut at 0.8 stops at key 2, so the share is (0.8 - 0.6) / (1 - 0.6) = 0.5: half
        // opaque white.
        return Vector4.Lerp(from.Color, to.Color, (share - from.At) / (to.At - from.At));
    }

    public static Vector4 ToVector(SKColor color) => new Vector4(color.Red, color.Green, color.Blue, color.Alpha) / 255;
}
