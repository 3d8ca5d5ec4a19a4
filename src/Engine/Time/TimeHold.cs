namespace Vantrel.Engine;

/// <summary>Keeps game time still until it is given back or its owner is gone.</summary>
public sealed class TimeHold : IDisposable
{
    private readonly Clock _clock;

    internal TimeHold(Clock clock, LiveObject owner) => (_clock, Owner) = (clock, owner);

    internal LiveObject Owner { get; }

    public void Dispose() => _clock.Release(this);
}
