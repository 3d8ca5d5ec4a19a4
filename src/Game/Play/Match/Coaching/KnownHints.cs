namespace Vantrel.Kickvale.UI;

/// <summary>Which hints the user no longer needs, stored as the bits of one number.</summary>
internal sealed class KnownHints(string key)
{
    /// <summary>What the user has read or done in open play. In this order, the bits are stored.</summary>
    public const int Chase = 0, Sprint = 1, Trick = 2;

    public const string InPlay = "playKnown";

    // Reading it checks its digest, which takes too long for every frame.
    private int? _known;

    public bool Has(int hint) => ((_known ??= GameData.GetInt(key)) & (1 << hint)) != 0;

    public void Add(int hint)
    {
        if (Has(hint)) return;
        // Others may have added some since it was read.
        int known = GameData.GetInt(key) | (1 << hint);
        GameData.SetInt(key, known);
        _known = known;
    }
}
