/*
 * Sorts Euro nodes by kind; one without a kind counts as Unknown, which is 0.
 */
namespace Vantrel.Kickvale;

public enum EuroNodeType
{
    Unknown,
    NormalMode,
    Interactive,
    QualifyFinal,
    GroupMatch,
    PlayoffMatch,
    Trophy,
}
