/*
 * Makes a single pass whose key is held longer the farther the place is, and taps the place
 * instead when HoldPass returns false.
 */
using System.Numerics;

namespace Vantrel.Stage.Player.Levels;

public sealed class PassCareer2Plan : LevelPlan
{
    private const float Softest = 28, FramesPerUnit = 1.1f;
    private bool _hasPassed;

    private static Vector3 Field => Zones("checkpoints").First(zone => zone.Object.Active).Object.WorldPosition;

    public override void Begin() => _hasPassed = false;

    public override void Win() => Pass(Field);

    /// <summary>Far too long.</summary>
    public override void Lose() => Pass(Field + new Vector3(0, 0, 22));

    private void Pass(Vector3 place)
    {
        if (_hasPassed || Age < 20) return;
        // Set before the pass is tried, so there is no second attempt.
        _hasPassed = true;
        // A place 48 away gives (48 - 28) * 1.1 = 22 frames; one nearer than 28 gets the minimum
        // of 2.
        if (!Hands.HoldPass(Math.Max(2, (int)((Vector3.Distance(place, Me.Position) - Softest) * FramesPerUnit)))) Hands.Tap(place);
    }
}
