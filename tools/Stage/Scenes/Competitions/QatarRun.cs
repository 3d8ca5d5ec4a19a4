/*
 * Plays the loop of CupRun with QatarProgress, counting under "qatar".
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Competitions;

public sealed class QatarRun : CupRun<QatarProgress>
{
    public override string Name => "qatar";
}
