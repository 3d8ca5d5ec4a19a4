/*
 * Draws achievement medals in code instead of loading pictures. Sprite picks the category's colour
 * and wraps the drawing in a sprite; Medal paints the rim, face and emblem onto a canvas.
 * Objectives and special challenges use it too, with a fixed category.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The picture of an achievement: an emblem on a medal in the colour of its category.</summary>
public static class Medals
{
    private const float Size = 96;

    /// <summary>
    /// Builds a new sprite on each call, so the definitions keep theirs in an _icon field.
    /// </summary>
    public static Sprite Sprite(AchievementCategoryType category, string emblem) =>
        new(Size, Size, (canvas, box) => canvas.Medal(ColorOf(category), emblem, box));

    /// <summary>
    /// Paint order matters: shadow, rim, face, ring, emblem, each partly covering what came before.
    /// </summary>
    public static void Medal(this SKCanvas canvas, SKColor color, string emblem, SKRect r) => canvas.Figure(r, () =>
    {
        // The figure is laid out in a square of 100 by 100 around the centre 50, 50; r alone
        // carries the real size.
        SKRect all = new(0, 0, 100, 100);
        using var rim = Shapes.Star(50, 50, 49, 0.9f, 0.06f, 14);
        canvas.Shadow(rim, 7, 3, 0.45f);
        canvas.Fill(rim, Brush.Slope(all, color.Lighter(0.6f), color, color.Shade(0.5f)));
        using var face = Shapes.Circle(50, 50, 37);
        canvas.Fill(face, Brush.Slope(all, color.Shade(0.15f), color.Shade(0.6f)));
        canvas.Ring(50, 50, 37, color.Lighter(0.7f), 2);
        canvas.Emblem(emblem, 50, 50, 66, SKColors.White);
    });

    /// <summary>
    /// General has no case of its own and gets the coin colour, as would a newly added category.
    /// </summary>
    private static SKColor ColorOf(AchievementCategoryType category) => category switch
    {
        AchievementCategoryType.Basics => Accent.Basics.Base,
        AchievementCategoryType.DailyChallenges => Accent.Daily.Base,
        AchievementCategoryType.Copa => Accent.Copa.Base,
        AchievementCategoryType.Champions => Accent.Loc.Base,
        AchievementCategoryType.Euro => Accent.Euro.Base,
        AchievementCategoryType.QuickMatch => Accent.QuickMatch.Base,
        AchievementCategoryType.Tournament => Accent.Tournament.Base,
        AchievementCategoryType.Season => Accent.Season.Base,
        AchievementCategoryType.RealCareer => Accent.RealCareer.Base,
        AchievementCategoryType.Qatar => Accent.Qatar.Base,
        AchievementCategoryType.TeamManagement => Palette.Energy,
        _ => Palette.Coins,
    };
}
