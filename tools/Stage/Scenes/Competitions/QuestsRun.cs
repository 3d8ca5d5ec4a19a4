/*
 * Handles one day of quests per step: it draws the quests, pushes each to completion, claims it
 * and credits the active gift. Each day ends with a line listing its quests, and Tell counts the
 * gifts reached over the whole run.
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Competitions;

/// <summary>Thirty days of quests, all finished and claimed.</summary>
public sealed class QuestsRun() : Competition(30)
{
    private static DailyQuestsProgress Quests => ProgressManager.Instance.Get<DailyQuestsProgress>();

    public override string Name => "quests";
    public override int Steps => Length;

    public override void Play(int step)
    {
        // Only the first day creates the record; later days put new quests into it.
        if (step == 0) Quests.Create();
        else Quests.CreateQuests();
        foreach (var quest in Quests.Save!.AvailableQuests)
        {
            while (!quest.Completed) Quests.UpdateProgressByValue(quest.Difficulty, 0, 0, force: true);
            quest.Claimed = true;
            // Without an active gift there is nothing to credit, but the quest stays claimed.
            if (!Quests.Save.GetActiveRewardItem(out var reward)) continue;
            Quests.UpdateRewardProgress(reward!.Id);
            // A gift is claimed only once this progress has completed it.
            reward.Claimed = reward.Completed;
        }
        Say($"{step + 1,3}  {string.Join("; ", Quests.Save.AvailableQuests.Select(quest => Loc.Fill(Database.DailyQuests.GetQuestDefinition(quest.Id, false)!.LocalizedDescription, quest.MaxProgress, quest.VariableOne, quest.VariableTwo)))}");
    }

    public override void Tell() => Say($"{Quests.Save!.AllRewards.Count(reward => reward.Completed)} of {Quests.Save.AllRewards.Count()} gifts reached");
}
