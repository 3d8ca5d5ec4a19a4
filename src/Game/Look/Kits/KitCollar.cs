/*
 * Lists the collar shapes; Round is zero, hence the default value.
 */
namespace Vantrel.Kickvale;

public enum KitCollar { Round, Vee, Polo }
