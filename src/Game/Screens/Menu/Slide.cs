using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>Lets something slide in and out. A change on the way turns it round where it is.</summary>
/// <param name="move">Hears how far it has come: from 0, out of sight, to 1.</param>
internal sealed class Slide(Func<bool> isIn, Action<float> move) : Component
{
    private const float Length = 0.25f;
    private float _way;

    protected override void OnFrame()
    {
        float way = Geometry.MoveTowards(_way, isIn() ? 1 : 0, Time.UnscaledDelta / Length);
        if (way == _way) return;
        _way = way;
        move(MathF.Sin(way * MathF.PI / 2));
    }
}
