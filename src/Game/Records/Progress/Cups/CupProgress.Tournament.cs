namespace Vantrel.Kickvale;

public abstract partial class CupProgress
{
    private CupMatchProgressNode? Trophy => Matches.Find(match => match.Stage == CupMatchStage.Trophy);

    public bool TrophyIsOpenNotClaimed => Trophy is { Open: true, Completed: false };
    public bool TrophyIsClaimed => Trophy is { Open: true, Completed: true };

    public bool IsInPlayoff => Matches.Exists(match => match is { Stage: CupMatchStage.PlayOff, Open: true });
    public bool GroupStageIsDone => StageIsDone(CupMatchStage.Group);
    public bool PlayoffStageIsDone => StageIsDone(CupMatchStage.PlayOff);

    /// <summary>The latest draw since the game was started. Only the opponents are saved.</summary>
    public CupDraw? LastDraw { get; private set; }

    /// <summary>The player has failed to win at least one match of this tournament.</summary>
    public bool HasLostMatch { get => Notes.GetInt(rules.MatchLostKey) != 0; private set => Notes.SetInt(rules.MatchLostKey, value ? 1 : 0); }

    /// <summary>
    /// Enters a team into the tournament, which then restarts. A team that isn't in any group is rejected, since it would have no
    /// opponents.
    /// </summary>
    public bool ChooseTeam(int team)
    {
        if (Save == null || rules.Groups().GetGroupForTeam(team) == null) return false;
        using (ProgressManager.Instance.Together())
        {
            GameData.SetInt(rules.TeamKey, team);
            if (NodeOf(CupNodeType.Interactive) is { Open: true } choice)
            {
                choice.Completed = true;
                ContinueProgress(choice.LevelId);
            }
            LayOutMatches(team);
            ProgressManager.Instance.Get<AchievementProgress>().ResetAchievementStageProgress(rules.StreakAchievement);
            if (IsQualified) OpenTournament(team, seen: true);
            return SaveProgress();
        }
    }

    /// <summary>Returns whether a match can be played now. A match that was won can be replayed, a leg that counts towards a tie can't.</summary>
    public bool CanPlay(CupMatchProgressNode match) =>
        match is { Open: true, Stage: not CupMatchStage.Trophy, EnemyTeamId: > 0 } && !(match.Completed && rules.Legs > 1);

    public bool HasMatchToPlay => Matches.Exists(CanPlay);

    /// <summary>
    /// Records a match of the player's team and, if it completes a stage, draws the next one. Replaying a match that was won only changes its
    /// result for a better one.
    /// </summary>
    /// <param name="myScore">Including one goal for a shoot-out that was won.</param>
    /// <param name="wonShootout">Null if there was none. After two legs, this alone decides who goes through.</param>
    /// <param name="isFirstWin">The match took the team through for the first time.</param>
    /// <returns>Whether this match was due.</returns>
    public bool RecordMatch(int levelId, int myScore, int theirScore, bool? wonShootout, out bool isFirstWin)
    {
        isFirstWin = false;
        int place = Matches.FindIndex(match => match.LevelId == levelId);
        if (place < 0 || !CanPlay(Matches[place])) return false;
        var match = Matches[place];
        using (ProgressManager.Instance.Together())
        {
            if (!match.Completed || myScore - theirScore > match.MyScore - match.TheirScore) match.SetScore(myScore, theirScore, wonShootout != null);
            if (!match.Completed)
            {
                HasLostMatch |= !(wonShootout ?? myScore > theirScore);
                isFirstWin = match.Completed = wonShootout ?? IsPassed(place);
            }
            if (isFirstWin) GoOnAfter(match);
            GameInfo.Instance.IsMatchLost = !match.Completed;
            SaveProgress();
        }
        return true;
    }

    /// <summary>Claims the trophy that is due, adds it to the trophy room and counts its achievements.</summary>
    public TrophyDefinition? ClaimTrophy()
    {
        if (!TrophyIsOpenNotClaimed || Database.Trophies.GetTrophyByCareerId(rules.TrophyLevel, rules.Game) is not { } trophy) return null;
        using (ProgressManager.Instance.Together())
        {
            Trophy!.Completed = true;
            SaveProgress();
            ProgressManager.Instance.Get<CareerProgress>().AddAndCompleteNode(trophy.CareerId);
            var achievements = ProgressManager.Instance.Get<AchievementProgress>();
            achievements.UpdateAchievementProgress(trophy.AchievementId);
            if (!HasLostMatch) achievements.UpdateAchievementProgress(rules.NoLossAchievement);
        }
        return trophy;
    }

