using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// The ball's predicted path, calculated once per frame for all players.
public partial class Ball
{
    // How far ahead it is predicted and in which steps, in seconds; how fast players run, and the height at which they can still reach it.
    private const float Foreseen = 4, RunStep = 0.1f, Reach = 1.5f, Head = 3;
    /// <summary>How fast players run.</summary>
    internal const float Pace = 11;
    /// <summary>The lead of a receiver who is too late for a pass wherever it rolls.</summary>
    internal const float NeverReached = -Foreseen;
    /// <summary>How fast a player is who has to turn and pick up speed first.</summary>
    private const float EasyPace = 9;
    /// <summary>How fast a player is who has to pick up speed for a sprint first.</summary>
    internal const float SprintPace = 14;
    /// <summary>How far away a player can touch a ball no higher than his shoulders, their height, and how high he reaches with his head.</summary>
    private const float Contact = 1.7f, Shoulders = 4.4f, Highest = 5.3f;
    /// <summary>How high he reaches if he stands right under the ball.</summary>
    internal const float Crown = 5.9f;
    /// <summary>How many seconds before an opponent a receiver wants to be at the ball, and how many seconds anyone runs on before he turns to a pass.</summary>
    private const float Ahead = 0.2f, Turns = 0.2f;
    /// <summary>How many seconds after the user's kick his opponents set off for the ball. If they knew at once, they would be first at most balls into space.</summary>
    private const float ReadAfter = 0.1f;
    /// <summary>How many seconds a receiver runs on as before until he sprints.</summary>
    private const float GetsGoing = 0.3f;
    /// <summary>A pass that is this much too long for its receiver is meant for the space ahead of him.</summary>
    private const float Space = 4;
    /// <summary>How far from the place that the user has chosen a pass never lands.</summary>
    private const float Misplaced = 3;
    /// <summary>How far from the receiver a place has to be for a pass to fly over an opponent who guards it.</summary>
    private const float Guarded = 10;
    /// <summary>The steepest slope of a pass, and of one that is lobbed over an opponent into space.</summary>
    private const float Steepest = 0.8f, SteepestLob = 1.1f, LobStep = 0.1f;
    /// <summary>
    /// Which lobs to try, one after the other: how often the length is corrected to what the receiver can sprint while the ball flies (after the first time,
    /// he may still have to catch up with it), and whether he has to be there before any opponent.
    /// </summary>
    private static readonly (int Corrections, bool IsSafe)[] s_lobs = [(1, true), (8, true), (8, false)];
    /// <summary>Which fraction of his way is left at most when he takes a lob. Any earlier, he would head it instead of running into space.</summary>
    private const float MostLeft = 0.75f;
    /// <summary>How many seconds a pass into space is in the air at most if a defender could walk back and wait under it.</summary>
    private const float LongestLob = 1.6f;
    /// <summary>How many seconds a pass to a team-mate may be in the air before it hangs there, and how far from its target it may go instead.</summary>
    private const float Hangs = 1.2f;
    /// <summary>Over a shorter distance, a pass is only lobbed if it can't go past the opponents.</summary>
    private const float Lobbed = 24 * PitchSize.PerMetre;
    private static readonly float[] s_beside = [3, 6, 9];
    /// <summary>
    /// How many seconds before any opponent the receiver of such a pass has to get it, and which fraction of the way there counts less if it leads towards the
    /// goal, and more if it leads away from it.
    /// </summary>
    private const float SafeLead = 0.1f, Forwards = 0.3f;
    /// <summary>How many degrees to the side a pass into space may go to get past an opponent.</summary>
    private static readonly float[] s_past = [0, -5, 5, -10, 10];
    /// <summary>The same if nobody can be there in time, so that all that counts is the place.</summary>
    private static readonly float[] s_slightlyPast = [0, -5, 5];
    /// <summary>How much closer to its receiver than the place that the user has chosen a low pass may meet him, and how far from that place it may go at most.</summary>
    private static readonly float[] s_closer = [0, 4, 8, 12, 16];
    private const float Nearby = 8.5f;
    /// <summary>How much farther than to the place that the user has chosen a pass may go to get over an opponent.</summary>
    private static readonly float[] s_farther = [0, 4, 8];
    /// <summary>
    /// The same for a runner who would hardly get any other pass, how many seconds of his lead each unit of that costs, and how many seconds after an opponent he may still
    /// win it.
    /// </summary>
    private const float InHisRun = 16, PerUnitOff = 0.01f, MayWin = 0.25f;
    /// <summary>On which part of its way an opponent may not get a low pass: it would look as if it had been meant for him.</summary>
    private const float GivenAway = 0.5f;
    /// <summary>How many seconds a chip over an opponent is in the air at most.</summary>
    private const float Chipped = 1.5f;
    /// <summary>In how many steps a pass into someone's run gets softer, from the usual power to none.</summary>
    private const int Softest = 10;
    /// <summary>How far ahead of him a ball is that he takes without turning back.</summary>
    private const float Stride = 1;
    /// <summary>The cosine of the largest angle at which the user still steers a receiver towards the landing place. With keys, he has eight directions.</summary>
    private const float TowardsLanding = 0.7f;
    /// <summary>How far in front of an opponent who waits for the same ball he stands.</summary>
    private const float GoalSide = 3;
    /// <summary>The same for the user's team, whose players are to challenge him.</summary>
    private const float Behind = 1.5f;
    /// <summary>How fast a chasing player sprints, and how many seconds he loses by setting off and, in addition, by turning round.</summary>
    private const float ChasingPace = 16, SetsOff = 0.1f, TurnsRound = 0.32f;
    /// <summary>How many seconds before the ball he wants to be there, and how many he would rather wait than risk one of them.</summary>
    private const float Spare = 0.1f, Risk = 3;
    /// <summary>More seconds than he would ever rather wait than be where the ball has already passed.</summary>
    private const float Missed = 10;
    /// <summary>How many seconds too late he may be and still get a leg to it.</summary>
    private const float Stretches = 0.12f;
    /// <summary>
    /// From how many seconds too late the user's player no longer tries to meet it on its way, but runs to where it will be in the end. Otherwise, a fast ball would
    /// pass just ahead of him, and he would run past it and have to turn back.
    /// </summary>
    private const float MuchTooLate = 0.15f;
    /// <summary>How much faster a chasing player sprints than the one on the ball.</summary>
    private const float Gains = 4;
    /// <summary>How much of a player's stamina is enough for a chase, and which fraction of that speed he always has.</summary>
    private const float Enough = 0.5f, Tired = 0.25f;
    /// <summary>How close to an opponent a player tackles him without a sprint.</summary>
    private const float Tackles = 6;
    /// <summary>How much a dribbler is expected to turn to the goal: 0 if he runs on as he does now, 1 if he runs straight at it.</summary>
    private const float TurnsToGoal = 0.3f;
    /// <summary>The same for the receiver of a pass, who sets off for the goal as soon as he has it.</summary>
    private const float ReceiverTurns = 0.8f;

