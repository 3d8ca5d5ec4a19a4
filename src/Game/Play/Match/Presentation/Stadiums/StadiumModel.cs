namespace Vantrel.Kickvale;

/// <summary>A stadium that has been built but not yet drawn.</summary>
public sealed class StadiumModel
{
    public StadiumModel() => Stands = new(Masonry, Blocks, Seats, Lamps, Rails);

    public Masonry Masonry { get; } = new();
    /// <summary>Objects on the pitch that cast a shadow on it.</summary>
    public Masonry CornerFlags { get; } = new();
    public Masonry LeftGoal { get; } = new();
    public Masonry RightGoal { get; } = new();
    public SunBlocks Blocks { get; } = new();
    public List<Seat> Seats { get; } = [];
    public List<Lamp> Lamps { get; } = [];
    public List<Rail> Rails { get; } = [];
    public StandBuilder Stands { get; }
    /// <summary>Boards along the far side, the near side, and behind the left and right goals.</summary>
    public BoardMesh TopBoards { get; } = new();
    public BoardMesh BottomBoards { get; } = new();
    public BoardMesh LeftBoards { get; } = new();
    public BoardMesh RightBoards { get; } = new();
    /// <summary>Blocks the tunnel except when the teams walk out.</summary>
    public BoardMesh EntryBoard { get; } = new();
    public Masonry EntryBoardBack { get; } = new();
    /// <summary>The long ribbon in front of an upper tier, if there is one.</summary>
    public BoardMesh Ribbon { get; } = new();

    /// <summary>Applies sunlight to the finished walls.</summary>
    public void Light(Daylight daylight)
    {
        if (daylight.IsFloodlit) Masonry.Light(static _ => false);
        else Masonry.Light(v => Blocks.Reaches(v.Position + v.Normal * 0.3f, daylight.TowardsSun));
    }
}
