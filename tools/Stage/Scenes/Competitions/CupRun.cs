/*
 * Plays one cup again and again until Length editions are won. Each step, Play picks an open node
 * and treats it by its type: a level gets a random result, a choice gets a team, a match goes to
 * PlayMatch and the trophy to Finish, which opens the next edition. When a step has changed the
 * draw, Judge counts how the stronger sides fared. The cup's own record holds its progress, while
 * the counters that Tell reads are preferences whose keys start with Name.
 */
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Competitions;

/// <summary>
/// Two hundred editions of a cup, one level or match per step. The results of the levels vary, and each edition uses another team, whose
/// matches are simulated.
/// </summary>
public abstract class CupRun<T>() : Competition(200) where T : CupProgress, new()
{
    /// <summary>After a first leg lost by this many goals, the player starts the cup again.</summary>
    private const int Hopeless = 3;

    /// <summary>
    /// The edition whose draw was printed last; -1 lets edition 0 be printed. It is not saved, so a
    /// resumed run may print a draw again.
    /// </summary>
    private int _printed = -1;

    private static Preferences Notes => Host.Current.Storage.Preferences;

    private static T Cup
    {
        get
        {
            // Loading at each access means that callers can rely on Save, also in the first step
            // of a resumed run.
            var cup = ProgressManager.Instance.Get<T>();
            cup.LoadOrCreate();
            return cup;
        }
    }

    /// <summary>As many as necessary: matches that are not won are replayed.</summary>
    public override int Steps => Won < Length ? int.MaxValue : 0;

    /// <summary>
    /// Counts the trophies claimed, which makes it the index of the current edition as well,
    /// counted from 0.
    /// </summary>
    private int Won { get => Notes.GetInt($"{Name} won"); set => Notes.SetInt($"{Name} won", value); }

    public override void Play(int step)
    {
        var cup = Cup;
        // Levels come before matches. The qualifying node is passed over because it cannot be
        // played itself; if it is all that is left, the result is null and the level with the
        // fewest stars is played again.
        var open = cup.Save!.Nodes.Concat(cup.Save.MatchNodes).FirstOrDefault(node => node is { Open: true, Completed: false } && node != cup.QualifyNode);
        // Without enough stars a level has to be replayed.
        open ??= cup.Save.Nodes.Where(node => LevelOf(node).NodeType == CupNodeType.NormalMode).MinBy(node => node.Stars)!;
        var level = LevelOf(open);
        // Kept to notice whether this step makes a new draw.
        var before = cup.LastDraw;
        switch (level.NodeType)
        {
            case CupNodeType.NormalMode: cup.CompleteProgress(level, true, BaseChallengeDefinition.GetRankScore(level, Chance.Range(0, 3)), null, out _); break;
            case CupNodeType.Interactive: cup.ChooseTeam(TeamOf(Won)); break;
            case CupNodeType.Trophy: Finish(); break;
            default: PlayMatch((CupMatchProgressNode)open); break;
        }
        if (cup.LastDraw is { } draw && draw != before) Judge(draw);

        CupDefinition LevelOf(CupProgressNode node) => cup.Rules.Levels().Single(level => level.Id == node.LevelId);
    }

    public override void Tell()
    {
        string[] kinds = ["groups", "ties"];
        Say($"{Won} editions. The stronger side won");
        // 130 of 200 gives 65 %. The lower limit of 1 avoids a division by zero before anything
        // has been counted.
        foreach (string kind in kinds) Say($"  {Notes.GetInt($"{Name} {kind} strong") * 100 / Math.Max(1, Notes.GetInt($"{Name} {kind}")),3} % of the {kind}");
        Say($"  {Notes.GetInt($"{Name} matches") / (float)Math.Max(1, Won):0.0} matches of the player for each cup");
    }

    private static int TeamOf(int edition)
    {
        int[] teams = [.. Cup.Rules.Groups().Groups.SelectMany(group => group.Teams)];
        // Starts again from the first team when there are more editions than teams: with 32 teams,
        // edition 33 takes index 1.
        return teams[edition % teams.Length];
    }

