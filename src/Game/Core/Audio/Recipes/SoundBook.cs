using System.Collections.Concurrent;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Audio;

/// <summary>All sounds of the game by name, each with its length, how loud it is meant to be heard, and its takes.</summary>
public static class SoundBook
{
    private sealed record Entry(string Name, double Seconds, double Loudness, int Takes, Func<Terrace, int, Score> Recipe);

    // In the order in which they are made: what answers a finger is needed first.
    private static readonly Entry[] s_entries =
    [
        new("ButtonClick", .16, -27, 3, (_, take) => Buttons.ButtonClick(take)),
        new("PlayClick", 1, -19, 1, (_, take) => Buttons.PlayClick(take)),
        new("BackButton", .42, -26, 1, (_, take) => Buttons.BackButton(take)),
        new("OpenTopLeftMenu", .55, -25, 1, (_, take) => Buttons.OpenTopLeftMenu(take)),
        new("CloseTopLeftMenu", .5, -26, 1, (_, take) => Buttons.CloseTopLeftMenu(take)),
        new("KickSoft", .311, -26, 3, (_, take) => Pitchside.Kick(.15, take)),
        new("Kick", .43, -22, 3, (_, take) => Pitchside.Kick(.5, take)),
        new("KickHard", .6, -18, 3, (_, take) => Pitchside.Kick(1, take)),
        new("WhistleShort", 1.15, -19, 2, (_, take) => Pitchside.WhistleShort(take)),
        new("WhistleShortLong", 2.9, -18, 1, (_, take) => Pitchside.WhistleShortLong(take)),
        new("Crowd", 38.4, -25, 1, (people, _) => Stands.Crowd(people)),
        new("MenuMusic", 76.8, -21, 1, (people, _) => EveningAtTheGround.Compose(people)),
        new("GoalCheer", 6.6, -14, 3, Stands.GoalCheer),

        new("PratciseCheckpoint", .95, -20, 3, (_, take) => Progress.PratciseCheckpoint(take)),
        new("PratciseCheckpointFail", .85, -21, 2, (_, take) => Progress.PratciseCheckpointFail(take)),
        new("PratciseSuccess", 2.5, -18, 2, (_, take) => Progress.PratciseSuccess(take)),
        new("CareerXpProgress", 1.65, -23, 1, (_, take) => Progress.CareerXpProgress(take)),
        new("CareerOpenNode", 1.3, -21, 1, (_, take) => Progress.CareerOpenNode(take)),
        new("AchievementClaim", 1.5, -20, 2, (_, take) => Progress.AchievementClaim(take)),
        new("LevelUpArrows", 1.2, -20, 1, (_, take) => Progress.LevelUpArrows(take)),
        new("LevelUpShield", 2, -18, 1, (_, take) => Progress.LevelUpShield(take)),

        new("TrophyRoom", 3.2, -20, 1, (_, take) => Trophies.TrophyRoom(take)),
        new("RewardStart", 2.2, -21, 1, (_, take) => Trophies.RewardStart(take)),
        new("RewardStart2", 2, -20, 1, (_, take) => Trophies.RewardStart2(take)),
        new("RewardStart3", 2.8, -20, 1, (_, take) => Trophies.RewardStart3(take)),
        new("RewardTap", 3.4, -16, 1, Trophies.RewardTap),
        new("RewardEnd", 1.9, -21, 1, (_, take) => Trophies.RewardEnd(take)),
        new("TrophyComplete", 2.9, -18, 1, (_, take) => Trophies.TrophyComplete(take)),
        new("CupFinished", 5.6, -17, 1, Trophies.CupFinished),
    ];

    private static readonly Dictionary<string, AudioClip[]> s_clips = s_entries.ToDictionary(
        entry => entry.Name,
        entry => Enumerable.Range(0, entry.Takes).Select(take => new AudioClip(entry.Name, (float)entry.Seconds, loops: entry.Name is "MenuMusic" or "Crowd")).ToArray());

    private static readonly Lazy<Task> s_making = new(() => Task.Run(MakeAll));

    public static IReadOnlyDictionary<string, AudioClip[]> Clips => s_clips;
    public static AudioClip MenuMusic => s_clips["MenuMusic"][0];
    public static AudioClip Crowd => s_clips["Crowd"][0];

    /// <summary>Makes all sounds in the background, once for the whole program. They are the same on every start.</summary>
    public static Task Make() => s_making.Value;

    /// <summary>A machine without a loudspeaker is spared the work.</summary>
    public static void MakeWhereHeard()
    {
        if (Host.Current.System<SoundSystem>().IsHeard) Make();
    }

    /// <summary>Makes one sound at once.</summary>
    public static void Make(string name)
    {
        var people = new Terrace();
        var entry = Array.Find(s_entries, e => e.Name == name)!;
        for (int take = 0; take < entry.Takes; take++) Make(entry, people, take);
    }

    private static void MakeAll()
    {
        var people = new Terrace();
        var takes = from entry in s_entries from take in Enumerable.Range(0, entry.Takes) select (entry, take);
        Parallel.ForEach(Partitioner.Create(takes, EnumerablePartitionerOptions.NoBuffering), Studio.Hands, job => Make(job.entry, people, job.take));
        // Ten times the size of the sounds was needed to make them.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    private static void Make(Entry entry, Terrace people, int take) =>
        Mastering.Finish(entry.Recipe(people, take).Play(), entry.Loudness, s_clips[entry.Name][take]);
}
