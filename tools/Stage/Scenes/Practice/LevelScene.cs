/*
 * Turns the settings into the game that GameInfo should start, and then creates the practice scene
 * for it. Choose must run before PracticeScene.Create, and LessonsScene relies on the same order.
 * A practice with a "kind" takes a detour through Rank, which puts a made-up daily challenge into
 * the database and returns its id.
 */
using System.Globalization;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Practice;

/// <summary>
/// A level as the player gets it. --set id=4 plays a career node, --set practice=28 any practice, --set mode=DailyChallenge --set id=3
/// a challenge; kind=Time, Score or Attempts ranks a practice as a challenge. --set new=1 greets a complete beginner.
/// </summary>
public sealed class LevelScene : IStageScene
{
    public string Name => "level";

    public GameObject Build(StageOptions options)
    {
        Choose(options);
        return PracticeScene.Create();
    }

    public static void Choose(StageOptions options)
    {
        // Mode and id are parsed even if "practice" is set later on, so an invalid one throws in
        // either case.
        var mode = Enum.Parse<GameType>(options.Get("mode", "Pratcise"), ignoreCase: true);
        int id = int.Parse(options.Get("id", "1"), CultureInfo.InvariantCulture);
        // With new=1 the preference is left as it is stored.
        if (options.Get("new", 0) == 0) Host.Current.Storage.Preferences.SetInt("pratciseFirstRun", 1);
        var info = GameInfo.Instance;
        info.ResetGame();
        // A practice takes precedence over mode and id. Get returns a float here, hence the casts
        // to int.
        if (options.Get("practice", 0) is > 0 and var practice)
        {
            if (options.Get("kind", "") is { Length: > 0 } kind)
            {
                // Unlike the mode, the kind must match in upper and lower case: "Time" is found,
                // "time" throws.
                info.SetChallengeGame(Rank((int)practice, Enum.Parse<LevelChallengeType>(kind)), SpecialMode.None);
            }
            else
            {
                info.SetTrainingGame((int)practice);
            }
            return;
        }
        switch (mode)
        {
            case GameType.DailyChallenge: info.SetChallengeGame(id, SpecialMode.None); break;
            case GameType.Copa: info.SetCopaGame(id); break;
            case GameType.Euro: info.SetEuroGame(id); break;
            case GameType.Qatar: info.SetQatarGame(id); break;
            case GameType.LoC: info.SetLoCGame(id); break;
            // Career nodes, and also any mode without a case of its own.
            default: info.SetPratciseGame(id); break;
        }
    }

    /// <summary>The first daily challenge, ranked differently from the catalogue.</summary>
    private static int Rank(int practice, LevelChallengeType kind)
    {
        const int tries = 5, hits = 3;
        // Thresholds from the lowest rank to the highest. Times fall because shorter is better;
        // scores and goals rise.
        int[] ranks = kind switch { LevelChallengeType.Time => [90, 60, 40], LevelChallengeType.Score => [250, 750, 1500], _ => [1, 2, 3] };
        bool isTime = kind == LevelChallengeType.Time;
        var level = new DailyChallengeDefinition
        {
            Id = 1,
            PratciseId = practice,
            IsLocalized = true,
            StadiumId = 1,
            Title = $"pratcise_{practice}_title",
            Type = kind,
            TypeFlag = kind switch
            {
                LevelChallengeType.Time => LevelChallengeTypeFlag.Time | LevelChallengeTypeFlag.Objectives,
                LevelChallengeType.Score => LevelChallengeTypeFlag.Score | LevelChallengeTypeFlag.Attempts,
                _ => LevelChallengeTypeFlag.Attempts | LevelChallengeTypeFlag.Goals,
            },
            NumObjectives = isTime ? hits : 0,
            NumAttempts = isTime ? 0 : tries,
            Ranks = [.. ranks.Select(rank => new LevelChallengeRank { ButtonThreshold = rank })],
        };
        // Replaces the whole list of daily challenges, so the returned id can only mean this
        // level. The change stays in Database.All after the call.
        Database.All = Database.All with { DailyChallenges = new() { Levels = [level] } };
        return level.Id;
    }
}
