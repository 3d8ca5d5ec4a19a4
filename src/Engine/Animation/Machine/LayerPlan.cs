/*
 * Resolves the state names in a layer's transitions to indices once, so that playing needs no
 * search by name. The constructor groups the transitions by the state they leave and throws when
 * the layer has no states, repeats or misspells a name, or leaves a clip before one of its events.
 * States has to be set before Ways is called, because Find searches it.
 */
namespace Vantrel.Engine.Animation;

/// <summary>A layer with all its names resolved.</summary>
internal sealed class LayerPlan
{
    internal readonly record struct Way(AnimatorTransition Transition, int Target);

    public LayerPlan(AnimatorLayer layer)
    {
        Layer = layer;
        Mask = layer.Mask?.ToArray();
        States = [.. layer.States];
        if (States.Length == 0) throw new ArgumentException($"The layer \"{layer.Name}\" has no state.");
        if (States.DistinctBy(s => s.Name).Count() != States.Length) throw new ArgumentException($"Two states of the layer \"{layer.Name}\" share a name.");
        FromAny = Ways(AnimatorTransition.AnyState);
        From = [.. States.Select(s => Ways(s.Name))];
        foreach (var transition in layer.Transitions)
        {
            // Called only for its exception: a transition from an unknown state would otherwise
            // end up in no group and be ignored.
            if (transition.From != AnimatorTransition.AnyState) Find(transition.From, transition);
        }
        for (int i = 0; i < States.Length; i++) CheckEvents(States[i], From[i]);
    }

    public AnimatorLayer Layer { get; }
    public AnimatorState[] States { get; }
    public float[]? Mask { get; }
    public bool MovesRoot => Mask == null && !Layer.Additive;
    public Way[] FromAny { get; }
    public Way[][] From { get; }

    /// <summary>
    /// A trigger used by several conditions is returned once for each.
    /// </summary>
    public IEnumerable<TriggerParameter> Triggers =>
        Layer.Transitions.SelectMany(t => t.When).Select(c => c.Parameter).OfType<TriggerParameter>();

    /// <summary>
    /// Gives -1 when no state has the hash.
    /// </summary>
    public int IndexOf(int hash) => Array.FindIndex(States, s => s.Hash == hash);

    private Way[] Ways(string from) => [.. Layer.Transitions.Where(t => t.From == from).Select(t => new Way(t, Find(t.To, t)))];

    private int Find(string state, AnimatorTransition transition)
    {
        int index = Array.FindIndex(States, s => s.Name == state);
        return index >= 0 ? index : throw new ArgumentException($"\"{transition.Name}\" of the layer \"{Layer.Name}\" names a state that is not there.");
    }

    // Events after the state has been left would never fire, and a kick whose event never fires stalls the game.
    private static void CheckEvents(AnimatorState state, Way[] ways)
    {
        if (state.Motion is not Clip clip) return;
        foreach (var (transition, _) in ways)
        {
            // With conditions, the time of leaving isn't known in advance.
            if (transition.When.Count > 0) continue;
            foreach (var call in clip.Events)
            {
                // After is a fraction: 0.5 of a 2 s clip is 1 s, so an event at 1.2 s throws.
                if (call.Time > transition.After * clip.Seconds + 0.0001f)
                    throw new ArgumentException($"\"{transition.Name}\" leaves before \"{call.Name}\" at {call.Time} s of \"{clip.Name}\".");
            }
        }
    }
}
