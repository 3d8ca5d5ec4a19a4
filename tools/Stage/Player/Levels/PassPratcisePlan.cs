/*
 * Passes once to the player farthest from him, trying again until PassTo returns true.
 */
using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class PassPratcisePlan : LevelPlan
{
    private bool _hasPassed;

    public override void Begin() => _hasPassed = false;

    public override void Win()
    {
        if (_hasPassed || Age < 20) return;
        // His own distance is 0, so a team-mate standing anywhere else is preferred to himself.
        var mate = GameBase.Current.TeamA!.Players.MaxBy(player => Vector3.Distance(player!.Position, Me.Position))!;
        _hasPassed = Hands.PassTo(mate.Position);
    }

    /// <summary>Runs off with the ball.</summary>
    public override void Lose() => Hands.RunTo(new(0, 0, 60));
}
