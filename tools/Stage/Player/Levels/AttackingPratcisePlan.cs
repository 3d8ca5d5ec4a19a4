using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class AttackingPratcisePlan : LevelPlan
{
    private const float Free = 7, Pressed = 22, Wide = 30;

    private int _passed;

    public override void Begin() => _passed = -60;

    private static Team Others => GameBase.Current.TeamB!;

    /// <summary>Draws the defenders towards him and passes, or goes round them on the outside.</summary>
    public override void Win()
    {
        // The ball comes to a player who waits for it.
        if (Age < _passed + 60) return;
        if (!Me.HasBall)
        {
            Hands.RunTo(Ball.Position);
            return;
        }
        var area = Ground.One("pratciseCheckpoint").WorldPosition;
        var mate = GameBase.Current.TeamA!.Players.OfType<SoccerPlayer>().First(player => player != Me);
        if (Me.Position.X > area.X - 8 && MathF.Abs(Me.Position.Z) < 20) Hands.ShootAt(new(PitchSize.GoalLine, 2, 0), 0.75f);
        else if (Nearest(Me.Position) < Pressed && IsOpen(mate.Position) && Hands.PassTo(mate.Position)) _passed = Age;
        else Hands.RunTo(Me.Position.X > area.X - 20 ? area : new(area.X - 10, 0, Me.Position.Z > 0 ? Wide : -Wide));
    }

    private static float Nearest(Vector3 place) => Others.Players.Min(player => Vector3.Distance(player!.Position, place));

    /// <summary>There is nobody between him and that position.</summary>
    private static bool IsOpen(Vector3 place)
    {
        var way = place - Me.Position;
        return Others.Players.All(player =>
        {
            float share = Math.Clamp(Vector3.Dot(player!.Position - Me.Position, way) / way.LengthSquared(), 0, 1);
            return Vector3.Distance(player.Position, Me.Position + way * share) > Free;
        });
    }

    /// <summary>Over the touchline.</summary>
    public override void Lose() => Hands.RunTo(Me.Position + new Vector3(0, 0, 50));
}
