using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// How a defender gets out of trouble when he is pressed near his own goal.
public sealed partial class AiTestPlayer
{
    private enum WayOut { None, Pass, Turn, Touch, Clear }

    /// <summary>How close an opponent comes before a defender looks for a way out, on average. Bold ones often do so too late.</summary>
    private const float LetsCome = 11;
    /// <summary>
    /// For how many seconds he sticks to what he has decided, how many seconds later than an opponent a team-mate may be at the ball, because the pass is
    /// played past that one or over him, and how far away he may be. A pass back to the goalkeeper must be safe.
    /// </summary>
    private const float SticksToIt = 0.9f, Late = 0.05f, FarOut = 65, SafeBack = 0.4f;
    /// <summary>How far from the touchline he can still kick the ball out, and how far behind it.</summary>
    private const float NearTouch = 24, IntoStand = 8;
    // How good the ways out are, how much that varies, and how much worse those are right in front of his goal that may lose the ball there.
    private const float PassWorth = 1.2f, FreeWorth = 0.8f, KeeperWorth = 0.7f, TurnWorth = 0.3f, TouchWorth = -0.1f, ClearWorth = 0, Varies = 0.2f, Danger = 1.5f;
    /// <summary>How many seconds each unit that a pass brings the ball forward is worth to him.</summary>
    private const float GainWorth = 0.02f;
    private const float SafeFrom = 65, DangerousFrom = 40;

    private WayOut _wayOut;
    private AiTestPlayer? _outlet;
    private float _wayOutEnds;

    /// <summary>How close an opponent has to be for him to look for a way out. Infinite if he isn't a defender in his own third.</summary>
    internal float FeelsPressedWithin => PositionType == TeamPositionType.Defender && IsAgainstUser && Up(Position) < OwnThird ? Caution * LetsCome : float.PositiveInfinity;

    /// <summary>
    /// Passes past the opponent who presses him or back to the goalkeeper, turns away from him, kicks the ball into touch or clears it. If that opponent closes the
    /// lane to the nearest team-mates, only the risky ways are left. Returns false if nobody presses him.
    /// </summary>
    private bool PlaysOut()
    {
        float within = FeelsPressedWithin;
        bool isPressed = within < float.PositiveInfinity && NearestThreat is { } presser && GroundDistance(presser.Position, Position) < within;
        if (Time.Now > _wayOutEnds) _wayOut = WayOut.None;
        if (!isPressed && _wayOut == WayOut.None) return false;
        if (Time.Now < _surprisedUntil || Controller is not { CanPass: true }) return true;
        if (_wayOut == WayOut.None) ChooseWayOut();
        // He still has room to bring the ball forward.
        if (_wayOut == WayOut.None) return false;
        switch (_wayOut)
        {
            case WayOut.Pass when _outlet is { } mate:
                if (mate.Type == FieldObjectType.Goalkeeper) _aiParentTeam.PlanPassBack(this, mate);
                if (IsReadyFor(mate)) Play(mate);
                else _turnsTo = mate.PassSpot;
                break;
            case WayOut.Touch:
                var outside = IntoTouch();
                if (Cosine(outside - Position, Object.Forward) < TurnsOn) _turnsTo = outside;
                else
                {
                    _aiParentTeam.ActionCooldown(_aiParentTeam.ActionPause);
                    PassBall(outside);
                }
                break;
            case WayOut.Clear when BestClearance() is { } forward:
                Play(forward);
                break;
            default:
                _turnsTo = FreestWay(ParentTeam!.Goal, AllTurns);
                break;
        }
        return true;
    }

    private void ChooseWayOut()
    {
        float risk = Danger * Geometry.InverseLerp(SafeFrom, DangerousFrom, GroundDistance(_aiParentTeam.BrankaPosition, Position)), most = float.NegativeInfinity;
        var keeper = ParentTeam!.Brankar as AiTestPlayer;
        if (keeper != null) _aiParentTeam.PlanPassBack(this, keeper);
        _outlet = null;
        float freedom = 0, best = float.NegativeInfinity;
        foreach (var mind in _aiParentTeam.Players)
        {
            var mate = mind.ParentPlayerAi;
            float free = mate.Freedom - _aiParentTeam.Staleness(mate, GroundDistance(mate.Position, Position));
            float worth = free + GainWorth * Up(mate.PassSpot - Position);
            if (mate != this && mate != keeper && free > -Late && worth > best && IsWithin(mate, FarOut)) (_outlet, freedom, best) = (mate, free, worth);
        }
        if (_outlet == null && !IsAnyoneComing) return;
        if (_outlet != null) Consider(WayOut.Pass, PassWorth + FreeWorth * Math.Min(freedom, 1) - risk / 2);
        if (keeper is { Freedom: >= SafeBack } && IsWithin(keeper, Nearby) && Consider(WayOut.Pass, KeeperWorth)) _outlet = keeper;
        Consider(WayOut.Turn, TurnWorth - risk);
        if (PitchSize.TouchLine - MathF.Abs(Position.Z) < NearTouch) Consider(WayOut.Touch, TouchWorth);
        Consider(WayOut.Clear, ClearWorth);
        _wayOutEnds = Time.Now + SticksToIt;

        bool IsWithin(AiTestPlayer mate, float farthest) =>
            GroundDistance(mate.Position, Position) is > TooClose and var away && away < farthest && !Avoids(mate);

        bool Consider(WayOut way, float worth)
        {
            worth += Chance.Range(0, Varies);
            if (worth <= most) return false;
            (_wayOut, most) = (way, worth);
            return true;
        }
    }

    /// <summary>Where he kicks the ball out: straight ahead if the touchline is there, which may be beside his own corner flag, or else the shortest way.</summary>
    private Vector3 IntoTouch()
    {
        float side = MathF.Sign(Position.Z), line = side * (PitchSize.TouchLine + IntoStand), left = line - Position.Z;
        var way = Object.Forward;
        float along = way.Z * side > 0 ? Math.Clamp(way.X / way.Z * left, -NearTouch, NearTouch) : 0;
        return new(Math.Clamp(Position.X + along, -PitchSize.GoalLine + IntoStand, PitchSize.GoalLine - IntoStand), DefaultY, line);
    }

    /// <summary>The team-mate far up the pitch who has the best chance of getting a long ball, if he need not turn for it. Null if there is none.</summary>
    private AiTestPlayer? BestClearance()
    {
        AiTestPlayer? best = null;
        float most = float.NegativeInfinity;
        foreach (var mind in _aiParentTeam.Players)
        {
            var mate = mind.ParentPlayerAi;
            if (Up(mate.Position - Position) < Upfield || GroundDistance(mate.Position, Position) > LongestClearance || !IsAhead(mate)) continue;
            float worth = KeeperOutlet.WorthOfKick(this, mate, _aiParentTeam.Others!.ParentTeam, GameBall!);
            if (worth > most) (best, most) = (mate, worth);
        }
        return best;
    }
}
