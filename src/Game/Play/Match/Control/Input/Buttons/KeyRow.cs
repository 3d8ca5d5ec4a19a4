using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Hints in a lower corner of the screen. In open play, they are always so faint that players can be made out behind them, because fading for
/// each would draw the eye from the ball. They only fade further for the ball, the place where it lands and the controlled player.
/// </summary>
internal sealed class KeyRow : Canvas
{
    /// <summary>The name of the controlled player is written below him.</summary>
    private const float WithName = 90;
    private const float InPlay = 0.6f, Covering = 0.12f;
    /// <summary>How long nothing must have been behind them until they are as clear as before. In seconds, like the time to fade and to return.</summary>
    private const float Free = 1.5f, Fading = 0.12f, Returning = 0.6f;

    private readonly Row _row;
    private readonly Column _column;
    private float _wanted = 1, _free;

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
        var hints = (isStacked ? _column : (Line)_row).Children;
        for (int i = 0; i < hints.Count; i++)
        {
            var hint = (KeyHint)hints[i];
            hint.Action = i < actions.Count ? actions[i] : null;
            hint.Stamina = hint.Action is { Button: PlayKeys.Special, IsHeld: true } ? PlayerInputManager.Instance!.Stamina : 1;
        }
        bool mayCover = actions.Count > 0 && scene.Moment == Moment.Open;
        float wanted = !mayCover ? 1 : _row.CoversBall(WithName) || _row.Covers(scene.ControlledPlayer, WithName) ? Covering : InPlay;
        _free = wanted > _wanted ? _free + Time.UnscaledDelta : 0;
        if (wanted < _wanted || _free >= Free || !mayCover) (_wanted, _free) = (wanted, 0);
        Alpha = Geometry.MoveTowards(Alpha, _wanted, Time.UnscaledDelta / (_wanted < Alpha ? Fading : Returning));
    }
}
