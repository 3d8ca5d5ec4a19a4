/*
 * Stages the unveiling of a trophy, which stands as a dark shape until the time Dark and then
 * turns into metal with a sound. One Playback on the spot makes the change and swells the trophy;
 * another in Burst lights it up. The two share no state and meet only through the constants, so
 * their timing has to be changed there.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Presents a trophy the player has just claimed.</summary>
internal sealed class RewardScreen : Presentation
{
    /// <summary>
    /// The glow starts at 0.58, which is Flare before Dark, and peaks at 0.7. The swelling ends at
    /// 1.2 and the glow at 1.3.
    /// </summary>
    private const float Dark = 0.7f, Springing = 0.5f, Flare = 0.12f, Fading = 0.6f;

    public RewardScreen(TrophyDefinition trophy) : base("reward")
    {
        var spot = new RectTransform("trophy") { Frame = Frame.Center(600, 600, 0, -30) };
        var body = StandingTrophy.Create(trophy, spot, isWon: false);
        var standing = body.Need<StandingTrophy>();
        spot.Add(new Playback(time =>
        {
            // IsWon also remembers that the change has happened, so the sound plays once, on the
            // first step at or after Dark, even if no step falls exactly on it.
            bool wasDark = !standing.IsWon;
            if (time >= Dark && wasDark)
            {
                standing.IsWon = true;
                AudioManager.Instance?.PlaySoundOfType(SoundType.RewardTap, 0);
            }
            standing.Swell = standing.IsWon ? 0.86f + 0.14f * Timing.Spring(Playback.Share(time, Dark, Springing)) : 0.86f;
        }, Dark + Springing));
        Children =
        [
            Light(Accent.Basics.Base, 0.5f),
            body,
            new Canvas("words")
            {
                TallReference = MenuArea.Tall,
                Children =
                [
                    Fanfare.Confetti(Palette.Coins, Accent.Basics.Light, Palette.Primary, SKColors.White),
                    new Label(trophy.Title) { Style = Lettering.Giant, Frame = Frame.Top(132, 81, Space.Margin), Align = TextAlign.Center },
                    spot, Burst(), Continue,
                ],
            },
        ];
        Add(new Beginning());
    }

    /// <summary>The light in which the dark shape turns into metal.</summary>
    private static Canvas Burst()
    {
        float light = 0;
        var art = new Art((canvas, box) => canvas.Glow(box.MidX, box.MidY, box.Width * (0.4f + 0.1f * light),
            SKColors.White.Alpha(light)))
        {
            Frame = Frame.Center(1100, 1100, 0, -30),
        };
        return new("burst")
        {
            Frame = Frame.Fill(),
            TakesPointer = false,
            Children = [art],
            Components =
            [
                new Playback(time =>
                {
                    // The light rises from 0 to 1 up to Dark and falls back afterwards; both
                    // branches meet at 1, so it does not jump.
                    light = time < Dark ? Playback.Share(time, Dark - Flare, Flare) : 1 - Timing.Out(Playback.Share(time, Dark, Fading));
                    art.Repaint();
                }, Dark + Fading),
            ],
        };
    }

    private sealed class Beginning : Component
    {
        protected override void OnStart() => AudioManager.Instance?.PlaySoundOfType(SoundType.RewardStart, 0);
    }
}
