using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>Slides something in and out. If reversed halfway, it continues from its current position.</summary>
/// <param name="move">Called with the progress, from 0 (hidden) to 1.</param>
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
