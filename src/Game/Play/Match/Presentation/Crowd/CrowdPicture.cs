using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Appearance and mood of the crowd: the colours of both teams, and how much there is to cheer about.</summary>
public sealed class CrowdPicture : Component
{
    private const float CheersAfter = 0.25f, CalmsDownAfter = 2.5f, SinksAfter = 0.5f;
    /// <summary>People stand up when the ball is this close to a goal.</summary>
    private const float HopesFrom = 55, HopeLifts = 0.35f, Dismay = -0.2f;
    private const float Gasps = 0.6f, GaspLifts = 0.9f;

    private static readonly Slot<CrowdPicture> s_instance = new();

    private static readonly VertexPart[] s_fanLayout = [new(0, 3, NumberFormat.Float, 0), new(1, 3, NumberFormat.Float, 12), new(2, 4, NumberFormat.Byte, 24)];
    private Vector2 _joy, _change, _cheering, _gasping;

    public CrowdPicture(Texture seats, Vector2 corners)
    {
        Far.Values.Set("people", PeoplePicture.Paint());
        var fan = new FanMesh();
        Fan = Mesh.Of(fan.Vertices, fan.Indices, s_fanLayout);
        foreach (var material in (Material[])[Far, Near])
        {
            material.Values.Set("seats", seats);
            material.Values.Set("corners", corners);
        }
        Dress(Kit.Parse("plain #D9242E #F5F2EB"), Kit.Parse("plain #143060 #38C7D9"));
        Feel(Vector2.Zero);
    }

    public static CrowdPicture? Instance => s_instance.Value;

    /// <summary>How close a goal is, at either end, from 0 to 1.</summary>
    public static float Hope => Ball.Instance is { } ball ? Geometry.InverseLerp(HopesFrom, PitchSize.GoalLine, MathF.Abs(ball.Position.X)) : 0;

    /// <summary>Raised when one side has started to cheer.</summary>
    public Signal<TeamSide> Cheered { get; } = new();

    /// <summary>Raised when a shot by this side has hit the woodwork or gone just wide.</summary>
    public Signal<TeamSide> Gasped { get; } = new();

    /// <summary>Mood of the home and away supporters, from 0 for a quiet spell to 1 for a goal.</summary>
    public float HomeJoy { get; set; } = 0.05f;
    public float AwayJoy { get; set; } = 0.05f;

    internal Material Far { get; } = new("Stadium/crowd") { TwoSided = true };
    internal Material Near { get; } = new("Stadium/fan");
    internal Material Flags { get; } = new("Stadium/flag") { TwoSided = true };
    internal Mesh Card { get; } = Mesh.Of<Vector2>([new(0, 0), new(1, 0), new(1, 1), new(0, 1)],
        [0, 1, 2, 0, 2, 3], new VertexPart(0, 2, NumberFormat.Float, 0));
    internal Mesh Fan { get; }

    public void Dress(Kit home, Kit away)
    {
        foreach (var material in (Material[])[Far, Near, Flags])
        {
            material.Values.Set("homeShirt", Share(home.Body));
            material.Values.Set("homeScarf", Share(home.Second));
            material.Values.Set("awayShirt", Share(away.Body));
            material.Values.Set("awayScarf", Share(away.Second));
        }
    }

    /// <summary>Makes the supporters of one side go wild for a while.</summary>
    public void Cheer(TeamSide side, float seconds)
    {
        if (side == TeamSide.Home) _cheering.X = seconds;
        else _cheering.Y = seconds;
        Cheered.Raise(side);
    }

    /// <summary>The supporters of one side jump up for a goal that isn't one.</summary>
    public void Gasp(TeamSide side)
    {
        if (_gasping != Vector2.Zero) return;
        _gasping = side == TeamSide.Home ? new(Gasps, 0) : new(0, Gasps);
        Gasped.Raise(side);
    }

    /// <summary>How the home and away supporters feel right now; a replay brings back how they felt.</summary>
    public Vector2 Mood { get => _joy; set => Feel(_joy = value); }

    protected override void OnCreated() => s_instance.Claim(this);

    protected override void OnFrame()
    {
        _cheering = Vector2.Max(_cheering - new Vector2(Time.Delta), Vector2.Zero);
        _gasping = Vector2.Max(_gasping - new Vector2(Time.Delta), Vector2.Zero);
        _joy.X = Follow(_joy.X, HomeJoy, _cheering.X, _cheering.Y, _gasping.X, ref _change.X);
        _joy.Y = Follow(_joy.Y, AwayJoy, _cheering.Y, _cheering.X, _gasping.Y, ref _change.Y);
        Feel(_joy);
    }

    /// <summary>People jump up immediately and sit down one after another, but all at once when the other side has scored.</summary>
    private static float Follow(float joy, float usual, float cheers, float othersCheer, float gasps, ref float change)
    {
        bool isBeaten = cheers == 0 && othersCheer > 0;
        float wanted = cheers > 0 ? 1 : isBeaten ? Dismay : gasps > 0 ? GaspLifts : usual + HopeLifts * Hope;
        return Geometry.SmoothDamp(joy, wanted, ref change, wanted > joy ? CheersAfter : isBeaten ? SinksAfter : CalmsDownAfter, Time.Delta);
    }

    private void Feel(Vector2 joy)
    {
        Far.Values.Set("joy", joy);
        Near.Values.Set("joy", joy);
        Flags.Values.Set("joy", joy);
    }

    private static Vector3 Share(SKColor color) => new Vector3(color.Red, color.Green, color.Blue) / 255;
}
