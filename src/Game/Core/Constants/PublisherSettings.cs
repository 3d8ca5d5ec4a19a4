using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>What the publisher of an edition adds to the game. Nothing appears for what is left empty.</summary>
public sealed record PublisherSettings
{
    private static readonly HostLocal<PublisherSettings> s_current = new(() => ContentJson.Read<PublisherSettings>("Settings/publisher.json"));

    public static PublisherSettings Current { get => s_current.Value; set => s_current.Value = value; }

    /// <summary>The page where players can rate the game.</summary>
    public string RatePage { get; init; } = "";

    /// <summary>Replacements for built-in defaults, by the names of the remote values. A service that provides remote values takes their place.</summary>
    public IReadOnlyDictionary<string, string> Values { get; init; } = new Dictionary<string, string>();

    /// <summary>Other games of the publisher.</summary>
    public IReadOnlyList<PromotedGame> Promotions { get; init; } = [];
    /// <summary>The index of the promoted game at each position.</summary>
    public IReadOnlyList<int> PromoOrder { get; init; } = [];
    /// <summary>Which positions are shown: 1 or 0.</summary>
    public IReadOnlyList<int> PromoActive { get; init; } = [];
}
