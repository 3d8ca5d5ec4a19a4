namespace Vantrel.Kickvale;

/// <summary>What a part of a stadium is made of; the shader knows them by their numbers.</summary>
public enum Surface : byte
{
    Plain = 0,
    /// <summary>A row of tipped-up seats.</summary>
    Seats = 1,
    /// <summary>Steps and gangways.</summary>
    Concrete = 2,
    /// <summary>Panes with rooms behind them, some of them lit.</summary>
    Windows = 3,
    /// <summary>Shines as strongly as the lamps are turned on.</summary>
    Lamp = 4,
    Brick = 5,
    /// <summary>Ribbed metal of roofs.</summary>
    Sheet = 6,
    Leaves = 7,
}
