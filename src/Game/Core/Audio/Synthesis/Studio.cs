namespace Vantrel.Kickvale.Audio;

/// <summary>Who makes the sounds: half of the machine, so that the game runs smoothly meanwhile.</summary>
public static class Studio
{
    private static readonly int s_processors = Math.Max(1, Environment.ProcessorCount / 2);

    public static readonly ParallelOptions Hands = new()
    {
        MaxDegreeOfParallelism = s_processors,
        TaskScheduler = new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, s_processors).ConcurrentScheduler,
    };
}
