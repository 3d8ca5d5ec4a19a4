using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Passes between team-mates, each of whom waits in his own area.</summary>
internal sealed class PassPratcise : PratciseData
{
    private const float StopsAfter = 0.25f, There = 0.6f;

    private readonly ShotWatcher _pass = new();
    private SoccerPlayer[] _players = [];
    private PratciseCheckpoint[] _areas = [];
    private bool _won;
    /// <summary>Players who are still on their way back to their area.</summary>
    private readonly HashSet<SoccerPlayer> _walking = [];

    // A softer pass would land short, and the receiver would leave his area to meet it.
    public override PlayRules Rules => PlayRules.LevelInPlay;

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

    /// <summary>The player who received the ball starts the next attempt, while the others walk back.</summary>
    public override void Restart(bool first)
    {
        _pass.Reset();
        _walking.Clear();
        for (int i = 0; i < _players.Length; i++)
        {
            if (!_won || _players[i].HasBall) Put(_players[i], _areas[i].Object);
            else _walking.Add(_players[i]);
            _areas[i].GreenColors(false);
        }
        if (first || !_won || Ball.Owner is null) GiveBall(_players[0]);
        HandOver((SoccerPlayer)Ball.Owner!);
        _won = false;
    }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (!Is(soccerPlayer, _players[checkpoint.IntData]) || IsDecided) return;
        Fail(Failure.Border);
        checkpoint.RedColors();
    }

    public override bool AsksFor(SoccerPlayer? mate, Vector3 point) => mate is { HasBall: false };

    protected override void Judge()
    {
        for (int i = 0; i < _players.Length; i++)
        {
            if (_walking.Contains(_players[i])) WalkBack(_players[i], _areas[i].Object);
        }
        if (_pass.IsOver()) Fail();
        else if (_pass.IsTaken(out _)) Success();
    }

    private void WalkBack(SoccerPlayer player, GameObject spot)
    {
        // The next pass is already meant for him.
        if (player.IsPasee || player.HasBall)
        {
            _walking.Remove(player);
            return;
        }
        if (Vector3.Distance(player.Position with { Y = 0 }, spot.WorldPosition with { Y = 0 }) > There)
        {
            Run(player, spot.WorldPosition);
            return;
        }
        player.StopAll(force: true);
        player.SetAngle(Geometry.ToAngles(spot.WorldRotation).Y);
        _walking.Remove(player);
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
