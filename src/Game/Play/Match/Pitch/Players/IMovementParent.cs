namespace Vantrel.Kickvale;

/// <summary>Whoever scales the speed of his mover.</summary>
public interface IMovementParent
{
    float SpeedMod { get; }
}
