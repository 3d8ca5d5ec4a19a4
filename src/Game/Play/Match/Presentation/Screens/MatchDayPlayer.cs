/*
 * Paints one row of a team's list, with the shirt number at the outer edge and the name beside it,
 * mirrored for the away team. SetPlayer stores what to show and asks for a repaint.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>One of the starting eleven.</summary>
internal sealed class MatchDayPlayer(bool isHome) : RectTransform("player")
{
    private const string Captain = " (C)";

    private GivenNames.Footballer _player;
    private SKColor _ink;
    /// <summary>
    /// Stays -1 until SetPlayer is called, and Paint then draws nothing, so a row without a player
    /// is blank. Odd positions get a faint stripe.
    /// </summary>
    private int _pos = -1;
    private bool _isCaptain;

    public void SetPlayer(int pos, GivenNames.Footballer player, bool isCaptain, SKColor team)
    {
        // The goalkeeper wears a different colour from his team.
        (_pos, _player, _isCaptain, _ink) = (pos, player, isCaptain, pos == 0 ? Palette.Primary : team.Lighter(0.45f));
        Repaint();
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        if (_pos < 0) return;
        if (_pos % 2 == 1) canvas.Fill(box, 0, Palette.Text.Alpha(0.06f));
        var number = isHome ? box.TakeLeft(84).CutLeft(12) : box.TakeRight(84).CutRight(12);
        canvas.Text($"{_player.Number}", number, Lettering.Score.At(33), _ink, TextAlign.Center);
        // Starts 93 units in from the outer edge, past the number, which takes up the units from
        // 12 to 84.
        var text = isHome ? box.CutLeft(93).CutRight(18) : box.CutRight(93).CutLeft(18);
        canvas.Text(_player.Listed(_isCaptain ? Captain : ""), text, Lettering.Strong.At(26), Palette.Text, isHome ? TextAlign.Left : TextAlign.Right);
    }
}
