using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The controller of a match. There is none outside a match scene.</summary>
public partial class Game : GameBase
{
    private static readonly Slot<Game> s_instance = new();

    public static Game? Instance { get => s_instance.Value; protected set => s_instance.Value = value; }

    public GameState State { get; protected set; }
    /// <summary>A factor of every straight-line move.</summary>
    public float BaseSpeed { get; init; } = 1;
    public float BaseAnimSpeed { get; protected set; } = 1;
    public GameSettings? GameSettings { get; init; }
}
