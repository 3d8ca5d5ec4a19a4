using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>
/// A zone in a level: a gate to run through, part of a goal mouth, a coin. It has no rules of its own: it tells its level who enters and
/// leaves, and shows the outcome.
/// </summary>
public sealed class PratciseCheckpoint : Component, ITriggerListener
{
    private const int MostDummies = 6, DropsExits = 3;
    private const float FadeIns = 3, ColourFades = 4;
    /// <summary>Half a metre, which is also half the width of a player.</summary>
    private const float Near = 1;
    public const float UsualOutline = 0.9f, UsualFill = 0.43f;
    private static readonly SKColor s_green = PracticeProps.Green, s_red = PracticeProps.Red;

    private readonly List<GameObject> _dummies = [];
    private Vector4 _fade;
    private float _colourTimer = 1;
    private SKColor _from, _to;
    private bool _isMarked;

    /// <summary>The level to notify.</summary>
    public PratciseData? Parent { get; set; }
    public CheckpointType CheckpointType { get; init; }
    /// <summary>Its meaning in the level: a number in a sequence, or a role.</summary>
    public int IntData { get; set; }
    /// <summary>The field on the grass; null if a thing itself is the zone.</summary>
    public ZonePanel? Panel { get; init; }
    public Text3D? Text { get; init; }
    /// <summary>Whether its text is shown, if it has one.</summary>
    public bool ShowsText { get; set { field = value; Text?.Enabled = value; } } = true;
    public BoxCollider? Trigger { get; init; }
    /// <summary>Its look while it is white.</summary>
    public ZoneLook Look { get; init; }
    public ZonePlane Plane { get; init; }
    public int PanaciActive { get; private set; }

    /// <summary>Stops notifying the level.</summary>
    public void Mark() => _isMarked = true;
    public void Unmark() => _isMarked = false;

    public bool Covers(Vector3 point)
    {
        var (from, to) = Trigger!.Bounds;
        return point.X > from.X && point.X < to.X && point.Z > from.Z && point.Z < to.Z;
    }

    /// <summary>Whether the ball is certain to stop inside, so that the player needn't wait for it.</summary>
    public bool Keeps(Ball ball) => ball.RestingPlace is { } place && Covers(place);

    // ---- Entering and leaving --------------------------------------------------------------------------------------

    void ITriggerListener.OnTriggerEnter(Collider own, Collider other)
    {
        if (own == Trigger && Counts(other, 1)) Parent!.UpdateProgress(this, other.Object);
    }

    void ITriggerListener.OnTriggerExit(Collider own, Collider other)
    {
        if (own == Trigger && Counts(other, DropsExits)) Parent!.UpdateProgressExit(this, other.Object);
    }

    /// <summary>A ball that was put down or picked up has neither entered nor left.</summary>
    private bool Counts(Collider other, int frames)
    {
        if (_isMarked || Parent == null) return false;
        if (other.Object.Get<Ball>() is not { } ball) return other.Object.Layer is Layers.FieldPlayer or Layers.Goalkeeper or Layers.Prop;
        return other != ball.ObtainCollider && Time.Frame - ball.Movement.LastKinematicChange >= frames;
    }

    // ---- Appearance ------------------------------------------------------------------------------------------------

    public void GreenColors(bool audio)
    {
        Paint(s_green, Look is ZoneLook.Forbidden or ZoneLook.Lava ? ZoneLook.Field : Look);
        if (audio) AudioManager.Instance?.PlaySoundOfType(SoundType.PratciseCheckpoint, 0);
    }

    public void RedColors() => Paint(s_red, ZoneLook.Forbidden);
    public void WhiteColors() => Paint(SKColors.White, Look);

    private void Paint(SKColor color, ZoneLook look)
    {
        _colourTimer = 1;
        StopParticles();
        SetColors(color);
        if (Panel != null) Panel.Look = look;
    }

    public void SetColors(SKColor c)
    {
        if (Panel == null) return;
        (Panel.Outline, Panel.Fill) = (c.WithAlpha(Panel.Outline.Alpha), c.WithAlpha(Panel.Fill.Alpha));
    }

    /// <param name="a1">Opacity of the outline.</param>
    /// <param name="a2">Opacity of the field.</param>
    /// <param name="a3">Opacity of the number on it.</param>
    public void SetAlpha(float a1, float a2, float a3)
    {
        if (Panel != null) (Panel.Outline, Panel.Fill) = (Seen(Panel.Outline, a1), Seen(Panel.Fill, a2));
        if (Text != null) Text.Color = Seen(SKColors.White, a3);
    }

