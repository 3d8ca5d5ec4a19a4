using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>The pitch of every stadium: ground, goals, lines and all marked spots. The surroundings are up to the stadium.</summary>
public static class PitchTemplate
{
    private const float Surroundings = 60, TallAsTheSky = 60;
    /// <summary>The surface on which the ball bounces and rolls.</summary>
    public static PhysicsMaterial Grass { get; } = new() { Bounciness = 0.1f, Friction = 0.6f };

    // The last player of the kicking team takes the kick-off; goalkeepers stay in goal. All positions are for a team on the left.
    private static readonly Vector2[] s_attackers =
    [
        new(-3, -34), new(-3, 34), new(-12, -12), new(-24, 2), new(-14, 14), new(-44, -36), new(-54, -12), new(-54, 12), new(-44, 36),
    ];
    private static readonly Vector2[] s_defenders =
    [
        new(-19, 2), new(-14, -34), new(-14, 34), new(-30, -20), new(-36, 0), new(-30, 20), new(-54, -34), new(-60, -11), new(-60, 11), new(-54, 34),
    ];
    // For a corner at the bottom of the right team's goal line, in the order of the line-up. The full-backs guard against a counter-attack.
    private static readonly Vector2[] s_cornerAttackers =
    [
        new(40, 10), new(84, -6), new(86, 10), new(36, -14), new(83, -2), new(52, 2), new(60, -24), new(80, 4), new(78, -12),
    ];
    private static readonly Vector2[] s_cornerDefenders =
    [
        new(94, -9), new(80, 14), new(88, -5), new(70, 0), new(85, 8), new(82, -10), new(80, 0), new(72, 6), new(74, -6), new(46, -4),
    ];
    // Seen from the camera, no player is behind another.
    private static readonly Vector2[] s_trophy =
    [
        new(0, 8), new(-3.4f, 11), new(4.2f, 11), new(-9.3f, 14), new(10.9f, 14), new(-1.4f, 14), new(3, 14), new(-5.3f, 14), new(6.9f, 14),
        new(-7.1f, 11.5f), new(8, 11.5f),
    ];

    /// <param name="crowdSceneId">The crowd scene that belongs to the stadium.</param>
    /// <param name="entryBanner">Blocks the way from the tunnel onto the pitch.</param>
    public static GameObject Create(int crowdSceneId, GameObject? entryBanner = null)
    {
        var ground = new BoxCollider { Size = new(PitchSize.Length, 2, PitchSize.Width), Center = new(0, -1, 0), Material = Grass };
        // From any further back, boards and flags of the near stand would stick into the lower edge.
        var field = new StadiumField { FieldCollider = ground, CameraClampMin = new(-72, 0, -120.5f), CameraClampMax = new(72, 60, -64) };
        var spots = new GameObject("spots");
        var left = Side(FieldSide.Left, spots);
        var right = Side(FieldSide.Right, spots);
        var stadium = new Stadium
        {
            Field = field,
            LeftSide = left.Side,
            RightSide = right.Side,
            // The ball next to his right foot is on the centre spot.
            KickoffPosition = Spot(spots, "kick-off", -0.9f, -1.3f),
            KickoffAttackers = Spots(spots, "kick-off attacker", s_attackers),
            KickoffDefenders = Spots(spots, "kick-off defender", s_defenders),
            PenaltyXMin = -PitchSize.PenaltyAreaWidth / 2,
            PenaltyXMax = PitchSize.PenaltyAreaWidth / 2,
            TrophyHolderPosition = Spot(spots, "trophy", 0, 36),
            AttackCornerFormation = new() { Positions = Spots(spots, "corner attacker", s_cornerAttackers) },
            DefenseCornerFormation = new() { Positions = Spots(spots, "corner defender", s_cornerDefenders) },
            TrophyPositions = new() { Positions = Spots(spots, "trophy player", s_trophy) },
            CrowdSceneId = crowdSceneId,
            FieldEntryBanner = entryBanner,
        };
        return new("pitch")
        {
            Components = [stadium, stadium.AttackCornerFormation, stadium.DefenseCornerFormation, stadium.TrophyPositions!],
            Children =
            [
                new("grass") { Layer = Layers.Pitch, Tag = Core.RavaroTag, Components = [ground, field] },
                .. Surround(),
                left.Goal, right.Goal,
                TouchLine(1), TouchLine(-1),
                spots,
                .. entryBanner == null ? (GameObject[])[] : [entryBanner],
            ],
        };
    }

