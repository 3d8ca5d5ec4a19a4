/*
 * Simulates particles on the CPU and draws them as instances of one shared square. Each frame,
 * OnFrame first ages and moves the living, then lets Spawn create what the burst and rate call
 * for. Before a rendering, BeforeDrawing writes the living into a data picture that the shader
 * reads, and sets the number of instances. Play and Stop only switch the spawning, so particles
 * already in flight live on through both.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Physics;

namespace Vantrel.Engine.View;

/// <summary>Many small images that fly, change colour and disappear. It only plays when told to.</summary>
public sealed class ParticleSystem : MeshRenderer
{
    private const int Numbers = 3, DotSize = 64;

    private struct Particle
    {
        public Vector3 Place, Speed;
        public Vector4 Color;
        /// <summary>
        /// Age and Life are in seconds, Turn and Spin in radians.
        /// </summary>
        public float Age, Life, Size, Turn, Spin;
    }

    private static readonly Mesh s_card = Mesh.Of<Vector2>([new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)],
        [0, 1, 2, 0, 2, 3], new VertexPart(0, 2, NumberFormat.Float, 0));
    private static readonly Lazy<Texture> s_dot = new(() => Texture.Paint(DotSize, DotSize, static canvas =>
    {
        const float half = DotSize / 2f;
        using var shader = SKShader.CreateRadialGradient(new(half, half), half, [SKColors.White, SKColors.White.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(0, 0, DotSize, DotSize, paint);
    }));

    /// <summary>
    /// The living fill the first LiveCount places in no particular order; whatever lies behind them
    /// is left over and gets overwritten.
    /// </summary>
    private readonly Particle[] _particles;
    private readonly Texture _data;
    /// <summary>
    /// _round is the time within the cycle, negative during the delay; _owed is the fraction of a
    /// particle carried over to the next frame.
    /// </summary>
    private float _round, _owed;
    private bool _hasBurst;

    [SetsRequiredMembers]
    public ParticleSystem(ParticleStyle style)
    {
        Style = style;
        _particles = new Particle[style.MaxCount];
        _data = Texture.Data(Numbers, style.MaxCount);
        Mesh = s_card;
        Material = new("View/particle") { Blend = style.Glows ? Blend.Glowing : Blend.Transparent, TwoSided = true };
        Material.Values.Set("picture", style.Texture ?? s_dot.Value);
        Material.Values.Set("particles", _data);
        Instances = 0;
    }

    public ParticleStyle Style { get; }
    public int LiveCount { get; private set; }
    /// <summary>Whether more particles are being created or will be.</summary>
    public bool IsPlaying { get; private set; }
    /// <summary>Raised when the last particle of the last cycle has disappeared.</summary>
    public Signal Stopped { get; } = new();

    public void Play()
    {
        (IsPlaying, _round, _owed, _hasBurst) = (true, -Style.Delay, 0, false);
    }

    /// <summary>Creates no more particles; existing ones stay until the end of their lives.</summary>
    public void Stop() => IsPlaying = false;

    public void Clear() => LiveCount = 0;

    /// <summary>Creates some particles immediately, whether it is playing or not.</summary>
    public void Emit(int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            // The direction is relative to the emitter, so it takes on the object's rotation and
            // scale but not its position.
            var way = Vector3.TransformNormal(Direction(), Object.World);
            var place = Object.ToWorld(new Vector3(ShowChance.Range(-0.5f, 0.5f), ShowChance.Range(-0.5f, 0.5f), ShowChance.Range(-0.5f, 0.5f)) * Style.Area);
            Emit(place, way * Between(Style.Speed), Between(Style.Size));
        }
    }

    public void Emit(Vector3 place, Vector3 speed, float size)
    {
        // When all places are taken, new particles are dropped rather than replacing old ones.
        if (LiveCount == _particles.Length) return;
        _particles[LiveCount++] = new()
        {
            Place = place,
            Speed = speed,
            Size = size,
            Life = Between(Style.Lifetime),
            Color = Gradient.ToVector(Style.Color),
            Turn = ShowChance.Range(0, MathF.Tau),
            Spin = Between(Style.Spin) * Geometry.Radians,
        };
    }

    /// <summary>
    /// Equal steps in height cut equal areas from a sphere, so a uniform random height is enough. A
    /// spread of 25 degrees gives heights from about 0.91 to 1, and 180 gives -1 to 1.
    /// </summary>
    private Vector3 Direction()
    {
        // Evenly distributed over a spherical cap.
        float up = 1 - ShowChance.Value * (1 - MathF.Cos(Style.Spread * Geometry.Radians)), out_ = MathF.Sqrt(Math.Max(0, 1 - up * up));
        var (sin, cos) = MathF.SinCos(ShowChance.Range(0, MathF.Tau));
        return new(cos * out_, up, sin * out_);
    }

    private static float Between(Vector2 range) => ShowChance.Range(range.X, range.Y);

    protected internal override void OnFrame()
    {
        // Also keeps Stopped from being raised again in every later frame.
        if (!IsPlaying && LiveCount == 0) return;
        float delta = Style.Unscaled ? Time.UnscaledDelta : Time.Delta;
        if (delta <= 0) return;
        // Ageing comes first, so that places freed now can be reused at once and new particles are
        // first shown where they were created.
        Age(delta);
        if (IsPlaying) Spawn(delta);
        if (!IsPlaying && LiveCount == 0) Stopped.Raise();
    }

    private void Spawn(float delta)
    {
        _round += delta;
        if (_round < 0) return;
        if (!_hasBurst) Emit(Style.Burst);
        _hasBurst = true;
        // At a rate of 50 and frames of 0.016 s, 0.8 is owed after the first frame and creates
        // nothing; the second makes it 1.6, which creates one and leaves 0.6.
        _owed += Style.Rate * delta;
        Emit((int)_owed);
        _owed -= (int)_owed;
        if (_round < Style.Duration) return;
        // Subtracting keeps the overshoot, so cycles don't drift: 1.03 s into a cycle of 1 s, the
        // next one starts at 0.03.
        if (Style.Loops) (_round, _hasBurst) = (_round - Style.Duration, false);
        else IsPlaying = false;
    }

    private void Age(float delta)
    {
        var fall = PhysicsWorld.Gravity * (Style.Gravity * delta);
        // Without the lower limit, strong drag in a long frame would reverse the speed.
        float keeps = Math.Max(0, 1 - Style.Drag * delta);
        // Runs backwards because the last living particle fills the gap of a dead one: it has
        // already been updated in this frame, whereas a forward loop would skip it.
        for (int i = LiveCount - 1; i >= 0; i--)
        {
            ref var particle = ref _particles[i];
            particle.Age += delta;
            if (particle.Age >= particle.Life)
            {
                particle = _particles[--LiveCount];
                continue;
            }
            particle.Speed = particle.Speed * keeps + fall;
            particle.Place += particle.Speed * delta;
            particle.Turn += particle.Spin * delta;
        }
    }

    protected override void BeforeDrawing(Camera camera)
    {
        // With 0 instances, Prepare returns false and nothing is drawn.
        Instances = LiveCount;
        if (LiveCount == 0) return;
        var numbers = _data.Numbers;
        for (int i = 0; i < LiveCount; i++)
        {
            ref var particle = ref _particles[i];
            float share = particle.Age / particle.Life;
            // Three entries per particle, in the order place with size, colour, turn; Numbers must
            // match this.
            numbers[i * Numbers] = new(particle.Place, particle.Size * Geometry.Lerp(1, Style.Growth, share));
            numbers[i * Numbers + 1] = particle.Color * Style.ColorOverLife.At(share);
            numbers[i * Numbers + 2] = new(particle.Turn, 0, 0, 0);
        }
        _data.Changed();
    }
}
