/*
 * Paints a level number on a shield and repaints when the level is set.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

public sealed class LevelShield : Graphic
{
    private int _level;

    public LevelShield(int level, float size = 93) : base("level")
    {
        _level = level;
        Width = Height = size;
    }

    public int Level { get => _level; set { _level = value; Repaint(); } }

    /// <summary>
    /// Grows with the shield: 23.25 at the default size of 93.
    /// </summary>
    protected override float Overflow => Width / 4;
    protected override void Paint(SKCanvas canvas, SKRect box) => canvas.LevelShield(box, $"{_level}");
}
