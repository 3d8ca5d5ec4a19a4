using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>Hints next to each other in a lower corner of the screen. In open play they fade while the ball or the player is behind them.</summary>
internal sealed class KeyRow : Canvas
{
    /// <summary>The name of a player is written below him.</summary>
    private const float Around = 90;
    private const float Covering = 0.25f, Fading = 0.25f;

    private readonly KeyHint[] _hints;
    private readonly Row _row;

    public KeyRow(string name, int most, bool isLeft) : base(name)
    {
        Frame = Frame.Fill();
        _hints = [.. Enumerable.Range(0, most).Select(static _ => new KeyHint())];
        var corner = new Vector2(isLeft ? 0 : 1, 0);
        _row = new("hints")
        {
            AnchorMin = corner,
            AnchorMax = corner,
            Pivot = corner,
            AnchoredPosition = new(isLeft ? Space.Margin : -Space.Margin, Space.Margin),
            Spacing = Space.S,
            Children = _hints,
        };
        Children = [_row];
    }

    public void Show(List<KeyAction> actions)
    {
        for (int i = 0; i < _hints.Length; i++) _hints[i].Action = i < actions.Count ? actions[i] : null;
        bool covers = actions.Count > 0 && GameBase.Current.Moment == Moment.Open && (Covers(Ball.Instance) || Covers(GameBase.Current.ControlledPlayer));
        Alpha = Geometry.MoveTowards(Alpha, covers ? Covering : 1, Time.UnscaledDelta / Fading);
    }

    private bool Covers(FieldObject? thing)
    {
        if (thing is not { IsDestroyed: false } || Camera.Main is not { } camera || _row.Canvas is not { } canvas) return false;
        var seen = camera.WorldToScreen(thing.Position);
        var at = canvas.FromScreen(new(seen.X, seen.Y), _row) + _row.Size * _row.Pivot;
        return at.X > -Around && at.Y > -Around && at.X < _row.Size.X + Around && at.Y < _row.Size.Y + Around;
    }
}
