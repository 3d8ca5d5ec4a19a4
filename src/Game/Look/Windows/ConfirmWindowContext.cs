namespace Vantrel.Kickvale.UI;

/// <summary>The questions that the confirmation dialog can ask.</summary>
public enum ConfirmWindowContext
{
    Unknown,
    Season,
    Tournament,
    QuitGame,
    CopaTeam,
    LoCTeam,
    EuroTeam,
    Customization,
    GDPRConsent,
    DecryptionApology,
    QatarTeam,
    SaveGameFail,
    /// <summary>Tells the oldest <see cref="SaveNotice"/>.</summary>
    SaveNotice,
    /// <summary>The match is not finished yet.</summary>
    LeaveMatch,
    /// <summary>The run is not over yet.</summary>
    LeaveLevel,
}
