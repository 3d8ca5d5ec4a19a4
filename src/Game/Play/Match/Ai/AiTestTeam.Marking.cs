using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Who marks whom, and who runs for a loose ball.
public sealed partial class AiTestTeam
{
    private const int MarkingUpdateTimeout = 10;
    /// <summary>
    /// The player a pass is meant for, or whom the user sends after the ball, goes for it even if he arrives this many seconds later than a team-mate.
    /// </summary>
    internal const float Precedence = 0.3f;
    /// <summary>
    /// The same for the user's player if the ball is loose and no team-mate is running for it yet. Otherwise, one next to it would watch him come, or stop halfway.
    /// </summary>
    internal const float PrecedenceIfLoose = 0.15f;
    /// <summary>
    /// The same for the user's player if the opponents' pass lands in their own half, where a defender who goes for it as well leaves the goal open.
    /// </summary>
    private const float PrecedenceFarOut = 1;
    /// <summary>
    /// By how many seconds each unit on his way puts a player back. Many can be there before a high ball lands or a dribbler arrives, and then the
    /// nearest one goes.
    /// </summary>
    private const float LongWay = 0.01f;
    /// <summary>For how many seconds the user's team-mates don't go for a pass of the opponents, so that it is up to him to cut it out.</summary>
    private const float LeavesToUser = 0.4f;
    /// <summary>How many seconds after an opponent a player may be under a high ball in front of the goal and still leave his own man to challenge for it.</summary>
    private const float JoinsLate = 0.2f;
    /// <summary>How many seconds before its receiver a full-back has to be at a pass to leave his winger for it.</summary>
    private const float SureToCutOut = 0.2f;
    /// <summary>
    /// How close to a blocked ball a player has to be to run after it although the user does, and how much closer than the user.
    /// </summary>
    private const float NextToBlocked = 20, CloserThanUser = 8;
    /// <summary>How many seconds a player runs on before he turns to a loose ball.</summary>
    private const float Turns = 0.2f;
    /// <summary>Seconds that a player needs after a tackle before he can run again.</summary>
    private const float GetsUp = 0.7f;
    /// <summary>Cosine of the largest angle between the user's run and the way to a loose ball that he is after.</summary>
    private const float Towards = 0.85f;
    /// <summary>An opponent closer to the goal than this is always marked, by a player who comes from at most this far away.</summary>
    private const float InFrontOfGoal = 55, ComesFrom = 40;
    /// <summary>
    /// How close to an opponent in front of the goal a player covers him, and how many seconds later than him a free one may arrive to stop a dribbler instead.
    /// </summary>
    private const float Beside = 12, LeavingCosts = 1;
    /// <summary>How much closer another player has to be to take over such an opponent, and how much farther away an attacker counts as.</summary>
    private const float TakesOverBy = 5, AttackerCosts = 12;
    /// <summary>How close an opponent on the ball has to be for a player between him and the goal to go for him, even far from his own position.</summary>
    private const float InHisWay = 16;

    private readonly List<AiTestPlayer> _markingTeammatesList = new(10), _markingEnemiesList = new(11), _markedByPlayersCache = new(2);
    private int _lastMarkingUpdate;
    private float _teamForceMarkingTimer;
    private bool _teamForceMarking;

    /// <summary>The player who goes for the loose ball.</summary>
    public AiTestPlayer? PlayerMarkingBall { get; private set; }
    public Vector3 MarkedBallPos { get; private set; }
    /// <summary>Seconds until he should be there. Infinite while a pass is in the air.</summary>
    internal float MarkedBallIn { get; private set; }

    private void PopulatePlayersLists()
    {
        _markingTeammatesList.Clear();
        foreach (var mate in _players)
        {
            if (mate.Type != FieldObjectType.Goalkeeper) _markingTeammatesList.Add(mate.ParentPlayerAi);
        }
        _markingEnemiesList.Clear();
        foreach (var enemy in Others?._players ?? []) _markingEnemiesList.Add(enemy.ParentPlayerAi);
    }

