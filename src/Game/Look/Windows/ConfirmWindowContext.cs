namespace Vantrel.Kickvale.UI;

/// <summary>What the confirmation dialog asks.</summary>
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
}
