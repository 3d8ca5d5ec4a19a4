/*
 * Runs a free kick drill on a SetPieceKit, which prepares the kick, moves it on in Next and tells
 * Judge when it is over; a goal wins, and any other outcome loses.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A free kick over or around a wall, from a different position each time.</summary>
internal sealed class FreeKickPratcise : PratciseData
{
    private const float Around = 10;

    private SetPieceKit _kick = null!;
    private SoccerPlayer _taker = null!;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _taker = Bring(TeamA, 1)[0];
        _kick = new(Ground);
    }

    public override void Restart(bool first)
    {
        // Draws a new offset for each attempt, from -10 to 10 along both X and Z.
        _kick.Prepare(_taker, new(Chance.Range(-Around, Around), 0, Chance.Range(-Around, Around)));
    }

    public override void Next() => _kick.Next();

    public override void CheckFlags(bool goal, bool behindGoal, bool aut)
    {
        if (goal) Success();
        else Fail();
    }

    protected override void Judge()
    {
        if (_kick.IsOver()) Fail();
    }
}