    /// <summary>How far from the line of a pass an opponent may stand who steps into it.</summary>
    private const float Step = 1;
    /// <summary>How far even the steepest pass flies before it is above the players.</summary>
    private const float Rises = 8.5f;
    /// <summary>How close to the target of a cross opponents may challenge for it.</summary>
    private const float Challenged = 7;

    /// <summary>A ball that rolls more slowly than this is easy to see coming to rest.</summary>
    private const float Slow = 10;

    private readonly Vector3[] _way = new Vector3[(int)(Foreseen / RunStep) + 1];
    private int _foreseenIn = -1, _theyMeetIn = -1, _lands;
    private (Vector3 Place, float Seconds)? _theirMeeting;
    /// <summary>The place where the user wants the receiver of his pass to take it, if he has chosen one.</summary>
    private Vector3? _chosen;
    /// <summary>That place is so far from the receiver that the user wants him to run there.</summary>
    private bool _isIntoSpace;

    /// <summary>Where a player can first reach the ball, and in how many seconds. A player on the ball is assumed to run at the goal.</summary>
    public (Vector3 Place, float Seconds) Meeting(Vector3 from)
    {
        if (_foreseenIn != Time.Frame) Foresee();
        for (int i = 0; ; i++)
        {
            float away = ((_way[i] - from) with { Y = 0 }).Length() - Reach, seconds = i * RunStep;
            if (i == _way.Length - 1 || (away <= Pace * seconds && _way[i].Y < Head)) return (_way[i], Math.Max(seconds, away / Pace));
        }
    }

    /// <summary>
    /// In how many seconds a player there can challenge for the ball. He sprints after a dribbler, who is assumed to run on and to turn to the goal a little,
    /// and meets a pass in the air where it lands.
    /// </summary>
    public float SecondsTo(Vector3 from)
    {
        if (Owner is SoccerPlayer carrier) return SecondsToCatch(carrier, from);
        return IsPassed && !CanBeFocused ? ((Target - from) with { Y = 0 }).Length() / Pace : Meeting(from).Seconds;
    }

    private float SecondsToCatch(SoccerPlayer carrier, Vector3 from) => SecondsToCatch(carrier, Position, from, 1);

    /// <summary>In how many seconds a player catches an opponent who has the ball in this place. Without stamina, he hardly catches up with anyone.</summary>
    /// <param name="stamina">How much of it is left, from 0 to 1.</param>
    internal static float SecondsToCatch(SoccerPlayer carrier, Vector3 place, Vector3 from, float stamina)
    {
        var way = (place - from) with { Y = 0 };
        float sprint = Pace + Gains * (way.Length() < Tackles ? 1 : Math.Clamp(stamina / Enough, Tired, 1));
        // Someone who comes to meet a pass turns round with it.
        var run = carrier.HasBall ? carrier.RunsOn(1) with { Y = 0 } : default;
        if (carrier.ParentTeam is { } team) run = Vector3.Lerp(run, Pace * Vector3.Normalize((team.Goal - place) with { Y = 0 }), carrier.HasBall ? TurnsToGoal : ReceiverTurns);
        if (run.Length() > Pace) run *= Pace / run.Length();
        float away = Vector3.Dot(way, run), faster = sprint * sprint - run.LengthSquared();
        return (away + MathF.Sqrt(away * away + faster * way.LengthSquared())) / faster;
    }

    /// <summary>Whether the loose ball will cross the line between the posts of this goal if nobody touches it.</summary>
    public bool IsBoundFor(Branka goal)
    {
        if (HasOwner || !IsMoving) return false;
        if (_foreseenIn != Time.Frame) Foresee();
        foreach (var place in _way)
        {
            if (goal.IsGoalX(place, includeHrubka: false)) return goal.IsGoal(place);
        }
        return false;
    }

    /// <summary>Where the loose ball will stop if nobody touches it; null until it rolls slowly.</summary>
    public Vector3? RestingPlace
    {
        get
        {
            if (HasOwner || !Movement.IsRolling || Speed >= Slow) return null;
            if (_foreseenIn != Time.Frame) Foresee();
            // Otherwise, it is still rolling when the prediction ends.
            return _way[^1] == _way[^2] ? _way[^1] : null;
        }
    }

    /// <summary>
    /// Where the player it was kicked to should meet it, and in how many seconds: at the place that the user has chosen, where it lands, on the ground as soon as
    /// he can, or early enough not to let an opponent step in front of him.
    /// </summary>
    /// <param name="facing">The direction in which he is looking: he needs time to turn.</param>
    /// <param name="isUsers">Whether the user controls him, in which case he may sprint.</param>
    /// <param name="wish">Where the user steers him. He comes towards the ball, goes where it lands, or takes it a little later in his run.</param>
    /// <param name="within">How many seconds he has to get it, even if he is steered into his run.</param>
    /// <param name="shoots">Whether he will shoot first time: then he doesn't wait until it lands, or a defender would be there.</param>
    /// <param name="speed">How fast he already is. At full sprint, he gets to a place earlier than if he still had to pick up speed.</param>
    public (Vector3 Place, float Seconds) MeetingOfReceiver(
        Vector3 from, Vector3 facing, bool isUsers, Vector3 wish = default, float within = 0, bool shoots = false, float speed = 0)
    {
        if (_foreseenIn != Time.Frame) Foresee();
        float end = SecondsInPlay, rival = SecondsOfRival() - Ahead;
        // An opponent who waits for it heads it as high up as he can, so he has to go there, too, and not to where it is a little lower.
        float highest = FirstReached(from, Pace, facing: facing).Seconds > rival ? Crown : Highest;
        var (soonest, isLate) = FirstReached(from, Pace, facing: facing, highest: highest);
        if (isUsers && (isLate || soonest > Math.Min(rival, end)))
        {
            soonest = FirstReached(from, Math.Clamp(speed, SprintPace, ChasingPace), facing: facing, highest: highest).Seconds;
        }
        soonest = Math.Min(soonest, end);
        if (shoots) return (PlaceIn(soonest) with { Y = Movement.DefaultY }, soonest);
        float meant = _chosen is { } place ? SecondsToPass(place) : SecondsToLand;
        // To get into space, he takes the risk of being there only just before his marker.
        float latest = Math.Clamp(_isIntoSpace ? rival + Ahead : rival, soonest, end), best = Math.Clamp(meant, soonest, latest);
        // The user sees where it lands. If he steers there, that counts for more than an opponent who may head it on its way, unless the receiver
        // can challenge him for it: then the direction is meant for afterwards.
        float lands = Math.Min(SecondsToLand, end);
        bool isToLanding = lands > best && soonest - rival > 2 * Ahead && Vector3.Dot(wish, Velocity) >= 0
            && Vector3.Dot(wish, Vector3.Normalize((PlaceIn(lands) - from) with { Y = 0 })) > TowardsLanding;
        if (isToLanding) best = lands;
        else if (wish != default) best = InDirection(from, wish, soonest, best, Math.Min(latest, within));
        else if (isUsers && _chosen is not null && speed > EasyPace) best = AtFullPace(from, facing, best, latest);
        return (PlaceIn(best) with { Y = Movement.DefaultY }, best);
    }

