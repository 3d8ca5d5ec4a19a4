using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// Small movements for anything that should attract attention: spinning, pulsing, fading and shaking. Nothing moves while its canvas is
/// hidden.
/// </summary>
public sealed class Effects : Component
{
    private const float FadeTime = 0.25f;

    private float _fadeTimer, _fadeFrom, _fadeTo = 1, _turnTimer, _pingPongStart;
    private bool _isFading, _isTurning, _isPulsing, _grows = true;
    private int _turns, _pulses;
    private Label? _text;

    /// <summary>By default, the nearest canvas above.</summary>
    public Canvas? MainCanvas { get; set; }
    /// <summary>The graphic that fades.</summary>
    public Graphic? Image { get; set; }
    public Animator? Animator { get; set; }
    /// <summary>Started together with the component.</summary>
    public EffectAnimations EffectAnimation { get; init; }

    /// <summary>Makes the object's text glow and fade endlessly.</summary>
    public bool AlphaPingPong { get; set; }
    public float AlphaFrom { get; set; } = 1;
    public float AlphaTo { get; set; } = 1.1f;
    /// <summary>Change of opacity per second.</summary>
    public float AlphaSpeed { get; set; } = 0.25f;

    public bool ScalePingPong { get; set; }
    public float ScaleFrom { get; set; } = 1;
    public float ScaleTo { get; set; } = 1.1f;
    public float ScaleSpeed { get; set; } = 0.25f;

    /// <summary>Makes the object spin endlessly.</summary>
    public bool RotationActive { get; set; }
    /// <summary>Degrees per frame, around the object's own axes.</summary>
    public Vector3 RotationSpeed { get; set; }

    /// <summary>Seconds between repeated movements.</summary>
    public (float From, float To) Timer { get; set; } = (4, 6);
    public string JumpTrigger { get; set; } = "jumping";
    public string ShakeTrigger { get; set; } = "shaking";
    public string ArrowTrigger { get; set; } = "arrow";

    /// <summary>The opacity last set by a fade.</summary>
    public float GetImageAlpha { get; private set; }

    // ---- Effects on request ----------------------------------------------------------------------------------------

    /// <param name="repeat">Whether to repeat it every few seconds, for as long as the object exists.</param>
    public void CallAnim(EffectAnimations effect, bool repeat)
    {
        string trigger = effect switch
        {
            EffectAnimations.Jumping => JumpTrigger,
            EffectAnimations.Shaking => ShakeTrigger,
            EffectAnimations.Arrow => ArrowTrigger,
            _ => "",
        };
        if (trigger.Length == 0) return;
        Animator?.Parameters.Fire(new TriggerParameter(trigger));
        if (repeat) StartRoutine(StartAnim(effect, ShowChance.Range(Timer.From, Timer.To)));
    }

    public IEnumerator<Wait> StartAnim(EffectAnimations effect, float delay)
    {
        yield return Wait.Seconds(delay);
        CallAnim(effect, true);
    }

    /// <param name="instant">Whether to end a fade that is in progress.</param>
    public void SetAlphaLerp(float alpha, bool instant)
    {
        if (instant) _isFading = false;
        if (Image != null) Image.Color = Image.Color.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255));
        GetImageAlpha = alpha;
    }

    public void AlphaLerp(float from, float to)
    {
        (_fadeFrom, _fadeTo, _fadeTimer) = (from, to, 0);
        _isFading = true;
    }

    /// <summary>Pulses a number of times.</summary>
    public void SetScale(int times)
    {
        _pulses = times;
        _isPulsing = true;
    }

    public void SetScalePingPong(bool active)
    {
        ScalePingPong = active;
        if (active) _pingPongStart = Time.Now;
    }

    /// <summary>Turns around a number of times, one second each, slowly at the start and end.</summary>
    public void RotationLerp(int times)
    {
        (_turns, _turnTimer) = (times, 0);
        _isTurning = true;
    }

    // ---- Steps -----------------------------------------------------------------------------------------------------

    protected override void OnCreated() => MainCanvas ??= Object.GetInParents<Canvas>();

    protected override void OnStart()
    {
        if (Animator != null && EffectAnimation != EffectAnimations.None)
        {
            CallAnim(EffectAnimation, EffectAnimation is EffectAnimations.Jumping or EffectAnimations.Shaking);
        }
        if (AlphaPingPong) _text = Get<Label>();
    }

    protected override void OnLateFrame()
    {
        if (MainCanvas is { Enabled: false }) return;
        if (RotationActive) Object.Rotation = Quaternion.Normalize(Object.Rotation * Geometry.FromAngles(RotationSpeed));
        if (_isTurning && _turns > 0) Turn();
        if (ScalePingPong) SetSize(ScaleFrom + Geometry.PingPong((Time.Now - _pingPongStart) * ScaleSpeed, ScaleTo - ScaleFrom));
        if (_isPulsing && _pulses > 0) Pulse();
        if (AlphaPingPong && _text != null)
        {
            float alpha = AlphaFrom + Geometry.PingPong(Time.Now * AlphaSpeed, AlphaTo - AlphaFrom);
            _text.Color = _text.Color.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255));
        }
        if (_isFading) Fade();
    }

    private void Turn()
    {
        _turnTimer += Time.Delta / _turns;
        Object.WorldRotation = Geometry.FromAngles(new(0, 0, Geometry.SmoothStep(0, _turns * 360, _turnTimer)));
        if (_turnTimer < 1) return;
        _isTurning = false;
        _turnTimer = 0;
    }

    /// <summary>Starts from the object's current size. The last pulse ends at exactly its full size.</summary>
    private void Pulse()
    {
        float size = Object.Scale.X;
        if (_grows)
        {
            if (size < ScaleTo) SetSize(size + Time.Delta * ScaleSpeed);
            else _grows = false;
            return;
        }
        if (size > ScaleFrom)
        {
            SetSize(size - Time.Delta * ScaleSpeed);
            return;
        }
        _grows = true;
        if (--_pulses > 0) return;
        _isPulsing = false;
        SetSize(1);
    }

    private void Fade()
    {
        _fadeTimer = Math.Min(1, _fadeTimer + Time.Delta / FadeTime);
        if (_fadeTimer >= 1) _isFading = false;
        SetAlphaLerp(Geometry.Lerp(_fadeFrom, _fadeTo, _fadeTimer), false);
    }

    private void SetSize(float size) => Object.Scale = new(size, size, 1);
}
