using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Badges and scores of both teams, painted large on the grass of their halves while the ball is on the centre spot.</summary>
public sealed class FieldCanvas : GameWindow
{
    // Units of the canvas per unit of the pitch, and a width that fits even the narrowest window.
    private const float Fine = 18, Wide = 54, Deep = 17, Above = 0.12f, FadeTime = 0.5f, AttackTall = 84;
    private const float Sign = Deep * Fine * 0.78f, Number = 210, Gap = (Sign + Number) / 2 + 12, SignAt = (Wide * Fine - Sign) / 2, SignFromBehind = 13 * Fine;

    public required TeamLogo HomeTeamLogo { get; init; }
    public required TeamLogo AwayTeamLogo { get; init; }
    public required Label HomeTeamScore { get; init; }
    public required Label AwayTeamScore { get; init; }
    /// <summary>Points to the goal that the user attacks.</summary>
    public required Row Attack { get; init; }

    public static FieldCanvas Create()
    {
        TeamLogo home = new(Sign) { Frame = Frame.Center() }, away = new(Sign) { Frame = Frame.Center() };
        Label homeScore = Score(), awayScore = Score();
        var attack = new Row("attack")
        {
            Frame = Frame.BottomCenter(-AttackTall + 12, Wide * Fine, AttackTall),
            Spread = Spread.Center,
            Across = Across.Center,
            Children = [Arrow(Icon.Back), new Label(Loc.Get("match_attack")) { Style = Lettering.Title.At(72), Color = Palette.Primary }, Arrow(Icon.Next)],
        };
        var window = new FieldCanvas
        {
            HomeTeamLogo = home,
            AwayTeamLogo = away,
            HomeTeamScore = homeScore,
            AwayTeamScore = awayScore,
            Attack = attack,
            MainCanvas = new("field overlay")
            {
                Enabled = false,
                Mode = CanvasMode.World,
                TakesPointer = false,
                TakesKeys = false,
                Width = Wide * Fine,
                Height = Deep * Fine,
                Position = new(0, Above, -2),
                Angles = new(90, 0, 0),
                Scale = new(1 / Fine),
                Children = [home, away, homeScore, awayScore, attack],
            },
        };
        window.TurnTo(0);
        _ = new GameObject("field overlay") { Components = [window], Children = [window.MainCanvas] };
        return window;
    }

    private static IconImage Arrow(Icon icon) => new(icon) { Width = AttackTall * 1.3f, Height = AttackTall * 1.3f, Color = Palette.Primary };
    private static Label Score() => new()
    {
        Frame = Frame.Center(Number, Number + 90),
        Style = Lettering.Score.At(270),
        Align = TextAlign.Center,
        Color = SkiaSharp.SKColors.White.Alpha(0.92f),
    };

    /// <param name="own">The side that the user defends; null if he doesn't play.</param>
    public void SetAttack(FieldSide? own)
    {
        Attack.Active = own != null;
        (Attack.Children[0].Active, Attack.Children[^1].Active) = (own == FieldSide.Right, own == FieldSide.Left);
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

    /// <summary>Badges and scores stand upright in every view. From behind, the user always attacks upwards.</summary>
    private void TurnTo(float yaw)
    {
        foreach (var sign in (ReadOnlySpan<RectTransform>)[HomeTeamLogo, AwayTeamLogo, HomeTeamScore, AwayTeamScore]) sign.Angles = new(0, 0, -yaw);
        Attack.Alpha = yaw == 0 ? 1 : 0;
        // From behind, two zeros between the badges would read as an eight.
        var (badge, score) = yaw == 0
            ? (new Vector2(SignAt, 0), new Vector2(SignAt - Gap, 0))
            : (new(SignFromBehind, 0), new(SignFromBehind, -MathF.Sign(yaw) * Gap));
        (AwayTeamLogo.AnchoredPosition, AwayTeamScore.AnchoredPosition) = (badge, score);
        (HomeTeamLogo.AnchoredPosition, HomeTeamScore.AnchoredPosition) = (badge with { X = -badge.X }, score with { X = -score.X });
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
