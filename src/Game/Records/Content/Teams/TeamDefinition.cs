using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A national team or a club.</summary>
public sealed class TeamDefinition
{
    public const string LocNameFormat = "nation_{0}";

    private static readonly Kit[] s_plain =
        [Kit.Parse("plain #16275C #F8F7F2 #F8F7F2 shorts #16275C"), Kit.Parse("plain #FFD62E #16275C #16275C shorts #FFD62E")];

    private readonly PaintedPicture? _flag, _alternateFlag;

    [JsonPropertyName("name")] public string RawName { get; init; } = "";
    /// <summary>For a national team, the key of its short name; may be empty.</summary>
    [JsonPropertyName("shortName")] public string RawShortName { get; init; } = "";
    public string ShortestName { get; init; } = "";
    [JsonPropertyName("id")] public int ID { get; init; }

    /// <summary>The face of players who have none of their own; 0 for none.</summary>
    public int FaceId { get; init; }

    /// <summary>The id of the country the team belongs to.</summary>
    public int Nationality { get; init; }
    public ClubAssociation Association { get; init; }
    public TeamType Type { get; init; }
    public TeamTypeFlag TypeFlag { get; init; }

    /// <summary>The description of the flag or badge.</summary>
    [JsonPropertyName("flag")]
    public string FlagWords
    {
        get;
        init => (field, _flag) = (value, Heraldry.Picture(value));
    } = "";

    /// <summary>The description of a second emblem, shown in the Copa.</summary>
    [JsonPropertyName("alternateFlag")]
    public string AlternateFlagWords
    {
        get;
        init => (field, _alternateFlag) = (value, Heraldry.Picture(value));
    } = "";

    public required TeamJersey HomeJersey { get; init; }
    public required TeamJersey AwayJersey { get; init; }
    /// <summary>For opponents from whom neither of the other kits can be told apart: the plain one that differs most from them.</summary>
    [JsonIgnore]
    public TeamJersey ThirdJersey =>
        field ??= new() { Kit = s_plain.MaxBy(kit => MathF.Min(kit.DistanceTo(HomeJersey.Kit), kit.DistanceTo(AwayJersey.Kit)))! };
    public TeamAttributes Stats { get; init; } = new();

    [JsonIgnore] public Text Name => Type == TeamType.Nation ? Loc.Get(string.Format(LocNameFormat, ID), "") : RawName;
    [JsonIgnore] public Text ShortName => RawShortName.Length == 0 ? Name : Type == TeamType.Nation ? Loc.Get(RawShortName) : RawShortName;

    /// <summary>Returns whether the team has at least one of the flags.</summary>
    public bool HasType(TeamTypeFlag t) => (TypeFlag & t) != 0;

    /// <summary>The name of its region.</summary>
    public Text GetTypeName() =>
        HasType(TeamTypeFlag.Europe) ? Loc.Get("label_europe") :
        HasType(TeamTypeFlag.America) ? Loc.Get("label_america") :
        HasType(TeamTypeFlag.Other) ? Loc.Get("label_others") :
        "No group type!";

    /// <summary>The kit the team wears. A bought kit that no longer exists is replaced by the first one.</summary>
    public TeamJersey Jersey(KitType type, int boughtKit) => type switch
    {
        KitType.Away => AwayJersey,
        KitType.Third => ThirdJersey,
        KitType.Alternative when Database.Shop.GetKitById(boughtKit)?.Kit is { } bought => bought,
        _ => HomeJersey,
    };

    /// <summary>
    /// The kit that can be told apart from the opponent's: the wanted one or, if the two are too alike, the one with more contrast. The third
    /// kit is only worn if neither of the others is clear enough.
    /// </summary>
    public KitType KitAgainst(Kit opponent, KitType wanted)
    {
        float home = Contrast(HomeJersey.Kit), away = Contrast(AwayJersey.Kit), best = MathF.Max(home, away);
        if ((wanted == KitType.Away ? away : home) >= Kit.Clear) return wanted;
        if (best < Kit.Clear && Contrast(ThirdJersey.Kit) > best) return KitType.Third;
        return away > home ? KitType.Away : KitType.Home;

        // One that isn't even distinct is the last choice.
        float Contrast(Kit own) => own.DistanceTo(opponent) is var distance && distance < Kit.Distinct ? distance - Kit.Distinct : own.ContrastTo(opponent);
    }

    // ---- Images: painted in the background on first access, then kept ------------------------------------------------

    /// <summary>Returns false while the image is still being painted; the callback is called once it is ready.</summary>
    public bool GetOrLoadFlag(out Sprite? sprite, Action<Sprite?>? callback = null) => PaintedPicture.GetOrLoad(_flag, out sprite, callback);
    public bool GetOrLoadAltFlag(out Sprite? sprite, Action<Sprite?>? callback = null) => PaintedPicture.GetOrLoad(_alternateFlag, out sprite, callback);
}
