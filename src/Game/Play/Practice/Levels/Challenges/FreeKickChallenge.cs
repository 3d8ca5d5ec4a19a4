using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Free kicks past a wall that slides back and forth, and past whatever guards the goal.</summary>
public abstract class FreeKickChallenge : DailyChallengePratcise
{
    private const float Around = 10, WallDeep = 10, WallAside = 2.5f, WallReach = 5, WallSpeed = 3;

    private SetPieceKit _kick = null!;
    private PratciseCheckpoint _goal = null!;
    private BouncingMover _wall = null!;
    private Vector3 _wallPlace;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Players = Bring(TeamA, 1);
        (_kick, _goal) = (new(Ground), Ground.Zone("pc"));
        var wall = Ground.One("panaciPosition");
        _wallPlace = wall.Position;
        _wall = wall.Add(new BouncingMover { Reach = new(0, 0, WallReach), Speed = WallSpeed });
        Pratcise.ShowPlayerArrow(false);
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        _kick.Prepare(Players[0], new(Chance.Range(-Around, Around), 0, Chance.Range(-Around, Around)));
        _wall.Middle = _wallPlace + new Vector3(Chance.Range(0, WallDeep), 0, Chance.Range(-WallAside, WallAside));
        _wall.Scatter();
        var line = Ground.One("panaciLine");
        line.Position = _wall.Middle with { Y = line.Position.Y };
        _goal.GreenColors(false);
    }

    public override void Next()
    {
        if (_kick.Next()) Objectives++;
    }

    public override void CheckFlags(bool goal, bool behindGoal, bool aut)
    {
        if (goal) Success();
        else Fail();
    }

    protected override void Judge()
    {
        if (_kick.IsOver()) Fail();
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        if (won) _goal.PlayParticles();
        else _goal.RedColors();
    }
}
