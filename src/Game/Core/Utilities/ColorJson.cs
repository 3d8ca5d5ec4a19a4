using SkiaSharp;

namespace Vantrel.Kickvale;

public sealed class ColorJson() : WordsJson<SKColor>(SKColor.Parse, color => color.ToString());
