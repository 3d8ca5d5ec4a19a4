using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// How a team stops an opponent who runs at its goal.
public sealed partial class AiTestTeam
{
    // How far ahead the path of the dribbler is foreseen, in seconds, and how far defenders reach.
    private const float LongestMeeting = 3, MeetingStep = 0.1f, LungeReach = 2;

    // A dribbler who has come this far without passing is closed down much earlier. So is a user's player with only the back four left to beat.
    internal const float LongRun = 15;
    private const float FarFromGoal = 120;
    private const int BackFour = 4;
    /// <summary>By how many seconds another player has to be sooner to take over a task.</summary>
    private const float Loyalty = 0.5f;
    /// <summary>From how far away a player runs after a dribbler who has got past him.</summary>
    private const float RunsAfter = 14;
    /// <summary>An opponent hardly ahead of the ball isn't waiting for it.</summary>
    private const float AtTheBall = 3;
    /// <summary>How far behind the ball an opponent still takes part in an attack.</summary>
    private const float JoinsIn = 15;
    /// <summary>How close to the ball the user's player has to be for the others to leave it to him.</summary>
    private const float BesideUser = 8;
    /// <summary>The same if he stands between an opponent on the ball and the goal. A second one would only be in his way, and leave others free.</summary>
    private const float BeforeUser = 15;
    /// <summary>From how far away he counts as one of those who stop a dribbler, so that only one team-mate helps him.</summary>
    private const float JoinsFrom = 30;

    /// <summary>The opponent closest to the team's goal. Null if the ball is closer.</summary>
    internal AiTestPlayer? Foremost { get; private set; }
    /// <summary>The player who stands between him and the goal.</summary>
    internal AiTestPlayer? Guard => _guards[0];

    private void FindForemost()
    {
        Foremost = null;
        if (Ball is { } ball)
        {
            float least = MathF.Abs(BrankaPosition.X - PlayAt(ball).X) - AtTheBall;
            foreach (var enemy in Others!._players)
            {
                float left = MathF.Abs(BrankaPosition.X - enemy.ParentPlayer.Position.X);
                if (enemy.Type != FieldObjectType.Goalkeeper && left < least) (Foremost, least) = (enemy.ParentPlayerAi, left);
            }
        }
        ChooseGuards();
    }

    /// <summary>How many players stay closer to the goal than the foremost opponent, and how many while the opponents have the ball.</summary>
    private const int Guards = 2, MostGuards = 3;
    /// <summary>Others only stay if a centre back is missing, and a midfielder only if he is this much closer to that opponent than a full-back.</summary>
    private const float StandsInAfter = 200, MidfielderCosts = 25;
    /// <summary>
    /// How much farther away a player counts as being for each step by which that opponent is already past him. After a corner, the full-backs stay until the centre backs
    /// have come back.
    /// </summary>
    private const float MustCatchUp = 40;

    private AiTestPlayer?[] _guards = new AiTestPlayer?[MostGuards], _formerGuards = new AiTestPlayer?[MostGuards];

    /// <summary>Whether he stays closer to the goal than all opponents who wait ahead of the ball, whatever his team-mates do.</summary>
    internal bool StaysBehind(AiTestPlayer player) => Array.IndexOf(_guards, player) >= 0;

    /// <summary>
    /// The centre backs stay, and a full-back level with them, because one of them may have to leave at any time. If one has left, because the user controls him or
    /// he goes for the ball, the nearest others close the gap.
    /// </summary>
    private void ChooseGuards()
    {
        (_guards, _formerGuards) = (_formerGuards, _guards);
        Array.Clear(_guards);
        if (Foremost is not { } forward) return;
        for (int i = 0; i < Guards; i++) _guards[i] = NextGuard(forward);
        if (!IsAttacking && _guards is [{ IsCentreBack: true }, { IsCentreBack: true }, _]) _guards[Guards] = NextGuard(forward);
    }

    private AiTestPlayer? NextGuard(AiTestPlayer forward) =>
        (AiTestPlayer?)_team.Least((Mind: this, forward), static (to, player) => to.Mind.WayToGuard(player, to.forward));

    /// <summary>How far a player counts as being from the opponent he would stay behind. Infinite if he can't.</summary>
    private float WayToGuard(SoccerPlayer player, AiTestPlayer forward)
    {
        if (player is not AiTestPlayer { HasBall: false, PositionType: TeamPositionType.Defender or TeamPositionType.Midfielder } mate
            || GoesForBall(mate) || StaysBehind(mate)) return float.PositiveInfinity;
        float away = GroundDistance(mate.Position, forward.Position);
        if (!mate.IsCentreBack) away += StandsInAfter;
        if (mate.PositionType == TeamPositionType.Midfielder) away += MidfielderCosts;
        // After a corner, the centre backs come from the other goal.
        away += MustCatchUp * Math.Max(0, mate.Up(mate.Position) - mate.Up(forward.Position));
        return Array.IndexOf(_formerGuards, mate) >= 0 ? away - TakesOverBy : away;
    }

