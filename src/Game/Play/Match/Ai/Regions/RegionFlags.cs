namespace Vantrel.Kickvale;

/// <summary>What a team knows about a cell while scoring its grid. "Team" and "enemy" are from the perspective of the grid's team.</summary>
[Flags]
public enum RegionFlags
{
    None = 0,
    TEAMON_FLAG = 1,
    TEAMNEIGHBOUR_FLAG = 2,
    ENEMYON_FLAG = 4,
    ENEMYNEIGHBOUR_FLAG = 8,
    TEAMFOV_FLAG = 16,
    ENEMYFOV_FLAG = 32,
    MOVERANGE_FLAG = 64,
    ENEMYWITHBALL_FLAG = 128,
    MY_FOV = 256,
    BALL_TRAJECTORY = 512,
    BALL_TARGET = 1024,
    BALL_CURRENT = 2048,
    GOAL_FLAG = 4096,
    ENEMYGOALKEEPER_FLAG = 8192,
    MOVESUBRANGE_FLAG = 16384,
    ENEMYTOGOALIE_FLAG = 32768,
    ENEMYTOBALL_FLAG = 65536,
    TEAMWITHBALLON_FLAG = 131072,
    TEAMNEIGHBOURWITHBALL_FLAG = 262144,
    TEAMONOFFENSEPOSITION = 524288,
}
