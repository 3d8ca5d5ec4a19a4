/*
 * Ends a lane successfully when the runner enters its last zone; TrickLane has by then failed
 * anyone who skipped a zone.
 */
namespace Vantrel.Kickvale;

/// <summary>Do what the first zone requires, then reach the finish.</summary>
public abstract class TrickToFinish : TrickLane
{
    private bool _isHinted;

    public override void Restart(bool first)
    {
        base.Restart(first);
        // Other restarts keep the flag, so retries don't repeat the text hint.
        if (first) _isHinted = false;
    }

    protected override void Entered(PratciseCheckpoint zone)
    {
        if (zone != Zones[^1]) return;
        Complete(zone);
        Success();
    }

    protected override void Hint()
    {
        base.Hint();
        if (_isHinted || Controls.Now != PlayStyle.Buttons) return;
        _isHinted = true;
        Pratcise.HintClicked();
        Pratcise.SayHint(Def.DescriptionLong.Read().Split('|')[0]);
    }
}
