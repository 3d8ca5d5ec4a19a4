/*
 * Labels the user's man and an opponent on the ball, and shows how long the goalkeeper may still
 * hold it. UpdateActive decides who is tracked, on a change of ball owner or controlled player,
 * and fills the labels. OnLateFrame then reads the two tracked fields each frame to place the
 * labels and run the countdown. Create builds the canvases and labels and hands them to the
 * display, which is itself added to the outer canvas.
 */
using System.Globalization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// Shows the names of two players below them: the one the user controls, or the team-mate on the ball, and an opponent on the ball, unless they
/// are too close together. Counts down while the user's goalkeeper is holding the ball.
/// </summary>
public sealed class PlayerNameDisplay : NameDisplay
{
    private const int BothTeams = 22;
    // Keeps the ball at his feet visible.
    private const float BelowBall = 62;

    private static readonly Text s_release = Loc.Get("match_release");

    /// <summary>
    /// Keyed by PlayerId. An entry stays as long as the display does, so the name of each player is
    /// put together only once.
    /// </summary>
    private readonly Dictionary<int, string> _namesCache = new(BothTeams);
    private BallOwner? _trackedPlayer, _trackedEnemy;
    /// <summary>
    /// The value last passed to CountDown, or null while no countdown is shown.
    /// </summary>
    private int? _secondsLeft;

    public required NamePlate EnemyPlayerName { get; init; }
    public required Canvas BrankarTimerCanvas { get; init; }
    public required Label BrankarTimerText { get; init; }
    public bool ShowPlayerNumber { get; init; } = true;

    public bool NamesEnabled { set => Canvas.Enabled = value; }

    public static (Canvas Canvas, PlayerNameDisplay Display) Create()
    {
        NamePlate player = new() { Active = false }, enemy = new() { Color = Palette.TextSoft, Active = false };
        var count = new NamePlate { Style = Lettering.Title, Frame = Frame.Fill() };
        // Starts disabled to agree with _secondsLeft, which is null at first: CountDown runs only
        // on a change, so nothing else would hide it before the first countdown.
        var timer = new Canvas("countdown") { Frame = Frame.TopCenter(120, 900, 84), Enabled = false, TakesPointer = false, Children = [count] };
        var canvas = new Canvas("names") { TakesPointer = false, LeastWidth = Sizes.PlayWidth, Children = [player, enemy, timer] };
        var display = new PlayerNameDisplay
        {
            Canvas = canvas,
            PlayerName = player,
            EnemyPlayerName = enemy,
            BrankarTimerCanvas = timer,
            BrankarTimerText = count,
            PositionOffset = BelowBall,
        };
        canvas.Add(display);
        return (canvas, display);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listen(Ball.OwnerChanged, _ => UpdateActive());
        Listen(GameBase.PlayerSwitched, _ => UpdateActive());
    }

    /// <summary>Uses the user's own name for a player, if he has been renamed.</summary>
    private string NameOf(BallOwner player)
    {
        // A player without a definition has no id to cache under, so he gets the general text each
        // time.
        if (player is not SoccerPlayer { PlayerDef: { } known }) return Loc.Get("player_without_name");
        if (_namesCache.TryGetValue(known.PlayerId, out string? name)) return name;
        var given = GivenNames.Of(known);
        // Number and short name are separated by two spaces, as in "9  Name". The assignment also
        // returns the stored text.
        return _namesCache[known.PlayerId] = ShowPlayerNumber ? string.Create(CultureInfo.InvariantCulture, $"{given.Number}  {given.Short}") : given.Short;
    }

    protected override void UpdateActive()
    {
        // Both are cleared first, so that a former owner is dropped and the fallback below finds
        // null unless the user's team has the ball.
        _trackedPlayer = _trackedEnemy = null;
        if (CameraIsValid)
        {
            if (Ball.Instance?.Owner is { } owner)
            {
                // An owner without a team counts as an opponent here.
                if (owner.ParentTeam is { IsPlayerControlled: true }) _trackedPlayer = owner;
                else _trackedEnemy = owner;
            }
            // Applies when an opponent or nobody has the ball. With an opponent on the ball, both
            // names show; with a team-mate on it, only his does, even if the user controls someone
            // else.
            _trackedPlayer ??= GameBase.Current.ControlledPlayer;
        }
        Show(PlayerName, _trackedPlayer);
        Show(EnemyPlayerName, _trackedEnemy);
    }

    /// <summary>
    /// Alpha is reset only if the label was hidden. When the label passes straight from one player
    /// to another, it keeps its alpha and only the text changes.
    /// </summary>
    private void Show(Label label, BallOwner? player)
    {
        // A new name fades in, unless it would be in the way.
        if (!label.Active) label.Alpha = 0;
        label.Active = player is not null;
        if (player is not null) label.Text = NameOf(player);
    }

    protected override void OnLateFrame()
    {
        int? seconds = _trackedPlayer is { BallInHands: true, Controller: IBrankarController keeper } ? keeper.SecondsToRelease : null;
        // Acts only on a change: from null to 5 shows the timer, from 5 to 4 rewrites the text,
        // and from 4 to null hides it.
        if (seconds != _secondsLeft) CountDown(_secondsLeft = seconds);
        Place(PlayerName, _trackedPlayer);
        Place(EnemyPlayerName, _trackedEnemy);
        if (_trackedPlayer is not null) MakeRoom(PlayerName, _trackedPlayer);
        // Both labels are placed before either makes room, so PlayerName, which matters more, has
        // already been placed for this frame.
        if (_trackedEnemy is not null) MakeRoom(EnemyPlayerName, _trackedEnemy, important: PlayerName);
    }

    private void CountDown(int? seconds)
    {
        BrankarTimerCanvas.Enabled = seconds != null;
        if (seconds is { } left) BrankarTimerText.Text = Loc.Fill(s_release, left);
    }

    /// <summary>
    /// Without a player the label stays where it was, which isn't seen because Show has made it
    /// inactive.
    /// </summary>
    private void Place(NamePlate label, BallOwner? player)
    {
        if (player is not null)
        {
            Place(label, player, player is { Type: FieldObjectType.Goalkeeper, Generation: PlayerGeneration.First } ? GkPositionOffset : PositionOffset);
        }
    }
}
