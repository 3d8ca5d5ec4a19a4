using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Hints in a lower corner of the screen. In open play they are slightly transparent, and each fades while the ball, the place where it lands, the user's
/// player or one who is close to the ball is behind it.
/// </summary>
internal sealed class KeyRow : Canvas
{
    /// <summary>The name of the controlled player is written below him.</summary>
    private const float WithName = 90;
    private const float InPlay = 0.75f, Changes = 0.3f, Around = 12;

    private readonly Row _row;
    private readonly Column _column;
    private readonly GivesWay.Limit[] _limits;

    public KeyRow(string name, int most, bool isLeft) : base(name)
    {
        Frame = Frame.Fill();
        _limits = [.. Enumerable.Range(0, most).Select(static _ => new GivesWay.Limit())];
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
        var scene = GameBase.Current;
        bool isStacked = scene.Moment == Moment.Corner;
        (_row.Active, _column.Active) = (!isStacked, isStacked);
        var hints = (isStacked ? _column : (Line)_row).Children;
        for (int i = 0; i < hints.Count; i++)
        {
            var hint = (KeyHint)hints[i];
            hint.Action = i < actions.Count ? actions[i] : null;
            hint.Stamina = hint.Action is { Button: PlayKeys.Special, IsHeld: true } ? PlayerInputManager.Instance!.Stamina : 1;
        }
        bool isOpen = actions.Count > 0 && scene.Moment == Moment.Open;
        Alpha = Geometry.MoveTowards(Alpha, isOpen ? InPlay : 1, Time.UnscaledDelta / Changes);
        bool mayCover = isOpen && (_row.CoversBall(WithName) || _row.Covers(scene.ControlledPlayer, WithName) || _row.CoversAnyoneAtBall(Around));
        for (int i = 0; i < hints.Count; i++)
        {
            var hint = (KeyHint)hints[i];
            // In tall windows, the taker of a corner stands behind them.
            hint.Alpha = _limits[i].Next(!isOpen ? hint.Active && hint.Covers(scene.ControlledPlayer, WithName) ? GivesWay.Limit.Players : null
                : !mayCover || !hint.Active ? 1
                : hint.CoversBall(WithName) || hint.Covers(scene.ControlledPlayer, WithName) ? GivesWay.Limit.Ball
                : hint.CoversAnyoneAtBall(Around) ? GivesWay.Limit.Players : 1);
        }
    }
}
