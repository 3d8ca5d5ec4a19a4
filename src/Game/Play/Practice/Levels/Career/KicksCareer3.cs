using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A goal kick that has to come to rest in a zone. Each zone is farther away and smaller than the one before.</summary>
internal sealed class KicksCareer3 : PratciseWithEmotions
{
    private const float Around = 14.5f, Aside = 23;

    private SetPieceKit _kick = null!;
    private PratciseCheckpoint[] _zones = [];
    private bool _isInside;

    /// <summary>The near zone requires a soft kick.</summary>
    public override PlayRules Rules { get; } = PlayRules.Level with { WeakestSwipe = 0 };

    private PratciseCheckpoint Zone => _zones[Math.Min(Pratcise.ActualObjectives, _zones.Length - 1)];

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Players = [Pratcise.CreateKickingKeeper(TeamA)];
        TeamA.Players = [.. Players];
        (_kick, _zones) = (new(Ground) { Watches = CameraFollowTarget.AlternativeFirstHalf }, Ground.Zones("checkpoints"));
        // The ball is inside as soon as a player there could take it.
        float reach = 2 * (Ball.Radius - Core.BallZeroY);
        foreach (var zone in _zones) zone.Trigger!.Size += new Vector3(reach, 0, reach);
        Hands.SetSwipeClampType(SwipeClampType.DownUp);
        Ball.Movement.SetShotHeightLerpValues(1, 30);
        Ball.Movement.SetShotAnglePowerMod(0.85f);
    }

    public override void Restart(bool first)
    {
        _isInside = false;
        foreach (var zone in _zones) zone.Object.Active = zone == Zone;
        Zone.WhiteColors();
        var place = Zone.Object.WorldPosition;
        Zone.Object.WorldPosition = place with { Z = Chance.Range(-Aside, Aside) };
        Ground.One("sparksParent").WorldPosition = Zone.Object.WorldPosition;
        _kick.Prepare(Players[0], new(0, 0, Chance.Range(-Around, Around)));
    }

    public override void Next() => _kick.Next();

    /// <summary>The ball has to stop, not just to arrive, so that no power can be shown.</summary>
    public override bool IsGoalWanted => false;

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        _isInside |= IsBall(soccerPlayer);
    }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || !IsBall(soccerPlayer)) return;
        _isInside = false;
        Fail(Failure.Far);
    }

    public override void CheckFlags(bool goal, bool behindGoal, bool aut) => Fail(aut ? default : Failure.Far);

    protected override void Judge()
    {
        bool isOver = _kick.IsOver(), isPast = Ball.CanBeFocused && Ball.Position.X > Zone.Trigger!.Bounds.High.X;
        if (_isInside && (!Ball.IsMoving || Zone.Keeps(Ball)))
        {
            // The next one is white.
            Zone.GreenColors(false);
            Success();
        }
        else if (isPast || (isOver && !Zone.Keeps(Ball)))
        {
            Fail(MissOf(Zone, _kick.Spot, Ball.RestingPlace ?? Ball.Position));
        }
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        if (!won) Zone.RedColors();
    }

    /// <summary>Swipes carry as far as the zone.</summary>
    public override bool HasLocalRefDistance(Vector3 ballPos, out float refDistance)
    {
        refDistance = Vector3.DistanceSquared(ballPos, Zone.Object.WorldPosition);
        return refDistance > 0;
    }
}