    /// <summary>How far from his place in the back line the ball has to be that a defender goes for, for a midfielder to take that place.</summary>
    private const float LeavesLine = 12;
    /// <summary>The two centre backs are equally far from the middle, so the one who comes first in the line-up counts.</summary>
    private const float MoreCentral = 1;

    /// <summary>The place in the back line that a defender has left to go for the ball. The others move closer to it.</summary>
    internal Vector3? Hole { get; private set; }
    /// <summary>The midfielder who drops back into it.</summary>
    internal AiTestPlayer? Filler { get; private set; }

    private void FindHole()
    {
        (Hole, Filler) = (null, null);
        if (IsAttacking || Ball is not { } ball || LineWithout(ball) is not { } hole) return;
        Hole = hole;
        Filler = (AiTestPlayer?)_team.Least((Mind: this, hole), static (to, player) =>
            player is AiTestPlayer { PositionType: TeamPositionType.Midfielder } mate && !to.Mind.GoesForBall(mate) ? GroundDistance(mate.Position, to.hole) : float.PositiveInfinity);
    }

    private bool GoesForBall(AiTestPlayer mate) => mate.IsPlayerControlled || mate == PlayerMarkingBall || mate.MarkedPlayer is { HasBall: true };

    /// <summary>The place of the most central defender who has left the back line for the ball. Null if it is complete.</summary>
    private Vector3? LineWithout(Ball ball)
    {
        float line = 0, shift = Skill.ShiftToBall;
        int count = 0;
        foreach (var mind in _players)
        {
            if (mind.ParentPlayerAi is not { PositionType: TeamPositionType.Defender } mate || GoesForBall(mate)) continue;
            line += mate.Position.X;
            count++;
        }
        if (count == 0) return null;
        line /= count;
        Vector3? hole = null;
        foreach (var mind in _players)
        {
            if (mind.ParentPlayerAi is not { PositionType: TeamPositionType.Defender } mate || !GoesForBall(mate)) continue;
            var place = new Vector3(line, 0, Geometry.Lerp(mate.DefenseFormationPosition.Z, PlayAt(ball).Z, shift));
            // A computer player is on his way there. A user's may stay where he is.
            var goesTo = mate.IsPlayerControlled ? mate.Position : PlayAt(ball);
            bool isBehind = MathF.Abs(BrankaPosition.X - goesTo.X) < MathF.Abs(BrankaPosition.X - line);
            if (isBehind || GroundDistance(goesTo, place) < LeavesLine) continue;
            if (hole is not { } other || MathF.Abs(place.Z) < MathF.Abs(other.Z) - MoreCentral) hole = place;
        }
        return hole;
    }

    /// <summary>Whether the opponents attack with at least two players more than there are between the ball and the goal.</summary>
    internal bool IsOutnumbered { get; private set; }

    /// <summary>How far into the far side of the pitch the ball has to come for the full-backs to swap tasks. If they did so in the middle, both would run to and fro.</summary>
    private const float SwapsSides = 12;

    /// <summary>The side away from the ball, as the sign of z. The full-back there stays back while his team attacks.</summary>
    internal float FarSide { get; private set; }

    private void NoticeFarSide()
    {
        if (Ball is not { } ball || (FarSide != 0 && ball.Position.Z * FarSide <= SwapsSides)) return;
        FarSide = ball.Position.Z == 0 ? IsLeft ? 1 : -1 : -MathF.Sign(ball.Position.Z);
    }

    /// <summary>Whether the other full-back guards his wing, so that this one may go forward.</summary>
    internal bool IsOtherBackHome(AiTestPlayer back)
    {
        foreach (var mind in _players)
        {
            if (mind.ParentPlayerAi is { IsFullBack: true } other && other != back) return other.IsHome;
        }
        return true;
    }

    private void CountAttackers()
    {
        IsOutnumbered = false;
        if (IsAttacking || Ball is not { } ball) return;
        float left = MathF.Abs(BrankaPosition.X - PlayAt(ball).X);
        IsOutnumbered = Others!.CountWithin(left + JoinsIn, BrankaPosition) > CountWithin(left + AtTheBall, BrankaPosition) + 1;
    }

