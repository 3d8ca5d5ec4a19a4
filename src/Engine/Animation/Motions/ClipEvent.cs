namespace Vantrel.Engine.Animation;

/// <summary>Calls the method of that name on the animator's object when the clip has played for so many seconds. The argument, if any, goes with it.</summary>
public sealed record ClipEvent(string Name, float Time, object? Argument = null);
