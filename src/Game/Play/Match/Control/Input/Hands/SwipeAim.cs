using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Turns a swipe on the screen into a shot on the pitch, by following its line from the ball into the goal it points at.</summary>
internal sealed class SwipeAim(PlayerInputManager hands, PitchGesture gesture) : Hand(hands)
{
    private const float HeldSwipe = 0.75f;
    private const float SlowSwipe = 0.5f, FastSwipe = SlowSwipe / 0.15f;
    /// <summary>Most swipes are about this fast. In a match, that is a good shot, and one twice as fast fills the bar this much farther.</summary>
    private const float UsualSwipe = 2, TwiceAsFast = 0.15f;
    /// <summary>Close to the goal there is no room for a longer line, so one that takes no longer than this share of the screen usually does isn't slow.</summary>
    private const float ShortLine = 0.25f;
    /// <summary>The cosine of the angle by which the shot may turn away from the drawn line to reach the goal.</summary>
    private const float LeastLikeness = 0.5f;
    /// <summary>How far wide of a goal a line still leads to it, as a share of its length.</summary>
    private const float MostBeside = 0.4f;
    /// <summary>A line that ends this close to a post or the bar is meant to go in.</summary>
    private const float BesidePost = 1.2f;
    /// <summary>In front of the goal in a match, so is one that passes this far from a post: players and camera move while he draws.</summary>
    private const float JustWide = 16;
    /// <summary>How much narrower the middle of the goal, which means neither side, is than for a stick.</summary>
    private const float MoreExact = 1.7f;
    /// <summary>How far from its centre a goal has no sides yet.</summary>
    private const float Middle = 3;
    private const float KeeperFromHands = 0.5f, KeeperFromGround = 0.8f;

    /// <summary>On the screen when the swipe began: where its line starts, and the middles of the left and the right goal.</summary>
    private Vector3 _from, _left, _right;

    private static bool IsSetPiece => Scene.Moment is Moment.FreeKick or Moment.GoalKick;
    private static bool IsAimedFreeKick => Scene.Moment == Moment.FreeKick;

    /// <summary>How far the power bar is filled by what has been drawn.</summary>
    public float Charged => Speed is { } speed
        ? Math.Clamp(UI.PowerBooster.BestShot + TwiceAsFast * MathF.Log2(Math.Max(speed, Math.Clamp(ShortLine / Duration, SlowSwipe, UsualSwipe)) / UsualSwipe), 0, 1)
        : UI.PowerBooster.BestShot;

    /// <summary>Whether a swipe at the goal is a shot of the power that the bar shows.</summary>
    public bool IsCharged => PowerHand.IsInMatch && Hands.Powers.Good.To > 0 && GameInfo.Instance.SpecialMode == SpecialMode.None;

    /// <summary>Remembers what the user sees as he begins to draw. Both the ball and the camera move on before the shot.</summary>
    public void Begin()
    {
        if (View is not { } camera || Stadium.Instance is not { } stadium || GameBall is not { } ball) return;
        _from = HasBall ? camera.WorldToScreen(ball.Position with { Y = CurrentController!.DefaultY }) with { Z = 0 } : new(gesture.Start, 0);
        (_left, _right) = (MiddleOf(stadium.Branka(FieldSide.Left), camera), MiddleOf(stadium.Branka(FieldSide.Right), camera));
    }

    private static Vector3 MiddleOf(Branka goal, Camera camera) => camera.WorldToScreen((goal.GetCorner(0) + goal.GetCorner(1)) / 2) with { Z = 0 };

    /// <summary>
    /// The line on the screen that leads from the ball to where the user saw it pass the goal, and where the swipe ends relative to the goal. While
    /// the ball is still on its way, the line begins where he draws.
    /// </summary>
    private (Vector3 Start, Vector3 Line, Vector3 End) Follow(Vector3 way, Vector3 start, Camera camera, Branka goal)
    {
        Vector3 middle = goal.FieldSide == FieldSide.Left ? _left : _right, now = MiddleOf(goal, camera), line = Vector3.Normalize(way);
        float along = Vector3.Dot(middle - _from, line);
        var beside = _from + line * along - middle;
        if (beside.Length() < along * MostBeside)
        {
            if (!HasBall) start = now + _from - middle;
            line = Vector3.Normalize(now + beside - start);
        }
        return (start, line, now + new Vector3(gesture.End, 0) - middle);
    }

