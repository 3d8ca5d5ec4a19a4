namespace Vantrel.Kickvale;

/// <summary>An achievement together with the player's progress, so that a match can count without saving at every step.</summary>
public sealed record AchievementWrapper(AchievementDefinition? Def, AchievementProgressItem? ProgressItem)
{
    /// <summary>Counts one step. Returns whether a stage was finished.</summary>
    public bool Update() => Def != null && ProgressItem?.Count(Def, false, 1) == true;
    public bool UpdateF(float value) => Def != null && ProgressItem?.Count(Def, true, value) == true;

    /// <summary>Resets the current stage. Finished stages stay finished.</summary>
    public void ResetStage()
    {
        if (Def == null || ProgressItem is not { Completed: false } item) return;
        int start = Def.GetValue(Def.FinishedStages(item.CurrentProgress) - 1, true);
        if (start < item.CurrentProgress) item.ResetStageProgress(start);
    }

    /// <summary>Claims the coins of the next finished stage.</summary>
    public bool Claim()
    {
        if (Def == null || ProgressItem is not { } item || !Def.IsClaimable(item.ClaimedProgress, item.CurrentProgress)) return false;
        return item.ClaimProgress(Def.GetValue(Def.FinishedStages(item.ClaimedProgress), true));
    }
}
