/*
 * A banner that is filled first and then shown. SetScorer sets the colour, badge, name and line;
 * SetAssister replaces only the line, so it has to come after it. Show starts the clock, OnFrame
 * advances it, and Pose derives each scale and opacity from _timer. At 6 the clock stops and the
 * banner keeps its last pose until Hide is called.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Shows who has scored: number and name on the colour of his team, with the badge in front and a line about the goal below.</summary>
public sealed class GoalScorerCopa : Component
{
    private const float Width = 1290, Tall = 138, StripTall = 60, Lean = 0.18f, Badge = 204, Shine = 330;
    /// <summary>
    /// Steps of the clock per second, not durations: the first 4 steps take 4 / 3 = 1.33 seconds
    /// and the last 2 take 2 / 4.5 = 0.44, about 1.8 in all.
    /// </summary>
    private const float Usual = 3, Last = 4.5f;
    private const int Hattrick = 3, LongName = 25;

    private readonly Canvas _mainCanvas, _bgCanvas, _name, _flavourBg, _flavour, _sign;
    private readonly TeamLogo _teamLogo = new(Badge);
    private readonly Image _shine = new(new Sprite(Shine, Tall, Sweep)) { Frame = Frame.MiddleLeft(-Shine, Shine, Tall) };
    private readonly Label _number = new() { Style = Lettering.Score.At(84), Align = TextAlign.Center, Frame = Frame.Left(126, 0, 0) };
    private readonly Label _scorerName = new() { Style = Lettering.Title, Frame = Frame.Fill(132, 0, 0, 0) };
    private readonly Label _flavourText = new()
    {
        Style = Lettering.Action.At(33),
        Color = Palette.Ink,
        Align = TextAlign.Center,
        Frame = Frame.Fill(36, 0, 36, 0),
    };
    private SKColor _color = Palette.Lifted;
    private float _timer, _animSpeed;

    private GoalScorerCopa()
    {
        // The shine lies in a mask, so it is seen only while it crosses the band.
        _bgCanvas = Sheet("back", Frame.Fill(), new Art(PaintBack) { Frame = Frame.Fill(), Reach = 75 },
            new Mask { Frame = Frame.Fill(24, 0, 24, 0), Children = [_shine] });
        _name = Sheet("name", Frame.Fill(180, 0, 60, 0), _number, _scorerName);
        // At 54 below the band and 60 tall, the strip overlaps the band by 6 units, which leaves
        // no gap between them.
        _flavourBg = Sheet("strip", Frame.BottomCenter(-StripTall + 6, 900, StripTall), new Art(PaintStrip) { Frame = Frame.Fill() });
        _flavour = Sheet("line", Frame.BottomCenter(-StripTall + 6, 900, StripTall), _flavourText);
        _sign = Sheet("sign", Frame.MiddleLeft(-24, Badge, Badge), _teamLogo);
        _mainCanvas = new("goal banner")
        {
            Enabled = false,
            TakesPointer = false,
            TakesKeys = false,
            SortingOrder = 20,
            Children = [new Placed(static room => Frame.BottomCenter(70 + Placed.AbovePrompt(room), Width, Tall)) { Children = [_flavourBg, _bgCanvas, _flavour, _name, _sign] }],
        };
    }

    public static GoalScorerCopa Create()
    {
        var banner = new GoalScorerCopa();
        _ = new GameObject("goal banner") { Components = [banner], Children = [banner._mainCanvas] };
        return banner;
    }

    /// <summary>Whether it is still appearing.</summary>
    public bool IsShowing { get; private set; }
    /// <summary>Whether it has been shown and not hidden again, even if it has stepped aside.</summary>
    public bool IsNeeded { get; private set; }

    // ---- Contents --------------------------------------------------------------------------------------------------

    /// <param name="team">The player's own team.</param>
    /// <param name="numOfGoals">His goals in this match; 0 if they aren't counted.</param>
    public void SetScorer(Team team, TeamPlayerDefinition playerDef, int numOfGoals, bool ownGoal)
    {
        var scorer = GivenNames.Of(playerDef);
        // An own goal comes before the count. Exactly three goals give the hat-trick line, a
        // fourth gives the number again, and 0 gives an empty line, for which Pose hides the
        // strip.
        Set(team, scorer.Number, scorer.Loud,
            ownGoal ? Loc.Get("own_goal")
                : numOfGoals == Hattrick ? Loc.Get("game_goal_hattrick")
                : numOfGoals > 0 ? $"{Loc.Get("challenge_result_goals")}    {numOfGoals}"
                : "");
    }

    public void SetScorer(Team team, int jersey, string name, bool ownGoal) => Set(team, jersey, Capitals.Of(name), ownGoal ? Loc.Get("own_goal") : "");

    public void SetAssister(TeamPlayerDefinition playerDef) =>
        _flavourText.Text = $"{Loc.Get("game_goal_assister")}    {GivenNames.Of(playerDef).Loud}";

    private void Set(Team team, int number, string name, string line)
    {
        // Set before the rest, because the colour of the letters is derived from it and PaintBack
        // reads it at the repaint below.
        _color = Shirts.Of(team);
        _teamLogo.Show(team.TeamDefinition!);
        (_number.Text, _scorerName.Text, _flavourText.Text) = ($"{number}", name, line);
        // The number and the four spaces count too: with a number of two digits, a name of up to
        // 18 letters keeps the large type.
        _scorerName.Style = Lettering.Title.At($"{number}    {name}".Length < LongName ? 72 : 54);
        _number.Color = _scorerName.Color = _color.Shade(0.12f).On();
        _bgCanvas.Children.OfType<Art>().First().Repaint();
    }

    // ---- Showing and hiding ----------------------------------------------------------------------------------------

    public void Show()
    {
        // A call while the banner is still appearing doesn't restart the clock.
        if (IsShowing) return;
        (IsShowing, IsNeeded, _timer, _animSpeed, _mainCanvas.Enabled) = (true, true, 0, Usual, true);
        // Puts everything at its start at once, or the final pose of the last goal could be seen
        // until the next frame.
        Pose();
    }

    /// <summary>
    /// Clearing IsNeeded as well keeps a later StepAside(false) from bringing the banner back.
    /// </summary>
    public void Hide() => IsShowing = IsNeeded = _mainCanvas.Enabled = false;
    /// <summary>Hides it for a while.</summary>
    public void StepAside(bool isAside) => _mainCanvas.Enabled = IsNeeded && !isAside;

    protected override void OnFrame()
    {
        // Asks for IsShowing and not for the canvas, so the clock runs on while the banner has
        // stepped aside.
        if (!IsShowing) return;
        _timer += Time.Delta * _animSpeed;
        if (_timer >= 4) _animSpeed = Last;
        Pose();
        // Comes after Pose, so that the last pose is that of a finished clock, with the shine
        // beyond the right edge.
        if (_timer >= 6) IsShowing = false;
    }

    // The band opens sideways; then the line below drops out of it while the name lights up; then the badge turns to the front.
    private void Pose()
    {
        bool hasLine = _flavourText.Text.Length > 0;
        _bgCanvas.Scale = new(Share(0), 1, 1);
        _flavourBg.Alpha = hasLine ? 1 : 0;
        _flavourBg.Scale = new(1, Share(1), 1);
        _name.Alpha = Share(1);
        _flavour.Alpha = Share(2);
        _sign.Scale = new(Timing.Spring(Share(2)), 1, 1);
        _sign.Alpha = Math.Max(0.001f, Share(2));
        // Waits at -330, left of the band, until step 4, is at 645 at step 5 and at 1620 at step
        // 6.
        _shine.AnchoredPosition = new(-Shine + (Width + 2 * Shine) * Math.Clamp((_timer - 4) / 2, 0, 1), 0);
    }

    /// <summary>
    /// Runs from step "from" to the step after it, and holds its end value from then on. At 1.5,
    /// Share(0) has finished, Share(1) is halfway in time and Share(2) hasn't begun. The lower
    /// limit keeps the scales that use it directly from becoming zero.
    /// </summary>
    private float Share(float from) => Math.Clamp(Timing.Out(Math.Clamp(_timer - from, 0, 1)), 0.001f, 1);

    private static Canvas Sheet(string name, Frame frame, params RectTransform[] children) => new(name) { Frame = frame, Children = children };

    private void PaintBack(SKCanvas canvas, SKRect box) => canvas.ColourSlab(box, _color, Lean);

    private static void PaintStrip(SKCanvas canvas, SKRect box)
    {
        using var slab = Shapes.Slab(box, Lean, 12);
        canvas.Shadow(slab, 27, 9, 0.45f);
        canvas.ScoreSlab(box, Lean, 12);
    }

    private static void Sweep(SKCanvas canvas, SKRect box)
    {
        // Clear at both ends and brightest in the middle, so the shine has no hard edge.
        using var slab = Shapes.Slab(box, 0.6f, 0);
        canvas.Fill(slab, Brush.Across(box, SKColors.White.Alpha(0), SKColors.White.Alpha(0.55f), SKColors.White.Alpha(0)));
    }
}
