/*
 * Chooses the light of a stadium; Daylight.At turns it into values.
 */
namespace Vantrel.Kickvale;

public enum TimeOfDay { Day, Evening, Night }
