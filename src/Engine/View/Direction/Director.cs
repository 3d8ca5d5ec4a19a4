namespace Vantrel.Engine.View;

/// <summary>Plays sequences: activates the camera of each shot and calls each cue once.</summary>
public sealed class Director : Component
{
    private Sequence? _sequence;
    private float _time;
    private int _shot, _cue;

    /// <summary>Raised when a sequence has reached its end, but not when it is stopped.</summary>
    public Signal Finished { get; } = new();
    public bool IsPlaying => _sequence != null;

    public void Play(Sequence sequence)
    {
        Stop();
        (_sequence, _time, _shot, _cue) = (sequence, 0, -1, 0);
        Show();
    }

    public void Stop()
    {
        TurnOff();
        _sequence = null;
    }

    protected internal override void OnDisabled() => Stop();

    protected internal override void OnFrame()
    {
        if (_sequence == null) return;
        _time += Time.Delta;
        Show();
    }

    private void Show()
    {
        var playing = _sequence!;
        while (_shot + 1 < playing.Shots.Count && playing.Shots[_shot + 1].From <= _time)
        {
            TurnOff();
            playing.Shots[++_shot].Camera.Active = true;
        }
        // A cue may stop the sequence or play another one.
        while (_sequence == playing && _cue < playing.Cues.Count && playing.Cues[_cue].At <= _time) playing.Cues[_cue++].Call();
        if (_sequence != playing || _time < playing.Length) return;
        Stop();
        Finished.Raise();
    }

    private void TurnOff()
    {
        if (_sequence != null && _shot >= 0 && _shot < _sequence.Shots.Count) _sequence.Shots[_shot].Camera.Active = false;
    }
}
