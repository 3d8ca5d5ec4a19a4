using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Getting free for a pass while a team-mate has the ball.
public sealed partial class AiTestPlayer
{
    private const int Ways = 8;
    // The most free space that counts: around the spot, along the path of the pass, to team-mates, and to the one on the ball.
    private const float MostRoom = 14, MostLane = 6, MatesApart = 16, CarrierApart = 20;
    // Value of each unit of it, cost of each unit away from his position, and how much better a new spot has to be.
    private const float LaneWorth = 1.2f, MateWorth = 0.5f, CarrierWorth = 1, WayCost = 0.35f, Insists = 3;
    /// <summary>How much farther than usual the user's opponents go for it, and how much sooner they look again: he presses harder than computer teams.</summary>
    private const float GoesFarther = 1.4f, LooksSooner = 2;
    /// <summary>How many seconds ahead he foresees where the player on the ball is running.</summary>
    private const float SeesAhead = 0.7f;

    // How far past the defence a run for the user leads, how many seconds it takes at most, and how many later the next one begins at the earliest.
    private const float RunsForUserBy = 22, RunTakes = 1.2f, RunsAgain = 2.5f;
    // How far away the user still sees it, the cosine of the largest angle to where he looks, and how close to the last defender it begins.
    private const float SeenWithin = 45, SeenAhead = 0.5f, AtLine = 10;

    private float _runEnds = float.NegativeInfinity;

    // How close to a team-mate on the ball he makes room for him, how much in front of him and all around him, and how many
    // seconds ahead.
    private const float RoomWithin = 25, RoomBeside = 12, RoomAround = 9, RoomIn = 0.3f;

    private Vector3 _offer;
    private bool _givesWay;
    private float _offerTimer;

