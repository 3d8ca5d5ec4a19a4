using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>A panel that is enabled and disabled with its window. Subclasses only move while they are visible.</summary>
public class GameWindowChild : Component;
