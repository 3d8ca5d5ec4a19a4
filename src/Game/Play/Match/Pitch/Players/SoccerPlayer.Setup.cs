/*
 * Binds a player to his team, works out his home spot from a formation slot, and passes movement
 * orders on to Controller. Slots come in two forms: a TeamFormationPosition carries points that
 * are turned into world positions, while a FormationPosition carries region indexes that _regions
 * resolves. Either path can end in ResetPosition, which places him at his home spot. ParentTeam
 * has to be set first through SetupData or SetupDataPratcise, because without it the formation
 * resets return without doing anything.
 */
using System.Numerics;

namespace Vantrel.Kickvale;

// The player's position in the formation, and orders to move.
public partial class SoccerPlayer
{
    private Regions? _regions;
    private TeamFormationPosition? _aiFormationPosition;
    /// <summary>
    /// The distances of 1 and times of 0 stay in force when Setup finds no Controller or gets no
    /// reach from it.
    /// </summary>
    private float _tackleAnimDistance = 1, _tackleAnimTime, _slideAnimDistance = 1, _slideAnimTime;

    public Regions? Regions => _regions;
    public TeamPositionType PositionType { get; private set; }
    public TeamPositionSide SideType { get; private set; }
    internal bool IsFullBack => PositionType == TeamPositionType.Defender && SideType != TeamPositionSide.Center;
    public Vector3 DefaultFormationPosition { get; private set; }
    public Vector3 DefenseFormationPosition { get; private set; }
    public Vector3 OffenseFormationPosition { get; private set; }
    public FormationPosition? FormationPosition { get; private set; }
    public Region? DefenseRegion { get; private set; }
    public Region? AttackRegion { get; private set; }
    public Region? MoveAreaStart { get; private set; }
    public Region? MoveAreaEnd { get; private set; }
    /// <summary>How far and for how long a slide carries him before it makes contact.</summary>
    public (float Distance, float Time) SlideReach => (_slideAnimDistance, _slideAnimTime);
    public (float Distance, float Time) TackleReach => (_tackleAnimDistance, _tackleAnimTime);

    public void SetupData(Team team, int playerNumber, TeamPlayerDefinition? playerDef)
    {
        ParentTeam = team;
        _playerDef = playerDef;
        _ai?.Setup(this);
        // The definition's jersey number wins over the argument: with jersey 10 and playerNumber 3
        // he wears 10, and without a definition he wears 3.
        PlayerNumber = playerDef?.JerseyNumber ?? playerNumber;
    }

    /// <summary>
    /// Leaves _playerDef and _ai untouched, unlike SetupData.
    /// </summary>
    public void SetupDataPratcise(Team team, int playerNumber)
    {
        ParentTeam = team;
        PlayerNumber = playerNumber;
        Controller?.SetAnimSpeed(1);
    }

    /// <summary>Reads from his animations how far his tackles reach.</summary>
    public virtual void Setup()
    {
        if (Controller?.TackleReach(slide: false) is { } tackle) (_tackleAnimDistance, _tackleAnimTime) = tackle;
        if (Controller?.TackleReach(slide: true) is { } slide) (_slideAnimDistance, _slideAnimTime) = slide;
    }

    // ---- Formation -------------------------------------------------------------------------------------------------

    public void SetupFormation(TeamFormationPosition? position, bool resetPosition)
    {
        _aiFormationPosition = position;
        ResetRegions3rdGen(resetPosition);
    }

    /// <summary>
    /// With _regions null, the slot is stored but ResetRegions returns early, so no region or
    /// position changes.
    /// </summary>
    public void SetupFormation(RegionFactory factory, FormationPosition? position, bool resetPosition)
    {
        _regions?.Setup(factory);
        FormationPosition = position;
        ResetRegions(resetPosition);
    }

    /// <summary>
    /// Recomputes everything from the stored slot, so it can be called again after the team's
    /// FieldSide changes. Without a slot or team the earlier values stay.
    /// </summary>
    public void ResetRegions3rdGen(bool resetPosition)
    {
        if (_aiFormationPosition is not { } slot || ParentTeam is not { } team) return;
        (PositionType, SideType) = (slot.Type, slot.Side);
        DefaultFormationPosition = InWorld(slot.DefaultPosition);
        DefenseFormationPosition = InWorld(slot.DefendingPosition);
        OffenseFormationPosition = InWorld(slot.AttackingPosition);
        AttackRegion = team.TeamAI?.Regions?.WorldPosToRegion(OffenseFormationPosition);
        // DefenseRegion is not touched here, so a valid one left by ResetRegions still takes
        // precedence over the new default position.
        if (resetPosition) ResetPosition(useLerp: false, 0);

        // Slots are defined for the team on the right.
        Vector3 InWorld(Vector3 spot)
        {
            spot = team.Object.ToWorld(spot);
            // Negating both X and Z is a half turn about the vertical axis, not a mirror image, so
            // a player on his team's left stays on its left. For example, (10, 0, 5) becomes (-10,
            // 0, -5).
            return team.FieldSide == FieldSide.Left ? new(-spot.X, spot.Y, -spot.Z) : spot;
        }
    }