    /// <param name="aside">How far from the middle a player may be.</param>
    private int CountWithin(float distance, Vector3 goal, float aside = float.PositiveInfinity, AiTestPlayer? except = null)
    {
        int count = 0;
        foreach (var mind in _players)
        {
            var place = mind.ParentPlayer.Position;
            if (mind.ParentPlayer != except && mind.Type != FieldObjectType.Goalkeeper && MathF.Abs(place.Z) < aside && MathF.Abs(goal.X - place.X) < distance) count++;
        }
        return count;
    }

    /// <summary>How much deeper the defenders stay each time the user has got behind them on their part of the pitch, and at most.</summary>
    private const float DeeperBy = 2.5f, Deepest = 10;
    /// <summary>How far from the middle the wings begin.</summary>
    private const float WingFrom = 22;

    /// <summary>How much deeper they stay by now on the one wing, in the middle and on the other wing.</summary>
    private readonly float[] _dropsOffBy = new float[3];
    private bool _wasBeaten;

    /// <summary>How much deeper than at the beginning of the match a defender stays there. Without the ball only: otherwise, his team would come apart.</summary>
    internal float DropsOffBy(Vector3 place) => IsAttacking ? 0 : _dropsOffBy[PartOf(place)];

    /// <summary>Seen from the team's own goal, so that it remembers the same wing after half-time.</summary>
    private int PartOf(Vector3 place) => MathF.Abs(place.Z) < WingFrom ? 1 : 1 + (MathF.Sign(place.Z) * (IsLeft ? 1 : -1));

    /// <summary>Notices when an attack of the user's has only the goalkeeper left to beat, so that the same one doesn't work all match long.</summary>
    private void LearnFromAttack()
    {
        if (!Skill.DefendsTogether || Ball?.Owner is not { Type: FieldObjectType.FieldPlayer } carrier) return;
        if (carrier.ParentTeam == _team)
        {
            _wasBeaten = false;
            return;
        }
        float left = MathF.Abs(BrankaPosition.X - carrier.Position.X);
        if (_wasBeaten || left > PitchSize.GoalLine || CountWithin(left, BrankaPosition) > 0) return;
        _wasBeaten = true;
        ref float deeper = ref _dropsOffBy[PartOf(carrier.Position)];
        deeper = Math.Min(Deepest, deeper + DeeperBy);
    }

    /// <summary>Whether the opponents have played or carried the ball past him.</summary>
    internal bool IsBypassed(AiTestPlayer player) =>
        Ball is { } ball && MathF.Abs(BrankaPosition.X - PlayAt(ball).X) < MathF.Abs(BrankaPosition.X - player.Position.X) - AtTheBall;

    /// <summary>
    /// Sends a player to stop him, unless the user's is there. Returns whether he has to be stopped.
    /// </summary>
    /// <param name="cover">The one who has covered the first man so far.</param>
    private bool StopRunner(AiTestPlayer carrier, out AiTestPlayer? cover)
    {
        AiTestPlayer? first = null;
        cover = null;
        foreach (var mate in _markingTeammatesList)
        {
            if (mate.Role == DefenceRole.First) first = mate;
            else if (mate.Role == DefenceRole.Cover) cover = mate;
            mate.TakeRole(DefenceRole.None);
        }
        HelpUser(carrier);
        bool isEarly = carrier.Carried > LongRun || (carrier.IsPlayerControlled && IsPastMidfield(carrier));
        float range = isEarly ? FarFromGoal : Skill.StepInRange;
        // If he isn't pressed now, he keeps the ball until the match is over.
        bool mustPress = MustScore && !carrier.BallInHands;
        // Nobody may walk into the penalty area unchallenged.
        bool isInArea = Stadium.Instance?.IsInPenaltyArea(carrier.Position, _team.FieldSide) == true;
        if (!mustPress && !isInArea && (carrier is { IsPlayerControlled: false, Controller.IsSprinting: false } || Vector3.Distance(BrankaPosition, carrier.Position) > range)) return false;
        if (!IsUsersMan(carrier)) Send(DefenceRole.First, carrier, first);
        return true;
    }

    /// <summary>
    /// Sends one player to cover the first defender, and another one to run after the dribbler unless the user's player does. Called once the opponents in
    /// front of the goal are marked: otherwise, a square pass would find one of them free.
    /// </summary>
    private void SupportFirst(AiTestPlayer carrier, AiTestPlayer? cover)
    {
        bool isWithUser = HasUserNear(carrier, JoinsFrom);
        if (isWithUser && !IsUsersMan(carrier)) return;
        Send(DefenceRole.Cover, carrier, cover);
        if (carrier.GoesAlone && !isWithUser) SendAfter(carrier);
    }

