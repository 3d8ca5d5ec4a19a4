using System.Numerics;
using System.Text.Json.Serialization;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The positions of everything in a practice level, as defined in content/Levels/.</summary>
public sealed class LevelLayout
{
    /// <summary>Its name in the catalogue of practices.</summary>
    public string Name { get; init; } = "";
    /// <summary>The class with its rules, if it isn't named after the layout.</summary>
    public string Script { get; init; } = "";
    /// <summary>Where the coaching bubble points, relative to the centre of the canvas.</summary>
    public float[] Bubble { get; init; } = [0, 0];
    /// <summary>Who has the ball at the start if it has no place of its own. "Spot" for a level without a ball.</summary>
    public ThingKind Ball { get; init; } = ThingKind.Player;
    /// <summary>The field with the things to hit, for levels in which their kind doesn't show that.</summary>
    public string Aim { get; init; } = "";
    /// <summary>For levels that are hard to see in some weathers.</summary>
    public WeatherType? Weather { get; init; }
    /// <summary>Numbers and switches for the level's script.</summary>
    public Dictionary<string, float> Values { get; init; } = [];
    public LayoutThing[] Things { get; init; } = [];

    public static LevelLayout Read(string name) => ContentJson.Read<LevelLayout>($"Levels/{name}.json");

    public IEnumerable<LayoutThing> Of(string field) => Things.Where(thing => thing.As == field);

    [JsonIgnore]
    public IEnumerable<(LayoutThing Thing, Vector3 Place, float Turn)> Placed =>
        Things.SelectMany(thing => thing.Places.Select(place => Settle(thing, place)));

    /// <summary>Finds the position of a thing on the pitch, whatever it is placed on.</summary>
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
