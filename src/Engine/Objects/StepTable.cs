/*
 * Finds by reflection which step methods a component class overrides, and caches the flags per
 * type.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Vantrel.Engine;

/// <summary>Stores which steps each class overrides, so that thousands of components without any cost nothing.</summary>
internal static class StepTable
{
    private static readonly ConcurrentDictionary<Type, StepFlags> s_known = new();

    /// <summary>
    /// A class that overrides only OnStart and OnFrame gets 1 | 4 = 5.
    /// </summary>
    public static StepFlags Of(Type type) => s_known.GetOrAdd(type, static t =>
        Has(t, nameof(Component.OnStart), StepFlags.Start) | Has(t, nameof(Component.OnPhysicsStep), StepFlags.Physics)
        | Has(t, nameof(Component.OnFrame), StepFlags.Frame) | Has(t, nameof(Component.OnAnimate), StepFlags.Animate)
        | Has(t, nameof(Component.OnLateFrame), StepFlags.Late));

    private static StepFlags Has(Type type, string method, StepFlags flag)
    {
        // This finds the most derived version, so an override inherited from a class below
        // Component counts too.
        var found = type.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, Type.EmptyTypes);
        return found!.DeclaringType == typeof(Component) ? StepFlags.None : flag;
    }
}