    /// <summary>After how many seconds of a duel a team-mate helps the user's player, and from how close.</summary>
    private const float HelpsAfter = 0.6f, HelpsWithin = 13;

    /// <summary>If the user's player doesn't get the ball from him at once, the nearest team-mate who is free goes for it as well instead of watching.</summary>
    private void HelpUser(AiTestPlayer carrier)
    {
        if (!_team.IsPlayerControlled || Scene.ControlledPlayer is not SoccerPlayer { FightsFor: > HelpsAfter }) return;
        var helper = (AiTestPlayer?)_team.Least((Mind: this, carrier), static (to, player) =>
            player is AiTestPlayer { Type: FieldObjectType.FieldPlayer, IsPlayerControlled: false, MarkingReset: true, Controller.CanTackle: true } mate
                && GroundDistance(mate.Position, to.carrier.Position) is var away and < HelpsWithin && !to.Mind.LeavesFree(mate, to.carrier) ? away : float.PositiveInfinity);
        if (helper != null) Give(helper, DefenceRole.Chase, carrier);
    }

    private bool HasUserNear(AiTestPlayer carrier, float range) =>
        Scene.ControlledPlayer is SoccerPlayer user && user.ParentTeam == _team && IsNear(user, carrier.Position, range);

    /// <summary>Whether the user's player is between him and the goal, so that nobody else has to leave his own opponent. Close to the goal, one man isn't enough.</summary>
    private bool IsUsersMan(AiTestPlayer carrier) => HasUserNear(carrier, BeforeUser) && !CanScore(carrier)
        && GroundDistance(BrankaPosition, Scene.ControlledPlayer!.Position) < GroundDistance(BrankaPosition, carrier.Position);

    private bool IsPastMidfield(AiTestPlayer carrier)
    {
        float left = GroundDistance(BrankaPosition, carrier.Position);
        int ahead = 0;
        foreach (var mate in _markingTeammatesList)
        {
            if (GroundDistance(BrankaPosition, mate.Position) < left) ahead++;
        }
        return ahead <= BackFour;
    }

    /// <summary>If nobody else is in a dribbler's way by then, in seconds, a defender leaves his post for him.</summary>
    private const float TooLate = 1.5f;

    /// <summary>The one who has left it.</summary>
    private AiTestPlayer? _comesOut;

    /// <summary>The player who can be in the way first gets the task.</summary>
    /// <param name="former">The one who has had it so far. He only loses it to a player who is there much sooner, or it would go to and fro.</param>
    private void Send(DefenceRole role, AiTestPlayer carrier, AiTestPlayer? former)
    {
        var (best, late) = FirstInWay(role, carrier, former, leavesPost: false);
        if (role == DefenceRole.First && Skill.DefendsTogether)
        {
            if (former != _comesOut) _comesOut = null;
            if (late > TooLate && FirstInWay(role, carrier, former, leavesPost: true) is var (other, sooner) && sooner < late - Loyalty) best = _comesOut = other;
        }
        if (best != null) Give(best, role, carrier);
    }

    private (AiTestPlayer? Player, float Late) FirstInWay(DefenceRole role, AiTestPlayer carrier, AiTestPlayer? former, bool leavesPost)
    {
        AiTestPlayer? best = null;
        float least = float.PositiveInfinity;
        foreach (var mate in _markingTeammatesList)
        {
            if (mate.IsPlayerControlled || !mate.MarkingReset || mate.Controller is not { CanUpdateMovement: true }) continue;
            bool isNeeded = leavesPost ? KeepsToMiddle(mate, carrier) && !IsSpare(mate, carrier) : mate.KeepsToWinger(carrier.Position) || KeepsToMiddle(mate, carrier);
            if (isNeeded && mate != _comesOut) continue;
            var (place, seconds) = MeetingBefore(carrier, mate.Position, role);
            // One who comes too late can still run after him, but not cover anyone. Far from the goal, the forward needs his man more.
            if (role == DefenceRole.Cover && (seconds >= LongestMeeting || (KeepsToForward(mate) && !CanScore(carrier)))) continue;
            // Among those who are there in time, the nearest.
            float late = seconds + mate.TurnsFor + LongWay * Vector3.Distance(place, mate.Position) - (mate == former ? Loyalty : 0) + (KeepsToForward(mate) || LeavesFree(mate, carrier) ? LeavingCosts : 0);
            if (late < least) (best, least) = (mate, late);
        }
        return (best, least);
    }

