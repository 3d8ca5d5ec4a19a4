using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>How the player's team is doing in a season or tournament.</summary>
/// <param name="Stage">The next match or, at the end, how it ended.</param>
/// <param name="Restart">The words on the button that starts another one.</param>
/// <param name="Stats">The figures of its players.</param>
public sealed record TeamRecord(TeamDefinition Team, Text Stage, Text Restart, int Wins, int Draws, int Losses, TeamStats? Stats);
