namespace Vantrel.Kickvale;

/// <summary>The player's progress on the training ground, where each practice unlocks the next.</summary>
public static class TrainingProgress
{
    private static int MaxFinished => GameData.GetInt(Core.MaxFinishedPracticeIDKey);

    /// <summary>Practices won on the career map count too.</summary>
    public static bool IsDone(int pratcise) => pratcise <= MaxFinished
        || (Database.Career.GetCareerByPratcise(pratcise) is { } level
            && ProgressManager.Instance.Get<CareerProgress>().GetProgressById(level.Id, out var node)
            && node.Completed);

    /// <returns>Whether it was finished for the first time.</returns>
    public static bool Finish(int pratcise)
    {
        if (IsDone(pratcise)) return false;
        GameData.SetInt(Core.MaxFinishedPracticeIDKey, pratcise);
        return true;
    }
}
