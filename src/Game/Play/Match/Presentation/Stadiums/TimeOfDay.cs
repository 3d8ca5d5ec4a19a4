/*
 * Names the light settings that Daylight.At turns into a Daylight.
 */
namespace Vantrel.Kickvale;

public enum TimeOfDay { Day, Afternoon, Evening, Night, Rain, Snow }
