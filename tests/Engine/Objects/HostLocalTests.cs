/*
 * Has eight threads ask one host for the same value or system at once and checks that they share a
 * single instance.
 */
using Vantrel.Engine;

namespace Vantrel.Tests.Engine.Objects;

public class HostLocalTests
{
    [Fact]
    public async Task All_threads_of_a_host_find_the_same_value()
    {
        // Threads can only collide at the first access, so each round takes a new host and a new
        // local.
        for (int round = 0; round < 50; round++)
        {
            using var host = new Host();
            var local = new HostLocal<object>(() => new());
            object[] found = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => host.RunInBackground(() => local.Value)));
            Assert.Single(found.Distinct());
        }
    }

    [Fact]
    public async Task All_threads_of_a_host_find_the_same_system()
    {
        using var host = new Host();
        var found = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => Task.Factory.StartNew(host.System<Slow>, TaskCreationOptions.LongRunning)));
        Assert.Single(found.Distinct());
    }

    private sealed class Slow : HostSystem
    {
        /// <summary>
        /// Keeps the construction going long enough for the other threads to ask meanwhile.
        /// </summary>
        public Slow() => Thread.Sleep(20);
    }
}
