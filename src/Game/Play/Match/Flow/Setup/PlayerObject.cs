using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>A footballer as an object: figure, animator, body and controller, with the markers at his feet.</summary>
public static class PlayerObject
{
    /// <summary>
    /// The sizes depend on each other: the outer ring comes to 4.6 * 1.35 = 6.21, and the selector
    /// hangs 6.8 - 5.4 = 1.4 above the top of a field player's capsule.
    /// </summary>
    private const float Radius = 1, Height = 5.4f, RingSize = 4.6f, Wider = 1.35f, ArrowSize = 1.7f, ArrowAhead = 3.4f, OverHead = 6.8f;

    /// <summary>
    /// Depth along Z, shared by the dive boxes and the leap box so that they stay equally deep.
    /// </summary>
    private const float Thick = 2.4f;

    public static PlayerTemplate FieldPlayer { get; } = new(PlayerGeneration.Second, static look => Create(look, PlayerGeneration.Second));
    /// <summary>The same figure, moved and controlled by the first generation.</summary>
    public static PlayerTemplate FirstFieldPlayer { get; } = new(PlayerGeneration.First, static look => Create(look, PlayerGeneration.First));

    /// <summary>
    /// Only StandIn leads to isDummy being true here; field players rely on the default.
    /// </summary>
    private static Component[] CreateAI(FieldObjectType type, bool isDummy = false) =>
        [new AiTestPlayer { Type = type, Generation = PlayerGeneration.Second, IsDummy = isDummy }, new AI.v2.AIController()];

    /// <summary>
    /// The first generation gets its own movement, regions and v1 controller, and the v2 controller
    /// as well. Generation is not set on AiTestPlayer, so it keeps that class's default.
    /// </summary>
    private static Component[] CreateFirstAI(FieldObjectType type) =>
    [
        new PlayerMovement(), new Regions(), new AI.v1.AIController(), new AiTestPlayer { Type = type }, new AI.v2.AIController(),
    ];

    private static GameObject Create(FigureLook look, PlayerGeneration generation)
    {
        // Raised by half its height, 5.4 / 2 = 2.7, so that the object's origin lies at the feet
        // and not at the waist.
        var collider = new CapsuleCollider { Radius = Radius, Height = Height, Center = new(0, Height / 2, 0) };
        // These parts are held in locals because each is used twice: as a reference in the
        // controller and as a child of the player.
        var ballAnchor = new GameObject("ball anchor") { Components = [new BallAnchor()] };
        var cup = new GameObject("between the hands") { Components = [new BetweenHands()] };
        var selector = Selector();
        var (marks, indicators, arrow) = Marks();
        // A look without a name falls back to its number, so number 7 becomes "player 7".
        return new(look.Name.Length > 0 ? look.Name : $"player {look.Number}")
        {
            Layer = Layers.FieldPlayer,
            Components =
            [
                new Figure { Look = look },
                new Animator { Machine = PlayerMachines.FieldPlayer },
                new Carriage(),
                new PlayerIK(),
                new GoalAnchors(),
                new Body { IsKinematic = true },
                collider,
                generation == PlayerGeneration.First
                    ? new PlayerController
                    {
                        PlayerCollider = collider, BallAnchorRootMotion = ballAnchor, Indicators = indicators,
                        SmeroveSipky = arrow, SelectorTransform = selector, TrophyLocator = cup,
                    }
                    : new NewPlayerController
                    {
                        PlayerCollider = collider, BallAnchorRootMotion = ballAnchor, Indicators = indicators,
                        SmeroveSipky = arrow, SelectorTransform = selector, TrophyLocator = cup,
                        // Fast enough to be visible in the second frame, slow enough for the feet to keep up.
                        Movement = new() { RotSpeed = 6, Acceleration = 0.08f, AccelerationWBall = 0.15f, Decceleration = 0.15f },
                    },
                .. generation == PlayerGeneration.First ? CreateFirstAI(FieldObjectType.FieldPlayer) : CreateAI(FieldObjectType.FieldPlayer),
            ],
            Children = [ballAnchor, cup, selector, marks],
        };
    }

    public static PlayerTemplate Goalkeeper { get; } = new(PlayerGeneration.Second, static look => CreateGoalkeeper(look, PlayerGeneration.Second));
    public static PlayerTemplate FirstGoalkeeper { get; } = new(PlayerGeneration.First, static look => CreateGoalkeeper(look, PlayerGeneration.First));
    /// <summary>For matches without goalkeepers: invisible and unable to save anything, but still able to take goal kicks.</summary>
    public static PlayerTemplate StandIn { get; } = new(PlayerGeneration.Second, static look => CreateGoalkeeper(look, PlayerGeneration.Second, isDummy: true));

