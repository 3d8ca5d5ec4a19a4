using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Passes from one team-mate to the next, each of whom waits in his own area.</summary>
public sealed class PassPratcise : PratciseData
{
    private const float StopsAfter = 0.25f;

    private readonly ShotWatcher _pass = new();
    private SoccerPlayer[] _players = [];
    private PratciseCheckpoint[] _areas = [];
    private bool _won;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _areas = Ground.Zones("playersPos");
        _players = Bring(TeamA, _areas.Length);
        GiveBall(_players[0]);
        HandOver(_players[0]);
        Watch(Core.CameraModeDefault, _areas[0].Object);
        Eye.Freeze();
        Hands.SetupControls(pass: true, shoot: false, special: false, jumpLeft: false, jumpRight: false, move: true);
    }

    /// <summary>Whoever has got the ball begins the next attempt.</summary>
    public override void Restart(bool first)
    {
        _pass.Reset();
        for (int i = 0; i < _players.Length; i++)
        {
            Put(_players[i], _areas[i].Object);
            _areas[i].GreenColors(false);
        }
        if (first || !_won || Ball.Owner is null) GiveBall(_players[0]);
        HandOver((SoccerPlayer)Ball.Owner!);
        _won = false;
    }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (!Is(soccerPlayer, _players[checkpoint.IntData]) || IsDecided) return;
        Fail();
        checkpoint.RedColors();
    }

    protected override void Judge()
    {
        if (_pass.IsOver()) Fail();
        else if (_pass.IsTaken(out _)) Success();
    }

    protected override void Decided(bool won)
    {
        _won = won;
        foreach (var player in _players)
        {
            if (player.HasBall) player.Controller?.StopCharacterAfter(StopsAfter, force: true);
            else player.StopAll(force: true);
        }
    }
}
