using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Badges and scores of both teams, painted large on the grass of their halves while the ball is on the centre spot.</summary>
public sealed class FieldCanvas : GameWindow
{
    // Units of the canvas per unit of the pitch, and a width that fits even the narrowest window.
    private const float Fine = 18, Wide = 54, Deep = 17, Above = 0.12f, FadeTime = 0.5f, ArrowTall = 84;
    private static readonly Vector3 s_place = new(0, Above, -2), s_flat = new(90, 0, 0);

    public required TeamLogo HomeTeamLogo { get; init; }
    public required TeamLogo AwayTeamLogo { get; init; }
    public required Label HomeTeamScore { get; init; }
    public required Label AwayTeamScore { get; init; }
    /// <summary>Points to the goal that the user attacks, or to his own if the opponents kick off.</summary>
    public required Row Direction { get; init; }

    public static FieldCanvas Create()
    {
        const float sign = Deep * Fine * 0.78f, number = 170, signAt = (Wide * Fine - sign) / 2, scoreAt = signAt - number / 3, below = -(sign + number) / 2;
        TeamLogo home = new(sign) { Frame = Frame.Center(x: -signAt) }, away = new(sign) { Frame = Frame.Center(x: signAt) };
        // Below the badges and not between them, where they would read like the score above the pitch, which is the other way round after half-time.
        Label homeScore = Score(Frame.Center(number, number + 60, -scoreAt, below)), awayScore = Score(Frame.Center(number, number + 60, scoreAt, below));
        var direction = new Row("direction")
        {
            Frame = Frame.BottomCenter(-ArrowTall + 12, Wide * Fine, ArrowTall),
            Spread = Spread.Center,
            Across = Across.Center,
            Children = [Arrow(Icon.Back), new Label { Style = Lettering.Title.At(60), Color = Palette.Primary }, Arrow(Icon.Next)],
        };
        var window = new FieldCanvas
        {
            HomeTeamLogo = home,
            AwayTeamLogo = away,
            HomeTeamScore = homeScore,
            AwayTeamScore = awayScore,
            Direction = direction,
            MainCanvas = new("field overlay")
            {
                Enabled = false,
                Mode = CanvasMode.World,
                TakesPointer = false,
                TakesKeys = false,
                Width = Wide * Fine,
                Height = Deep * Fine,
                Position = s_place,
                Angles = s_flat,
                Scale = new(1 / Fine),
                Children = [home, away, homeScore, awayScore, direction],
            },
        };
        _ = new GameObject("field overlay") { Components = [window], Children = [window.MainCanvas] };
        return window;
    }

    private static IconImage Arrow(Icon icon) => new(icon) { Width = ArrowTall * 1.3f, Height = ArrowTall * 1.3f, Color = Palette.Primary };
    private static Label Score(Frame frame) => new()
    {
        Frame = frame,
        Style = Lettering.Score.At(190),
        Align = TextAlign.Center,
        Color = SkiaSharp.SKColors.White.Alpha(0.92f),
    };

    /// <param name="own">The side that the user defends; null if he doesn't play.</param>
    /// <param name="isAttacking">Whether his team kicks off.</param>
    public void SetDirection(FieldSide? own, bool isAttacking)
    {
        Direction.Active = own != null;
        ((Label)Direction.Children[1]).Text = Loc.Get(isAttacking ? "match_attack" : "match_defend");
        bool isRight = isAttacking == (own == FieldSide.Left);
        (Direction.Children[0].Active, Direction.Children[^1].Active) = (!isRight, isRight);
    }

    public void SetHomeTeam(TeamDefinition team, int score)
    {
        HomeTeamLogo.Show(team);
        SetHomeScore(score);
    }

    public void SetAwayTeam(TeamDefinition team, int score)
    {
        AwayTeamLogo.Show(team);
        SetAwayScore(score);
    }

    public void SetHomeScore(int score) => HomeTeamScore.Text = $"{score}";
    public void SetAwayScore(int score) => AwayTeamScore.Text = $"{score}";

    protected override void OnEnabled() => Listen(CameraFollowTarget.CameraChanged,
        (mode, index) => TurnTo(index is CameraFollowTarget.AlternativeFirstHalf or CameraFollowTarget.AlternativeLater ? mode.RotationOffset.Y : 0));

    /// <summary>Reads from left to right in every view. From behind, the user always attacks upwards.</summary>
    private void TurnTo(float yaw)
    {
        MainCanvas!.Position = Vector3.Transform(s_place, Geometry.Yaw(yaw));
        MainCanvas.Angles = s_flat with { Y = yaw };
        Direction.Alpha = yaw == 0 ? 1 : 0;
    }

    public void ShowDefault()
    {
        // Ends a fade that is in progress.
        StopAll();
        MainCanvas!.Alpha = 1;
        Show();
    }

    public void HideAlphaOut() => StartRoutine(AlphaOut());

    private IEnumerator<Wait> AlphaOut()
    {
        for (float left = 1; left > 0;)
        {
            left -= Time.Delta / FadeTime;
            MainCanvas!.Alpha = left;
            yield return Wait.Frame;
        }
        Hide();
    }
}
