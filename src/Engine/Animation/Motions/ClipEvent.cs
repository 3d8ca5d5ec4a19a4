namespace Vantrel.Engine.Animation;

/// <summary>Calls the method of that name on the animator's object after this many seconds of the clip, with the argument if there is one.</summary>
public sealed record ClipEvent(string Name, float Time, object? Argument = null);
