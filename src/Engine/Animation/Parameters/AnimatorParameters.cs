namespace Vantrel.Engine.Animation;

/// <summary>The parameter values of one animator. A parameter that was never set is 0, false or not triggered.</summary>
public sealed class AnimatorParameters
{
    private float[] _values = new float[32];
    private int[] _takenBy = new int[32];

    public float this[FloatParameter parameter] { get => Read(parameter); set => Write(parameter, value); }
    public int this[IntParameter parameter] { get => (int)Read(parameter); set => Write(parameter, value); }
    public bool this[BoolParameter parameter] { get => Read(parameter) != 0; set => Write(parameter, value ? 1 : 0); }

    /// <summary>Moves towards a value over game time; most of the distance is covered within the damping time.</summary>
    public void Damp(FloatParameter parameter, float target, float seconds)
    {
        float value = Read(parameter), share = seconds <= 0 ? 1 : 1 - MathF.Exp(-Time.Delta / seconds);
        Write(parameter, value + (target - value) * share);
    }

    public void Fire(TriggerParameter trigger) => Write(trigger, 1);
    public void Reset(TriggerParameter trigger) => Write(trigger, 0);
    public bool IsFired(TriggerParameter trigger) => Read(trigger) != 0;

    internal float Read(AnimatorParameter parameter) => parameter.Place < _values.Length ? _values[parameter.Place] : 0;

    internal void Write(AnimatorParameter parameter, float value)
    {
        int place = parameter.Place;
        if (place >= _values.Length)
        {
            Array.Resize(ref _values, Math.Max(place + 1, _values.Length * 2));
            Array.Resize(ref _takenBy, _values.Length);
        }
        _values[place] = value;
        _takenBy[place] = 0;
    }

    internal bool IsTaken(AnimatorParameter trigger, int layer) => (_takenBy[trigger.Place] & 1 << layer) != 0;
    internal void Take(AnimatorParameter trigger, int layer) => _takenBy[trigger.Place] |= 1 << layer;

    internal void ResetAll(IReadOnlyList<TriggerParameter> triggers)
    {
        for (int i = 0; i < triggers.Count; i++) Write(triggers[i], 0);
    }

    /// <summary>Resets the triggers that a layer has consumed since the last call.</summary>
    internal void EndTaken(IReadOnlyList<TriggerParameter> triggers)
    {
        for (int i = 0; i < triggers.Count; i++)
        {
            int place = triggers[i].Place;
            if (place < _values.Length && _takenBy[place] != 0) Write(triggers[i], 0);
        }
    }
}
