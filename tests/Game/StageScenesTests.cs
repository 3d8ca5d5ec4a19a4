/*
 * Opens the stage scene of each listed name, runs it for 300 frames and expects the host to have
 * recorded no faults.
 */
using Vantrel.Stage;

namespace Vantrel.Kickvale.Tests;

public class StageScenesTests
{
    public static TheoryData<string> Names => [.. StageScenes.Names];

    [Theory]
    [MemberData(nameof(Names))]
    public void Every_scene_runs_without_a_fault(string name)
    {
        using var host = StageScenes.Open(StageOptions.For(name).WithDefault("share", "0.02"));
        for (int i = 0; i < 300; i++) host.Frame();
        Assert.Empty(host.Faults);
    }
}
