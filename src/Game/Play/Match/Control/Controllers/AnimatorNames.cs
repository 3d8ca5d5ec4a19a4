using System.Collections.Frozen;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A group of animator states or transitions, looked up by the hashes of their names.</summary>
internal sealed class AnimatorNames(params string[] names)
{
    private readonly FrozenSet<int> _hashes = names.Select(NameHash.Of).ToFrozenSet();

    public bool Has(int hash) => _hashes.Contains(hash);

    /// <summary>The transitions between a state and each of these, in both directions.</summary>
    public static AnimatorNames ToAndFrom(string idle, params string[] names) =>
        new([.. names.SelectMany(n => (string[])[$"{idle} -> {n}", $"{n} -> {idle}"])]);
}
