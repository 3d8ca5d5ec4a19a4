namespace Vantrel.Kickvale;

/// <summary>How far the player has come on the training ground, where one practice opens the next.</summary>
public static class TrainingProgress
{
    private static int MaxFinished => GameData.GetInt(Core.MaxFinishedPracticeIDKey);

    /// <summary>Also what was won on the map of the career counts.</summary>
    public static bool IsDone(int pratcise) => pratcise <= MaxFinished
        || (Database.Career.GetCareerByPratcise(pratcise) is { } level && ProgressManager.Instance.Get<CareerProgress>().GetProgressById(level.Id, out var node) && node.Completed);

    /// <returns>Whether it was finished for the first time.</returns>
    public static bool Finish(int pratcise)
    {
        if (IsDone(pratcise)) return false;
        GameData.SetInt(Core.MaxFinishedPracticeIDKey, pratcise);
        return true;
    }
}