    /// <summary>A shot to where the last swipe points, from the ball or, while it is still on its way, from the player.</summary>
    public Kick? Aim()
    {
        if (View is not { } camera || Stadium.Instance is not { } stadium) return null;
        var ball = (HasBall ? GameBall!.Position : Player!.Position) with { Y = CurrentController!.DefaultY };
        var start = camera.WorldToScreen(ball) with { Z = 0 };
        var way = new Vector3(gesture.End - gesture.Start, 0);
        if (way.LengthSquared() == 0) return null;
        float weakest = Scene.Rules.WeakestSwipe;
        float power = SwipePower(weakest);
        // If the minimum power is also the maximum, all swipes are equally weak.
        float share = Geometry.InverseLerp(weakest, Hands.ShootMaxPower, power);

        var drawn = OnGrass(start + Vector3.Normalize(way), camera, ball) - ball;
        var goal = FindGoal(stadium, camera, drawn);
        var (from, line, end) = Follow(way, start, camera, goal);
        var aim = IsSetPiece ? FindRefPoint(goal, camera, start, Vector3.Normalize(way), share)
            : Choose(EndInGoal(goal, camera, end), InsidePosts(goal, FindRefPoint(goal, camera, from, line, share)), goal);
        var begins = from == start ? ball : OnGrass(from, camera, ball);
        if (!IsSetPiece && MathF.Abs(aim.Z) > goal.Width / 2) aim = NearMiss(goal, begins, OnGrass(from + line, camera, ball) - begins) ?? aim;
        var there = aim - begins;
        // A line across the pitch, or past a corner flag, meets no goal.
        bool isAcross = !IsSetPiece
            && (Vector3.Dot(there, drawn) < LeastLikeness * there.Length() * drawn.Length() || MathF.Abs(aim.Z) > PitchSize.TouchLine);
        if (isAcross) aim = ball + drawn;
        if (aim == ball) return null;
        if (!Scene.HasLocalRefDistance(ball, out float distance))
        {
            distance = Vector3.DistanceSquared(ball, goal.BrankarSpot with { Y = ball.Y });
        }
        power = GameInfo.Instance.SpecialMode switch
        {
            SpecialMode.MaxPower => Hands.ShootMaxPower,
            SpecialMode.RandomPower => Geometry.Lerp(weakest, Hands.ShootMaxPower, Chance.Value),
            _ => power,
        };
        if (UI.ScreenDebug.Instance is { } screen) Explain(screen, start, way, power, distance, aim);
        if (IsKeeper) power *= Player!.BallInHands ? KeeperFromHands : KeeperFromGround;
        var kick = new Kick(KickKind.Swipe, null, power, distance);
        if (!isAcross && IsCharged)
        {
            kick = Hands.Powers.Charge(kick, Charged);
            // As with a stick, he only chooses the side, but points more exactly. A line to the middle would end in the goalkeeper's arms.
            float inside = goal.Width / 2 - BesidePost;
            var side = goal.Brankar is { IsDummy: false } ? aim with { Z = Math.Clamp(aim.Z * MoreExact, -inside, inside) } : aim;
            if (goal.IsAhead(ball, there, 0) && goal.Meant(ball, side - begins, 0, isCoarse: false) is { } corner)
            {
                aim = KickHand.Placed(goal, corner, kick.IsWellTimed) with { Y = ball.Y };
            }
        }
        return kick with { Aim = Vector3.Normalize(aim - ball), Target = isAcross ? null : aim };
    }

    private void Explain(UI.ScreenDebug screen, Vector3 start, Vector3 way, float power, float distance, Vector3 aim)
    {
        screen.Debug(0, $"ss: [{gesture.Start.X},{gesture.Start.Y}]");
        screen.Debug(1, $"se: [{gesture.End.X},{gesture.End.Y}]");
        screen.Debug(2, $"ss0: [{gesture.Start.X - start.X},{gesture.Start.Y - start.Y}]");
        screen.Debug(3, $"se0: [{gesture.End.X - start.X},{gesture.End.Y - start.Y}]");
        screen.Debug(4, $"sp: [{power}]");
        screen.Debug(5, $"d: [{Vector3.Normalize(way).X}]");
        screen.Debug(6, $"rdm: [{distance}]");
        screen.Debug(7, $"rp: [{aim.X},{aim.Y},{aim.Z}]");
    }

    private float Duration => Math.Clamp(gesture.Drawn, 0, 1);

