namespace Vantrel.Kickvale;

/// <summary>Receives the changes that a finished level made to its cup map, before they are saved.</summary>
public interface IProgressCallbackClient
{
    /// <summary>The level was completed for the first time.</summary>
    void AfterCompleteProgress(BaseCareerDefinition level, GameType type);
    /// <summary>The result qualified the player for the tournament.</summary>
    void AfterContinueProgress(GameType type);
    /// <summary>A completed level was won again.</summary>
    void AfterOpenAlreadyComplete(GameType type);
}
