/*
 * Assembles a goal from colliders and trigger zones under one root object on the goal line. Create
 * makes the Branka first, because the zones behind the goal and in the penalty area need it, then
 * collects the parts from the helper methods and attaches them. Positions are relative to the
 * root, which is not rotated: sign (-1 left, 1 right) mirrors x instead, so x times sign is
 * positive behind the line and negative on the pitch.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>A goal that the ball can hit: posts, bar, net, and the zones that detect where the ball has gone.</summary>
internal static class GoalTemplate
{
    private const float LineDepth = 0.5f, KeeperDistance = 4, TallAsTheSky = 60, BehindDepth = 20, ShadowSize = 4;
    // The frame sends the ball back. The net absorbs its speed, whatever the ball is made of, without making it spin.
    private static readonly PhysicsMaterial s_wood = new() { Bounciness = 0.3f, Friction = 0.3f }, s_net = new() { Bounciness = -0.85f, Friction = 0.02f };

    /// <summary>Creates the goal of a side: built for the left end and turned round for the right one.</summary>
    public static (GameObject Tree, Branka Branka) Create(FieldSide side)
    {
        float sign = side == FieldSide.Left ? -1 : 1;
        // Half the box's depth puts its front face on the line: centred at 99.25, the mouth
        // reaches from 99 to 99.5.
        float line = PitchSize.GoalLine + LineDepth / 2;
        var mouth = new BoxCollider
        {
            IsTrigger = true,
            Center = new(0, PitchSize.GoalHeight / 2, 0),
            Size = new(LineDepth, PitchSize.GoalHeight, PitchSize.GoalWidth),
        };
        // Minus sign leads out of the goal: on the right he stands at x 95.25, facing midfield.
        var spot = new GameObject("keeper spot") { Position = new(-sign * KeeperDistance, 0, 0), Angles = new(0, side == FieldSide.Left ? 90 : 270, 0) };
        var goal = new GameObject("goal") { Position = new(sign * line, 0, 0), Layer = Layers.Default };
        var net = new ZadnaSiet { LeftSide = side == FieldSide.Left, Goal = goal };
        var shadow = new FollowShadowGoalie();
        var under = GroundMark.Shadow("keeper's shadow", ShadowSize);
        under.Add(shadow);
        var branka = new Branka { FieldSide = side, Box = mouth, Spot = spot, ZadnaSiet = net, Shadow = shadow };
        goal.Add(mouth);
        goal.Add(branka);
        goal.Add(net);
        // The parts' positions count from the goal, so the world position must not be kept when
        // they are attached.
        foreach (var part in (GameObject[])[spot, under, .. Frame(), .. Net(sign), Inside(sign), .. Behind(sign, branka), Area(sign, branka)])
        {
            part.SetParent(goal, keepWorld: false);
        }
        return (goal, branka);
    }

    private static IEnumerable<GameObject> Frame()
    {
        // Axes lie one radius outside the opening, so the inner faces leave the full 22 by 8 free.
        const float half = PitchSize.GoalWidth / 2 + PitchSize.PostRadius, bar = PitchSize.GoalHeight + PitchSize.PostRadius;
        foreach (float z in (float[])[-half, half])
        {
            yield return new("post")
            {
                Tag = Core.PostTag,
                Position = new(0, bar / 2, z),
                Components = [new CapsuleCollider { Radius = PitchSize.PostRadius, Height = bar + 2 * PitchSize.PostRadius, Material = s_wood }],
            };
        }
        // The quarter turn lays the capsule along z; the extra radius at each end makes it overlap
        // the posts.
        yield return new("bar")
        {
            Tag = Core.BarTag,
            Position = new(0, bar, 0),
            Angles = new(90, 0, 0),
            Components = [new CapsuleCollider { Radius = PitchSize.PostRadius, Height = 2 * half + 2 * PitchSize.PostRadius, Material = s_wood }],
        };
    }

    /// <summary>The back gives way in the middle, but not along its edges, where it is tied to the ground and the frame.</summary>
    private static IEnumerable<GameObject> Net(float sign)
    {
        // The bottom and side edges cut the corners at 45 degrees. They run from depth - tied =
        // 5.2 to depth + give = 8.4, a stretch of slant = 3.2 centred on middle = 6.8. ZadnaSiet
        // slows the ball between the same two depths, so walls and soft net have to stay in step.
        const float depth = PitchSize.GoalDepth, give = ZadnaSiet.Give, height = PitchSize.GoalHeight, width = PitchSize.GoalWidth, thin = 0.1f,
            tied = ZadnaSiet.Tied, slant = give + tied, middle = depth + (give - tied) / 2;
        // Diagonal of a 3.2 square, 4.53, plus the thickness so that the ends meet the
        // neighbouring walls.
        float length = slant * MathF.Sqrt(2) + thin;
        // Stands at 8.4, the deepest the net gives, so that ZadnaSiet can slow the ball before it
        // gets here.
        yield return Wall("back", new(sign * (depth + give), (height - give) / 2, 0), new(thin, height - give, width));
        yield return Wall("roof", new(sign * depth / 2, height + thin, 0), new(depth, thin, width));
        // A ball that comes over the bar slides off behind the net, not into it.
        yield return Wall("top edge", new(sign * (depth + give / 2), height - give / 2 + thin, 0), new(give * MathF.Sqrt(2) + thin, thin, width), new(0, 0, -sign * 45));
        yield return Wall("bottom edge", new(sign * middle, slant / 2 - thin, 0), new(length, thin, width), new(0, 0, sign * 45));
        foreach (int side in (int[])[-1, 1])
        {
            yield return Wall("side", new(sign * depth / 2, height / 2, side * width / 2), new(depth, height, thin));
            yield return Wall("side edge", new(sign * middle, height / 2, side * (width - slant) / 2), new(length, height, thin), new(0, side * sign * 45, 0));
        }

        static GameObject Wall(string name, Vector3 at, Vector3 size, Vector3 angles = default) => new(name)
        {
            Position = at,
            Angles = angles,
            Components = [new BoxCollider { Size = size, Material = s_net }],
        };
    }

    /// <summary>
    /// Turns two opposite corners into centre and size. Abs allows them in either order, which the
    /// mirrored zones rely on.
    /// </summary>
    private static GameObject Zone(string name, int layer, Vector3 from, Vector3 to, params ReadOnlySpan<Component> more) => new(name)
    {
        Layer = layer,
        Position = (from + to) / 2,
        Components = [new BoxCollider { IsTrigger = true, Size = Vector3.Abs(to - from) }, .. more],
    };

    // The whole ball has to cross the line, so the zones start a ball's width behind it.
    private static GameObject Inside(float sign) =>
        Zone("inside", Layers.InsideGoal, new(sign * LineDepth / 2, 0, -PitchSize.GoalWidth / 2),
            new(sign * PitchSize.GoalDepth, PitchSize.GoalHeight, PitchSize.GoalWidth / 2));

    private static IEnumerable<GameObject> Behind(float sign, Branka branka)
    {
        // From the outer face of a post, 11.4, to 20 beyond the edge of the ground, 85.
        const float half = PitchSize.GoalWidth / 2 + 2 * PitchSize.PostRadius, far = PitchSize.Width / 2 + BehindDepth;
        float near = sign * LineDepth / 2, deep = sign * BehindDepth;
        yield return Zone("behind", Layers.BehindGoal, new(near, -1, half), new(deep, TallAsTheSky, far), new BehindGoal { Branka = branka });
        yield return Zone("behind", Layers.BehindGoal, new(near, -1, -half), new(deep, TallAsTheSky, -far), new BehindGoal { Branka = branka });
        // Starts at 8.6, while the bar ends at 8.4, so frame and net stay out of the zone.
        yield return Zone("over", Layers.BehindGoal, new(near, PitchSize.GoalHeight + 3 * PitchSize.PostRadius, -half),
            new(deep, TallAsTheSky, half), new BehindGoal { Branka = branka });
    }

    /// <summary>
    /// Extends from the root towards midfield: on the right, x 99.25 to 68.25.
    /// </summary>
    private static GameObject Area(float sign, Branka branka) => Zone("area", Layers.PenaltyArea,
        new(0, -1, -PitchSize.PenaltyAreaWidth / 2), new(-sign * PitchSize.PenaltyAreaDepth, TallAsTheSky, PitchSize.PenaltyAreaWidth / 2),
        new PenaltyArea { Branka = branka });
}
