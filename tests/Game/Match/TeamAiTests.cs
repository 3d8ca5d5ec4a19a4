using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;
using Vantrel.Stage;

namespace Vantrel.Kickvale.Tests;

/// <summary>The AI over whole matches. What it does at a given moment is tested in <see cref="Situation"/>s.</summary>
public class TeamAiTests
{
    private const int ShortMatch = 12_000;

    private const int UsualSeed = 3;

    private static Host Play(params string[] settings) => Play(UsualSeed, settings);

    private static Host Play(int seed, string[] settings) =>
        StageScenes.Open(StageOptions.Parse(
            ["match", "--seed", $"{seed}", "--set", "type=Season", "--set", "length=0", .. settings.SelectMany(s => (string[])["--set", s])], ShortMatch));

    /// <summary>The same, from the moment when the ball is free.</summary>
    private static Host PlayOn(params string[] settings) => PlayOn(UsualSeed, settings);

    private static Host PlayOn(int seed, string[] settings)
    {
        var host = Play(seed, settings);
        while (Game.Instance is not { IsPlaying: true, LockedByKickoff: false }) host.Frame();
        return host;
    }

    /// <summary>A team that mirrors its side incorrectly plays well until half-time.</summary>
    [Fact]
    public void Players_mark_and_chase_in_both_halves()
    {
        using var host = Play();
        int[] marks = [0, 0], chases = [0, 0];
        for (int frame = 0; frame < ShortMatch && !host.WantsToQuit; frame++)
        {
            host.Frame();
            if (Game.Instance is not { IsPlaying: true } match) continue;
            int half = match.UIGameTime.IsFirstHalf ? 0 : 1;
            foreach (var team in (Team[])[match.HomeTeam, match.AwayTeam])
            {
                var mind = (AiTestTeam)team.TeamAI!;
                Assert.Equal(team.FieldSide == FieldSide.Left, mind.BrankaPosition.X < 0);
                if (mind.PlayerMarkingBall is { } chaser)
                {
                    Assert.Equal(FieldObjectType.FieldPlayer, chaser.Type);
                    chases[half]++;
                }
                foreach (var player in mind.Players)
                {
                    if (player.ParentPlayerAi.MarkedPlayer is not { } marked) continue;
                    Assert.NotEqual(team, marked.ParentTeam);
                    marks[half]++;
                }
            }
        }
        Assert.Empty(host.Faults);
        Assert.All([.. marks, .. chases], count => Assert.True(count > 300, $"marks {marks[0]}, {marks[1]}, chases {chases[0]}, {chases[1]}"));
        Assert.InRange(marks[1] / (float)marks[0], 0.5f, 2);
    }

    /// <summary>There is no offside rule, so a long ball would leave him alone with the goalkeeper.</summary>
    [Fact]
    public void Nobody_waits_behind_the_opponents_last_defender()
    {
        using var host = Play("length=1");
        int moments = 0, waits = 0;
        for (int frame = 0; frame < ShortMatch && !host.WantsToQuit; frame++)
        {
            host.Frame();
            if (frame % 10 != 0 || Game.Instance is not { IsPlaying: true } match) continue;
            foreach (var team in (Team[])[match.HomeTeam, match.AwayTeam])
            {
                float way = team.FieldSide == FieldSide.Left ? 1 : -1, last = Math.Max(Foremost(match.OtherTeam(team)!, way), Ball.Instance!.Position.X * way);
                moments++;
                if (Foremost(team, way) > last + 5) waits++;
            }
        }
        Assert.True(waits * 8 < moments, $"{waits} of {moments}");

        static float Foremost(Team team, float way) =>
            team.Players.Where(player => player is { Type: FieldObjectType.FieldPlayer }).Max(player => player!.Position.X * way);
    }

    /// <summary>Otherwise, the ball would be gone whenever the user arrives, whichever way he comes.</summary>
    [Fact]
    public void The_users_opponents_turn_to_a_team_mate_before_they_pass()
    {
        using var host = PlayOn("played=home", "length=1");
        var match = Game.Instance!;
        var ball = Ball.Instance!;
        int passes = 0;
        bool wasPassing = true;
        for (int frame = 0; frame < ShortMatch; frame++)
        {
            host.Frame();
            bool isPassing = match.IsPlaying && ball is { IsPassed: true, Owner: AiTestPlayer { IsLocked: true, Type: FieldObjectType.FieldPlayer } };
            // A kick-off goes back, and a kick into touch has no receiver.
            if (isPassing && !wasPassing && ball.Owner is AiTestPlayer passer && passer.ParentTeam == match.AwayTeam && passer.Position.Length() > 5
                && passer.ParentTeam.Players.OfType<AiTestPlayer>().SingleOrDefault(static mate => mate.IsPasee) is { } receiver)
            {
                // The receiver may be running to the place where he gets it, and both have run on since the passer decided.
                var way = receiver.PassSpot - passer.Position;
                Assert.InRange(Vector3.Dot(Vector3.Normalize(way), passer.Object.Forward), -0.25f, 1);
                passes++;
            }
            wasPassing = isPassing;
        }
        Assert.True(passes > 5, $"{passes}");
    }

