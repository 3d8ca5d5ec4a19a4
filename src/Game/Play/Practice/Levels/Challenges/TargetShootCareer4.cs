/*
 * Judges shots at a goal whose Zones are indexed row by row, four to a row. StandUp lights them
 * only for a new run, so cleared zones stay cleared between shots.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The goal is a grid of zones, and a hit also clears the neighbouring ones.</summary>
internal sealed class TargetShootCareer4 : GoalZones
{
    private const int Columns = 4;

    protected override void StandUp(bool first)
    {
        if (!first) return;
        foreach (var zone in Zones)
        {
            zone.IntData = Live;
            zone.WhiteColors();
        }
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || !IsBall(soccerPlayer) || checkpoint.IntData != Live) return;
        int hit = Array.IndexOf(Zones, checkpoint);
        for (int i = 0; i < Zones.Length; i++)
        {
            // A hit on zone 5 (row 1, column 1) clears 1, 4, 5, 6 and 9. A hit on 4 leaves 3
            // alone, as their columns differ by 3.
            if (Zones[i].IntData != Live || Math.Abs(i % Columns - hit % Columns) + Math.Abs(i / Columns - hit / Columns) > 1) continue;
            Zones[i].IntData = Out;
            Zones[i].GreenColors(false);
        }
        Hit(checkpoint.Object.WorldPosition, 1);
        if (IsCleared) Success();
    }
}
