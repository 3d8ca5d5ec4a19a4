using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>How a player's object is made, dressed and all.</summary>
public sealed record PlayerTemplate(PlayerGeneration Generation, Func<FigureLook, GameObject> Create);
