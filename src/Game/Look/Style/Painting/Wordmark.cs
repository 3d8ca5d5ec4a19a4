using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>The game's name as a logo: the V is the vale, with the ball in it.</summary>
public static class Wordmark
{
    /// <summary>The size of the whole word, without its raised edge.</summary>
    public const float Width = 802, Height = 100;
    public const float BallRadius = 34;
    /// <summary>The index of the letter that holds the ball.</summary>
    public const int Vale = 4;

    /// <summary>Where the ball touches both arms of the V, from the word's top left corner.</summary>
    public static readonly SKPoint BallPlace = new(425, -5);

    private const float Lean = 0.16f, Lip = 9, Rounding = 2.5f;

    /// <param name="Rise">Its height above its normal position.</param>
    /// <param name="Growth">Its scale in height.</param>
    public readonly record struct Pose(float Rise, float Growth);

    private readonly record struct Letter(float Left, string Shape);

    // Each is 100 high; the V is the widest, to make room for the ball.
    private static readonly Letter[] s_letters =
    [
        new(0, "M0 0 H29 V36 L56 0 H91 L56 45 L95 100 H60 L36 66 L29 75 V100 H0 Z"),
        new(103, "M0 0 H29 V100 H0 Z"),
        new(142, "M22 0 H84 V26 H36 L29 33 V67 L36 74 H84 V100 H22 L0 78 V22 Z"),
        new(236, "M0 0 H29 V36 L56 0 H91 L56 45 L95 100 H60 L36 66 L29 75 V100 H0 Z"),
        new(341, "M0 0 H34 L70 68 L106 0 H140 L88 100 H52 Z"),
        new(451, "M0 100 L46 0 H79 L125 100 H92 L84 81 H41 L33 100 Z M51 57 H74 L62.5 30 Z"),
        new(587, "M0 0 H29 V74 H80 V100 H0 Z"),
        new(677, "M0 0 H84 V25 H29 V38 H76 V61 H29 V75 H84 V100 H0 Z"),
    ];

    public static int Letters => s_letters.Length;

    public static void Paint(SKCanvas canvas, Func<int, Pose> poseOf)
    {
        for (int i = 0; i < s_letters.Length; i++)
        {
            var pose = poseOf(i);
            if (pose.Growth <= 0) continue;
            canvas.Save();
            canvas.Translate(s_letters[i].Left, Height - pose.Rise);
            // A letter grows from its base and leans forward.
            canvas.Concat(new SKMatrix(1, -Lean, 0, 0, pose.Growth, 0, 0, 0, 1));
            canvas.Translate(0, -Height);
            Paint(canvas, Shapes.Svg(s_letters[i].Shape), i >= Vale);
            canvas.Restore();
        }
    }

    private static void Paint(SKCanvas canvas, SKPath letter, bool isVale)
    {
        canvas.Save();
        canvas.Translate(0, Lip);
        Fill(canvas, letter, Brush.Solid(isVale ? Palette.PrimaryDeep.Shade(0.6f) : Palette.Lifted.Shade(0.2f)));
        canvas.Restore();
        Fill(canvas, letter, Brush.Linear(new(0, 0), new(0, Height), isVale
            ? [Palette.Primary.Lighter(0.45f), Palette.Primary, Palette.PrimaryDeep]
            : [SKColors.White, SKColors.White, Palette.Paper.Darker(0.08f)], [0, 0.45f, 1]));
    }

    private static void Fill(SKCanvas canvas, SKPath letter, SKPaint paint)
    {
        using var rounded = SKPathEffect.CreateCorner(Rounding);
        paint.PathEffect = rounded;
        canvas.Fill(letter, paint);
    }
}