    /// <summary>Simulates all other group matches and the knockout up to its final. Null while the player still has group matches to play.</summary>
    public CupDraw? Draw(int myTeam)
    {
        var groups = new List<SeasonProgressTeam[]>();
        foreach (var group in rules.Groups().Groups)
        {
            if (PlayGroup(group, myTeam) is not { } table) return null;
            groups.Add(table);
        }
        return new([.. groups], Knockout.Play(PairUp([.. groups]), myTeam, rules.IsDrawnEachRound));
    }

    /// <summary>The teams of the knockout; neighbours in the list meet.</summary>
    protected abstract int[] PairUp(SeasonProgressTeam[][] groups);

    /// <summary>The team's opponents in its group, in order.</summary>
    protected virtual IEnumerable<int> OpponentsInGroup(DefaultTeamGroup group, int team) => group.Teams.Where(id => id != team);

    private void LayOutMatches(int team)
    {
        int[] opponents = rules.Groups().GetGroupForTeam(team) is { } group ? [.. OpponentsInGroup(group, team)] : [];
        Save!.MatchNodes =
        [
            .. rules.GroupLevels.Select((id, i) => new CupMatchProgressNode
            {
                LevelId = id, Stage = CupMatchStage.Group, EnemyTeamId = opponents.ElementAtOrDefault(i),
            }),
            .. rules.PlayoffLevels.Select(id => new CupMatchProgressNode { LevelId = id, Stage = CupMatchStage.PlayOff }),
            new() { LevelId = rules.TrophyLevel, Stage = CupMatchStage.Trophy },
        ];
        Save.GroupGames.Clear();
        HasLostMatch = false;
    }

    protected override void OnSaveFileLoadSuccess()
    {
        base.OnSaveFileLoadSuccess();
        // If the newest file is damaged, this may be an earlier edition with another team.
        if (Save!.TeamId > 0) GameData.SetInt(rules.TeamKey, Save.TeamId);
        // Earlier versions counted this achievement on the map, and lost it if the game was closed before.
        CountStars();
        if (Mend() | PlayRestOfGroup()) SaveProgress();
    }

    /// <summary>
    /// In earlier versions a lost replay replaced a win. The group could then end without the player's team, and the knockout begin without an
    /// opponent.
    /// </summary>
    /// <returns>Whether there is something to save.</returns>
    private bool Mend()
    {
        if (rules.Legs > 1 || TeamId < 1) return false;
        var spoiled = Matches.FindAll(match => match is { Stage: not CupMatchStage.Trophy, Completed: true } && match.MyScore <= match.TheirScore);
        foreach (var match in spoiled) match.SetScore(1, 0, wasShootout: false);
        bool isStuck = Matches.Exists(match => match is { Stage: CupMatchStage.PlayOff, Open: true, EnemyTeamId: 0 });
        if (isStuck) ProceedToPlayoff(TeamId);
        return isStuck || spoiled.Count > 0;
    }

    private void OpenTournament(int team, bool seen)
    {
        if (rules.GroupLevels.Length == 0) ProceedToPlayoff(team);
        (Matches[0].Open, Matches[0].Seen) = (true, seen);
    }

    /// <summary>Draws the whole knockout, so that the player's path to the final is known from the start.</summary>
    private void ProceedToPlayoff(int team)
    {
        if (Draw(team) is not { } draw) return;
        LastDraw = draw;
        int place = rules.GroupLevels.Length;
        Matches[place].Open = true;
        foreach (int opponent in draw.OpponentsOf(team))
        {
            // The final always has one leg; the trophy follows it.
            for (int leg = 0; leg < rules.Legs && Matches[place].Stage == CupMatchStage.PlayOff; leg++) Matches[place++].EnemyTeamId = opponent;
        }
    }

    private void GoOnAfter(CupMatchProgressNode match)
    {
        GameInfo.Instance.CareerAnim = true;
        ContinueProgress(match.LevelId);
        PlayRestOfGroup();
        if (match.Stage == CupMatchStage.PlayOff && PlayoffStageIsDone) PlayResults.Finished = rules.Won;
        else if (match.Stage == CupMatchStage.Group && GroupStageIsDone && !IsInPlayoff) ProceedToPlayoff(TeamId);
    }

    /// <summary>The first of two legs never decides a tie; the second includes its score.</summary>
    private bool IsPassed(int place)
    {
        var match = Matches[place];
        int leg = match.LevelId == rules.PlayoffLevels[^1] ? 0 : place % rules.Legs;
        int legs = match.LevelId == rules.PlayoffLevels[^1] ? 1 : rules.Legs;
        if (leg < legs - 1) return true;
        if (leg == 0) return match.MyScore > match.TheirScore;
        return match.MyScore + Matches[place - 1].MyScore > match.TheirScore + Matches[place - 1].TheirScore;
    }

    private bool StageIsDone(CupMatchStage stage) => Save != null && Matches.TrueForAll(match => match.Stage != stage || IsDone(match));
}
