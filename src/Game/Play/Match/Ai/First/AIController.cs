using Vantrel.Engine;

namespace Vantrel.Kickvale.AI.v1;

/// <summary>
/// The AI of one first-generation player. On his turn it scores his own grid and chooses a cell, whose flags tell him to run there, pass
/// there, shoot or tackle.
/// </summary>
public sealed partial class AIController : Component
{
    private const int DefenseBoundary = 14, AttackBoundary = 28;

    private readonly Region[] _cells = new Region[256];
    private Region?[] _bestRegions = [];
    private AIController[] _refPlayers = [];
    private AISettings? _aiSettings;

    // Set at the start of each turn.
    private Regions _regions = null!;
    private RegionMarks? _marks;
    private Team _team = null!, _others = null!;
    private Region _here = Region.InvalidRegion, _ballCell = Region.InvalidRegion;
    private bool _isLeft, _isAttacking, _hasBall, _teamHasBall;

    public SoccerPlayer ParentPlayer { get; private set; } = null!;
    public Region? BestRegion { get; private set; }
    /// <summary>The frame in which he may update again, and the frame of his last update.</summary>
    public int NextUpdate { get; internal set; } = -1;
    public int LastUpdate { get; internal set; } = -1;

    private static GameBase Scene => GameBase.Current;

    public void Setup(SoccerPlayer parent) => ParentPlayer = parent;

    public void SetSettings(AI settings)
    {
        var role = ParentPlayer.FormationPosition?.Role ?? default;
        _aiSettings = settings.GetSettingsForPosition(role.Position, role.Side);
        _bestRegions = new Region?[Math.Max(3, settings.NumBestRegions)];
    }

    public void Init(IEnumerable<AIController> team) =>
        _refPlayers = [.. team.Where(mate => mate != this && mate.ParentPlayer.Type != FieldObjectType.Goalkeeper)];

    public void DoUsingWeights()
    {
        if (BestRegion != null) ParentPlayer.GiveNextRegion(BestRegion);
    }

    /// <summary>Measured in cells. For a player outside the pitch, the maximum value.</summary>
    public int DistanceToBall
    {
        get
        {
            if (ParentPlayer.HasBall) return 0;
            var ball = Ball.Instance is { } it ? ParentPlayer.RegionByPosition(it.Position) : Region.InvalidRegion;
            return ball.IsValid && ParentPlayer.RegionByPos is { IsValid: true } here ? Math.Abs(ball.X - here.X) + Math.Abs(ball.Y - here.Y) : int.MaxValue;
        }
    }

    /// <param name="marks">Cells reserved for team-mates; null if no one has chosen yet.</param>
    public void DoWeights(RegionMarks? marks = null)
    {
        if (!Scene.IsPlaying || ParentPlayer.Type == FieldObjectType.Goalkeeper || ParentPlayer.Regions is not { } regions) return;
        regions.ClearAll();
        BestRegion = null;
        if (_aiSettings == null || Ball.Instance is not { } ball || ParentPlayer.ParentTeam is not { } team || Scene.OtherTeam(team) is not { } others) return;
        (_regions, _marks, _team, _others, _isLeft) = (regions, marks, team, others, team.FieldSide == FieldSide.Left);
        (_here, _ballCell) = (ParentPlayer.RegionByPos, ParentPlayer.RegionByPosition(ball.Position));
        if (!_here.IsValid) return;
        (_hasBall, _teamHasBall) = (ParentPlayer.HasBall, team.HasBall);
        _isAttacking = IsAttacking(ball);

        FlagView();
        WeighMoveRange();
        foreach (var mate in _refPlayers) WeighTeammate(mate.ParentPlayer);
        foreach (var enemy in others.Players)
        {
            if (enemy is not null && (enemy.Type != FieldObjectType.Goalkeeper || enemy is { HasBall: true, BallInHands: false })) WeighEnemy(enemy);
        }
        if (_hasBall && _aiSettings.UseGoalRegions) WeighGoal();
        if (!ball.HasOwner && _ballCell.IsValid) WeighLooseBall(ball);
        Choose();
    }

    private bool IsAttacking(Ball ball)
    {
        if (!_ballCell.IsValid) return false;
        if (_hasBall) return true;
        if (ball.Owner is { Type: FieldObjectType.Goalkeeper } keeper) return _teamHasBall == keeper.BallInHands;
        if (_ballCell.X is >= DefenseBoundary and <= AttackBoundary) return _teamHasBall;
        return _isLeft == _ballCell.X > AttackBoundary;
    }

    /// <summary>Chooses the best cell, or any of those that are equally good.</summary>
    private void Choose()
    {
        var factory = _regions.RegionFactory!;
        int goal = _isAttacking == _isLeft ? factory.AwayGoalRefPoint : factory.HomeGoalRefPoint;
        if (!_regions.GetBestRegions(_regions.IndexToRegion(goal, FieldSide.Left).X, _here.Y, _hasBall, _isAttacking, _team.FieldSide, _bestRegions)) return;
        int equal = 1;
        while (equal < 3 && _bestRegions[equal]?.Weight == _bestRegions[0]!.Weight) equal++;
        BestRegion = _bestRegions[equal == 1 ? 0 : Chance.Range(0, equal)];
    }
}
