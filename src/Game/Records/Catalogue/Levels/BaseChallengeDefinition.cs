using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A scored level with its stars.</summary>
public class BaseChallengeDefinition : BaseCareerDefinition
{
    public const int Rank0BaseReward = 80;
    public const int Rank1BaseReward = 160;
    public const int Rank2BaseReward = 240;
    public const int FailBaseReward = 10;

    public LevelChallengeType Type { get; init; }
    /// <summary>Everything the level requires.</summary>
    public LevelChallengeTypeFlag TypeFlag { get; init; }
    public int NumObjectives { get; init; }
    public int NumAttempts { get; init; }
    public LevelChallengeRank[] Ranks { get; init; } = [];

    private PratciseDefinition? Practice => Database.Pratcises.GetPratciseById(PratciseId);

    /// <summary>A game of skill is explained by its practice, wherever it is played.</summary>
    private protected override Text LongText(string keyFormat, int number) => Practice?.DescriptionLong ?? base.LongText(keyFormat, number);
    public override Text LocalizedLongDescriptionSwipe => Practice?.DescriptionLongSwipe ?? LocalizedLongDescription;

    public int NumRanks => Ranks.Length;
    public LevelChallengeRank? GetRank(int index) => index >= 0 && index < Ranks.Length ? Ranks[index] : null;
    public bool HasType(LevelChallengeTypeFlag t) => (TypeFlag & t) == t;

    public static int GetBaseReward(int rank) => rank switch { 0 => Rank0BaseReward, 1 => Rank1BaseReward, 2 => Rank2BaseReward, _ => 0 };

    public static int GetRankScore(BaseChallengeDefinition level, int rank) =>
        level.Ranks[rank].Reward is var reward and not 0 ? reward : GetBaseReward(rank);

    /// <summary>The number of stars a stored reward stands for, or 0. The standard reward of a rank is recognised too.</summary>
    public static int GetRankByScore(BaseChallengeDefinition level, int score)
    {
        for (int i = 0; i < level.NumRanks; i++)
        {
            if (level.Ranks[i].Reward == score || GetBaseReward(i) == score) return i + 1;
        }
        return 0;
    }
}
