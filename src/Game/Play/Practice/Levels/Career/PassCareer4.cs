/*
 * Adds two kinds of moving obstacle to the two-player passing drill: beams centred on the passer
 * and sliding rows. The base class judges the pass, while UpdateProgress fails it as soon as the
 * ball touches a zone whose IntData is 1. Restart refills the rows and moves the beams to whoever
 * passes next.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Three beams rotate around the passer while rows of dummies slide past. Both have to leave the way open at the same time.</summary>
internal sealed class PassCareer4 : PassingPair
{
    private const float Turns = 40;

    private SlidingWall[] _walls = [];
    private GameObject _beams = null!;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _beams = Ground.One("rotatingColliders");
        _beams.Add(new BouncingMover { Turns = Turns });
        _walls = [.. Ground.Zones("walls").Select(row => row.Object.Add(new SlidingWall(row)))];
    }

    public override void Restart(bool first)
    {
        foreach (var wall in _walls)
        {
            wall.FacesDown = Pratcise.ActualObjectives != 1;
            wall.Refill();
        }
        // Must run before the loop below: on a first start it sets PasserIndex to 0, which decides
        // which spot is hidden and where the beams go.
        base.Restart(first);
        for (int i = 0; i < Spots.Length; i++)
        {
            Spots[i].WhiteColors();
            Spots[i].Object.Active = i != PasserIndex;
        }
        _beams.WorldPosition = Spots[PasserIndex].Object.WorldPosition;
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (!IsDecided && checkpoint.IntData == 1 && IsBall(soccerPlayer)) Fail(Failure.Blocked);
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        foreach (var spot in Spots)
        {
            if (won) spot.GreenColors(false);
            else spot.RedColors();
        }
    }
}
