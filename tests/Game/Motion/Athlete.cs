/*
 * Stands beside an Animator on one object and writes down, in order, the states it enters and the
 * methods its clips call, so that tests can compare both lists. Place builds the pair on a new
 * host and runs one frame.
 */
using System.Runtime.CompilerServices;
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale.Tests;

/// <summary>Replaces a controller: records clip calls and state changes.</summary>
internal sealed class Athlete : Component, IAnimatorDispatcherClient
{
    public List<string> Calls { get; } = [];
    public List<int> Entered { get; } = [];

    /// <summary>
    /// The caller owns the returned host: it steps the frames and disposes it.
    /// </summary>
    public static (Host Host, Animator Animator, Athlete Athlete) Place(StateMachine machine)
    {
        var host = new Host(new HostOptions { Seed = 1 });
        var (animator, athlete) = (new Animator { Machine = machine }, new Athlete());
        Tree.Place(new GameObject("player") { Components = [athlete, animator] });
        host.Frame();
        return (host, animator, athlete);
    }

    /// <summary>
    /// Entries are kept by hash in order of arrival; exits and updates are ignored.
    /// </summary>
    public void AnimatorStateEntered(int hash, AnimatorDispatcher dispatcher) => Entered.Add(hash);
    public void AnimatorStateExited(int hash, AnimatorDispatcher dispatcher) { }
    public void AnimatorStateUpdate(int hash, float normalizedTime, AnimatorDispatcher dispatcher) { }

    public void PassingBall() => Note();
    public void ShootingDoneEvent() => Note();
    public void RohDone() => Note();
    public void PenaltyDoneEvent() => Note();
    public void Throw() => Note();
    public void Tackle() => Note();
    public void SlideTackle() => Note();
    public void Trick() => Note();
    public void TrickDoneEvent() => Note();
    public void StoppingDone() => Note();
    public void Dummy() => Note();
    public void PassHands() => Note();
    public void ShootHands() => Note();
    /// <summary>
    /// Adds its argument to the record, so Zakrok(2) is noted as "Zakrok 2".
    /// </summary>
    public void Zakrok(int number) => Note($"Zakrok {number}");

    /// <summary>
    /// The compiler fills in the calling method's name, so renaming one of the methods above also
    /// changes what is recorded.
    /// </summary>
    private void Note([CallerMemberName] string name = "") => Calls.Add(name);
}
