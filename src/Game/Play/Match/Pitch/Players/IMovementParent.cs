namespace Vantrel.Kickvale;

/// <summary>Scales the speed of its movement component.</summary>
public interface IMovementParent
{
    float SpeedMod { get; }
}
