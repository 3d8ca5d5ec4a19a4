namespace Vantrel.Kickvale.Audio;

/// <summary>Limits sound generation to half of the processors, so that the game keeps running smoothly.</summary>
internal static class Studio
{
    private static readonly int s_processors = Math.Max(1, Environment.ProcessorCount / 2);

    public static readonly ParallelOptions Hands = new()
    {
        MaxDegreeOfParallelism = s_processors,
        TaskScheduler = new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, s_processors).ConcurrentScheduler,
    };
}
