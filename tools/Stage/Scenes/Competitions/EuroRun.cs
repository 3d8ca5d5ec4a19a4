/*
 * Plays the loop of CupRun with EuroProgress, counting under "euro".
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Competitions;

public sealed class EuroRun : CupRun<EuroProgress>
{
    public override string Name => "euro";
}
