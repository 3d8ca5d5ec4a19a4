/*
 * Passes to the team-mate once, timed so that the gate is predicted to be near Z 0 when the ball
 * comes.
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class PassCareer1Plan : LevelPlan
{
    private const float Lead = 0.9f, Room = 3.5f;
    private bool _hasPassed;
    private float _before;
    private int _looked;

    private static PratciseCheckpoint Gate => Zones("gateCp")[0];
    private static SoccerPlayer Mate => GameBase.Current.TeamA!.Players.OfType<SoccerPlayer>().First(player => player != Me);

    /// <summary>
    /// Starting from the gate's present place keeps the first speed from showing a false jump.
    /// </summary>
    public override void Begin() => (_hasPassed, _before, _looked) = (false, Gate.Object.WorldPosition.Z, 0);

    /// <summary>Waits until the gate will block the ball.</summary>
    public override void Win()
    {
        // Speed per second at 60 frames: 0.5 units in 3 frames gives 10. Max avoids dividing by
        // zero when Age has not advanced.
        float gate = Gate.Object.WorldPosition.Z, speed = (gate - _before) * 60 / Math.Max(1, Age - _looked);
        (_before, _looked) = (gate, Age);
        // A gate at -9 with speed 10 is predicted at 0 after 0.9 seconds, within 3.5, so he
        // passes. If PassTo returns false, the next call tries again.
        if (!_hasPassed && Age > 20 && MathF.Abs(gate + speed * Lead) < Room) _hasPassed = Hands.PassTo(Mate.Position);
    }

    /// <summary>Kicks it anywhere else.</summary>
    public override void Lose()
    {
        if (!_hasPassed && Age > 20) _hasPassed = Hands.PassTo(Me.Position with { Z = 28 });
    }
}
