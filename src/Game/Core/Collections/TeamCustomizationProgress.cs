/*
 * Keeps edited players and edited teams in two dictionaries of one save, each keyed by id.
 * Instance makes the object and loads its save on first use. The two lookups find nothing unless
 * the caller says that this is the real career. Setters, removers and Clear touch memory only, so
 * that a batch of edits can end in a single SaveProgress.
 */
using System.Diagnostics.CodeAnalysis;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The player's own names, numbers and captains. They count only in the real career.</summary>
public sealed class TeamCustomizationProgress : IGameModeProgressNoKit
{
    private static readonly HostLocal<TeamCustomizationProgress> s_instance = new(() =>
    {
        var progress = new TeamCustomizationProgress();
        progress.LoadProgress();
        return progress;
    });

    private TeamCustomizationSave _save = new();

    /// <summary>
    /// Create stamps the current version, which the field's initial value leaves at 0.
    /// </summary>
    public TeamCustomizationProgress() => Create();

    public static TeamCustomizationProgress Instance => s_instance.Value;
    public static bool HasInstance => s_instance.IsMade;

    protected override string SaveFileName => Core.TeamCustomizationSaveFileName;
    protected override string ProgressIndexKey => Core.TeamCustomizationProgressIndexKey;

    public override int CurrentVersion => 2;
    public override int Version => _save.Version;
    public void UpdateVersion() => _save.Version = CurrentVersion;

    public TeamCustomizationSave Save => _save;
    public IEnumerable<TeamCustomizationPlayer> AllEditedPlayers => _save.CustomPlayers.Values;

    public void Create() => _save = new() { Version = CurrentVersion };

    public override bool LoadProgress(bool force = false) => LoadProgress(ref _save!, force);

    public override bool SaveProgress()
    {
        if (!SaveProgress(_save)) return false;
        // Noted only after the save has succeeded, so that a failed one leaves the earlier version
        // number in place.
        GameData.SetInt(Core.TeamCustomizationVersionKey, CurrentVersion);
        return true;
    }

    protected override void OnSaveFileLoadSuccess()
    {
        // Written back only when the check answers true, which spares a write after other loads.
        if (_save.CustomTeamsCheck()) SaveProgress();
    }

    public bool GetPlayerById(int playerId, [NotNullWhen(true)] out TeamCustomizationPlayer? item, bool isRealCareer)
    {
        // Outside the real career an edited player is reported as not found, so callers fall back
        // to what they do for unedited ones.
        item = isRealCareer ? _save.CustomPlayers.GetValueOrDefault(playerId) : null;
        return item != null;
    }

    public bool GetTeamById(int teamId, [NotNullWhen(true)] out TeamCustomizationTeam? item, bool isRealCareer)
    {
        item = isRealCareer ? _save.CustomTeams.GetValueOrDefault(teamId) : null;
        return item != null;
    }

    /// <summary>In any mode.</summary>
    public bool IsTeamEdited(int teamId) => _save.CustomTeams.ContainsKey(teamId);

    // ---- Changes: whoever makes them saves when all are made ---------------------------------------------------------

    public void SetPlayer(TeamCustomizationPlayer item)
    {
        _save.CustomPlayers[item.Id] = item;
        // Marks the team as edited too: after player 12 of team 5 is set, IsTeamEdited(5) is true.
        // TryAdd keeps a captain or name that the team already has.
        _save.CustomTeams.TryAdd(item.TeamId, new(item.TeamId));
    }

    /// <summary>
    /// Replaces the whole entry. A name passed as null is not filled in from the entry before, so
    /// pass on whatever should stay.
    /// </summary>
    public void SetTeam(int teamId, int captainId, string? teamName, string? teamAbbreviation) =>
        _save.CustomTeams[teamId] = new(teamId, captainId, teamName, teamAbbreviation);

    /// <summary>
    /// The team's entry stays, so IsTeamEdited still answers true for it.
    /// </summary>
    public bool RemovePlayer(int playerId) => _save.CustomPlayers.Remove(playerId);
    /// <summary>Its footballers keep their new names.</summary>
    public bool RemoveTeam(int teamId) => _save.CustomTeams.Remove(teamId);

    public void Clear()
    {
        _save.CustomPlayers.Clear();
        _save.CustomTeams.Clear();
    }
}