    /// <summary>
    /// Where a computer team's receiver has to sprint because the ball would leave the pitch, or one of the user's players would have it, before he reached it at a
    /// run. Null if a run is enough.
    /// </summary>
    internal Vector3? SprintOfReceiver(Vector3 from)
    {
        if (_foreseenIn != Time.Frame) Foresee();
        float end = SecondsInPlay;
        bool isAgainstUser = PreviousOwner?.ParentTeam is { } team && Scene.OtherTeam(team) is { IsPlayerControlled: true };
        if (FirstReached(from, EasyPace) is (var seconds, false) && seconds <= (isAgainstUser ? Math.Min(end, SecondsOfRival()) : end)) return null;
        return PlaceIn(Math.Min(FirstReached(from, SprintPace).Seconds, end)) with { Y = Movement.DefaultY };
    }

    /// <summary>How many seconds it stays on the pitch if nobody touches it, as far as can be predicted.</summary>
    private float SecondsInPlay
    {
        get
        {
            int inside = 0;
            // A throw-in comes from beyond the line.
            while (inside < _way.Length - 1 && !PitchSize.Contains(_way[inside])) inside++;
            while (inside < _way.Length - 1 && PitchSize.Contains(_way[inside + 1])) inside++;
            return inside * RunStep;
        }
    }

    /// <summary>Whether it leaves the pitch before a player who needs this many seconds has it.</summary>
    internal bool IsOutBefore(float seconds)
    {
        if (_foreseenIn != Time.Frame) Foresee();
        return SecondsInPlay is < Foreseen and var end && seconds > end;
    }

    /// <summary>
    /// Steered into his run, he takes it ahead of him, if need be a little later than usual, so that he needn't turn back. If it isn't going that way,
    /// he comes for it as soon as he can, unless it gets clearly farther in that direction.
    /// </summary>
    private float InDirection(Vector3 from, Vector3 wish, float soonest, float usual, float latest)
    {
        for (float seconds = usual; seconds <= latest; seconds += RunStep / 2)
        {
            if (AheadIn(seconds) >= Stride && TouchAt(PlaceIn(seconds).Y) > 0) return seconds;
        }
        float best = soonest, most = AheadIn(soonest) + Stride;
        for (float seconds = soonest; seconds <= usual; seconds += RunStep)
        {
            float ahead = AheadIn(seconds);
            if (ahead > most && TouchAt(PlaceIn(seconds).Y) > 0) (best, most) = (seconds, ahead);
        }
        return best;

        float AheadIn(float seconds) => Vector3.Dot(PlaceIn(seconds) - from, wish);
    }

    /// <summary>A pass that comes to a runner from behind catches up with him a little later, so that he needn't slow down for it.</summary>
    private float AtFullPace(Vector3 from, Vector3 facing, float usual, float latest)
    {
        for (float seconds = usual; seconds <= latest; seconds += RunStep / 2)
        {
            var way = (PlaceIn(seconds) - from) with { Y = 0 };
            float ahead = Vector3.Dot(way, facing);
            if (seconds > usual && ((way - ahead * facing).Length() > Contact || TouchAt(PlaceIn(seconds).Y) == 0)) break;
            if (ahead >= EasyPace * (seconds - Turns)) return seconds;
        }
        return usual;
    }

    /// <summary>
    /// Where a pass to this place should land instead if the receiver can't sprint there in time: once it rolls, it may stay ahead of him until it
    /// leaves the pitch.
    /// </summary>
    public Vector3 Catchable(Vector3 target, SoccerPlayer receiver)
    {
        ForeseePass(target);
        float length = ((target - Position) with { Y = 0 }).Length();
        int lands = 1;
        while (lands < _way.Length - 1 && ((_way[lands] - Position) with { Y = 0 }).Length() < length) lands++;
        var start = (receiver.Position + receiver.RunsOn(GetsGoing)) with { Y = target.Y };
        float away = Vector3.Distance(start, target), most = Contact + SprintPace * Math.Max(0, lands * RunStep - GetsGoing);
        return away <= most ? target : Vector3.Lerp(start, target, most / away);
    }

    /// <summary>
    /// A pass through the place that the user has chosen, just hard enough for its receiver to meet it there in his run. It stays on the ground, even if it has to
    /// miss that place by a little or to meet him sooner. If no such pass gets past the opponents, it is chipped over them. Null if they would get that one,
    /// too, or if he can't be there in time.
    /// </summary>
    internal Kick? IntoRun(in Kick pass, Team opponents)
    {
        // Even the softest one may be there too early.
        if (pass.Target is null || Through(pass, pass.Aim!.Value) is null) return null;
        foreach (var near in Near(pass, Nearby))
        {
            if (Through(pass, near) is { } low && !IsLost(near, opponents)) return ForRunner(low);
        }
        var place = pass.Aim.Value;
        if (IsNearby(pass) && PastOpponents(pass, opponents) is { } past) return past;
        foreach (float steeper in Lifts(place))
        {
            if (Through(pass, place, steeper) is { } chip && _lands * RunStep <= Chipped && !IsLost(place, opponents)) return chip;
        }
        return null;
    }

    /// <summary>The place that the user has chosen, and others where a pass past an opponent may meet its receiver instead.</summary>
    private IEnumerable<Vector3> Near(Kick pass, float most)
    {
        Vector3 place = pass.Aim!.Value, start = StartOf(pass);
        float away = Vector3.Distance(start, place);
        foreach (float closer in s_closer)
        {
            if (closer > away / 2) break;
            var met = closer == 0 ? place : Vector3.Lerp(place, start, closer / away);
            foreach (float turn in s_past)
            {
                var past = turn == 0 ? met : Position + Vector3.Transform(met - Position, Geometry.Yaw(turn));
                if (past == place || (Vector3.Distance(past, place) <= most && PitchSize.Contains(past, PassLane.FromLines))) yield return past;
            }
        }
    }

