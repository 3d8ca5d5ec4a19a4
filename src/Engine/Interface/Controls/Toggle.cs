/*
 * Holds an on/off state that Activate flips: setting IsOn raises Changed at once, while MoveOn
 * brings Turned after it step by step.
 */
namespace Vantrel.Engine.Interface;

/// <summary>A control that is either on or off.</summary>
public abstract class Toggle : Control
{
    private const float SwitchTime = 0.12f;
    private bool _isOn;

    protected Toggle(string name = "") : base(name) { }

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value) return;
            _isOn = value;
            Stir();
            Changed.Raise(value);
        }
    }

    public Signal<bool> Changed { get; } = new();
    /// <summary>How far the switch has moved, 0 to 1.</summary>
    public float Turned { get; private set; }

    protected internal override void Activate() => IsOn = !IsOn;

    protected override bool MoveOn(float delta)
    {
        // A full switch takes 0.12 seconds, so a delta of 0.03 moves it by a quarter.
        float turned = Geometry.MoveTowards(Turned, _isOn ? 1 : 0, delta / SwitchTime);
        if (turned == Turned) return false;
        Turned = turned;
        return true;
    }
}
