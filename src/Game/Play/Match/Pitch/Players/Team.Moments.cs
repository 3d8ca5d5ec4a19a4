/*
 * Moves the whole team at once for restarts, celebrations, the trophy presentation and the walk
 * out of and back to the tunnel. Each method goes through the shared player array, skipping empty
 * places, and passes the work to the players and their controllers; Real also leaves out dummies.
 * Placement depends on FieldSide and on the stadium, without which several methods do nothing. Two
 * fields carry state between calls: the index of the last penalty taker, and whether the run-out
 * is still going, which its routine checks after each wait.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// How the team is placed for a restart, and what it does at the special moments of a match.
public partial class Team
{
    private const float ThrowinMaxAllowedZ = 40, CentreClear = 20, LatestStart = 0.12f, RunOutInterval = 0.2f, CrowdedCorner = 5;

    /// <summary>
    /// -1 means that nobody has shot yet.
    /// </summary>
    private int _previousShooterIndex = -1;
    /// <summary>
    /// True while RunOut sends players out. Clearing it is how StopVybeh ends that routine.
    /// </summary>
    private bool _isVybeh;

    private static Stadium? Stadium => Stadium.Instance;

    /// <summary>All players who are present and take part, without the stand-in of an empty goal.</summary>
    private IEnumerable<SoccerPlayer> Real => _players.OfType<SoccerPlayer>().Where(p => !p.IsDummy);

    // ---- Who takes the kick ----------------------------------------------------------------------------------------

    public SoccerPlayer? GetKickoffPlayer() => GetPlayer(_players.Length - 1);
    /// <summary>The winger on the side of the corner, so that the centre forward waits in front of the goal.</summary>
    public SoccerPlayer? GetCornerKickShooter(Vector3 corner) =>
        Real.Where(static p => p.PositionType is TeamPositionType.Midfielder or TeamPositionType.Attacker)
            .MaxBy(p => p.DefaultFormationPosition.Z * corner.Z) ?? GetKickoffPlayer();
    /// <summary>
    /// Without this, the next shoot-out would go on from where the last one stopped.
    /// </summary>
    public void ResetPenaltyShooters() => _previousShooterIndex = -1;

    /// <summary>From the last player back to the goalkeeper, then from the start again.</summary>
    public SoccerPlayer? GetPenaltyShooter()
    {
        // With 11 players, the index goes from -1 to 10, then 9 and so on down to 0, and then to
        // 10 again. With none it stays -1, for which GetPlayer returns null.
        _previousShooterIndex = _previousShooterIndex <= 0 ? _players.Length - 1 : _previousShooterIndex - 1;
        return GetPlayer(_previousShooterIndex);
    }

    // ---- Placing ---------------------------------------------------------------------------------------------------

    public void SetupBrankarByFieldSide()
    {
        if (Brankar is not { } keeper) return;
        // Looks up the goal anew, because FieldSide may have changed. Without a stadium, the goal
        // set earlier is kept.
        if (Stadium is { } stadium) Branka = stadium.Branka(FieldSide);
        if (Branka is not { } goal) return;
        keeper.SetPosition(goal.BrankarSpot, useDefaultY: true);
        keeper.SetAngle(goal.BrankarAngle);
        // The base is updated only once the goalkeeper stands in his new place.
        keeper.Controller?.UpdateBasePosition();
        keeper.Controller?.UpdateBaseRotation();
        goal.SetBrankar(keeper);
    }

    public void SetupPlayersByFieldSide(bool resetPosition)
    {
        foreach (var player in _players.OfType<SoccerPlayer>())
        {
            player.ResetRegions(resetPosition);
            player.ResetRegions3rdGen(resetPosition);
            player.SetAngle(StartRotation(FieldSide));
        }
    }

    private static float StartRotation(FieldSide side) => Stadium?.Side(side).StartRotation ?? 0;

    /// <summary>Half-time: switches to the other goal and mirrors the positions.</summary>
    public void SwitchSide()
    {
        // Must come first: the goal, the start rotation and the players' reset below all follow
        // from the new side.
        FieldSide = FieldSide == FieldSide.Left ? FieldSide.Right : FieldSide.Left;
        SetupBrankarByFieldSide();
        SetupPlayersByFieldSide(resetPosition: true);
        TeamAI?.SwitchSide();
    }

    public void ResetAllPlayers(bool useLerp, float lerp)
    {
        foreach (var player in Real)
        {
            player.Controller?.Cry(false);
            player.Controller?.Celebrate(false);
            player.Controller?.SetAnimSpeed(GameBase.Current.BaseAnimSpeed);
            player.StopAll(force: true);
            // The goalkeeper goes back by way of his controller, rotation included, and ignores
            // the lerp settings, which are only for field players.
            if (player.Type == FieldObjectType.Goalkeeper)
            {
                player.Controller?.ResetPosition(alsoRotation: true);
                continue;
            }
            player.SetAngle(StartRotation(FieldSide));
            player.ResetPosition(useLerp, lerp);
        }
    }

    public void LookAt(Vector3 lookAtPos, bool skipGk)
    {
        foreach (var player in Real)
        {
            if (!skipGk || player.Type != FieldObjectType.Goalkeeper) player.Controller?.LookAt(lookAtPos);
        }
    }

    /// <summary>Clears the penalty area on a side.</summary>
    public void PenaltyPosition(FieldSide side, bool rotation)
    {
        if (Stadium is not { } stadium) return;
        foreach (var player in _players.OfType<SoccerPlayer>())
        {
            if (player.Type == FieldObjectType.Goalkeeper)
            {
                player.Controller?.ResetPosition(alsoRotation: true);
                continue;
            }
            player.Position = stadium.PenaltySafePosition(player.Position, side);
            // Uses the start rotation of the other side, so a team on the left faces the way a
            // team on the right starts.
            if (rotation) player.SetAngle(StartRotation(FieldSide == FieldSide.Left ? FieldSide.Right : FieldSide.Left));
        }
    }

    /// <summary>Keeps players away from the touchline before a throw-in.</summary>
    public void EnsureNobodyInAut(SoccerPlayer? exception)
    {
        foreach (var player in _players.OfType<SoccerPlayer>())
        {
            // The exception may stay at the line, such as the player who takes the throw.
            if (player == exception) continue;
            if (player.Type == FieldObjectType.Goalkeeper) player.Controller?.ResetPosition(alsoRotation: true);
            // A player at Z 43 moves to 40, one at -45 to -40. This applies to the goalkeeper too,
            // after his reset.
            player.Position = player.Position with { Z = Math.Clamp(player.Position.Z, -ThrowinMaxAllowedZ, ThrowinMaxAllowedZ) };
        }
    }

    public void EnsureNobodyInCenter(Vector3 center)
    {
        foreach (var player in _players.OfType<SoccerPlayer>())
        {
            var away = player.Position - center;
            // The area is a square, so a player is clear as soon as one axis is 20 or more away.
            // The push along X is just as long: with the centre at 0, a player at X 5 ends up at
            // 25, and one at exactly 0 goes to -20.
            if (MathF.Abs(away.X) >= CentreClear || MathF.Abs(away.Z) >= CentreClear) continue;
            player.Position += new Vector3(player.Position.X > 0 ? CentreClear : -CentreClear, 0, 0);
        }
    }

    /// <summary>A random player waiting in the penalty area for a corner; null if there is none.</summary>
    public SoccerPlayer? DrawMateBeforeGoal(FieldSide side)
    {
        // Needs a stadium as soon as there is a field player to check. The draw uses Chance, as
        // the corner formation does, while the celebrations use ShowChance.
        SoccerPlayer[] waiting = [.. Real.Where(p => p.Type == FieldObjectType.FieldPlayer && Stadium!.IsInPenaltyArea(p.Position, side))];
        return waiting.Length > 0 ? waiting[Chance.Range(0, waiting.Length)] : null;
    }

    /// <summary>How far from his usual place a player waits for a corner. Otherwise, the same aim would lead to the same goal every time.</summary>
    private const float Wanders = 3;

    /// <summary>Places the field players for a corner. Returns the taker.</summary>
    public SoccerPlayer? ApplyCornerFormation(CornerKickFormation? formation, Vector3 lookPos, bool attackers, FieldSide side, StadiumCornerSide cornerSide)
    {
        // The sign of Z in lookPos picks the winger. The defending team has no taker, so all its
        // field players are available for the formation.
        var taker = attackers ? GetCornerKickShooter(lookPos) : null;
        // Without a formation nobody is moved, but the attackers still get their taker.
        if (formation == null) return taker;
        int next = 0;
        foreach (var player in _players.OfType<SoccerPlayer>())
        {
            // Neither the goalkeeper nor the taker uses up a spot. Once the spots run out, the
            // remaining players stay where they are.
            if (player.Type == FieldObjectType.Goalkeeper || player == taker || next >= formation.Positions.Count) continue;
            var spot = formation.PositionByIndex(next++).WorldPosition
                + new Vector3(Chance.Range(-Wanders, Wanders), 0, Chance.Range(-Wanders, Wanders));
            // Spots are laid out for the right side and a corner that isn't at the top, and are
            // mirrored for the others: (40, 0, 10) becomes (-40, 0, -10) for a top corner on the
            // left.
            player.SetPosition(new(side == FieldSide.Right ? spot.X : -spot.X, spot.Y, cornerSide == StadiumCornerSide.Top ? -spot.Z : spot.Z),
                useDefaultY: true);
            player.Controller?.LookAt(lookPos);
        }
        return taker;
    }

    // ---- Playing and stopping --------------------------------------------------------------------------------------

    public void StartPlaying()
    {
        GameBase.Current.PlayerSelector?.Show(true);
        // The selector is shown on every call, but players and AI are started only once.
        if (IsPlaying) return;
        IsPlaying = true;
        foreach (var player in _players) player?.StartPlaying();
        TeamAI?.InitAI();
    }

    public void StopAllPlayers(bool force, bool includeGoalkeeper)
    {
        for (int i = 0; i < _players.Length; i++)
        {
            // Index 0 is the goalkeeper. Even when he isn't included he gets a plain, unforced
            // Stop instead of being skipped.
            if (i == 0 && !includeGoalkeeper) _players[0]?.Stop(force: false);
            else _players[i]?.StopAll(force);
        }
    }

    public void ForceStopAllPlayers()
    {
        foreach (var player in _players) player?.Controller?.ForceStop();
    }

    public void BlockGoalPlayerAnimations(bool blocked)
    {
        foreach (var player in _players) player?.Controller?.BlockGoalAnimations(blocked);
    }

    // ---- Celebrations and disappointment: no two neighbours alike --------------------------------------------------

    private static float AnyStart => ShowChance.Range(0, LatestStart);
    /// <summary>
    /// A property, so that every read draws a new value; stored once, it would turn all players the
    /// same way.
    /// </summary>
    private static float AnyAngle => ShowChance.Range(0f, 360);
    private static float AnySpeed => ShowChance.Range(0.9f, 1.2f);

    public void Cry(bool cries)
    {
        foreach (var player in _players.OfType<SoccerPlayer>())
        {
            // The goalkeeper keeps his angle. New angles and speeds are also drawn when the crying
            // ends; ResetAllPlayers brings back the base speed.
            if (player.Type != FieldObjectType.Goalkeeper) player.SetAngle(AnyAngle);
            player.Controller?.Cry(cries, AnyStart);
            player.Controller?.SetAnimSpeed(AnySpeed);
        }
    }

    /// <summary>The scorer runs to the point; the others celebrate where they are.</summary>
    public void Celebrate(bool celebrates, GameObject? celebrationPoint = null, SoccerPlayer? scorer = null)
    {
        foreach (var player in _players.OfType<SoccerPlayer>())
        {
            if (player == scorer) continue;
            // A dummy keeps its angle and speed and starts without an offset.
            if (!player.IsDummy)
            {
                player.SetAngle(AnyAngle);
                player.Controller?.SetAnimSpeed(AnySpeed);
            }
            player.Controller?.Celebrate(celebrates, offset: player.IsDummy ? 0 : AnyStart);
        }
        // The scorer was left out above, so without a point he neither runs nor celebrates here.
        if (celebrationPoint == null || scorer is null) return;
        scorer.StopAll(force: true);
        scorer.Controller?.LookAt(celebrationPoint.WorldPosition);
        scorer.Controller?.CelebrateRun(celebrationPoint.WorldPosition);
    }

    /// <summary>The winners gather around the player holding the trophy. Returns that player.</summary>
    public SoccerPlayer? TrophyCelebration(int captainId)
    {
        if (Stadium?.TrophyPositions is not { Positions.Count: > 0 } spots) return null;
        // They are on their way to the dressing room and would turn towards it again.
        StopAllPlayers(force: true, includeGoalkeeper: true);
        var centre = spots.PositionByIndex(0).WorldPosition;
        SoccerPlayer? holder = null;
        // Spot 0 belongs to the holder, so the others start at 1. With five spots, at most four
        // gather around him.
        int next = 1;
        foreach (var player in _players.OfType<SoccerPlayer>())
        {
            // A captain ID of 0 gives the trophy to the first player present.
            if (holder is null && (captainId == 0 || player.ID == captainId))
            {
                holder = player;
                player.SetPosition(centre, useDefaultY: true);
                continue;
            }
            if (next >= spots.Positions.Count) break;
            player.SetPosition(spots.PositionByIndex(next++).WorldPosition, useDefaultY: true);
            player.Controller?.LookAt(centre);
            player.Controller?.Celebrate(true, offset: ShowChance.Value);
        }
        holder?.Controller?.HoldTrophy(true);
        return holder;
    }

    /// <summary>The losers stand together at one spot during the presentation.</summary>
    public void SeciHet()
    {
        // The side comes from the goalkeeper's team, so without a goalkeeper nobody is stopped or
        // moved.
        if (Stadium is not { } stadium || Brankar?.ParentTeam is not { } team) return;
        StopAllPlayers(force: true, includeGoalkeeper: true);
        var point = stadium.Side(team.FieldSide).PlayerPenaltyPoint.WorldPosition;
        foreach (var player in _players.OfType<SoccerPlayer>())
        {
            var offset = ShowChance.InDisc() * CrowdedCorner;
            // The disc is flat: its Y becomes Z on the pitch, and everyone gets the height of the
            // point.
            player.Position = point + new Vector3(offset.X, 0, offset.Y);
        }
    }

    // ---- Out of the tunnel and back --------------------------------------------------------------------------------

    public void Vybeh(Vector3 entryPos)
    {
        // A second call while players are still being sent out is ignored.
        if (!_isVybeh) StartRoutine(RunOut(entryPos));
    }

    private IEnumerator<Wait> RunOut(Vector3 entryPos)
    {
        _isVybeh = true;
        foreach (var player in _players)
        {
            if (player is null or { Type: FieldObjectType.Goalkeeper }) continue;
            // The wait comes before each player: the first field player sets off after 0.2
            // seconds, the tenth after about 2.
            yield return Wait.Seconds(RunOutInterval);
            // StopVybeh may have been called during the wait, so the flag is checked before the
            // next player is sent.
            if (!_isVybeh) yield break;
            player.Vybeh(entryPos);
        }
        _isVybeh = false;
    }

    public void StopVybeh()
    {
        _isVybeh = false;
        foreach (var player in Real) player.Controller?.Stretch(false);
    }

    public void DoSatne()
    {
        foreach (var player in _players.OfType<SoccerPlayer>())
        {
            if (player.Type == FieldObjectType.Goalkeeper)
            {
                // The goalkeeper isn't sent off like the others; he only gives up the ball if he
                // has it.
                if (player.HasBall) player.GiveBall(null);
            }
            else if (player.Walk())
            {
                player.DoSatne();
            }
        }
    }
}
