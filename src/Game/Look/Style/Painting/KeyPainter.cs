using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The keys of a keyboard and the buttons of a gamepad, as they look in the player's hands.</summary>
public static class KeyPainter
{
    /// <summary>Signs of a gamepad's stick that is pushed sideways, or up and down.</summary>
    public const string StickSideways = "L-", StickUpDown = "L|", Stick = "L";
    /// <summary>The same for its directional pad.</summary>
    public const string PadSideways = "D-", PadUpDown = "D|", Pad = "D";
    /// <summary>The three lines on the button that pauses.</summary>
    public const string Menu = "=";
    /// <summary>The two windows on the button opposite that one.</summary>
    public const string View = "v";
    /// <summary>The usual height of a key.</summary>
    public const float Size = 42;
    private const float Letter = 20 / Size, Gap = 6 / Size;

    /// <summary>What is printed on a button of the gamepad in use.</summary>
    public static string SignOf(Key button) => (button, Host.Current.Input.PadLabels) switch
    {
        (Key.PadSouth, PadLabels.Shapes) => "×",
        (Key.PadSouth, PadLabels.MirroredLetters) => "B",
        (Key.PadSouth, _) => "A",
        (Key.PadWest, PadLabels.Shapes) => "□",
        (Key.PadWest, PadLabels.MirroredLetters) => "Y",
        (Key.PadWest, _) => "X",
        (Key.PadNorth, PadLabels.Shapes) => "△",
        (Key.PadNorth, PadLabels.MirroredLetters) => "X",
        (Key.PadNorth, _) => "Y",
        (Key.PadRightShoulder, PadLabels.Shapes) => "R1",
        (Key.PadRightShoulder, PadLabels.MirroredLetters) => "R",
        (Key.PadRightShoulder, _) => "RB",
        (Key.PadStart, PadLabels.MirroredLetters) => "+",
        (Key.PadStart, _) => Menu,
        (Key.PadSelect, PadLabels.MirroredLetters) => "-",
        (Key.PadSelect, _) => View,
        _ => throw new ArgumentOutOfRangeException(nameof(button)),
    };

    /// <summary>How wide a sign is. Several keys are separated by spaces.</summary>
    public static float WidthOf(string sign, bool isPad, float size = Size) => size * (isPad ? PadWidth(sign) : KeysWidth(sign));

    private static float PadWidth(string sign) => sign.Length == 1 ? 1 : sign is StickSideways or StickUpDown or PadSideways or PadUpDown ? 1.5f : 1 + Letter;

    private static float KeysWidth(string sign)
    {
        int keys = 1 + sign.Count(' '), letters = sign.Length - 2 * keys + 1;
        return keys + (keys - 1) * Gap + letters * Letter;
    }

    /// <summary>Draws a sign around a point.</summary>
    public static void KeySign(this SKCanvas canvas, float x, float y, string sign, bool isPad, float size = Size)
    {
        float width = WidthOf(sign, isPad, size);
        if (isPad)
        {
            PadButton(canvas, Area.Around(x, y, width, size), sign);
            return;
        }
        float left = x - width / 2;
        foreach (var at in sign.AsSpan().Split(' '))
        {
            string key = sign[at];
            float wide = size * (1 + Letter * (key.Length - 1));
            Cap(canvas, Area.Around(left + wide / 2, y, wide, size), key);
            left += wide + size * Gap;
        }
    }

    /// <summary>A mouse whose left button is pressed.</summary>
    public static void MouseClick(this SKCanvas canvas, float x, float y, float size)
    {
        var body = Area.Around(x, y, size * 0.68f, size);
        float round = body.Width / 2, edge = size * 0.05f;
        canvas.Fill(body.Move(0, size * 0.06f), round, Palette.Paper.Darker(0.35f));
        canvas.Fill(body, round, SKColors.White, Palette.Paper);
        canvas.Save();
        canvas.ClipRect(new(body.Left, body.Top, body.MidX, body.Top + size * 0.45f));
        canvas.Fill(body.Inset(edge), round - edge, Palette.Primary);
        canvas.Restore();
        using var gap = Brush.Pen(Palette.Ink, edge);
        canvas.DrawLine(body.MidX, body.Top, body.MidX, body.Top + size * 0.45f, gap);
        canvas.DrawLine(body.Left, body.Top + size * 0.45f, body.Right, body.Top + size * 0.45f, gap);
    }

