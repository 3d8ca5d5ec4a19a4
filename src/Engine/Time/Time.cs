namespace Vantrel.Engine;

/// <summary>The time of the current host.</summary>
public static class Time
{
    private static Clock Clock => Host.Current.Clock;

    public static float Delta => Clock.Delta;
    public static float UnscaledDelta => Clock.FrameLength;
    /// <summary>Seconds of game time since the start.</summary>
    public static float Now => (float)Clock.Now;
    public static float UnscaledNow => (float)Clock.UnscaledNow;
    public static int Frame => Clock.Frame;
    public static float Scale { get => Clock.Scale; set => Clock.Scale = value; }
    public static bool IsHeld => Clock.IsHeld;
    public static float PhysicsStep { get => Clock.PhysicsStep; set => Clock.PhysicsStep = value; }

    /// <summary>Game time stands still while any hold is active; frames, UI and input continue.</summary>
    public static TimeHold Hold(LiveObject owner) => Clock.Hold(owner);

    /// <summary>Calendar time, for anything that continues while the game is closed.</summary>
    public static DateTimeOffset Utc => Host.Current.Calendar.GetUtcNow();
    public static DateTimeOffset Local => Host.Current.Calendar.GetLocalNow();
}
