/*
 * Plays a six-second clip of a bouncing ball over the whole screen and reports whether it was
 * watched or closed early. Install gives the video service a factory, and Create builds the scene
 * and the component that runs it. Each frame advances one clock, from which the ball, its shadow
 * and the countdown ring all take their state. Both ways out, the close button and the end of the
 * time, lead through End, which hands the outcome to the caller.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// The game's stand-in for video advertising: a player juggles a ball for a few seconds. It can be closed early, but then
/// there is no reward.
/// </summary>
public sealed class HouseClip : Component
{
    /// <summary>
    /// Length is a whole multiple of BounceTime, 6 / 0.75 = 8 bounces, so the clip ends just as the
    /// ball lands. Keep that ratio whole when changing either.
    /// </summary>
    private const float Length = 6, BounceTime = 0.75f, BounceHeight = 330, BallSize = 230, GroundHeight = -250;
    private const int Above = 1000;

    private float _time;

    public required Action<VideoEnd> Ended { get; init; }
    public required Canvas BallPlace { get; init; }
    public required BallImage Ball { get; init; }
    public required Canvas Shade { get; init; }
    public required Graphic Clock { get; init; }

    /// <summary>Registers this as the service that shows videos.</summary>
    public static void Install()
    {
        if (Host.Current.Services.Videos is HouseVideos videos) videos.Player = static ended => Tree.Place(Create(ended));
    }

    public static GameObject Create(Action<VideoEnd> ended)
    {
        var ball = new BallImage(BallSize);
        var place = new Canvas("ball") { Width = BallSize, Height = BallSize, TakesPointer = false, Children = [ball] };
        // Half a ball below the resting height, -250 - 115 = -365, so the shadow lies under the
        // ball.
        var shade = new Canvas("shade")
        {
            Frame = Frame.Center(BallSize, 36, 0, GroundHeight - BallSize / 2),
            Children = [new Art(static (canvas, box) => canvas.Oval(box.MidX, box.MidY, box.Width / 2, box.Height / 2, Palette.Night)) { Frame = Frame.Fill(), Reach = 0 }],
        };
        // Declared before it is made because the ring and the close button refer to the clip,
        // while the clip needs the ring. Their lambdas must not run before the assignment below.
        HouseClip? clip = null;
        // The arc shows the time left: after 1.5 of 6 seconds, 0.75 of the circle remains, a sweep
        // of 270 degrees.
        var clock = new Art((canvas, box) => canvas.Arc(box.MidX, box.MidY, box.Width / 2 - 4, -90, -360 * (1 - clip!._time / Length), Palette.Primary, 8)) { Frame = Frame.Fill() };
        var close = new IconButton(Icon.Close, name: "close") { Frame = Frame.Center(Sizes.IconButton, Sizes.IconButton), Key = Key.Escape, Clicked = () => clip!.End(VideoEnd.ClosedEarly) };
        clip = new HouseClip { Ended = ended, BallPlace = place, Ball = ball, Shade = shade, Clock = clock };
        return new GameObject("House clip")
        {
            Components = [clip],
            Children =
            [
                new Canvas("clip")
                {
                    SortingOrder = Above,
                    CatchesPointer = true,
                    Children =
                    [
                        new StillGround(static (canvas, box) => SplashGround.Paint(canvas, box, lights: true)),
                        shade,
                        place,
                        new Column
                        {
                            Frame = Frame.TopCenter(72, 1300),
                            Spacing = Space.S,
                            Across = Across.Center,
                            Children =
                            [
                                new Label(Loc.Get("video_reward_title")) { Style = Lettering.Title },
                                new Label(Loc.Get("video_reward_text")) { Style = Lettering.Lead, Color = Palette.TextSoft },
                            ],
                        },
                        new Canvas("clock")
                        {
                            Frame = Frame.TopRight(Space.Margin, Space.Margin, 120, 120),
                            Children = [new Art(static (canvas, box) => canvas.Ring(box.MidX, box.MidY, box.Width / 2 - 4, Palette.Night.Alpha(0.5f), 8)) { Frame = Frame.Fill() }, clock, close],
                        },
                    ],
                },
            ],
        };
    }

    // Nothing behind it may go on.
    protected override void OnEnabled() => Time.Hold(this);

    protected override void OnFrame()
    {
        // Taken before the clock advances, to notice a landing: from 0.74 to 0.76 seconds the
        // number goes from 0 to 1, and one kick sounds. A long frame that spans two landings still
        // gives one kick.
        int bounce = (int)(_time / BounceTime);
        // Unscaled, so that the clip runs on while OnEnabled holds the game's time.
        _time += Time.UnscaledDelta;
        if (_time >= Length)
        {
            End(VideoEnd.Watched);
            return;
        }
        if ((int)(_time / BounceTime) > bounce) AudioManager.Instance?.PlayKick(0.2f);

        // A parabola over each bounce: 0 at both landings and 1 halfway. At 0.375 seconds the
        // share is 0.5 and the height 1, which puts the ball at -250 + 330 = 80.
        float share = _time / BounceTime % 1, height = 4 * share * (1 - share);
        BallPlace.AnchoredPosition = new(0, GroundHeight + BounceHeight * height);
        Ball.Spin = _time * 1.6f;
        Shade.Scale = new(1 - 0.45f * height);
        Shade.Alpha = 0.55f - 0.35f * height;
        Clock.Repaint();
    }

    private void End(VideoEnd end)
    {
        // A click and the end of the time may both get here; once the object is gone, a second
        // call reports nothing.
        if (Object.IsDestroyed || !IsLive) return;
        Object.Active = false;
        Object.Destroy();
        // Called last, so whatever the caller starts next finds the clip already switched off.
        Ended(end);
    }
}
