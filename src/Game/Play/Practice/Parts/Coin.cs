using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A coin turns and bobs, each a little differently.</summary>
public sealed class Coin : Component
{
    private const float Lowest = 0.25f, Highest = 1.25f;

    private float _speed, _turn, _height = Lowest, _lifted;

    public void InitCoin()
    {
        _speed = ShowChance.Range(1, 1.25f) * (ShowChance.Range(0, 2) == 0 ? 1 : -1);
        _turn = ShowChance.Range(150f, 195f);
        _height = ShowChance.Range(Lowest, Highest);
    }

    protected override void OnFrame()
    {
        _height += _speed * Time.Delta;
        if (_height is < Lowest or > Highest) (_height, _speed) = (Math.Clamp(_height, Lowest, Highest), -_speed);
        Object.Rotation = Geometry.Yaw(_turn * Time.Delta) * Object.Rotation;
        // Only what is seen goes up and down; the zone stays on the ground.
        if (Object.Children.Count == 0) return;
        var seen = Object.Children[0];
        seen.Position = seen.Position with { Y = seen.Position.Y + _height - _lifted };
        _lifted = _height;
    }
}