    private static void Cap(SKCanvas canvas, SKRect cap, string key)
    {
        float size = cap.Height;
        canvas.Fill(cap.Move(0, size * 0.1f), size * 0.24f, Palette.Paper.Darker(0.35f));
        canvas.Fill(cap, size * 0.24f, SKColors.White, Palette.Paper);
        canvas.Text(key, cap, Lettering.Strong.At(size * 0.6f), Palette.Ink, TextAlign.Center);
    }

    private static void PadButton(SKCanvas canvas, SKRect face, string sign)
    {
        float size = face.Height;
        bool isStick = sign[0] == Stick[0], isPad = sign[0] == Pad[0];
        var body = isStick || isPad ? Area.Around(face.MidX, face.MidY, size, size) : face;
        canvas.Fill(body.Move(0, size * 0.08f), size / 2, Palette.Night.Alpha(0.6f));
        canvas.Fill(body, size / 2, Palette.Ink.Lighter(0.12f), Palette.Ink);
        using (var edge = Brush.Pen(SKColors.White.Alpha(0.85f), size * 0.06f)) canvas.DrawRoundRect(body.Inset(size * 0.03f), size / 2, size / 2, edge);
        if (sign == Menu)
        {
            for (int i = -1; i <= 1; i++)
            {
                canvas.Fill(Area.Around(body.MidX, body.MidY + i * size * 0.16f, size * 0.42f, size * 0.08f), size * 0.04f, SKColors.White);
            }
            return;
        }
        if (sign == View)
        {
            using var window = Brush.Pen(SKColors.White, size * 0.07f);
            canvas.DrawRect(Area.Around(body.MidX + size * 0.08f, body.MidY + size * 0.07f, size * 0.3f, size * 0.24f), window);
            canvas.DrawLine(body.MidX - size * 0.2f, body.MidY + size * 0.1f, body.MidX - size * 0.2f, body.MidY - size * 0.17f, window);
            canvas.DrawLine(body.MidX - size * 0.2f, body.MidY - size * 0.17f, body.MidX + size * 0.13f, body.MidY - size * 0.17f, window);
            return;
        }
        if (isPad)
        {
            canvas.Fill(Area.Around(body.MidX, body.MidY, size * 0.6f, size * 0.2f), size * 0.05f, SKColors.White);
            canvas.Fill(Area.Around(body.MidX, body.MidY, size * 0.2f, size * 0.6f), size * 0.05f, SKColors.White);
        }
        else canvas.Text(isStick ? Stick : sign, body, Lettering.Strong.At(size * (sign.Length > 1 && !isStick ? 0.5f : 0.6f)),
            ColorOf(sign), TextAlign.Center);
        float arrow = size * 0.34f, off = size * 0.66f;
        if (sign is StickSideways or PadSideways)
        {
            canvas.Icon(Icon.Back, face.MidX - off, face.MidY, arrow, SKColors.White);
            canvas.Icon(Icon.Next, face.MidX + off, face.MidY, arrow, SKColors.White);
        }
        else if (sign is StickUpDown or PadUpDown)
        {
            canvas.Icon(Icon.Up, face.MidX + off, face.MidY - arrow * 0.6f, arrow, SKColors.White);
            canvas.Icon(Icon.Down, face.MidX + off, face.MidY + arrow * 0.6f, arrow, SKColors.White);
        }
    }

    private static SKColor ColorOf(string sign) => sign switch
    {
        "A" or "△" => Palette.Success,
        "X" or "×" => Palette.Energy,
        "Y" => Palette.Coins,
        "B" or "□" => Palette.Danger,
        _ => SKColors.White,
    };
}
