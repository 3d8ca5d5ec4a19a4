using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Creates a player's object, complete with kit.</summary>
public sealed record PlayerTemplate(PlayerGeneration Generation, Func<FigureLook, GameObject> Create);
