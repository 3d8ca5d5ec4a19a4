using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>How a goal is filmed: what the players must know to stand well in the picture and out of the cameras' way.</summary>
/// <param name="Cameras">All that take part.</param>
/// <param name="Right">The one that shows the joy of a team which defends the right goal.</param>
/// <param name="Left">The same for the left.</param>
public sealed record GoalFilm(IReadOnlyList<GameObject> Cameras, GameObject Right, GameObject Left, bool IsOwnGoal);
