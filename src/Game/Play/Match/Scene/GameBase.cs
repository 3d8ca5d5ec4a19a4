using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>What all play scenes share: pausing, returning to the menus, and the distances between players.</summary>
public abstract partial class GameBase : Component
{
    private TimeHold? _hold;

    public virtual bool IsPlaying => false;
    public virtual RegionFactory? RegionFactory => null;
    public virtual IEnumerable<SoccerPlayer> AllPlayers => [];
    public virtual Team? OtherTeam(Team team) => null;
    /// <summary>By how many goals the team is losing, counting both legs of a tie; negative if it leads.</summary>
    public virtual int GoalsBehind(Team team) => 0;
    public bool IsBehind(Team team) => GoalsBehind(team) > 0;
    /// <summary>From 0 to 1, how much the team has to hurry to score the next goal.</summary>
    public virtual float UrgencyOf(Team team) => 0;

    protected override void OnCreated()
    {
        s_current.Claim(this);
        Core.ResetConstants();
    }

    public virtual void SetupStadion(Stadium stadium) { }

    // ---- Pause -----------------------------------------------------------------------------------------------------

    /// <summary>Stops game time. Slow motion resumes afterwards.</summary>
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

    /// <summary>Pauses unless it is paused already, for example because the gamepad is gone.</summary>
    protected void PauseForPlayer()
    {
        if (!IsPaused) PauseClicked();
    }

    /// <summary>The player wants to pause or go on. A gamepad's button for going back only ends a pause.</summary>
    protected bool IsPausePressed =>
        Input.IsPressed(Key.Escape) || Input.IsPressed(Key.PadStart) || (IsPaused && Input.IsPressed(Key.PadEast));

    /// <summary>Escape pauses and resumes.</summary>
    public virtual void DeviceBackClicked()
    {
        if (IsPaused) ResumeClicked();
        else PauseClicked();
    }

    /// <summary>Called after each change of the pause state: first for the clock, then for the display.</summary>
    protected virtual void PauseTimeUi() { }
    protected virtual void ShowPauseUi() { }

    /// <summary>Measures two players. Returns whether both are playing.</summary>
    public bool GetPlayerInfo(int myId, int hisId, out PlayerInfo? info)
    {
        info = AllPlayers.FirstOrDefault(p => p.ID == myId) is { } me && AllPlayers.FirstOrDefault(p => p.ID == hisId) is { } other
            ? new() { Distance = Vector3.Distance(me.Position, other.Position) }
            : null;
        return info != null;
    }
}