    /// <summary>With the pitch rotated and the teams swapped, the decisions are the same.</summary>
    [Fact]
    public void Both_sides_think_alike()
    {
        using var host = PlayOn();
        var match = Game.Instance!;
        var dice = new RandomSource(5);
        for (int round = 0; round < 100; round++)
        {
            var spots = Enumerable.Range(0, 22).Select(i => new Vector3(i % 11 == 0 ? (i - 5) * 16 : dice.Range(-95f, 95), 0, dice.Range(-60f, 60))).ToArray();
            int carrier = dice.Range(1, 11);
            Assert.Equal(Think(match.HomeTeam, match.AwayTeam, spots, carrier, round), Think(match.AwayTeam, match.HomeTeam, spots, carrier, round));
        }
    }

    /// <param name="spots">Positions of the attackers, then the defenders, as seen by a team on the left.</param>
    private static List<string> Think(Team attacking, Team defending, Vector3[] spots, int carrier, int seed)
    {
        float turn = attacking.FieldSide == FieldSide.Left ? 1 : -1;
        var ball = Ball.Instance!;
        AiTestPlayer[] everybody = [.. attacking.Players.Concat(defending.Players).Cast<AiTestPlayer>()];
        foreach (int owner in (int[])[12, carrier])
        {
            // Both sides have to draw the same way to attack, no matter who had the ball before.
            Host.Current.GameRandom = new RandomSource(seed);
            for (int i = 0; i < everybody.Length; i++)
            {
                everybody[i].StopAll(force: true);
                // Where he was going before doesn't matter, either.
                everybody[i].ResetPosition(useLerp: false, 0);
                everybody[i].SetPosition(spots[i] * turn, useDefaultY: true);
                everybody[i].SetAngle(turn * 90);
                everybody[i].MarkedByPlayers.Clear();
            }
            everybody[owner].GiveBall(ball);
            ball.SetPosition(spots[owner] * turn, useDefaultY: true);
            // Twice, because the first team sees where the other one's defence was in the frame before.
            AiTestTeam[] minds = [(AiTestTeam)attacking.TeamAI!, (AiTestTeam)defending.TeamAI!];
            foreach (var mind in (AiTestTeam[])[.. minds, .. minds])
            {
                mind.StartPlaying();
                mind.ActionCooldown(100);
                mind.Tick(2);
            }
        }
        var thoughts = new List<string>();
        foreach (var player in everybody)
        {
            var place = player.TargetPosition * turn;
            thoughts.Add($"{thoughts.Count} to {(int)MathF.Round(place.X)}, {(int)MathF.Round(place.Z)}, marks {Array.IndexOf(everybody, player.MarkedPlayer)} {player.IsTackling}");
        }
        var grid = ((AiTestTeam)attacking.TeamAI!).Regions;
        for (int i = 0; i < grid.All.Length; i++) thoughts.Add($"cell {i}: {grid.IndexToRegion(i, attacking.FieldSide).Weight}");
        var here = grid.WorldPosToRegion(everybody[carrier].Position);
        var best = ((AiTestTeam)attacking.TeamAI!).GetBestRegion(here, everybody[carrier]);
        thoughts.Add($"plays to {(best == null ? null : grid.IndexToRegion(best.Index, attacking.FieldSide))}");
        return thoughts;
    }

    /// <summary>
    /// Opponents leave a person some space, but not for long. How long depends on where they happen to be, so only the
    /// average over several matches counts.
    /// </summary>
    [Fact]
    public void A_person_who_waits_with_the_ball_is_soon_challenged()
    {
        const int matches = 8, tries = 4, away = 15;
        int frames = 0;
        for (int seed = UsualSeed; seed < UsualSeed + matches; seed++)
        {
            using var host = PlayOn(seed, ["played=home", "plan=Nothing"]);
            for (int i = 0; i < tries; i++)
            {
                for (int wait = 0; wait < 120; wait++) host.Frame();
                var (match, man) = (Game.Instance!, Game.Instance!.HomeTeam.Players[5]!);
                Ball.Instance!.Owner?.GiveBall(null);
                // If one of them were already next to him, this would measure a single tackle.
                var place = Vector3.Zero;
                while (Vector3.Distance(match.AwayTeam.GetClosestPlayer(place, null, includeGoalkeeper: false)!.Position, place) < away) place.X -= 1;
                man.SetPosition(place, useDefaultY: true);
                man.GiveBall(Ball.Instance!);
                match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
                for (int waits = 0; man.HasBall && waits < 600; waits++, frames++) host.Frame();
            }
        }
        Assert.InRange(frames / 60f / (matches * tries), 1, 4.5f);
    }

