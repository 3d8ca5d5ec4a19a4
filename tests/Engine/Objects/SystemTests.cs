/*
 * Checks that a system which comes into being in the middle of a step waits for the next one.
 * Three systems write their names into a list in the order of their layout, and the second one
 * asks for the first while it runs.
 */
using Vantrel.Engine;

namespace Vantrel.Tests.Engine.Objects;

public class SystemTests
{
    /// <summary>
    /// The systems can't be handed a list, so they share this one, which belongs to the current
    /// host.
    /// </summary>
    private static readonly HostLocal<List<string>> s_calls = new(() => []);

    private sealed class Second : HostSystem
    {
        public override int Order => 2;
        protected override void OnLayout()
        {
            s_calls.Value.Add("second");
            // Creates First in the first frame and finds the existing one in the second.
            Host.Current.System<First>();
        }
    }

    private sealed class First : HostSystem
    {
        public override int Order => 1;
        protected override void OnLayout() => s_calls.Value.Add("first");
    }

    private sealed class Third : HostSystem
    {
        public override int Order => 3;
        protected override void OnLayout() => s_calls.Value.Add("third");
    }

    [Fact]
    public void A_system_created_during_a_step_takes_part_from_the_next_one()
    {
        using var host = new Host();
        host.System<Second>();
        host.System<Third>();
        host.Frame();
        Assert.Equal(["second", "third"], s_calls.Value);
        host.Frame();
        // In the second frame First takes part and runs ahead, because its order is the lowest.
        Assert.Equal(["second", "third", "first", "second", "third"], s_calls.Value);
    }
}
