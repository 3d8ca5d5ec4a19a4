using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>A 3D trophy that shines and turns slightly to and fro. Until it is won it is only a dark silhouette.</summary>
internal sealed class StandingTrophy : StandingBody
{
    private const float Widest = 28, Pace = 0.78f;

    private readonly TrophyDefinition _trophy;
    private readonly MeshRenderer _body;
    private bool _isWon;
    private float _time;

    private StandingTrophy(TrophyDefinition trophy, RectTransform spot, MeshRenderer body, bool isWon)
    {
        (_trophy, Spot, _body) = (trophy, spot, body);
        IsWon = isWon;
    }

    public RectTransform Spot { get; }
    /// <summary>Scale relative to its place, for the animation in which it appears.</summary>
    public float Swell { get; set; } = 1;
    public bool IsWon { get => _isWon; set => _body.Material = (_isWon = value) ? _trophy.Material : _trophy.Shape; }

    protected override RectTransform Place => Spot;
    protected override float Height => TrophyModel.High;
    protected override float Turn => 180 + (IsWon ? Widest * MathF.Sin(_time * Pace) : 0);
    protected override float Size => Swell;

    public static GameObject Create(TrophyDefinition trophy, RectTransform spot, bool isWon)
    {
        var body = new MeshRenderer { Mesh = trophy.Mesh, Material = trophy.Shape };
        return new(trophy.TitleKey) { Components = [body, new StandingTrophy(trophy, spot, body, isWon)] };
    }

    protected override void OnFrame() => _time += Time.UnscaledDelta;
}
