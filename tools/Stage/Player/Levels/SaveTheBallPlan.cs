using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

/// <summary>Passes to the next player when nothing will be in the way.</summary>
public sealed class SaveTheBallPlan : LevelPlan
{
    private const float PassSpeed = 22, TappedSpeed = 28, Press = 0.35f, WallSpeed = 5, BeamTurns = 40, Beam = 6, Room = 1.6f;

    private const int Patience = 50, Looks = 25;

    private int _waits, _holder;

    private static SoccerPlayer[] Chain => [.. PratciseGame.Instance!.TeamA!.Players.OfType<SoccerPlayer>()];

    public override void Begin() => (_waits, _holder) = (0, 0);

    public override void Win()
    {
        int holder = Array.FindIndex(Chain, player => player.HasBall);
        // Wait for the camera to reach the next pair.
        if (holder != _holder) (_holder, _waits) = (holder, Age + Looks);
        if (holder < 0 || holder == Chain.Length - 1) return;
        var next = Chain[holder + 1].Position;
        if (Age < _waits) return;
        // Turns to him first; after the pass he waits for the ball to leave.
        if (!IsFree(Ball.Position, next)) Hands.LetGo();
        else if (Hands.PassTo(next)) _waits = Age + Patience;
    }

    /// <summary>Predicts what will be in the ball's way as it travels.</summary>
    private bool IsFree(Vector3 from, Vector3 to)
    {
        float seconds = Vector3.Distance(from, to) / (Hands.Swipes ? TappedSpeed : PassSpeed);
        var beam = Ground.One("rotatingColliders");
        for (float share = 0; share <= 1; share += 0.04f)
        {
            float time = Press + share * seconds;
            var at = Vector3.Lerp(from, to, share);
            if (Zones("train").Any(row => IsNear(at - row.Object.WorldPosition - new Vector3(WallSpeed * time, 0, 0), row.Trigger!.Size.X / 2))) return false;
            if (IsNear(Vector3.Transform(at - beam.WorldPosition, Quaternion.Conjugate(Geometry.Yaw(BeamTurns * time) * beam.WorldRotation)), Beam))
            {
                return false;
            }
        }
        return true;
    }

    private static bool IsNear(Vector3 away, float half) => MathF.Abs(away.X) < half + Room && MathF.Abs(away.Z) < Room;

    /// <summary>Somewhere else.</summary>
    public override void Lose() => Hands.PassTo(Me.Position + new Vector3(-10, 0, -40));
}
