namespace Vantrel.Stage.Scenes.Competitions;

/// <summary>A competition that runs by itself, step by step. Its whole state is in the saved records, so it can be stopped and resumed at any step.</summary>
public abstract class Competition(int length)
{
    /// <summary>The number of seasons, cups or days to play.</summary>
    public int Length { get; set; } = length;

    public abstract string Name { get; }
    public abstract int Steps { get; }

    /// <param name="step">Counted from 0.</param>
    public abstract void Play(int step);

    /// <summary>The final standings.</summary>
    public abstract void Tell();

    protected static void Say(string line = "") => Console.WriteLine(line);
}
