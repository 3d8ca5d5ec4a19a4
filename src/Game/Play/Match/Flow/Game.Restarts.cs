using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Restarts after the ball has left the pitch or a goalkeeper has it.
public partial class Game
{
    // How many seconds the user sees of what has happened before the wipe covers it.
    private const float OutSeen = 0.8f, MissSeen = 1.8f;
    private const float CloseToPost = 7, CloseToBar = 4;
    private const float GoalKeeperTimeoutAI = 1, BeforeRunUp = 0.4f, LongestRunUp = 4;
    /// <summary>For how many seconds a goalkeeper waits for a team-mate who is free near him or would be first at a long kick. After that, the team-mate has to challenge for it.</summary>
    private const float LooksForKick = 1.8f;
    /// <summary>How close an opponent has to be for a goalkeeper to play a ball at his feet at once.</summary>
    private const float Rushes = 30;
    private const float OutsideLine = 3, InsideLine = 10;
    /// <summary>How close to the corner flag a throw-in can be. A ball that flies over the flag may be behind the goal line already.</summary>
    private const float FromFlag = 2;
    /// <summary>
    /// How far from the thrower team-mates offer themselves at a throw-in: up the pitch and into it. The last one is free, so the thrower faces
    /// him: he must be ahead.
    /// </summary>
    private static readonly Vector2[] s_offers = [new(21, 11), new(-13, 13), new(9, 16)];
    /// <summary>How far from the lines they stay, and how far behind them their opponents stand.</summary>
    private const float FromLines = 5, Marks = 7;
    /// <summary>How far up the pitch the other team waits for a goal kick. Farther up, it would leave nobody free.</summary>
    private const float Waits = 0.5f;
    /// <summary>Where a computer team's full backs offer themselves at its goal kick: beside the penalty area.</summary>
    private static readonly Vector2 s_besideArea = new(PitchSize.GoalLine - 26, PitchSize.PenaltyAreaWidth / 2 + 6);
    /// <summary>How far ahead of the ball, and to either side of it, two defenders offer themselves at the user's: just outside the area, where he sees both.</summary>
    private const float OffersAhead = 26, OffersAside = 26;
    /// <summary>How often the goalkeeper plays to one of them, if he is free.</summary>
    private const float ShortKicks = 0.6f;
    private const int Attempts = 3;

    private bool _keeperHasBall;
    private float _keeperTime, _takerIsBusy;

    // ---- Throw-ins -------------------------------------------------------------------------------------------------

