namespace Vantrel.Kickvale;

/// <summary>Rows of seats, each one behind and above the previous.</summary>
/// <param name="Back">Distance of its first row from the stand's front line.</param>
/// <param name="Height">Height of the first row's floor.</param>
/// <param name="Rise">Height difference between rows.</param>
public readonly record struct Tier(float Back, float Height, int Rows, float Rise)
{
    public const float RowDepth = 2.5f;

    public float End => Back + Rows * RowDepth;
    public float Top => Height + (Rows - 1) * Rise;
    public float BackOf(int row) => Back + row * RowDepth;
    public float HeightOf(int row) => Height + row * Rise;
}
