/*
 * Runs the sandbox match, AiTest, in a real Host and checks replay, moving players by hand, fired
 * balls, team selection and mixed AI generations. Each test starts with Open or Play, which load
 * the scene and wait until AiTest is ready, and then passes time itself through Run, Until or the
 * host's Frame. The match and the ball are reached through static instances, so what they refer to
 * depends on the scene that is loaded.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public sealed class SandboxTests : IDisposable
{
    private readonly Host _host = new(new() { Seed = 4, Scenes = SceneTable.Create() });

    /// <summary>
    /// xUnit makes a new instance for each test case and disposes it afterwards, so a fault that
    /// the host has collected fails the case even if its own assertions held.
    /// </summary>
    public void Dispose()
    {
        Assert.Empty(_host.Faults);
        _host.Dispose();
    }

    private AiTest Open(TeamGeneration home = TeamGeneration.Second, TeamGeneration away = TeamGeneration.Second)
    {
        // Both generations are written before the scene loads, defaults included, so that a choice
        // from an earlier test doesn't carry over.
        var teams = SandboxTeams.Current;
        (teams.Home, teams.Away) = (teams.Home with { Generation = home }, teams.Away with { Generation = away });
        _host.Scenes.Load(Core.SceneMainTest);
        Until(() => AiTest.Instance is { IsReady: true });
        return AiTest.Instance!;
    }

    private AiTest Play(int frames)
    {
        var game = Open();
        game.ChangeIsPlaying();
        Run(frames);
        return game;
    }

    private void Run(int frames)
    {
        for (int i = 0; i < frames; i++) _host.Frame();
    }

    /// <summary>
    /// The condition is checked before the first frame, so nothing runs if it already holds. With a
    /// limit of 90, it is checked a last time after the 90th frame, and then the assertion fails.
    /// </summary>
    private void Until(Func<bool> holds, int frames = 1800)
    {
        for (int i = 0; !holds(); i++)
        {
            Assert.True(i < frames);
            _host.Frame();
        }
    }

    [Fact]
    public void A_past_decision_is_shown_with_its_reasons_and_play_resumes_from_the_newest_frame()
    {
        var game = Play(600);
        var recorder = game.ReplayManager;
        game.ChangeIsPlaying();
        Run(1);
        int frames = recorder.Frames;
        // Taken while play is stopped, to be compared without tolerance once the replay is left.
        Vector3[] places = [.. game.AllPlayers.Select(player => player.Position), Ball.Instance!.Position];

        // The last kick may have been a tackle or a shot.
        do
        {
            // Goes back one kick at least, then further until the decision names a receiver or the
            // recording's start is reached.
            recorder.ShowKick(next: false);
            Run(5);
        }
        while (recorder.Shown is { Receiver: null } && recorder.ReplayFrame > 1);
        var thoughts = recorder.Shown!;
        var (kicker, receiver) = (thoughts.Kicker!, thoughts.Receiver!);
        Assert.Same(kicker.ParentTeam, receiver.ParentTeam);
        Assert.True(recorder.ReplayFrame < frames);
        Assert.True(Vector3.Distance(kicker.Position, Ball.Instance.Position) < 6);
        Assert.StartsWith($"{ThoughtText.Name(kicker)} passes to {ThoughtText.Name(receiver)}", ThoughtText.Tell(game, thoughts));
        // The grid is that of the decision again, with the reasons for each weight.
        var grid = kicker.ParentTeam!.TeamAI!.Regions!;
        Assert.Contains(grid.All.ToArray(), cell => cell.WeightTypeInfo[(int)RegionWeightType.TeamCurrentRegion] != 0);

        recorder.ReplayMode(false);
        Assert.Equal(places.AsEnumerable(), [.. game.AllPlayers.Select(player => player.Position), Ball.Instance.Position]);
        game.Step();
        Run(5);
        // Five host frames have passed, but play is still stopped, so the single Step accounts for
        // the one new recorded frame.
        Assert.Equal(frames + 1, recorder.Frames);
    }

    /// <param name="after">How many frames after he has decided.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    [InlineData(7)]
    public void A_kick_is_still_played_after_looking_back_at_an_earlier_frame(int after)
    {
        var game = Play(300);
        var recorder = game.ReplayManager;
        Until(() => recorder.Shown is { Kicker: not null });
        var kicker = recorder.Shown!.Kicker!;
        Run(after);
        // If the ball had already left him, looking back would no longer interrupt a pending kick.
        Assert.True(kicker.HasBall);
        recorder.ChangeFrame(recorder.Frames - 200);
        Run(5);
        game.ChangeIsPlaying();
        Until(() => !kicker.HasBall, 90);
        Until(() => !kicker.IsLocked, 90);
    }

    [Fact]
    public void A_player_moved_by_hand_is_rated_at_once()
    {
        var game = Play(300);
        // Play is stopped and no frame runs between the move and the check, so the flag has to be
        // set by Move itself.
        game.ChangeIsPlaying();
        Run(1);
        var team = game.TeamA!;
        game.ChangeBallOwner(team.GetPlayer(6));
        var mate = team.GetPlayer(8)!;
        var place = new Vector3(0, 0, 60);
        game.Move(mate, place);
        var grid = team.TeamAI!.Regions!;
        Assert.True(grid.CheckFlag(grid.WorldPosToIndex(place), RegionFlags.TEAMON_FLAG));
        Assert.Same(team.GetPlayer(6), Ball.Instance!.Owner);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(-1)]
    public void A_fired_ball_flies_to_the_point_and_bends_to_its_side(float spin)
    {
        var game = Open();
        var ball = Ball.Instance!;
        game.ChangeBallOwner(null);
        // Start and target share z = -50, so a later difference in z comes from the spin.
        ball.SetPosition(new(-20, 0, -50), useDefaultY: true);
        var lopta = ball.Get<Lopta>()!;
        (lopta.Power, lopta.Height, lopta.Spin) = (0.3f, 30, spin);
        lopta.Launch(new(30, 0, -50));
        Until(() => lopta.Flight.Seconds > 0, 300);
        Assert.InRange(lopta.Flight.Height, 3, 40);
        Assert.True(ball.Position.X > 0);
        // To the right of a ball flying along x is the side of smaller z.
        float aside = ball.Position.Z + 50;
        // A spin of 1 needs z below -51.5, and a spin of -1 needs z above -48.5.
        if (spin == 0) Assert.Equal(0, aside, 0.5f);
        else Assert.True(aside * -spin > 1.5f, $"{aside}");
    }

    [Fact]
    public void Both_teams_are_chosen_by_name_or_by_badge()
    {
        var game = Open();
        var (menus, buttons) = (new List<TeamSelectMenu>(), new List<ActionButton>());
        var window = Object<QuickMatch>();
        window.Open();
        Run(120);
        Find.All(menus);
        var (home, away) = (menus[0], menus[1]);
        int before = home.Choice.Team;
        home.Children.OfType<Stepper>().Single().Stepped.Raise(1);
        // Scrolling by five cell widths selects the sixth club, which is index 5 in the ordinal
        // order of names checked below.
        away.Children.OfType<SelectTeamScrollRect>().Single().Offset = new(-5 * SelectTeamScrollCell.Wide, 0);
        Run(60);
        var (left, right) = (home.Choice.Team, away.Choice.Team);
        Assert.NotEqual(before, left);
        Assert.Equal(Database.Teams.GetTeamsByType(TeamType.Club).OrderBy(team => (string)team.Name, StringComparer.Ordinal).ElementAt(5).ID, right);
        Find.All(buttons);
        buttons.Single(button => button.Text == "Play").Click();
        // The old match is still ready just after the click, so without the comparison the wait
        // could end on it.
        Until(() => AiTest.Instance is { IsReady: true } next && next != game);
        Assert.Equal((left, right), (AiTest.Instance!.TeamA!.ID, AiTest.Instance.TeamB!.ID));
    }

    private static T Object<T>() where T : class
    {
        var found = new List<T>();
        // The window hasn't been opened yet when it is looked up, so inactive objects have to be
        // included.
        Find.All(found, inactive: true);
        return Assert.Single(found);
    }

    /// <summary>Each generation can play against the other.</summary>
    [Theory]
    [InlineData(TeamGeneration.First, TeamGeneration.First)]
    [InlineData(TeamGeneration.First, TeamGeneration.Second)]
    [InlineData(TeamGeneration.Second, TeamGeneration.First)]
    public void Either_team_can_be_of_the_first_generation(TeamGeneration home, TeamGeneration away)
    {
        var game = Open(home, away);
        game.ChangeIsPlaying();
        var owners = new HashSet<SoccerPlayer>();
        for (int i = 0; i < 3600; i++)
        {
            _host.Frame();
            // A set counts a player once however often he gets the ball, so three entries mean
            // that the ball went round within the team.
            if (Ball.Instance!.Owner is SoccerPlayer owner) owners.Add(owner);
        }
        foreach (var team in (Team[])[game.TeamA!, game.TeamB!])
        {
            Assert.True(owners.Count(player => player.ParentTeam == team) >= 3, string.Join(", ", owners.Select(ThoughtText.Name)));
        }
    }
}
