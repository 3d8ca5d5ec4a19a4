namespace Vantrel.Engine;

/// <summary>
/// A file that ships with the game is missing or damaged; the message names it. Nothing can replace it, so as soon as this is logged as an
/// error, the game stops and tells the player.
/// </summary>
public sealed class ContentException(string path, string fault, Exception? cause = null) : IOException($"The game's file \"content/{path}\" {fault}", cause)
{
    /// <summary>Its path in the game's folder.</summary>
    public string File => $"content/{path}";

    /// <summary>Finds it among the causes of another failure.</summary>
    public static ContentException? Within(Exception? fault)
    {
        while (fault is not (null or ContentException)) fault = fault.InnerException;
        return (ContentException?)fault;
    }
}
