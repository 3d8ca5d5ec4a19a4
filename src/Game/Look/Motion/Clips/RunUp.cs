namespace Vantrel.Kickvale;

/// <summary>The way of a kicker to a ball that lies still.</summary>
public static class RunUp
{
    /// <summary>In a corner of the pitch there is no room for all of it: he begins when so much of his movement is over.</summary>
    public const float FromCorner = 0.41f;

    /// <summary>How far before the ball he stands, in units.</summary>
    /// <param name="from">The share of the movement that he leaves out.</param>
    public static float Length(float from = 0)
    {
        var clip = BodyClips.Get("run_up");
        return (clip.Touch!.Value.Place.Z - clip.WayAt(from * clip.Seconds).Z) * BodyPose.UnitsPerMetre;
    }
}
