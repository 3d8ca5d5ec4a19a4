using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The arrow under a player that shows where he is going.</summary>
public class Sipka : Component
{
}