    /// <summary>
    /// The low pass towards the place that the user has chosen which a runner is most likely to get on his way there. Null if he isn't running there, or if opponents would
    /// get all of them.
    /// </summary>
    private Kick? Likeliest(in Kick pass, Team opponents)
    {
        if (pass.Target is not { } chosen) return null;
        Vector3 start = StartOf(pass), way = chosen - start, run = pass.Receiver!.RunsOn(1);
        // Much farther ahead, the user wants a long ball behind the defence.
        if (way.Length() > 2 * InHisRun || run.Length() < EasyPace / 2 || Vector3.Dot(way, run) < TowardsLanding * way.Length() * run.Length()) return null;
        (Kick? best, float most) = (null, -MayWin);
        foreach (var place in Near(pass, InHisRun))
        {
            if (Through(pass, place) is not { } low || FirstReached(start, SprintPace, GetsGoing) is not (var his, false) || IsInTheWay(opponents, his)) continue;
            float lead = Math.Min(SecondsOf(opponents, GetsGoing, isPastPresser: true) - his, SureOfCross) - PerUnitOff * Vector3.Distance(place, chosen);
            if (lead > most) (best, most) = (low, lead);
        }
        return best;
    }

    /// <summary>The hardest pass through this place that isn't too early for its receiver. Null if all of them are.</summary>
    /// <param name="pace">How fast he sprints.</param>
    private Kick? Through(in Kick pass, Vector3 place, float steeper = 1, float pace = SprintPace, int steps = Softest)
    {
        float needed = GetsGoing + Math.Max(0, Vector3.Distance(StartOf(pass), place) - Contact) / pace;
        for (int softer = 0; softer <= steps; softer++)
        {
            float power = 1 - softer / (float)steps;
            ForeseePass(place, steeper, power);
            if (SecondsToPass(place) >= needed) return pass with { Aim = place, Power = power, Steeper = steeper };
        }
        return null;
    }

    /// <summary>
    /// The same pass, a little harder if its receiver is already running there: he will be at full speed, and would have to slow down for a ball that is too soft.
    /// </summary>
    private Kick ForRunner(in Kick pass)
    {
        Vector3 place = pass.Aim!.Value, way = (place - pass.Receiver!.Position) with { Y = 0 };
        bool isInRun = Vector3.Dot(way, pass.Receiver.RunsOn(1)) > EasyPace / 2 * way.Length();
        return (isInRun ? Through(pass, place, pass.Steeper, ChasingPace, 3 * Softest) : null) ?? pass;
    }

    /// <summary>Whether an opponent would get the pass that was predicted last before it is in this place.</summary>
    private bool IsLost(Vector3 place, Team opponents)
    {
        float seconds = SecondsToPass(place);
        return IsInTheWay(opponents, seconds) || SecondsOf(opponents, GetsGoing, isPastPresser: true) < seconds;
    }

    /// <summary>Where the receiver of a pass starts to sprint for it.</summary>
    private static Vector3 StartOf(in Kick pass) => (pass.Receiver!.Position + pass.Receiver.RunsOn(GetsGoing)) with { Y = pass.Aim!.Value.Y };

    /// <summary>In how many seconds it is closest to this place on the path that was predicted last.</summary>
    private float SecondsToPass(Vector3 place)
    {
        float least = float.PositiveInfinity, best = 0;
        for (int i = 1; i < _way.Length; i++)
        {
            Vector3 from = _way[i - 1] with { Y = place.Y }, step = (_way[i] - from) with { Y = 0 };
            float share = step == default ? 0 : Geometry.ShareAlong(place - from, step), off = Vector3.Distance(from + step * share, place);
            if (off < least) (least, best) = (off, i - 1 + share);
        }
        return best * RunStep;
    }

    /// <summary>
    /// A pass into space, far from its receiver or guarded by an opponent, flies higher and so gives him time to sprint to where it lands. It goes over or
    /// past an opponent who stands in its line. If the user has chosen the place, it goes there even if nobody can be there in time. Null if it isn't one, or if one
    /// into a run can't get past.
    /// </summary>
    internal Kick? IntoSpace(in Kick pass, Team opponents)
    {
        var (place, receiver) = (pass.Aim!.Value, pass.Receiver!);
        bool isFar = ((Catchable(place, receiver) - place) with { Y = 0 }).Length() >= Space;
        if (!isFar && !IsGuarded(pass, opponents)) return null;
        bool isCross = receiver.IsOnWing(Position) && _stadium?.IsInPenaltyArea(place, opponents.FieldSide) == true;
        if (!isCross && InStride(pass, opponents, SafeLead, Nearby, Nearby) is { } inStride) return inStride;
        foreach (var (corrections, isSafe) in s_lobs)
        {
            // A ball that hangs in the air is lost just as often as one along the ground, unless he can challenge for it in front of the goal.
            if (!isSafe && pass.Target is not null && !isCross && Through(pass, place) is { } low && !IsInTheWay(opponents, SecondsToPass(place))
                && SecondsOf(opponents, GetsGoing, isPastPresser: true) > GivenAway * SecondsToPass(place)) return ForRunner(Likeliest(pass, opponents) ?? low);
            if (!isSafe && !isCross && InStride(pass, opponents, -MayWin, Misplaced, InHisRun) is { } contested) return contested;
            foreach (float turn in s_past)
            {
                var past = Position + Vector3.Transform(place - Position, Geometry.Yaw(turn));
                if (!PitchSize.Contains(past, PassLane.FromLines) || Lob(pass, past, opponents, corrections, isSafe) is not { } lob) continue;
                if (pass.Target is null) return lob;
                if (Vector3.Distance(lob.Aim!.Value, place) < Misplaced) return Beyond(lob, opponents);
            }
        }
        // Opponents would head a ball that hangs in the air.
        if (Likeliest(pass, opponents) is { } met) return ForRunner(met);
        if (!isFar || pass.Target is null) return null;
        foreach (float turn in s_slightlyPast)
        {
            var past = Position + Vector3.Transform(place - Position, Geometry.Yaw(turn));
            if (!PitchSize.Contains(past, PassLane.FromLines)) continue;
            var (usual, flies) = FlightTo(past);
            // A long ball gives the receiver time to get there unless a defender would wait under it. Others only go higher if he may win them then.
            Kick? lowest = null;
            float highest = flies * MathF.Sqrt(SteepestLob / usual), seconds = flies > Hangs && !IsAwaited(past, highest, opponents) ? highest : Math.Max(flies, Hangs);
            do
            {
                var lifted = pass with { Aim = past, Steeper = Steeper(usual, flies, seconds) };
                ForeseePass(past, lifted.Steeper);
                if (!IsHeaded(opponents, Rises))
                {
                    lowest ??= lifted;
                    if (FirstReached(StartOf(pass), SprintPace, GetsGoing) is (var his, false) && his < SecondsOf(opponents, GetsGoing) + MayWin) return lifted;
                }
                seconds += RunStep;
            }
            while (seconds <= LongestLob);
            if (lowest is not null) return lowest;
        }
        // A low one gets past him. Shortened to what the receiver can reach, it would land next to his marker.
        return pass;
    }

