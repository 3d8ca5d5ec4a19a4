using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The marks of tackler and tackled under a player.</summary>
public class TackleIndicators : Component
{
}
