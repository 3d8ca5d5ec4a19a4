/*
 * Draws one scene as a grid, with a column per window size and a row per language, and writes it
 * as a PNG. Take opens one window per size and a new host per cell, saves each picture to a
 * temporary file that the next one overwrites, and scales it into the sheet. Without a "languages"
 * setting, Languages supplies the rows.
 */
using SkiaSharp;
using Vantrel.Engine.View;
using Vantrel.Kickvale;
using Vantrel.Window;

namespace Vantrel.Stage;

/// <summary>One scene in all window shapes and languages on a single picture, with a row per language.</summary>
internal static class WindowSheet
{
    private const string Sizes = "1024x768,1280x720,2560x1080,3840x2160";
    private const int Gap = 6;

    /// <summary>"sizes" and "languages" select some of them, "tall" sets the height of each.</summary>
    /// <returns>The number of errors logged.</returns>
    public static int Take(StageOptions options)
    {
        string[] languages = options.Get("languages", "") is { Length: > 0 } some ? some.Split(',') : Languages(options);
        var sizes = options.Get("sizes", Sizes).Split(',').Select(size => size.Split('x'))
            .Select(size => (Width: int.Parse(size[0]), Height: int.Parse(size[1]))).ToArray();
        int tall = (int)options.Get("tall", 432f), faults = 0;
        // The height is the same for all columns, so the width follows the shape: 432 * 1024 / 768
        // = 576. Multiplying first keeps the integer division from losing the ratio.
        int[] widths = [.. sizes.Select(size => tall * size.Width / size.Height)];
        // Gaps lie only between cells, so the last one is taken off.
        using var sheet = new SKBitmap(widths.Sum() + (widths.Length - 1) * Gap, languages.Length * (tall + Gap) - Gap);
        using var canvas = new SKCanvas(sheet);
        string part = Path.ChangeExtension(Path.GetTempFileName(), ".png");
        for (int i = 0; i < sizes.Length; i++)
        {
            using var desktop = DesktopWindow.Open(new() { Width = sizes[i].Width, Height = sizes[i].Height, OneFrameEach = true, IsComplete = true });
            for (int j = 0; j < languages.Length; j++)
            {
                using var host = StageScenes.Open(options.In(languages[j], sizes[i].Width, sizes[i].Height));
                // Keeps a "quality" setting already applied by StageScenes.Open.
                host.System<ViewSystem>().FixedQuality ??= Quality.Low;
                for (int frame = 0; frame < options.Frames - 1; frame++) host.Frame();
                desktop.Run(host, () => false);
                desktop.TakePicture(host, part);
                using var picture = SKBitmap.Decode(part);
                // With the default sizes, column 2 starts at 576 + 768 + 2 * 6 = 1356.
                float left = widths.Take(i).Sum() + i * Gap;
                canvas.DrawBitmap(picture, SKRect.Create(left, j * (tall + Gap), widths[i], tall),
                    new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                faults += host.Faults.Count;
            }
        }
        File.Delete(part);
        using var file = File.Create(options.Out);
        sheet.Encode(file, SKEncodedImageFormat.Png, 90);
        return faults;
    }

    /// <summary>
    /// Returns the names that StageScenes.Open compares with "language".
    /// </summary>
    private static string[] Languages(StageOptions options)
    {
        using var host = StageScenes.Open(options);
        return [.. LocalizationManager.GetManager().Localizations.Select(language => language.VocabularyName)];
    }
}