    /// <summary>
    /// A pass to this place, or a little beyond or beside it, that flies over or past the opponents without hanging in the air: the one that gives its receiver the
    /// largest lead over them. Null if there is none with more than this lead.
    /// </summary>
    /// <param name="misplaced">How far from the place it may be aimed.</param>
    /// <param name="early">How far from the place he may take it.</param>
    private Kick? InStride(in Kick pass, Team opponents, float lead, float misplaced, float early)
    {
        Vector3 place = pass.Aim!.Value, start = StartOf(pass), way = place - Position;
        Kick? best = null;
        foreach (float farther in s_farther)
        {
            foreach (float turn in s_past)
            {
                var past = Position + Vector3.Transform(way * (1 + farther / way.Length()), Geometry.Yaw(turn));
                if (Vector3.Distance(past, place) > misplaced || !PitchSize.Contains(past, PassLane.FromLines)) continue;
                var (usual, flies) = FlightTo(past);
                for (float seconds = flies; seconds <= Math.Max(flies, Hangs); seconds += RunStep)
                {
                    float steeper = Steeper(usual, flies, seconds);
                    ForeseePass(past, steeper);
                    if (FirstReached(start, SprintPace, GetsGoing) is not (var his, false) || his > SecondsInPlay || IsHeaded(opponents, within: his)) continue;
                    float off = ((PlaceAt(his / RunStep) - place) with { Y = 0 }).Length();
                    if (off > early) continue;
                    float ahead = Math.Min(SecondsOf(opponents, GetsGoing) - his, SureOfCross) - PerUnitOff * off;
                    if (ahead > lead) (best, lead) = (pass with { Aim = past, Steeper = steeper }, ahead);
                }
            }
        }
        return best;
    }

    /// <summary>Whether an opponent who is no farther away than this would head the pass that was predicted last, within this many seconds.</summary>
    private bool IsHeaded(Team opponents, float near = float.PositiveInfinity, float within = Foreseen) => opponents.Players.Any(opponent =>
        opponent is not null && ((opponent.Position - Position) with { Y = 0 }).Length() < near
            && PassesBy(opponent.Position + opponent.RunsOn(Turns), Contact + Step, Highest, within));

    /// <summary>How many times steeper than usual a pass has to be to stay in the air for this many seconds.</summary>
    /// <param name="usual">The slope of the usual pass over this distance.</param>
    /// <param name="flies">How many seconds that one is in the air.</param>
    private static float Steeper(float usual, float flies, float seconds) => MathF.Atan(usual * MathF.Pow(seconds / flies, 2)) / MathF.Atan(usual);

    /// <summary>Whether a pass hangs in the air for so long that a defender could walk back and wait under it.</summary>
    private bool IsAwaited(Vector3 place, float seconds, Team opponents) => seconds > LongestLob && opponents.Players.Any(opponent =>
        opponent is not null && (place - opponent.Position) with { Y = 0 } is var way && Vector3.Dot(way, place - Position) > 0
        && GetsGoing + (way.Length() - Contact) / SprintPace < seconds);

    /// <summary>Whether the user has chosen a place in the receiver's run that the usual pass wouldn't reach: an opponent would take it on its way.</summary>
    private bool IsGuarded(in Kick pass, Team opponents)
    {
        if (pass.Target is null || ((pass.Aim!.Value - pass.Receiver!.Position) with { Y = 0 }).Length() < Guarded) return false;
        ForeseePass(pass.Aim.Value);
        return SecondsOf(opponents, GetsGoing) < FlightTo(pass.Aim.Value).Seconds || IsInTheWay(opponents, SecondsToPass(pass.Aim.Value));
    }

    /// <summary>
    /// Whether an opponent only has to stretch out a leg to stop the pass that was predicted last, within this many seconds. The passer takes it past those who
    /// press him.
    /// </summary>
    private bool IsInTheWay(Team opponents, float within) => opponents.Players.Any(opponent =>
        opponent is not null && !Presses(opponent) && PassesBy(opponent.Position, Contact + Step, Highest, within, opponent.RunsOn(1)));

    /// <summary>A pass as close to this place as its receiver can sprint in time. Null if an opponent would stop it.</summary>
    private Kick? Lob(in Kick pass, Vector3 place, Team opponents, int corrections, bool isSafe)
    {
        var start = StartOf(pass);
        float away = Vector3.Distance(start, place), needed = GetsGoing + away / SprintPace;
        var (usual, flies) = FlightTo(place);
        for (float slope = Math.Clamp(usual * MathF.Pow(needed / flies, 2), usual, Steepest); slope <= SteepestLob; slope += LobStep)
        {
            var target = place;
            // A shorter pass also arrives sooner.
            for (int i = 0; i < corrections; i++)
            {
                (usual, flies) = FlightTo(target);
                float most = SprintPace * (flies * MathF.Sqrt(slope / usual) - GetsGoing);
                target = away > most ? Vector3.Lerp(start, place, most / away) : place;
            }
            float steeper = MathF.Atan(slope) / MathF.Atan(usual);
            if (!isSafe && IsAwaited(target, SecondsOfPass(target, steeper), opponents)) break;
            ForeseePass(target, steeper);
            if (FirstReached(start, SprintPace, GetsGoing) is (var seconds, false) && (!isSafe || seconds < SecondsOf(opponents, GetsGoing))
                && Vector3.Distance(PlaceAt(seconds / RunStep), target) < Vector3.Distance(start, target) * MostLeft
                && !IsHeaded(opponents))
            {
                return pass with { Aim = target, Steeper = steeper };
            }
        }
        return null;
    }

    /// <summary>
    /// Opponents who can be there, too, head a high ball before it lands. So it lands a little farther on, and reaches the heads where the user has clicked.
    /// </summary>
    private Kick Beyond(in Kick lob, Team opponents)
    {
        var place = lob.Aim!.Value;
        ForeseePass(place, lob.Steeper);
        if (SecondsOf(opponents, GetsGoing) >= SecondsToPass(place)) return lob;
        float elevation = lob.Steeper * MathF.Atan(FlightTo(place).Slope);
        var beyond = place + Highest / MathF.Tan(elevation) * Vector3.Normalize((place - Position) with { Y = 0 });
        return PitchSize.Contains(beyond, PassLane.FromLines) ? lob with { Aim = beyond, Steeper = elevation / MathF.Atan(FlightTo(beyond).Slope) } : lob;
    }

    /// <summary>The slope of the usual pass to this place, and how many seconds it is in the air.</summary>
    private (float Slope, float Seconds) FlightTo(Vector3 place)
    {
        float length = ((place - Position) with { Y = 0 }).Length();
        return (Movement.SlopeOfPass(length), Movement.SecondsOfPass(length));
    }

    /// <summary>Whether an opponent stands in the way of a pass to this place, or is just running into it.</summary>
    internal bool IsBlocked(Vector3 target, Team opponents)
    {
        ForeseePass(target);
        return opponents.Players.Any(opponent => opponent is not null && PassesBy(opponent.Position, Contact + Step, Highest, run: opponent.RunsOn(1)));
    }

