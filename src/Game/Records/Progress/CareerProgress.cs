using System.Diagnostics.CodeAnalysis;

namespace Vantrel.Kickvale;

/// <summary>Progress in the basics career. Trophies and special modes have nodes of their own in it.</summary>
public sealed class CareerProgress() : GameModeProgress<CareerProgressNode, CareerProgressSave>(Core.CareerSaveFileName, Core.CareerProgressIndexKey, 4)
{
    /// <summary>The basics career is finished.</summary>
    public bool LastTrophyIsClaimed => IsTrophyClaimed(Core.LastBasicsTrophyId);

    /// <summary>Starts over: all nodes of the map exist and only the first is open.</summary>
    public override void Create()
    {
        base.Create();
        AddLevels();
    }

    /// <summary>The map may have changed: completed levels stay completed, and everything that now follows from them is open.</summary>
    protected override void Upgrade()
    {
        base.Upgrade();
        AddLevels();
        ContinueProgress(0);
    }

    private void AddLevels()
    {
        foreach (var level in Database.Career.AllLevels)
        {
            if (level.IsUsed) Save!.Progress.TryAdd(level.Id, new() { Open = level.Id == 1 });
        }
    }

    public override bool GetProgressById(int id, [NotNullWhen(true)] out CareerProgressNode? node)
    {
        node = null;
        return Save != null && Save.Progress.TryGetValue(id, out node);
    }

    /// <summary>All levels whose predecessors are completed, anywhere on the map.</summary>
    public override IEnumerable<int> NextNodeIds(int current) =>
        Database.Career.AllLevels.Where(level => level.Id != current && IsReached(level)).Select(level => level.Id);

    /// <summary>Completes a level that was won. The first time, this is saved, earns a point if the level trains a skill, and is shown on the map.</summary>
    /// <returns>Whether it was the first time.</returns>
    public bool CompleteLevel(int id)
    {
        if (!GetProgressById(id, out var node) || !node.Open || node.Completed) return false;
        using var together = ProgressManager.Instance.Together();
        (node.Completed, node.TeamId) = (true, GameData.GetInt(Core.SelectedCareerTeamIDKey));
        ContinueProgress(id);
        if (Database.Career.GetLevelDataById(id) is { } level)
        {
            if (level.Type == CareerNodeType.Pratcise) Leveling.Instance.AddXp();
            (GameInfo.Instance.CareerAnim, GameInfo.Instance.NextNodeId) = (true, level.NextNodeId);
        }
        SaveProgress();
        return true;
    }

    /// <summary>Completes a node that is not a level of the map, such as a claimed trophy. If it was new, saves and returns true.</summary>
    public bool AddAndCompleteNode(int id)
    {
        if (!GetProgressById(id, out var node)) SetProgress(id, node = new() { Open = true });
        if (!node.Open || node.Completed) return false;
        (node.Completed, node.Seen) = (true, false);
        SaveProgress();
        return true;
    }

    /// <summary>Adds a node. An existing node only takes over whether it is completed.</summary>
    public void SetProgress(int id, CareerProgressNode node)
    {
        if (Save == null) Create();
        if (!Save!.Progress.TryAdd(id, node)) Save.Progress[id].Completed = node.Completed;
    }

    public bool IsTrophyClaimed(int id) =>
        Database.Trophies.GetTrophyById(id) is { CareerId: > 0 } trophy && IsDone(trophy.CareerId);

    /// <summary>The special rules are available in quick matches.</summary>
    public bool IsSpecialModeOpen(SpecialMode mode) =>
        mode != SpecialMode.None && Database.DailyChallenges.GetSpecialModeByType(mode) is { } special
            && GetProgressById(special.UniqueID, out var node) && node.Open;

    /// <summary>Counts the levels that train a skill. Returns whether all of them are completed.</summary>
    public bool GetStats(out int total, out int completed)
    {
        var levels = Database.Career.AllLevels.Where(level => level is { Id: > 0, Type: CareerNodeType.Pratcise }).ToArray();
        (total, completed) = (levels.Length, levels.Count(level => IsDone(level.Id)));
        return total > 0 && total == completed;
    }

    /// <summary>All levels of a skill are completed, including special ones that have not been unlocked yet.</summary>
    public bool IsTrained(BasicsPracticeType skill) => Database.Career.AllPratcisesOfTypeComplete(skill).All(level => IsDone(level.Id));

    private bool IsDone(int id) => GetProgressById(id, out var node) && node is { Open: true, Completed: true };

    private bool IsReached(CareerDefinition level)
    {
        // The map may refer to levels that do not exist; they don't count.
        var before = level.PreviousNodes.Where(id => GetProgressById(id, out _)).ToArray();
        return before.Length > 0 && Array.TrueForAll(before, IsDone);
    }
}