    private void BallOwnerChanged(BallOwner? owner)
    {
        if (owner == null || _markingTeammatesList.Count == 0) return;
        _lastMarkingUpdate = MarkingUpdateTimeout;
        // The last pass is over, even if he heads the ball on at once.
        foreach (var mate in _markingTeammatesList)
        {
            if (mate.IsPasee) mate.StopExpecting();
        }
        if (!_team.HasBall && !_team.IsPlayerControlled && !Scene.IsBehind(_team)) _tacklesFrom = Time.Now + Scene.Rules.TackledAfter;
        bool isWon = _team.HasBall && !HasBall;
        HasBall = _team.HasBall;
        _kickedOff &= HasBall;
        if (isWon) _calmUntil = DrawCalm();
        if (HasBall && owner is AiTestPlayer receiver && Ball?.PreviousOwner is { } passer && passer != owner && passer.ParentTeam == _team) RememberReceiver(receiver, passer.Position);
        if (HasBall && (isWon || owner is SoccerPlayer { PositionType: TeamPositionType.Defender or TeamPositionType.Goalkeeper }))
        {
            BeginAttack(owner.Position.Z);
        }
        ResetMarkingPlayers(HasBall);
    }

    /// <summary>How much the latest pass counts compared with all those before.</summary>
    private const float Learns = 0.12f;
    /// <summary>How long a pass has to be for the opponents to expect it again after the next kick-off.</summary>
    private const float LongOpening = 25;

    private void RememberReceiver(AiTestPlayer receiver, Vector3 from)
    {
        if (Others is { HasJustBegun: true } && GroundDistance(from, receiver.Position) > LongOpening) receiver.LongOpenings++;
        foreach (var mate in _markingTeammatesList) mate.ShareOfPasses = Geometry.Lerp(mate.ShareOfPasses, mate == receiver ? 1 : 0, Learns);
    }

    private void ResetMarkingPlayers(bool hasBall)
    {
        _teamForceMarkingTimer = 0;
        _teamForceMarking = false;
        if (hasBall) ReleaseChaser();
        foreach (var player in _markingTeammatesList)
        {
            if (hasBall) player.ChangeMarkedPlayer(null, false);
            player.StopPressing();
            player.TakeRole(DefenceRole.None);
        }
    }

    private void ReleaseChaser()
    {
        PlayerMarkingBall?.ChangeMarkedPlayer(null, false);
        PlayerMarkingBall = null;
    }

    // ---- A loose ball ----------------------------------------------------------------------------------------------

    private void SetMarkingPlayers(AiTestPlayer? carrier, float dt)
    {
        if (carrier != null)
        {
            ReleaseChaser();
            MarkOpponents(carrier, carrier.Position, dt);
        }
        else if (Ball is { } ball)
        {
            ChooseChaser(ball);
            if (!HasBall) MarkOpponents(null, ball.Position, dt);
        }
    }

