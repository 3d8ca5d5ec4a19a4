namespace Vantrel.Kickvale;

/// <summary>
/// The game's fixed values in one table: scenes, names of stored values,
/// prices, ids and the dimensions of the pitch. Each group has its own file.
/// </summary>
public static partial class Core;
