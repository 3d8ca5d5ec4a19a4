namespace Vantrel.Kickvale;

/// <summary>The run-up of a kicker to a resting ball.</summary>
public static class RunUp
{
    /// <summary>
    /// In a corner of the pitch there is no room for the full run-up, and in levels the camera is too close, so he starts at this fraction of the
    /// animation.
    /// </summary>
    public const float Short = 0.41f;
    /// <summary>The same for a goal kick, which would take too long with the full run-up. Any closer, he would hide the ball from the camera.</summary>
    public const float AtGoalKick = 0.25f;

    /// <summary>How far from the ball he starts, in units.</summary>
    /// <param name="from">The fraction of the animation that he skips.</param>
    public static float Length(float from = 0)
    {
        var clip = BodyClips.Get("run_up");
        float start = from * clip.Seconds;
        // While he goes over from standing to running, he only covers half of the way.
        float skipped = (clip.WayAt(start).Z + clip.WayAt(start + BaseLayer.Blend).Z) / 2;
        return (clip.Touch!.Value.Place.Z - skipped) * BodyPose.UnitsPerMetre;
    }
}
