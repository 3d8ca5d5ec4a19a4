using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class BagoCareerPlan : LevelPlan
{
    private const float Before = 30, Outside = 1.1f;
    private SoccerPlayer? _passed;
    private int _since;

    private static SoccerPlayer[] Ring => [.. GameBase.Current.TeamA!.Players.OfType<SoccerPlayer>()];

    public override void Begin() => (_passed, _since) = (null, 0);

    /// <summary>Through the gate if it is open for him; otherwise round the ring to a team-mate for whom it is.</summary>
    public override void Win() => Play(wins: true);

    /// <summary>Straight into the side of the gate.</summary>
    public override void Lose() => Play(wins: false);

    private void Play(bool wins)
    {
        if (Age < 20 || !Me.HasBall)
        {
            _since = Age;
            return;
        }
        if (_passed == Me && Age - _since < 90 || Age - _since < 12 + 2 * Skill.Late) return;
        var ring = Ring;
        int at = Array.IndexOf(ring, Me);
        float gate = Geometry.YawOf(Ground.One("gateTr").Forward), way = Geometry.YawOf(Me.Position);
        float beside = Geometry.AngleBetween(gate, way);
        var mate = MathF.Abs(beside) < Before == wins ? ring[(at + 4) % 8] : Nearer(ring[(at + 1) % 8], ring[(at + 7) % 8], gate);
        // From the ring, a neighbour is between two of the directions available to keys: the outer one means him.
        if (Hands.PassTo(mate.Position * Outside)) (_passed, _since) = (Me, Age);
    }

    private static SoccerPlayer Nearer(SoccerPlayer one, SoccerPlayer other, float gate) =>
        MathF.Abs(Geometry.AngleBetween(gate, Geometry.YawOf(one.Position))) < MathF.Abs(Geometry.AngleBetween(gate, Geometry.YawOf(other.Position)))
            ? one
            : other;
}
