using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class PassCareer3Plan : LevelPlan
{
    private bool _hasPassed;

    public override void Begin() => _hasPassed = false;

    public override void Win()
    {
        if (!_hasPassed && Age > 20 && SlidingRows.AreOpen(Me.Position, Mate)) _hasPassed = Hands.PassTo(Mate);
    }

    public override void Lose()
    {
        if (!_hasPassed && Age > 20) _hasPassed = Hands.PassTo(Me.Position with { X = 35 });
    }

    private static Vector3 Mate => GameBase.Current.TeamA!.Players.OfType<SoccerPlayer>().First(player => player != Me).Position;
}
