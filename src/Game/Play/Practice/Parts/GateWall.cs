namespace Vantrel.Kickvale;

/// <summary>A gate in a red line across the pitch, which blocks the way on both sides of it.</summary>
/// <param name="half">Distance from the centre of the gate to its cones.</param>
/// <param name="end">Where the line ends on either side.</param>
internal sealed class GateWall(PratciseCheckpoint gate, PratciseCheckpoint top, PratciseCheckpoint bottom, float half, float end)
{
    private const float Thick = 0.5f, High = 10;

    /// <summary>All gates of a course, each with its two lines.</summary>
    public static GateWall[] All(LevelGround ground, float half, float end) =>
        [.. ground.Zones("gates").Zip(ground.Zones("gateTopLines"), ground.Zones("gateBottomLines"))
            .Select(gate => new GateWall(gate.First, gate.Second, gate.Third, half, end))];

    /// <summary>Puts the gate at this position and opens it.</summary>
    /// <param name="code">What touching the lines means. By default, what the layout says.</param>
    public void Open(float z, int? code = null)
    {
        gate.Object.WorldPosition = gate.Object.WorldPosition with { Z = z };
        gate.WhiteColors();
        foreach (var line in (ReadOnlySpan<PratciseCheckpoint>)[top, bottom])
        {
            line.IntData = code ?? line.IntData;
            line.SetAlpha(PratciseCheckpoint.UsualOutline, PratciseCheckpoint.UsualFill, 1);
            line.RedColors();
        }
        Close();
    }

    /// <summary>Extends the lines up to the gate, wherever it is.</summary>
    public void Close()
    {
        float middle = gate.Object.WorldPosition.Z;
        Close(top, middle + half, end);
        Close(bottom, -end, middle - half);
    }

    private static void Close(PratciseCheckpoint line, float from, float to)
    {
        line.Object.WorldPosition = line.Object.WorldPosition with { Z = (from + to) / 2 };
        line.SetSize(to - from, High, Thick);
    }
}
