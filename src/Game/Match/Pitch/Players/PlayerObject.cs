/*
 * Builds the object trees of a field player and a goalkeeper from a FigureLook. Each template
 * holds a factory method that makes new colliders, anchors and marks on every call, so players
 * share none of them. The same instances go into the tree and into the controller's properties; a
 * part missing from the tree would leave the controller holding something outside the player. The
 * two differ in how they meet the ball: it bounces off the field player's solid capsule, but
 * enters the keeper's triggers and is given to him.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>A footballer as an object: figure, animator, body and controller, with the marks under his feet.</summary>
public static class PlayerObject
{
    private const float Radius = 1, Height = 5.4f, RingSize = 4.6f, ArrowSize = 1.7f, ArrowAhead = 3.4f, OverHead = 6.8f;

    /// <summary>
    /// Depth along Z of the boxes round the keeper's hands and above his head.
    /// </summary>
    private const float Thick = 2.4f;

    public static PlayerTemplate FieldPlayer { get; } = new(PlayerGeneration.Second, Create);

    private static GameObject Create(FigureLook look)
    {
        // Lifted by half its height, so the object's origin lies at his feet: centre at 2.7, top
        // at 5.4. It is no trigger, so the ball gets a contact, which Ball can take for a
        // deflection.
        var collider = new CapsuleCollider { Radius = Radius, Height = Height, Center = new(0, Height / 2, 0) };
        var ballAnchor = new GameObject("ball anchor") { Components = [new BallAnchor()] };
        var selector = Selector();
        var (marks, indicators, arrow) = Marks();
        // A look without a name is told apart by its number.
        return new(look.Name.Length > 0 ? look.Name : $"player {look.Number}")
        {
            Layer = Layers.FieldPlayer,
            Components =
            [
                new Figure { Look = look },
                new Animator { Machine = PlayerMachines.FieldPlayer },
                new Carriage(),
                new PlayerIK(),
                new Body { IsKinematic = true },
                collider,
                new NewPlayerController { PlayerCollider = collider, BallAnchorRootMotion = ballAnchor, Indicators = indicators, SmeroveSipky = arrow, SelectorTransform = selector },
                new SoccerPlayer { Type = FieldObjectType.FieldPlayer, Generation = PlayerGeneration.Second },
            ],
            Children = [ballAnchor, selector, marks],
        };
    }

    public static PlayerTemplate Goalkeeper { get; } = new(PlayerGeneration.Second, CreateGoalkeeper);

    private static GameObject CreateGoalkeeper(FigureLook look)
    {
        // 6.6 high round a centre of 2.7, it reaches from -0.6 to 6.0. The ball tests for the
        // Goalkeeper layer and then climbs from this child to the SoccerPlayer on the root.
        var body = Catcher("body", new(0, 2.7f, 0.3f), new CapsuleCollider { Radius = 1.9f, Height = 6.6f, IsTrigger = true });
        // The numbers are heights above his feet: the full dive covers 3.8 to 8, the middle one
        // 1.6 to 4, the low one 0 to 3.5. Neighbouring bands overlap, so a ball at 3.9 lies in
        // both upper ones and leaves no gap between them.
        var dive = Reach(SaveMove.FullDive, 3.8f, 8);
        var flat = Reach(SaveMove.MiddleDive, 1.6f, 4);
        var low = Reach(SaveMove.LowDive, 0, 3.5f);
        // Centred at 6.2 and 4.8 high, it covers 3.8 to 8.6, and 4 units to either side of him.
        var leap = Catcher("leap", new(0, 6.2f, 0.6f), new BoxCollider { Size = new(8, 4.8f, Thick), IsTrigger = true });
        var feet = new GameObject("ball anchor") { Components = [new BallAnchor()] };
        var hands = new GameObject("hands") { Components = [new BallAnchor { InHands = true }] };
        var selector = Selector();
        var (marks, indicators, arrow) = Marks();
        return new(look.Name.Length > 0 ? look.Name : "goalkeeper")
        {
            Layer = Layers.Goalkeeper,
            Components =
            [
                new Figure { Look = look },
                new Animator { Machine = PlayerMachines.Goalkeeper },
                new Carriage(),
                new PlayerIK(),
                new Body { IsKinematic = true },
                new NewBrankarController
                {
                    DefaultCollider = body.Collider, DiveCollider = dive.Collider, MediumDiveCollider = flat.Collider, DiveGroundCollider = low.Collider, JumpCollider = leap.Collider,
                    BallAnchorRootMotion = feet, BallAnchorLeftHand = hands, Indicators = indicators, SmeroveSipky = arrow, SelectorTransform = selector,
                },
                new SoccerPlayer { Type = FieldObjectType.Goalkeeper, Generation = PlayerGeneration.Second },
            ],
            Children = [feet, hands, selector, body.Object, dive.Object, flat.Object, low.Object, leap.Object, marks],
        };
    }

    /// <summary>Where the marker of the human's player points.</summary>
    private static GameObject Selector() => new("selector") { Position = new(0, OverHead, 0) };

    /// <summary>Round his hands, where they are when the dive meets the ball, and along his arms.</summary>
    private static (GameObject Object, Collider Collider) Reach(SaveMove save, float from, float to)
    {
        // The box is centred 0.3 beyond the hands: with hands at X = 3 it runs from 1.1 to 5.5.
        // Its height comes from the given band; the height of the hands is not used.
        const float length = 4.4f, beyond = 0.3f;
        var hands = save.HandsAtCatch;
        return Catcher(save.State, new(hands.X + beyond, (from + to) / 2, hands.Z), new BoxCollider { Size = new(length, to - from, Thick), IsTrigger = true });
    }

    private static (GameObject Object, Collider Collider) Catcher(string name, Vector3 at, Collider collider)
    {
        // The body shape starts enabled, the others disabled, so a standing keeper does not catch
        // with his dive boxes. The choice hangs on the name: rename "body" at the call alone and
        // he starts with no catcher at all.
        collider.Enabled = name == "body";
        return (new(name) { Layer = Layers.Goalkeeper, Position = at, Components = [collider] }, collider);
    }

    /// <summary>What tells the human whom he plays and whom he chases. Hidden until somebody asks.</summary>
    internal static (GameObject Object, TackleIndicators Indicators, Sipka Arrow) Marks()
    {
        var indicators = new TackleIndicators
        {
            Tackler = GroundMark.Ring("played", Palette.Primary, RingSize),
            Tacklee = GroundMark.BrokenRing("chased", Palette.Danger, RingSize),
        };
        var parts = new GameObject[3];
        for (int i = 0; i < parts.Length; i++)
        {
            parts[i] = GroundMark.Arrow($"part {i + 1}", Palette.Primary, ArrowSize);
            // Each part lies 1.7 * 0.62 = 1.054 further ahead than the one before: Z = 3.4, 4.454
            // and 5.508. Replacing Z alone keeps the height that GroundMark gave it.
            parts[i].Position = parts[i].Position with { Z = ArrowAhead + i * ArrowSize * 0.62f };
            parts[i].Active = false;
        }
        indicators.Tackler.Active = indicators.Tacklee.Active = false;
        var arrow = new Sipka { PrvaSipka = parts[0], DruhaSipka = parts[1], TretiaSipka = parts[2] };
        // The marks object itself stays active and its children are hidden one by one. The arrow
        // is off twice: EnableArrow switches on the object that holds the Sipka, but a part shows
        // only once it is active too.
        return (new("marks")
        {
            Components = [indicators],
            Children = [indicators.Tackler, indicators.Tacklee, new("arrow") { Active = false, Components = [arrow], Children = parts }],
        }, indicators, arrow);
    }
}
