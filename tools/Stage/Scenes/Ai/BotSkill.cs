namespace Vantrel.Stage.Scenes.Ai;

/// <summary>How well a bot plays. It always knows what a computer player would do, but may see it too late or play it badly.</summary>
/// <param name="Reaction">
/// Average time between two decisions, in seconds. People need at least 0.2 s to react at all, and about twice as long to choose between several options.
/// </param>
/// <param name="Beside">Maximum steering error, in degrees.</param>
/// <param name="Misjudges">How often it doesn't see the best option.</param>
/// <param name="Mistimes">Maximum error of a kick's power.</param>
/// <param name="Waits">How many seconds before his marker a team-mate has to get the ball.</param>
/// <param name="Places">How often it shoots past the goalkeeper's open side.</param>
/// <param name="Times">How often it waits for an opponent and only then presses the tackle button, instead of holding it on the way.</param>
internal sealed record BotSkill(float Reaction, float Beside, float Misjudges, float Mistimes, float Waits, float Places, float Times)
{
    public static BotSkill Of(string name) => name switch
    {
        "good" => new(0.25f, 2, 0.02f, 0.04f, 0.4f, 1, 0.6f),
        "clumsy" => new(0.5f, 18, 0.4f, 0.25f, 0.1f, 0.2f, 0),
        _ => new(0.4f, 7, 0.2f, 0.12f, 0.25f, 0.6f, 0.3f),
    };
}
