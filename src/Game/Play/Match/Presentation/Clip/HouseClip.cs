/*
 * Plays a six-second full-screen clip over the game and reports how it ended. Create builds one
 * object that holds the clip, its studio and the whole interface, so destroying that object
 * removes everything. While it runs, OnFrame counts real time and redraws the clock. Running out
 * of time and the close button both lead to End, which passes Watched or ClosedEarly to the
 * caller.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// The game's stand-in for video advertising: for a few seconds, three footballers show how they celebrate, different ones each time.
/// It can be closed early, but then there is no reward.
/// </summary>
public sealed class HouseClip : Component
{
    /// <summary>
    /// Step is the width of one man's share: three make a stage of 1380 by 690, given the studio's
    /// shape of 2.
    /// </summary>
    private const float Length = 6, Step = 460;
    private const int Above = 1000;

    private float _time;

    public required Action<VideoEnd> Ended { get; init; }
    public required Graphic Clock { get; init; }

    /// <summary>Registers this as the service that shows videos.</summary>
    public static void Install()
    {
        // With any other video service, nothing is registered.
        if (Host.Current.Services.Videos is HouseVideos videos) videos.Player = static ended => Tree.Place(Create(ended));
    }

    public static GameObject Create(Action<VideoEnd> ended)
    {
        // The clip needs its clock at creation, while clock and button refer back to the clip.
        // Both lambdas capture this variable, so it must be assigned before either runs.
        HouseClip? clip = null;
        var studio = new ClipStudio();
        // The arc starts at the top and shrinks as time passes: a full circle at first, -270
        // degrees after 1.5 seconds, nothing at 6.
        var clock = new Art((canvas, box) => canvas.Arc(box.MidX, box.MidY, box.Width / 2 - 4,
            -90, -360 * (1 - clip!._time / Length), Palette.Primary, 8))
        { Frame = Frame.Fill() };
        var close = new IconButton(Icon.Close, name: "close")
        {
            Frame = Frame.Center(Sizes.IconButton, Sizes.IconButton),
            Key = Key.Escape,
            Clicked = () => clip!.End(VideoEnd.ClosedEarly),
        };
        clip = new HouseClip { Ended = ended, Clock = clock };
        return new GameObject("House clip")
        {
            Components = [clip, studio],
            Children =
            [
                .. studio.Set,
                new Canvas("clip")
                {
                    SortingOrder = Above,
                    CatchesPointer = true,
                    Children =
                    [
                        new StillGround(static (canvas, box) => SplashGround.Paint(canvas, box, lights: true)),
                        new Canvas("stage")
                        {
                            Frame = Frame.Center(Step * ClipStudio.Men, Step * ClipStudio.Men / ClipStudio.Shape, 0, 20),
                            TakesPointer = false, Children = [studio.Screen],
                        },
                        new Column
                        {
                            Frame = Frame.TopCenter(54, 1300),
                            Spacing = Space.S,
                            Across = Across.Center,
                            Children =
                            [
                                new Label(Loc.Get("video_reward_title")) { Style = Lettering.Title },
                                new Label(Loc.Get("video_reward_text")) { Style = Lettering.Lead, Color = Palette.TextSoft },
                            ],
                        },
                        new Row { Frame = Frame.BottomCenter(54, Step * ClipStudio.Men, 90), Children = [.. studio.Names.Select(Caption)] },
                        new Canvas("clock")
                        {
                            Frame = Frame.TopRight(Space.Margin, Space.Margin, 120, 120),
                            Children =
                            [
                                new Art(static (canvas, box) => canvas.Ring(box.MidX, box.MidY, box.Width / 2 - 4,
                                    Palette.Night.Alpha(0.5f), 8)) { Frame = Frame.Fill() },
                                clock, close,
                            ],
                        },
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// The fixed width keeps each caption in its own third of the row, however long the name is. A
    /// club without a captain has an empty upper label.
    /// </summary>
    private static Column Caption((string Name, Text Team) who) => new()
    {
        Width = Step,
        Across = Across.Center,
        Children = [new Label(who.Name) { Style = Lettering.Heading.At(33) }, new Label(who.Team) { Style = Lettering.Small, Color = Palette.TextSoft }],
    };

    // Nothing behind it may go on.
    protected override void OnEnabled() => Time.Hold(this);

    protected override void OnFrame()
    {
        // Unscaled, so that the clip's own clock doesn't depend on the game's time scale, which
        // may be held.
        _time += Time.UnscaledDelta;
        if (_time >= Length) End(VideoEnd.Watched);
        else Clock.Repaint();
    }

    private void End(VideoEnd end)
    {
        // Time may run out around the moment the user closes the clip. Whichever comes second
        // stops here, so the caller hears of one ending.
        if (Object.IsDestroyed || !IsLive) return;
        Object.Active = false;
        Object.Destroy();
        // Called last, when the clip is already inactive and given up for destruction, so whatever
        // the caller starts next doesn't run beneath an active clip.
        Ended(end);
    }
}
