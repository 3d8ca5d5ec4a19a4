using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Makes a coin rotate and bob above its shadow, each one slightly differently.</summary>
public sealed class Coin : Component
{
    private const float Lowest = 0.25f, Highest = 1.25f, Radius = 1.15f, HighShadow = 0.42f;

    private GameObject? _body, _shadow;
    private float _speed, _turn, _height = Lowest, _wide;

    /// <summary>How much faster than other coins it rotates, in degrees per second.</summary>
    public float Hurries { get; init; }
    /// <summary>Whether it stays still.</summary>
    public bool BlockCoin { get; set; } = true;

    protected override void OnCreated()
    {
        (_body, _shadow) = (Object.FindChild("body"), Object.FindChild("shadow"));
        _wide = _shadow?.Scale.X ?? 0;
        Lift();
    }

    public void InitCoin()
    {
        _speed = ShowChance.Range(1, 1.25f) * (ShowChance.Range(0, 2) == 0 ? 1 : -1);
        _turn = ShowChance.Range(30f, 75f);
        _height = ShowChance.Range(Lowest, Highest);
        Lift();
    }

    protected override void OnFrame()
    {
        if (BlockCoin) return;
        _height += _speed * Time.Delta;
        if (_height is < Lowest or > Highest) (_height, _speed) = (Math.Clamp(_height, Lowest, Highest), -_speed);
        Object.Rotation = Geometry.Yaw((_turn + Hurries) * Time.Delta) * Object.Rotation;
        Lift();
    }

    /// <summary>The higher it is, the smaller its shadow.</summary>
    private void Lift()
    {
        if (_body != null) _body.Position = _body.Position with { Y = Radius + _height };
        float wide = _wide * Geometry.Lerp(1, HighShadow, _height - Lowest);
        if (_shadow != null) _shadow.Scale = new(wide, 1, wide);
    }
}
