namespace Vantrel.Window;

/// <summary>Things of a sorted list that are drawn in one go.</summary>
/// <param name="FirstObject">Where their places stand in the data picture.</param>
internal readonly record struct SceneRun(int First, int Count, int FirstObject);
