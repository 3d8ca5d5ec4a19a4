using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>Sprint in one zone and shoot from the next.</summary>
internal sealed class TrickCareer3 : TrickToGoal
{
    private const float ShootsAfter = 0.2f;

    private bool _mayScore;
    private float _readyFor;

    protected override bool Acts => Moves.IsSprinting;
    protected override HandState Gesture => HandState.TapAndHold;
    protected override bool MayScore => _mayScore;
    protected override bool IsTimeToShoot => _readyFor >= ShootsAfter;

    public override void Restart(bool first)
    {
        base.Restart(first);
        Hands.SetShootMaxPower(PratciseGame.ByGestures ? 0.8f : 1);
        (_mayScore, _readyFor) = (false, 0);
    }

    protected override void Entered(PratciseCheckpoint zone)
    {
        if (zone != Zones[^1] || !Runner.HasBall) return;
        _mayScore = true;
        zone.GreenColors(false);
    }

    /// <summary>If he takes the ball out of the zone, he may no longer shoot, but an earlier shot still counts.</summary>
    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        base.UpdateProgressExit(checkpoint, soccerPlayer);
        if (IsDecided || checkpoint != Zones[^1] || !Is(soccerPlayer, Runner) || !Runner.HasBall) return;
        _mayScore = false;
        checkpoint.WhiteColors();
    }

    protected override void Judge()
    {
        if (_mayScore && Moves.CanShoot) _readyFor += Time.Delta;
        base.Judge();
    }
}
