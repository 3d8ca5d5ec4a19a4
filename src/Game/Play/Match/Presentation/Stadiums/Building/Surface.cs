namespace Vantrel.Kickvale;

/// <summary>The material of a part of a stadium. The shader refers to it by number.</summary>
public enum Surface : byte
{
    Plain = 0,
    /// <summary>A row of folded seats.</summary>
    Seats = 1,
    /// <summary>Steps and aisles.</summary>
    Concrete = 2,
    /// <summary>Windows with rooms behind them, some of them lit.</summary>
    Windows = 3,
    /// <summary>As bright as the current lamp setting.</summary>
    Lamp = 4,
    Brick = 5,
    /// <summary>Corrugated metal roofs.</summary>
    Sheet = 6,
    Leaves = 7,
}