    /// <summary>In screen widths per second. Null if it was held at its end.</summary>
    private float? Speed => Duration is <= 0 or >= 1 ? null : (gesture.End - gesture.Start).Length() / Host.Current.Screen.Size.X / Duration;

    /// <summary>Faster swipes are harder shots.</summary>
    private float SwipePower(float weakest) =>
        Speed is { } speed ? Geometry.Lerp(weakest, Hands.ShootMaxPower, Geometry.InverseLerp(SlowSwipe, FastSwipe, speed)) : HeldSwipe;

    /// <summary>The goal at the end of the pitch that the drawn line leads to. Before a set piece, the camera already looks at it.</summary>
    private static Branka FindGoal(Stadium stadium, Camera camera, Vector3 drawn)
    {
        var right = stadium.Branka(FieldSide.Right);
        bool isRight = IsSetPiece ? Vector3.Dot(camera.Object.Forward with { Y = 0 }, right.Forward) <= 0 : drawn.X >= 0;
        return isRight ? right : stadium.Branka(FieldSide.Left);
    }

    /// <summary>The point on the ground below where the swipe ends, if that is in the goal mouth.</summary>
    private Vector3? EndInGoal(Branka goal, Camera camera, Vector3 end)
    {
        var (eye, sight) = camera.ScreenToRay(new(end.X, end.Y));
        if (!FootballMath.LinePlaneIntersection(out var point, eye, sight, -Vector3.UnitX, goal.GetCorner(0))) return null;
        if (MathF.Abs(point.Z) > goal.Width / 2 + BesidePost || point.Y < -BesidePost || point.Y > goal.GetCorner(2).Y + BesidePost) return null;
        return InsidePosts(goal, point with { Y = CurrentController!.DefaultY });
    }

    /// <summary>
    /// Where the swipe ends in the goal counts more than where its line leads. Only if it ends in the middle does the line show which side is meant: seen from the
    /// side, a swipe at the far post often ends high above the middle.
    /// </summary>
    private static Vector3 Choose(Vector3? end, Vector3 led, Branka goal) =>
        end is { } point && (MathF.Abs(point.Z) > Middle || MathF.Abs(led.Z) > goal.Width / 2) ? point : led;

    /// <summary>The nearest place between the posts, if a line on the grass just misses them in front of the goal.</summary>
    private Vector3? NearMiss(Branka goal, Vector3 from, Vector3 way)
    {
        if (!Scene.Rules.ControlFollowsBall || !Kicks.IsInRange || !goal.IsAhead(from, way, JustWide)) return null;
        float line = goal.GetCorner(0).X;
        return InsidePosts(goal, new(line, from.Y, from.Z + way.Z * (line - from.X) / way.X), JustWide);
    }

    /// <summary>A line through the goal often leaves it at a post, which nobody aims at.</summary>
    private static Vector3 InsidePosts(Branka goal, Vector3 point, float most = BesidePost)
    {
        float inside = goal.Width / 2 - BesidePost;
        return MathF.Abs(point.Z) > goal.Width / 2 + most ? point : point with { Z = Math.Clamp(point.Z, -inside, inside) };
    }

    /// <summary>
    /// The point on the ground below where the drawn line enters the goal mouth; the harder the swipe, the closer to where it leaves it.
    /// </summary>
    private Vector3 FindRefPoint(Branka goal, Camera camera, Vector3 start, Vector3 direction, float share)
    {
        Vector3 Crossing(int from, int to)
        {
            Vector3 a = camera.WorldToScreen(goal.GetCorner(from)) with { Z = 0 }, b = camera.WorldToScreen(goal.GetCorner(to)) with { Z = 0 };
            FootballMath.LineLineIntersection(out var seen, start, direction, a, Vector3.Normalize(b - a));
            var (eye, sight) = camera.ScreenToRay(new(seen.X, seen.Y));
            FootballMath.LinePlaneIntersection(out var point, eye, sight, -Vector3.UnitX, goal.GetCorner(from));
            return point;
        }

        Vector3 bar = Crossing(2, 3), line = Crossing(0, 1);
        float ground = CurrentController!.DefaultY;
        if (IsAimedFreeKick) return Vector3.Lerp(line, bar, share) with { Y = ground };
        Span<Vector3> crossings = [bar, line, Crossing(3, 1), Crossing(2, 0)];
        crossings.Sort(static (a, b) => a.Y.CompareTo(b.Y));
        return Vector3.Lerp(crossings[1], crossings[2], share) with { Y = ground };
    }
}
