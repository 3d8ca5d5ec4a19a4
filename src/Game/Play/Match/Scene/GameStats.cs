using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Counts shots, passes and possession in the current match. Possession is measured in real time; pauses and replays don't count.</summary>
public sealed class GameStats : Component
{
    private static readonly Slot<GameStats> s_instance = new();
    private static readonly HostLocal<Signal<TeamSide, GameStatType, bool>> s_statUpdated = new(() => new());

    private readonly GameTeamStats _home = new(), _away = new();
    private TeamSide? _possession, _shot, _pass;
    private bool _isStopped, _isSaved;
    private float _now, _possessionStart;

    public static GameStats? Instance => s_instance.Value;

    /// <summary>A pass or shot was counted; the flag is false for a pass that wasn't completed.</summary>
    public static Signal<TeamSide, GameStatType, bool> StatUpdated => s_statUpdated.Value;

    protected override void OnCreated() => s_instance.Claim(this);

    protected override void OnFrame()
    {
        if (Time.Delta > 0) _now += Time.UnscaledDelta;
    }

    public GameTeamStats Stats(TeamSide side) => side == TeamSide.Home ? _home : _away;

    public void ShotStart(TeamSide side) => (_shot, _isStopped, _isSaved) = (side, false, false);

    /// <summary>The shot hit an opponent, a post or the bar. It counts as soon as a player has the ball, unless it reaches the goal after all.</summary>
    public void ShotStopped() => _isStopped = _shot != null;

    /// <summary>The ball has reached this side's goal or goalkeeper. After a block or off a post, he only picks it up, unless it was still going in.</summary>
    public void ShotOnTarget(TeamSide side, bool gkSave, bool wasGoingIn = false)
    {
        if (_isStopped && gkSave && !wasGoingIn)
        {
            EndShot();
            return;
        }
        if (_shot is { } shooter && shooter != side)
        {
            CountShot(shooter);
            if (gkSave) Stats(side).GetGkSavesTotal++;
            _isSaved = gkSave;
        }
        _shot = null;
    }

    /// <summary>
    /// This side has scored. A header, a deflection or a cross that nobody touched was a shot on target as well. A shot that went in off the
    /// goalkeeper has already been counted.
    /// </summary>
    public void Scored(TeamSide side)
    {
        if (!_isSaved) CountShot(side);
        (_shot, _isSaved) = (null, false);
    }

    /// <summary>The ball has gone out behind this side's goal line.</summary>
    public void ShotOffTarget(TeamSide side)
    {
        if (_shot is { } shooter && shooter != side)
        {
            Stats(shooter).ShotsOffTarget++;
            CountShot(shooter);
        }
        _shot = null;
    }

    public void PassStart(TeamSide side) => _pass = side;
    public void ResetPassFlag() => _pass = null;

    public void PassFinished(TeamSide receiver)
    {
        if (_pass is not { } passer) return;
        _pass = null;
        bool completed = passer == receiver;
        Stats(passer).PassesTotal++;
        if (completed) Stats(passer).GetPassesCompleted++;
        StatUpdated.Raise(passer, GameStatType.Pass, completed);
    }

    public void Corner(TeamSide side) => Stats(side).GetCornersTotal++;
    public void ThrowIn(TeamSide side) => Stats(side).GetThrowInsTotal++;

    /// <summary>Makes up plausible statistics for a match of which only the shoot-out is played.</summary>
    /// <param name="possession">Share of possession, out of ten.</param>
    public void RandomStats(TeamSide side, int possession)
    {
        var other = side == TeamSide.Home ? TeamSide.Away : TeamSide.Home;
        for (int shots = Chance.Range(3, 7), i = 0; i < shots; i++)
        {
            ShotStart(side);
            if (i % 2 == 0) ShotOnTarget(other, gkSave: false);
            else ShotOffTarget(other);
        }
        var stats = Stats(side);
        stats.PassesTotal = stats.GetPassesCompleted = Chance.Range(3, 7);
        stats.GetThrowInsTotal = Chance.Range(2, 4);
        stats.GetCornersTotal = Chance.Range(2, 4);
        stats.GetPossessionTotal = possession;
    }

    /// <summary>The ball has a new owner, or null if it is loose.</summary>
    public void UpdatePosession(BallOwner? owner)
    {
        EndShot();
        if (owner?.ParentTeam is not { } team) return;
        PassFinished(team.TeamSide);
        if (_possession == team.TeamSide) return;
        AddPosession();
        _possession = team.TeamSide;
        StartLogging();
    }

    private void EndShot()
    {
        if (_isStopped && _shot is { } shooter)
        {
            Stats(shooter).ShotsOffTarget++;
            CountShot(shooter);
        }
        (_shot, _isStopped, _isSaved) = (null, false, false);
    }

    private void CountShot(TeamSide by)
    {
        Stats(by).GetShotsTotal++;
        StatUpdated.Raise(by, GameStatType.Shot, true);
    }

    /// <summary>Credits the current spell of possession to the side on the ball.</summary>
    public void AddPosession()
    {
        if (_possession is { } side) Stats(side).GetPossessionTotal += _now - _possessionStart;
    }

    public void AddPossessionOnPause()
    {
        AddPosession();
        StartLogging();
    }

    public void StartLogging() => _possessionStart = _now;

    /// <summary>Play has stopped. What the ball does from now on, for example in a shoot-out, has nothing to do with the last shot.</summary>
    public void StopLogging()
    {
        EndShot();
        AddPosession();
        _possession = null;
    }
}