    /// <summary>
    /// As long as a team-mate's pass or shot is in the air: the player it was meant for, or the one whose position is closest to where it lands.
    /// Otherwise, the one who reaches the ball first. An opponent's pass can be cut off on its way. The user's player only counts if he wants it.
    /// </summary>
    private void ChooseChaser(Ball ball)
    {
        // After a save or a block it is no longer anyone's pass. A ball knocked loose by a tackle is slow, and a clearance is meant for nobody. All of them are free
        // for anyone at once.
        bool isDeflected = ball.WasParried || ball.WasReflected, isKicked = !isDeflected && ball.IsBallMovingToTarget() && ball.Speed > Pace;
        var kickers = ball.PreviousOwner?.ParentTeam;
        if (isKicked && kickers != _team && ball.Unread > 0) return;
        bool isClearance = ball.IsPassed && kickers is { Receiver: null }, isFlying = isKicked && !isClearance, isTheirs = isFlying && kickers != _team;
        if (isTheirs && _team.IsPlayerControlled && ball.FlightTime < LeavesToUser) return;
        if (isFlying && _goalkeeper is { ComesForPassBack: true })
        {
            ReleaseChaser();
            return;
        }
        AiTestPlayer? chaser = null, passee = null;
        float least = float.PositiveInfinity;
        var spot = ball.Target;
        float theirs = isTheirs ? SecondsToTheirs(ball) : 0;
        bool isFarOut = isTheirs && MathF.Abs(BrankaPosition.X - spot.X) > PitchSize.GoalLine;
        foreach (var mind in _players)
        {
            var player = mind.ParentPlayerAi;
            if (player is { Type: FieldObjectType.Goalkeeper } or { Controller.IsDown: true } || (isKicked && player == ball.PreviousOwner)) continue;
            bool isExpected = player.IsPasee && !isDeflected;
            if (player.IsPlayerControlled && !isExpected && ((isFlying && !isTheirs) || !GoesForBall(player, ball))) continue;
            if (player.IsPasee) passee = player;
            var (place, late) = isTheirs ? ball.Interception(player.Position)
                : isFlying ? (ball.Target, GroundDistance(player.TargetPosition, ball.Target))
                : ball.MeetingAtSprint(TurnsAt(player, ball), player.Object.Forward);
            if (isTheirs && late > theirs - (player.ForeseesPass ? 0 : SureToCutOut) && (player.MeetsWinger || player.KeepsToWinger(ball.Target))) continue;
            // Beside him, he only has to stretch a leg for it.
            if (isExpected && (isFlying || IsNear(player, ball.Position, ActingController.BallReach))) late = float.MinValue;
            else if (isExpected) late -= isFarOut && player.IsPlayerControlled ? PrecedenceFarOut : Precedence;
            else if (player.IsPlayerControlled) late -= isFarOut ? PrecedenceFarOut : isFlying ? Precedence : PlayerMarkingBall is null ? PrecedenceIfLoose : 0;
            if (player.Controller is not { CanUpdateMovement: true }) late += GetsUp;
            late += LongWay * GroundDistance(place, player.Position);
            if (late < least) (chaser, least, spot) = (player, late, place);
        }
        if (passee != chaser && passee is { IsPlayerControlled: false }) passee.StopExpecting();
        // In front of the goal, he stays with his opponent instead of chasing a pass that he can't reach in time. A full-back goes for one to his winger all the same:
        // otherwise, nobody would be near that one.
        if (isTheirs && chaser is { MarkedPlayer: { } man, Winger: not { IsPasee: true } } && least > theirs + (ball.IsHigh ? JoinsLate : 0) && IsInFrontOfGoal(man)) chaser = null;
        MarkedBallIn = float.PositiveInfinity;
        // He sprints. If his way were planned at a run, he would stay alongside a fast ball until it is slow.
        if (chaser != null && !isFlying) (spot, MarkedBallIn) = ball.Pursuit(chaser.Position, chaser.Object.Forward, _team);
        MarkedBallPos = Stadium.Instance is { } stadium && !stadium.IsInsideField(spot, out var inside) ? inside : spot;
        chaser?.ChangeMarkedPlayer(null, false);
        PlayerMarkingBall = chaser is not { IsPlayerControlled: true } user ? chaser : isDeflected ? NextTo(ball, user) : null;
    }

    /// <summary>Where he is once he has turned to the ball. One who is running away from it is slower than one who stands.</summary>
    private static Vector3 TurnsAt(AiTestPlayer player, Ball ball)
    {
        var place = player.Position + player.RunsOn(Turns);
        return GroundDistance(place, ball.Position) > GroundDistance(player.Position, ball.Position) ? place : player.Position;
    }

