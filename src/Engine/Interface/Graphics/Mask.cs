namespace Vantrel.Engine.Interface;

/// <summary>Hides what stands out of its box, and keeps the pointer from it.</summary>
public class Mask(string name = "") : RectTransform(name)
{
    private float _radius;

    public float Radius { get => _radius; set { _radius = value; Repaint(); } }

    protected internal override float? ClipRadius => _radius;
}
