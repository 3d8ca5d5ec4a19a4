using System.Diagnostics.CodeAnalysis;

namespace Vantrel.Kickvale;

/// <summary>Names, numbers and captains edited by the player. They apply in every mode.</summary>
public sealed class TeamCustomizationProgress : SavedProgress<TeamCustomizationSave>
{
    public TeamCustomizationProgress()
        : base(Core.TeamCustomizationSaveFileName, Core.TeamCustomizationProgressIndexKey, 2, Core.TeamCustomizationVersionKey) => Create();

    protected override void OnSaveFileLoadSuccess()
    {
        if (Save!.CustomTeamsCheck()) SaveProgress();
    }

    public bool GetPlayerById(int playerId, [NotNullWhen(true)] out TeamCustomizationPlayer? item) => Save!.CustomPlayers.TryGetValue(playerId, out item);
    public bool GetTeamById(int teamId, [NotNullWhen(true)] out TeamCustomizationTeam? item) => Save!.CustomTeams.TryGetValue(teamId, out item);
    public bool IsTeamEdited(int teamId) => Save!.CustomTeams.ContainsKey(teamId);

    // ---- Changes: the caller saves once all of them are made ---------------------------------------------------------

    public void SetPlayer(TeamCustomizationPlayer item)
    {
        Save!.CustomPlayers[item.Id] = item;
        Save!.CustomTeams.TryAdd(item.TeamId, new(item.TeamId));
    }

    public void SetTeam(TeamCustomizationTeam item) => Save!.CustomTeams[item.Id] = item;

    public bool RemovePlayer(int playerId) => Save!.CustomPlayers.Remove(playerId);
    /// <summary>The team's players keep their edited names.</summary>
    public bool RemoveTeam(int teamId) => Save!.CustomTeams.Remove(teamId);
}
