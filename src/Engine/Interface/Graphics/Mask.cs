namespace Vantrel.Engine.Interface;

/// <summary>Hides everything outside its box and keeps the pointer away from it.</summary>
public class Mask(string name = "") : RectTransform(name)
{
    private float _radius;

    public float Radius { get => _radius; set { _radius = value; Repaint(); } }

    protected internal override float? ClipRadius => _radius;
}
