using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale.Audio;

namespace Vantrel.Kickvale;

/// <summary>
/// Makes one crate in a stack glow. When it is struck, it floats for a second, pulses faster and faster, turns from green to red and draws
/// in light. Then it is ready to explode.
/// </summary>
public sealed class GlowingCrate : Component
{
    private const float Charges = 1, Fastest = 5, Swing = 0.4f, Weakest = 0.3f, Trembles = 0.2f, LightReach = 8, LightLife = 0.3f, Halo = 0.4f;
    private const int Lights = 5;

    private readonly ParticleSystem _light = new(new() { MaxCount = 150, Lifetime = new(LightLife), Gravity = 0, Glows = true });
    private MeshRenderer? _look;
    private Vector3 _place;
    private float _charged, _pulse;

    public Target Crate { get; private set; } = null!;
    /// <summary>Whether it has been struck but hasn't exploded yet.</summary>
    public bool IsCharging { get; private set; }

    protected override void OnCreated()
    {
        Object.Add(_light);
        SoundBook.MakeWhereHeard("CrateCharge", "CrateBlast");
    }

    /// <summary>Makes this crate glow. It hasn't been struck yet.</summary>
    public void Choose(Target crate)
    {
        Darken();
        (Crate, _look) = (crate, crate.Object.GetInChildren<MeshRenderer>());
        if (_look != null) PracticeProps.LetGlow(_look, true);
    }

    public void Strike()
    {
        (IsCharging, _place, Crate.IsHeld) = (true, Crate.Object.WorldPosition, true);
        AudioManager.Instance?.PlaySoundOfType(SoundType.CrateCharge, 0);
    }

    /// <summary>Charges it for one frame. Returns whether it explodes now; it is then an ordinary crate again.</summary>
    public bool Charge()
    {
        _charged += Time.Delta / Charges;
        Crate.Object.WorldPosition = _place + Anywhere() * Trembles * _charged;
        DrawIn(_place - Vector3.UnitX * 2);
        if (_charged < 1) return false;
        Crate.IsHeld = false;
        Darken();
        return true;
    }

    /// <summary>Light comes in from all sides and forms a growing halo.</summary>
    private void DrawIn(Vector3 middle)
    {
        var color = SKColors.Lime.Mix(SKColors.Red, _charged);
        _light.Style.Color = color.Alpha(Halo);
        _light.Emit(middle, Vector3.Zero, float.Lerp(5, 18, _charged));
        _light.Style.Color = color.Lighter(0.5f);
        for (int i = 0; i < Lights; i++)
        {
            var away = Vector3.Normalize(Anywhere()) * LightReach * new Vector3(0.3f, 1, 1);
            _light.Emit(middle + away, -away / LightLife, ShowChance.Range(1, 2f));
        }
    }

    private static Vector3 Anywhere() => new(ShowChance.Range(-1f, 1f), ShowChance.Range(-1f, 1f), ShowChance.Range(-1f, 1f));

    private void Darken()
    {
        if (_look != null) PracticeProps.LetGlow(_look, false);
        (_look, IsCharging, _charged) = (null, false, 0);
    }

    protected override void OnFrame()
    {
        _pulse += Time.Delta * float.Lerp(1, Fastest, _charged);
        _look?.Values.Set("_Color", Vector4.Lerp(Gradient.ToVector(SKColors.Lime), Gradient.ToVector(SKColors.Red), _charged));
        _look?.Values.Set("_GlowPower", Geometry.PingPong(_pulse, Swing) + Weakest);
    }
}
