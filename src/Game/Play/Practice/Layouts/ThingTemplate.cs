/*
 * Turns one layout entry into a game object, in the order look, colliders, zone. The look hangs as
 * a child, while the colliders and the zone's trigger sit on the object itself. Kind decides most
 * of the result through separate switches for look, colliders, trigger size and checkpoint type,
 * so a new kind may need an arm in each. Position, parent and the zone's owner are left to the
 * caller.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Builds a thing from a layout: its appearance, the colliders that stop ball and players, and a zone if it has a code.</summary>
internal static class ThingTemplate
{
    private const float ZoneHeight = 6, DummyReach = 0.5f;

    /// <summary>
    /// Only the turn is set here, as yaw in degrees of freedom around the vertical axis.
    /// LevelGround sets place and activity afterwards.
    /// </summary>
    public static GameObject Create(LayoutThing thing)
    {
        // A thing without a name is called after its kind, which keeps the tree readable.
        var made = new GameObject(thing.Name.Length > 0 ? thing.Name : thing.Is.ToString()) { Layer = Layers.Prop, Angles = new(0, thing.Turn, 0) };
        var seen = Seen(thing);
        // With keepWorld false the look takes over the turn of its parent instead of keeping its
        // own place in the world.
        seen?.SetParent(made, keepWorld: false);
        foreach (var solid in Solids(thing)) made.Add(solid);
        if (thing.Is == ThingKind.Section) made.Add(Obstacle.Of(thing));
        // Only a missing code ends here. Code 0 still makes a zone, and a thing without one has no
        // checkpoint for LevelGround.Zone to find.
        if (thing.Code is not { } code) return made;
        var trigger = new BoxCollider { IsTrigger = true };
        (trigger.Size, trigger.Center) = Reach(thing);
        made.Add(trigger);
        // Panel and Text stay null if the look has no such part or there is no look at all.
        made.Add(new PratciseCheckpoint
        {
            IntData = code,
            Trigger = trigger,
            CheckpointType = TypeOf(thing),
            Panel = seen?.GetInChildren<ZonePanel>(inactive: true),
            Text = seen?.GetInChildren<Text3D>(inactive: true),
            Look = LookOf(thing),
            Plane = thing.Is switch { ThingKind.Panel => ZonePlane.Goal, ThingKind.Mouth => ZonePlane.MiniGoal, _ => ZonePlane.Ground },
        });
        return made;
    }

    /// <summary>
    /// Red turns only the Field look into Forbidden. Another look given in the layout is kept,
    /// whatever the colour.
    /// </summary>
    private static ZoneLook LookOf(LayoutThing thing) => thing.Look == ZoneLook.Field && thing.Colour == ThingColour.Red ? ZoneLook.Forbidden : thing.Look;

    /// <summary>
    /// A type written in the layout wins over the kind. Its spelling and case must match the enum,
    /// as Enum.Parse throws otherwise.
    /// </summary>
    private static CheckpointType TypeOf(LayoutThing thing) => thing.Type.Length > 0 ? Enum.Parse<CheckpointType>(thing.Type) : thing.Is switch
    {
        ThingKind.Mouth => CheckpointType.Minigoal,
        ThingKind.Gate => CheckpointType.Gate,
        ThingKind.Coin => CheckpointType.Coin,
        ThingKind.Cone => CheckpointType.Cone,
        ThingKind.Dummy or ThingKind.Row => CheckpointType.Panak,
        _ => CheckpointType.None,
    };

    /// <summary>Size and centre of its zone.</summary>
    private static (Vector3 Size, Vector3 Middle) Reach(LayoutThing thing)
    {
        var flat = thing.Flat;
        // Panel and Mouth keep their own height and are centred on the thing; the other zones
        // stand on the ground. A Row with a count of 0 still gets the width of one step, and the
        // default arm keeps each side at 0.9 or more.
        return thing.Is switch
        {
            ThingKind.Panel or ThingKind.Mouth => (new(flat.X, thing.Height, flat.Y), Vector3.Zero),
            ThingKind.Dummy => OnGround(PropBody.DummySize.X + DummyReach, PropBody.DummySize.Z + DummyReach),
            ThingKind.Row => OnGround(MathF.Max(1, thing.Count) * PracticeProps.DummyStep, PropBody.DummySize.Z + DummyReach),
            ThingKind.Coin => OnGround(2.6f, 2.6f),
            ThingKind.Cone => OnGround(1.5f, 1.5f),
            ThingKind.Target => OnGround(3, 1.2f),
            _ => OnGround(MathF.Max(0.9f, flat.X), MathF.Max(0.9f, flat.Y)),
        };

        // Raising the centre by half the height puts the bottom at the thing's own level: with a
        // height of 6 the centre is at 3 and the box reaches from 0 to 6.
        static (Vector3, Vector3) OnGround(float x, float z) => (new(x, ZoneHeight, z), new(0, ZoneHeight / 2, 0));
    }

    private static IEnumerable<Collider> Solids(LayoutThing thing) => thing.Is switch
    {
        ThingKind.Dummy => [PropBody.Dummy()],
        ThingKind.Skittle => [PropBody.Skittle()],
        ThingKind.Crate => [PropBody.Crate(thing.Flat.X)],
        ThingKind.Target => PropBody.Target(thing.Code ?? 1),
        ThingKind.Barrier => [PropBody.Barrier(thing.Flat.X)],
        ThingKind.Goal => PropBody.MiniGoal(),
        _ => [],
    };

    /// <summary>
    /// Arms with a condition must stay above the plain arm of the same kind, or they would never be
    /// reached. The number on a zone follows its shorter side: 4 by 3 gives 3 * 0.62 = 1.86. Kinds
    /// without an arm return null and stay invisible.
    /// </summary>
    private static GameObject? Seen(LayoutThing thing)
    {
        var size = thing.Flat;
        var color = thing.Colour switch { ThingColour.Green => PracticeProps.Green, ThingColour.Red => PracticeProps.Red, _ => SKColors.White };
        var look = LookOf(thing);
        return thing.Is switch
        {
            ThingKind.Zone when thing.Text.Length > 0 => With(PracticeProps.Zone(size, color, look),
                PracticeProps.Number(thing.Text, MathF.Min(size.X, size.Y) * 0.62f)),
            ThingKind.Zone => PracticeProps.Zone(Vector2.Max(size, new(0.9f)), color, look),
            ThingKind.Panel => PracticeProps.Panel(size.Y, thing.Height, color, look),
            ThingKind.Mouth when thing.Text.Length > 0 => With(PracticeProps.Mouth(size.X, thing.Height, color, look),
                PracticeProps.Worth(thing.Text, thing.Height * 0.5f)),
            ThingKind.Mouth => PracticeProps.Mouth(size.X, thing.Height, color, look),
            ThingKind.Curtain => PracticeProps.Curtain(size),
            ThingKind.Gate => PracticeProps.Gate(size.X, color),
            ThingKind.Ghost when thing.Type == nameof(CheckpointType.Coin) => PracticeProps.Coin(isGhost: true),
            ThingKind.Ghost => PracticeProps.GhostGate(size.X),
            ThingKind.Dummy => PracticeProps.Dummy(),
            ThingKind.Cone => PracticeProps.Cone(),
            ThingKind.Skittle => PracticeProps.Skittle(),
            ThingKind.Crate => PracticeProps.Crate(size.X),
            ThingKind.Target => PracticeProps.Target(thing.Code ?? 1),
            ThingKind.Goal => PracticeProps.MiniGoal(),
            ThingKind.Barrier => PracticeProps.Barrier(size.X),
            ThingKind.Rail => PracticeProps.Rail(size.X),
            ThingKind.Beam => PracticeProps.Beam(size.X),
            ThingKind.Coin => PracticeProps.Coin(isFalse: thing.Colour == ThingColour.Red),
            ThingKind.Sign => PracticeProps.Sign(thing.Text),
            _ => null,
        };
    }

    /// <summary>
    /// Both parts share one parent, so the search for panel and text in Create finds them together.
    /// </summary>
    private static GameObject With(GameObject below, GameObject above) => new("zone") { Children = [below, above] };
}
