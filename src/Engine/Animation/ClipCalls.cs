/*
 * Turns each clip event of a state machine into a parameterless delegate, so that firing it later
 * takes only a lookup and a call. Bind asks Find for each event, and Find tries the components
 * before the object itself. The methods found by reflection are cached per type and shared by all
 * animators. Events without a method are collected and reported together in one exception.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Vantrel.Engine.Animation;

/// <summary>Binds clip events to the methods they name, on an object or one of its components.</summary>
internal static class ClipCalls
{
    private const BindingFlags Reach = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Whether the event has an argument is part of the key because it changes which overload fits.
    /// A null result is cached too, so a type without the method isn't searched again.
    /// </summary>
    private static readonly ConcurrentDictionary<(Type, string, bool), MethodInfo?> s_methods = new();

    /// <exception cref="InvalidOperationException">An event names a method that doesn't exist.</exception>
    public static Dictionary<ClipEvent, Action> Bind(StateMachine machine, GameObject receiver)
    {
        var calls = new Dictionary<ClipEvent, Action>();
        var missing = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var call in machine.Motions.SelectMany(m => m.Events))
        {
            if (Find(call, receiver) is { } action) calls[call] = action;
            else missing.Add(call.Name);
        }
        if (missing.Count > 0)
        {
            throw new InvalidOperationException($"\"{receiver.Name}\" has no method for these events of its clips: {string.Join(", ", missing)}.");
        }
        return calls;
    }

    private static Action? Find(ClipEvent call, GameObject receiver)
    {
        foreach (var component in receiver.Components)
        {
            if (Bind(call, component) is { } action) return action;
        }
        return Bind(call, receiver);
    }

    private static Action? Bind(ClipEvent call, object target)
    {
        var method = s_methods.GetOrAdd((target.GetType(), call.Name, call.Argument != null), static key => Fitting(key.Item1, key.Item2, key.Item3));
        if (method == null) return null;
        var parameters = method.GetParameters();
        if (parameters.Length == 0) return method.CreateDelegate<Action>(target);
        // An argument that can't be converted throws here, while binding, not when the event
        // fires. Without an argument, Fitting has only let through a parameter that has a default
        // value.
        object? argument = call.Argument is { } given
            ? Convert.ChangeType(given, parameters[0].ParameterType, CultureInfo.InvariantCulture)
            : parameters[0].DefaultValue;
        // The parameter type is only known at run time, so With is made for it by reflection once;
        // the delegate it returns calls the method directly.
        return (Action)typeof(ClipCalls).GetMethod(nameof(With), BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(parameters[0].ParameterType).Invoke(null, [method, target, argument])!;
    }

    private static Action With<T>(MethodInfo method, object target, T argument)
    {
        var call = method.CreateDelegate<Action<T>>(target);
        return () => call(argument);
    }

    // A method that takes the event's argument, or one without parameters.
    private static MethodInfo? Fitting(Type type, string name, bool hasArgument)
    {
        MethodInfo? plain = null, taking = null;
        // Goes up type by type because reflection on a derived type leaves out the private methods
        // of its bases. With ??= the most derived match wins.
        for (var at = type; at != null && at != typeof(object); at = at.BaseType)
        {
            foreach (var method in at.GetMethods(Reach | BindingFlags.DeclaredOnly))
            {
                if (method.Name != name || method.ReturnType != typeof(void)) continue;
                var parameters = method.GetParameters();
                if (parameters.Length == 0) plain ??= method;
                else if (parameters.Length == 1 && (hasArgument || parameters[0].HasDefaultValue)) taking ??= method;
            }
        }
        // An event with an argument can fall back to a method without parameters, and the argument
        // is then dropped.
        return hasArgument ? taking ?? plain : plain ?? taking;
    }
}
