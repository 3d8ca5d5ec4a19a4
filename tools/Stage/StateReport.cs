/*
 * Gathers what a running host can tell about itself into one indented JSON string. Of lets each
 * object found by Find.All fill its own dictionary, labels it through NameOf, then adds scene
 * names, clock, on-screen texts and faults. Nothing is kept between calls, so each report is built
 * afresh.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Stage;

/// <summary>The state of a host as JSON: scene, frame, time, what its objects report, and errors.</summary>
internal static class StateReport
{
    /// <summary>
    /// Without the named literals, a NaN or infinite number in a report would make the serialiser
    /// throw.
    /// </summary>
    private static readonly JsonSerializerOptions s_format = new()
    {
        WriteIndented = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        IncludeFields = true,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public static string Of(Host host)
    {
        var objects = new List<object>();
        var telling = new List<IDescribesState>();
        Find.All(telling);
        foreach (var one in telling)
        {
            var state = new Dictionary<string, object?>();
            one.Describe(state);
            // Objects that describe nothing are left out.
            if (state.Count > 0) objects.Add(new { name = NameOf(one), state });
        }
        return JsonSerializer.Serialize(new
        {
            scene = host.Scenes.Active.Name,
            scenes = host.Scenes.Loaded.Skip(1).Select(s => s.Name),
            frame = host.Clock.Frame,
            time = Math.Round(host.Clock.Now, 4),
            objects,
            texts = ScreenText.All(host)
                .Select(t =>
                    new { text = t.Text, x = MathF.Round(t.Box.Left), y = MathF.Round(t.Box.Top), width = MathF.Round(t.Box.Width), height = MathF.Round(t.Box.Height) }),
            faults = host.Faults.Select(f => f.ToString()),
        }, s_format);
    }

    /// <summary>
    /// A component of type Mover on the object Ball becomes "Ball/Mover"; names are labels and may
    /// repeat.
    /// </summary>
    private static string NameOf(IDescribesState one) => one switch
    {
        Component component => $"{component.Object.Name}/{component.GetType().Name}",
        GameObject found => found.Name,
        _ => one.GetType().Name,
    };
}
