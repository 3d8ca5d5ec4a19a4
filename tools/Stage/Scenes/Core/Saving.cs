using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Core;

/// <summary>Earns coins, which are saved at the end of the frame, changes the career, which is saved at once, and prints what is safely saved. tools/kill-test.sh kills it at random moments.</summary>
public sealed class Saving : IStageScene
{
    public string Name => "saving";

    public GameObject Build(StageOptions options) => new("saving") { Components = [new Saver()] };

    private sealed class Saver : Component
    {
        private readonly CareerProgress _career = ProgressManager.Instance.Get<CareerProgress>();
        private int _kit;

        // In one write, so that a kill never leaves half a line.
        private static void Say(string line) => Console.Write(line + "\n");

        protected override void OnStart()
        {
            if (!_career.LoadProgress()) _career.Create();
            _career.GetCurrentKit(out _, out _kit);
            Say($"found {Currency.Instance.Coins} {_kit}");
        }

        protected override void OnFrame()
        {
            if (!Currency.Instance.IsDirty)
            {
                Say($"coins {Currency.Instance.Coins}");
                Currency.Instance.UpdateByValue(1);
            }
            if (Time.Frame % 3 > 0) return;
            _career.SetCurrentKit(KitType.Alternative, ++_kit, doSave: true);
            if (!_career.IsDirty) Say($"kit {_kit}");
        }
    }
}
