using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Badges and scores of both teams, painted large on the grass of their halves while the ball is on the centre spot.</summary>
public sealed class FieldCanvas : GameWindow
{
    // Units of the canvas per unit of the pitch, and a width that fits even the narrowest window.
    private const float Fine = 18, Wide = 54, Deep = 17, Above = 0.12f, FadeTime = 0.5f, ArrowTall = 84, PlateWide = 190, PlateTall = 72;
    private static readonly Vector3 s_place = new(0, Above, -2), s_flat = new(90, 0, 0);

    public required TeamLogo HomeTeamLogo { get; init; }
    public required TeamLogo AwayTeamLogo { get; init; }
    public required Label HomeTeamScore { get; init; }
    public required Label AwayTeamScore { get; init; }
    /// <summary>Points to the goal that the user attacks, or to his own if the opponents kick off.</summary>
    public required Row Direction { get; init; }
    /// <summary>Everything on the grass that has to be read.</summary>
    public RectTransform[] Words => field ??= [HomeTeamScore, AwayTeamScore, .. Direction.Children.OfType<RectTransform>()];

    public static FieldCanvas Create()
    {
        const float sign = Deep * Fine * 0.78f, signAt = (Wide * Fine - sign) / 2, below = -(sign + PlateTall) / 2 - 6;
        TeamLogo home = new(sign) { Frame = Frame.Center(x: -signAt) }, away = new(sign) { Frame = Frame.Center(x: signAt) };
        Label homeScore = Score(), awayScore = Score();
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
                Children = [home, away, Plate(homeScore, -signAt, below), Plate(awayScore, signAt, below), direction],
            },
        };
        _ = new GameObject("field overlay") { Components = [window], Children = [window.MainCanvas] };
        return window;
    }

    private static IconImage Arrow(Icon icon) => new(icon) { Width = ArrowTall * 1.3f, Height = ArrowTall * 1.3f, Color = Palette.Primary };

    /// <summary>
    /// Below the badge, and with the team's letters: two bare numbers would read like the score bar, which has them the other way round after half-time.
    /// </summary>
    private static Art Plate(Label score, float x, float y) => new(static (canvas, box) => canvas.Fill(box, 18, Palette.OnPitch))
    {
        Frame = Frame.Center(PlateWide, PlateTall, x, y),
        Children = [score],
    };

    private static Label Score() => new() { Frame = Frame.Fill(), Style = Lettering.Score.At(60), Align = TextAlign.Center, Color = Palette.Text };

    /// <param name="own">The side that the user defends; null if he doesn't play.</param>
    /// <param name="isAttacking">Whether his team kicks off.</param>
    public void SetDirection(FieldSide? own, bool isAttacking)
    {
        Direction.Active = own != null;
        ((Label)Direction.Children[1]).Text = Loc.Get(isAttacking ? "match_attack" : "match_defend");
        bool isRight = isAttacking == (own == FieldSide.Left);
        (Direction.Children[0].Active, Direction.Children[^1].Active) = (!isRight, isRight);
    }

    public void SetHomeTeam(TeamDefinition team, int score) => Set(HomeTeamLogo, HomeTeamScore, team, score);
    public void SetAwayTeam(TeamDefinition team, int score) => Set(AwayTeamLogo, AwayTeamScore, team, score);

    private static void Set(TeamLogo logo, Label label, TeamDefinition team, int score)
    {
        logo.Show(team);
        label.Text = $"{GivenNames.LettersOf(team)}  {score}";
    }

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
