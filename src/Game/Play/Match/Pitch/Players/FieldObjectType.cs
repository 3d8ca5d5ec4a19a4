/*
 * Tells pitch objects apart, so that headers go only to field players; an unset type is Unknown.
 */
namespace Vantrel.Kickvale;

public enum FieldObjectType { Unknown, FieldPlayer, Goalkeeper, Ball }