    /// <summary>Whether there are still as many players in the middle without him as opponents who attack there.</summary>
    private bool IsSpare(AiTestPlayer mate, AiTestPlayer carrier)
    {
        float left = MathF.Abs(BrankaPosition.X - carrier.Position.X);
        return CountWithin(left + AtTheBall, BrankaPosition, OutOnWing, mate) >= Others!.CountWithin(left + JoinsIn, BrankaPosition, OutOnWing, carrier);
    }

    /// <summary>Whether he is the one who stands behind the foremost opponent. Only the user's team sometimes leaves that one alone.</summary>
    private bool KeepsToForward(AiTestPlayer mate) => mate == Guard && Skill.DefendsTogether;

    /// <summary>How far from the middle a dribbler has to be for the centre backs to leave him to others.</summary>
    private const float OutOnWing = 30;

    /// <summary>
    /// Whether a centre back waits in the middle until the user's winger turns inside. If he went out to him, a pass inside would find a forward alone in front of the goal.
    /// </summary>
    private bool KeepsToMiddle(AiTestPlayer mate, AiTestPlayer carrier) =>
        mate.IsCentreBack && MathF.Abs(carrier.Position.Z) > OutOnWing && (Skill.DefendsTogether || IsLeftToOthers(carrier));

    /// <summary>How close to a dribbler on the wing another player has to be for the user's centre backs to stay with the forwards.</summary>
    private const float WithHim = 12;

    private bool IsLeftToOthers(AiTestPlayer carrier)
    {
        if (Stadium.Instance?.IsInPenaltyArea(carrier.Position, _team.FieldSide) == true) return false;
        foreach (var mate in _markingTeammatesList)
        {
            if (!mate.IsCentreBack && IsNear(mate, carrier.Position, WithHim)) return true;
        }
        return false;
    }

    private static void Give(AiTestPlayer mate, DefenceRole role, AiTestPlayer carrier)
    {
        if (mate.MarkedPlayer != carrier) mate.ChangeMarkedPlayer(carrier, role != DefenceRole.Cover);
        mate.TakeRole(role);
        mate.MarkingReset = false;
    }

    /// <summary>The nearest player whom he has got past runs after him. Without the ball, he is faster.</summary>
    private void SendAfter(AiTestPlayer carrier)
    {
        AiTestPlayer? best = null;
        float least = RunsAfter, left = GroundDistance(BrankaPosition, carrier.Position);
        foreach (var mate in _markingTeammatesList)
        {
            float away = GroundDistance(mate.Position, carrier.Position);
            bool isBeaten = GroundDistance(BrankaPosition, mate.Position) > left - AtTheBall;
            if (isBeaten && away < least && mate is { IsPlayerControlled: false, MarkingReset: true } && !mate.KeepsToWinger(carrier.Position) && !KeepsToMiddle(mate, carrier)) (best, least) = (mate, away);
        }
        if (best != null) Give(best, DefenceRole.Chase, carrier);
    }

    /// <summary>
    /// How close to the goal line a dribbler on the wing turns towards the goal, from where he still runs straight ahead, and how much of his way across the first man leaves
    /// open: he shows him the outside without letting him run past.
    /// </summary>
    private const float TurnsIn = 15, RunsStraight = 55, StraightAhead = 0.75f;

    /// <summary>The first place between a dribbler and the goal that a defender reaches before him, and when.</summary>
    internal (Vector3 Place, float Seconds) MeetingBefore(AiTestPlayer carrier, Vector3 from, DefenceRole role)
    {
        float gap = AiTestPlayer.GapFor(role, carrier), straight = role == DefenceRole.First ? StraightAhead : 0;
        var run = carrier.RunsOn(1);
        for (float seconds = 0; ; seconds += MeetingStep)
        {
            var there = carrier.Position + run * seconds;
            float fromLine = MathF.Abs(BrankaPosition.X - there.X);
            var home = new Vector3(BrankaPosition.X - there.X, 0, there.Z * (straight * Geometry.InverseLerp(TurnsIn, RunsStraight, fromLine) - 1));
            float left = home.Length();
            var place = left > gap ? there + home * (gap / left) : BrankaPosition;
            // He sprints as soon as he has got going.
            float reach = LungeReach + Pace * seconds + (Sprint - Pace) * Math.Max(0, seconds - GetsGoing);
            if (seconds >= LongestMeeting || left <= gap || ((place - from) with { Y = 0 }).Length() <= reach)
            {
                return (place, seconds);
            }
        }
    }
}
