/*
 * Plays the cups on a saved game, from the first level through the group matches to the trophy.
 * Next finds the node the player could go on with and Play does what that node asks for, so a loop
 * over the two walks a cup as far as a test needs. Using the same saved game for a second start
 * shows what was really written to disk. Further tests cover stars, replays, draws, two-legged
 * ties and damaged or outdated files.
 */
namespace Vantrel.Kickvale.Tests;

public sealed class CupTests : IDisposable
{
    /// <summary>
    /// It outlives the hosts started from it, so its files carry over from one start to the next
    /// within a test.
    /// </summary>
    private readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    public static TheoryData<GameType> Cups => [GameType.Copa, GameType.Euro, GameType.Qatar, GameType.LoC];

    private static CupProgress Cup(GameType type)
    {
        // Loads from disk on each call; changes that were not saved may be lost when a test asks
        // for the cup again.
        var cup = CupProgress.Of(type)!;
        cup.LoadOrCreate();
        return cup;
    }

    private static CupDefinition Level(CupProgress cup, int id) => cup.Rules.LevelOf(id)!;

    /// <summary>The first open node left for the player; null if he cannot continue.</summary>
    private static CupProgressNode? Next(CupProgress cup) => cup.Save!.Nodes.Concat(cup.Save.MatchNodes)
        .FirstOrDefault(node => node is { Open: true, Completed: false } && node != cup.QualifyNode);

    /// <summary>Successfully does what a node requires.</summary>
    private static void Play(CupProgress cup, CupProgressNode node, int stars = 3)
    {
        var level = Level(cup, node.LevelId);
        switch (level.NodeType)
        {
            case CupNodeType.NormalMode:
                // Ranks count from zero and stars from one: three stars need the score of rank 2.
                Assert.True(cup.CompleteProgress(level, true, BaseChallengeDefinition.GetRankScore(level, stars - 1), null, out _));
                break;
            // Picks the second team of the first group, which is valid in any cup with a group of
            // two or more.
            case CupNodeType.Interactive: Assert.True(cup.ChooseTeam(cup.Rules.Groups()[0]![1])); break;
            case CupNodeType.Trophy: Assert.NotNull(cup.ClaimTrophy()); break;
            // Other nodes are matches. A 2:1 must be accepted and also count as the win that leads
            // on.
            default: Assert.True(cup.RecordMatch(level.Id, 2, 1, null, out bool isFirst) && isFirst); break;
        }
    }

    [Theory]
    [MemberData(nameof(Cups))]
    public void A_cup_leads_from_its_first_level_to_its_trophy_though_the_game_is_closed_after_each_step(GameType type)
    {
        int steps = 0;
        for (bool isOver = false; !isOver; steps++)
        {
            // The host is closed at the end of each round, so the next step has nothing but the
            // saved files to go on.
            using var host = _game.Start();
            var cup = Cup(type);
            if (Next(cup) is { } node) Play(cup, node);
            // Asked after playing, so the round that claims the trophy is counted and no empty one
            // follows.
            isOver = Next(cup) == null;
        }
        using (_game.Start())
        {
            var cup = Cup(type);
            Assert.True(cup is { TrophyIsClaimed: true, HasLostMatch: false, HasEnoughStars: true });
            // One step for each level except the qualifying node, which Next skips because it is
            // not played.
            Assert.Equal(cup.Rules.Levels().Count() - 1, steps);
            Assert.Equal(cup.Rules.Won, PlayResults.Finished);
            Assert.True(ProgressManager.Instance.Get<CareerProgress>().IsTrophyClaimed(Database.Trophies.GetTrophyByCareerId(cup.Rules.TrophyLevel, type)!.ID));
            int[] opponents = [.. cup.Save!.MatchNodes.Where(match => match.Stage == CupMatchStage.PlayOff).Select(match => match.EnemyTeamId)];
            // A team id of 0 means that no opponent has been drawn.
            Assert.DoesNotContain(0, opponents);
            Assert.DoesNotContain(cup.TeamId, opponents);
            // Divides by the legs and rounds up, as a final may have a single match. With two legs
            // and seven matches, (7 + 2 - 1) / 2 gives 4 opponents.
            Assert.Equal((opponents.Length + cup.Rules.Legs - 1) / cup.Rules.Legs, opponents.Distinct().Count());
        }
    }

