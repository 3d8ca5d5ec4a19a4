/*
 * Checks that a rewarded video holds the game's time while it runs and reports whether it was
 * watched to the end or closed early.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class HouseClipTests
{
    [Theory]
    [InlineData(false, VideoEnd.Watched)]
    [InlineData(true, VideoEnd.ClosedEarly)]
    public void A_video_stops_the_game_and_reports_how_it_ended(bool closes, VideoEnd expected)
    {
        using var host = new Host();
        HouseClip.Install();
        VideoEnd? end = null;
        Assert.True(host.Services.Videos.Show(VideoKind.Rewarded, e => end = e));
        Assert.False(host.Services.Videos.IsReady(VideoKind.Rewarded));
        for (int i = 0; i < 60; i++) host.Frame();
        Assert.True(Time.IsHeld);

        if (closes) host.Input.ReportKey(Key.Escape, true);
        // Stops as soon as an end is reported, with a limit so that a clip that never ends fails
        // the test instead of hanging it.
        for (int i = 0; i < 330 && end == null; i++) host.Frame();
        host.Frame();
        Assert.Equal(expected, end);
        Assert.False(Time.IsHeld);
        Assert.True(host.Services.Videos.IsReady(VideoKind.Rewarded));
        Assert.Empty(host.Faults);
    }
}