    /// <summary>
    /// The user's player needs no one next to him. But while he is still far away, a team-mate next to the block mustn't turn his back on the ball. Once he runs after it,
    /// he doesn't give up before the user is there, or he would only turn to and fro.
    /// </summary>
    private AiTestPlayer? NextTo(Ball ball, AiTestPlayer user)
    {
        float left = GroundDistance(user.Position, ball.Position), most = Math.Min(NextToBlocked, left - CloserThanUser);
        if (PlayerMarkingBall is { IsPlayerControlled: false } runner && left > BesideUser && IsNear(runner, ball.Position, 2 * NextToBlocked)) return runner;
        return (AiTestPlayer?)_team.Least((ball, most), static (to, player) =>
            player is { Type: FieldObjectType.FieldPlayer, IsPlayerControlled: false } && GroundDistance(player.Position, to.ball.Position) is var away && away < to.most
                ? away : float.PositiveInfinity);
    }

    /// <summary>In how many seconds the opponents' pass lands, or its receiver has it.</summary>
    private float SecondsToTheirs(Ball ball) =>
        Others!._team.Receiver is { } receiver ? Math.Min(ball.SecondsToLand, Team.SecondsToTake(ball, receiver)) : ball.SecondsToLand;

    /// <summary>Whether the user is chasing the loose ball, or steering towards it. After a shot, his player only drifts on towards the goal.</summary>
    private static bool GoesForBall(SoccerPlayer user, Ball ball)
    {
        if (user.FocusTarget is Ball || user.Controller is { MeetsFlight: true }) return true;
        if (user.Controller is not { IsMoving: true } legs || !(legs.HasInput || legs.IsLockedOnBall)) return false;
        var way = (ball.Meeting(user.Position).Place - user.Position) with { Y = 0 };
        return Vector3.Dot(way, user.Object.Forward) > Towards * way.Length();
    }

    // ---- The opponents have it -------------------------------------------------------------------------------------

    /// <param name="carrier">Null while their pass is on its way.</param>
    /// <param name="play">Where the ball is.</param>
    private void MarkOpponents(AiTestPlayer? carrier, Vector3 play, float dt)
    {
        if (++_lastMarkingUpdate < MarkingUpdateTimeout) return;
        _lastMarkingUpdate = 0;
        foreach (var mate in _markingTeammatesList) mate.MarkingReset = mate != PlayerMarkingBall;
        Sort(_markingEnemiesList, new ThreatPlayersComparer(BrankaPosition));
        AiTestPlayer? cover = null;
        bool isRun = carrier != null && StopRunner(carrier, out cover);
        foreach (var enemy in _markingEnemiesList)
        {
            if (IsInFrontOfGoal(enemy)) MarkClosely(enemy);
        }
        if (isRun) SupportFirst(carrier!, cover);
        foreach (var enemy in _markingEnemiesList)
        {
            if (!IsInFrontOfGoal(enemy) && !(enemy.HasBall && (isRun || IsUsersMan(enemy)))) FindMarker(enemy, play, dt);
        }
        foreach (var mate in _markingTeammatesList)
        {
            if (mate.MarkingReset) mate.ChangeMarkedPlayer(null, false);
            mate.MarkingReset = false;
        }
    }

    /// <summary>The nearest player marks an opponent in front of the goal, unless he would leave another one there alone.</summary>
    private void MarkClosely(AiTestPlayer enemy)
    {
        enemy.MarkedByPlayers.Clear();
        AiTestPlayer? best = null;
        float least = ComesFrom;
        foreach (var mate in _markingTeammatesList)
        {
            if (mate.IsPlayerControlled || !mate.MarkingReset) continue;
            float away = GroundDistance(mate.Position, enemy.Position);
            if (mate.MarkedPlayer == enemy) away -= TakesOverBy;
            else if (mate.MarkedPlayer is { } man && IsInFrontOfGoal(man) && IsNear(mate, man.Position, Beside)) away += TakesOverBy;
            if (mate.PositionType == TeamPositionType.Attacker) away += AttackerCosts;
            if (away < least) (best, least) = (mate, away);
        }
        if (best == null) return;
        best.ChangeMarkedPlayer(enemy, false);
        best.MarkingReset = false;
        enemy.MarkedByPlayers.Add(best);
    }

