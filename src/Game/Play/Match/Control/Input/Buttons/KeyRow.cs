using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>Hints in a lower corner of the screen. In open play they fade while the ball or the player is behind them.</summary>
internal sealed class KeyRow : Canvas
{
    /// <summary>The name of a player is written below him.</summary>
    private const float Around = 90;
    private const float Covering = 0.25f, Fading = 0.25f;

    private readonly Row _row;
    private readonly Column _column;

    public KeyRow(string name, int most, bool isLeft) : base(name)
    {
        Frame = Frame.Fill();
        _row = new("hints") { Spacing = Space.S, Children = Hints(most) };
        _column = new("stacked hints") { Spacing = Space.S, Across = isLeft ? Across.Start : Across.End, Children = Hints(most) };
        foreach (var line in (Line[])[_row, _column])
        {
            line.AnchorMin = line.AnchorMax = line.Pivot = new(isLeft ? 0 : 1, 0);
            line.AnchoredPosition = new(isLeft ? Space.Margin : -Space.Margin, Space.Margin);
        }
        Children = [_row, _column];
    }

    private static KeyHint[] Hints(int most) => [.. Enumerable.Range(0, most).Select(static _ => new KeyHint())];

    public void Show(List<KeyAction> actions)
    {
        // At a corner, the taker is next to them.
        bool isStacked = GameBase.Current.Moment == Moment.Corner;
        (_row.Active, _column.Active) = (!isStacked, isStacked);
        var hints = (isStacked ? _column : (Line)_row).Children;
        for (int i = 0; i < hints.Count; i++) ((KeyHint)hints[i]).Action = i < actions.Count ? actions[i] : null;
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
