/*
 * Builds the scores from which a player picks his cell, as flags and weights on his own grid.
 * `DoWeights` sets the fields for the turn and calls these methods before `Choose` picks a cell.
 * The view and the move range come first, because later steps read `MY_FOV` and `MOVERANGE_FLAG`.
 * Weights from different rules add up, so a cell can be attractive for one reason and poor for
 * another. The methods share `_cells` as a scratch buffer: a new query overwrites the last result,
 * so finish reading one before making the next.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.AI.v1;

// Scores each cell for the player.
public sealed partial class AIController
{
    /// <summary>
    /// `FarWithBall`, `NearGoal` and `SeesGoal` are compared with columns only; rows don't count.
    /// </summary>
    private const int Sight = 10, FarWithBall = 4, NearGoal = 7, SeesGoal = 8, PassAhead = 5;

    /// <summary>
    /// Columns are numbered from the left for both teams, so the right team's distance is mirrored:
    /// with 40 columns, column 5 is 5 from home for the left team and 34 for the right.
    /// </summary>
    private int FromHome(Region r) => _isLeft ? r.X : _regions.RegionFactory!.NumRegionsX - 1 - r.X;
    private int FromGoal(Region r) => _isLeft ? _regions.RegionFactory!.NumRegionsX - 1 - r.X : r.X;
    /// <summary>Number of columns ahead of the first cell, towards the goal being attacked.</summary>
    private int Ahead(Region from, Region to) => _isLeft ? to.X - from.X : from.X - to.X;
    private static int Way(Region a, Region b) => Math.Abs(a.X - b.X) + Math.Abs(a.Y - b.Y);
    /// <summary>
    /// Only meaningful once `WeighMoveRange` has set the flags.
    /// </summary>
    private bool MayGoTo(Region r) => _regions.CheckFlag(r.Index, RegionFlags.MOVERANGE_FLAG);
    /// <summary>
    /// Without marks the comparison is null against true, so every cell counts as free.
    /// </summary>
    private bool IsFree(Region r) => _marks?.RegionIsLocked(r.Index) != true;
    private void Weigh(RegionWeightType type, Region r, int weight) => _regions.SetRegionWeight(type, r.X, r.Y, weight, add: true);
    private static Heading Towards(Vector3 from, Vector3 to) => Regions.AngleToHeading(Geometry.YawOf(to - from));

    private void FlagView()
    {
        int seen = _regions.GetRegionsInDirection(_here, Regions.AngleToHeading(Geometry.YawOf(ParentPlayer.Object.Forward)), _cells, Sight);
        for (int i = 0; i < seen; i++) _regions.SetFlag(_cells[i].Index, RegionFlags.MY_FOV);
    }

    /// <summary>Where his position in the formation allows him to go, and what attracts him there.</summary>
    private void WeighMoveRange()
    {
        if (ParentPlayer is not { MoveAreaStart: { IsValid: true } start, MoveAreaEnd: { IsValid: true } end }) return;
        int upper = _team.GetFormationUpperY(ParentPlayer, !_isAttacking), lower = _team.GetFormationLowerY(ParentPlayer, !_isAttacking);
        // -1 stands for no limit. The offside line only binds a player who is attacking without
        // the ball.
        int offside = _isAttacking && !_hasBall ? _team.OffsideLineX : -1;
        int count = _regions.GetRegionArea(start, end, _cells);
        for (int i = 0; i < count; i++)
        {
            var cell = _cells[i];
            if (_hasBall && Math.Abs(cell.X - _here.X) > FarWithBall) continue;
            // Both formation limits are exclusive, whereas the offside column itself is allowed.
            // For the left team, upper 20 and lower 10 leave columns 11 to 19; for the right team
            // the comparisons turn round.
            if (upper >= 0 && (_isLeft ? cell.X >= upper : cell.X <= upper)) continue;
            if (lower >= 0 && (_isLeft ? cell.X <= lower : cell.X >= lower)) continue;
            if (offside >= 0 && (_isLeft ? cell.X > offside : cell.X < offside)) continue;
            _regions.SetFlag(cell.Index, RegionFlags.MOVERANGE_FLAG);
            // The flag is already set, so switching this setting off removes the weight but not
            // the permission to go there.
            if (!_aiSettings!.UseMovementBoundaryRegions) continue;
            bool isNearHome = FromHome(_here) <= NearGoal, isForward = (_isAttacking ? 1 : -1) * Ahead(_here, cell) >= 0;
            // Forward means towards the opponents' goal when attacking and towards his own when
            // defending; his own column counts as forward. Attacking gives 50 forward and 25 back,
            // or 75 and 0 near home. Defending gives 25 both ways, or 50 and 0 near home.
            Weigh(RegionWeightType.MovementBoundaryRegion, cell, isForward ? (_isAttacking ? 50 : 25) + (isNearHome ? 25 : 0) : isNearHome ? 0 : 25);
        }
        if ((_isAttacking ? ParentPlayer.AttackRegion : ParentPlayer.DefenseRegion) is not { IsValid: true } target) return;
        count = _regions.GetNeighbouringRegions(target, _cells, 3);
        for (int i = 0; i < count; i++)
        {
            if (!MayGoTo(_cells[i])) continue;
            _regions.SetFlag(_cells[i].Index, RegionFlags.MOVESUBRANGE_FLAG);
            Weigh(RegionWeightType.TargetNeighbouringRegion, _cells[i], 25);
        }
    }

    // ---- Players ---------------------------------------------------------------------------------------------------

    private void WeighTeammate(SoccerPlayer mate)
    {
        if (mate.RegionByPos is not { IsValid: true } place) return;
        var at = _regions[place.X, place.Y]!;
        _regions.SetFlag(at.Index, RegionFlags.TEAMON_FLAG);
        // The same team-mate attracts the player on the ball, as someone to pass to, but repels
        // the others so that they spread out.
        if (_hasBall)
        {
            OfferPass(mate, at);
            return;
        }
        if (MayGoTo(at)) Weigh(RegionWeightType.TeamCurrentRegion, at, -15);
        int count = _regions.GetNeighbouringRegions(at, _cells);
        for (int i = 0; i < count; i++)
        {
            // Keeps the team-mate's own cell from being lowered a second time.
            if (_cells[i] == at) continue;
            _regions.SetFlag(_cells[i].Index, RegionFlags.TEAMNEIGHBOUR_FLAG);
            if (MayGoTo(_cells[i])) Weigh(RegionWeightType.TeamNeighbouringRegion, _cells[i], -10);
        }
    }

    /// <summary>The player on the ball passes to his feet or, better, ahead of him; the longer the pass, the farther ahead.</summary>
    private void OfferPass(SoccerPlayer mate, Region at)
    {
        // A pass between two players who are both within seven columns of their own goal loses 25,
        // so 50 to the feet becomes 25.
        int risk = FromHome(_here) <= NearGoal && FromHome(at) <= NearGoal ? -25 : 0;
        Weigh(RegionWeightType.TeamCurrentRegion, at, 50 + risk);
        // The pass to his feet is weighed even when he is out of view. Playing it ahead also needs
        // him in view, a goalkeeper to aim towards and a move area to stay within.
        if (!_regions.CheckFlag(at.Index, RegionFlags.MY_FOV) || _others.Brankar is not { } keeper
            || mate is not { MoveAreaStart: { } start, MoveAreaEnd: { } end })
        {
            return;
        }
        int pass = Way(_here, at), count = _regions.GetRegionsInDirection(at, Towards(mate.Position, keeper.Position), _cells, PassAhead, 1);
        for (int i = 0; i < count; i++)
        {
            var cell = _cells[i];
            if (cell.X < Math.Min(start.X, end.X) || cell.X > Math.Max(start.X, end.X)
                || cell.Y < Math.Min(start.Y, end.Y) || cell.Y > Math.Max(start.Y, end.Y))
            {
                continue;
            }
            int lead = Math.Abs(at.X - cell.X);
            // The pass is measured in columns plus rows, the lead in columns only. From (10, 5) to
            // a team-mate at (14, 7) the pass is 6, so a cell three columns ahead gets 85 and one
            // two ahead gets 75.
            bool fits = pass <= 3 ? lead <= 2 : pass <= 7 ? lead == 3 : lead >= 4;
            _regions.SetFlag(cell.Index, RegionFlags.TEAMFOV_FLAG);
            Weigh(RegionWeightType.TeamFovRegion, cell, 75 + risk + (fits ? 10 : 0));
        }
    }

    private void WeighEnemy(SoccerPlayer enemy)
    {
        // Without the ball he ignores opponents outside his move range; with it, those anywhere on
        // the grid matter.
        if (_regions.WorldPosToRegion(enemy.Position) is not { IsValid: true } at || (!_hasBall && !MayGoTo(at))) return;
        _regions.SetFlag(at.Index, RegionFlags.ENEMYON_FLAG);
        if (_isAttacking && _teamHasBall) Avoid(at);
        else if (enemy.HasBall) GoFor(enemy, at);
        else if (_ballCell.IsValid) CutOff(at);
    }

    /// <summary>
    /// Lowers the opponent's cell by 15 and the two rings around it by 10 and 5, so the gaps
    /// between close opponents sink further. The player on the ball also weighs cells he may not
    /// enter himself, since he can still play the ball there.
    /// </summary>
    private void Avoid(Region at)
    {
        Weigh(RegionWeightType.EnemyCurrentRegion, at, -15);
        for (int ring = 1; ring <= 2; ring++)
        {
            int count = _regions.GetNeighbouringRegionsRing(at, _cells, ring);
            for (int i = 0; i < count; i++)
            {
                _regions.SetFlag(_cells[i].Index, RegionFlags.ENEMYNEIGHBOUR_FLAG);
                if (_hasBall || MayGoTo(_cells[i])) Weigh(RegionWeightType.EnemyNeighbouringRegion, _cells[i], ring == 1 ? -10 : -5);
            }
        }
    }

    /// <summary>Nearby players go for the opponent on the ball; others move between him and the goalkeeper.</summary>
    private void GoFor(SoccerPlayer enemy, Region at)
    {
        _regions.SetFlag(at.Index, RegionFlags.ENEMYWITHBALL_FLAG);
        if (_team.Brankar is not { } keeper) return;
        if (_regions.CheckFlag(at.Index, RegionFlags.MOVESUBRANGE_FLAG) || Math.Abs(at.X - _here.X) <= 2)
        {
            // A team-mate has already reserved the carrier's cell, so this player gets no weight
            // for the cell behind it either.
            if (!IsFree(at)) return;
            Weigh(RegionWeightType.EnemyCurrentRegion, at, 125);
            int count = _regions.GetRegionsInDirection(at, Towards(enemy.Position, keeper.Position), _cells, 1);
            Draw(count, RegionFlags.ENEMYFOV_FLAG, RegionWeightType.EnemyFovRegion, 75);
            return;
        }
        if (IsFree(at)) Weigh(RegionWeightType.EnemyCurrentRegion, at, 50);
        if (_regions.WorldPosToRegion(keeper.Position) is not { IsValid: true } home || home == at) return;
        Draw(_regions.Trajectory(at, home, _cells), RegionFlags.ENEMYTOGOALIE_FLAG, RegionWeightType.EnemyToGoalieTrajectory, 50);
    }

    /// <summary>Covers the line between an opponent and the ball, one column closer to the team's own goal.</summary>
    private void CutOff(Region at)
    {
        if (OneBack(at) is not { } from || OneBack(_ballCell) is not { } to) return;
        Draw(_regions.Trajectory(from, to, _cells), RegionFlags.ENEMYTOBALL_FLAG, RegionWeightType.EnemyToBallTrajectory, 25);

        // Clamping keeps a cell in the team's own goal column where it is instead of stepping off
        // the grid.
        Region? OneBack(Region r) => _regions[Math.Clamp(r.X + (_isLeft ? -1 : 1), 0, _regions.RegionFactory!.NumRegionsX - 1), r.Y];
    }

    /// <summary>Flags the cells that were just found, and adds weight to those he may go to that no team-mate has taken.</summary>
    private void Draw(int count, RegionFlags flag, RegionWeightType type, int weight)
    {
        // Reads what the caller's query has just left in `_cells`. Cells that are taken or out of
        // range still get the flag, only no weight.
        for (int i = 0; i < count; i++)
        {
            _regions.SetFlag(_cells[i].Index, flag);
            if (MayGoTo(_cells[i]) && IsFree(_cells[i])) Weigh(type, _cells[i], weight);
        }
    }

    // ---- Goal and ball ---------------------------------------------------------------------------------------------

    /// <summary>
    /// Scores the cells of the goal and, slightly, the two in front of each. If those scored much higher, a forward would stand there and
    /// never shoot.
    /// </summary>
    private void WeighGoal()
    {
        int away = FromGoal(_here);
        if (away > SeesGoal) return;
        var factory = _regions.RegionFactory!;
        var goal = _isLeft ? factory.AwayGoalRegionIndexes : factory.HomeGoalRegionIndexes;
        for (int i = 0; i < goal.Count; i++)
        {
            var cell = _regions.IndexToRegion(goal[i], FieldSide.Left);
            for (int before = 0; before <= 2; before++)
            {
                if (_regions[cell.X + (_isLeft ? -before : before), cell.Y] is not { } near) continue;
                _regions.SetFlag(near.Index, RegionFlags.GOAL_FLAG);
                // Four columns away, a goal cell gets 90 - 20 = 70, the cell in front of it 5 and
                // the next one 10.
                Weigh(RegionWeightType.GoalRegion, near, before == 0 ? 90 - 5 * away : 5 * before);
            }
        }
        if (_others.Brankar is not { } keeper || _regions.WorldPosToRegion(keeper.Position) is not { IsValid: true } at) return;
        int count = _regions.GetNeighbouringRegions(at, _cells);
        for (int i = 0; i < count; i++)
        {
            _regions.SetFlag(_cells[i].Index, RegionFlags.ENEMYGOALKEEPER_FLAG);
            // The goalkeeper's own cell is lowered even if it is reserved, so a goal cell worth 70
            // drops to 45 where he stands.
            if (_cells[i] == at) Weigh(RegionWeightType.EnemyGoalkeeperRegion, at, -25);
            else if (IsFree(_cells[i])) Weigh(RegionWeightType.EnemyGoalkeeperRegion, _cells[i], -10);
        }
    }

    /// <summary>
    /// Needs a valid `_ballCell`, which the caller checks. It doesn't ask `MayGoTo`, so a loose
    /// ball can draw him out of his formation range.
    /// </summary>
    private void WeighLooseBall(Ball ball)
    {
        // The base is 50. A pass adds 50 for an attacker, a ball that wasn't passed adds 25 for a
        // defender, and being the intended receiver adds 25: an attacker awaiting a pass reaches
        // 125.
        int weight = (_isAttacking ? ball.IsPassed ? 50 : 0 : ball.IsPassed ? 0 : 25) + (ParentPlayer.IsPasee ? 25 : 0) + 50;
        var landing = _regions.WorldPosToRegion(ball.Target);
        // The path only matters while the ball is on its way to another cell on the grid and can't
        // be focused yet; otherwise its current cell is the one to run to.
        if (!ball.IsMovingAI || ball.CanBeFocused || !landing.IsValid || landing.Equals(_ballCell))
        {
            _regions.SetFlag(_ballCell.Index, RegionFlags.BALL_CURRENT);
            if (!IsFree(_ballCell)) return;
            if (ball.IsMovingAI) Weigh(RegionWeightType.MovingBallRegion, _ballCell, weight);
            else Weigh(RegionWeightType.StationaryBallRegion, _ballCell, weight + 25);
            return;
        }
        int count = _regions.Trajectory(_ballCell, landing, _cells);
        for (int i = 0; i < count; i++)
        {
            bool isLast = i == count - 1;
            _regions.SetFlag(_cells[i].Index, isLast ? RegionFlags.BALL_TARGET : RegionFlags.BALL_TRAJECTORY);
            // The last cell gets 25 more than the rest of the path, which favours meeting the ball
            // where it comes down.
            if (IsFree(_cells[i])) Weigh(RegionWeightType.MovingBallTrajectory, _cells[i], isLast ? weight + 25 : weight);
        }
    }
}