    private void FindMarker(AiTestPlayer enemy, Vector3 play, float dt)
    {
        _markedByPlayersCache.Clear();
        _markedByPlayersCache.AddRange(enemy.MarkedByPlayers);
        enemy.MarkedByPlayers.Clear();
        if (enemy.Type == FieldObjectType.Goalkeeper && (!enemy.HasBall || enemy.BallInHands)) return;
        Sort(_markingTeammatesList, new MarkingPlayersComparer2(enemy));
        bool canPress = false;
        foreach (var mate in _markingTeammatesList)
        {
            canPress |= mate.UseForcedMarking;
            if (mate.IsPlayerControlled || !mate.MarkingReset || (mate.Winger is { } winger && winger != enemy) || !Takes(mate, enemy, play)) continue;
            mate.MarkingReset = false;
            enemy.MarkedByPlayers.Add(mate);
            return;
        }
        if (canPress && enemy.HasBall && !_teamForceMarking) PressLater(enemy, dt * MarkingUpdateTimeout);
    }

    private bool Takes(AiTestPlayer mate, AiTestPlayer enemy, Vector3 play) => mate.MarkedPlayer switch
    {
        null => TakesOn(mate, enemy, play),
        var marked when marked == enemy => Keeps(mate, enemy, play),
        var marked => SwitchesTo(mate, marked, enemy),
    };

    private bool TakesOn(AiTestPlayer mate, AiTestPlayer enemy, Vector3 play)
    {
        if (_markedByPlayersCache.Count > 0 && !MayTakeOver(mate, enemy)) return false;
        if (!enemy.HasBall && !IsNear(enemy, play, MarkingStartDistanceToBall)) return false;
        bool isInReach = IsNear(mate, enemy.Position, mate.TackleRange);
        if (!IsNear(mate, mate.TargetPosition, mate.EngageRange))
        {
            bool isInHisWay = RunsInto(enemy, mate);
            if (!isInHisWay && (mate.PositionType == TeamPositionType.Attacker || !isInReach)) return false;
            mate.ChangeMarkedPlayer(enemy, isInHisWay);
            return true;
        }
        if (!IsNear(mate, enemy.Position, mate.EngageRange)) return false;
        mate.ChangeMarkedPlayer(enemy, enemy.HasBall && isInReach);
        return true;
    }

    /// <summary>Whether he has the ball and this player stands between him and the goal, as many do on their way back from a corner.</summary>
    private bool RunsInto(AiTestPlayer enemy, AiTestPlayer mate) => enemy.HasBall && IsNear(mate, enemy.Position, InHisWay)
        && GroundDistance(BrankaPosition, mate.Position) < GroundDistance(BrankaPosition, enemy.Position);

    /// <summary>Whether he could score from there, so that someone has to mark him even if that means leaving his own position.</summary>
    internal bool IsInFrontOfGoal(AiTestPlayer enemy) =>
        enemy is { HasBall: false, Type: FieldObjectType.FieldPlayer } && CanScore(enemy);

    /// <summary>Whether he is close enough to the goal to score.</summary>
    internal bool CanScore(AiTestPlayer enemy) => CanScoreFrom(enemy.Position);
    internal bool CanScoreFrom(Vector3 place) => GroundDistance(place, BrankaPosition) < InFrontOfGoal;

    /// <summary>Whether an opponent in front of the goal or on the wing would be free without him.</summary>
    private bool LeavesFree(AiTestPlayer mate, AiTestPlayer carrier) =>
        (mate.Winger is { } winger && winger != carrier) || (mate.MarkedPlayer is { } man && man != carrier && IsInFrontOfGoal(man) && IsNear(mate, man.Position, Beside));

    /// <summary>Whether he is clearly closer than one of those who have marked this opponent so far.</summary>
    private bool MayTakeOver(AiTestPlayer mate, AiTestPlayer enemy)
    {
        float mine = MarkingDistance(mate, enemy);
        foreach (var former in _markedByPlayersCache)
        {
            if (former == mate) continue;
            float his = MarkingDistance(former, enemy);
            if (his > 0 ? mine < his && mine / his < 0.9f : mine > 0) return true;
        }
        return false;
    }