    /// <summary>
    /// The same pass, lifted over the opponents so that its receiver gets it at least as soon as they do. If it would hang in the air or can't fly high enough,
    /// it goes past them instead, to the nearest place where he gets it. Null if there is none.
    /// </summary>
    internal Kick? OverOpponents(in Kick pass, Team opponents)
    {
        var target = pass.Aim!.Value;
        if (IsNearby(pass) && PastOpponents(pass, opponents) is { } low) return low;
        foreach (float steeper in Lifts(target))
        {
            if (LeadOf(pass.Receiver!, opponents, target, steeper) < 0) continue;
            var lifted = pass with { Steeper = steeper };
            return _lands * RunStep > Hangs ? PastOpponents(pass, opponents) ?? lifted : lifted;
        }
        return PastOpponents(pass, opponents);
    }

    /// <summary>Whether a pass is meant for a team-mate nearby. Nobody expects a lob then if there is another way past the opponents.</summary>
    private bool IsNearby(in Kick pass) => ((pass.Aim!.Value - Position) with { Y = 0 }).Length() < Lobbed && IsAtMate(pass);

    /// <summary>Whether its target is next to its receiver, so that it is meant for him rather than for that very place.</summary>
    private static bool IsAtMate(in Kick pass) => pass.Target is null || ((pass.Aim!.Value - pass.Receiver!.Position) with { Y = 0 }).Length() < Guarded;

    /// <summary>
    /// The usual pass to the place nearest to its target, preferably towards the goal, where the receiver is sure to get it before any opponent, also
    /// after it has been played past those who stand next to the passer.
    /// </summary>
    private Kick? PastOpponents(in Kick pass, Team opponents)
    {
        var (target, receiver) = (pass.Aim!.Value, pass.Receiver!);
        var toGoal = Vector3.Normalize((receiver.ParentTeam!.Goal - target) with { Y = 0 });
        var run = pass.Target is null ? default : receiver.RunsOn(1);
        (Vector3? best, float least) = (null, float.PositiveInfinity);
        foreach (float away in s_beside)
        {
            // The user has chosen this place, so it can only move a little.
            if (!IsAtMate(pass) && away > Misplaced) break;
            for (int yaw = 0; yaw < 360; yaw += 45)
            {
                var place = target + away * Vector3.Transform(Vector3.UnitZ, Geometry.Yaw(yaw));
                if (!PitchSize.Contains(place, PassLane.FromLines)) continue;
                var (_, to, isFree) = PassLane.Find(Position, place, opponents, run);
                var off = (to - target) with { Y = 0 };
                float cost = off.Length() - Forwards * Vector3.Dot(off, toGoal);
                if (isFree && cost < least && LeadOf(receiver, opponents, to) >= SafeLead) (best, least) = (place, cost);
            }
        }
        return best is { } found ? pass with { Aim = found } : null;
    }

    /// <summary>The same pass, as high as necessary for its receiver to sprint to it before it leaves the pitch. Unchanged if he can't.</summary>
    internal Kick InReach(in Kick pass)
    {
        var target = pass.Aim!.Value;
        var start = StartOf(pass);
        if (IsInReach(start, pass)) return pass;
        foreach (float steeper in Lifts(target))
        {
            var lifted = pass with { Power = 1, Steeper = steeper };
            if (IsInReach(start, lifted)) return lifted;
        }
        return pass;
    }

    private bool IsInReach(Vector3 runner, in Kick pass)
    {
        ForeseePass(pass.Aim!.Value, pass.Steeper, pass.Power);
        return FirstReached(runner, SprintPace, GetsGoing) is (var seconds, false) && seconds <= SecondsInPlay;
    }

    /// <summary>How many times steeper than usual a pass to this place can be, from the lowest to the highest.</summary>
    private IEnumerable<float> Lifts(Vector3 target)
    {
        const int steps = 8;
        float most = MathF.Atan(Steepest) / MathF.Atan(Movement.SlopeOfPass(((target - Position) with { Y = 0 }).Length()));
        for (int step = 1; step <= steps; step++) yield return Geometry.Lerp(1, most, step / (float)steps);
    }

    /// <summary>
    /// How many seconds before any opponent a team-mate would get a pass to this place. <see cref="NeverReached"/> if he wouldn't. The passer takes the ball past
    /// those who press him.
    /// </summary>
    /// <param name="pace">How fast the team-mate runs.</param>
    public float LeadOf(SoccerPlayer receiver, Team opponents, Vector3 target, float steeper = 1, float pace = Pace)
    {
        ForeseePass(target, steeper);
        float most = Foreseen;
        foreach (var opponent in opponents.Players)
        {
            if (opponent is not null && !Presses(opponent) && Reaches(opponent) is (var seconds, false)) most = Math.Min(most, seconds);
        }
        return Reaches(receiver) is (var his, false) ? most - his : NeverReached;

        (float Seconds, bool IsLate) Reaches(SoccerPlayer player)
        {
            var from = player.Position + player.RunsOn(Turns);
            if (player == receiver) return FirstReached(from, pace);
            bool sprints = ((target - player.Position) with { Y = 0 }).Length() > SoccerPlayer.SprintsFrom;
            return FirstReached(from, sprints ? SprintPace : Pace, highest: Crown);
        }
    }

    /// <summary>Whether it will pass a player who stays there so closely that he can take it at his feet or on his chest.</summary>
    internal bool ComesTo(Vector3 player)
    {
        if (_foreseenIn != Time.Frame) Foresee();
        return PassesBy(player, Contact, Head);
    }

    /// <summary>Whether he is so close to the ball that he has no time to reach for a pass. <see cref="PassLane"/> finds the way past him.</summary>
    private bool Presses(SoccerPlayer opponent) => ((opponent.Position - Position) with { Y = 0 }).Length() < PassLane.Reacts;

    /// <param name="run">How far he runs in a second until he reacts.</param>
    private bool PassesBy(Vector3 player, float reach, float height, float within = Foreseen, Vector3 run = default)
    {
        for (int i = 1; i <= within / RunStep; i++)
        {
            Vector3 from = _way[i - 1], step = (_way[i] - from) with { Y = 0 };
            if (from.Y >= height || step == default) continue;
            var there = player + run * Math.Min(i * RunStep, Turns);
            float share = Geometry.ShareAlong(there - from, step);
            if (((from + step * share - there) with { Y = 0 }).Length() < reach) return true;
        }
        return false;
    }

    /// <summary>0 after the first bounce.</summary>
    internal float SecondsToLand
    {
        get
        {
            if (CanBeFocused || _lands >= _way.Length - 1) return 0;
            var last = _way[_lands];
            float step = (_way[_lands + 1] - last).Length(), left = ((Target - last) with { Y = 0 }).Length();
            return (_lands + (step > 0 ? Math.Min(1, left / step) : 0)) * RunStep;
        }
    }

    /// <summary>Where it will be if nobody touches it.</summary>
    internal Vector3 PlaceIn(float seconds)
    {
        if (_foreseenIn != Time.Frame) Foresee();
        return PlaceAt(seconds / RunStep);
    }

