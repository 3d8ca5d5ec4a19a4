using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>How a goal is filmed: what is needed to place the players well in view without blocking the cameras.</summary>
/// <param name="Cameras">All cameras involved.</param>
/// <param name="Right">The camera on the celebration of a team that defends the right goal.</param>
/// <param name="Left">The same for the left goal.</param>
/// <param name="BeforeScorer">Offset of the camera that runs in front of the scorer; null if there is none.</param>
public sealed record GoalFilm(IReadOnlyList<GameObject> Cameras, GameObject Right, GameObject Left, bool IsOwnGoal, Vector3? BeforeScorer = null);
