namespace Vantrel.Kickvale;

/// <summary>Corner radii in canvas units.</summary>
public static class Radius
{
    public const float Chip = 12, Control = 21, Card = 30, Window = 42;
}
