using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>The player's experience levels, in order.</summary>
public sealed class LevelingSettings
{
    public LevelInfo[] Levels { get; init; } = [];

    [JsonIgnore] public int MaxLevel => Levels.Length;

    public int GetLevel(int xp) => GetLevelInfoByXp(xp)?.LevelNum ?? 0;
    public LevelInfo? GetLevelInfo(int levelNum) => Array.Find(Levels, level => level.LevelNum == levelNum);

    /// <summary>With more points than all levels need, the player stays in the last one.</summary>
    public LevelInfo? GetLevelInfoByXp(int xp)
    {
        int end = 0;
        return Levels.FirstOrDefault(level => level.XpNeeded > 0 && xp < (end += level.XpNeeded)) ?? Levels.LastOrDefault();
    }

    /// <summary>The points earned within the level.</summary>
    /// <param name="up">Points that exactly complete a level still belong to it, so that its bar is shown full.</param>
    public int GetCurrentLevelXp(int xp, bool up)
    {
        foreach (var level in Levels.Where(level => level.XpNeeded > 0))
        {
            if (xp < level.XpNeeded || up && xp == level.XpNeeded) return xp;
            xp -= level.XpNeeded;
        }
        return Levels.Length == 0 ? 0 : xp;
    }
}
