using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>Rows of dummies slide between two team-mates, and the ball has to find a gap. Each pass is more diagonal than the one before.</summary>
internal sealed class PassCareer3() : PassingPair(patience: 3)
{
    private const float Aside = 5, ArrowShare = 0.25f, Free = 1, Blocked = 0.2f, Fades = 6;
    /// <summary>How many seconds a pass played now takes to cross the rows. It depends on the key, and on when the user reacts to the arrow.</summary>
    private const float Soonest = 0.85f, Latest = 1.1f;

    private SlidingWall[] _walls = [];
    private PratciseCheckpoint _arrow = null!;
    private float _arrowAlpha;

    private bool ShowsHand => PratciseGame.ByGestures && Pratcise.ActualObjectives == 0;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _arrow = Ground.Zone("arrow");
        _walls = [.. Ground.Zones("walls").Select(row => row.Object.Add(new SlidingWall(row)))];
    }

    public override void Restart(bool first)
    {
        int done = Pratcise.ActualObjectives;
        float aside = done * (done == 1 ? -Aside : Aside);
        for (int i = 0; i < Spots.Length; i++)
        {
            var spot = Spots[i].Object;
            spot.WorldPosition = spot.WorldPosition with { X = i == 0 ? aside : -aside };
            Spots[i].GreenColors(false);
        }
        for (int i = 0; i < Spots.Length; i++)
        {
            Spots[i].Object.Rotation = Geometry.Yaw(Geometry.YawOf(Spots[1 - i].Object.WorldPosition - Spots[i].Object.WorldPosition));
        }
        foreach (var wall in _walls)
        {
            wall.FacesDown = done != 1;
            wall.Refill();
        }
        base.Restart(first);
        PointArrow();
    }

    public override void Play()
    {
        if (ShowsHand) Pratcise.Hand.Setup(HandState.Tap, Receiver.Position, isWorldPos: true);
    }

    /// <summary>Puts the arrow on the way of the pass, where no row hides it. It shows whether a pass played now gets through.</summary>
    private void PointArrow()
    {
        var way = Receiver.Position - Passer.Position;
        float share = way.Z > 0 ? ArrowShare : 1 - ArrowShare;
        _arrow.Object.WorldPosition = (Passer.Position + way * share) with { Y = _arrow.Object.WorldPosition.Y };
        _arrow.Object.Rotation = Geometry.Yaw(Geometry.YawOf(way) - 90);
        Fade(Free);
    }

    private void Fade(float alpha) => _arrow.SetAlpha(_arrowAlpha = alpha, alpha, alpha);

    protected override void Judge()
    {
        if (Pass.HasLeft) Pratcise.Hand.DisableHand();
        float wanted = Pass.HasLeft ? 0 : _walls.Any(wall => wall.Blocks(Soonest, Latest)) ? Blocked : Free;
        // The hand only taps while the way is clear.
        Pratcise.Hand.AlphaLerp(wanted == Free ? 1 : 0);
        if (wanted != _arrowAlpha) Fade(Geometry.MoveTowards(_arrowAlpha, wanted, Fades * Time.Delta));
        base.Judge();
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (!IsDecided && checkpoint.IntData == 1 && IsBall(soccerPlayer)) Fail(Failure.Blocked);
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        Pratcise.Hand.DisableHand();
        if (won) return;
        foreach (var spot in Spots) spot.RedColors();
    }
}
