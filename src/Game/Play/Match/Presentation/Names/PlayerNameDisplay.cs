using System.Globalization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// Shows the names of two players below them: the one the user controls, or the team-mate on the ball, and an opponent on the ball. Counts
/// down while the user's goalkeeper is holding the ball.
/// </summary>
public sealed class PlayerNameDisplay : NameDisplay
{
    private const int BothTeams = 22, FullCount = 7;
    // Keeps the ball at his feet visible.
    private const float BelowBall = 62;

    private readonly Dictionary<int, string> _namesCache = new(BothTeams);
    private BallOwner? _trackedPlayer, _trackedEnemy;

    public required NamePlate EnemyPlayerName { get; init; }
    public required Canvas BrankarTimerCanvas { get; init; }
    public required Label BrankarTimerText { get; init; }
    public bool ShowPlayerNumber { get; init; } = true;

    public int BrankarTimer { get; set; }
    public bool TimerEnable { get; set; } = true;
    public bool NamesEnabled { set => Canvas.Enabled = value; }

    public static (Canvas Canvas, PlayerNameDisplay Display) Create()
    {
        NamePlate player = new() { Active = false }, enemy = new() { Color = Palette.TextSoft, Active = false };
        var count = new NamePlate { Style = Lettering.Title, Frame = Frame.Fill() };
        var timer = new Canvas("countdown") { Frame = Frame.TopCenter(120, 160, 84), Enabled = false, TakesPointer = false, Children = [count] };
        var canvas = new Canvas("names") { TakesPointer = false, Children = [player, enemy, timer] };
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
    public void RegisterPlayer(TeamPlayerDefinition playerDef)
    {
        if (_namesCache.ContainsKey(playerDef.PlayerId)) return;
        var player = GivenNames.Of(playerDef);
        _namesCache[playerDef.PlayerId] = ShowPlayerNumber ? string.Create(CultureInfo.InvariantCulture, $"{player.Number}  {player.Short}") : player.Short;
    }

    protected override void UpdateActive()
    {
        _trackedPlayer = _trackedEnemy = null;
        if (CameraIsValid)
        {
            if (Ball.Instance?.Owner is { } owner)
            {
                if (owner.ParentTeam is { IsPlayerControlled: true }) _trackedPlayer = owner;
                else _trackedEnemy = owner;
            }
            _trackedPlayer ??= GameBase.Current.ControlledPlayer;
        }
        Show(PlayerName, _trackedPlayer);
        Show(EnemyPlayerName, _trackedEnemy);
    }

    private void Show(Label label, BallOwner? player)
    {
        label.Active = player is not null;
        if (player is not null) label.Text = _namesCache.TryGetValue(player.ID, out string? name) ? name : Loc.Get("player_without_name");
    }

    protected override void OnLateFrame()
    {
        bool counts = _trackedPlayer is { Type: FieldObjectType.Goalkeeper, BallInHands: true } && (BrankarTimer == FullCount || TimerEnable);
        BrankarTimerCanvas.Enabled = counts;
        if (counts) BrankarTimerText.Text = BrankarTimer.ToString(CultureInfo.InvariantCulture);
        Place(PlayerName, _trackedPlayer);
        Place(EnemyPlayerName, _trackedEnemy);
        if (_trackedPlayer is not null && _trackedEnemy is not null) EnemyPlayerName.KeepClearOf(PlayerName);
    }

    private void Place(Label label, BallOwner? player)
    {
        if (player is not null)
        {
            Place(label, player, player is { Type: FieldObjectType.Goalkeeper, Generation: PlayerGeneration.First } ? GkPositionOffset : PositionOffset);
        }
    }
}
