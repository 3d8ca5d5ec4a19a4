namespace Vantrel.Kickvale;

/// <summary>A stadium as it was built, before it is drawn.</summary>
public sealed class StadiumModel
{
    public StadiumModel() => Stands = new(Masonry, Blocks, Seats, Lamps, Rails);

    public Masonry Masonry { get; } = new();
    /// <summary>What stands on the pitch and throws a shadow there.</summary>
    public Masonry CornerFlags { get; } = new();
    public Masonry LeftGoal { get; } = new();
    public Masonry RightGoal { get; } = new();
    public SunBlocks Blocks { get; } = new();
    public List<Seat> Seats { get; } = [];
    public List<Lamp> Lamps { get; } = [];
    public List<Rail> Rails { get; } = [];
    public StandBuilder Stands { get; }
    /// <summary>Along the far side, the near side, and behind the left and the right goal.</summary>
    public BoardMesh TopBoards { get; } = new();
    public BoardMesh BottomBoards { get; } = new();
    public BoardMesh LeftBoards { get; } = new();
    public BoardMesh RightBoards { get; } = new();
    /// <summary>Stands before the tunnel while nobody walks out.</summary>
    public BoardMesh EntryBoard { get; } = new();
    public Masonry EntryBoardBack { get; } = new();
    /// <summary>The long ribbon before an upper tier, where there is one.</summary>
    public BoardMesh Ribbon { get; } = new();

    /// <summary>Lets the sun shine on the finished walls.</summary>
    public void Light(Daylight daylight)
    {
        if (daylight.IsFloodlit) Masonry.Light(static _ => false);
        else Masonry.Light(v => Blocks.Reaches(v.Position + v.Normal * 0.3f, daylight.TowardsSun));
    }
}
