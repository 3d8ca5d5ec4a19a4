using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class FloorIsLavaPlan : LevelPlan
{
    /// <summary>From here he heads for the next tile; he need not reach the middle.</summary>
    private const float Reached = 5;

    private int _next;

    /// <summary>After a pause he continues from where he stands.</summary>
    public override void Begin() =>
        _next = 1 + Zones("allCheckpoints").Where(tile => tile.IntData >= 0).MinBy(tile => Vector3.Distance(Me.Position, tile.Object.WorldPosition))!.IntData;

    public override void Win()
    {
        var tiles = Zones("allCheckpoints");
        PratciseCheckpoint? Tile(int number) => Array.Find(tiles, tile => tile.IntData == number);
        if (Tile(_next) is not { } next) return;
        if (Vector3.Distance(Me.Position, next.Object.WorldPosition) < Reached && Tile(_next + 1) is { } after) (_next, next) = (_next + 1, after);
        Hands.RunTo(next.Object.WorldPosition);
    }

    /// <summary>Waits until the tile below him burns.</summary>
    public override void Lose() => Hands.LetGo();
}
