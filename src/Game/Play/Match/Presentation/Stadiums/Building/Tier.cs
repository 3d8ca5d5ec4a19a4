namespace Vantrel.Kickvale;

/// <summary>Rows of seats, one behind and above the other.</summary>
/// <param name="Back">How far its first row lies behind the stand's front line.</param>
/// <param name="Height">The floor of the first row.</param>
/// <param name="Rise">From one row to the next.</param>
public readonly record struct Tier(float Back, float Height, int Rows, float Rise)
{
    public const float RowDepth = 2.5f;

    public float End => Back + Rows * RowDepth;
    public float Top => Height + (Rows - 1) * Rise;
    public float BackOf(int row) => Back + row * RowDepth;
    public float HeightOf(int row) => Height + row * Rise;
}
