/*
 * Sets up a free kick anew for each attempt, with the kick and the sliding wall at random places,
 * and lets the goal flag alone decide between success and failure.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Free kicks past a wall that slides back and forth, and past whatever guards the goal.</summary>
internal abstract class FreeKickChallenge : TargetKick
{
    private const float Around = 10, WallDeep = 10, WallAside = 2.5f, WallReach = 5, WallSpeed = 3;

    private BouncingMover _wall = null!;
    private Vector3 _wallPlace;

    protected override string TargetName => "pc";

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        var wall = Ground.One("panaciPosition");
        // Kept from the start, so that each attempt shifts the wall from the same place and the
        // shifts don't add up.
        _wallPlace = wall.Position;
        _wall = wall.Add(new BouncingMover { Reach = new(0, 0, WallReach), Speed = WallSpeed });
        Pratcise.ShowPlayerArrow(false);
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        Kick.Prepare(Players[0], new(Chance.Range(-Around, Around), 0, Chance.Range(-Around, Around)));
        _wall.Middle = _wallPlace + new Vector3(Chance.Range(0, WallDeep), 0, Chance.Range(-WallAside, WallAside));
        _wall.Scatter();
        var line = Ground.One("panaciLine");
        // The line follows the wall's middle but keeps its own height.
        line.Position = _wall.Middle with { Y = line.Position.Y };
        Target.GreenColors(false);
    }

    public override void CheckFlags(bool goal, bool behindGoal, bool aut)
    {
        if (goal) Success();
        else Fail();
    }
}
