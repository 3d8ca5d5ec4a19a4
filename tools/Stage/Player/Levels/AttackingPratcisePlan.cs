using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class AttackingPratcisePlan : LevelPlan
{

    private int _passed;

    /// <summary>A click passes at once; with a button he has to turn first.</summary>
    private static float Close => Game.Swipe ? 11 : 20;

    public override void Begin() => _passed = -60;

    private static Team Others => GameBase.Current.TeamB!;

    public override void Win()
    {
        // The ball comes to whoever waits for it.
        if (Age < _passed + 60) return;
        if (!Me.HasBall)
        {
            Hands.RunTo(Ball.Position);
            return;
        }
        var area = Ground.One("pratciseCheckpoint").WorldPosition;
        var mate = GameBase.Current.TeamA!.Players.OfType<SoccerPlayer>().First(player => player != Me);
        float near = Nearest(Me.Position);
        if (Me.Position.X > area.X - 8) Hands.ShootAt(new(PitchSize.GoalLine, 2, 0), 0.75f);
        else if (near < Close && Nearest(mate.Position) > near && Hands.PassTo(mate.Position)) _passed = Age;
        else Hands.RunTo(area with { Z = Me.Position.Z > 0 ? 15 : -15 });
    }

    private static float Nearest(Vector3 place) => Others.Players.Min(player => Vector3.Distance(player!.Position, place));

    /// <summary>Over the touch line.</summary>
    public override void Lose() => Hands.RunTo(Me.Position + new Vector3(0, 0, 50));
}
