namespace Vantrel.Engine;

/// <summary>Stops game time until it is disposed or its owner is destroyed.</summary>
public sealed class TimeHold : IDisposable
{
    private readonly Clock _clock;

    internal TimeHold(Clock clock, LiveObject owner) => (_clock, Owner) = (clock, owner);

    internal LiveObject Owner { get; }

    public void Dispose() => _clock.Release(this);
}
