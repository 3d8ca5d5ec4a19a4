/*
 * Selects how a map node is drawn and how large it is.
 */
namespace Vantrel.Kickvale;

public enum MapNodeKind { Locked, Open, Current, Completed, Trophy }
