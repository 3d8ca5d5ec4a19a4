/*
 * Plays the loop of CupRun with CopaProgress, counting under "copa".
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Competitions;

public sealed class CopaRun : CupRun<CopaProgress>
{
    public override string Name => "copa";
}
