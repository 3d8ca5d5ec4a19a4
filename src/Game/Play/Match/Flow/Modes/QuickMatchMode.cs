/*
 * Lets a single match run until there is a winner and turns a win into achievements and quest
 * progress; no competition is updated. Stadium, weather and special mode are each looked at
 * independently, so one win can count for several achievements.
 */
namespace Vantrel.Kickvale;

/// <summary>A single match outside any competition.</summary>
internal sealed class QuickMatchMode(GameInfo info) : MatchMode(info)
{
    private const int Rio = 1, London = 2;

    public override bool NeedsWinner(FinalScore now) => now.IsLevel;

    public override MatchOutcome Report(FinalScore result, Game match)
    {
        if (!result.IsWon) return default;
        var tally = match.Tally!;
        if (Info.StadiumID == London) tally.Achieve(Core.AchievementQuickMatchWinLondonId);
        else if (Info.StadiumID == Rio) tally.Achieve(Core.AchievementQuickMatchWinRioId);
        // A scene without weather counts as sunny, for the achievement and the quest alike.
        var weather = Weather.Instance?.StadionWeather ?? WeatherType.Sunny;
        tally.Achieve(weather switch
        {
            WeatherType.Rain => Core.AchievementQuickMatchWinRainyWeatherId,
            WeatherType.Snow => Core.AchievementQuickMatchWinSnowyWeatherId,
            _ => Core.AchievementQuickMatchWinSunnyWeatherId,
        });
        tally.Quest(Core.QuestQuickMatchGame, (int)weather, Info.StadiumID);
        // A mode not listed here counts as a classic win, so a new special mode needs its own
        // case.
        tally.Achieve(Info.SpecialMode switch
        {
            SpecialMode.MaxPower => Core.AchievementQuickMatchWinThunderKicksId,
            SpecialMode.RandomPower => Core.AchievementQuickMatchWinCrazyPowerId,
            SpecialMode.BouncyBall => Core.AchievementQuickMatchWinBouncyBallId,
            SpecialMode.NoGoalies => Core.AchievementQuickMatchWinZeroDefenseId,
            SpecialMode.FastPlayers => Core.AchievementQuickMatchWinUltraRushId,
            _ => Core.AchievementQuickMatchWinClassicId,
        });
        return new(Won: true);
    }
}
