using Vantrel.Engine;
using Vantrel.Kickvale.AI.v1;

namespace Vantrel.Kickvale;

/// <summary>The AI of a first-generation team: its players update one after another, and no two of them run for the same cell.</summary>
public sealed class TeamAI : TeamAIBase
{
    private Team _parentTeam = null!;
    private AIController[] _players = [];
    private RegionMarks? _regionMarks;
    private int _currentPlayer = -1, _framesLeft;
    private bool _isThinking;

    /// <summary>
    /// Attracts all players to the cells ahead of them. Otherwise, a player on the ball who is facing backwards would wait forever.
    /// </summary>
    public AI.v1.AI Settings { get; init; } = new() { DefaultSettings = new() { UseMovementBoundaryRegions = true } };

    /// <summary>What a second-generation opponent knows about the team. It never plays itself.</summary>
    private AiTestTeam? Known => Get<AiTestTeam>();

    public override void Setup(Team team)
    {
        _parentTeam = team;
        Known?.Setup(team);
    }

    public override void SetupRegions() => Known?.SetupRegions();
    public override void SwitchSide() => Known?.SwitchSide();

    public override void SetupPlayers()
    {
        Known?.SetupPlayers();
        _players = [.. _parentTeam.Players.Select(static player => player?.Get<AIController>()).OfType<AIController>()];
        _regionMarks = new(GameBase.Current.RegionFactory!.Count);
        foreach (var player in _players)
        {
            player.ParentPlayer.Setup();
            player.SetSettings(Settings);
            player.Init(_players);
        }
    }

    public override void StartPlaying() => _isThinking = true;

    public override void Tick(float dt)
    {
        foreach (var player in _players) player.ParentPlayer.Tick(dt);
        if (!_isThinking || Time.IsHeld || --_framesLeft > 0) return;
        _isThinking = GameBase.Current.IsPlaying;
        if (!_isThinking || _players.Length == 0) return;
        _framesLeft = Settings.UpdateFrameTimeout;
        double began = RealClock.Milliseconds;
        _currentPlayer = (_currentPlayer + 1) % _players.Length;
        LetThink(_players[_currentPlayer]);
        AddTime(began);
    }

    private void LetThink(AIController player)
    {
        int frame = Time.Frame;
        if (frame < player.NextUpdate) return;
        bool isDue = frame - player.LastUpdate > _players.Length * Settings.UpdateFrameTimeout;
        if (!isDue && Settings.UseSkipUpdateBall && player.DistanceToBall > Settings.SkipUpdateBallDistance) return;
        player.DoWeights();
        (player.LastUpdate, player.NextUpdate) = (frame, frame + _players.Length);
        if (IsTaken(player)) player.DoWeights(_regionMarks);
        _regionMarks!.Clear();
        player.ParentPlayer.WeightsRecalculated();
        player.DoUsingWeights();
    }

    /// <summary>Whether a team-mate already wants to go there.</summary>
    private bool IsTaken(AIController player)
    {
        if (player.BestRegion is not { } wanted) return false;
        foreach (var mate in _players)
        {
            if (mate != player && mate.BestRegion is { } his) _regionMarks!.MarkRegion(his, mate);
        }
        return _regionMarks!.MarkRegion(wanted, player);
    }
}