    // The ball may roll on behind the lines.
    private static IEnumerable<GameObject> Surround()
    {
        const float length = PitchSize.Length / 2 + Surroundings / 2, width = PitchSize.Width / 2 + Surroundings / 2;
        foreach (int side in (int[])[-1, 1])
        {
            yield return Strip(new(side * length, -1, 0), new(Surroundings, 2, PitchSize.Width + 2 * Surroundings));
            yield return Strip(new(0, -1, side * width), new(PitchSize.Length, 2, Surroundings));
        }

        static GameObject Strip(Vector3 at, Vector3 size) =>
            new("surroundings") { Layer = Layers.Pitch, Position = at, Components = [new BoxCollider { Size = size, Material = Grass }] };
    }

    private static GameObject TouchLine(int sign)
    {
        const float depth = 20, ball = 2 * Core.BallZeroY;
        return new("touch line")
        {
            Layer = Layers.TouchLine,
            Position = new(0, TallAsTheSky / 2 - 1, sign * (PitchSize.TouchLine + ball + depth / 2)),
            Components = [new BoxCollider { IsTrigger = true, Size = new(2 * PitchSize.GoalLine, TallAsTheSky, depth) }],
        };
    }

    private static (GameObject Goal, StadiumSide Side) Side(FieldSide side, GameObject spots)
    {
        var (goal, branka) = GoalTemplate.Create(side);
        float sign = side == FieldSide.Left ? -1 : 1;
        string name = side.ToString();
        // On the same side as seen by either goalkeeper.
        Vector2 kickIn = new(sign * (PitchSize.GoalLine - PitchSize.GoalAreaDepth), -sign * 8);
        return (goal, new()
        {
            Branka = branka,
            // Around the corner, out of sight. Nearer to the pitch, heads would show through the stairs above.
            StadiumEntryPosition = Spot(spots, $"{name} dressing room", sign * 14, PitchSize.Width / 2 + 20),
            TunnelPosition = Spot(spots, $"{name} tunnel", sign * 5, PitchSize.Width / 2 + 18.6f),
            FieldEntryPosition = Spot(spots, $"{name} entry", sign * 6, PitchSize.TouchLine - 4),
            // A celebrating scorer keeps running towards the corner.
            CelebrationSpot = Spot(spots, $"{name} celebration", sign * (PitchSize.GoalLine - 13), sign * 50),
            BallPenaltyPoint = Spot(spots, $"{name} penalty", sign * PitchSize.PenaltySpot, 0),
            PlayerPenaltyPoint = Taker(spots, $"{name} penalty taker", new(sign * PitchSize.PenaltySpot, 0), new(sign * PitchSize.GoalLine, 0)),
            StartRotation = side == FieldSide.Left ? 90 : 270,
            GoalShootPoint = Spot(spots, $"{name} aim", sign * PitchSize.GoalLine, 0),
            PenaltyZ = sign * (PitchSize.GoalLine - PitchSize.PenaltyAreaDepth),
            MatchfinishZ = -sign * PitchSize.LastThird,
            KickinPositionBall = Spot(spots, $"{name} goal kick", kickIn.X, kickIn.Y),
            KickinPositionGoalie = Taker(spots, $"{name} goal kick taker", kickIn, kickIn with { X = 0 }, RunUp.AtGoalKick),
            BottomCorner = Corner(spots, sign, -1),
            TopCorner = Corner(spots, sign, 1),
        });
    }

    private static StadiumCorner Corner(GameObject spots, float sign, float top)
    {
        // At the far end of the arc, so that the taker doesn't run through the flag.
        const float x = PitchSize.GoalLine - 1.7f, z = PitchSize.TouchLine - 0.4f;
        return new(
            Spot(spots, "corner camera", sign * (x - 3.2f), top * (z + 16.8f)),
            Taker(spots, "corner taker", new(sign * x, top * z), new(sign * PitchSize.PenaltySpot, 0), RunUp.Short),
            Spot(spots, "corner ball", sign * x, top * z));
    }

    /// <summary>Places the taker behind the ball so that his run-up takes him to it, facing the target.</summary>
    private static GameObject Taker(GameObject parent, string name, Vector2 ball, Vector2 target, float from = 0)
    {
        float runUp = RunUp.Length(from);
        var way = Vector2.Normalize(target - ball);
        var spot = Spot(parent, name, ball.X - way.X * runUp, ball.Y - way.Y * runUp);
        spot.Angles = new(0, Geometry.YawOf(new(way.X, 0, way.Y)), 0);
        return spot;
    }

    private static GameObject[] Spots(GameObject parent, string name, Vector2[] places) => [.. places.Select(p => Spot(parent, name, p.X, p.Y))];

    private static GameObject Spot(GameObject parent, string name, float x, float z)
    {
        var spot = new GameObject(name) { Position = new(x, 0, z) };
        spot.SetParent(parent, keepWorld: false);
        return spot;
    }
}
