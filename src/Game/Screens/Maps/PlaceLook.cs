using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>What a place currently shows. Unused members stay empty.</summary>
public sealed record PlaceLook(MapPhase Phase, string Name = "")
{
    /// <summary>The skill trained here.</summary>
    public Icon? Sign { get; init; }
    /// <summary>A club's badge or a trophy.</summary>
    public Sprite? Picture { get; init; }
    /// <summary>0 to 3 for a finished level; for a gate, all the player's stars. -1 if there are none to earn.</summary>
    public int Stars { get; init; } = -1;
    /// <summary>The number of stars that opens a gate, which is also the end of its dial.</summary>
    public (int Needed, int Most) Gate { get; init; }
    /// <summary>Further marks on the bar of a gate.</summary>
    public IReadOnlyList<int> Marks { get; init; } = [];
    /// <summary>The message on a bar: how many stars are missing, or that the cup is open.</summary>
    public string Message { get; init; } = "";
    /// <summary>The number shown while stars are being counted; below 0 to show all of them.</summary>
    public float Counted { get; init; } = -1;
    /// <summary>How far the message has faded out, 0 to 1, while it is being replaced.</summary>
    public float Gone { get; init; }
    /// <summary>A finished place with something new to do.</summary>
    public bool HasNews { get; init; }
    public Sprite? Home { get; init; }
    public Sprite? Away { get; init; }
    /// <summary>The loser, who is dimmed: 1 home, 2 away, 0 neither.</summary>
    public int Loser { get; init; }
    /// <summary>The winner of a shoot-out: 1 home, 2 away, 0 if there was none.</summary>
    public int ShootoutWinner { get; init; }
    /// <summary>The result of a match; empty before it is played.</summary>
    public string Score { get; init; } = "";
}