    /// <summary>Opponents are tuned in matches without a show, so the controls have to work there too.</summary>
    [Fact]
    public void The_user_has_control_whenever_the_ball_is_live()
    {
        using var host = Play("played=home");
        int live = 0, late = 0;
        for (int frame = 0; frame < ShortMatch && !host.WantsToQuit; frame++)
        {
            host.Frame();
            if (Game.Instance is not { IsPlaying: true, LockedByKickoff: false } match) continue;
            Assert.False(PlayerInputManager.Instance!.IsHidden, $"minute {match.UIGameTime.GameMinutes}");
            live++;
            if (!match.UIGameTime.IsFirstHalf) late++;
        }
        Assert.True(late > 1000, $"{live} frames in play, {late} of them after the break");
    }

    /// <summary>Nobody can keep the ball standing still until time runs out.</summary>
    [Fact]
    public void A_player_who_stands_still_with_the_ball_loses_it()
    {
        using var host = PlayOn("played=home");
        var match = Game.Instance!;
        var parts = new List<Component>();
        Find.All(parts);
        // There is no user input except for restarts.
        var bot = parts.First(part => part.GetType().Name == "MatchBot");
        int held = 0;
        int[] carriers = [2, 5, 6, 8, 9];
        foreach (int number in carriers)
        {
            bot.Enabled = true;
            for (int frame = 0; frame < 240 || !match.IsInPlay; frame++) host.Frame();
            bot.Enabled = false;
            var carrier = match.HomeTeam.Players[number]!;
            carrier.GiveBall(Ball.Instance!);
            match.SwitchControlledPlayer(carrier, ignoreTimer: true, force: true);
            for (; carrier.HasBall && match.IsInPlay; held++) host.Frame();
        }
        Assert.InRange(held / 60f / carriers.Length, 1, 8);
    }

    [Fact]
    public void The_AI_allocates_nothing()
    {
        using var host = Play();
        int thoughts = 0, costly = 0;
        for (int frame = 0; frame < 3000; frame++)
        {
            host.Frame();
            if (Game.Instance is not { IsPlaying: true } match || frame < 1000) continue;
            long before = GC.GetAllocatedBytesForCurrentThread();
            match.HomeTeam.TeamAI!.Tick(0);
            thoughts++;
            if (GC.GetAllocatedBytesForCurrentThread() > before) costly++;
        }
        // A kick may allocate: a sound, a routine.
        Assert.True(thoughts > 500 && costly < thoughts / 50, $"{costly} of {thoughts}");
    }

    [Fact]
    public void The_overlay_shows_the_weights_of_a_team()
    {
        using var host = Play("regions=away");
        for (int frame = 0; frame < 1200; frame++) host.Frame();
        var board = Find.Any<RegionsUI>()!;
        var grid = board.AiTestTeam!.Regions;
        Assert.Equal(TeamSide.Away, board.AiTestTeam.ParentTeam.TeamSide);
        var cells = new List<RegionUI>();
        Find.All(cells);
        Assert.Equal(grid.All.Length, cells.Count);
        foreach (var cell in cells) Assert.Equal(grid.All[cell.Index].Weight, cell.Weight);
        Assert.Contains(cells, cell => cell.Weight < 0);
        Assert.All(cells.Where(cell => cell.Level != RegionLevel.Best),
            cell => Assert.Equal(cell.Weight switch { > 50 => RegionLevel.VeryHigh, > 25 => RegionLevel.High, > 0 => RegionLevel.Medium, _ => RegionLevel.Low },
                cell.Level));
    }

    /// <summary>The first-generation AI plays whole matches too: the ball keeps moving, and there are shots.</summary>
    [Fact]
    public void Teams_of_the_first_generation_play()
    {
        const int longestHold = 20 * 60;
        using var host = Play("generation=First", "length=1");
        BallOwner? carrier = null;
        for (int frame = 0, since = 0; frame < 2 * ShortMatch && !host.WantsToQuit; frame++)
        {
            host.Frame();
            if (Ball.Instance?.Owner != carrier) (carrier, since) = (Ball.Instance?.Owner, frame);
            if (carrier != null) Assert.True(frame - since < longestHold, $"{carrier.Object.Name} has had the ball since frame {since}.");
        }
        Assert.Empty(host.Faults);
        var stats = GameStats.Instance!;
        Assert.All([stats.Stats(TeamSide.Home), stats.Stats(TeamSide.Away)], side => Assert.True(side.GetPassesCompleted > 5));
    }
}
