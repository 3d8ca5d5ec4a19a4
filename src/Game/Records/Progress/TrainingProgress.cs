namespace Vantrel.Kickvale;

/// <summary>The player's progress on the training ground, where each practice unlocks the next.</summary>
public static class TrainingProgress
{
    /// <summary>Practices won on the career map count too.</summary>
    public static bool IsDone(int pratcise) => GameData.GetInt(KeyOf(pratcise)) > 0
        // Older versions only saved the last one.
        || pratcise <= GameData.GetInt(Core.MaxFinishedPracticeIDKey)
        || (Database.Career.GetCareerByPratcise(pratcise) is { } level
            && ProgressManager.Instance.Get<CareerProgress>().GetProgressById(level.Id, out var node)
            && node.Completed);

    /// <returns>Whether it was finished for the first time.</returns>
    public static bool Finish(int pratcise)
    {
        if (IsDone(pratcise)) return false;
        GameData.SetInt(KeyOf(pratcise), 1);
        return true;
    }

    private static string KeyOf(int pratcise) => $"{Core.FinishedPracticeKey}{pratcise}";
}
