/*
 * Checks the name labels of the players: whom they name, where they stand and when they give way.
 * Tests make the left team the user's, choose a player and read the labels, PlayerName for the
 * user's man and EnemyPlayerName for the opponent. Active tells whether a label is in use at all,
 * while Alpha drops to 0 when it makes room for something else. The local functions put everyone
 * back in place before each frame, so that the distance under test stays the same while a label
 * fades.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.Tests;

public class NameTests
{
    /// <summary>
    /// Builds the text a label should show, such as "7  J. Smith" with two spaces. It needs a
    /// player with a catalogue entry and a first name.
    /// </summary>
    private static string NameOf(SoccerPlayer player)
    {
        var entry = player.PlayerDef!;
        return $"{entry.JerseyNumber}  {entry.FirstName[0]}. {entry.LastName}";
    }

    [Fact]
    public void The_controlled_player_and_an_opponent_on_the_ball_are_named()
    {
        using var squads = new Squads();
        var (mine, mate, opponent) = (squads.A.Players[5]!, squads.A.Players[8]!, squads.B.Players[9]!);
        var (own, enemy) = (squads.Names.PlayerName, squads.Names.EnemyPlayerName);
        squads.A.IsPlayerControlled = true;
        squads.Begin(GameState.Match);
        squads.Game.SwitchControlledPlayer(mine, ignoreTimer: true, force: true);
        // No frame has run since the switch, so the label has to change with the call itself.
        Assert.Equal((true, NameOf(mine), false), (own.Active, own.Text.Read(), enemy.Active));

        opponent.GiveBall(Ball.Instance);
        Assert.Equal((true, NameOf(mine), true, NameOf(opponent)), (own.Active, own.Text.Read(), enemy.Active, enemy.Text.Read()));
        opponent.GiveBall(null);
        // The mate only receives the ball, yet he becomes the named player: control follows the
        // ball within the user's team.
        mate.GiveBall(Ball.Instance);
        Assert.Equal((true, NameOf(mate), false), (own.Active, own.Text.Read(), enemy.Active));

        // Cameras that do not follow play show no names.
        var camera = Camera.Main!.Get<CameraFollowTarget>()!;
        camera.SwitchCameraMode(Core.CameraModePenaltyHome);
        Assert.False(own.Active);
        camera.SwitchCameraMode(Core.CameraModeDefault);
        Assert.True(own.Active);
    }

    [Fact]
    public void A_name_at_the_lower_edge_does_not_jump_to_and_fro()
    {
        using var squads = new Squads();
        var player = squads.A.Players[5]!;
        squads.A.IsPlayerControlled = true;
        squads.Begin(GameState.Match);
        squads.Game.SwitchControlledPlayer(player, ignoreTimer: true, force: true);
        player.GiveBall(Ball.Instance);
        // With the camera standing still, only the player's own Z decides where he is on the
        // screen.
        Camera.Main!.Get<CameraFollowTarget>()!.Enabled = false;
        // He moves down the screen by half a unit at a time until his label changes to the place
        // above him.
        float z = 0;
        while (!IsAboveAt(z)) z -= 0.5f;
        // The same spot gives two answers. Coming from the edge, the label is still above him at z
        // + 1; coming from the middle, it is still below. This gap keeps it from flickering at the
        // limit.
        Assert.True(IsAboveAt(z + 1));
        Assert.False(IsAboveAt(0));
        Assert.False(IsAboveAt(z + 1));

        bool IsAboveAt(float across)
        {
            player.Position = player.Position with { Z = across };
            squads.Run(1 / 60f);
            // The label's position counts from the middle of the canvas, so dividing by the height
            // and adding 0.5 gives the camera's scale from 0 to 1: 270 on a height of 1080 becomes
            // 0.75.
            return squads.Names.PlayerName.AnchoredPosition.Y / squads.Names.Canvas.Height + 0.5f > Camera.Main!.WorldToViewport(player.Position).Y;
        }
    }

    [Theory]
    [InlineData("ball")]
    [InlineData("landing place")]
    [InlineData("opponent")]
    public void A_name_gives_way_to_what_matters_more(string what)
    {
        using var squads = new Squads();
        var (player, opponent, name) = (squads.A.Players[5]!, squads.B.Players[9]!, squads.Names.PlayerName);
        squads.A.IsPlayerControlled = true;
        squads.Begin(GameState.Match);
        squads.Game.SwitchControlledPlayer(player, ignoreTimer: true, force: true);
        Camera.Main!.Get<CameraFollowTarget>()!.Enabled = false;
        Assert.Equal(1, AlphaAt(40));
        // The exact distance at which the label is covered isn't fixed here, so 3 to 14 units are
        // tried and one of them has to hide it. The check at 40 before and after shows that it
        // goes and comes back.
        Assert.Contains(Enumerable.Range(3, 12), below => AlphaAt(below) == 0);
        Assert.Equal(1, AlphaAt(40));

        float AlphaAt(float below)
        {
            // Thirty frames give the label half a second to finish fading.
            for (int frame = 0; frame < 30; frame++)
            {
                // The order matters: player and opponent are among everybody, so they are sent
                // aside first and only then put where the case needs them.
                foreach (var other in squads.Everybody) other.SetPosition(new(70, 0, 40), useDefaultY: true);
                player.SetPosition(Vector3.Zero, useDefaultY: true);
                Ball.Instance!.SetPosition(new(0, 0, 15), useDefaultY: true);
                var landing = Ball.Instance!.BallTargetMarker!;
                // The marker is switched off in the other two cases, so that it can't hide the
                // label in their place.
                landing.Active = what == "landing place";
                if (landing.Active) landing.WorldPosition = new(0, 0, -below);
                else (what == "ball" ? Ball.Instance! : (FieldObject)opponent).SetPosition(new(0, 0, -below), useDefaultY: true);
                squads.Run(1 / 60f);
            }
            return name.Alpha;
        }
    }

    /// <summary>After a header, the bar stays with the player who tried it, while the user already plays the next one.</summary>
    [Fact]
    public void A_name_gives_way_to_the_words_below_the_power_bar_of_another_player()
    {
        using var game = new Kickabout(swipe: false, new Vector2(20, -15), new(20, 0));
        var (canvas, names) = PlayerNameDisplay.Create();
        Tree.Place(canvas);
        game.Run(60);
        Assert.Equal(1, names.PlayerName.Alpha);
        // He only comes once the bar is there, or it would have moved aside for him.
        game.Friends[0]!.SetPosition(new(-20, 0, -15), useDefaultY: true);
        // The bar belongs to the second friend, while the name shown is that of the first, who
        // comes to the same place afterwards.
        game.Hands.PowerBooster!.ShowPower(game.Friends[1]!, 0.5f, (0.4f, 0.8f));
        game.Run(1);
        game.Friends[0]!.SetPosition(new(20, 0, -15), useDefaultY: true);
        game.Run(20);
        Assert.Equal(1, names.PlayerName.Alpha);
        // The bar alone left the name visible; only the words below it need the room, and once
        // they have gone the name returns.
        game.Hands.PowerBooster.Bar.Verdict = "Header under pressure";
        game.Run(20);
        Assert.Equal(0, names.PlayerName.Alpha);
        game.Run(90);
        Assert.Equal(1, names.PlayerName.Alpha);
    }

    [Fact]
    public void In_a_duel_only_the_users_player_is_named()
    {
        using var squads = new Squads();
        var (player, opponent) = (squads.A.Players[5]!, squads.B.Players[9]!);
        squads.A.IsPlayerControlled = true;
        squads.Begin(GameState.Match);
        squads.Game.SwitchControlledPlayer(player, ignoreTimer: true, force: true);
        opponent.GiveBall(Ball.Instance);
        Camera.Main!.Get<CameraFollowTarget>()!.Enabled = false;
        // Thirty units apart there is room for both names. At five the opponent's has to go while
        // the user's stays, and it comes back when they part.
        Assert.Equal((1, 1), AlphasAt(30));
        Assert.Equal((1, 0), AlphasAt(5));
        Assert.Equal((1, 1), AlphasAt(30));

        (float Own, float Enemy) AlphasAt(float apart)
        {
            for (int frame = 0; frame < 40; frame++)
            {
                foreach (var other in squads.Everybody) other.SetPosition(new(70, 0, 40), useDefaultY: true);
                player.SetPosition(Vector3.Zero, useDefaultY: true);
                opponent.SetPosition(new(apart, 0, 0), useDefaultY: true);
                squads.Run(1 / 60f);
            }
            return (squads.Names.PlayerName.Alpha, squads.Names.EnemyPlayerName.Alpha);
        }
    }

    [Fact]
    public void In_levels_the_user_sees_the_name_he_chose()
    {
        using var squads = new Squads();
        var (canvas, display) = PlayerNameDisplayDC.Create();
        Tree.Place(canvas);
        var player = squads.A.Players[5]!;
        squads.A.IsPlayerControlled = true;
        player.GiveBall(Ball.Instance);
        squads.Run(0.1f);
        // Having the ball and a name in the catalogue is not enough here: the label stays off
        // until a name is set.
        Assert.False(display.PlayerName.Active);
        display.SetPlayerName("Wren");
        Assert.Equal((true, "Wren"), (display.PlayerName.Active, display.PlayerName.Text.Read()));
        squads.Run(0.1f);
        var seen = Camera.Main!.WorldToViewport(player.Position);
        // The viewport runs from 0 to 1 and the label counts from the middle, so 0.75 becomes a
        // quarter of the canvas width to the right.
        Assert.Equal(canvas.Width * (seen.X - 0.5f), display.PlayerName.AnchoredPosition.X, 1f);
    }
}
