using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A layout as it stands on the pitch. A level finds its things by the field that they fill.</summary>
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

    /// <summary>Everything of a field, in the order of the layout; none where there is nothing.</summary>
    public GameObject[] All(string field) => [.. from thing in _things where thing.Thing.As == field select thing.Object];

    public GameObject One(string field) => Find(field) ?? throw new InvalidDataException($"The layout of {Layout.Name} has no \"{field}\".");
    public GameObject? Find(string field) => _things.Find(thing => thing.Thing.As == field).Object;

    public PratciseCheckpoint Zone(string field) => One(field).Need<PratciseCheckpoint>();
    public PratciseCheckpoint[] Zones(string field) => [.. All(field).Select(thing => thing.Need<PratciseCheckpoint>())];
    /// <summary>All zones of the level, whatever field they fill.</summary>
    public IEnumerable<PratciseCheckpoint> Zones() => from thing in _things let zone = thing.Object.Get<PratciseCheckpoint>() where zone != null select zone;

    /// <summary>A number of the level's script.</summary>
    public float Value(string name, float fallback = 0) => Layout.Values.GetValueOrDefault(name, fallback);

    /// <summary>Another one like the first thing of a field, beside it and shown.</summary>
    public GameObject Copy(string field)
    {
        var (thing, original) = _things.Find(thing => thing.Thing.As == field);
        var made = ThingTemplate.Create(thing);
        (made.Position, made.Rotation) = (original.Position, original.Rotation);
        if (made.Get<PratciseCheckpoint>() is { } zone) zone.Parent = original.Get<PratciseCheckpoint>()?.Parent;
        return Tree.Place(made, original.Parent);
    }
}
