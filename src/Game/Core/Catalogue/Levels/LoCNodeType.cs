/*
 * Sorts league nodes like the cups do, but has no GroupMatch, so PlayoffMatch is 4 here.
 */
namespace Vantrel.Kickvale;

public enum LoCNodeType
{
    Unknown,
    NormalMode,
    Interactive,
    QualifyFinal,
    PlayoffMatch,
    Trophy,
}
