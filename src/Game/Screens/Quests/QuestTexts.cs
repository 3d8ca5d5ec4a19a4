/*
 * Turns a daily quest's numbers into its description and its progress text. Which values fill the
 * description depends on the quest's id, because VariableOne and VariableTwo mean something
 * different for each kind.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The description of a quest.</summary>
internal static class QuestTexts
{
    private const float Kilometre = 1000;

    /// <summary>
    /// The values fill the localized sentence by position, so their order here has to match the
    /// translations.
    /// </summary>
    public static Text Description(DailyQuestDefinition quest, DailyQuestProgressItem item) => Loc.FillTask(quest.LocalizedDescription, quest.Id switch
    {
        Core.QuestMaxNode => [item.MaxProgress, CupOf(item.VariableOne), 3],
        Core.QuestQuickMatchGame => [Loc.Get($"weather_{item.VariableOne}"), Database.Stadiums.GetLevelDataById(item.VariableTwo)?.Name, item.MaxProgress],
        Core.QuestEditPlayers => [item.MaxProgress, Database.Teams.GetTeamById(item.VariableOne) is { } team ? GivenNames.Of(team) : ""],
        Core.QuestSingleMatchGoals => [item.VariableOne, CupOf(item.VariableTwo)],
        Core.QuestDistance => [item.MaxProgress / Kilometre],
        _ => [item.MaxProgress],
    });

    /// <summary>
    /// For distances, whole division by 100 drops the rest before the tenths are made: 2999 gives
    /// 29 and shows 2.9, where rounding would show 3.0.
    /// </summary>
    public static Text Progress(DailyQuestProgressItem item) => item.Id == Core.QuestDistance
        // Cut, not rounded: only a finished quest may look finished.
        ? Loc.Fill(Loc.Get("unit_km"),
            $"{(item.CurrentProgress / 100 / 10f).ToString("0.0", Loc.Culture)} / {(item.MaxProgress / Kilometre).ToString("0.#", Loc.Culture)}")
        : $"{item.CurrentProgress} / {item.MaxProgress}";

    /// <summary>
    /// A place outside the pool, or one without a cup, gives an empty text.
    /// </summary>
    private static Text CupOf(int place) =>
        CupProgress.Of(ProgressManager.Instance.Get<DailyQuestsProgress>().NodeGameModePool.ElementAtOrDefault(place)) is { Rules.Key: var cup }
            ? Loc.Get($"gamemode_{cup}")
            : "";
}