    [Fact]
    public void Stars_missing_keep_the_tournament_closed_until_a_level_is_played_better()
    {
        using var host = _game.Start();
        var cup = Cup(GameType.Euro);
        while (Next(cup) is { } node) Play(cup, node, stars: 1);
        // Eight levels with one star each, of three possible.
        Assert.True(cup is { OpenButCantQualify: true, TotalStars: 8, MaxStars: 24 });

        var level = Level(cup, 1);
        var answer = GameInfo.Instance;
        // Goes from one star to two and then to three, to show that single steps add up too.
        for (int stars = 2; stars <= 3; stars++) Improve(1);
        Improve(2, 3);
        Improve(3, 3);
        // Three levels raised from 1 star to 3 add 6 to the 8, which is still too few.
        Assert.Equal((14, false), (cup.TotalStars, cup.IsQualified));
        // A worse run and a lost one change nothing.
        Assert.False(cup.CompleteProgress(level, true, BaseChallengeDefinition.GetRankScore(level, 0), null, out int before));
        // The run reports the three stars held before it, and the total stays.
        Assert.Equal((3, 14), (before, cup.TotalStars));
        Improve(4, 3);
        // Two more stars make 16 and open the tournament. The answer tells the page that he was
        // not qualified before this run and that the level rose from one star to three.
        Assert.Equal((true, false, true, 1, 3), (cup.IsQualified, answer.WasQualified, answer.NodeUpdate, answer.OldStars, answer.NewStars));
        Assert.True(cup.Save!.MatchNodes[0] is { Open: true, Seen: false });

        void Improve(int id, int stars = 0)
        {
            var better = Level(cup, id);
            cup.GetProgressById(id, out var node);
            // Without a number of stars, the run earns one more than the node has; the rank is one
            // less than the stars.
            cup.CompleteProgress(better, true, BaseChallengeDefinition.GetRankScore(better, (stars == 0 ? node!.Stars + 1 : stars) - 1), null, out _);
        }
    }

    [Fact]
    public void A_match_that_is_not_won_is_played_again_and_a_team_without_a_group_is_refused()
    {
        using var host = _game.Start();
        var cup = Cup(GameType.Copa);
        while (!cup.IsQualified) Play(cup, Next(cup)!);
        // Match 12 is refused because match 11 before it has not been won.
        Assert.False(cup.RecordMatch(12, 3, 0, null, out _));
        var info = GameInfo.Instance;
        // The verdict below is read from the game info, so the match must be set there first.
        info.SetCopaGame(11);
        // The draw is recorded, hence true, but it is not a win.
        Assert.True(cup.RecordMatch(11, 1, 1, null, out bool isWon) && !isWon);
        Assert.Equal(Loc.Get("copa_msg_lost").Read(), MatchMode.Of(info).Verdict(new(info, 1, 1), total: null).Read());
        Assert.True(cup.HasLostMatch && GameInfo.Instance.IsMatchLost && cup.Save!.MatchNodes[0] is { Open: true, Completed: false });
        int[] opponents = [.. cup.Save!.MatchNodes.Select(match => match.EnemyTeamId)];
        // Team 1 is in no group. The refusal must leave the opponents alone, which are compared
        // with the copy taken before.
        Assert.False(cup.ChooseTeam(1));
        Assert.Equal(opponents, cup.Save.MatchNodes.Select(match => match.EnemyTeamId));

        // The fourth of his group meets the second, first, fifth, third and sixth.
        var group = Database.CopaGroups[0]!;
        Assert.True(cup.ChooseTeam(group[3]));
        // Five group matches have opponents; the four after them stay at 0 until the group is
        // decided.
        Assert.Equal([group[1], group[0], group[4], group[2], group[5], 0, 0, 0, 0], cup.Save.MatchNodes.Select(match => match.EnemyTeamId));
        // A new choice of team also clears the match that was not won.
        Assert.True(cup is { HasLostMatch: false } && cup.Save.MatchNodes[0] is { Open: true, Seen: true });
    }

