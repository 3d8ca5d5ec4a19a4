using System.Runtime.InteropServices;

namespace Vantrel.Engine;

/// <summary>The components that take part in one step, kept in order without allocating.</summary>
internal sealed class StepList(StepFlags step)
{
    private static readonly Comparison<Component> s_byOrder = static (a, b) =>
        a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Serial.CompareTo(b.Serial);

    private readonly List<Component> _members = [], _joining = [];

    public void Join(Component component)
    {
        if ((component.Steps & step) == 0 || (component.Listed & step) != 0) return;
        component.Listed |= step;
        _joining.Add(component);
    }

    /// <summary>The components for the next run. Those that have left in the meantime are removed here.</summary>
    public ReadOnlySpan<Component> Ready()
    {
        int kept = 0;
        for (int i = 0; i < _members.Count; i++)
        {
            var member = _members[i];
            if (member.IsLive) _members[kept++] = member;
            else member.Listed &= ~step;
        }
        _members.RemoveRange(kept, _members.Count - kept);
        if (_joining.Count > 0)
        {
            _members.AddRange(_joining);
            _joining.Clear();
            _members.Sort(s_byOrder);
        }
        return CollectionsMarshal.AsSpan(_members);
    }
}