    private bool SwitchesTo(AiTestPlayer mate, AiTestPlayer marked, AiTestPlayer enemy)
    {
        float old = MarkingDistance(mate, marked), next = MarkingDistance(mate, enemy);
        float least = marked.HasBall ? 1.2f : enemy.HasBall ? 1 : 1.1f;
        if (next <= 0 ? old <= 0 : old <= next || old / next <= least) return false;
        mate.ChangeMarkedPlayer(enemy, IsNear(mate, enemy.Position, mate.TackleRange));
        return true;
    }

    private bool Keeps(AiTestPlayer mate, AiTestPlayer enemy, Vector3 play)
    {
        bool isInReach = IsNear(mate, enemy.Position, mate.TackleRange);
        if (mate.UseForcedMarking && (mate.IsForcedMarking || _teamForceMarking))
        {
            if (!mate.IsTackling) mate.IsTackling = isInReach;
            return true;
        }
        if (enemy.HasBall && !mate.IsTackling && isInReach) return mate.IsTackling = true;
        if (mate.IsTackling && RunsInto(enemy, mate)) return true;
        if (enemy.HasBall && mate.IsTackling && IsNear(mate, enemy.Position, mate.TackleEndRange)) return true;
        if (!enemy.HasBall && !IsNear(enemy, play, MarkingEndDistanceToBall)) return false;
        if (!IsNear(mate, mate.TargetPosition, mate.StopEngageRange) || !IsNear(mate, enemy.Position, mate.StopEngageRange)) return false;
        mate.IsTackling = false;
        return true;
    }

    /// <summary>If no one has challenged the opponent on the ball for a long time, someone has to.</summary>
    private void PressLater(AiTestPlayer enemy, float dt)
    {
        _teamForceMarkingTimer += dt * enemy.Invites;
        if (_teamForceMarkingTimer <= TeamForceMarkingTimeout) return;
        _teamForceMarkingTimer = 0;
        _teamForceMarking = true;
        if (NearestPresser(enemy) is not { } presser) return;
        if (!presser.MarkingReset) presser.MarkedPlayer?.MarkedByPlayers.Remove(presser);
        presser.ChangeMarkedPlayer(enemy, false);
        presser.MarkingReset = false;
        enemy.MarkedByPlayers.Add(presser);
    }

    /// <summary>The nearest player who isn't marking anyone, whatever his position, or else the nearest one.</summary>
    private AiTestPlayer? NearestPresser(AiTestPlayer enemy)
    {
        AiTestPlayer? nearest = null;
        foreach (var mate in _markingTeammatesList)
        {
            if (mate.IsPlayerControlled || !mate.UseForcedMarking || mate.KeepsToWinger(enemy.Position) || (nearest is { MarkingReset: true } && !mate.MarkingReset)) continue;
            bool isFirstFree = nearest is { MarkingReset: false } && mate.MarkingReset;
            if (nearest == null || isFirstFree || MarkingDistance(mate, enemy) < MarkingDistance(nearest, enemy)) nearest = mate;
        }
        return nearest;
    }

    // ---- Orders ----------------------------------------------------------------------------------------------------

    private static bool IsNear(SoccerPlayer player, Vector3 point, float range) =>
        Vector3.DistanceSquared(player.Position with { Y = 0 }, point with { Y = 0 }) < range * range;

    private static float MarkingDistance(AiTestPlayer player, AiTestPlayer enemy) => MarkingPlayersComparer2.MarkingDistance(player, enemy);

    /// <summary>Insertion sort: it builds on the previous order and can cope with comparisons that aren't transitive.</summary>
    private static void Sort<TOrder>(List<AiTestPlayer> players, in TOrder order) where TOrder : struct, IComparer<AiTestPlayer>
    {
        for (int i = 1; i < players.Count; i++)
        {
            var player = players[i];
            int at = i;
            for (; at > 0 && order.Compare(players[at - 1], player) > 0; at--) players[at] = players[at - 1];
            players[at] = player;
        }
    }
}