    [Theory]
    [InlineData(GameType.Copa)]
    [InlineData(GameType.Euro)]
    [InlineData(GameType.Qatar)]
    public void A_match_that_was_won_keeps_its_result_until_a_replay_is_better(GameType type)
    {
        using var host = _game.Start();
        var cup = Cup(type);
        while (!cup.IsQualified) Play(cup, Next(cup)!);
        int[] group = cup.Rules.GroupLevels;
        // Leaves out the last group match, so that the group stays open while results are
        // replaced. The 0:3 is accepted as a played match, yet must not overwrite the 2:1.
        foreach (int id in group[..^1])
        {
            cup.RecordMatch(id, 2, 1, null, out _);
            Assert.True(cup.RecordMatch(id, 0, 3, null, out _));
        }
        // A 4:1 beats the stored 2:1 by goal difference and takes its place.
        cup.RecordMatch(group[0], 4, 1, null, out _);
        // Replays must not add to the matches played: each team has one for each level finished so
        // far.
        Assert.All(cup.GroupTable()!, row => Assert.Equal(group.Length - 1, row.NumMatches));
        cup.RecordMatch(group[^1], 1, 0, null, out _);
        // With five group matches this reads 4:1, three times 2:1, then 1:0.
        Assert.Equal([(4, 1), .. Enumerable.Repeat((2, 1), group.Length - 2), (1, 0)],
            cup.Save!.MatchNodes.Take(group.Length).Select(match => (match.MyScore, match.TheirScore)));
        Assert.False(cup.HasLostMatch);
        // Finishing the group opens the first knockout match and gives it an opponent.
        Assert.True(cup.Save.MatchNodes[group.Length] is { Open: true, EnemyTeamId: > 0 });
        // The draw is made from the table that the player saw.
        int[] table = [.. cup.GroupTable()!.Select(row => row.ClubId)];
        // Compares the order of the clubs, so a table that was worked out anew with other random
        // results would not match.
        Assert.Contains(cup.LastDraw!.Groups, drawn => drawn.Select(row => row.ClubId).SequenceEqual(table));
    }

    [Fact]
    public void A_cup_that_lost_replays_have_stopped_goes_on_when_it_is_loaded()
    {
        using (_game.Start())
        {
            var cup = Cup(GameType.Euro);
            while (!cup.GroupStageIsDone) Play(cup, Next(cup)!);
            // Writes the defeats straight into the nodes, since RecordMatch would keep the better
            // results.
            foreach (var match in cup.Save!.MatchNodes.Take(2)) match.SetScore(0, 2, wasShootout: false);
            // Clears the drawn opponents, which leaves a finished group with nobody to play next.
            foreach (var match in cup.Save.MatchNodes) match.EnemyTeamId = match.Stage == CupMatchStage.PlayOff ? 0 : match.EnemyTeamId;
            cup.SaveProgress();
        }
        using (_game.Start())
        {
            var cup = Cup(GameType.Euro);
            // Loading must turn the two defeats back into wins; the third match was won and stays
            // so.
            Assert.All(cup.Save!.MatchNodes.Take(3), match => Assert.True(match.MyScore > match.TheirScore));
            Assert.All(cup.Save.MatchNodes.Where(match => match.Stage == CupMatchStage.PlayOff), match => Assert.True(match.EnemyTeamId > 0));
            // Repaired nodes are not enough: the next match must also be playable.
            Play(cup, Next(cup)!);
        }
    }

    [Fact]
    public void The_achievement_for_every_star_is_saved_with_the_last_one()
    {
        using (_game.Start())
        {
            // Loaded before the cup is played, so that the achievement has a record to be
            // completed in.
            ProgressManager.Instance.Get<AchievementProgress>().LoadOrCreate();
            var cup = Cup(GameType.Copa);
            while (cup.TotalStars < cup.MaxStars) Play(cup, Next(cup)!);
        }
        // The test itself saves nothing; the second start sees what playing the last level wrote.
        using (_game.Start()) Assert.True(ProgressManager.Instance.Get<AchievementProgress>().ItemOf(Core.AchievementCopaMaxStarsId).Completed);
    }

    /// <summary>
    /// Goals are added over both legs. 0:1 and 2:0 make 2:1 and he goes on; 0:1 and 1:1 make 1:2
    /// and he is out; 3:0 and 0:2 make 3:2. In the last case the 0:4 holds the goal for the
    /// shoot-out, so the goals stand at 3:3.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 2, 0, false, true)]
    [InlineData(0, 1, 1, 0, false, false)]
    [InlineData(0, 1, 2, 1, true, true)]            // level after both, then penalties
    [InlineData(3, 0, 0, 2, false, true)]
    [InlineData(3, 0, 0, 4, true, false)]
    public void Two_legs_count_together(int my1, int their1, int my2, int their2, bool wasShootout, bool goesOn)
    {
        using var host = _game.Start();
        var cup = Cup(GameType.LoC);
        while (!cup.IsQualified) Play(cup, Next(cup)!);
        cup.RecordMatch(9, my1, their1, null, out bool isFirstOver);
        // A first leg cannot be replayed, not even with a better result, as it would change a tie
        // that is under way.
        Assert.False(cup.RecordMatch(9, 9, 0, null, out _));
        // Null means that there was no shoot-out; otherwise the value tells whether he won it.
        cup.RecordMatch(10, my2, their2, wasShootout ? my2 > their2 : null, out bool isOver);
        Assert.Equal((true, goesOn), (isFirstOver, isOver));
        // The third match belongs to the next round and opens when the tie is won.
        Assert.Equal(goesOn, cup.Save!.MatchNodes[2].Open);
        // The goal that stands for a shoot-out is not one.
        Assert.Equal((my2 - (wasShootout && goesOn ? 1 : 0), their2 - (wasShootout && !goesOn ? 1 : 0)), cup.Save.MatchNodes[1].Goals);
    }

