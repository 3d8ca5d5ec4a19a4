using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>A panel that is switched on and off with its window. Those that derive from it move only while they are seen.</summary>
public class GameWindowChild : Component;
