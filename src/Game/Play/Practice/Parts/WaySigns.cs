using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Arrows on the grass that show the way while the coach explains. They are gone as soon as play begins.</summary>
public sealed class WaySigns(LevelGround ground) : Component
{
    private const float FadeTime = 0.25f;

    private readonly (ZonePanel Panel, byte Outline, byte Fill)[] _signs =
        [.. from sign in (string[])["arrow", "arrow2", "arrows"] from thing in ground.All(sign) let panel = thing.GetInChildren<ZonePanel>()! select (panel, panel.Outline.Alpha, panel.Fill.Alpha)];
    private float _seen = 1;

    protected override void OnFrame()
    {
        float wanted = PratciseGame.Instance!.Bubble.IsHidden ? 0 : 1;
        if (_seen == wanted) return;
        _seen = Geometry.MoveTowards(_seen, wanted, Time.Delta / FadeTime);
        foreach (var (panel, outline, fill) in _signs) (panel.Outline, panel.Fill) = (panel.Outline.WithAlpha((byte)(outline * _seen)), panel.Fill.WithAlpha((byte)(fill * _seen)));
    }
}