    private void PlayMatch(CupMatchProgressNode match)
    {
        var cup = Cup;
        Count("matches", null);
        Utils.AutoPlayGame(cup.TeamId, match.EnemyTeamId, out int my, out int their);
        // The last playoff level is a single match even if the other rounds have two legs.
        bool hasLegs = cup.Rules.Legs > 1 && match.LevelId != cup.Rules.PlayoffLevels[^1];
        int place = cup.Save!.MatchNodes.IndexOf(match);
        // The legs of a tie are neighbours in the list, the first at an even index: the match at 5
        // belongs to the one at 4. In a first leg this stays null.
        var first = hasLegs && place % 2 == 1 ? cup.Save.MatchNodes[place - 1] : null;
        // The lead needed to draw level: a first leg lost 1:3 gives 2, one that was won gives a
        // negative number.
        int behind = first == null ? 0 : first.TheirScore - first.MyScore;
        // With behind = 2, a 2:0 makes the tie level and calls for a shoot-out. A first leg cannot
        // lead to one, since first is null there.
        bool wasShootout = my - their == behind && match.Stage == CupMatchStage.PlayOff && (!hasLegs || first != null);
        if (wasShootout)
        {
            // The winner of the shoot-out gets one extra goal. From 2:0 with behind = 2, winning
            // makes 3:0 and 3 > 2 is recorded as true; losing makes 2:1 and 1 > 2 as false.
            var (a, b) = Knockout.ShootOut();
            (my, their) = a > b ? (my + 1, their) : (my, their + 1);
        }
        cup.RecordMatch(match.LevelId, my, their, wasShootout ? my - their > behind : null, out _);
        // The second leg can be replayed, but not the first.
        if (!match.Completed && behind >= Hopeless) cup.ChooseTeam(cup.TeamId);
    }

    private void Finish()
    {
        var cup = Cup;
        cup.ClaimTrophy();
        Won++;
        // After the last edition no new cup is created, and Steps drops to 0.
        if (Won < Length) cup.Create();
        cup.SaveProgress();
    }

    /// <summary>Counts how often favourites win, and prints every fiftieth draw.</summary>
    private void Judge(CupDraw draw)
    {
        int own = Cup.TeamId;
        // Groups and ties with the player's team are left out, because its matches are replayed
        // until won and would distort the figures.
        foreach (var group in draw.Groups.Where(group => group.All(row => row.ClubId != own)))
        {
            Count("groups", Strength(group[0].ClubId) >= group.Max(row => Strength(row.ClubId)));
        }
        foreach (var game in draw.Rounds.SelectMany(round => round).Where(game => !game.Has(own)))
        {
            // The loser's rating is what remains of the sum: 80 + 75 - 75 = 80. Ties between equal
            // ratings have no favourite and are not counted.
            int winner = Strength(Knockout.WinnerOf(game)), other = Strength(game.HomeTeamId) + Strength(game.AwayTeamId) - winner;
            if (winner != other) Count("ties", winner > other);
        }
        // Prints in editions 0, 50, 100 and 150, and only the first new draw of each.
        if (Won % 50 > 0 || Won == _printed) return;
        _printed = Won;
        foreach (var group in draw.Groups) TablePrinter.Print($"{Name} {Won + 1}, group {(char)('A' + group[0].GroupNum - 1)}", group, own);
        foreach (var round in draw.Rounds)
        {
            Say();
            foreach (var game in round)
            {
                Say($"  {TablePrinter.NameOf(game.HomeTeamId),28} {(game.WasPlayed ? $"{game.HomeScore}:{game.AwayScore}" : " : ")} {TablePrinter.NameOf(game.AwayTeamId)}");
            }
        }
    }

    private void Count(string kind, bool? isStrong)
    {
        // The total rises in any case. Null is for things that have no stronger side, such as the
        // player's matches.
        Add(kind);
        if (isStrong == true) Add($"{kind} strong");

        void Add(string what) => Notes.SetInt($"{Name} {what}", Notes.GetInt($"{Name} {what}") + 1);
    }

    private static int Strength(int team) => Database.Teams.GetTeamById(team)!.Stats.Overall;
}
