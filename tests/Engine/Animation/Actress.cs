using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Tests.Engine.Animation;

/// <summary>Has the methods that clips call in these tests, and records the calls.</summary>
internal sealed class Actress(List<string> log) : Component
{
    public Action<string>? Then { get; set; }

    public void Windup() => Note("windup");
    public void Strike() => Note("strike");
    public void Done() => Note("done");
    public void Count(int number) => Note($"count {number}");
    private void Privately() => Note("privately");

    private void Note(string call)
    {
        log.Add(call);
        Then?.Invoke(call);
    }

    /// <summary>Records when a state is entered and left.</summary>
    public static Func<StateBehaviour> Diary(List<string> log, string name) => () => new DiaryBehaviour(log, name);

    private sealed class DiaryBehaviour(List<string> log, string name) : StateBehaviour
    {
        public override void OnEnter(Animator animator, StateInfo state) => log.Add($"+{name}");
        public override void OnExit(Animator animator, StateInfo state) => log.Add($"-{name}");
    }
}
