/*
 * Makes a panel of independent flashes, each a component that owns one glow among the panel's
 * children. NewPosition picks a place and a random pause; OnFrame waits for the pause to end,
 * fades the glow out and calls NewPosition again. While the panel is disabled, both countdowns
 * stand still.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Occasional camera flashes near the left or right edge of a panel, never twice in the same place.</summary>
internal sealed class FlashParticle : Component
{
    /// <summary>
    /// The constant Time hides the engine's class of that name, which is why the frame time is read
    /// through Engine.Time.
    /// </summary>
    private const float Delitel = 16, ShortestPause = 0.5f, LongestPause = 3, Time = 0.16f, Size = 260;

    private readonly Canvas _flash = new("flash")
    {
        Frame = Frame.Center(Size, Size),
        Alpha = 0,
        Children = [new Art(static (canvas, box) => canvas.Glow(box.MidX, box.MidY, Size / 2, SKColors.White)) { Frame = Frame.Fill(), Reach = 0 }],
    };
    /// <summary>
    /// Seconds left of the pause, and then of the flash itself.
    /// </summary>
    private float _until, _left;

    /// <summary>Creates a panel that flashes for as long as it is shown.</summary>
    public static Canvas Panel(int flashes, string name = "flashes")
    {
        var all = Enumerable.Range(0, flashes).Select(_ => new FlashParticle()).ToArray();
        return new(name)
        {
            Enabled = false,
            TakesPointer = false,
            TakesKeys = false,
            SortingOrder = 5,
            Components = [.. all],
            Children = [.. all.Select(flash => flash._flash)],
        };
    }

    protected override void OnStart() => NewPosition();

    private void NewPosition()
    {
        var half = ((RectTransform)Object).Size / 2;
        // On a panel 1600 wide, half is 800 and the edge strip 150, so a flash is centred between
        // 650 and 800 to either side of the middle.
        float edge = 3 * half.X / Delitel;
        _flash.AnchoredPosition = ShowChance.Value < 0.5f
            ? new(ShowChance.Range(half.X - edge, half.X), ShowChance.Range(-half.Y / 6, half.Y / 8))
            : new Vector2(ShowChance.Range(-half.X, edge - half.X), ShowChance.Range(-half.Y / 4, half.Y / 6));
        (_until, _left) = (ShowChance.Range(ShortestPause, LongestPause), Time);
    }

    protected override void OnFrame()
    {
        if (Object is not Canvas { Enabled: true }) return;
        _until -= Engine.Time.Delta;
        if (_until > 0) return;
        _left -= Engine.Time.Delta;
        // Full at once and then fading evenly: at 60 frames a second it starts at about 0.9 and is
        // gone after ten frames. The last step goes below zero, hence the limit.
        _flash.Alpha = Math.Max(0, _left / Time);
        if (_left <= 0) NewPosition();
    }
}
