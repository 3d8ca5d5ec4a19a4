/*
 * Selects the test that Condition.Holds applies; Fired takes its default arm.
 */
namespace Vantrel.Engine.Animation;

public enum Comparison { Above, Below, Equal, Different, Fired }
