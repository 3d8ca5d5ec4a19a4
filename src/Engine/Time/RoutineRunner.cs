/*
 * Runs coroutines and cleans up after them. Start advances a routine to its first wait at once and
 * lists it only if it is unfinished; each Run then advances those that are due, in list order.
 * Stopping only sets a flag, so StopAll can be called from within a running step: the list shrinks
 * only at the end of Run, which also disposes the remaining steps. Exceptions from routine code
 * end in Fail.
 */
namespace Vantrel.Engine;

/// <summary>All routines of a host, in the order in which they were started.</summary>
internal sealed class RoutineRunner(Host host)
{
    private readonly List<Routine> _running = [];

    public Routine Start(Component owner, IEnumerator<Wait> steps, bool isVital = false)
    {
        var routine = new Routine(owner, steps, isVital);
        if (owner.IsDestroyed || !owner.Object.ActiveInTree)
        {
            Log.Warn($"{owner} is not active and can't start a routine.");
            routine.Stop();
            return routine;
        }
        Advance(routine);
        // Its first step may have deactivated its own object.
        if (owner.IsDestroyed || !owner.Object.ActiveInTree) routine.Stop();
        if (routine.IsDone) End(routine);
        else _running.Add(routine);
        return routine;
    }

    public void StopAll(Component owner)
    {
        foreach (var routine in _running)
        {
            if (routine.BelongsTo(owner)) routine.Stop();
        }
    }

    public void Run()
    {
        // Routines started during this loop are appended beyond count; Start has already run their
        // first step.
        int count = _running.Count;
        for (int i = 0; i < count; i++)
        {
            var routine = _running[i];
            if (!routine.IsDone && IsDue(routine)) Advance(routine);
        }
        int kept = 0;
        // Closes gaps in order: if B is done, A B C becomes A C and kept is 2. Count is read anew,
        // since disposing steps may start further routines.
        for (int i = 0; i < _running.Count; i++)
        {
            if (!_running[i].IsDone) _running[kept++] = _running[i];
            else End(_running[i]);
        }
        _running.RemoveRange(kept, _running.Count - kept);
    }

    private bool IsDue(Routine routine)
    {
        try
        {
            return routine.IsDue(host.Clock);
        }
        catch (Exception fault)
        {
            Fail(routine, fault);
            return false;
        }
    }

    private void Advance(Routine routine)
    {
        try
        {
            routine.Advance(host.Clock);
        }
        catch (Exception fault)
        {
            Fail(routine, fault);
        }
    }

    private void End(Routine routine)
    {
        try
        {
            routine.End();
        }
        catch (Exception fault)
        {
            Fail(routine, fault);
        }
    }

    private void Fail(Routine routine, Exception fault)
    {
        routine.Stop();
        if (routine.IsVital) host.Abort($"A {routine} failed.", fault);
        else Log.Error($"A {routine} failed.", fault);
    }
}
