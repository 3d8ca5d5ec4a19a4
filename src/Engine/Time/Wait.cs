namespace Vantrel.Engine;

/// <summary>What a routine waits for.</summary>
public readonly struct Wait
{
    internal enum Kind { Frame, Seconds, RealSeconds, Until, Nested }

    internal Kind What { get; private init; }
    internal float Length { get; private init; }
    internal object? Target { get; private init; }

    /// <summary>Until the next frame.</summary>
    public static Wait Frame => default;
    /// <summary>Game time: it stands still while the game is on hold.</summary>
    public static Wait Seconds(float seconds) => new() { What = Kind.Seconds, Length = seconds };
    /// <summary>Real time, regardless of the game's time scale.</summary>
    public static Wait RealSeconds(float seconds) => new() { What = Kind.RealSeconds, Length = seconds };
    public static Wait Until(Func<bool> condition) => new() { What = Kind.Until, Target = condition };
    /// <summary>Runs other steps to the end; this routine continues in the frame in which they finish.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new() { What = Kind.Nested, Target = steps };
}
