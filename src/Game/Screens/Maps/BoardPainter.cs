/*
 * Paints two kinds of board straight onto a canvas, keeping no state between calls: what to show,
 * including the progress of animations, arrives in the look objects. StarBar draws around the
 * origin, so the caller has to move the canvas to the board's place first, whereas TieBoard takes
 * its place from the tie. In both, later strokes cover earlier ones, so the order of the calls is
 * part of the drawing.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Draws the cups' boards: the bar of stars that opens the tournament, and the aggregate score of two legs.</summary>
public static class BoardPainter
{
    private static readonly TextStyle s_count = Lettering.Score.At(68), s_most = Lettering.Score.At(30),
        s_message = Lettering.Strong.At(23), s_round = Lettering.Label.At(19), s_goals = Lettering.Score.At(56);

    /// <summary>A bar that fills with stars up to the number that opens the cup.</summary>
    internal static void StarBar(this SKCanvas canvas, PlaceLook look, Accent accent)
    {
        const float corner = 38;
        var r = Area.Around(0, 0, 464, 176);
        // Counted is the running number while the stars are being counted up; a negative one means
        // no counting, and Stars is used, at least 0.
        float stars = look.Counted >= 0 ? look.Counted : Math.Max(0, look.Stars);
        // Two different things: enough stars have been collected, and the cup has actually been
        // opened. The colours follow the first, the layout mostly the second.
        bool isEnough = stars >= look.Gate.Needed, isOpen = look.Phase == MapPhase.Done;
        var ground = Palette.Panel.Lighter(0.08f);
        canvas.Shadow(r.Move(0, 9), corner, 20, 8, 0.55f);
        // The darker copy 11 lower looks like the thickness of the board; the white one on top
        // leaves a rim of 7 around the face.
        canvas.Fill(r.Move(0, 11), corner, ground.Shade(0.62f));
        canvas.Fill(r, corner, SKColors.White);
        var face = r.Inset(7);
        // The corner shrinks by the same 7 as the face, which keeps the rim equally wide around
        // the bend.
        canvas.Within(face, corner - 7, () =>
        {
            canvas.Fill(face, 0, ground.Lighter(0.1f), ground.Darker(0.3f));
            if (isOpen) canvas.Glow(face.Right - 70, face.Top + 30, 210, Palette.Success.Alpha(0.4f));
        });

        // The cast cuts off the fraction: at 3.4 the board says 3 while the bar below already
        // stands at 3.4.
        string count = $"{(int)stars}";
        canvas.RewardStar(face.Left + 50, face.Top + 47, 24, true);
        canvas.Text(count, Area.Box(face.Left + 84, face.Top + 12, 90, 70), s_count, Palette.Text);
        // The number starts at 84; 10 more than that plus its measured width is where the next
        // text may begin, however many digits it has.
        float end = face.Left + 94 + TextPainter.Measure(count, s_count);
        if (!isOpen) canvas.Text($"/ {look.Gate.Most}", Area.Box(end, face.Top + 32, 90, 40), s_most, accent.Light.Lighter(0.3f));

        // An open cup has no "/ most", so its message may start right after the number, but it
        // leaves room on the right for the picture.
        var says = new SKRect(isOpen ? end + 9 : face.Left + 244, face.Top + 10, face.Right - (isOpen && look.Picture != null ? 104 : 22), face.Top + 84);
        var message = RichText.Parse(look.Message);
        // Two lines of equal length.
        float line = TextBlock.Free(message, s_message).Width;
        // Narrows the box to a bit over half the line, so that the break falls near the middle.
        // With a box from 19 to 203, a line of 250 moves the left edge to 203 - 150 - 12 = 41. A
        // line of 400 would need -49, so the edge stays at 19.
        if (line > says.Width) says.Left = Math.Max(says.Left, says.Right - line * 0.6f - 12);
        canvas.Save();
        // Moving the centre to the origin and back makes the message grow about its own middle. As
        // Gone runs from 0 to 1 it reaches 1.2 times its size and fades out.
        canvas.Translate(says.MidX, says.MidY);
        canvas.Scale(1 + 0.2f * look.Gone);
        canvas.Translate(-says.MidX, -says.MidY);
        var ink = (isOpen ? Palette.Success.Lighter(0.35f) : isEnough ? Palette.Text : Palette.TextSoft).Alpha(1 - look.Gone);
        TextBlock.WrappedInto(message, s_message, says.Width, says.Height).Paint(canvas, says, Brush.Solid(ink), TextAlign.Right, 0.5f);
        canvas.Restore();
        if (isOpen) look.Picture?.Paint(canvas, Area.Around(face.Right - 54, face.Top + 24, 112, 112));

        var bar = new SKRect(face.Left + 26, face.Bottom - 58, face.Right - 26, face.Bottom - 32);
        // The bar is measured against Most, not Needed, so it can go on filling after the gate is
        // reached; the limit of 1 catches surplus stars.
        canvas.Progress(bar, Math.Min(1, stars / look.Gate.Most), isEnough ? Palette.Success : Palette.Coins);
        // Distinct keeps the gate's star from being drawn twice when Marks already contains it.
        foreach (int mark in look.Marks.Append(look.Gate.Needed).Distinct())
        {
            bool isMain = mark == look.Gate.Needed;
            // A mark equal to Most would sit on the very end of the bar, so it is held 8 inside.
            float x = Math.Min(bar.Left + bar.Width * mark / look.Gate.Most, bar.Right - 8), y = bar.MidY, since = stars - mark;
            // A ring bursts from a mark while the count runs through the one star after it. At
            // 0.25 past the mark its radius is 30.5, its opacity 0.75 and its width 6; at 1 it is
            // gone.
            if (look.Counted >= 0 && since is >= 0 and < 1) canvas.Ring(x, y, 22 + 34 * since, Palette.Coins.Lighter(0.5f).Alpha(1 - since), 8 * (1 - since));
            canvas.RewardStar(x, y - 1, isMain ? 23 : 15, since >= 0);
        }
    }

    /// <summary>A board above the matches of a tie that connects them. Once it is decided, the loser is dimmed.</summary>
    public static void TieBoard(this SKCanvas canvas, MapTie tie, SKRect legs, TieLook look, Accent accent)
    {
        const float high = 112;
        // A null Own means the pairing isn't known yet, null Goals that it isn't decided.
        bool isKnown = look.Own != null, isDecided = look.Goals != null;
        var r = Area.Around(tie.X, tie.Y, isDecided ? 372 : 300, high);
        var line = isDecided ? accent.Light.Lighter(0.25f) : SKColors.White.Alpha(isKnown ? 0.75f : 0.35f);
        // Two legs get a branch each, ending 123 inside the outer edges of the matches; a single
        // match gets one line straight down.
        foreach (float x in tie.Second > 0 ? new[] { legs.Left + 123, legs.Right - 123 } : [tie.X])
        {
            // Side is -1 or 1 for the branches and 0 for the single line, which skips the bends.
            // The horizontal part lies 4 below the middle of the gap: between 100 and 160 it runs
            // at 134.
            float side = Math.Sign(x - tie.X), bend = (r.Bottom + legs.Top) / 2 + 4;
            using var builder = new SKPathBuilder();
            // Starts 10 inside the board, which is painted afterwards, so no gap shows at the
            // edge.
            builder.MoveTo(tie.X + side * 60, r.Bottom - 10);
            if (side != 0)
            {
                builder.LineTo(tie.X + side * 60, bend - 16);
                builder.QuadTo(tie.X + side * 60, bend, tie.X + side * 76, bend);
                builder.LineTo(x - side * 16, bend);
                builder.QuadTo(x, bend, x, bend + 16);
            }
            builder.LineTo(x, legs.Top + 8);
            using var way = builder.Detach();
            // A wide dark stroke under the narrow one sets the line off from the map.
            canvas.Stroke(way, Palette.Night.Alpha(0.5f), 12);
            canvas.Stroke(way, line, 5);
        }
        canvas.Shadow(r, 30, 24, 9, 0.6f);
        canvas.Fill(r, 30, Palette.Panel.Lighter(isKnown ? 0.1f : 0.02f).Alpha(isKnown ? 1 : 0.85f), Palette.Panel.Darker(0.35f).Alpha(isKnown ? 1 : 0.85f));
        // A pen paints half its width to either side, so with a width of 3 the inset of 1.5 puts
        // the rim's outer edge exactly on the board's.
        using (var rim = Brush.Pen(line, isDecided ? 5 : 3)) canvas.DrawRoundRect(r.Inset(1.5f), 28.5f, 28.5f, rim);
        canvas.Text(look.Name, Area.Around(r.MidX, r.Top + 23, r.Width - 36, 26), s_round, isKnown ? Palette.TextSoft : Palette.TextFaint, TextAlign.Center);

        // The crests, 64 wide, move apart once there is a result: at 128 their inner edges are 96
        // from the middle, clear of the goals, whose boxes reach 81.
        float away = isDecided ? 128 : 56, y = r.Top + 70;
        if (!isKnown)
        {
            canvas.Icon(Icon.Lock, r.MidX, y, 36, Palette.TextFaint.Alpha(0.7f));
            // Leaving here is what allows Own to be used without a check below.
            return;
        }
        using var beaten = PlacePainter.Beaten();
        look.Own!.Paint(canvas, Area.Around(r.MidX - away, y, 64, 64));
        // The rival may still be open and is then left blank. Once Goals is set he is the one
        // drawn as beaten; the two scores aren't compared here.
        look.Rival?.Paint(canvas, Area.Around(r.MidX + away, y, 64, 64), isDecided ? beaten : null);
        if (look.Goals is not { } goals) return;
        canvas.Text($"{goals.Own}", Area.Around(r.MidX - 46, y, 70, 64), s_goals, Palette.Text, TextAlign.Center);
        canvas.Text("-", Area.Around(r.MidX, y - 3, 30, 64), s_goals, Palette.TextFaint, TextAlign.Center);
        canvas.Text($"{goals.Rival}", Area.Around(r.MidX + 46, y, 70, 64), s_goals, Palette.TextFaint, TextAlign.Center);
        if (look.WasShootout) canvas.ShootoutMark(r.MidX - 78, y - 20);
    }
}
