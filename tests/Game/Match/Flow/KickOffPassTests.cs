using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class KickOffPassTests
{
    [Fact]
    public void The_user_kicks_off_the_first_career_match()
    {
        using var match = new WholeMatch(played: true, order: static info => info.SetPratciseGame(2));
        match.UntilPlay();
        Assert.Equal(match.Game.HumanTeam, ((SoccerPlayer)WholeMatch.Ball.Owner!).ParentTeam);
    }

    /// <summary>The first click has only let play begin, and he still has to find his team-mate, who may run on before the click.</summary>
    [Theory]
    [InlineData(0, 24, 0)]
    [InlineData(1, 24, 0)]
    [InlineData(2, 85, 0)]
    [InlineData(2, 24, 5)]
    public void The_first_pass_goes_to_the_team_mate_who_is_clicked_after_the_whistle(int wanted, int frames, float beside)
    {
        using var match = new WholeMatch(played: true, gestures: true);
        match.UntilKickOff();
        Click(new(640, 60));
        match.Run(frames);
        var taker = (SoccerPlayer)WholeMatch.Ball.Owner!;
        var mate = taker.ParentTeam!.Players.OfType<SoccerPlayer>().Where(player => player != taker)
            .OrderBy(player => Vector3.Distance(player.Position, taker.Position)).ElementAt(wanted);
        Click(WholeMatch.OnScreen(mate.Position + new Vector3(beside, 2.7f, 0)));
        match.Until(() => WholeMatch.Ball.Owner is { } owner && owner != taker, 4);
        Assert.Same(mate, WholeMatch.Ball.Owner);

        void Click(Vector2 at)
        {
            match.Host.Input.ReportMouse(at);
            match.Host.Input.ReportFinger(0, TouchPhase.Began, at);
            match.Run(4);
            match.Host.Input.ReportFinger(0, TouchPhase.Ended, at);
            match.Run(1);
        }
    }

    /// <summary>They have no time left for passes between their defenders.</summary>
    [Fact]
    public void Opponents_who_must_score_soon_begin_with_passes_forward()
    {
        for (int seed = 1; seed <= 6; seed++)
        {
            using var match = new WholeMatch(seed, played: true, order: static info =>
            {
                info.SetHomeTeamId(133, false, KitType.Home, 0);
                info.SetAwayTeamId(32, true, KitType.Away, 0);
            });
            match.UntilKickOff();
            match.Game.UIGameTime.SetGameTime(80, 0);
            match.UntilPlay();
            for (int frame = 0; frame < 150; frame++)
            {
                match.Run(1);
                Assert.False(WholeMatch.Ball.Owner is SoccerPlayer { ParentTeam.IsPlayerControlled: false, PositionType: TeamPositionType.Defender });
            }
        }
    }

    [Theory]
    [InlineData(null, 60, true)]
    [InlineData(null, 6, false)]
    [InlineData(Key.L, 60, true)]
    public void A_press_that_lets_the_opponents_kick_off_goes_on_while_it_is_held(Key? key, int held, bool acts)
    {
        using var match = new WholeMatch(played: true, gestures: key == null, order: static info =>
        {
            info.SetHomeTeamId(133, false, KitType.Home, 0);
            info.SetAwayTeamId(32, true, KitType.Away, 0);
        });
        match.UntilKickOff();
        var taker = WholeMatch.OnScreen(WholeMatch.Ball.Position);
        if (key is { } pressed) match.Host.Input.ReportKey(pressed, true);
        else match.Host.Input.ReportFinger(0, TouchPhase.Began, taker);
        match.Run(held);
        if (!acts) match.Host.Input.ReportFinger(0, TouchPhase.Ended, taker);
        match.Run(60 - held);
        var hands = PlayerInputManager.Instance!;
        Assert.Equal((true, acts), (match.Game.IsInPlay, key != null ? hands.Buttons.HoldsSprint : hands.IsChasing));
    }

    /// <summary>The click that lets play begin already says who gets the ball.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(8)]
    public void A_click_on_a_team_mate_at_the_kick_off_passes_to_him(int number)
    {
        using var match = new WholeMatch(played: true, gestures: true);
        match.UntilKickOff();
        var mate = match.Game.HomeTeam.Players[number]!;
        match.Host.Input.ReportFinger(0, TouchPhase.Began, WholeMatch.OnScreen(mate.Position + 2.7f * Vector3.UnitY));
        match.Until(static () => WholeMatch.Ball is { HasOwner: false, IsPassed: true });
        Assert.Same(mate, match.Game.ControlledPlayer);
    }

    /// <summary>The user has let play begin, and then clicks on the grass between the stick and a team-mate.</summary>
    [Fact]
    public void After_the_whistle_a_click_near_the_stick_on_the_screen_also_chooses_who_gets_the_ball()
    {
        using var match = new WholeMatch(played: true, gestures: true);
        match.UntilKickOff();
        var screen = match.Host.Screen.Size;
        Click(new(0.5f, 0.05f));
        match.Run(20);
        Click(new(0.3f, 0.35f));
        match.Run(25);
        // Without a click, he would wait for longer.
        Assert.False(match.Game.LockedByKickoff);

        void Click(Vector2 at)
        {
            match.Host.Input.ReportFinger(0, TouchPhase.Began, at * screen);
            match.Run(4);
            match.Host.Input.ReportFinger(0, TouchPhase.Ended, at * screen);
        }
    }

    /// <summary>The user has only clicked to let play begin, and doesn't know yet what to do.</summary>
    [Fact]
    public void After_a_kick_off_with_the_mouse_the_receiver_carries_the_ball_on()
    {
        using var match = new WholeMatch(played: true, gestures: true);
        match.UntilKickOff();
        var at = WholeMatch.OnScreen(match.Game.HomeTeam.Players[8]!.Position + 2.7f * Vector3.UnitY);
        match.Host.Input.ReportFinger(0, TouchPhase.Began, at);
        match.Run(4);
        match.Host.Input.ReportFinger(0, TouchPhase.Ended, at);
        match.Until(static () => WholeMatch.Ball is { HasOwner: false, IsPassed: true });
        match.Until(static () => WholeMatch.Ball.HasOwner);
        var receiver = (SoccerPlayer)WholeMatch.Ball.Owner!;
        match.Run(40);
        Assert.True(receiver.HasBall && receiver.RunsOn(1).Length() > 3);
    }

    /// <summary>Both keys are up again long before the pass is played, and the user may already be steering the receiver.</summary>
    [Theory]
    [InlineData(Key.W, null, 1)]
    [InlineData(Key.S, null, -1)]
    [InlineData(Key.W, Key.S, 1)]
    [InlineData(Key.S, Key.W, -1)]
    public void A_tap_with_a_direction_at_the_kick_off_passes_there(Key way, Key? next, int side)
    {
        using var match = new WholeMatch(played: true);
        match.UntilKickOff();
        match.Host.Input.ReportKey(way, true);
        match.Press(Key.J, 6);
        match.Host.Input.ReportKey(way, false);
        match.Run(4);
        if (next is { } other) match.Host.Input.ReportKey(other, true);
        match.Until(static () => WholeMatch.Ball is { HasOwner: false, IsPassed: true });
        Assert.Equal(side, MathF.Sign(match.Game.ControlledPlayer!.Position.Z));
    }

    /// <summary>He is already running when the ball is kicked, so it must not be played to where he was standing.</summary>
    [Theory]
    [InlineData(12)]
    [InlineData(13)]
    [InlineData(14)]
    [InlineData(15)]
    public void The_kick_off_reaches_a_team_mate_at_once(int seed)
    {
        using var match = new WholeMatch(seed, played: true);
        match.UntilKickOff();
        match.Press(Key.J, 6);
        match.Until(static () => WholeMatch.Ball is { HasOwner: false, IsPassed: true });
        match.Until(static () => WholeMatch.Ball.HasOwner, 1);
    }

    /// <summary>The user has let play begin with another key, and doesn't know yet that this also kicks off. Once he has seen the ball on its way, he means the next pass.</summary>
    [Theory]
    [InlineData(18, true)]
    [InlineData(36, true)]
    [InlineData(41, false)]
    public void A_press_for_the_kick_off_that_comes_too_late_does_not_pass_the_ball_on(int frames, bool keepsBall)
    {
        using var match = new WholeMatch(played: true);
        match.UntilKickOff();
        var taker = WholeMatch.Ball.Owner;
        match.Press(Key.Enter, 4);
        match.Run(frames);
        match.Press(Key.J, 6);
        match.Until(() => WholeMatch.Ball.Owner is { } owner && owner != taker, 2);
        var receiver = WholeMatch.Ball.Owner!;
        match.Run(40);
        Assert.Equal(keepsBall, receiver.HasBall);
    }

    /// <summary>They are three goals behind and in a hurry. The user's forward waits for the man on the ball to run into him.</summary>
    [Fact]
    public void After_their_kick_off_the_opponents_seldom_lose_the_ball_to_the_first_forward()
    {
        int lost = 0;
        for (int seed = 1; seed <= 40; seed++)
        {
            using var match = new WholeMatch(seed, played: true, order: static info =>
            {
                info.SetHomeTeamId(133, false, KitType.Home, 0);
                info.SetAwayTeamId(32, true, KitType.Away, 0);
            });
            match.UntilPlay();
            match.Game.UIGameScore.SetScore(0, 3);
            match.Game.UIGameTime.SetGameTime(80, 0);
            for (int frame = 0; frame < 240 && WholeMatch.Ball.Owner?.ParentTeam != match.Game.AwayTeam; frame++)
            {
                var way = (WholeMatch.Ball.Position - match.Game.ControlledPlayer!.Position) with { Y = 0 };
                bool goes = way.Length() < 14 && WholeMatch.Ball.Owner is SoccerPlayer { PositionType: not TeamPositionType.Attacker };
                way = goes ? Vector3.Normalize(way) : default;
                match.Host.Input.ReportKey(Key.D, way.X > 0.4f);
                match.Host.Input.ReportKey(Key.A, way.X < -0.4f);
                match.Host.Input.ReportKey(Key.W, way.Z > 0.4f);
                match.Host.Input.ReportKey(Key.S, way.Z < -0.4f);
                match.Host.Input.ReportKey(Key.K, goes && frame % 30 < 3);
                match.Run(1);
            }
            if (WholeMatch.Ball.Owner?.ParentTeam == match.Game.AwayTeam) lost++;
        }
        Assert.InRange(lost, 0, 18);
    }
}
