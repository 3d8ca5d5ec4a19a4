/*
 * Checks a level's layout and reports what its script could not work with. The public Check wraps
 * the layout and the list of findings in a LayoutCheck, tests each thing by itself, then each
 * placed one, then the layout as a whole, and at last runs the rule filed under the level's name.
 * The rules are chains of calls on that LayoutCheck. The condition given to Unless is the one that
 * must hold, and the text beside it is the finding. The length of the pitch lies along x, its
 * width along z.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Levels;

/// <summary>What each level's script needs of its layout, and what holds for all.</summary>
internal static class LayoutRules
{
    /// <summary>A hard shot moves so far in one step of the physics; less deep zones it may jump over.</summary>
    private const float ShotStep = 1.46f, BallSize = 0.5f, FastestPass = 45 * 0.0133f;
    /// <summary>
    /// MovementCareer1 needs two of these on either side of a gate and 5 more to the touchline, so
    /// a gate at z 10 needs a touchline beyond 30.
    /// </summary>
    private const float Lane = 7.5f;

    /// <summary>
    /// Kinds that need an area. The per-thing test asks of other kinds only what they stand on.
    /// </summary>
    private static readonly ThingKind[] s_zones = [ThingKind.Zone, ThingKind.Panel, ThingKind.Mouth, ThingKind.Curtain, ThingKind.Gate, ThingKind.Beam];

    /// <summary>
    /// Keys must equal the layout's name letter for letter, odd spellings included. The order of
    /// things in a layout counts where a rule asks for the first or last one: MovementCareer3 wants
    /// its finish last, DeathOfWall its goal zone first. Numbers in a rule go with the level's own:
    /// in KicksCareer3, a ball at x 60 needs the middle of each zone below x -28, since a distance
    /// of exactly 88 is not yet enough. Levels with the same needs share the helpers below, either
    /// as the whole rule or as its first step.
    /// </summary>
    private static readonly Dictionary<string, Action<LayoutCheck>> s_rules = new()
    {
        ["MovementPratcise"] = c => c.Has("checkpoints", 5, 5, [1, 2, 3, 4, 5]).Has("startPosition", 1, 1),
        ["PassPratcise"] = c => c.Has("playersPos", 2).Coded("playersPos", code => code < c.All("playersPos").Count(), "players"),
        ["ShootingPratcise"] = c => c.Has("shootCheckpoint", 1, 1, [1]).Has("leftSide", 1, 1, [2]).Has("rightSide", 1, 1, [2]).Has("ballPos", 1, 1),
        ["DribblingPratcise"] = c => c.Has("checkpoints", 4, 4, [1, 2, 3, 4]).Has("text", 1, 1),
        ["TacklePratcise"] = c => c.Has("playersPos", 3, 3),
        ["FreeKickPratcise"] = SetPiece,
        ["CornerPratcise"] = c => c.Has("defendingPositions", 4).Has("attackingPositions", 4),
        ["AttackingPratcise"] = TwoAgainstTwo,
        ["DefendingPratcise"] = TwoAgainstTwo,

        ["MovementCareer1"] = c => c.Has("checkpoints", 2, codes: [.. Enumerable.Range(0, c.All("checkpoints").Count())])
            .Unless(c.All("checkpoints").All(gate => MathF.Abs(gate.Place.Z) + 2 * Lane < PitchSize.TouchLine - 5), "the gates need two lanes to either side"),
        ["MovementCareer2"] = c => c.Has("finishCheckpoint", 1, 1, [1]).Has("checkpointPrefab", 1, 1).Has("arrow", 1, 1).Coded("borders", code => code != 1, "other than the finish"),
        ["MovementCareer3"] = c => c.Has("checkpoints", 3).Has("arrow", 1, 1).Has("arrow2", 1, 1).Unless(c.All("checkpoints").Last().Thing.Code == 1, "the finish comes last and is coded 1")
            .Unless(c.All("checkpoints").Count(zone => zone.Thing.Code == 1) == 1, "only the finish is coded 1"),
        ["TrickCareer1"] = c => c.Has("checkpoints", 2, 2, [1, 2]).Somewhere(-1),
        ["TrickCareer2"] = c => c.Has("checkpoints", 2, 2, [1, 2]).Somewhere(-1),
        ["TrickCareer3"] = c => c.Has("checkpoints", 2, 2, [1, 2]).Somewhere(-1).Has("goalCheckpoint", 1, 1),
        ["TrickCareer4"] = c => c.Has("checkpoints", 1, 1, [1]).Has("goalCheckpoint", 1, 1).Unless(Covers(c, "checkpoints", new(95 - 5, 0, 0)), "the trick zone must reach to within 5 of the keeper"),
        ["PassCareer1"] = c => c.Has("playersPos", 2, 2, [0, 1]).Has("gateCp", 1, 1, [-2]).Has("middleLineTop", 1, 1, [-1]).Has("middleLineBottom", 1, 1, [-1]).SeenFrom(Tilted(c.Where("playersPos").X), c.Where("playersPos").Z),
        ["PassCareer2"] = c => c.Has("checkpoints", 3).Coded("checkpoints", code => code > 0, "above 0").Unless(c.All("checkpoints").All(zone => StraightAhead(c, zone.Place)), "without a stick only zones straight ahead can be reached")
            .Unless(c.All("checkpoints").All(zone => Vector3.Distance(zone.Place, c.Where("startPosition")) is > 27 and < 59), "passes come to rest between 27 and 59 away"),
        ["PassCareer3"] = c => c.Has("playersPos", 2, 2).Has("walls", 2).Coded("walls", code => code == 1, "1").SeenFrom(c.Where("playersPos").X, c.Where("playersPos").Z),
        ["PassCareer4"] = c => c.Has("playersPos", 2, 2, [0, 0]).Has("walls", 2).Has("rotatingColliders", 1, 1).Somewhere(1).SeenFrom(c.Where("playersPos").X, c.Where("playersPos").Z),
        ["ShootingCareer1"] = c => c.Has("playerPos", 1, 1).Has("pc", 1, 1).Has("arrow", 1, 1),
        ["ShootingCareer2"] = c => c.Has("checkpoints", 1).Has("checkpoints2", 3).Has("playerPos", 1, 1),
        ["ShootingCareer3"] = c => { SetPiece(c); c.Has("targetCheckpoint", 1, 1, [1]).Has("failCheckpoint", 1, 1, [2]); InMouth(c, "targetCheckpoint", 3, 4, 7.7f); },
        ["ShootingCareer4"] = c => c.Has("panaci", 4).Coded("panaci", code => code == 2, "2").Has("failCheckpoint", 1, 1, [1]).Unless(Covers(c, "failCheckpoint", c.Where("failCheckpoint") - new Vector3(5, 0, 0)), "the shooter starts outside his zone"),
        ["KicksCareer1"] = c => { SetPiece(c); c.Has("panaci", 2).Has("pc", 1, 1).Unless(c.All("panaci").All(dummy => MathF.Abs(dummy.Place.X - c.Where("panaciPosition").X) < 0.1f), "the wall must stand across the shot"); },
        ["KicksCareer3"] = c => { SetPiece(c); c.Has("checkpoints", 3).Coded("checkpoints", code => code > 0, "above 0").Has("sparksParent", 1, 1).Unless(c.All("checkpoints").All(zone => c.Where("ballPosition").X - zone.Place.X > 88), "no kick comes to rest nearer than 88 away"); },
        ["DefenceCareer1"] = c => c.Has("playersPos", 3, 3).Unless(c.Layout.Hand != null, "the coaching hand has no place"),
        ["DefenceCareer2"] = TwoAgainstTwo,
        ["DefenceCareer3"] = c => c.Has("playersPos", 3, 3),
        ["DefenceCareer4"] = TwoAgainstTwo,
        ["DefenceCareer5"] = TwoAgainstTwo,
        ["DeathOfWall"] = c => c.Has("wall", 1, 1).Coded("wall", code => code != 2, "other than the goal").Has("checkpoints", 1).Unless(c.All("checkpoints").First().Thing.Code == 2, "the goal zone comes first and is coded 2")
            .Equal("movingCheckpoints", "fromPos").Equal("movingCheckpoints", "toPos").Has("arrows", 1)
            .Unless(Front(c) is { } front && front < c.Where("startPosition").X - 10, "the wall's front must begin well behind the start"),
        ["FloorIsLava"] = Lava,
        ["Invaders"] = c => c.Has("finishCheckpoint", 1, 1, [2]).Has("checkpointPrefab", 1, 1).Has("spawnPointPos", 2).Equal("spawnPointPos", "directionPos")
            .Unless(c.All("spawnPointPos").All(spawn => c.All("directionPos").All(end => Vector3.Distance(spawn.Place, end.Place) > 15)), "no stream may end within 15 of where one begins"),
        ["SaveTheBall"] = c => c.Has("positions", 2).Has("train", 1).Coded("train", code => code == 1, "1").Has("wall", 1, 1, [1]).Has("rotatingColliders", 1, 1).Has("cameraFocus", 1, 1).Has("finishCheckpoint", 1, 1),

        ["TargetShootCareer"] = c => { SetPiece(c); c.Has("checkpoints", 4); },
        ["TargetShootCareer2"] = c => { SetPiece(c); c.Has("targetCheckpoint", 1, 1, [1]).Somewhere(2); InMouth(c, "targetCheckpoint", 2, 5, 8.3f); },
        ["TargetShootCareer3"] = c => { SetPiece(c); c.Has("patternParents", 1).Has("pattern1", 3); },
        ["TargetShootCareer4"] = c => { SetPiece(c); c.Has("checkpoints", 8).Unless(c.All("checkpoints").Count() % 4 == 0 && c.All("checkpoints").Chunk(4).All(row => row.Zip(row.Skip(1)).All(pair => pair.First.Place.Z > pair.Second.Place.Z)), "rows of four, each from left to right"); },
        ["BowlingCareer"] = c => { SetPiece(c); c.Has("patternParent", 1, 1).Has("pattern", 3).Unless(c.Where("ballPosition").X > 65, "the dummies stand at x 50 to 60, the ball must lie beyond"); },
        ["BoxShootCareer"] = c => { SetPiece(c); c.Has("posTransforms", 5).Has("panaksTr", 1); },
        ["PanakShootingCareer"] = c => { SetPiece(c); c.Has("panaci", 1).Coded("panaci", code => code >= 1, "1 or more").Somewhere(0); },
        ["ShootingRangeCareer"] = c => { SetPiece(c); c.Has("targetPositions", 1).Has("staticTargets", 1).Coded("targetPositions", code => code == 1, "those of one template").Somewhere(0); },
        ["MiniGoalsCareer"] = c => { SetPiece(c); c.Has("brankaTr", 3).Has("krabica", 1, 1).Has("smallKrabica", 1, 1).Unless(c.Where("krabica").Y == 1.4f && c.Where("smallKrabica").Y == 0.85f, "the boxes stand at heights 1.4 and 0.85").Somewhere(0, 1); },
        ["FreeKickMovingGK"] = c => { SetPiece(c); Wall(c); c.Has("gkPanak", 1, 1); },
        ["FreeKickRealGK"] = c => { SetPiece(c); Wall(c); },
        ["OneOnOneCareer"] = c => c.Has("playerPos", 1, 1).Has("enemyPos", 1, 1).Has("zoneCheckpoint", 1, 1, [-2]).Somewhere(1, -1).Unless(c.Where("playerGoal").X < 0 && c.Where("enemyGoal").X > 0, "the player's goal lies at negative x"),
        ["KnockdownRunCareer"] = c => c.Has("zoneCheckpoint", 1, 1, [-2]).Has("panaci", 3).Coded("panaci", code => code == 1, "1").SeenFrom(0, 0)
            .Unless(c.All("panaci").All(dummy => Covers(c, "zoneCheckpoint", dummy.Place)), "a dummy stands outside the area"),
        ["CrossRaceCareer"] = c => { Race(c, "obstacles"); c.Has("endCheckpoint", 1, 1, [2]).Somewhere(-2); },
        ["EnemyRaceCareer"] = c => { Race(c, "obstacles"); Race(c, "enemyObstacles"); c.Has("endCheckpoint", 1, 1, [2]).Has("enemyEndCheckpoint", 1, 1, [2]).Has("waypoints", 2).Has("enemyPanaks", 1).Has("cameraTarget", 1, 1).Somewhere(-2); },
        ["ConesRunCareer"] = c => c.AtOrigin("frame").Has("zoneCheckpoint", 1, 1, [-2]).Has("gateTr", 1, 1).Has("gateGhostTr", 1, 1).Has("cameraTarget", 1, 1),
        ["BagoCareer"] = c => c.Has("positions", 8, 8).Has("badCheckpoints", 3).Coded("badCheckpoints", code => code == -1, "-1").Has("zoneCheckpoint", 1, 1, [-2]).Has("aimLineCurve", 1, 1).SeenFrom(c.Where("cameraTarget").X, c.Where("cameraTarget").Z)
            .Unless(c.All("positions").All(spot => Vector3.Distance(spot.Place, c.Where("gateTr")) is > 10 and < 30), "the players must stand within 30 of the gate"),
        ["CollectCoinsCareer"] = c => c.AtOrigin("frame").Has("zoneCheckpoint", 1, 1, [-2]).Has("coinTr", 1, 1, [1]).SeenFrom(0, 0)
            .Unless(Covers(c, "zoneCheckpoint", new(21, 0, 21)) && Covers(c, "zoneCheckpoint", new(-21, 0, -21)), "coins lie up to 20 from the middle"),
        ["OncomingTilesCareer"] = c => c.AtOrigin("frame").Has("endCheckpoint", 1, 1, [2]).Has("checkpointPrefab", 1, 1, [-1]).Somewhere(-2),
        ["ObstacleFieldRun"] = c => c.AtOrigin("frame").Has("panaks", 1).Coded("panaks", code => code == -1, "-1").Somewhere(2, -2),
        ["ObstacleRunCareer"] = c => c.Has("checkpoints", 2).Unless(c.All("checkpoints").Last().Thing.Code == 1, "the finish comes last and is coded 1").Coded("gates", code => code == -2, "-2").Equal("gates", "gateTopLines").Equal("gates", "gateBottomLines")
            .Coded("gateTopLines", code => code is not (1 or -2), "neither 1 nor -2").Coded("gateBottomLines", code => code is not (1 or -2), "neither 1 nor -2"),
        ["ObstacleRunCareer2"] = c => c.Has("rotatingColliders", 1, 1).Equal("gates", "gateTopLines").Equal("gates", "gateBottomLines").Coded("badCheckpoints", code => code == -1, "-1").Coded("goodCheckpoints", code => code == 1, "1").Somewhere(2, -2),
        ["ProtectTheMidCareer"] = c => c.Has("zoneCheckpoint", 1, 1, [-2]).Has("midCheckpoint", 1, 1, [-1]).Has("enemyPositions", 2).SeenFrom(0, 0)
            .Unless(c.All("enemyPositions").All(spot => !Covers(c, "midCheckpoint", spot.Place)), "an attacker stands in the middle already"),
    };

    public static void Check(LevelLayout layout, List<string> findings)
    {
        var check = new LayoutCheck(layout, findings);
        foreach (var thing in layout.Things) Check(check, thing);
        // Tests where things end up, since a thing can stand on another. Only the place itself
        // counts, not the size, so a wide zone may reach past the edge. Curtains may lie outside
        // altogether.
        foreach (var (thing, place, _) in layout.Placed)
        {
            if (thing.Is != ThingKind.Curtain) check.Unless(MathF.Abs(place.X) <= 102 && MathF.Abs(place.Z) <= PitchSize.TouchLine, $"{thing.Name} lies off the pitch at {place.X:0}, {place.Z:0}");
        }
        // Levels with "Pratcise" in their name need no sparks.
        if (!layout.Name.Contains("Pratcise", StringComparison.Ordinal)) check.Has("sparks", 1);
        // The bubble is measured from the middle of a canvas of 1920 by 1080, and a point right on
        // the edge is reported.
        check.Unless(MathF.Abs(layout.Bubble[0]) < 960 && MathF.Abs(layout.Bubble[1]) < 540, "the bubble points out of the canvas");
        // A level without an entry is held to the general checks only.
        if (s_rules.TryGetValue(layout.Name, out var rule)) rule(check);
    }

    private static void Check(LayoutCheck check, LayoutThing thing)
    {
        // Searches just the things listed before this one, so a thing that names itself or a later
        // one is reported. In a set piece, ballPosition has to precede playerPosition, which
        // stands on it.
        if (thing.On.Length > 0) check.Unless(check.Layout.Things.TakeWhile(other => other != thing).Any(other => other.Name == thing.On), $"{thing.Name} stands on \"{thing.On}\", which does not come before it");
        if (!s_zones.Contains(thing.Is)) return;
        check.Unless(thing.Flat is { X: > 0, Y: > 0 }, $"{thing.Name} has no size");
        // Where the ball flies through, the zone must be deeper than one step of its flight.
        if (thing.Is == ThingKind.Panel) check.Unless(thing.Size[0] + BallSize >= ShotStep, $"{thing.Name} is so thin that a hard shot jumps over it");
        // FastestPass is 45 * 0.0133 = 0.5985, so with the ball's 0.5 the narrower side must
        // measure about 0.1 or more. The narrower side is the one a pass crosses soonest. A panel
        // needs 1.46 - 0.5 = 0.96 on its first side.
        if (thing.Is == ThingKind.Zone && thing.Code < 0) check.Unless(MathF.Min(thing.Flat.X, thing.Flat.Y) + BallSize >= FastestPass, $"{thing.Name} is so thin that a hard pass jumps over it");
    }

    // ---- Rules that several levels share ---------------------------------------------------------------------------

    private static void SetPiece(LayoutCheck c) => c.Has("ballPosition", 1, 1).Has("playerPosition", 1, 1).Has("cameraPosition", 1, 1)
        .Unless(c.Layout.Of("playerPosition").All(spot => spot.On == "ballPosition") && c.Layout.Of("cameraPosition").All(spot => spot.On == "ballPosition"), "kicker and camera must move with the ball's spot")
        .Unless(c.Layout.Of("ballPosition").All(spot => spot.Turn is 90 or 270), "the ball's spot must look along the pitch");

    /// <summary>
    /// The first two opponents have to be more than 20 apart: spots that differ by 12 in x and 16
    /// in z are exactly 20 apart and are reported.
    /// </summary>
    private static void TwoAgainstTwo(LayoutCheck c) => c.Has("positions", 2).Has("enemyPositions", 2).Has("pratciseCheckpoint", 1, 1).Has("goal", 1, 1)
        .Unless(Vector3.Distance(c.Where("enemyPositions"), c.Where("enemyPositions", 1)) > 20, "the opponents pass only when more than 20 apart");

    /// <summary>
    /// The wall has to stand at least 22 beyond the ball's spot in x, so with the ball at 60 it
    /// belongs at 82 or more. The 10 allows for a ball that lies that much nearer.
    /// </summary>
    private static void Wall(LayoutCheck c) => c.Has("panaciPosition", 1, 1).Has("panaciLine", 1, 1).Has("pc", 1, 1)
        .Unless(c.Where("panaciPosition").X - (c.Where("ballPosition").X + 10) >= 12, "the wall may come nearer than 12 to the ball");

    /// <summary>
    /// Each thing in the field is a section of the course, and its parts are the things that stand
    /// directly on it.
    /// </summary>
    private static void Race(LayoutCheck c, string field)
    {
        c.Has(field, 1);
        foreach (var section in c.Layout.Of(field))
        {
            var parts = c.Layout.Things.Where(thing => thing.On == section.Name).ToArray();
            bool isBarred = section.Script is "ObstacleCoins" or "ObstacleCoins2" or "ObstacleAroundCones" or "ObstacleMinigoal";
            // The first of the parts used as bad checkpoints must be a Gate, and a part used as
            // "gate" must exist too. A barred section without bad checkpoints fails as well, since
            // null doesn't match the pattern. Sections with other scripts pass.
            c.Unless(!isBarred || (parts.FirstOrDefault(part => part.As == "badCheckpoints") is { Type: "Gate" } && parts.Any(part => part.As == "gate")), $"{section.Name}: the zone across its barrier comes first");
            // Having no coin at all is reported too. ObstacleCoins2 has no such limit.
            c.Unless(section.Script != "ObstacleCoins" || parts.Count(part => part.Is == ThingKind.Coin) is >= 1 and <= 6, $"{section.Name}: more than six coins can't be scattered");
        }
    }

    private static void Lava(LayoutCheck c)
    {
        // These are constants because the pattern at the end of the loop needs them. The second
        // column lies one tile after the first: -75 + 12 = -63.
        const float first = -75, next = -63, tile = 12;
        var grid = c.Layout.Of("allCheckpoints").First();
        foreach (string field in (string[])["pattern1", "pattern2", "pattern3"])
        {
            // Reads text such as "0,1 1,1 2,1" into pairs of column and row. A single blank must
            // part them, because a doubled one leaves an empty cell that int.Parse refuses.
            var cells = c.Layout.Of(field).First().Cells.Split(' ').Select(cell => cell.Split(',').Select(int.Parse).ToArray()).Select(cell => new Vector2(cell[0], cell[1])).ToArray();
            c.Unless(cells.Length >= 3, $"{field} is shorter than three tiles");
            // Neighbours in a row or column are exactly 1 apart. A diagonal step measures about
            // 1.41 and a repeated tile 0, so both are reported.
            c.Unless(cells.Zip(cells.Skip(1)).All(pair => Vector2.Distance(pair.First, pair.Second) == 1), $"{field} jumps from tile to tile");
            c.Unless(cells.Distinct().Count() == cells.Length, $"{field} crosses itself");
            // Cells count from 0, so a floor of five columns has 0 to 4.
            c.Unless(cells.All(cell => cell.X >= 0 && cell.X < grid.Times[0] && cell.Y >= 0 && cell.Y < grid.Times[1]), $"{field} leaves the floor");
            // With the floor at x -75, the path may begin in column 0 or 1; with the floor at -63,
            // only in column 0.
            c.Unless(grid.At[0] + cells[0].X * tile is first or next, $"{field} must begin at the left end");
        }
    }

    /// <summary>The level moves the middle of the target within these limits; the target must stay in the goal.</summary>
    private static void InMouth(LayoutCheck c, string field, float low, float high, float aside)
    {
        var target = c.Layout.Of(field).First();
        // Half the target's size is added to the limits of its middle. With low at 3, a target up
        // to 6.02 high stays above the ground, counting the tolerance of 0.01; sideways the
        // tolerance is 0.1.
        c.Unless(low - target.Height / 2 >= -0.01f && high + target.Height / 2 <= PitchSize.GoalHeight && aside + target.Flat.Y / 2 <= PitchSize.GoalWidth / 2 + 0.1f, $"{field} leaves the goal mouth");
    }

    /// <summary>
    /// True if at least one zone of the field holds the place, its border included. Height is
    /// ignored.
    /// </summary>
    private static bool Covers(LayoutCheck c, string field, Vector3 place) => c.All(field).Any(zone =>
    {
        // Turns the offset into the zone's own axes, so that its sizes can be compared directly. A
        // zone of 4 by 20 turned by 90 reaches 10 along x, so a place 8 away in x is inside,
        // though half of 4 is only 2.
        var inside = Vector3.Transform(place - zone.Place, Geometry.Yaw(-zone.Turn));
        return MathF.Abs(inside.X) <= zone.Thing.Flat.X / 2 && MathF.Abs(inside.Z) <= zone.Thing.Flat.Y / 2;
    });

    /// <summary>
    /// Turns the place into the view of the start, where x is the sideways part, and allows less
    /// than 1 of it. How far away the place is, or whether it lies behind, isn't tested here.
    /// </summary>
    private static bool StraightAhead(LayoutCheck c, Vector3 place)
    {
        var start = c.All("startPosition").First();
        return MathF.Abs(Vector3.Transform(place - start.Place, Geometry.Yaw(-start.Turn)).X) < 1;
    }

    /// <summary>
    /// The side of the wall towards positive x: a middle at -90 and a depth of 10 give -85, so the
    /// start must lie beyond -75. The cast makes a missing wall null instead of 0, which the rule
    /// of DeathOfWall then reports.
    /// </summary>
    private static float? Front(LayoutCheck c) => c.Layout.Of("wall").Select(wall => wall.At[0] + wall.Flat.X / 2).Cast<float?>().FirstOrDefault();

    /// <summary>The usual camera runs ahead of the ball towards the nearer end.</summary>
    private static float Tilted(float x) => x + 20 * x / 66;
}
