/*
 * Fills a scene with objects whose only component, Busy, counts up in OnFrame and in a routine
 * that OnStart begins. The option "count" replaces the default number, and a fraction in it is cut
 * off.
 */
using Vantrel.Engine;

namespace Vantrel.Stage.Scenes.Ground;

/// <summary>A thousand objects, each with a frame call and a routine, to measure the engine's overhead.</summary>
public sealed class ManyObjects : IStageScene
{
    public string Name => "many-objects";

    public GameObject Build(StageOptions options) => new("many")
    {
        Children = [.. Enumerable.Range(0, (int)options.Get("count", 1000)).Select(_ => new GameObject("one") { Components = [new Busy()] })],
    };

    private sealed class Busy : Component
    {
        private int _frames, _steps;

        protected override void OnStart() => StartRoutine(Step());
        protected override void OnFrame() => _frames++;

        private IEnumerator<Wait> Step()
        {
            while (true)
            {
                // The loop never ends, so it must yield in each turn, or the frame would never
                // finish.
                _steps++;
                yield return Wait.Frame;
            }
        }
    }
}
