/*
 * Stores colours as text, using SkiaSharp's own parser and formatter.
 */
using SkiaSharp;

namespace Vantrel.Kickvale;

internal sealed class ColorJson() : WordsJson<SKColor>(SKColor.Parse, color => color.ToString());
