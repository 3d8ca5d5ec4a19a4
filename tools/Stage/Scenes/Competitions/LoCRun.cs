/*
 * Plays the loop of CupRun with LoCProgress, counting under "loc".
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Competitions;

public sealed class LoCRun : CupRun<LoCProgress>
{
    public override string Name => "loc";
}
