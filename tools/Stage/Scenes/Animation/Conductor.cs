/*
 * Drives the parameters of the Animator on the same object, first from the looping routine Show
 * and, from the first key press on, from the keyboard through Steer. Both set _speed only as a
 * goal, which OnFrame approaches smoothly each frame, while waving, kicks and falls go straight to
 * the parameters.
 */
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using static Vantrel.Stage.Scenes.Animation.BoxManMotion;

namespace Vantrel.Stage.Scenes.Animation;

/// <summary>Demonstrates the figure's moves until a key is pressed.</summary>
internal sealed class Conductor : Component
{
    private AnimatorParameters _parameters = null!;
    private float _speed;
    private bool _isSteered;

    protected override void OnCreated() => _parameters = Object.Need<Animator>().Parameters;
    protected override void OnStart() => StartRoutine(Show());

    protected override void OnFrame()
    {
        if (Input.AnyPressed)
        {
            // Stays set, so the show does not return. Steer runs in this same frame, so the first
            // key already acts.
            _isSteered = true;
            StopAll();
        }
        if (_isSteered) Steer();
        _parameters.Damp(Speed, _speed, 0.2f);
    }

    private void Steer()
    {
        _speed = Input.IsDown(Key.Right) ? Input.IsDown(Key.Shift) ? 1 : 0.4f : 0;
        _parameters[Waving] = Input.IsDown(Key.W);
        if (Input.IsPressed(Key.Space)) _parameters.Fire(Kick);
        if (Input.IsPressed(Key.F)) _parameters.Fire(Fall);
    }

    private IEnumerator<Wait> Show()
    {
        // One pass takes 12.5 seconds and ends with speed 0 and no waving, the state the next pass
        // starts from.
        while (true)
        {
            yield return Wait.Seconds(1);
            _parameters.Fire(Kick);
            yield return Wait.Seconds(1.5f);
            _speed = 0.1f;
            yield return Wait.Seconds(2);
            _parameters[Waving] = true;
            yield return Wait.Seconds(1.5f);
            _speed = 1;
            yield return Wait.Seconds(2.5f);
            _parameters[Waving] = false;
            yield return Wait.Seconds(1);
            _parameters.Fire(Fall);
            _speed = 0;
            yield return Wait.Seconds(3);
        }
    }
}
