using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A team's emblem for use in lists.</summary>
public sealed record TeamLogo(int TeamId, Sprite SmallLogo);
