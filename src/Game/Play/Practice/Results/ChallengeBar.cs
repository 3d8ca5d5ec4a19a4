/*
 * Draws a bar with three stars at equal distances and lets it fill up to the result of a run.
 * Setup turns ranks and result into a target between 0 and 1 and resets the animation. From then
 * on the inner component Filling moves _value towards that target, raises _rank as stars are
 * passed and asks for a repaint, while Paint only reads this state. One third of the bar stands
 * for one star, however far apart the thresholds are.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Progress towards three stars: what each of them requires and pays, the user's previous best, and the result of this run.</summary>
public sealed class ChallengeBar : RectTransform
{
    /// <summary>
    /// Marker 0 is the start of the bar, for a run that earned nothing; markers 1 to 3 are the
    /// stars.
    /// </summary>
    private const int Markers = 4;
    /// <summary>
    /// Starts is the pause in seconds before the bar fills. Bar is its height and also the least
    /// width of a filling. Nearly keeps a lost run visibly short of the first star.
    /// </summary>
    private const float Third = 1 / 3f, Starts = 0.5f, Bar = 24, Dim = 0.4f, Nearly = 0.8f;
    /// <summary>In a cup, the latest star is the largest. It grows slightly too large before it settles.</summary>
    private const float Grown = 1.5f, Overgrown = 1.7f, Pops = 0.125f, Settles = 0.0625f;

    private readonly string[] _thresholds = new string[Markers], _coins = new string[Markers];
    private bool _isDaily;
    private int _oldRank, _rank;
    private float _newValue, _value, _wait, _popped;

    public ChallengeBar() : base("stars")
    {
        (Height, Active) = (174, false);
        Add(new Filling(this));
    }

    /// <param name="result">Seconds, points, successes or attempts.</param>
    public void Setup(BaseChallengeDefinition def, GameType gameType, int oldRank, int newRank, int result, bool doubleRewards)
    {
        // The counter starts at its end, so the previous best is shown at rest and only newly
        // passed stars pop.
        _isDaily = gameType == GameType.DailyChallenge;
        (_oldRank, _rank, _value, _wait, _popped) = (oldRank, oldRank, 0, Starts, Pops + Settles);
        // Ranks count from 0 and markers from 1, hence i - 1. A missing rank leaves its text
        // empty.
        for (int i = 0; i < Markers; i++)
        {
            // A lost run earns nothing.
            (_thresholds[i], _coins[i]) = i == 0
                ? ("", "")
                : ($"{def.GetRank(i - 1)?.Threshold}", _isDaily ? $"{BaseChallengeDefinition.GetRankScore(def, i - 1) * (doubleRewards ? 2 : 1)}" : "");
        }
        // With thresholds of 100, 200 and 300, a result of 150 at rank 1 gives 1/3 + 0.5/3 = 0.5.
        // A lost run with 60 points gives 0.6/3 = 0.2, and one with 95 is held at 0.8/3. The last
        // case reads Ranks[newRank], so the definition needs three ranks.
        _newValue = newRank switch
        {
            // Too few points still show how many were missing.
            <= 0 => def.Type == LevelChallengeType.Score ? Math.Min(Nearly, Share(0, def.Ranks[0].Threshold, result)) * Third : 0,
            >= Markers - 1 => 1,
            _ => newRank * Third + Share(def.Ranks[newRank - 1].Threshold, def.Ranks[newRank].Threshold, result) * Third,
        };
        Active = true;
        Repaint();
    }

    /// <summary>Progress towards the next star; 0 if both stars have the same threshold.</summary>
    internal static float Share(float reached, float next, float result) => Geometry.InverseLerp(reached, next, result);

    /// <summary>
    /// The burst ring grows to a radius of 96, but the middle of the bar is only 54 below the top
    /// of the box.
    /// </summary>
    protected override float Overflow => 40;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        var bar = Area.Around(box.MidX, box.Top + 54, box.Width - 150, Bar);
        canvas.Well(bar, Bar / 2);
        // The previous best goes first and paler, so this run covers it as it grows.
        Fill(canvas, bar, _oldRank * Third, Palette.Coins.Alpha(0.35f));
        Fill(canvas, bar, _value, Palette.Coins);
        for (int i = 0; i < Markers; i++)
        {
            if (i == 0 && !_isDaily) continue;
            var (size, light) = Look(i);
            float x = bar.Left + bar.Width * i * Third;
            canvas.Disc(x, bar.MidY, 39 * size, Palette.Night);
            if (i == 0)
            {
                canvas.Icon(Icon.Close, x, bar.MidY, 36, Palette.TextFaint.Alpha(light));
            }
            else
            {
                using var star = Shapes.Star(x, bar.MidY, 33 * size);
                canvas.Fill(star, Palette.Coins.Alpha(light));
                if (!_isDaily)
                {
                    canvas.Text($"{i}", Area.Around(x, bar.MidY + 2, 60, 30 * size), Lettering.Figures.At(27 * size), Palette.Night, TextAlign.Center);
                }
            }
            // The text moves down by as much as the disc grows, so a large star does not cover it.
            canvas.Text(_thresholds[i], Area.Around(x, bar.Bottom + 45 + 39 * (size - 1), 150, 36),
                Lettering.Figures.At(28), Palette.Text.Alpha(light), TextAlign.Center);
            if (_coins[i].Length == 0) continue;
            canvas.Icon(Icon.Cup, x - 36, bar.Bottom + 81, 30, Accent.Daily.Light.Alpha(light));
            canvas.Text(_coins[i], Area.Around(x + 24, bar.Bottom + 81, 84, 30), Lettering.Figures.At(24), Accent.Daily.Light.Alpha(light));
        }
        PaintBurst(canvas, bar);
    }

    /// <summary>All stars earned so far are lit. In a cup, the latest one stands out.</summary>
    private (float Size, float Light) Look(int marker)
    {
        // In the daily challenge stars keep their size; one is lit if it was earned before or the
        // bar has reached it.
        if (_isDaily) return (1, marker <= _oldRank || IsPassed(marker) ? 1 : Dim);
        float pop = Math.Min(1, _popped / Pops), settled = Math.Clamp((_popped - Pops) / Settles, 0, 1);
        // The newest star grows from 1 to 1.7 in 0.125 s and settles at 1.5 in another 0.0625 s,
        // while the one before it shrinks back to 1.
        if (marker == _rank) return (float.Lerp(float.Lerp(1, Overgrown, pop), Grown, settled), float.Lerp(Dim, 1, pop));
        return (marker == _rank - 1 ? float.Lerp(Grown, 1, pop) : 1, marker < _rank ? 1 : Dim);
    }

    /// <summary>
    /// The tolerance absorbs rounding, since sums of thirds may end just below a marker. An empty
    /// bar passes nothing, not even marker 0.
    /// </summary>
    private bool IsPassed(int marker) => _value > 0 && _value >= marker * Third - 0.001f;

    private void PaintBurst(SKCanvas canvas, SKRect bar)
    {
        float t = _popped / (Pops + Settles);
        if (_rank > _oldRank && t < 1)
        {
            canvas.Ring(bar.Left + bar.Width * _rank * Third, bar.MidY, float.Lerp(39, 96, t), Palette.Coins.Alpha(1 - t), 9 * (1 - t) + 1);
        }
    }

    private static void Fill(SKCanvas canvas, SKRect bar, float share, SKColor color)
    {
        // A filling narrower than the bar is high could not hold its round ends.
        if (share > 0) canvas.Fill(bar.TakeLeft(Math.Max(Bar, bar.Width * share)), Bar / 2, color);
    }

    /// <summary>Also runs while the game is stopped.</summary>
    private sealed class Filling(ChallengeBar bar) : Component
    {
        protected override void OnFrame()
        {
            if ((bar._wait -= Time.UnscaledDelta) > 0) return;
            bool fills = bar._value < bar._newValue, pops = bar._popped < Pops + Settles;
            // The time to fill is 1 / Lerp(2, 0.75, target): about 0.63 s for one star and 1.33 s
            // for three. A short way thus takes less time, but not in proportion.
            if (fills) bar._value = Math.Min(bar._newValue, bar._value + Geometry.Lerp(2, 0.75f, bar._newValue) * bar._newValue * Time.UnscaledDelta);
            if (pops) bar._popped += Time.UnscaledDelta;
            // At most one star per frame. Resetting the counter starts its pop and keeps the
            // repaints coming after the bar is full.
            if (bar._rank < Markers - 1 && bar.IsPassed(bar._rank + 1)) (bar._rank, bar._popped) = (bar._rank + 1, 0);
            if (fills || pops) bar.Repaint();
        }
    }
}
