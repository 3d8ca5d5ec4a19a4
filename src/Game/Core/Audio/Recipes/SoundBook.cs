using Vantrel.Engine;

namespace Vantrel.Kickvale.Audio;

/// <summary>All sounds of the game by name, each with its length, target loudness and number of takes.</summary>
public static class SoundBook
{
    private sealed record Entry(string Name, double Seconds, double Loudness, int Takes, Func<Terrace, int, Score> Recipe, bool Loops = false);

    private static readonly Entry[] s_entries =
    [
        new("ButtonClick", .16, -27, 3, (_, take) => Buttons.ButtonClick(take)),
        new("PlayClick", 1, -19, 1, (_, _) => Buttons.PlayClick()),
        new("BackButton", .42, -26, 1, (_, _) => Buttons.BackButton()),
        new("OpenTopLeftMenu", .55, -25, 1, (_, _) => Buttons.OpenTopLeftMenu()),
        new("CloseTopLeftMenu", .5, -26, 1, (_, _) => Buttons.CloseTopLeftMenu()),
        new("KickSoft", .311, -32, 5, (_, take) => Pitchside.Kick(.15, take)),
        new("Kick", .43, -29, 5, (_, take) => Pitchside.Kick(.5, take)),
        new("KickHard", .6, -25, 5, (_, take) => Pitchside.Kick(1, take)),
        new("Parry", .4, -24, 3, (_, take) => Pitchside.Parry(take)),
        new("WhistleShort", 1.15, -19, 2, (_, take) => Pitchside.WhistleShort(take)),
        new("WhistleShortLong", 2.9, -18, 1, (_, _) => Pitchside.WhistleShortLong()),

        new("Crowd", Stands.MurmurSeconds, -25, 1, (people, _) => Stands.Murmur(people), Loops: true),
        new("CrowdTalk", Stands.TalkSeconds, -29, 1, (people, _) => Stands.Talk(people), Loops: true),
        new("CrowdTension", Stands.TensionSeconds, -21, 1, (people, _) => Stands.Tension(people), Loops: true),
        new("CrowdShout", 1.9, -26, 7, Stands.Shout),
        new("CrowdOoh", 3.2, -18, 4, Stands.Ooh),
        new("CrowdApplause", 4.4, -21, 3, Stands.Applause),
        new("CrowdWhistles", 3.4, -22, 3, Stands.Whistles),
        new("GoalCheer", 8, -14, 3, Stands.GoalCheer),
        new("GoalAgainst", 7.8, -21.5, 2, Stands.GoalAgainst),
        new("MenuMusic", 76.8, -21, 1, (people, _) => EveningAtTheGround.Compose(people), Loops: true),

        new("PratciseCheckpoint", .95, -20, 3, (_, take) => Progress.PratciseCheckpoint(take)),
        new("PratciseCheckpointFail", .85, -21, 2, (_, take) => Progress.PratciseCheckpointFail(take)),
        new("CrateCharge", 1.1, -22, 1, (_, _) => Pitchside.CrateCharge()),
        new("CrateBlast", 2.4, -15, 2, (_, take) => Pitchside.CrateBlast(take)),
        new("PratciseSuccess", 2.5, -18, 2, (_, take) => Progress.PratciseSuccess(take)),
        new("CareerXpProgress", 1.65, -23, 1, (_, _) => Progress.CareerXpProgress()),
        new("CareerOpenNode", 1.3, -21, 1, (_, _) => Progress.CareerOpenNode()),
        new("AchievementClaim", 1.5, -20, 2, (_, take) => Progress.AchievementClaim(take)),
        new("LevelUpArrows", 1.2, -20, 1, (_, _) => Progress.LevelUpArrows()),
        new("LevelUpShield", 2, -18, 1, (_, _) => Progress.LevelUpShield()),

        new("TrophyRoom", 3.2, -20, 1, (_, _) => Trophies.TrophyRoom()),
        new("RewardStart", 2.2, -21, 1, (_, _) => Trophies.RewardStart()),
        new("RewardStart2", 2, -20, 1, (_, _) => Trophies.RewardStart2()),
        new("RewardStart3", 2.8, -20, 1, (_, _) => Trophies.RewardStart3()),
        new("RewardTap", 3.4, -16, 1, (people, _) => Trophies.RewardTap(people)),
        new("RewardEnd", 1.9, -21, 1, (_, _) => Trophies.RewardEnd()),
        new("TrophyComplete", 2.9, -18, 1, (_, _) => Trophies.TrophyComplete()),
        new("CupFinished", 5.6, -17, 1, (people, _) => Trophies.CupFinished(people)),
    ];

