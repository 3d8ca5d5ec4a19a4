using System.Numerics;
using System.Text.Json.Serialization;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Where everything of a practice level lies and stands, as content/Levels/ tells it.</summary>
public sealed class LevelLayout
{
    /// <summary>As the catalogue of practices calls it.</summary>
    public string Name { get; init; } = "";
    /// <summary>The class with its rules, where that is not named like the layout.</summary>
    public string Script { get; init; } = "";
    /// <summary>Where the coaching bubble points, and where the coaching hand taps, from the middle of the canvas.</summary>
    public float[] Bubble { get; init; } = [0, 0];
    public float[]? Hand { get; init; }
    /// <summary>Numbers and switches of the level's script.</summary>
    public Dictionary<string, float> Values { get; init; } = [];
    public LayoutThing[] Things { get; init; } = [];

    public static LevelLayout Read(string name) => ContentJson.Read<LevelLayout>($"Levels/{name}.json");

    public IEnumerable<LayoutThing> Of(string field) => Things.Where(thing => thing.As == field);

    [JsonIgnore] public IEnumerable<(LayoutThing Thing, Vector3 Place, float Turn)> Placed => Things.SelectMany(thing => thing.Places.Select(place => Settle(thing, place)));

    /// <summary>Where a thing stands on the pitch, whatever it stands on.</summary>
    public (LayoutThing Thing, Vector3 Place, float Turn) Settle(LayoutThing thing, Vector3 place)
    {
        float turn = thing.Turn;
        for (string on = thing.On; on.Length > 0;)
        {
            var below = Things.First(other => other.Name == on);
            place = below.Place + Vector3.Transform(place, Geometry.Yaw(below.Turn));
            turn += below.Turn;
            on = below.On;
        }
        return (thing, place, Geometry.Positive(turn));
    }
}
