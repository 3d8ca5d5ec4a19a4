/*
 * Renders a contact sheet: one PNG in which the pictures fill rows from left to right, each
 * labelled with its frame number. Take first lets a cue in the scene, if there is one, decide when
 * to start. It then alternates between advancing the host and copying a picture through one
 * temporary file, and encodes the sheet last.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Window;

namespace Vantrel.Stage;

/// <summary>Puts pictures a few frames apart side by side, to show a movement that no single picture can.</summary>
internal static class Film
{
    private const int Border = 4, Patience = 60_000;

    /// <summary>"pictures" is their number, "every" the frames between them, "columns" the number per row.</summary>
    public static void Take(Host host, DesktopWindow desktop, StageOptions options)
    {
        if (Find.Any<ICue>() is { } cue)
        {
            cue.Await();
            // A cue that never comes only delays the film: after 60,000 frames it is taken anyway.
            for (int i = 0; i < Patience && !cue.IsGiven; i++) host.Frame();
        }
        int pictures = (int)options.Get("pictures", 12f), every = (int)options.Get("every", 4f), columns = (int)options.Get("columns", 4f);
        int wide = options.Width + Border, high = options.Height + Border;
        // Rounds the rows up, so 13 pictures in 4 columns get (13 + 3) / 4 = 4 rows.
        using var sheet = new SKBitmap(columns * wide, (pictures + columns - 1) / columns * high);
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont(SKTypeface.Default, 16);
        using var white = new SKPaint { Color = SKColors.White };
        string part = Path.ChangeExtension(Path.GetTempFileName(), ".png");
        for (int i = 0; i < pictures; i++)
        {
            // The first picture skips this and shows the moment the wait ended.
            for (int frame = 0; frame < every - 1 && i > 0; frame++) host.Frame();
            desktop.Run(host, () => false);
            desktop.TakePicture(host, part);
            using var picture = SKBitmap.Decode(part);
            float x = i % columns * wide, y = i / columns * high;
            canvas.DrawBitmap(picture, x, y, SKSamplingOptions.Default);
            canvas.DrawText($"{host.Clock.Frame}", x + 6, y + 18, SKTextAlign.Left, font, white);
        }
        File.Delete(part);
        using var file = File.Create(options.Out);
        sheet.Encode(file, SKEncodedImageFormat.Png, 90);
    }
}