    private Vector3 PlaceAt(float step)
    {
        int i = Math.Min((int)step, _way.Length - 2);
        return Vector3.Lerp(_way[i], _way[i + 1], step - i);
    }

    /// <summary>
    /// Where a player can first take it, and in how many seconds, even out of the air. If he is too late everywhere: where a pass lands, or where a
    /// rolling ball has got to by then.
    /// </summary>
    /// <param name="turns">How many seconds pass before he sets off. A ball that leaves him sooner is lost.</param>
    public (Vector3 Place, float Seconds) Interception(Vector3 from, float turns = 0)
    {
        if (_foreseenIn != Time.Frame) Foresee();
        float seconds = FirstReached(from, Pace, turns, after: turns) is (var first, false) ? first : CanBeFocused ? Foreseen : SecondsToLand;
        var place = PlaceIn(seconds);
        return (place with { Y = Movement.DefaultY }, Math.Max(seconds, ((place - from) with { Y = 0 }).Length() / Pace));
    }

    /// <summary>
    /// Where a player who sprints can first take the loose ball, and in how many seconds. If he can't before it leaves the pitch: where it does, and how many
    /// seconds he needs to get there.
    /// </summary>
    /// <param name="facing">The direction in which he is looking.</param>
    internal (Vector3 Place, float Seconds) MeetingAtSprint(Vector3 from, Vector3 facing)
    {
        if (_foreseenIn != Time.Frame) Foresee();
        float end = SecondsInPlay;
        if (FirstReached(from, SprintPace, facing: facing) is (var seconds, false) && seconds <= end) return (PlaceIn(seconds), seconds);
        var last = PlaceIn(end);
        return (last, Math.Max(end, SecondsToRun(from, last, facing, pace: SprintPace)));
    }

    /// <summary>
    /// Where a player who sprints after the loose ball should meet it, and in how many seconds: as soon as he can, but not where he would only just be
    /// in time, because a ball that has passed him may get far away, and before it leaves the pitch. If an opponent will have it sooner, he goes there, or, if
    /// it is still in the air, between the opponent and the goal.
    /// </summary>
    /// <param name="facing">The direction in which he is looking.</param>
    public (Vector3 Place, float Seconds) Pursuit(Vector3 from, Vector3 facing, Team? team)
    {
        if (_foreseenIn != Time.Frame) Foresee();
        var opponents = team is null ? null : Scene.OtherTeam(team);
        float rival = SecondsOfTaker(opponents), least = float.PositiveInfinity, best = 0, lateBy = 0;
        // The user sees where his opponents wait for it, which may be long before it would land. His player has to be there first, or together with them.
        var theirs = team is { IsPlayerControlled: true } && PreviousOwner?.ParentTeam == opponents ? TheirMeeting : null;
        if (theirs is { } meeting && rival > meeting.Seconds + Ahead) theirs = null;
        float last = Math.Min(theirs?.Seconds ?? rival, SecondsInPlay);
        bool isLate = false;
        for (float next = 0; next < last + RunStep / 2; next += RunStep / 2)
        {
            float seconds = Math.Min(next, last);
            var place = PlaceIn(seconds);
            if (place.Y > Crown && seconds < last) continue;
            float needed = SecondsToRun(from, place, facing, TouchAt(place.Y), ChasingPace);
            float cost = Math.Max(seconds, needed) + Risk * Math.Max(0, needed + Spare - seconds) + (needed > seconds + Stretches ? Missed : 0);
            if (cost < least) (least, best, lateBy, isLate) = (cost, seconds, needed - seconds, needed > (theirs is null ? rival + Ahead : seconds + Spare));
        }
        if (lateBy > MuchTooLate && team is { IsPlayerControlled: true }) best = last;
        if (!isLate || CanBeFocused) return (PlaceIn(best) with { Y = Movement.DefaultY }, best);
        // The receiver of a low pass comes to meet it, long before it gets to where it was aimed. There, the user's player would only back off from him.
        if (theirs is null && team is { IsPlayerControlled: true } && !IsHigh && rival < SecondsToLand) theirs = (PlaceIn(rival), rival);
        var (taken, takenIn) = theirs ?? (Target, SecondsToLand);
        return ((taken + (theirs is null ? GoalSide : Behind) * Vector3.Normalize((opponents!.Goal - taken) with { Y = 0 })) with { Y = Movement.DefaultY }, takenIn);
    }

    /// <summary>How many seconds a player needs to get close enough to a place to touch a ball there, including the time he needs to turn.</summary>
    internal static float SecondsToRun(Vector3 from, Vector3 place, Vector3 facing, float reach = Contact, float pace = Pace)
    {
        var way = (place - from) with { Y = 0 };
        float away = way.Length();
        return away < reach ? 0 : SetsOff + TurnOf(way, away, facing) + (away - reach) / pace;
    }

    /// <summary>How many seconds he loses by turning to this direction.</summary>
    private static float TurnOf(Vector3 way, float length, Vector3 facing) => length > 0 ? (1 - Vector3.Dot(way, facing) / length) / 2 * TurnsRound : 0;

    /// <summary>
    /// Whether a receiver gets the pass before any opponent. If it is high or a cross, it is enough that he can challenge them for it where it drops.
    /// </summary>
    internal bool IsMeantFor(SoccerPlayer receiver)
    {
        if (_foreseenIn != Time.Frame) Foresee();
        if (FirstReached(receiver.Position, _chosen is null ? Pace : SprintPace) is not (var seconds, false)) return false;
        float rival = SecondsOfRival();
        if (seconds < rival) return true;
        bool isCross = Scene.OtherTeam(receiver.ParentTeam!) is { } opponents && _stadium?.IsInPenaltyArea(Target, opponents.FieldSide) == true;
        return (isCross || IsHigh) && ((PlaceAt(rival / RunStep) - PlaceAt(seconds / RunStep)) with { Y = 0 }).Length() < Challenged;
    }

    /// <summary>Whether an opponent of this team could also be where the high ball lands in this many seconds.</summary>
    internal bool IsContested(float seconds, Team? team) => IsHigh && team is not null && SecondsOf(Scene.OtherTeam(team)) < seconds + Ahead;

    /// <summary>
    /// How many seconds the opponents of the team that kicked it need to take it. If the user has chosen a place, his receiver only leaves it for an opponent
    /// who is still earlier once he has turned to the ball.
    /// </summary>
    private float SecondsOfRival() => SecondsOf(PreviousOwner?.ParentTeam is { } team ? Scene.OtherTeam(team) : null, Unread + (_chosen is null ? 0 : Turns));

    /// <summary>How many more seconds the user's opponents need to see where he has kicked it.</summary>
    internal float Unread => PreviousOwner is { ParentTeam.IsPlayerControlled: true } ? Math.Max(0, ReadAfter - FlightTime) : 0;

