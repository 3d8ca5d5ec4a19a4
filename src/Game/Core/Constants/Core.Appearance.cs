/*
 * Holds a colour for each of five modes, fully opaque because SKColor gets only red, green and
 * blue, and rich-text wrappers whose {0} string.Format replaces with the text.
 */
using SkiaSharp;

namespace Vantrel.Kickvale;

public static partial class Core
{
    public static readonly SKColor QuickMatchColor = new(208, 255, 0);
    public static readonly SKColor SeasonColor = new(0, 230, 235);
    public static readonly SKColor TournamentColor = new(69, 255, 182);
    public static readonly SKColor PratciseColor = new(152, 176, 179);
    public static readonly SKColor CareerColor = new(131, 255, 244);

    public const string WhiteRichText = "<color=white>{0}</color>";
    public const string WhiteBoldRichText = "<color=white><b>{0}</b></color>";
    public const string BoldRichText = "<b>{0}</b>";
}
