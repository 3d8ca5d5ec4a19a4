using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A layout that has been placed on the pitch. Levels look up their things by field.</summary>
public sealed class LevelGround
{
    private readonly List<(LayoutThing Thing, GameObject Object)> _things = [];

    public LevelGround(LevelLayout layout)
    {
        (Layout, Root) = (layout, new(layout.Name));
        var named = new Dictionary<string, GameObject>();
        foreach (var thing in layout.Things)
        {
            foreach (var place in thing.Places)
            {
                var made = ThingTemplate.Create(thing);
                (made.Position, made.Active) = (place, !thing.Template);
                made.SetParent(thing.On.Length > 0 ? named[thing.On] : Root, keepWorld: false);
                named[thing.Name] = made;
                _things.Add((thing, made));
            }
        }
    }

    public LevelLayout Layout { get; }
    public GameObject Root { get; }

    /// <summary>All things in a field, in the order of the layout. Empty if there are none.</summary>
    public GameObject[] All(string field) => [.. from thing in _things where thing.Thing.As == field select thing.Object];

    public GameObject One(string field) => Find(field) ?? throw new InvalidDataException($"The layout of {Layout.Name} has no \"{field}\".");
    public GameObject? Find(string field) => _things.Find(thing => thing.Thing.As == field).Object;

    public PratciseCheckpoint Zone(string field) => One(field).Need<PratciseCheckpoint>();
    public PratciseCheckpoint[] Zones(string field) => [.. All(field).Select(thing => thing.Need<PratciseCheckpoint>())];
    /// <summary>All zones in the level, whatever their field.</summary>
    public IEnumerable<PratciseCheckpoint> Zones() => from thing in _things let zone = thing.Object.Get<PratciseCheckpoint>() where zone != null select zone;

    /// <summary>A number for the level's script.</summary>
    public float Value(string name, float fallback = 0) => Layout.Values.GetValueOrDefault(name, fallback);

    /// <summary>Adds a visible copy of the first thing in a field, next to the original in the tree.</summary>
    public GameObject Copy(string field)
    {
        var (thing, original) = _things.Find(thing => thing.Thing.As == field);
        var made = ThingTemplate.Create(thing);
        (made.Position, made.Rotation) = (original.Position, original.Rotation);
        if (made.Get<PratciseCheckpoint>() is { } zone) zone.Parent = original.Get<PratciseCheckpoint>()?.Parent;
        return Tree.Place(made, original.Parent);
    }
}
