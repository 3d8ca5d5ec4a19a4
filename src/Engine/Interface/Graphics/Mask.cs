namespace Vantrel.Engine.Interface;

/// <summary>Hides what stands out of its box, and keeps the pointer from it.</summary>
public class Mask(string name = "") : RectTransform(name)
{
    private bool _enabled = true;
    private float _radius;

    public bool Enabled { get => _enabled; set { _enabled = value; Repaint(); } }
    public float Radius { get => _radius; set { _radius = value; Repaint(); } }

    protected internal override float? ClipRadius => _enabled ? _radius : null;
}