    /// <summary>From time to time, looks for space near his position, with no opponent next to him or between him and the ball.</summary>
    private Vector3 OfferHimself(Vector3 place, Vector3 ball, float dt)
    {
        float range = PositionType switch
        {
            TeamPositionType.Attacker => OfferRangeAttacker,
            TeamPositionType.Midfielder => OfferRangeMidfielder,
            _ => OfferRangeDefender,
        };
        if (IsAgainstUser) range *= GoesFarther;
        if ((_offerTimer -= dt) > 0 || range == 0) return place + _offer;
        _offerTimer = Chance.Range(0.7f, 1.3f) * OfferEvery / (IsAgainstUser ? LooksSooner : 1);
        // If all directions are equally free, the first one wins, so each team starts with the one ahead.
        float ahead = _aiParentTeam.IsLeft ? range : -range;
        var best = _offer;
        float most = Room(place + _offer, ball) - WayCost * _offer.Length() + Insists;
        for (int i = 0; i <= 2 * Ways; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Ways);
            var offer = i == 2 * Ways ? Vector3.Zero : new Vector3(cos, 0, sin) * (i < Ways ? ahead : ahead / 2);
            if (Stadium is { } stadium && !stadium.IsInsideField(place + offer, out _)) continue;
            float worth = Room(place + offer, ball) - WayCost * offer.Length();
            if (worth > most) (best, most) = (offer, worth);
        }
        _offer = best;
        return place + _offer;
    }

    /// <summary>
    /// Whether he runs behind the defence because the user has time on the ball and looks his way. They take turns and come back, so that there is always someone
    /// left to pass to.
    /// </summary>
    private bool RunsForUser(AiTestPlayer user)
    {
        if (Time.Now < _runEnds) return true;
        bool isSeen = GroundDistance(user.Position, Position) < SeenWithin && Cosine(Position - user.Position, user.Object.Forward) > SeenAhead;
        float line = _aiParentTeam.LastEnemyDefenderX * (_aiParentTeam.IsLeft ? 1 : -1);
        if (!isSeen || line - Up(Position) > AtLine || !CanPlayBehind(user)) return false;
        foreach (var mate in _aiParentTeam.Players)
        {
            if (Time.Now - mate.ParentPlayerAi._runEnds < RunsAgain) return false;
        }
        _runEnds = Time.Now + RunTakes;
        return true;
    }

    /// <summary>How many steps of this length a defender goes at most to get free for a throw, and how many seconds later he looks again.</summary>
    private const int MostSteps = 2;
    private const float Step = 9, LooksForThrow = 0.4f;
    // How far from his goalkeeper he waits for it, at least and at most, and how far up the pitch from him.
    private const float NearestThrow = 24, FarthestThrow = 58, UpForThrow = 17;
    /// <summary>How much free space around him he can use, and how much more he needs for each unit that the ball has to fly.</summary>
    private const float RoomForThrow = 26, WidensThrow = 0.15f;
    // Where a full-back and a centre back go who are too close to him: up the pitch and away from the middle.
    private const float BackAhead = 30, BackWide = 50, CentreAhead = 26, CentreWide = 24;

    private bool _showsForKeeper;
    private float _looksForThrowAt;
    private Vector3 _throwSpot;

    /// <summary>
    /// Where a defender gets free for his goalkeeper, who has just caught the ball. If they all ran up the pitch, they would do so next to the user's players, who run back
    /// there too, and the goalkeeper would have to wait.
    /// </summary>
    private Vector3 ForThrow(Vector3 ball)
    {
        if (Time.Now < _looksForThrowAt) return _throwSpot;
        _looksForThrowAt = Time.Now + LooksForThrow;
        var (ahead, wide) = IsFullBack ? (BackAhead, BackWide) : (CentreAhead, CentreWide);
        _throwSpot = new(ball.X + (_aiParentTeam.IsLeft ? ahead : -ahead), DefaultY, MathF.CopySign(wide, DefaultFormationPosition.Z));
        float most = float.NegativeInfinity;
        for (int i = 0; i <= MostSteps * Ways; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Ways);
            var spot = Position + new Vector3(cos, 0, sin) * (Step * ((i + Ways - 1) / Ways));
            float length = GroundDistance(spot, ball);
            if (length is < NearestThrow or > FarthestThrow || Up(spot - ball) < UpForThrow || !PitchSize.Contains(spot, PassLane.FromLines)) continue;
            float worth = RoomAt(spot, ball) - WidensThrow * length;
            if (worth > most) (_throwSpot, most) = (spot, worth);
        }
        return _throwSpot;
    }

    /// <summary>How much room the opponents will leave him there and on the way of the ball, and how far he is from his team-mates.</summary>
    private float RoomAt(Vector3 spot, Vector3 ball)
    {
        float room = RoomForThrow, lane = MostLane, mates = MatesApart;
        var way = (spot - ball) with { Y = 0 };
        foreach (var enemy in _aiParentTeam.Others!.Players)
        {
            var there = enemy.ParentPlayer.Position + enemy.ParentPlayer.RunsOn(SeesAhead);
            room = Math.Min(room, GroundDistance(there, spot));
            lane = Math.Min(lane, GroundDistance(there, ball + way * Geometry.ShareAlong(there - ball, way)));
        }
        foreach (var mate in _aiParentTeam.Players)
        {
            if (mate.ParentPlayer != this && mate.Type == FieldObjectType.FieldPlayer) mates = Math.Min(mates, GroundDistance(mate.ParentPlayerAi.TargetPosition, spot));
        }
        return room + LaneWorth * lane + MateWorth * mates;
    }

    private float Room(Vector3 spot, Vector3 ball)
    {
        var way = (spot - ball) with { Y = 0 };
        float length = Math.Max(1, way.Length()), room = MostRoom, lane = MostLane, mates = MatesApart, carrier = CarrierApart;
        foreach (var enemy in _aiParentTeam.Others!.Players)
        {
            var place = enemy.ParentPlayer.Position;
            room = Math.Min(room, GroundDistance(place, spot));
            float along = Vector3.Dot(place - ball, way) / length;
            if (along > 0 && along < length) lane = Math.Min(lane, GroundDistance(place, ball + way * (along / length)));
        }
        foreach (var mate in _aiParentTeam.Players)
        {
            if (mate.ParentPlayer == this) continue;
            if (mate.ParentPlayer.HasBall) carrier = Math.Min(carrier, GroundDistance(mate.ParentPlayer.Position + mate.ParentPlayer.RunsOn(SeesAhead), spot));
            else mates = Math.Min(mates, GroundDistance(mate.ParentPlayerAi.TargetPosition, spot));
        }
        return room + LaneWorth * lane + MateWorth * mates + CarrierWorth * carrier;
    }

    /// <summary>
    /// Nobody can tell where a team-mate is going with the ball. Those near him don't cross his way, but run along on their own side.
    /// </summary>
    private Vector3 MakeRoom(SoccerPlayer runner, Vector3 place)
    {
        float gap = GroundDistance(Position, runner.Position);
        if (gap > RoomWithin) return place;
        _givesWay = gap < RoomBeside;
        var across = runner.Object.Right;
        if (Vector3.Dot(Position - runner.Position, across) < 0) across = -across;
        float ahead = Vector3.Dot(place - runner.Position, runner.Object.Forward), aside = Vector3.Dot(place - runner.Position, across);
        if (ahead >= 0 && aside < RoomBeside) place += across * (RoomBeside - aside);
        place = GoRound(runner.Position + runner.RunsOn(RoomIn), place, across);
        return Stadium is { } stadium && !stadium.IsInsideField(place, out var inside) ? inside : place;
    }

    /// <summary>The place itself if his way there stays clear of the player on the ball; otherwise, a point next to that player.</summary>
    private Vector3 GoRound(Vector3 runner, Vector3 place, Vector3 across)
    {
        var way = (place - Position) with { Y = 0 };
        float length = Math.Max(1, way.Length()), along = Math.Min(length, Vector3.Dot(runner - Position, way) / length);
        // It already leads away from him.
        if (along <= 0) return place;
        var away = (Position + way * (along / length) - runner) with { Y = 0 };
        float gap = away.Length();
        return gap >= RoomAround ? place : runner + (gap > 0 ? away / gap : across) * RoomAround;
    }
}