    public void ResetRegions(bool resetPosition)
    {
        if (FormationPosition is not { } slot || ParentTeam is not { } team || _regions == null) return;
        DefenseRegion = _regions.IndexToRegion(slot.DefenseRegionIndex, team.FieldSide);
        // Has to follow the DefenseRegion assignment, since HomePosition reads it. An invalid
        // region leaves him where he stands.
        if (resetPosition && DefenseRegion.IsValid) ResetPosition(useLerp: false, 0);
        AttackRegion = _regions.IndexToRegion(slot.AttackRegionIndex, team.FieldSide);
        // For a goalkeeper the move area keeps its earlier values.
        if (Type == FieldObjectType.Goalkeeper) return;
        MoveAreaStart = _regions.IndexToRegion(slot.MoveStartIndex, team.FieldSide);
        MoveAreaEnd = _regions.IndexToRegion(slot.MoveEndIndex, team.FieldSide);
    }

    public virtual Region RegionByPosition(Vector3 pos) => _regions?.WorldPosToRegion(pos) ?? Region.InvalidRegion;
    public Region RegionByPos => RegionByPosition(Position);

    /// <summary>His position when the team has moved this far up the pitch.</summary>
    public virtual Vector3 GetPositionByLerp(float teamLerp) => DefaultFormationPosition;

    /// <summary>
    /// The null-forgiving _regions relies on ResetRegions assigning DefenseRegion only after its
    /// own null check.
    /// </summary>
    private Vector3 HomePosition => DefenseRegion is { IsValid: true } home ? _regions!.RegionToWorldPos(home) : DefaultFormationPosition;

    public virtual void ResetPosition(bool useLerp, float lerp)
    {
        StopMovement(force: false);
        // The lerp counts only when there is no valid DefenseRegion. Even then the base
        // GetPositionByLerp ignores it, so 0 and 0.5 give the same spot unless a subclass
        // overrides it.
        var home = DefenseRegion is not { IsValid: true } && useLerp ? GetPositionByLerp(lerp) : HomePosition;
        SetPosition(home, useDefaultY: true);
        _isPasee = false;
        _cannotTackleTime = 0;
    }

    public virtual void StartPlaying()
    {
        if (_ai == null) return;
        _gotNextRegion = false;
        // Starts from the region he stands in now, so he must be placed before this is called.
        _aiNextRegion = RegionByPos;
        ChangeState(PlayerState.Idle, force: true);
        _isPasee = false;
    }

    // ---- Movement orders -------------------------------------------------------------------------------------------

    public virtual bool MoveAndChangeState(Vector3 dest, bool allowSprint)
    {
        // The state changes only once Controller accepts the order; a refusal or a missing
        // Controller leaves it as it was.
        if (!MovePlayerTo(dest, allowSprint)) return false;
        ChangeState(PlayerState.Moving);
        return true;
    }

    public bool MovePlayerTo(Vector3 destination, bool allowSprint) => Controller?.MovePlayerTo(destination, allowSprint, isDirection: false) ?? false;
    public bool MovePlayerTowards(Vector3 direction, bool allowSprint) => Controller?.MovePlayerTo(direction, allowSprint, isDirection: true) ?? false;

    /// <summary>
    /// Leaves navigation and _gotNextRegion alone, unlike StopMovement.
    /// </summary>
    public void Stop(bool force) => Controller?.StopCharacter(stopNav: false, force);

    public void StopMovement(bool force)
    {
        Controller?.StopCharacter(stopNav: true, force);
        _gotNextRegion = false;
    }

    public void StopAll(bool force)
    {
        StopMovement(force);
        ClearFocus();
    }

    public bool Walk()
    {
        // The ball is given up before the walk is requested, so he loses it even when this returns
        // false.
        if (HasBall) GiveBall(null);
        return Controller?.Walk() ?? false;
    }

    // ---- Entering and leaving the pitch ----------------------------------------------------------------------------

    /// <summary>Runs out onto the pitch to his position, and stretches there.</summary>
    public void Vybeh(Vector3 entry) =>
        Controller?.MovePlayerOnPath([entry with { Y = DefaultY }, HomePosition with { Y = DefaultY }], allowSprint: false, force: false, VybehFinished);

    private void VybehFinished() => Controller?.Stretch(true);

    /// <summary>Walks off to the dressing room.</summary>
    public void DoSatne()
    {
        if (Stadium is not { } stadium || ParentTeam is not { } team) return;
        var side = stadium.Side(team.FieldSide);
        Controller?.LookAt(side.FieldEntryPosition.WorldPosition with { Y = DefaultY });
        // The points run in walking order and keep their own heights, whereas the look target
        // above is set to DefaultY.
        Controller?.MovePlayerOnPath([side.FieldEntryPosition.WorldPosition, side.TunnelPosition.WorldPosition, side.StadiumEntryPosition.WorldPosition],
            allowSprint: false, force: false);
    }
}
