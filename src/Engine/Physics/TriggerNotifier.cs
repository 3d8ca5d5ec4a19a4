using System.Numerics;
using System.Runtime.InteropServices;
using Jitter2.Collision;

namespace Vantrel.Engine.Physics;

/// <summary>Determines after each step which colliders overlap a trigger, and notifies both sides of each change.</summary>
internal sealed class TriggerNotifier
{
    private readonly Dictionary<(Collider, Collider), int> _inside = [];
    private readonly List<(Collider? A, Collider B)> _gone = [], _come = [];
    private readonly Group _bodily = new(), _fastTriggers = new(), _fastSolids = new();
    private int _round;

    /// <summary>A collider that has been disabled is no longer reported, even if it was enabled again straight away.</summary>
    public void Forget(Collider collider)
    {
        foreach (var pair in _inside.Keys)
        {
            if (pair.Item1 == collider || pair.Item2 == collider) _inside.Remove(pair);
        }
        Forget(collider, _gone);
        Forget(collider, _come);
    }

    private static void Forget(Collider collider, List<(Collider? A, Collider B)> news)
    {
        foreach (ref var pair in CollectionsMarshal.AsSpan(news))
        {
            if (pair.A == collider || pair.B == collider) pair.A = null;
        }
    }

    public void Judge(List<Collider> colliders)
    {
        _round++;
        Sort(colliders);
        // Immovable colliders never meet each other: one of the two must belong to a body.
        for (int i = 0; i < _fastTriggers.Count; i++) Compare(_fastTriggers.Members[i], _bodily);
        for (int i = 0; i < _bodily.Count; i++)
        {
            var one = _bodily.Members[i];
            Compare(one, _bodily, i + 1);
            if (one.IsTrigger) Compare(one, _fastSolids);
        }
        foreach (var (pair, round) in _inside)
        {
            if (round == _round) continue;
            _inside.Remove(pair);
            _gone.Add(pair);
        }
        // Something that moves from one zone into the next leaves the first before it enters the second.
        Notify(_gone, false);
        Notify(_come, true);
    }

    private void Sort(List<Collider> colliders)
    {
        _bodily.Clear();
        _fastTriggers.Clear();
        _fastSolids.Clear();
        foreach (var collider in CollectionsMarshal.AsSpan(colliders))
        {
            (collider.Body != null ? _bodily : collider.IsTrigger ? _fastTriggers : _fastSolids).Add(collider);
        }
    }

    private void Compare(Collider one, Group group, int from = 0)
    {
        var box = one.Box;
        var boxes = group.Boxes.AsSpan(0, group.Count);
        for (int i = from; i < boxes.Length; i++)
        {
            if (box.Touches(boxes[i])) Compare(one, group.Members[i]);
        }
    }

    private void Compare(Collider a, Collider b)
    {
        if (!(a.IsTrigger || b.IsTrigger) || a.Body == b.Body || !Overlap(a, b)) return;
        ref int seen = ref CollectionsMarshal.GetValueRefOrAddDefault(_inside, (a, b), out bool known);
        seen = _round;
        if (!known) _come.Add((a, b));
    }

    private static bool Overlap(Collider a, Collider b)
    {
        if (a is not SphereCollider ball || b is not SphereCollider other) return NarrowPhase.Overlap(a.Shape, b.Shape, a.Turn, b.Turn, a.At, b.At);
        float reach = ball.WorldRadius + other.WorldRadius;
        return Vector3.DistanceSquared(a.At, b.At) <= reach * reach;
    }

    private static void Notify(List<(Collider? A, Collider B)> news, bool enter)
    {
        for (int i = 0; i < news.Count; i++)
        {
            if (news[i].A is { } a) Notify(a, news[i].B, enter);
            if (news[i].A is { } other) Notify(news[i].B, other, enter);
        }
        news.Clear();
    }

    // An earlier listener may have disabled one of the two; then there is nothing left to report.
    private static void Notify(Collider own, Collider other, bool enter)
    {
        NotifyObject(own.Object, own, other, enter);
        if (own.Body is { } body && body.Object != own.Object) NotifyObject(body.Object, own, other, enter);
    }

    private static void NotifyObject(GameObject listening, Collider own, Collider other, bool enter)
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

    /// <summary>Colliders with their boxes in a separate array, so that most of them can be ruled out quickly.</summary>
    private sealed class Group
    {
        public Collider[] Members = new Collider[64];
        public Box[] Boxes = new Box[64];
        public int Count { get; private set; }

        /// <summary>Drops the references, so that the last step doesn't keep a destroyed scene in memory.</summary>
        public void Clear()
        {
            Array.Clear(Members, 0, Count);
            Count = 0;
        }

        public void Add(Collider collider)
        {
            if (Count == Members.Length)
            {
                Array.Resize(ref Members, Count * 2);
                Array.Resize(ref Boxes, Count * 2);
            }
            Members[Count] = collider;
            Boxes[Count++] = collider.Box;
        }
    }
}
