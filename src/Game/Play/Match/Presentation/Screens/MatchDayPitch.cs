/*
 * Paints a pitch seen from above with a numbered shirt for each player. Add turns the formation of
 * one team into places on the pitch, collects them in a list and asks for a repaint; Paint then
 * scales the places to whatever box it gets. Add only appends, so it is meant to be called once
 * for each team.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A small pitch with both teams in formation, in their shirts.</summary>
public sealed class MatchDayPitch : RectTransform
{
    private const float ShirtSize = 66, Edge = 0.065f, HalfWay = 0.05f;
    /// <summary>Moves the shirts of a back four apart.</summary>
    private const float Apart = 1.2f;

    /// <summary>
    /// Places are shares of the box from its upper left corner, so they don't depend on its size in
    /// units.
    /// </summary>
    private readonly List<(Vector2 Place, Kit Shirt, int Number)> _shirts = [];

    public MatchDayPitch() : base("formation") => Frame = Frame.Fill();

    /// <param name="isHome">Whether the team plays from the left.</param>
    public void Add(Team team, IReadOnlyList<GivenNames.Footballer> players, bool isHome)
    {
        // Player i of the team is matched with entry i of the list, so both must be in the same
        // order. The shorter one sets the limit.
        for (int i = 0; i < Math.Min(team.PlayerCount, players.Count); i++)
        {
            // A player without a position in the formation, or without a figure to take the shirt
            // from, is left out.
            if (team.AiFormation?.Position(i) is not { } slot || team.GetPlayer(i)?.Object.GetInChildren<Figure>() is not { } figure) continue;
            // Halfway between their positions with and without the ball, each team in its own half.
            var spot = (slot.DefendingPosition + slot.DefaultPosition) / 2;
            // A spot a quarter of the length and a quarter of the width from the centre gives
            // along 0.5 - 0.25 = 0.25 and across 0.5 + 1.2 * 0.25 = 0.8. The away team is turned
            // by half a circle, to 0.75 and 0.2. The clamp keeps along between 0.065 and 0.45, so
            // no shirt is centred on or beyond the halfway line.
            float along = Math.Clamp(0.5f - spot.X / PitchSize.Length, Edge, 0.5f - HalfWay), across = 0.5f + Apart * spot.Z / PitchSize.Width;
            _shirts.Add((isHome ? new(along, across) : new(1 - along, 1 - across), figure.Look.Kit, players[i].Number));
        }
        Repaint();
    }

    protected override float Overflow => 60;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Shadow(box, Radius.Card, 45, 15, 0.5f);
        canvas.Within(box, Radius.Card, () =>
        {
            canvas.Fill(box, 0, new SKColor(0xFF2E8A45), new SKColor(0xFF1F6B3C));
            canvas.Mown(box, box.Width / 14, SKColors.White.Alpha(0.05f), 0);
            var field = box.Inset(18);
            using var pen = Brush.Pen(SKColors.White.Alpha(0.55f), 3);
            canvas.DrawRect(field, pen);
            canvas.DrawLine(field.MidX, field.Top, field.MidX, field.Bottom, pen);
            canvas.DrawCircle(field.MidX, field.MidY, 57, pen);
            canvas.DrawRect(Area.Around(field.Left + 45, field.MidY, 90, 192), pen);
            canvas.DrawRect(Area.Around(field.Right - 45, field.MidY, 90, 192), pen);
        });
        canvas.Edge(box, Radius.Card, 2.2f, 0.5f, 0.1f);
        foreach (var (place, shirt, number) in _shirts) canvas.Shirt(shirt,
            Area.Around(box.Left + place.X * box.Width, box.Top + place.Y * box.Height, ShirtSize, ShirtSize),
            $"{number}");
    }
}
