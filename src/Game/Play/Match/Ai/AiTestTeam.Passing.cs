using System.Numerics;

namespace Vantrel.Kickvale;

// Where a pass to each team-mate should land, and whether he gets there before his marker.
public sealed partial class AiTestTeam
{
    // Seconds that any pass takes, plus seconds per unit of its length. Players run eleven units per second.
    private const float ShortestFlight = 0.15f, FlightPerUnit = 0.027f, Pace = 11, Reach = 2;
    private const int Directions = 8, Through = 3;
    private const float ThroughAngle = 0.5f;

    /// <summary>Searches around a team-mate for a spot that he reaches in time and no opponent does.</summary>
    private void PlanPass(AiTestPlayer carrier, AiTestPlayer mate)
    {
        var best = mate.Position;
        float most = Freedom(carrier.Position, mate.Position, mate.Position);
        for (int i = 0; i < Directions + Through; i++)
        {
            // Around him, and further ahead into his run.
            var (sin, cos) = i < Directions ? MathF.SinCos(i * MathF.Tau / Directions) : MathF.SinCos((i - Directions - 1) * ThroughAngle);
            float lead = i < Directions ? PassLead : Skill.ThroughLead;
            var way = new Vector3(cos, 0, sin) * (IsLeft ? lead : -lead);
            if (!Stadium.Instance!.IsInsideField(mate.Position + way, out _)) continue;
            float free = Freedom(carrier.Position, mate.Position, mate.Position + way) + Skill.AheadBonus * cos * lead;
            if (free > most) (best, most) = (mate.Position + way, free);
        }
        mate.ExpectPass(best, most);
    }

    /// <summary>Seconds from when the team-mate has the ball there until an opponent could reach it.</summary>
    private float Freedom(Vector3 from, Vector3 mate, Vector3 spot)
    {
        float flight = ShortestFlight + FlightPerUnit * Vector3.Distance(from, spot);
        float his = Math.Max(flight, Vector3.Distance(mate, spot) / Pace), theirs = MostFreedom + his;
        foreach (var enemy in Others!._players)
        {
            theirs = Math.Min(theirs, (Vector3.Distance(enemy.ParentPlayer.Position, spot) - Reach) / Pace);
        }
        return theirs - his;
    }
}
