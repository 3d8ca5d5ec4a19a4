namespace Vantrel.Kickvale;

/// <summary>Learns what a level that was just played has changed on the map of its cup, before that is saved.</summary>
public interface IProgressCallbackClient
{
    /// <summary>The level was completed for the first time.</summary>
    void AfterCompleteProgress(BaseCareerDefinition level, GameType type);
    /// <summary>With this result the player has qualified for the tournament.</summary>
    void AfterContinueProgress(GameType type);
    /// <summary>A completed level was won again.</summary>
    void AfterOpenAlreadyComplete(GameType type);
}
