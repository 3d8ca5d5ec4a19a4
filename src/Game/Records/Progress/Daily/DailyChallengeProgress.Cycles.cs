using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The start and end of a cycle, and their effect on the ladder.</summary>
public sealed partial class DailyChallengeProgress
{
    public const int CycleTimeoutMinutes = 1440, MaxRound = 5;
    /// <summary>Number of cycles the rivals of each higher division have already played when the player arrives.</summary>
    private const int AiHeadStartCycles = 1;

    /// <summary>The challenges of three cycles, used in rotation.</summary>
    internal static int[][] Rotation { get; } = [[12, 10, 8, 5, 7], [2, 3, 13, 9, 15], [4, 11, 1, 6, 14]];

    private static readonly Dictionary<SpecialMode, int> s_unlocked = new()
    {
        [SpecialMode.MaxPower] = Core.AchievementDailyChallengeThunderKicksId,
        [SpecialMode.RandomPower] = Core.AchievementDailyChallengeCrazyPowerId,
        [SpecialMode.BouncyBall] = Core.AchievementDailyChallengeBouncyBallId,
        [SpecialMode.NoGoalies] = Core.AchievementDailyChallengeZeroDefenceId,
        [SpecialMode.FastPlayers] = Core.AchievementDailyChallengeUltraRushId,
    };

    /// <summary>Awarded for each promotion.</summary>
    private static readonly int[] s_promotions =
    [
        Core.AchievementDailyChallengeSilverId, Core.AchievementDailyChallengeGoldId, Core.AchievementDailyChallengePlatinumId,
        Core.AchievementDailyChallengeDiamondId,
    ];

    private static AchievementProgress Achievements => ProgressManager.Instance.Get<AchievementProgress>();
    private static CareerProgress Career => ProgressManager.Instance.Get<CareerProgress>();

    private static DateTimeOffset NewCycleTimeout() => Time.Utc.AddMinutes(CycleTimeoutMinutes);

    /// <summary>Called with the player's name: starts the first cycle and the lowest ladder.</summary>
    public bool Begin(string name)
    {
        if (name.Length == 0) return false;
        if (Save == null) Create();
        Save!.PlayerName = name;
        CreateCycle(doubleRewards: false, division: 0);
        CreateLadder();
        Achievements.UpdateAchievementProgress(Core.AchievementDailyChallengeProfileId);
        return SaveProgress();
    }

    /// <summary>
    /// Ends the cycle and starts the next. A player who has won all challenges and leads the ladder wins the division's trophy and is
    /// promoted; if a rival leads, he is replaced by a new one. Nobody leaves the highest division.
    /// </summary>
    /// <param name="doubleRewards">The player paid for the next cycle.</param>
    public bool EndCycle(bool doubleRewards, out CycleResult turn)
    {
        turn = default;
        if (Save is not { Ladder: { } ladder } || ladder.GetPcPlayer() is not { } player) return false;
        using var together = ProgressManager.Instance.Together();
        // Nothing was played for a whole day.
        if (CycleTimeout.Left < -DayEnd.Day) Achievements.ResetAchievementStageProgress(Core.AchievementGeneralDailyChallengeConsecutiveId);
        int division = ladder.CurrentDivision;
        bool hasPlayedAll = player.RoundNum >= MaxRound, leads = hasPlayedAll && ladder.GetItem(0) == player;
        int trophy = leads ? ClaimTrophy(division) : 0;
        bool isHighest = division == DailyChallengeProgressLadder.MaxDivision, goesUp = leads && !isHighest;

        if (goesUp) Achievements.UpdateAchievementProgress(s_promotions[ladder.NextDivision() - 1]);
        else if (hasPlayedAll && !isHighest)
        {
            ladder.PromoteFirst();
            ladder.AddRivals(1);
            ladder.Sort();
        }
        ladder.ResetRounds();
        // After the last special match any of them may be drawn.
        CreateCycle(doubleRewards, isHighest && IsUnlocked(division) ? -1 : ladder.CurrentDivision);
        if (goesUp) CreateLadder();
        SaveProgress();
        turn = new(division, ladder.CurrentDivision, trophy);
        return true;
    }

    /// <summary>Awards the division's trophy, which also unlocks the rule of the cycle's special match everywhere.</summary>
    /// <returns>0 if the player already has it.</returns>
    public int ClaimTrophy(int division)
    {
        using var together = ProgressManager.Instance.Together();
        if (Database.Trophies.GetTrophyByChallengeDivision(division) is not { ID: > 0 } trophy || !Career.AddAndCompleteNode(trophy.CareerId)) return 0;
        if (Database.DailyChallenges.GetSpecialModeById(Save?.Cycle?.SpecialMode?.LevelId ?? 0) is { ModeType: not SpecialMode.None } mode)
        {
            if (Career.GetProgressById(mode.UniqueID, out var node)) node.Open = true;
            else Career.SetProgress(mode.UniqueID, new() { Open = true });
            Achievements.UpdateAchievementProgress(s_unlocked[mode.ModeType]);
        }
        Achievements.UpdateAchievementProgress(trophy.AchievementId);
        Career.SaveProgress();
        return trophy.ID;
    }

    private static bool IsUnlocked(int division) =>
        Database.DailyChallenges.SpecialModeByDivision(division) is { } mode && Career.IsSpecialModeOpen(mode.ModeType);

    /// <param name="division">Only special matches of this division; -1 for any.</param>
    private void CreateCycle(bool doubleRewards, int division)
    {
        Save!.DoubleRewards = doubleRewards;
        Save.CycleNum++;
        CycleTimeout.At = NewCycleTimeout();
        if (doubleRewards) Achievements.UpdateAchievementProgress(Core.AchievementDailyChallengeDoubleBonusId);
        Host.Current.Services.Analytics.Send("challenge_cycle_start", ("cycle_num", Save.CycleNum),
            ("division", Save.Ladder?.CurrentDivision ?? 0), ("double_rewards", doubleRewards));

        Save.Cycle = new(Rotation[Save.CycleNum % Rotation.Length]);
        var modes = Database.DailyChallenges.SpecialModesByDivision(division).ToArray();
        if (modes.Length == 0) modes = Database.DailyChallenges.SpecialModes;
        if (modes.Length > 0) Save.Cycle.SpecialMode = new() { LevelId = Chance.Pick(modes).Id };
    }

    /// <summary>Fills the division's ladder. Above the lowest division the rivals have a head start.</summary>
    private void CreateLadder()
    {
        const int rivals = DailyChallengeProgressLadder.NumPlayers - 1;
        var ladder = Save!.Ladder = new() { CurrentDivision = Save.Ladder?.CurrentDivision ?? 0 };
        ladder.AddRivals(rivals, Save.PlayerName);
        for (int cycles = AiHeadStartCycles * ladder.CurrentDivision; cycles > 0; cycles--)
        {
            // One extra rival, because the best one leaves after each cycle.
            ladder.AddRivals(1, Save.PlayerName);
            for (int round = 1; round <= MaxRound; round++) PlayRound(round);
            ladder.Sort();
            ladder.PromoteFirst();
            ladder.ResetRounds();
        }
        ladder.AddPlayer(Save.PlayerName);
        PlayRound(1);
        ladder.Sort();
    }
}
