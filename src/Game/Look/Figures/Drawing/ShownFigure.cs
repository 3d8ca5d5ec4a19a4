namespace Vantrel.Kickvale;

/// <summary>A figure in view, and what decides which others it is drawn with.</summary>
internal readonly record struct ShownFigure(Figure Figure, bool IsNear, HairStyle Hair) : IComparable<ShownFigure>
{
    public int CompareTo(ShownFigure other) => IsNear != other.IsNear ? other.IsNear.CompareTo(IsNear) : ((int)Hair).CompareTo((int)other.Hair);
}
