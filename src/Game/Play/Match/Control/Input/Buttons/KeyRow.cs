using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Hints in a lower corner of the screen. In open play they are slightly transparent, and fade while the ball, the place where it lands, the user's
/// player, the one who would get his pass or one who is close to the ball is behind them.
/// </summary>
internal sealed class KeyRow : Canvas
{
    /// <summary>The name of the controlled player is written below him.</summary>
    private const float WithName = 90;
    private const float InPlay = 0.9f, Changes = 0.3f, Around = 12;
    /// <summary>What is left of a hint whose key can do nothing for a moment.</summary>
    private const float Resting = 0.4f;

    private readonly Row _row;
    private readonly Column _column;
    private readonly GivesWay.Limit _limit = new();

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
        var scene = GameBase.Current;
        bool isStacked = scene.Moment == Moment.Corner;
        (_row.Active, _column.Active) = (!isStacked, isStacked);
        var line = isStacked ? _column : (Line)_row;
        bool isOpen = actions.Count > 0 && scene.Moment == Moment.Open;
        Alpha = Geometry.MoveTowards(Alpha, isOpen ? InPlay : 1, Time.UnscaledDelta / Changes);
        // They all fade together. If only some of them did, their keys would seem not to work.
        // While the view moves on from a corner, whatever is behind them is about to leave it.
        float shown = _limit.Next(actions.Count == 0 || (isOpen && Camera.Main?.Get<CameraBrain>() is { IsBlending: true }) ? null
            : line.Covers(scene.ControlledPlayer, WithName) ? isOpen ? GivesWay.Limit.Ball : GivesWay.Limit.Players
            : !isOpen ? null
            : line.CoversBall(WithName) || line.Covers(scene.PlayerSelector, Around) || line.Covers(scene.ReceiverSelector, WithName) ? GivesWay.Limit.Ball
            : line.CoversAnyoneAtBall(Around) ? GivesWay.Limit.Players : 1);
        var hands = PlayerInputManager.Instance!;
        for (int i = 0; i < line.Children.Count; i++)
        {
            var hint = (KeyHint)line.Children[i];
            hint.Action = i < actions.Count ? actions[i] : null;
            hint.Stamina = hint.Action is { Button: PlayKeys.Special, IsHeld: true } ? hands.Stamina : 1;
            hint.Alpha = hands.Hints.IsResting(hint.Action) ? Resting * shown : shown;
        }
    }
}
