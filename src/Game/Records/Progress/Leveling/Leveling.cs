using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The player's experience: one point for each completed skill level of the basics career.</summary>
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
    /// <summary>The experience the player has already been shown.</summary>
    public int ClaimedXp { get; private set; }
    public int CurrentLevel => Settings.GetLevel(CurrentXp);
    public int ClaimedLevel => Settings.GetLevel(ClaimedXp);
    public bool HasUnclaimedXP => ClaimedXp < CurrentXp;

    /// <summary>The point is saved together with the level that earned it, so it must be added before that is saved.</summary>
    public void AddXp() => GameData.SetInt(Core.LevelUpXPCurrent, ++CurrentXp);

    public void ClaimXp()
    {
        ClaimedXp = CurrentXp;
        GameData.SetInt(Core.LevelUpXPClaimed, ClaimedXp);
    }
}