    [Fact]
    public void The_four_best_thirds_go_through_and_meet_nobody_from_their_own_group()
    {
        using var host = _game.Start();
        var cup = Cup(GameType.Qatar);
        // The draw is random, so one good result would prove little.
        for (int i = 0; i < 100; i++)
        {
            var draw = cup.Draw(0)!;
            Assert.Equal([8, 4, 2, 1], draw.Rounds.Select(round => round.Length));
            // Eight games with 16 different teams: nobody is drawn twice.
            Assert.Equal(16, draw.Rounds[0].SelectMany(game => new[] { game.HomeTeamId, game.AwayTeamId }).Distinct().Count());
            Assert.DoesNotContain(draw.Rounds[0], game => GroupOf(game.HomeTeamId) == GroupOf(game.AwayTeamId));
            // Splits the third-placed teams by whether they have a game in the first round,
            // keeping their points.
            var thirds = draw.Groups.Select(group => group[2]).ToLookup(third => draw.Rounds[0].Any(game => game.Has(third.ClubId)), third => third.NumPoints);
            // The weakest third that went through has at least as many points as the best that did
            // not; equal points are allowed.
            Assert.True(thirds[true].Count() == 4 && thirds[true].Min() >= thirds[false].Max());
        }

        int GroupOf(int team) => cup.Rules.Groups().GetGroupForTeam(team)!.GroupNum;
    }

    [Fact]
    public void A_cup_saved_by_an_older_version_starts_again_and_tells_the_player()
    {
        using (_game.Start())
        {
            var cup = Cup(GameType.Copa);
            cup.ChooseTeam(cup.Rules.Groups()[0]![1]);
            // Makes the save look like one of the version before.
            cup.Save!.Version--;
            cup.SaveProgress();
        }
        using (_game.Start())
        {
            // Loads the cup twice, from left to right: the first load shows that the team is gone,
            // the second that the update is not reported again.
            Assert.Equal((0, false), (Cup(GameType.Copa).TeamId, Cup(GameType.Copa).WasUpdated));
            // The notice is queued apart from the cup and is still there after both loads.
            Assert.Equal("gamemode_copa", SaveNotices.Current.Take()?.Title);
        }
    }

    [Fact]
    public void A_record_knows_its_team_when_the_preferences_are_lost()
    {
        int team;
        using (_game.Start())
        {
            var cup = Cup(GameType.Euro);
            Assert.True(cup.ChooseTeam(team = cup.Rules.Groups()[0]![1]));
        }
        // Both copies have to go, or the game could read the team from the other one. What remains
        // is the cup's own record.
        _game.Spoil("preferences.txt", "missing");
        _game.Spoil("preferences-1.txt", "missing");
        using (_game.Start()) Assert.Equal(team, Cup(GameType.Euro).TeamId);
    }

    /// <summary>The player has started again with a team from another group, and the file that says so is damaged.</summary>
    [Fact]
    public void A_cup_can_be_recovered_though_the_preferences_know_a_later_team()
    {
        using (_game.Start())
        {
            var cup = Cup(GameType.Euro);
            while (!cup.Save!.MatchNodes[0].Completed) Play(cup, Next(cup)!);
            // Starts the cup afresh, so the save written next no longer has the completed match.
            cup.Create();
            Assert.True(cup.ChooseTeam(cup.Rules.Groups()[1]![1]));
        }
        // The record is kept in two files. The one written last holds the later team, so damaging
        // it leaves the earlier state to be found.
        string newest = new[] { "euroProgress.save", "euroProgress-1.save" }.MaxBy(file => File.GetLastWriteTimeUtc(_game.PathOf(file)))!;
        _game.Spoil(newest, "noise");
        // The completed match proves that the older record was taken, although the preferences
        // name a team from the second group.
        using (_game.Start()) Assert.True(Cup(GameType.Euro).Save!.MatchNodes[0].Completed);
    }
}
