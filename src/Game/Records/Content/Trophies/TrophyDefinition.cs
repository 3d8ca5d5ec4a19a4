using System.Numerics;
using System.Text.Json.Serialization;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>A trophy that the player can win.</summary>
public sealed class TrophyDefinition
{
    private readonly WeakLazy<Mesh> _mesh;
    private readonly WeakLazy<Material> _material, _shape;
    private Sprite? _picture;

    public TrophyDefinition() =>
        (_mesh, _material, _shape) =
            (new(() => TrophyModel.Mesh(Look!)), new(() => TrophyModel.Material(Look!)), new(() => TrophyModel.Material(Look!, isShape: true)));

    [JsonPropertyName("id")] public int ID { get; init; }
    /// <summary>The node in the career record that marks it as claimed.</summary>
    public int CareerId { get; init; }
    /// <summary>Less than 1 for none.</summary>
    public int AchievementId { get; init; }
    [JsonPropertyName("title")] public string TitleKey { get; init; } = "";
    /// <summary>The description of its shape and metal.</summary>
    public required TrophyLook Look { get; init; }
    public GameType Type { get; init; } = GameType.Pratcise;
    /// <summary>Where the player lifting it holds it.</summary>
    public Vector3 TrophyHolderLocalPos { get; init; }
    /// <summary>Not counted.</summary>
    public bool Hidden { get; init; }

    [JsonIgnore] public Text Title => TitleKey.Length > 0 ? Loc.Get(TitleKey) : "";
    [JsonIgnore] public Sprite Picture => _picture ??= new(160, 160, (canvas, box) => canvas.Trophy(Look, box));
    /// <summary>Takes a few milliseconds to build.</summary>
    [JsonIgnore] public Mesh Mesh => _mesh.Value;
    [JsonIgnore] public Material Material => _material.Value;
    [JsonIgnore] public Material Shape => _shape.Value;

    /// <summary>The model that stands on the pitch before a final and is lifted after it.</summary>
    public GameObject CreateForMatch() => new("trophy") { Components = [new MeshRenderer { Mesh = Mesh, Material = Material }] };
}
