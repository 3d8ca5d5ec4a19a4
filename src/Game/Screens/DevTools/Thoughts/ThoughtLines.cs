/*
 * Paints the recorder's shown frame over the live camera picture: target, marking and pass lines
 * first, then names, and the weights of cells near the ball carrier's team-mates. The record
 * supplies who, what and where to, while positions are read from the players themselves, so the
 * picture is right only while they stand where that frame had them. Ground points pass through the
 * local At, which turns a world place into canvas coordinates. Without a recorded frame, just the
 * names and current doings are drawn.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Draws on the pitch what everyone is thinking: what each player does, where he wants to go, whom he marks, and how attractive a pass to
/// him is.
/// </summary>
internal sealed class ThoughtLines(TeamGame game, ReplayManagerAiTest recorder) : RectTransform("thoughts")
{
    /// <summary>
    /// LabelBelow is a distance on the canvas, ChestHeight one in the world that is added before
    /// projection, so it shrinks with distance.
    /// </summary>
    private const float LabelBelow = 16, ChestHeight = 2.5f;
    private static readonly TextStyle s_name = Lettering.Small.At(18), s_weight = Lettering.Figures.At(24);
    private static readonly SKColor s_home = Palette.Coins, s_away = Palette.Success;

    /// <summary>
    /// Compared by reference while painting; null leaves out the ring.
    /// </summary>
    public SoccerPlayer? Chosen { get; set; }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        if (Camera.Main is not { } camera) return;
        // Shown is null until the first frame has been recorded, so the text is then worked out
        // from the player's present state.
        if (recorder.Shown is not { } thoughts)
        {
            foreach (var player in game.AllPlayers) Name(player, PlayerThought.Tell(player));
            return;
        }
        foreach (var thought in thoughts.Players)
        {
            var player = thought.Player;
            if (player.Type != FieldObjectType.Goalkeeper) Line(player.Position, thought.Target, Palette.Text.Alpha(0.35f), 2);
            if (thought.Marked is { } marked) Line(player.Position, marked.Position, Palette.Danger.Alpha(0.8f), 3);
            if (ReferenceEquals(player, Chosen)) Ring(player.Position, Palette.Text);
        }
        foreach (var team in (ReadOnlySpan<Team?>)[game.TeamA, game.TeamB])
        {
            // With a carrier there is no loose ball to chase, so this line needs a frame without
            // one.
            if (thoughts.Carrier is null && thoughts.Of(team!).Chaser is { } chaser && Ball.Instance is { } ball)
            {
                Line(chaser.Position, ball.Position, Palette.Energy, 3);
            }
        }
        if (thoughts is { Kicker: { } kicker, Receiver: { } receiver }) Line(kicker.Position, receiver.Position, Palette.Primary, 6);
        // A second pass over the same players, so that no line covers a name.
        foreach (var thought in thoughts.Players)
        {
            Name(thought.Player, thought.Doing);
            // The weights come from the team's own grid, not from the record. During a replay they
            // fit the frame because Thoughts.Restore has written them back.
            if (thoughts.Carrier is { ParentTeam: { TeamAI.Regions: { } grid } team } carrier && thought.Player.ParentTeam == team && thought.Player != carrier)
            {
                Weight(thought.Player, grid);
            }
        }

        SKPoint At(Vector3 place)
        {
            var seen = camera.WorldToScreen(place);
            var at = Canvas!.FromScreen(new(seen.X, seen.Y), this);
            // FromScreen's result is measured from the middle with Y upwards, the canvas counts Y
            // downwards: (30, 40) in a box centred on (500, 300) becomes (530, 260).
            return new(box.MidX + at.X, box.MidY - at.Y);
        }

        void Line(Vector3 start, Vector3 end, SKColor color, float width)
        {
            using var pen = Brush.Pen(color, width);
            canvas.DrawLine(At(start with { Y = 0 }), At(end with { Y = 0 }), pen);
        }

        void Ring(Vector3 place, SKColor color)
        {
            var at = At(place with { Y = 0 });
            canvas.Ring(at.X, at.Y, 26, color, 3);
        }

        void Name(SoccerPlayer player, string doing)
        {
            var at = At(player.Position with { Y = 0 });
            canvas.Text($"{player.PlayerNumber} {doing}", at.X, at.Y + LabelBelow, s_name, player.ParentTeam!.TeamSide == TeamSide.Home ? s_home : s_away);
        }

        void Weight(SoccerPlayer player, Regions grid)
        {
            // A player outside the grid has no valid cell and gets no number. A weight of 0 takes
            // the danger colour, as negative ones do.
            if (grid.WorldPosToRegion(player.Position) is not { IsValid: true } cell) return;
            var at = At(player.Position + new Vector3(0, 2 * ChestHeight, 0));
            canvas.Text($"{cell.Weight}", at.X, at.Y - LabelBelow, s_weight, cell.Weight > 0 ? Palette.Primary : Palette.Danger);
        }
    }
}
