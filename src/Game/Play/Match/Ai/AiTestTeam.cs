using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.AI.v2;

namespace Vantrel.Kickvale;

/// <summary>
/// The AI of a second-generation team. Each frame it positions the team along the pitch, scores the grid, assigns marking, lets every
/// player decide, and only then lets them all move.
/// </summary>
public sealed partial class AiTestTeam : TeamAIBase
{
    private Team _team = null!;
    private Regions _regions = null!;
    private RegionFactory? _factory;
    private AIController[] _players = [];
    private AiTestPlayer? _goalkeeper;
    private int[] _goalCells = [];
    private Region _homeSortRefRegion = Region.InvalidRegion, _awaySortRefRegion = Region.InvalidRegion;
    private AiSkill? _skill;
    private float _actionCooldown, _tacklesFrom;

    public Team ParentTeam => _team;
    public override Regions Regions => _regions;
    public ReadOnlySpan<AIController> Players => _players;
    /// <summary>The cells the team shoots at.</summary>
    public ReadOnlySpan<int> GoalCells => _goalCells;
    /// <summary>Whether the team had the ball last.</summary>
    public bool HasBall { get; private set; }
    /// <summary>The same at this moment. An attack isn't over when an opponent saves or blocks a shot.</summary>
    internal bool IsAttacking => Ball?.Holder?.ParentTeam == _team;
    /// <summary>The centre of the goal it defends.</summary>
    public Vector3 BrankaPosition { get; private set; }
    /// <summary>No player of the team has kicked the ball within the last moment.</summary>
    public bool CanDoAction => _actionCooldown <= 0;
    internal bool CanTackle => CanDoAction && Time.Now >= _tacklesFrom;
    public void ActionCooldown(float time) => _actionCooldown = Math.Max(_actionCooldown, time);

    public AiSkill Skill => _skill ??= AiSkill.For(
        Scene.RealMinutes, againstPerson: Scene.OtherTeam(_team) is { IsPlayerControlled: true }, ofPerson: _team.IsPlayerControlled);

    /// <summary>How fast the players run, as a fraction of their full speed. Slower opponents of the user are only slower at defending: otherwise, they would never get to his goal.</summary>
    internal float TopPace => _team.IsPlayerControlled ? Scene.Rules.TeamMatePace : HasBall ? Math.Max(1, Scene.Rules.OpponentPace) : Scene.Rules.OpponentPace;

    /// <summary>Highlights the ball carrier's choice while this team's grid overlay is shown.</summary>
    public UI.RegionsUI? RegionsUI { get; set; }

    internal AiTestTeam? Others { get; private set; }
    internal bool IsLeft => _team.FieldSide == FieldSide.Left;
    private static GameBase Scene => GameBase.Current;
    private static Ball? Ball => Ball.Instance;

    // ---- Life cycle ------------------------------------------------------------------------------------------------

    protected override void OnCreated() => _regions = Object.Need<Regions>();
    protected override void OnEnabled() => Listen(Kickvale.Ball.OwnerChanged, BallOwnerChanged);

    public override void Setup(Team team) => _team = team;

    public override void SetupRegions()
    {
        if (Scene.RegionFactory is not { } factory) return;
        _factory = factory;
        _regions.Setup(factory);
        _homeSortRefRegion = _regions.IndexToRegion(factory.HomeGoalRefPoint, FieldSide.Left);
        _awaySortRefRegion = _regions.IndexToRegion(factory.AwayGoalRefPoint, FieldSide.Left);
        UpdateRegions();
    }

    private void UpdateRegions()
    {
        BrankaPosition = _regions.RegionToWorldPos(IsLeft ? _homeSortRefRegion : _awaySortRefRegion);
        _goalCells = [.. IsLeft ? _factory!.AwayGoalRegionIndexes : _factory!.HomeGoalRegionIndexes];
    }

    public override void SetupPlayers() => OnPlayerSetup();

    public override void OnPlayerSetup()
    {
        _players = [.. _team.Players.Select(static p => p?.Get<AIController>()).OfType<AIController>()];
        foreach (var mind in _players)
        {
            mind.ParentPlayer.Setup();
            mind.ParentPlayerAi.SetTeam(this);
        }
        _goalkeeper = _players.FirstOrDefault(static p => p.Type == FieldObjectType.Goalkeeper)?.ParentPlayerAi;
        ResetFormationX();
    }

    public override void StartPlaying()
    {
        Others = Scene.OtherTeam(_team)?.Get<AiTestTeam>();
        PopulatePlayersLists();
        Array.Clear(_guards);
        FarSide = 0;
        CountGoal();
        BeginAttack(IsLeft ? Chance.Range(-1f, 1f) : Chance.Range(1f, -1f));
        // Nobody was given the ball of a corner or a goal kick, so neither team knows yet that it has to defend. A corner is played without delay.
        if (IsAttacking && !HasBall) _calmUntil = Ball!.Holder!.Type == FieldObjectType.Goalkeeper ? DrawCalm() : 0;
        HasBall = IsAttacking;
        bool isGoalKick = HasBall && Ball!.Holder!.Type == FieldObjectType.Goalkeeper;
        if (!_team.IsPlayerControlled && (Scene.LockedByKickoff || isGoalKick)) _opensUntil = Time.Now + Opening;
        _kickedOff = HasBall && Scene.LockedByKickoff;
        if (Scene.LockedByKickoff) BeginAfterKickOff();
    }

    public override void SwitchSide()
    {
        ResetFormationX();
        UpdateRegions();
    }

    public override void Tick(float dt)
    {
        double began = RealClock.Milliseconds;
        if (Scene.Rules.TeamsThink && Others != null)
        {
            UpdateLerpPosition();
            EnemyPlayersClampX();
            FindForemost();
            CountAttackers();
            NoticeFarSide();
            LearnFromAttack();
            NoticeMiddle();
            RunForCross();
            DoWeights(dt);
            FindHole();
            foreach (var mind in _players) mind.AI(dt);
            if (_actionCooldown > 0) _actionCooldown -= dt;
        }
        foreach (var mind in _players) mind.Tick(dt);
        AddTime(began);
    }

    // ---- Choosing where to play the ball ---------------------------------------------------------------------------

    private Region?[] _bestRegions = [];

    /// <summary>The best cell he can see from his own. Prefers the goal and team-mates in attacking positions.</summary>
    public Region? GetBestRegion(Region currentRegion, AiTestPlayer player)
    {
        int count = (180 + player.Decisions - 1) / player.Decisions;
        if (_bestRegions.Length != count) _bestRegions = new Region?[count];
        var goal = HasBall == IsLeft ? _awaySortRefRegion : _homeSortRefRegion;
        if (!_regions.GetBestRegions(count, goal.X, currentRegion.Y, _team.FieldSide, currentRegion, player.BallHandling, _bestRegions)) return null;
        if (RegionsUI != null)
        {
            foreach (var region in _bestRegions) RegionsUI.UpdateRegionLevel(region ?? Region.InvalidRegion, UI.RegionLevel.Best);
        }
        foreach (var region in _bestRegions)
        {
            if (region != null && (_regions.FlagsFor(region.Index) & (RegionFlags.GOAL_FLAG | RegionFlags.TEAMONOFFENSEPOSITION)) != 0) return region;
        }
        Region? drawn;
        do drawn = _bestRegions[Chance.Range(0, count)];
        while (drawn == null);
        return drawn;
    }
}