    public override void Aut(bool debug)
    {
        if (!IsInPlay) return;
        if (UIGameTime.IsTooLateToRestart)
        {
            StartRoutine(EndPeriod());
            return;
        }
        var carrier = Ball.Owner as SoccerPlayer;
        var taking = OtherTeam((Ball.Owner ?? Ball.PreviousOwner)?.ParentTeam ?? TeamB!)!;
        float side = Ball.Position.Z < 0 ? -1 : 1;
        const float last = PitchSize.GoalLine - FromFlag;
        var spot = new Vector3(Math.Clamp(Ball.Position.X, -last, last), 0, side * (PitchSize.TouchLine + OutsideLine));
        Stop(Stoppage.ThrowIn);
        Stats?.ThrowIn(taking.TeamSide);
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.WhistleShort);
        carrier?.GiveBall(null);
        carrier?.MoveAndChangeState(spot with { Z = side * (PitchSize.TouchLine - InsideLine) }, allowSprint: false);
        var thrower = taking.GetClosestPlayer(spot, null, includeGoalkeeper: false)!;
        thrower.MoveAndChangeState(spot, allowSprint: false);
        StartRoutine(ThrowIn(thrower, spot, carrier));
    }

    private IEnumerator<Wait> ThrowIn(SoccerPlayer thrower, Vector3 spot, SoccerPlayer? carrier)
    {
        yield return Wait.For(Cover(OutSeen));
        PlaceForThrowIn(thrower, spot);
        FilmSetPiece();
        carrier?.StopMovement(force: false);
        carrier?.SetAngle(spot.Z < 0 ? 180 : 0);
        yield return Wait.For(Uncover());
        MayKickNow();
        if (thrower.ParentTeam!.IsPlayerControlled) yield break;
        yield return Wait.For(LetComputerTake(Core.AIThrowinTimeout, () =>
        {
            var (mate, spot) = PlanThrowIn(thrower);
            thrower.ThrowBall(mate, spot);
        }));
    }

    /// <summary>To whom a computer team would throw, and where he would meet the ball.</summary>
    private static (SoccerPlayer? Mate, Vector3 Spot) PlanThrowIn(SoccerPlayer thrower)
    {
        if (thrower is AiTestPlayer mind && (thrower.ParentTeam!.TeamAI as AiTestTeam)?.PlanThrowIn(mind) is { } free) return (free, free.PassSpot);
        var closest = thrower.ParentTeam!.GetClosestPlayer(thrower.Position, thrower, includeGoalkeeper: false);
        return (closest, closest?.Position ?? default);
    }

    private void PlaceForThrowIn(SoccerPlayer thrower, Vector3 spot)
    {
        thrower.StopMovement(force: true);
        thrower.Controller!.ForceStopAnimations();
        Free(Ball);
        Ball.SetPosition(spot, useDefaultY: true);
        TeamA!.EnsureNobodyInAut(thrower);
        TeamB!.EnsureNobodyInAut(thrower);
        thrower.SetPosition(spot, useDefaultY: true);
        ComeShort(thrower);
        TeamA.LookAt(spot, skipGk: false);
        TeamB.LookAt(spot, skipGk: false);
        thrower.SetAngle(spot.Z >= 0 ? 180 : 0);
        thrower.GiveBall(Ball, toHands: true);
        Ball.BlockAut(true);
        thrower.Controller!.ThrowAnim(default, start: true);
        SetPiece = new(Moment.ThrowIn, Taker: thrower);
        if (thrower.ParentTeam!.IsPlayerControlled) PrepareInput(thrower, GameState.ThrowIn);
    }

    /// <summary>
    /// Team-mates come to where the thrower easily reaches them, each in a different direction. Opponents mark all of them but the last.
    /// </summary>
    private void ComeShort(SoccerPlayer thrower)
    {
        Team mine = thrower.ParentTeam!, others = OtherTeam(mine)!;
        float ahead = mine.FieldSide == FieldSide.Left ? 1 : -1, inwards = thrower.Position.Z < 0 ? 1 : -1;
        var offers = s_offers.Select(offer => thrower.Position + new Vector3(offer.X * ahead, 0, offer.Y * inwards))
            .Where(static spot => PitchSize.Contains(spot, FromLines)).ToArray();
        var placed = new HashSet<SoccerPlayer> { thrower };
        foreach (var spot in offers)
        {
            Place(mine, spot);
            if (spot != offers[^1]) Place(others, spot + Marks * Vector3.Normalize((mine.Goal - spot) with { Y = 0 }));
        }

        void Place(Team team, Vector3 spot)
        {
            var player = team.Players.Where(player => player is { Type: FieldObjectType.FieldPlayer } && !placed.Contains(player))
                .MinBy(player => Vector3.Distance(player!.Position, spot));
            if (player is null) return;
            placed.Add(player);
            player.StopMovement(force: true);
            player.SetPosition(spot, useDefaultY: true);
        }
    }

    // ---- Behind the goal line --------------------------------------------------------------------------------------

    public override void BehindGoal(BehindGoal behindGoal, BallOwner? previousOwner)
    {
        if (IsPenaltyShootout)
        {
            Decide(KickEnd.Miss);
            return;
        }
        if (!IsInPlay) return;
        var defending = TeamOf(behindGoal.Branka.FieldSide)!;
        bool isCorner = IsCorner(behindGoal, previousOwner);
        // At the very end, there is no point in a goal kick.
        if (!isCorner && UIGameTime.IsTooLateToRestart)
        {
            StartRoutine(EndPeriod());
            return;
        }
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.WhistleShort);
        if (!isCorner)
        {
            var shooter = IsNearMiss(defending) ? previousOwner as SoccerPlayer : null;
            GoalkeeperKickin(defending.Brankar!, shooter != null ? MissSeen : OutSeen);
            if (shooter != null) ShowNearMiss(shooter);
            return;
        }
        var corner = Ball.Position.Z < 0 ? StadiumCornerSide.Bottom : StadiumCornerSide.Top;
        Stop(Stoppage.Corner);
        Stats?.Corner(OtherTeam(defending)!.TeamSide);
        StartRoutine(Corner(defending, corner));
    }

    private IEnumerator<Wait> Corner(Team defending, StadiumCornerSide at)
    {
        yield return Wait.For(Cover(OutSeen));
        var taker = PlaceForCorner(defending, at);
        FilmSetPiece();
        yield return Wait.For(Uncover());
        MayKickNow();
        taker.Controller!.LookAt(Ball.Position);
        if (taker.ParentTeam!.IsPlayerControlled) yield break;
        yield return Wait.For(LetComputerTake(Core.AIPenaltyTimeout, () => taker.ShootBall()));
    }

    private SoccerPlayer PlaceForCorner(Team defending, StadiumCornerSide at)
    {
        var attacking = OtherTeam(defending)!;
        var corner = Stadium.Corner(defending.FieldSide, at);
        var spot = corner.BallPosition.WorldPosition;
        Free(Ball);
        Ball.SetPosition(spot, useDefaultY: true);
        foreach (var keeper in (ReadOnlySpan<SoccerPlayer?>)[defending.Brankar, attacking.Brankar])
        {
            keeper!.Stop(force: true);
            keeper.Controller!.ResetPosition(alsoRotation: true);
        }
        defending.ApplyCornerFormation(Stadium.DefenseCornerFormation, spot, attackers: false, defending.FieldSide, at);
        var taker = attacking.ApplyCornerFormation(Stadium.AttackCornerFormation, spot, attackers: true, defending.FieldSide, at)!;
        taker.StopMovement(force: true);
        taker.SetPosition(corner.PlayerPosition.WorldPosition, useDefaultY: true);
        taker.SetAngle(corner.PlayerPosition.Angles.Y);
        Ball.UpdateOwnership(taker, force: true);
        SetPiece = new(Moment.Corner, defending.FieldSide, at, taker);
        if (attacking.IsPlayerControlled) PrepareInput(taker, GameState.Corner);
        else if (defending.IsPlayerControlled) PrepareInput(defending.GetClosestPlayer(spot, null, includeGoalkeeper: false)!, GameState.Corner);
        return taker;
    }

    // ---- Goal kicks ------------------------------------------------------------------------------------------------

    /// <param name="seen">Seconds before the wipe.</param>
    public void GoalkeeperKickin(SoccerPlayer keeper, float seen = OutSeen)
    {
        if (!IsInPlay) return;
        Stop(Stoppage.GoalKick);
        StartRoutine(GoalKick(keeper, seen));
    }

    /// <summary>Whether the ball that is out was a shot just past the post or over the bar.</summary>
    private static bool IsNearMiss(Team defending) => Ball is { IsPassed: false, PreviousOwner.ParentTeam: { } shooters } && shooters != defending
        && MathF.Abs(Ball.Position.Z) < PitchSize.GoalWidth / 2 + CloseToPost && Ball.Position.Y < PitchSize.GoalHeight + CloseToBar;

    private IEnumerator<Wait> GoalKick(SoccerPlayer keeper, float seen)
    {
        yield return Wait.Seconds(OutSeen);
        // A shooter may despair for longer, but the user need not watch.
        for (float left = seen - OutSeen; left > 0 && !IsTapped(); left -= Time.Delta) yield return Wait.Frame;
        yield return Wait.For(Cover());
        PlaceForGoalKick(keeper);
        FilmSetPiece();
        yield return Wait.For(Uncover());
        MayKickNow();
        if (SetPiece != null) yield break;
        for (float ready = 0, waited = 0; ready < BeforeRunUp && waited < LongestRunUp; waited += Time.Delta)
        {
            yield return Wait.Frame;
            if (keeper.IsDummy || keeper.Controller!.IsReady) ready += Time.Delta;
        }
        keeper.ShootBall(GoalKickTarget(keeper), fromGround: true);
        // Until he has kicked it, nobody may run to the ball.
        for (float waited = 0; !Ball.IsMoving && waited < LongestRunUp; waited += Time.Delta) yield return Wait.Frame;
        StartPlaying();
    }

    private void PlaceForGoalKick(SoccerPlayer keeper)
    {
        Team team = keeper.ParentTeam!, others = OtherTeam(team)!;
        var side = Stadium.Side(team.FieldSide);
        Free(Ball);
        team.ResetAllPlayers(useLerp: false, 0);
        others.ResetAllPlayers(useLerp: true, Waits);
        Ball.SetPosition(side.KickinPositionBall.WorldPosition, useDefaultY: true);
        if (team.IsPlayerControlled) ComeToArea(team);
        else ComeBesideArea(team);
        Ball.UpdateOwnership(keeper, force: true);
        (keeper.Controller as IBrankarController)?.KickinFromGround();
        if (!keeper.IsDummy)
        {
            keeper.SetPosition(side.KickinPositionGoalie.WorldPosition, useDefaultY: true);
            keeper.SetAngle(side.KickinPositionGoalie.Angles.Y);
        }
        team.LookAt(Ball.Position, skipGk: true);
        others.LookAt(Ball.Position, skipGk: true);
        IsKickIn = true;
        if (!team.IsPlayerControlled || keeper.IsDummy) return;
        SetPiece = new(Moment.GoalKick, team.FieldSide, Taker: keeper);
        PrepareInput(keeper, GameState.BrankarKickIn);
    }

    private static void ComeBesideArea(Team team)
    {
        foreach (var player in team.Players)
        {
            if (player is not { IsFullBack: true }) continue;
            var spot = new Vector3(MathF.CopySign(s_besideArea.X, team.Branka!.BrankarSpot.X), 0, MathF.CopySign(s_besideArea.Y, player.Position.Z));
            player.SetPosition(spot, useDefaultY: true);
        }
    }

    private void ComeToArea(Team team)
    {
        SoccerPlayer? first = null;
        foreach (float aside in (ReadOnlySpan<float>)[-OffersAside, OffersAside])
        {
            var spot = Ball.Position + team.Branka!.Forward * OffersAhead + new Vector3(0, 0, aside);
            var defender = team.Players.Where(player => player is { PositionType: TeamPositionType.Defender, IsFullBack: false } && player != first)
                .MinBy(player => Vector3.Distance(player!.Position, spot));
            defender?.SetPosition(spot, useDefaultY: true);
            first = defender;
        }
    }

    /// <summary>To a free team-mate, often a full back, otherwise towards the centre circle.</summary>
    private Vector3 GoalKickTarget(SoccerPlayer keeper)
    {
        var team = keeper.ParentTeam!;
        if (KeeperOutlet.ToChipTo(keeper, OtherTeam(team)!, Ball, isShort: Chance.Value < ShortKicks) is not { } mate) return -team.Branka!.Forward * Chance.Range(0f, 15);
        mate.SetIsPasee();
        return mate.Position;
    }

    // ---- A goalkeeper has the ball ---------------------------------------------------------------------------------

    public override void SetGoalKeeperHasBall()
    {
        if (IsPenaltyShootout)
        {
            Decide(KickEnd.Save);
            return;
        }
        if (_keeperHasBall) return;
        // The user's has already waited for his order.
        (_keeperHasBall, _keeperTime) = (true, Ball.Owner is { ParentTeam.IsPlayerControlled: true } ? LooksForKick : 0);
    }

    private void LetKeeperPlay()
    {
        if (Ball.Owner is not SoccerPlayer { Type: FieldObjectType.Goalkeeper } keeper)
        {
            _keeperHasBall = false;
            return;
        }
        var others = OtherTeam(keeper.ParentTeam!)!;
        bool isRushed = !keeper.BallInHands && KeeperOutlet.RoomOf(keeper, others) < Rushes;
        _keeperTime += Time.Delta;
        if (keeper.Controller is not { CanPass: true } || (_keeperTime < GoalKeeperTimeoutAI && !isRushed)) return;
        if (!isRushed && _keeperTime < LooksForKick && KeeperOutlet.ToThrowTo(keeper, others) is null
            && KeeperOutlet.ToKickTo(keeper, others, Ball, mayChallenge: false) is null) return;
        _keeperHasBall = false;
        PlayOut(keeper);
    }

    // ---- Shared ----------------------------------------------------------------------------------------------------

    /// <summary>Called when all players are in position.</summary>
    private void MayKickNow() => SetPiece = SetPiece is { } piece ? piece with { MayKick = true } : null;

    /// <summary>Lets the taker try again if something interrupted his kick.</summary>
    private void FreeStuckTaker()
    {
        if (SetPiece is not { MayKick: true, Taker: { IsLocked: true } taker })
        {
            _takerIsBusy = 0;
            return;
        }
        if ((_takerIsBusy += Time.Delta) < LongestRunUp) return;
        _takerIsBusy = 0;
        taker.SafeUnlock();
        taker.ChangeState(PlayerState.Idle);
    }

    private IEnumerator<Wait> LetComputerTake(float after, Action kick)
    {
        yield return Wait.Seconds(after);
        // A player who is still on his way to the ball can't kick yet, so try several times.
        for (int i = 0; i < Attempts && SetPiece is { MayKick: true }; i++)
        {
            kick();
            for (float waited = 0; SetPiece is { MayKick: true } && waited < LongestRunUp; waited += Time.Delta) yield return Wait.Frame;
        }
        if (SetPiece is not { MayKick: true }) yield break;
        Log.Error($"Nobody took the {SetPiece.Value.Kind}.");
        if (!IsPenaltyShootout) StopStandard(GameState.Match);
    }

    public override void ThrowStart() => StopStandard(GameState.Match);
    public override void CornerKickStart() => StopStandard(GameState.Match);
    public override void BrankarKickinFinish() => StopStandard(GameState.Match);

    /// <summary>Called when a set piece has been taken.</summary>
    public void StopStandard(GameState newState)
    {
        if (SetPiece == null) return;
        IsKickIn = false;
        State = newState;
        PenaltyArrow?.ResetConstraints();
        PenaltyArrow?.Hide();
        ResetInput();
        StartPlaying();
    }
}
