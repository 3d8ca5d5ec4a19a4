/*
 * Gives each of three lists of lights its own shelf, which has at most one light twinkling at a
 * time. An idle shelf tries its luck every frame; a busy one first finishes growing and shrinking
 * its light.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A single light on each trophy shelf that twinkles from time to time.</summary>
public sealed class TrophyLights : Component
{
    private const float Pace = 2, Largest = 0.2f;
    /// <summary>
    /// About 2 in 500 per frame, so at 60 frames a second a shelf is dark for some 4 seconds on
    /// average.
    /// </summary>
    private const int Chances = 500, Lucky = 2;

    private sealed class Shelf(IReadOnlyList<GameObject> lights)
    {
        private GameObject? _lit;
        private float _time;
        private bool _grows = true;

        public void Twinkle()
        {
            if (_lit == null)
            {
                if (lights.Count > 0 && ShowChance.Range(0, Chances) < Lucky) _lit = ShowChance.Pick(lights);
                return;
            }
            // Half a second each way at a pace of 2. The clamp ends on exactly 1 and 0, which the
            // comparisons below rely on.
            _time = Math.Clamp(_time + (_grows ? Pace : -Pace) * Time.Delta, 0, 1);
            _lit.Scale = new Vector3(new Vector2(_time * Largest), 1);
            if (_time == 1) _grows = false;
            if (_time > 0 || _grows) return;
            (_lit, _grows) = (null, true);
        }
    }

    private readonly Shelf[] _shelves;

    public TrophyLights(IReadOnlyList<GameObject> leagueLights, IReadOnlyList<GameObject> tournamentLights, IReadOnlyList<GameObject> practiceLights) =>
        _shelves = [new(leagueLights), new(tournamentLights), new(practiceLights)];

    protected override void OnFrame()
    {
        foreach (var shelf in _shelves) shelf.Twinkle();
    }
}
