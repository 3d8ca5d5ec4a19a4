namespace Vantrel.Stage.Scenes.Competitions;

/// <summary>A competition that plays itself, step by step. All that it knows lies in the saved records, so it can be ended and taken up at any step.</summary>
public abstract class Competition(int length)
{
    /// <summary>How many seasons, cups or days are played.</summary>
    public int Length { get; set; } = length;

    public abstract string Name { get; }
    public abstract int Steps { get; }

    /// <param name="step">Counted from 0.</param>
    public abstract void Play(int step);

    /// <summary>How it stands at the end.</summary>
    public abstract void Tell();

    protected static void Say(string line = "") => Console.WriteLine(line);
}
