using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Keeps a 3D footballer at his place on the screen and lets the user turn him.</summary>
internal sealed class StandingPlayer : StandingBody
{
    private const float TallestMetres = 1.98f, DegreesPerPixel = 0.2f;
    private const float ReturnAfter = 1, ReturnTime = 0.4f;

    private float _turn, _rest, _away, _faced = float.NaN, _turning;

    /// <summary>His place on the screen, which can be changed.</summary>
    public required PlayerSpot Spot
    {
        get;
        set
        {
            field?.Pulled.Remove(Pull);
            field = value;
            if (IsLive) value.Pulled.Add(Pull);
        }
    }

    /// <summary>The direction he faces by default, in degrees from the camera.</summary>
    public float Facing { get; set; }

    protected override RectTransform Place => Spot;
    protected override float Height => TallestMetres * BodyPose.UnitsPerMetre;
    protected override float Turn => (float.IsNaN(_faced) ? Facing : _faced) + _turn;
    protected override float Foot => 0.94f;

    protected override void OnEnabled() => Spot.Pulled.Add(Pull);
    protected override void OnDisabled() => Spot.Pulled.Remove(Pull);

    private void Pull(float way) => (_turn, _rest) = (_turn - way * DegreesPerPixel, 0);

    /// <summary>When released, he turns back towards the viewer.</summary>
    protected override void OnFrame()
    {
        _faced = float.IsNaN(_faced) || _faced == Facing
            ? Facing
            : Facing + Geometry.SmoothDamp(_faced - Facing, 0, ref _turning, ReturnTime / 2, Time.UnscaledDelta);
        if (_turn == 0) return;
        _rest += Time.UnscaledDelta;
        if (_rest < ReturnAfter) return;
        _turn = Geometry.SmoothDamp(Geometry.AngleBetween(0, _turn), 0, ref _away, ReturnTime, Time.UnscaledDelta);
        if (MathF.Abs(_turn) < 0.1f) (_turn, _away) = (0, 0);
    }
}
