/*
 * Sorts Qatar nodes by kind; one without a kind counts as Unknown, which is 0.
 */
namespace Vantrel.Kickvale;

public enum QatarNodeType
{
    Unknown,
    NormalMode,
    Interactive,
    QualifyFinal,
    GroupMatch,
    PlayoffMatch,
    Trophy,
}
