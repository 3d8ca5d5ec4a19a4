using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A trophy's place on the shelf, with its name below. A trophy that is won waits there to be claimed.</summary>
internal sealed class TrophyPlace : Column
{
    public const float Wide = 405;
    private const float High = 468;
    /// <summary>From the lower edge up to the shelf.</summary>
    private const float Foot = 234;
    private const float Springing = 0.55f, Glitter = 420, Lamp = 42, Pool = 350;

    private readonly Label _title, _mode;
    private readonly ActionButton _claim;
    private readonly IconImage _sign = new(Icon.Lock, 33);
    private float _time = float.PositiveInfinity;

    /// <param name="claim">Called when the player claims the trophy.</param>
    public TrophyPlace(TrophyDefinition trophy, Action<TrophyPlace> claim) : base(trophy.TitleKey)
    {
        Trophy = trophy;
        (Width, Across) = (Wide, Across.Center);
        _title = new(trophy.Title) { Style = Lettering.Tile.At(28), Align = TextAlign.Center, Width = Wide - 24, Height = 42 };
        _mode = new(ModeOf(trophy.Type))
        {
            Style = Lettering.Small,
            Color = Palette.TextFaint,
            Align = TextAlign.Center,
            Width = Wide - 24,
            Height = 30,
        };
        _claim = new(Loc.Get("trophy_unveil"), ButtonKind.Coins) { Width = 240, Height = 75, Clicked = () => claim(this) };
        Children =
        [
            new RectTransform { Grow = 1 }, Spot, new RectTransform { Height = 60 }, new Plate(_title, _mode), new RectTransform { Height = Space.S },
            new Row { Height = 75, Spread = Spread.Center, Across = Across.Center, Width = Wide, Children = [_claim, _sign] },
        ];
        Add(new Pace(this));
        Light.SetParent(Spot, keepWorld: false);
    }

    public TrophyDefinition Trophy { get; }
    public RectTransform Spot { get; } = new("spot") { Width = Wide - 93, Height = High };
    /// <summary>The sparkle on a trophy that is won.</summary>
    public Canvas Light { get; } = new("light")
    {
        Frame = Frame.Center(Glitter, Glitter, 36, 84),
        Scale = Vector3.Zero,
        TakesPointer = false,
        Children = [new Art(PaintLight) { Frame = Frame.Fill(), Reach = 0 }],
    };
    /// <summary>The 3D model, built when the room is opened.</summary>
    public StandingTrophy? Body { get; set; }
    public bool IsWaiting => _claim.Active;
    /// <summary>Whether Enter claims it.</summary>
    public bool TakesEnter { set => _claim.Key = value ? Engine.Key.Enter : Engine.Key.None; }
    public bool IsTaken => Node is { Seen: true };

    private CareerProgressNode? Node =>
        ProgressManager.Instance.Get<CareerProgress>().GetProgressById(Trophy.CareerId, out var node) && node.Completed ? node : null;

    public void Refresh()
    {
        (_claim.Active, _sign.Active) = (Node is { Seen: false }, Node is not { Seen: false });
        (_sign.Icon, _sign.Color) = IsTaken ? (Icon.Check, Palette.Success) : (Icon.Lock, Palette.TextFaint);
        _title.Color = Node != null ? Palette.Text : Palette.TextFaint;
        Repaint();
        if (Body != null) Body.IsWon = IsTaken;
    }

    /// <summary>Animates the model as it appears.</summary>
    public void Spring() => _time = 0;

    private void Move(float delta)
    {
        if (_time > Springing || Body == null) return;
        _time += delta;
        Body.Swell = 0.75f + 0.25f * Timing.Spring(Math.Min(1, _time / Springing));
    }

    /// <summary>A trophy that has been won is lit by its own lamp.</summary>
    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        if (!IsTaken) return;
        float foot = box.Bottom - Foot, x = box.MidX;
        using var cone = Shapes.Polygon(0, new(x - Lamp, box.Top), new(x + Lamp, box.Top), new(x + Pool / 2, foot), new(x - Pool / 2, foot));
        canvas.DrawPath(cone, Brush.Linear(new(0, box.Top), new(0, foot),
            [SKColors.White.Alpha(0), SKColors.White.Alpha(0.10f), SKColors.White.Alpha(0.03f)],
            [0, 0.35f, 1]));
        canvas.Save();
        canvas.Translate(x, foot);
        canvas.Scale(1, 0.13f);
        canvas.Glow(0, 0, Pool * 0.6f, SKColors.White.Alpha(0.2f));
        canvas.Restore();
    }

    private static void PaintLight(SKCanvas canvas, SKRect box)
    {
        canvas.Glow(box.MidX, box.MidY, box.Width / 2, SKColors.White);
        using var star = Shapes.Star(box.MidX, box.MidY, box.Width / 2, inner: 0.1f, rounding: 0, points: 4);
        canvas.Fill(star, SKColors.White);
    }

    /// <summary>Empty for the cups, whose trophies have the same names.</summary>
    private static Text ModeOf(GameType type) => type switch
    {
        GameType.Season => Loc.Get("menu_season"),
        GameType.Tournament => Loc.Get("menu_tournament"),
        GameType.Pratcise => Loc.Get("gamemode_basics"),
        GameType.DailyChallenge => Loc.Get("gamemode_challenges"),
        _ => CupProgress.Of(type) == null ? Loc.Get("label_career") : "",
    };

    /// <summary>The name below a trophy. It can have the focus, so that the keys also reach the far end of the shelf.</summary>
    private sealed class Plate : Button
    {
        public Plate(params RectTransform[] lines) : base("plate")
        {
            (Width, Height) = (Wide - 24, 72);
            Children = [new Column { Frame = Frame.Fill(), Children = lines }];
        }

        protected override float Overflow => 18;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            if (IsFocused) canvas.FocusRing(box, Radius.Card);
        }
    }

    private sealed class Pace(TrophyPlace place) : Component
    {
        protected override void OnFrame() => place.Move(Time.UnscaledDelta);
    }
}