    private static SKColor Seen(SKColor color, float alpha) => color.WithAlpha((byte)(alpha * 255));

    /// <summary>An invisible zone can't be entered either.</summary>
    public void SetAlpha(float a1, float a2, float a3, bool instant)
    {
        if (instant) _fade.W = 0;
        SetAlpha(a1, a2, a3);
        if (Trigger != null) Trigger.Enabled = a1 != 0 || a2 != 0;
    }

    /// <summary>Fades in within a third of a second, and can be entered immediately.</summary>
    public void FadeIn(float a1 = UsualOutline, float a2 = UsualFill, float a3 = 1)
    {
        _fade = new(a1, a2, a3, 1);
        SetAlpha(0, 0, 0);
        if (Trigger != null) Trigger.Enabled = true;
    }

    /// <summary>Changes the field's colour within a quarter of a second.</summary>
    public void ColorLerp(SKColor newColor)
    {
        if (Panel != null) (_from, _to, _colourTimer) = (Panel.Fill, newColor, 0);
    }

    /// <summary>
    /// Lets a player run through if his body passes within half a metre, so that the ring at his feet overlaps the zone. He only finishes once he has
    /// crossed the line.
    /// </summary>
    public void ReachToPlayer()
    {
        float reach = Look == ZoneLook.Finish ? -Near : Near;
        Trigger?.Size += new Vector3(2 * reach, 0, 2 * reach);
    }

    public void SetSize(float x, float y, float z)
    {
        if (Panel != null) Panel.Size = Plane switch { ZonePlane.Goal => new(y, z), ZonePlane.MiniGoal => new(x, y), _ => new(x, z) };
        if (Trigger != null) Trigger.Size = new(MathF.Abs(x), y, z);
    }

    /// <summary>Makes the zone burst and disappear; its area still counts.</summary>
    public void PlayParticles()
    {
        SpritesActive(false);
        Sparkle.Burst(Object.WorldPosition, Panel?.Fill ?? SKColors.White);
    }

    public void StopParticles() => SpritesActive(true);

    public void SpritesActive(bool shown)
    {
        if (Panel != null) Panel.Enabled = shown;
        Text?.Enabled = shown && ShowsText;
    }

    protected override void OnFrame()
    {
        if (_fade.W > 0)
        {
            _fade.W = Math.Max(0, _fade.W - FadeIns * Time.Delta);
            float share = 1 - _fade.W;
            SetAlpha(_fade.X * share, _fade.Y * share, _fade.Z * share);
        }
        if (_colourTimer >= 1 || Panel == null) return;
        _colourTimer = Math.Min(1, _colourTimer + ColourFades * Time.Delta);
        Panel.Fill = _from.Mix(_to, _colourTimer).WithAlpha(Panel.Fill.Alpha);
    }

    // ---- A row of dummies ------------------------------------------------------------------------------------------

    private static GameObject Dummy()
    {
        var dummy = PracticeProps.Dummy();
        dummy.Layer = Layers.Prop;
        dummy.Add(PropBody.Dummy());
        return dummy;
    }

    /// <summary>Shows this many dummies side by side. The zone is as wide as they are.</summary>
    public void SetPanaci(int num, bool rotationDown)
    {
        if (num < 0) return;
        if (_dummies.Count == 0)
        {
            for (int i = 0; i < MostDummies; i++)
            {
                var dummy = Dummy();
                dummy.SetParent(Object, keepWorld: false);
                _dummies.Add(dummy);
            }
        }
        PanaciActive = Math.Min(num, MostDummies);
        int at = 0;
        foreach (var dummy in _dummies)
        {
            dummy.Position = new((PanaciActive - 1) * PracticeProps.DummyStep / 2 - PracticeProps.DummyStep * at, 0, 0);
            dummy.Angles = new(0, rotationDown ? 0 : 180, 0);
            dummy.Active = at++ < PanaciActive;
        }
        if (Trigger == null) return;
        Trigger.Size = Trigger.Size with { X = Math.Max(0.1f, PanaciActive * PracticeProps.DummyStep) };
        Trigger.Enabled = PanaciActive > 0;
    }
}
