using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A team's sign for lists.</summary>
public sealed record TeamLogo(int TeamId, Sprite SmallLogo);