    /// <summary>
    /// How many seconds the first of these players needs to take the ball at a sprint, even with his head, on the path that was predicted last.
    /// </summary>
    /// <param name="turns">How many seconds they run on before they react.</param>
    /// <param name="isPastPresser">Whether the passer will take it past an opponent who is next to it.</param>
    internal float SecondsOf(Team? opponents, float turns = 0, bool isPastPresser = false)
    {
        float least = float.PositiveInfinity;
        if (opponents is null) return least;
        foreach (var opponent in opponents.Players)
        {
            if (opponent is null || (isPastPresser && Presses(opponent))) continue;
            if (FirstReached(opponent.Position + opponent.RunsOn(turns), SprintPace, turns, after: isPastPresser ? turns : 0) is (var seconds, false)) least = Math.Min(least, seconds);
        }
        return least;
    }

    /// <summary>The same for the opponent who will take the loose ball. The others leave a pass to its receiver.</summary>
    private float SecondsOfTaker(Team? opponents)
    {
        if (opponents?.Receiver is not { } receiver || WasReflected || WasParried) return SecondsOf(opponents);
        return FirstReached(receiver.Position, SprintPace) is (var seconds, false) ? seconds : float.PositiveInfinity;
    }

    /// <summary>How far away a player touches a ball at this height; 0 if it flies over him.</summary>
    private static float TouchAt(float height)
    {
        float above = Math.Max(0, height - Shoulders);
        return height <= Crown ? MathF.Sqrt(Contact * Contact - above * above) : 0;
    }

    /// <summary>How many seconds a player needs to take it, even with his head. If he is too late everywhere, to where he is least late.</summary>
    /// <param name="turns">How many seconds pass before he sets off.</param>
    /// <param name="facing">The direction in which he is looking, if the time he needs to turn counts too.</param>
    /// <param name="highest">How high he reaches. An opponent may just touch a ball that nobody would count on.</param>
    /// <param name="after">In how many seconds he takes it at the earliest.</param>
    private (float Seconds, bool IsLate) FirstReached(Vector3 from, float pace, float turns = 0, Vector3 facing = default, float highest = Highest, float after = 0)
    {
        int first = (int)(after / RunStep);
        float last = first, before = 0, least = float.PositiveInfinity, best = Foreseen;
        for (int i = first; i < _way.Length; i++)
        {
            if (_way[i].Y > highest) continue;
            if (i > first && _way[i - 1].Y > highest)
            {
                // It drops to him between two steps.
                last = i - 1 + Geometry.InverseLerp(_way[i - 1].Y, _way[i].Y, highest);
                before = LateBy(last, highest);
                if (before <= 0) return (last * RunStep, false);
            }
            float late = LateBy(i, _way[i].Y);
            if (late <= 0) return ((before <= 0 ? last : Geometry.Lerp(last, i, before / (before - late))) * RunStep, false);
            if (late < least) (least, best) = (late, i * RunStep);
            (last, before) = (i, late);
        }
        return (best, true);

        float LateBy(float step, float height)
        {
            var way = (PlaceAt(step) - from) with { Y = 0 };
            float away = way.Length(), turn = facing == default ? 0 : TurnOf(way, away, facing);
            return away - TouchAt(height) - pace * Math.Max(0, step * RunStep - turns - turn);
        }
    }

    /// <summary>Whether the loose ball is above the players and will drop to them.</summary>
    public bool IsHigh => !HasOwner && IsMoving && DropsTo(Shoulders) is not null;

    /// <summary>Where the user's opponents will take their own high ball, or where it lands, and in how many seconds. Null for other balls.</summary>
    internal (Vector3 Place, float Seconds)? TheirMeeting
    {
        get
        {
            if (HasOwner || !IsMoving || PreviousOwner is not { ParentTeam: { IsPlayerControlled: false } team }) return null;
            if (_foreseenIn != Time.Frame) Foresee();
            if (_theyMeetIn != Time.Frame) (_theirMeeting, _theyMeetIn) = (MeetingOf(team), Time.Frame);
            return _theirMeeting;
        }
    }

    private (Vector3 Place, float Seconds)? MeetingOf(Team team)
    {
        if ((DropsTo(Crown) ?? DropsTo(Shoulders)) is not { Seconds: var seconds }) return null;
        Vector3? waits = team.Receiver is { } receiver ? MeetingOfReceiver(receiver.Position, receiver.Object.Forward, isUsers: false).Place : null;
        for (; seconds < SecondsToLand; seconds += RunStep / 2)
        {
            var place = PlaceIn(seconds);
            if (waits is { } there)
            {
                if (((there - place) with { Y = 0 }).Length() <= Contact + Stride) return (place, seconds);
                continue;
            }
            foreach (var player in team.Players)
            {
                if (player is not null && SecondsToRun(player.Position, place, player.Object.Forward, TouchAt(place.Y), SprintPace) <= seconds) return (place, seconds);
            }
        }
        return (PlaceIn(SecondsToLand), SecondsToLand);
    }

    /// <summary>Where a ball in the air drops to this height, and in how many seconds. Null if it doesn't fly that high.</summary>
    public (Vector3 Place, float Seconds)? DropsTo(float height)
    {
        if (_foreseenIn != Time.Frame) Foresee();
        for (int i = _lands; i > 0; i--)
        {
            var (high, low) = (_way[i - 1], _way[i]);
            if (high.Y < height) continue;
            float share = Geometry.InverseLerp(high.Y, low.Y, height);
            return (Vector3.Lerp(high, low, share), (i - 1 + share) * RunStep);
        }
        return null;
    }

    private void Foresee()
    {
        // He has just taken it down with his head or chest.
        Foresee(HasOwner ? Position with { Y = Movement.DefaultY } : Position, IsMoving ? Velocity : default, Movement.Spin);
        (_foreseenIn, _theyMeetIn) = (Time.Frame, -1);
    }

    /// <summary>Predicts a pass that may never be played. Afterwards, the ball's own path has to be predicted again.</summary>
    private void ForeseePass(Vector3 target, float steeper = 1, float power = 1)
    {
        Foresee(Position, Movement.VelocityTo(target, power, isShot: false, steeper));
        _foreseenIn = -1;
    }

    private void Foresee(Vector3 place, Vector3 velocity, float spin = 0)
    {
        _lands = 0;
        var run = Owner is { ParentTeam: { } team } ? Vector3.Normalize((team.Goal - place) with { Y = 0 }) * Pace * RunStep : default;
        var path = new BallPath(Movement, place, velocity, spin);
        float early = Time.PhysicsStep / 2;
        bool hasLanded = false;
        for (int i = 0; i < _way.Length; i++)
        {
            if (velocity == default)
            {
                _way[i] = place + i * run;
                continue;
            }
            while (path.Seconds < i * RunStep - early) hasLanded |= path.Advance();
            _way[i] = path.Place;
            if (!hasLanded) _lands = i;
        }
    }
}
