using System.Text.Json.Serialization;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A nation or a club.</summary>
public sealed class TeamDefinition
{
    public const string LocNameFormat = "nation_{0}";

    private readonly PaintedPicture? _flag, _alternateFlag;

    [JsonPropertyName("name")] public string RawName { get; init; } = "";
    /// <summary>Of a nation the key of its short name; may be empty.</summary>
    [JsonPropertyName("shortName")] public string RawShortName { get; init; } = "";
    public string ShortestName { get; init; } = "";
    [JsonPropertyName("id")] public int ID { get; init; }

    /// <summary>For players without a face of their own; 0 for none.</summary>
    public int FaceId { get; init; }
    /// <summary>Above 0: worn by the player's own team on the training ground.</summary>
    public int SelectionFaceId { get; init; }

    /// <summary>The id of the nation to which the team belongs.</summary>
    public int Nationality { get; init; }
    public ClubAssociation Association { get; init; }
    public TeamType Type { get; init; }
    public TeamTypeFlag TypeFlag { get; init; }

    /// <summary>The words of the flag or the badge.</summary>
    [JsonPropertyName("flag")]
    public string FlagWords
    {
        get;
        init => (field, _flag) = (value, Heraldry.Picture(value));
    } = "";

    /// <summary>The words of a second emblem, which the Copa shows.</summary>
    [JsonPropertyName("alternateFlag")]
    public string AlternateFlagWords
    {
        get;
        init => (field, _alternateFlag) = (value, Heraldry.Picture(value));
    } = "";

    /// <summary>The colour of the smoke over its fans.</summary>
    [JsonPropertyName("color")]
    public SKColor FlagColor { get; init; } = new(0, 230, 235, 80);
    public SKColor AlternateColor { get; init; } = new(255, 255, 255, 80);

    public required TeamJersey HomeJersey { get; init; }
    public required TeamJersey AwayJersey { get; init; }
    public TeamAttributes Stats { get; init; } = new();

    [JsonIgnore] public Text Name => Type == TeamType.Nation ? Loc.Get(string.Format(LocNameFormat, ID), "") : RawName;
    [JsonIgnore] public Text ShortName => RawShortName.Length == 0 ? Name : Type == TeamType.Nation ? Loc.Get(RawShortName) : RawShortName;

    /// <summary>Shares at least one of the flags.</summary>
    public bool HasType(TeamTypeFlag t) => (TypeFlag & t) != 0;

    /// <summary>The name of its region.</summary>
    public Text GetTypeName() =>
        HasType(TeamTypeFlag.Europe) ? Loc.Get("label_europe") :
        HasType(TeamTypeFlag.America) ? Loc.Get("label_america") :
        HasType(TeamTypeFlag.Other) ? Loc.Get("label_others") :
        "No group type!";

    /// <summary>What it wears. In place of a bought kit that is not sold any more it is the first one.</summary>
    public TeamJersey Jersey(KitType type, int boughtKit) => type switch
    {
        KitType.Away => AwayJersey,
        KitType.Alternative when Database.Shop.GetKitById(boughtKit)?.Kit is { } bought => bought,
        _ => HomeJersey,
    };

    /// <summary>The kit that can be told from an opponent's.</summary>
    public TeamJersey GetCorrectJersey(TeamJerseyType otherJersey) => HomeJersey.Type == otherJersey ? AwayJersey : HomeJersey;

    // ---- Pictures: painted in the background when first asked for, then kept ------------------------------------------

    /// <summary>None until it has been painted; this never begins the painting.</summary>
    [JsonIgnore] public Sprite? Flag => _flag?.Loaded;
    [JsonIgnore] public Sprite? AlternateFlag => _alternateFlag?.Loaded;

    /// <summary>Answers false while the picture is still being painted; then the callback hears when it is there.</summary>
    public bool GetOrLoadFlag(out Sprite? sprite, Action<Sprite?>? callback = null) => PaintedPicture.GetOrLoad(_flag, out sprite, callback);
    public bool GetOrLoadAltFlag(out Sprite? sprite, Action<Sprite?>? callback = null) => PaintedPicture.GetOrLoad(_alternateFlag, out sprite, callback);

    public bool UnloadFlag() => _flag?.Unload() ?? false;
    public bool UnloadAltFlag() => _alternateFlag?.Unload() ?? false;

    /// <summary>Gives the pictures of its shirts back.</summary>
    public void UnloadAll()
    {
        HomeJersey.Unload();
        AwayJersey.Unload();
    }
}
