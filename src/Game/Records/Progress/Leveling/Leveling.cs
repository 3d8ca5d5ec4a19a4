using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The player's experience: a point for each skill level of the basics career that he has completed.</summary>
public sealed class Leveling
{
    private static readonly HostLocal<Leveling> s_instance = new(() => new());

    private Leveling()
    {
        CurrentXp = GameData.GetInt(Core.LevelUpXPCurrent);
        ClaimedXp = GameData.GetInt(Core.LevelUpXPClaimed);
    }

    public static Leveling Instance => s_instance.Value;

    public LevelingSettings Settings => Database.Leveling;
    public int CurrentXp { get; private set; }
    /// <summary>As far as the player has been shown.</summary>
    public int ClaimedXp { get; private set; }
    public int CurrentLevel => Settings.GetLevel(CurrentXp);
    public int ClaimedLevel => Settings.GetLevel(ClaimedXp);
    public bool HasUnclaimedXP => ClaimedXp < CurrentXp;

    /// <summary>The point reaches the disk together with the level that brought it, so it has to come before that is saved.</summary>
    public void AddXp() => GameData.SetInt(Core.LevelUpXPCurrent, ++CurrentXp);

    public void ClaimXp()
    {
        ClaimedXp = CurrentXp;
        GameData.SetInt(Core.LevelUpXPClaimed, ClaimedXp);
    }
}
