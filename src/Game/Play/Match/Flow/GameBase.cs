using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>What the controllers of all play scenes share: the pause, the way back to the menus, and how far players are apart.</summary>
public abstract partial class GameBase : Component
{
    private readonly Dictionary<(int, int), PlayerInfo> _playerInfo = [];
    private readonly List<SoccerPlayer> _everybody = [];
    private TimeHold? _hold;

    public virtual bool IsPlaying => false;
    public virtual RegionFactory? RegionFactory => null;
    public virtual IEnumerable<SoccerPlayer> AllPlayers => [];
    public virtual Team? OtherTeam(Team team) => null;
    public virtual ITeamAI? OtherTeam(TeamAIBase teamAI) => null;

    protected override void OnCreated()
    {
        s_current.Claim(this);
        Core.ResetConstants();
    }

    public virtual void SetupStadion(Stadium stadium) { }

    // ---- Pause -----------------------------------------------------------------------------------------------------

    /// <summary>Time stands still. What runs slowly does so again afterwards.</summary>
    public bool IsPaused
    {
        get => _hold != null;
        set
        {
            if (value == IsPaused) return;
            _hold?.Dispose();
            _hold = value ? Time.Hold(this) : null;
            PauseTimeUi();
            ShowPauseUi();
        }
    }

    public virtual void PauseClicked() => IsPaused = !IsPaused;
    public virtual void ResumeClicked() => IsPaused = false;

    /// <summary>Escape pauses, and goes on.</summary>
    public virtual void DeviceBackClicked()
    {
        if (IsPaused) ResumeClicked();
        else PauseClicked();
    }

    /// <summary>After each change of the pause: first the clock, then what is shown.</summary>
    protected virtual void PauseTimeUi() { }
    protected virtual void ShowPauseUi() { }

    // ---- Distances -------------------------------------------------------------------------------------------------

    /// <summary>What is known of two players, if both play.</summary>
    public bool GetPlayerInfo(int myId, int hisId, out PlayerInfo? info) => _playerInfo.TryGetValue((myId, hisId), out info);

    /// <summary>Measures anew how far everybody is from everybody else.</summary>
    public void UpdatePlayerInfo()
    {
        _everybody.Clear();
        _everybody.AddRange(AllPlayers);
        foreach (var player in _everybody)
        {
            foreach (var other in _everybody)
            {
                if (other.ID == player.ID) continue;
                if (!_playerInfo.TryGetValue((player.ID, other.ID), out var info)) _playerInfo[(player.ID, other.ID)] = info = new();
                info.Distance = Vector3.Distance(player.Position, other.Position);
            }
        }
    }
}
