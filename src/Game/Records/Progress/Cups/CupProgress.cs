using System.Diagnostics.CodeAnalysis;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// The player's progress in a cup: levels that earn stars, then, with enough of them, a tournament with a team of the player's choice.
/// All four cups share this class; their differences are in <see cref="CupRules"/>.
/// </summary>
public abstract partial class CupProgress(CupRules rules)
    : GameModeProgress<CupProgressNode, CupProgressSave>(rules.SaveFileName, rules.ProgressIndexKey, rules.Version)
{
    private const int StarsPerLevel = 3;

    public CupRules Rules => rules;

    /// <summary>The player's progress in a cup; null for all other kinds of games.</summary>
    public static CupProgress? Of(GameType game) => game switch
    {
        GameType.Copa => ProgressManager.Instance.Get<CopaProgress>(),
        GameType.LoC => ProgressManager.Instance.Get<LoCProgress>(),
        GameType.Euro => ProgressManager.Instance.Get<EuroProgress>(),
        GameType.Qatar => ProgressManager.Instance.Get<QatarProgress>(),
        _ => null,
    };

    /// <summary>The player's team in the tournament, 0 until one is chosen.</summary>
    public int TeamId => GameData.GetInt(rules.TeamKey);

    protected override string TeamKey => rules.TeamKey;
    private static Preferences Notes => Host.Current.Storage.Preferences;
    private List<CupProgressNode> Nodes => Save?.Nodes ?? [];
    private List<CupMatchProgressNode> Matches => Save?.MatchNodes ?? [];

    /// <summary>Starts a new edition, without a team and with one level open.</summary>
    public override void Create()
    {
        base.Create();
        Save!.Nodes = [.. rules.QualifyingLevels.Select((id, i) => new CupProgressNode { LevelId = id, Open = i == 0 })];
        GameData.SetInt(rules.TeamKey, 0);
        LayOutMatches(0);
    }

    /// <summary>A new edition, which the player is told about.</summary>
    protected override void Upgrade()
    {
        Create();
        SaveNotices.Current.Add(new($"gamemode_{rules.Key}", "gamemode_progress_reset"));
    }

    public override bool GetProgressById(int id, [NotNullWhen(true)] out CupProgressNode? node)
    {
        node = Nodes.Find(level => level.LevelId == id) ?? Matches.Find(match => match.LevelId == id);
        return node != null;
    }

    public override IEnumerable<int> NextNodeIds(int current) =>
        rules.Levels().Where(level => current > 0 && level.PreviousNode == current && level.Id != current).Select(level => level.Id);

    // ---- Stars -----------------------------------------------------------------------------------------------------

    public int MaxStars => StarsPerLevel * rules.Levels().Count(level => level.NodeType == CupNodeType.NormalMode);
    public int TotalStars => Nodes.Where(IsDone).Sum(node => node.Stars);
    public bool HasEnoughStars => TotalStars >= rules.StarsToQualify;

    public CupProgressNode? QualifyNode => NodeOf(CupNodeType.QualifyFinal);
    public bool IsQualified => QualifyNode is { Open: true, Completed: true };
    public bool CanQualify => QualifyNode is { Open: true } && HasEnoughStars;
    /// <summary>All levels are completed, but there are not enough stars.</summary>
    public bool OpenButCantQualify => QualifyNode is { Open: true, Completed: false };

    /// <summary>Records a run of a level and what the map should animate. Opens the tournament once there are enough stars.</summary>
    /// <param name="points">The reward of the best star reached in the run.</param>
    /// <param name="oldStars">The level's stars before the run.</param>
    /// <returns>Whether the level was completed for the first time.</returns>
    public bool CompleteProgress(CupDefinition level, bool win, int points, IProgressCallbackClient? client, out int oldStars)
    {
        oldStars = 0;
        if (!GetProgressById(level.Id, out var node) || !node.Open) return false;
        bool isFirst = !node.Completed;
        int stars = BaseChallengeDefinition.GetRankByScore(level, points);
        oldStars = node.Stars;
        if (!isFirst && win) client?.AfterOpenAlreadyComplete(rules.Game);
        if (isFirst ? !win : stars <= oldStars) return false;

        using (ProgressManager.Instance.Together())
        {
            var answer = GameInfo.Instance;
            node.Completed = true;
            answer.WasQualified = IsQualified;
            (answer.OldStars, answer.NewStars) = (oldStars, stars);
            node.Stars = stars;
            CountStars();
            if (isFirst)
            {
                ContinueProgress(level.Id);
                answer.CareerAnim = true;
                client?.AfterCompleteProgress(level, rules.Game);
            }
            else answer.NodeUpdate = true;

            if (!IsQualified && CanQualify) Qualify(client);
            SaveProgress();
        }
        return isFirst;
    }

    private void CountStars()
    {
        if (TotalStars >= MaxStars) ProgressManager.Instance.Get<AchievementProgress>().UpdateAchievementProgress(rules.AllStarsAchievement);
    }

    private void Qualify(IProgressCallbackClient? client)
    {
        QualifyNode!.Completed = true;
        if (TeamId > 0) OpenTournament(TeamId, seen: false);
        client?.AfterContinueProgress(rules.Game);
    }

    private CupProgressNode? NodeOf(CupNodeType type) =>
        rules.Levels().FirstOrDefault(level => level.NodeType == type) is { } level && GetProgressById(level.Id, out var node) ? node : null;

    private static bool IsDone(CupProgressNode node) => node is { Open: true, Completed: true };
}
