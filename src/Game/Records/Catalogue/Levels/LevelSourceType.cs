/*
 * Selects the catalogue in which a Copa node's SourceId is looked up; None leaves the node its own
 * title.
 */
namespace Vantrel.Kickvale;

public enum LevelSourceType
{
    None,
    Basics,
    DailyChallenge,
}
