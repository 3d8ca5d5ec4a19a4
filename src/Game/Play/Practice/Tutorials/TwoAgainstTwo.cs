/*
 * Sets up a level with two sides around one zone, and lets subclasses name the Starter and ask who
 * is in the zone. Init brings one player for each spot, so that players and spots pair up by index
 * in Restart. The zone's callbacks keep _inside, which IsInside reads. Decided stops TeamB and
 * colours the area by the outcome.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Two against two for an area. All players start close to their usual positions.</summary>
internal abstract class TwoAgainstTwo : PratciseWithEmotions
{
    private const float Around = 8, Aside = 15;

    /// <summary>
    /// Holds whatever the zone reports, which can be the ball as well as players of both sides, so
    /// its size is no count of players.
    /// </summary>
    private readonly HashSet<GameObject> _inside = [];
    private GameObject[] _spots = [], _enemySpots = [];

    /// <summary>
    /// Filled by Init, as is Area, so a subclass must let base.Init run before it uses either.
    /// </summary>
    protected SoccerPlayer[] Opponents => Enemies;
    protected PratciseCheckpoint Area { get; private set; } = null!;

    /// <summary>The player who starts with the ball.</summary>
    protected abstract SoccerPlayer Starter { get; }

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Area = Ground.Zone("pratciseCheckpoint");
        (_spots, _enemySpots) = (Ground.All("positions"), Ground.All("enemyPositions"));
        (Players, Enemies) = (Bring(TeamA, _spots.Length), Bring(TeamB, _enemySpots.Length));
        Watch(Core.CameraModeDefault, Ball.Object);
    }

    public override void Restart(bool first)
    {
        _inside.Clear();
        Area.WhiteColors();
        for (int i = 0; i < Players.Length; i++) Scatter(Players[i], _spots[i]);
        for (int i = 0; i < Opponents.Length; i++) Scatter(Opponents[i], _enemySpots[i]);
        GiveBall(Starter);
        HandOver(Players[0]);
    }

    /// <summary>
    /// X and Z are shifted independently, so a spot at X 10, Z 5 gives X from 2 to 18 and Z from -3
    /// to 13. Height and yaw stay those of the spot.
    /// </summary>
    private static void Scatter(SoccerPlayer who, GameObject spot) =>
        Put(who, spot.WorldPosition + new Vector3(Chance.Range(-Around, Around), 0, Chance.Range(-Around, Around)), Geometry.ToAngles(spot.WorldRotation).Y);

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer) => _inside.Add(soccerPlayer);
    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer) => _inside.Remove(soccerPlayer);

    protected bool IsInside(BallOwner who) => _inside.Contains(who.Object);

    /// <summary>Where one of a pair waits for a pass: on either side of the area's centre.</summary>
    protected Vector3 Flank(int index) => Area.Object.WorldPosition + new Vector3(0, 0, index == 0 ? -Aside : Aside);

    protected override void Decided(bool won)
    {
        base.Decided(won);
        TeamB.StopAllPlayers(force: false, includeGoalkeeper: true);
        if (won) Area.GreenColors(false);
        else Area.RedColors();
    }
}
