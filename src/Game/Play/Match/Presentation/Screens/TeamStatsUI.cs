/*
 * Shows three ratings side by side, each in a cell that paints its own label and number. SetStats
 * hands every cell its value, and the cell then asks to be repainted; until the first call, the
 * cells show 0.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Strength of a team in attack, midfield and defence.</summary>
public sealed class TeamStatsUI : Row
{
    private readonly TeamStat _attack = new("label_attack_short"), _midfield = new("label_midfield_short"), _defense = new("label_defence_short");

    public TeamStatsUI() : base("ratings")
    {
        Spacing = 6;
        Height = 54;
        Children = [_attack, _midfield, _defense];
    }

    public void SetStats(TeamAttributes stats)
    {
        _attack.SetValue(stats.Attack);
        _midfield.SetValue(stats.Midfield);
        _defense.SetValue(stats.Defense);
    }

    private sealed class TeamStat : RectTransform
    {
        private readonly string _key;
        private int _value;

        /// <summary>
        /// The cells have the same Grow, so none is favoured when the row shares out its width.
        /// </summary>
        public TeamStat(string key) : base("rating")
        {
            (_key, Grow) = (key, 1);
        }

        public void SetValue(int value)
        {
            _value = value;
            Repaint();
        }

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            canvas.Fill(box, 10, Palette.Night.Alpha(0.38f));
            var inner = box.Inset(7, 0);
            // The label is looked up by its key at each painting. It leaves out 39 units on the
            // right, where the number is aligned.
            canvas.Text(Loc.Get(_key), inner.CutRight(39), Lettering.Label.At(16) with { Tracking = 0 }, Palette.TextSoft);
            canvas.Text($"{_value}", inner, Lettering.Figures.At(28) with { Weight = FontWeight.Bold }, Palette.Text, TextAlign.Right);
        }
    }
}
