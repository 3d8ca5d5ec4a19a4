using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>An element that draws something in its own colour.</summary>
public abstract class Graphic : RectTransform
{
    private bool _enabled = true;
    private SKColor _color = SKColors.White;

    protected Graphic(string name = "") : base(name) { }

    /// <summary>Shows or hides the graphic itself; its children stay visible.</summary>
    public bool Enabled { get => _enabled; set { if (_enabled != value) { _enabled = value; Repaint(); } } }

    public SKColor Color { get => _color; set { if (_color != value) { _color = value; Repaint(); } } }
}
