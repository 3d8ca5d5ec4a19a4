using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The pitch of the loaded stadium: its size, the spots in each half, and which points are inside which line.</summary>
public sealed class Stadium : Component
{
    private const float SafeDistance = 10, InnerMargin = 1, InnerDepth = 0.25f, HeldBallReach = 3;
    private static readonly Slot<Stadium> s_instance = new();

    /// <summary>How far beyond the goal lines and touchlines a player still counts as on the pitch.</summary>
    public static readonly Vector2 AllowedFieldOutside = new(5, 2);

    public static Stadium? Instance => s_instance.Value;

    public required StadiumField Field { get; init; }
    public required StadiumSide LeftSide { get; init; }
    public required StadiumSide RightSide { get; init; }
    public required GameObject KickoffPosition { get; init; }
    /// <summary>Kick-off positions for a team on the left.</summary>
    public IReadOnlyList<GameObject> KickoffAttackers { get; init; } = [];
    public IReadOnlyList<GameObject> KickoffDefenders { get; init; } = [];
    /// <summary>Extent of the penalty areas across the pitch.</summary>
    public required float PenaltyXMin { get; init; }
    public required float PenaltyXMax { get; init; }
    public GameObject? FieldEntryBanner { get; init; }
    public GameObject? TrophyHolderPosition { get; init; }
    public required CornerKickFormation DefenseCornerFormation { get; init; }
    public required CornerKickFormation AttackCornerFormation { get; init; }
    public TeamPositionsBase? TrophyPositions { get; init; }
    public int CrowdSceneId { get; init; }
    /// <summary>The lines of boards whose images change.</summary>
    public IReadOnlyList<BannerScript> Banners { get; set; } = [];

    protected override void OnCreated() => s_instance.Claim(this);

    protected override void OnStart()
    {
        GameBase.Current.SetupStadion(this);
    }

    /// <summary>Shows the stadium's own advertisements.</summary>
    public void ShowBanners()
    {
        foreach (var banner in Banners) banner.Show();
    }

    public IEnumerable<BannerScript> GetBannerByPlacementId(string placementId) =>
        Banners.Where(banner => placementId.Length > 0 && banner.PlacementId == placementId);

    // ---- Spots -----------------------------------------------------------------------------------------------------

    public StadiumSide Side(FieldSide side) => side == FieldSide.Left ? LeftSide : RightSide;
    public Branka Branka(FieldSide side) => Side(side).Branka;
    public StadiumCorner Corner(FieldSide side, StadiumCornerSide corner) =>
        corner == StadiumCornerSide.Bottom ? Side(side).BottomCorner : Side(side).TopCorner;

    /// <summary>Puts a team's field players in their kick-off positions, except for the taker, who is the last player of the kicking team.</summary>
    public void ApplyKickOffPositions(Team team, bool isAttacker)
    {
        var spots = isAttacker ? KickoffAttackers : KickoffDefenders;
        int next = 0;
        for (int i = team.PlayerCount - (isAttacker ? 2 : 1); i >= 0 && next < spots.Count; i--)
        {
            if (team.Players[i] is not { } player || player.Type == FieldObjectType.Goalkeeper) continue;
            var spot = spots[next++].WorldPosition;
            player.SetPosition(team.FieldSide == FieldSide.Right ? new(-spot.X, spot.Y, -spot.Z) : spot, useDefaultY: true);
        }
    }

    /// <summary>Sets the direction of the light on players filmed in close-up.</summary>
    public static void SetLightRotation(float yaw) => Shine(-Vector3.Transform(Vector3.UnitZ, Geometry.Yaw(yaw)));

    private static void Shine(Vector3 towardsLight) => Host.Current.System<ViewSystem>().Shared.Set("filmLight", towardsLight);

    protected override void OnDisabled() => Shine(Vector3.Zero);

    // ---- Lines -----------------------------------------------------------------------------------------------------

    public bool IsInPenaltyArea(Vector3 pos, FieldSide side) =>
        pos.Z >= PenaltyXMin && pos.Z <= PenaltyXMax && (side == FieldSide.Right ? pos.X > Side(side).PenaltyZ : pos.X < Side(side).PenaltyZ);

    /// <summary>
    /// Whether a goalkeeper may stand at a point with the ball in his hands: in his area, and far enough from his line to keep the ball in
    /// front of it whichever way he turns.
    /// </summary>
    /// <param name="fixedPos">The nearest point where he may.</param>
    public bool MayHoldBall(Vector3 pos, FieldSide side, out Vector3 fixedPos)
    {
        float front = Side(side).PenaltyZ, back = MathF.Sign(front) * (PitchSize.GoalLine - HeldBallReach);
        fixedPos = new(Math.Clamp(pos.X, Math.Min(front, back), Math.Max(front, back)), pos.Y, Math.Clamp(pos.Z, PenaltyXMin, PenaltyXMax));
        return fixedPos == pos;
    }

    /// <summary>Whether a point is well inside the area.</summary>
    public bool IsWithinPenalty(Vector3 pos, FieldSide side)
    {
        float line = Side(side).PenaltyZ - InnerDepth;
        return pos.Z >= PenaltyXMin + InnerMargin && pos.Z <= PenaltyXMax - InnerMargin && (side == FieldSide.Right ? pos.X >= line : pos.X <= line);
    }

    /// <summary>Moves a point that is inside the area out to its front edge.</summary>
    public Vector3 PenaltySafePosition(Vector3 pos, FieldSide side) => IsInPenaltyArea(pos, side)
        ? pos with { X = Side(side).PenaltyZ + (side == FieldSide.Right ? -SafeDistance : SafeDistance) }
        : pos;

    public bool IsInAttackingPosition(Vector3 pos, FieldSide side) =>
        side == FieldSide.Right ? pos.X < Side(side).MatchfinishZ : pos.X > Side(side).MatchfinishZ;

    public bool IsInAttackingPosition(Vector3 pos) => pos.X > LeftSide.MatchfinishZ || pos.X < RightSide.MatchfinishZ;

    /// <param name="fixedPos">The nearest point that still counts as on the pitch.</param>
    public bool IsInsideField(Vector3 pos, out Vector3 fixedPos)
    {
        float length = Field.Width > 0 ? Field.Width + AllowedFieldOutside.X : 0, width = Field.Height > 0 ? Field.Height + AllowedFieldOutside.Y : 0;
        fixedPos = new(Math.Clamp(pos.X, -length, length), pos.Y, Math.Clamp(pos.Z, -width, width));
        return fixedPos == pos;
    }
}
