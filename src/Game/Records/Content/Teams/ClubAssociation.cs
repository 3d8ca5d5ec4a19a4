/*
 * Lists the associations a TeamDefinition can name; Unknown is first and therefore the value when
 * none is given.
 */
namespace Vantrel.Kickvale;

/// <summary>The association of a European club.</summary>
public enum ClubAssociation
{
    Unknown, Spain, England, Germany, Russia, Belgium, Serbia, France, Italy, Ukraine, Netherlands, Turkey,
    Portugal, Greece, Croatia, Austria, CzechRepublic, Hungary, Denmark, Sweden, Switzerland, Scotland, Israel,
}