    /// <summary>Responses to buttons and kicks have to be ready immediately; everything else can be generated when it is first played.</summary>
    private static readonly string[] s_atHand =
        ["ButtonClick", "PlayClick", "BackButton", "OpenTopLeftMenu", "CloseTopLeftMenu", "KickSoft", "Kick", "KickHard", "Parry", "WhistleShort", "WhistleShortLong"];

    /// <summary>Freed when no sounds are being generated, and created again when needed.</summary>
    private static readonly WeakLazy<Terrace> s_people = new(static () => new());

    private static int s_unfinished, s_made;

    private static readonly Dictionary<string, AudioClip[]> s_clips = s_entries.ToDictionary(
        entry => entry.Name,
        entry => Enumerable.Range(0, entry.Takes).Select(take =>
            Later(entry.Name, entry.Seconds, entry.Loudness, entry.Loops, people => entry.Recipe(people, take))).ToArray());

    /// <summary>Generated on first use and shared by the whole program. They sound the same on every start.</summary>
    public static IReadOnlyDictionary<string, AudioClip[]> Clips => s_clips;
    public static AudioClip MenuMusic => s_clips["MenuMusic"][0];
    public static AudioClip Crowd => s_clips["Crowd"][0];

    /// <summary>Whether any sound is being generated.</summary>
    public static bool IsBusy => Volatile.Read(ref s_unfinished) > 0;

    /// <summary>A sound that is generated in the background when it is first needed.</summary>
    public static AudioClip Later(string name, double seconds, double loudness, bool loops, Func<Terrace, Score> recipe) =>
        new(name, (float)seconds, loops, clip =>
    {
        Interlocked.Increment(ref s_unfinished);
        var people = s_people.Value;
        Task.Factory.StartNew(() => Make(clip, people), CancellationToken.None, TaskCreationOptions.None, Studio.Hands.TaskScheduler!);

        void Make(AudioClip clip, Terrace people)
        {
            try
            {
                Mastering.Finish(recipe(people).Play(), loudness, clip);
            }
            finally
            {
                Interlocked.Increment(ref s_made);
                // Generating sounds takes ten times their size in memory. A single song in the middle of a match isn't worth a garbage collection.
                if (Interlocked.Decrement(ref s_unfinished) == 0 && Interlocked.Exchange(ref s_made, 0) > 4)
                {
                    GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
                }
            }
        }
    });

    /// <summary>Generates what every scene needs immediately, and frees the one-off sounds of the last scene.</summary>
    public static void BeginScene()
    {
        var sounds = Host.Current.System<SoundSystem>();
        if (!sounds.HasOutput) return;
        foreach (var clip in s_clips.Values.SelectMany(static takes => takes))
        {
            if (!sounds.IsPlaying(clip)) clip.Release();
        }
        MakeWhereHeard(s_atHand);
    }

    /// <summary>Generates sounds in advance, unless the machine has no audio output.</summary>
    public static void MakeWhereHeard(params ReadOnlySpan<string> names)
    {
        if (!Host.Current.System<SoundSystem>().HasOutput) return;
        foreach (string name in names)
        {
            foreach (var clip in s_clips[name]) clip.Prepare();
        }
    }

    /// <summary>Generates one sound immediately.</summary>
    public static void Make(string name)
    {
        var people = s_people.Value;
        var entry = Array.Find(s_entries, e => e.Name == name)!;
        for (int take = 0; take < entry.Takes; take++) Mastering.Finish(entry.Recipe(people, take).Play(), entry.Loudness, s_clips[name][take]);
    }
}
