/*
 * Builds the line-up screen shown before the kick-off and ends it after a fixed time. Create puts
 * the two lists, the pitch, the title and a dark ground on canvases of their own, then gives the
 * same canvases to the window's tree and to a Reveal, which fades and slides them in. OnStart
 * registers the window with the Game, if there is one, and SetTeams fills the lists and the pitch.
 * Init opens the window while the Reveal still keeps its parts transparent; ShowWindow starts the
 * Reveal and the timer in End, and HideWindow closes the window.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Both teams before the kick-off: lists at the sides, shirts on a small pitch between them, and free space above for the players walking
/// out. In tall windows, the small pitch is above them.
/// </summary>
public sealed class MatchDay : GameWindow
{
    /// <summary>
    /// The height of the head plus one row for each player. With eleven players it would be 60 * 11
    /// + 150 = 810 units.
    /// </summary>
    private const float ListTall = MatchDayTeam.RowTall * Game.NumPlayersPerTeam + MatchDayTeam.Head, Slide = 260;
    private static readonly Vector2 s_pitch = new(786, 372), s_tall = new(1300, 1900);
    /// <summary>Seconds after which it has been read and the camera has shown the stadium.</summary>
    private const float Length = 8.6f;

    /// <summary>
    /// Set only by ShowWindow and cleared only by HideWindow, so repeated calls of either do
    /// nothing. Init leaves it false, so HideWindow has no effect until ShowWindow has run.
    /// </summary>
    private bool _isShown;

    public required Reveal Reveal { get; init; }
    public required MatchDayTeam HomeTeam { get; init; }
    public required MatchDayTeam AwayTeam { get; init; }
    public required MatchDayPitch Formations { get; init; }

    public static MatchDay Create()
    {
        MatchDayTeam home = new(isHome: true), away = new(isHome: false);
        var formations = new MatchDayPitch();
        var left = Sheet("home list", Frame.BottomLeft(0, 48, MatchDayTeam.Wide, ListTall), home);
        var right = Sheet("away list", Frame.BottomRight(0, 48, MatchDayTeam.Wide, ListTall), away);
        var head = Sheet("title", Frame.TopCenter(48, 720, 84), new Art(PaintTitle) { Frame = Frame.Fill() });
        var pitch = Sheet("formation", Frame.Fill(), formations);
        var ground = Sheet("ground", Frame.Fill(),
            new Art(static (canvas, box) => canvas.Fill(box.TakeBottom(box.Height * 0.55f), 0, Palette.Night.Alpha(0),
                Palette.Night.Alpha(0.6f)))
            { Frame = Frame.Fill(), Reach = 0 });
        // The parts overlap in time. The left list starts after 0.35 s, 260 units to the left of
        // its place, and arrives at 0.35 + 0.45 = 0.8 s; the pitch comes last and arrives at 1.55
        // s. The ground has no offset, so it only fades in.
        var reveal = new Reveal
        {
            Steps =
            [
                new(ground, 0), new(head, 0, new(0, 90)), new(left, 0.35f, new(-Slide, 0), Time: 0.45f),
                new(right, 0.55f, new(Slide, 0), Time: 0.45f), new(pitch, 1.1f, new(0, -120), Time: 0.45f),
            ],
        };
        var window = new MatchDay
        {
            MainCanvas = new("line-up")
            {
                Enabled = false,
                // Behind that prompt.
                SortingOrder = 14,
                TakesKeys = false,
                TallReference = s_tall,
                Children =
                [
                    ground,
                    MenuArea.Corners(head,
                        new Placed(static room => Frame.Fill(0, 0, 0, IsTall(room) ? Placed.AbovePrompt(room) : 0)) { Children = [left, right] },
                        new Placed(static room => IsTall(room) ? Frame.TopCenter(180, s_pitch.X, s_pitch.Y)
                            : Frame.BottomCenter(14 + Placed.AbovePrompt(room), s_pitch.X, s_pitch.Y)) { Children = [pitch] }),
                ],
            },
            Reveal = reveal,
            HomeTeam = home,
            AwayTeam = away,
            Formations = formations,
        };
        _ = new GameObject("matchday") { Components = [window, reveal], Children = [window.MainCanvas] };
        return window;
    }

    /// <summary>Whether everything is larger, and the small pitch has moved up.</summary>
    private static bool IsTall(Vector2 room) => room.X < room.Y * 0.8f;

    /// <summary>
    /// The frame goes to the canvas and the content sits inside it, so the Reveal can move and fade
    /// the canvas without touching what is painted in it.
    /// </summary>
    private static Canvas Sheet(string name, Frame frame, RectTransform content) => new(name) { Frame = frame, Children = [content] };

    private static void PaintTitle(SKCanvas canvas, SKRect box)
    {
        canvas.Glass(box);
        canvas.Text(Loc.Get("game_matchday"), box.Inset(48, 0), Lettering.Heading.At(45), Palette.Text, TextAlign.Center);
        // Centred on the lower edge of the title, so half of its 12 units hang below the glass.
        using var dash = Shapes.Slab(Area.Around(box.MidX, box.Bottom, 180, 12), 0.5f, 3);
        canvas.Fill(dash, Palette.Primary);
    }

    protected override void OnStart()
    {
        base.OnStart();
        Game.Instance?.SetupMatchDay(this);
    }

    /// <summary>
    /// Pairs each definition with its list, its team in the match, its captain and its side, so
    /// both halves take the same path. Without a team in the match, the list is still filled but no
    /// shirts are added to the pitch.
    /// </summary>
    public void SetTeams(TeamDefinition home, TeamDefinition away, int homeCaptainId, int awayCaptainId)
    {
        foreach (var (definition, half, team, captain, isHome) in ((TeamDefinition, MatchDayTeam, Team?, int, bool)[])
            [(home, HomeTeam, GameBase.Current.TeamA, homeCaptainId, true), (away, AwayTeam, GameBase.Current.TeamB, awayCaptainId, false)])
        {
            half.Set(definition, captain, Shirts.Of(team));
            if (team != null) Formations.Add(team, [.. Database.Players.GetPlayersByTeamId(definition.ID).Select(player => GivenNames.Of(player))], isHome);
        }
    }

    // ---- Sequence --------------------------------------------------------------------------------------------------

    /// <summary>Prepares the window without showing it.</summary>
    public void Init() => base.Show();

    public void ShowWindow()
    {
        if (_isShown) return;
        _isShown = true;
        base.Show();
        Reveal.Play();
        StartRoutine(End());
    }

    /// <summary>
    /// Reports the end of the preview but doesn't hide the window itself. If HideWindow has run in
    /// the meantime, nothing is reported.
    /// </summary>
    private IEnumerator<Wait> End()
    {
        yield return Wait.Seconds(Length);
        if (_isShown) Game.Instance?.MatchPreviewFinished(false);
    }

    public void HideWindow()
    {
        if (!_isShown) return;
        _isShown = false;
        base.Hide();
    }
}
