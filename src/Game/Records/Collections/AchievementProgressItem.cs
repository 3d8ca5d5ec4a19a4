using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>The player's progress in one achievement.</summary>
public sealed class AchievementProgressItem
{
    public int Id { get; set; }
    /// <summary>The last stage is finished; nothing is counted any more.</summary>
    public bool Completed { get; set; }
    public int CurrentProgress { get; set; }
    /// <summary>The end of the last stage whose coins were claimed.</summary>
    public int ClaimedProgress { get; set; }
    /// <summary>The end of the last stage the player has been notified of.</summary>
    public int SeenProgress { get; set; }
    /// <summary>Counts distances; its integer part is the progress.</summary>
    [JsonPropertyName("fCurrentProgress")] public float FractionalProgress { get; set; }

    /// <summary>Adds to the count, up to the end of the last stage. Returns whether a stage was finished.</summary>
    public bool Count(AchievementDefinition def, bool isFloat, float value)
    {
        if (Completed || !float.IsFinite(value)) return false;
        int before = def.FinishedStages(CurrentProgress);
        if (isFloat) CurrentProgress = (int)(FractionalProgress += value);
        else CurrentProgress++;
        int finished = def.FinishedStages(CurrentProgress);
        if (finished > 0 && finished == def.TotalStages)
        {
            Completed = true;
            CurrentProgress = def.GetValue(def.MaxStage, true);
        }
        return finished > before;
    }

    /// <param name="claimed">The count up to which coins are claimed; everything counted so far if negative.</param>
    public bool ClaimProgress(int claimed)
    {
        if (CurrentProgress == ClaimedProgress) return false;
        ClaimedProgress = claimed < 0 ? CurrentProgress : claimed;
        return true;
    }

    /// <summary>Restarts the stage that follows the given end of the previous one.</summary>
    public bool ResetStageProgress(int prevStageProgress)
    {
        int start = prevStageProgress < CurrentProgress ? prevStageProgress : Math.Min(ClaimedProgress, CurrentProgress);
        if (start == CurrentProgress) return false;
        (CurrentProgress, FractionalProgress) = (start, start);
        return true;
    }
}