    /// <summary>
    /// A dummy keeps its controller and all its colliders. Only its figure is disabled, and the
    /// flag is passed on to the AI, which happens in the second generation alone.
    /// </summary>
    private static GameObject CreateGoalkeeper(FigureLook look, PlayerGeneration generation, bool isDummy = false)
    {
        // The standing keeper's catching area, and the one collider that Catcher leaves enabled.
        var body = Catcher("body", new(0, 2.7f, 0.3f), new CapsuleCollider { Radius = 1.9f, Height = 6.6f, IsTrigger = true });
        // The three dives cover bands of height that overlap a little: 3.8 to 8, 1.6 to 4 and 0 to
        // 3.5. Moving one limit alone can open a gap that no dive reaches.
        var dive = Reach(SaveMove.FullDive, 3.8f, 8);
        var flat = Reach(SaveMove.MiddleDive, 1.6f, 4);
        var low = Reach(SaveMove.LowDive, 0, 3.5f);
        // Centred at 6.2 and 4.8 high, so it covers heights from 3.8 to 8.6, and 4 to either side
        // of the keeper.
        var leap = Catcher("leap", new(0, 6.2f, 0.6f), new BoxCollider { Size = new(8, 4.8f, Thick), IsTrigger = true });
        var gloves = Catcher("gloves", new(0, 3.5f, 1), new BoxCollider { Size = new(2.6f, 2.6f, 1.6f), IsTrigger = true });
        var feet = new GameObject("ball anchor") { Components = [new BallAnchor()] };
        var hands = new GameObject("hands") { Components = [new BallAnchor { InHands = true }] };
        // One instance serves as a component and as the controller's Hands. The controllers get
        // the gloves collider only through it.
        var keeperHands = new KeeperHands { Collider = gloves.Collider };
        var selector = Selector();
        var (marks, indicators, arrow) = Marks();
        // The medium-dive box goes only to the newer controller; BrankarController is handed the
        // other four.
        return new(look.Name.Length > 0 ? look.Name : "goalkeeper")
        {
            Layer = Layers.Goalkeeper,
            Components =
            [
                new Figure { Look = look, Enabled = !isDummy },
                new Animator { Machine = PlayerMachines.Goalkeeper },
                new Carriage(),
                new PlayerIK(),
                new GoalAnchors(),
                keeperHands,
                new Body { IsKinematic = true },
                generation == PlayerGeneration.First
                    ? new BrankarController
                    {
                        HitChanceCurve = Curve.Constant(1),
                        Hands = keeperHands,
                        DefaultCollider = body.Collider, DiveCollider = dive.Collider, DiveGroundCollider = low.Collider, JumpCollider = leap.Collider,
                        BallAnchorRootMotion = feet, BallAnchorHands = hands, Indicators = indicators, SmeroveSipky = arrow, SelectorTransform = selector,
                    }
                    : new NewBrankarController
                    {
                        Hands = keeperHands,
                        DefaultCollider = body.Collider, DiveCollider = dive.Collider, MediumDiveCollider = flat.Collider,
                        DiveGroundCollider = low.Collider, JumpCollider = leap.Collider,
                        BallAnchorRootMotion = feet, BallAnchorLeftHand = hands, Indicators = indicators, SmeroveSipky = arrow, SelectorTransform = selector,
                    },
                .. generation == PlayerGeneration.First ? CreateFirstAI(FieldObjectType.Goalkeeper) : CreateAI(FieldObjectType.Goalkeeper, isDummy),
            ],
            Children = [feet, hands, selector, body.Object, dive.Object, flat.Object, low.Object, leap.Object, gloves.Object, marks],
        };
    }

    /// <summary>Where the marker above the controlled player points.</summary>
    private static GameObject Selector() => new("selector") { Position = new(0, OverHead, 0) };

    /// <summary>Around his hands, at the point where the dive meets the ball, and along his arms.</summary>
    private static (GameObject Object, Collider Collider) Reach(SaveMove save, float from, float to)
    {
        // The box is centred 0.3 past the hands, so along X it runs from 2.2 - 0.3 = 1.9 behind
        // them to 2.2 + 0.3 = 2.5 beyond them.
        const float length = 4.4f, beyond = 0.3f;
        // X and Z follow the hands of the save move, but their height is ignored: it comes from
        // the two limits.
        var hands = save.HandsAtCatch;
        return Catcher(save.State, new(hands.X + beyond, (from + to) / 2, hands.Z), new BoxCollider { Size = new(length, to - from, Thick), IsTrigger = true });
    }

    /// <summary>
    /// Returns the collider beside its object, so that callers can hand it to a controller without
    /// searching the object for it.
    /// </summary>
    private static (GameObject Object, Collider Collider) Catcher(string name, Vector3 at, Collider collider)
    {
        // The name decides which collider starts enabled. Renaming "body" would leave the keeper
        // with none, so change both places together.
        collider.Enabled = name == "body";
        return (new(name) { Layer = Layers.Goalkeeper, Position = at, Components = [collider] }, collider);
    }

    /// <summary>Shows the user which player he controls and which one he is chasing. Hidden until needed.</summary>
    internal static (GameObject Object, TackleIndicators Indicators, Sipka Arrow) Marks()
    {
        // Tackler and tacklee share one ring size, while the wider chance ring fits around them
        // and can be shown at the same time.
        var indicators = new TackleIndicators
        {
            Tackler = GroundMark.Ring("played", Palette.Primary, RingSize),
            Tacklee = GroundMark.BrokenRing("chased", Palette.Danger, RingSize, inDuels: false),
            Chance = GroundMark.EdgedLitRing("can tackle", Palette.Coins, RingSize * Wider),
        };
        var parts = new GameObject[3];
        for (int i = 0; i < parts.Length; i++)
        {
            parts[i] = GroundMark.Arrow($"part {i + 1}", Palette.Primary, ArrowSize);
            // Only Z is replaced. The parts lie at 3.4, 4.454 and 5.508, because each step is 1.7
            // * 0.62 = 1.054, shorter than a part is large.
            parts[i].Position = parts[i].Position with { Z = ArrowAhead + i * ArrowSize * 0.62f };
            parts[i].Active = false;
        }
        // Only the rings are switched off here, not the marks object that carries the
        // TackleIndicators component.
        indicators.Tackler.Active = indicators.Tacklee.Active = indicators.Chance.Active = false;
        // The order matters: the first part is the one nearest to the player.
        var arrow = new Sipka { PrvaSipka = parts[0], DruhaSipka = parts[1], TretiaSipka = parts[2] };
        return (new("marks")
        {
            Components = [indicators],
            Children = [indicators.Tackler, indicators.Tacklee, indicators.Chance, new("arrow") { Active = false, Components = [arrow], Children = parts }],
        }, indicators, arrow);
    }
}
