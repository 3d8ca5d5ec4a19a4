namespace Vantrel.Kickvale;

/// <summary>
/// The one table of the game's fixed values: scenes, names of stored values, prices, ids and the numbers of the pitch.
/// Each group stands in a file of its own.
/// </summary>
public static partial class Core;
