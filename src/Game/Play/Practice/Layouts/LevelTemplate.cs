using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Finds the rules of a practice by name, and places its layout on the pitch.</summary>
public static class LevelTemplate
{
    /// <summary>Some layouts use the rules of another one, played from the other side.</summary>
    private static Type? ScriptOf(LevelLayout layout) =>
        typeof(PratciseData).Assembly.GetType($"{typeof(PratciseData).Namespace}.{(layout.Script.Length > 0 ? layout.Script : layout.Name)}");

    /// <summary>Whether the game has a layout with rules for it.</summary>
    public static bool CanPlace(PratciseDefinition practice) =>
        practice.Data.Length > 0 && Content.Exists($"Levels/{practice.Data}.json") && ScriptOf(LevelLayout.Read(practice.Data)) is { IsAbstract: false };

    public static PratciseData Place(PratciseDefinition practice)
    {
        var layout = LevelLayout.Read(practice.Data);
        var script = ScriptOf(layout) ?? throw new InvalidDataException($"There is no class with the rules of {practice.Data}.");
        var ground = new LevelGround(layout);
        var level = (PratciseData)Activator.CreateInstance(script)!;
        level.Ground = ground;
        foreach (var zone in ground.Zones()) zone.Parent = level;
        ground.Root.Add(level);
        Tree.Place(ground.Root);
        return level;
    }
}
