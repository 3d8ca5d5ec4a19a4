using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>What a place shows now. Whatever it does not need stays empty.</summary>
public sealed record PlaceLook(MapPhase Phase, string Name = "")
{
    /// <summary>What is trained here.</summary>
    public Icon? Sign { get; init; }
    /// <summary>A club's badge or a trophy.</summary>
    public Sprite? Picture { get; init; }
    /// <summary>0 to 3 on a finished level; at a gate all that the player has. -1 where none are given.</summary>
    public int Stars { get; init; } = -1;
    /// <summary>The stars that open a gate, and the end of its dial.</summary>
    public (int Needed, int Most) Gate { get; init; }
    /// <summary>Where else stars stand on the bar of a gate.</summary>
    public IReadOnlyList<int> Marks { get; init; } = [];
    /// <summary>What a bar says: what is missing, or that the cup is open.</summary>
    public string Message { get; init; } = "";
    /// <summary>Stars while they are being counted; below 0 it shows all of them.</summary>
    public float Counted { get; init; } = -1;
    /// <summary>How far the message has gone, 0 to 1, while another takes its place.</summary>
    public float Gone { get; init; }
    public Sprite? Home { get; init; }
    public Sprite? Away { get; init; }
    /// <summary>Who has lost the match steps back: 1 home, 2 away, 0 nobody.</summary>
    public int Loser { get; init; }
    /// <summary>The result of a match; empty before it.</summary>
    public string Score { get; init; } = "";
}
