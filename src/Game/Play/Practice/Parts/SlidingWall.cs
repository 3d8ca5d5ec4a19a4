using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// A row of dummies that slides along the pitch. Once it passes the end, it reappears at the other one with a different number of dummies.
/// </summary>
public sealed class SlidingWall(PratciseCheckpoint row) : Component
{
    private const int Fewest = 3, Most = 6;

    public float Speed { get; init; } = 5;
    public float End { get; init; } = 50;
    public bool FacesDown { get; set; } = true;

    /// <summary>Half of its length.</summary>
    public float Half => (row.PanaciActive + 1) * PracticeProps.DummyStep / 2;

    /// <summary>Whether it will be in the middle of the pitch at any time between these two, in seconds from now.</summary>
    public bool Blocks(float from, float to)
    {
        float at = Object.WorldPosition.X;
        return at + Speed * from < Half && at + Speed * to > -Half;
    }

    public void Refill() => row.SetPanaci(Chance.Range(Fewest, Most + 1), FacesDown);

    protected override void OnPhysicsStep()
    {
        if (PratciseGame.Instance?.Data is { IsDecided: true }) return;
        var place = Object.WorldPosition;
        place.X += Speed * Time.Delta;
        if (place.X > End)
        {
            Refill();
            place.X = -place.X;
        }
        Object.WorldPosition = place;
    }
}
