/*
 * Turns the overlaps found after a step into enter and exit calls. Judge sorts the colliders into
 * three groups, compares the pairs that may matter and stamps each overlapping one with the
 * current round. A pair without the new stamp has parted. Changes are collected first and told
 * last, so listeners run only once the comparisons are over.
 */
using System.Runtime.InteropServices;
using Jitter2.Collision;

namespace Vantrel.Engine.Physics;

/// <summary>Judges from where everything stands after a step which colliders overlap a trigger, and tells both sides of each change.</summary>
internal sealed class TriggerJudge
{
    /// <summary>
    /// Holds the last round in which each pair overlapped.
    /// </summary>
    private readonly Dictionary<(Collider, Collider), int> _inside = [];
    private readonly List<(Collider A, Collider B, bool Enter)> _news = [];
    private readonly List<Collider> _bodily = [], _fastTriggers = [], _fastSolids = [];
    private int _round;

    /// <summary>Nobody hears of a collider that has been switched off.</summary>
    public void Forget(Collider collider)
    {
        // Dictionary allows removal while it is enumerated. With the pair gone, no exit is told
        // for it later.
        foreach (var pair in _inside.Keys)
        {
            if (pair.Item1 == collider || pair.Item2 == collider) _inside.Remove(pair);
        }
    }

    public void Judge(List<Collider> colliders, PhysicsWorld world)
    {
        _round++;
        Sort(colliders);
        // What stands fast never meets what stands fast: one of the two must belong to a body.
        foreach (var trigger in CollectionsMarshal.AsSpan(_fastTriggers))
        {
            foreach (var other in CollectionsMarshal.AsSpan(_bodily)) Compare(trigger, other, world);
        }
        var bodily = CollectionsMarshal.AsSpan(_bodily);
        for (int i = 0; i < bodily.Length; i++)
        {
            // Starting at i + 1 compares each pair once and none with itself.
            for (int j = i + 1; j < bodily.Length; j++)
            {
                if (bodily[i].IsTrigger || bodily[j].IsTrigger) Compare(bodily[i], bodily[j], world);
            }
            if (!bodily[i].IsTrigger) continue;
            // Only solids are left here, because standing triggers have already met the bodies
            // above.
            foreach (var other in CollectionsMarshal.AsSpan(_fastSolids)) Compare(bodily[i], other, world);
        }
        foreach (var (pair, round) in _inside)
        {
            // A pair stamped 7 that no longer overlaps in round 8 keeps its 7, so it is dropped
            // and its exit is queued.
            if (round == _round) continue;
            _inside.Remove(pair);
            _news.Add((pair.Item1, pair.Item2, false));
        }
        Tell();
    }

    private void Sort(List<Collider> colliders)
    {
        _bodily.Clear();
        _fastTriggers.Clear();
        _fastSolids.Clear();
        foreach (var collider in colliders)
        {
            if (collider.Body != null) _bodily.Add(collider);
            else if (collider.IsTrigger) _fastTriggers.Add(collider);
            else _fastSolids.Add(collider);
        }
    }

    private void Compare(Collider a, Collider b, PhysicsWorld world)
    {
        // The cheap tests come first, so the exact shape test runs for few pairs. Colliders of one
        // body never count as meeting.
        if (!a.BoxOverlaps(b.Low, b.High) || a.Body == b.Body || !world.CanMeet(a.Object.Layer, b.Object.Layer)) return;
        if (!Overlap(a, b)) return;
        // The reference points into the dictionary, so the stamp must be written before anything
        // else is added.
        ref int seen = ref CollectionsMarshal.GetValueRefOrAddDefault(_inside, (a, b), out bool known);
        seen = _round;
        if (!known) _news.Add((a, b, true));
    }

    internal static bool Overlap(Collider a, Collider b)
    {
        // Touching counts: radii 0.5 and 1 overlap at distance 1.5.
        if (a is SphereCollider && b is SphereCollider) return System.Numerics.Vector3.Distance(a.At, b.At) <= ((SphereCollider)a).WorldRadius + ((SphereCollider)b).WorldRadius;
        return NarrowPhase.Overlap(a.Shape, b.Shape, a.Turn, b.Turn, a.At, b.At);
    }

    private void Tell()
    {
        for (int i = 0; i < _news.Count; i++)
        {
            var (a, b, enter) = _news[i];
            Tell(a, b, enter);
            Tell(b, a, enter);
        }
        _news.Clear();
    }

    // An earlier listener may have switched off one of the two: then there is nothing left to tell.
    private static void Tell(Collider own, Collider other, bool enter)
    {
        TellObject(own.Object, own, other, enter);
        // The body's object hears it too, unless it is the collider's own, which would be told
        // twice.
        if (own.Body is { } body && body.Object != own.Object) TellObject(body.Object, own, other, enter);
    }

    private static void TellObject(GameObject listening, Collider own, Collider other, bool enter)
    {
        for (int i = 0; i < listening.Components.Count; i++)
        {
            if (!own.IsLive || !other.IsLive) return;
            if (listening.Components[i] is not ITriggerListener listener || !listening.Components[i].IsLive) continue;
            try
            {
                if (enter) listener.OnTriggerEnter(own, other);
                else listener.OnTriggerExit(own, other);
            }
            catch (Exception fault)
            {
                Log.Error($"{listener} failed at a trigger.", fault);
            }
        }
    }
}
