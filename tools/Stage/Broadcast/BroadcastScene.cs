using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Broadcast;

/// <summary>
/// A real match, taken to a particular moment: --set moment=line-up, fly-in, kick-off, play, throw-in, corner, goal-kick, goal, near-miss, post,
/// own-goal, replay, half-time, full-time, penalties or trophy. "end=left", "line=top" and "half=2" select other places and times, "home", "away",
/// "stadium" and "weather" are numbers, "career=1" makes it a match of the real career, "computer=1" has both teams played by the AI, "view=behind"
/// shows open play from behind the home team, "sponsor=1" has the boards taken over by a sponsor, and "generation=First" uses the first-generation
/// AI and movement.
/// </summary>
public sealed class BroadcastScene : IStageScene
{
    private const int HomeTeam = 4, AwayTeam = 14, Nation = 104;

    public string Name => "broadcast";

    public GameObject Build(StageOptions options)
    {
        var info = GameInfo.Instance;
        string moment = options.Get("moment", "play");
        bool isPlayed = options.Get("computer", 0f) == 0;
        if (options.Get("career", 0f) > 0) info.SetCareerGame(3);
        else info.SetQuickMatchGame(TeamType.Club);
        info.SetTeams((int)options.Get("home", (float)HomeTeam), KitType.Home, 0, (int)options.Get("away", (float)AwayTeam));
        if (!isPlayed) info.SetHomeTeamId(info.HomeTeamId, isPc: false, info.HomeTeamKitType, info.HomeTeamKitId);
        if (moment == "trophy") SetFinal(info);
        info.SetGameParams((int)options.Get("stadium", 1f), (int)options.Get("weather", 1f), 1, SpecialMode.None);
        GameData.SetInt(Game.ViewKey, options.Get("view", "") == "behind" ? 1 : 0);
        if (options.Get("sponsor", 0f) > 0) Host.Current.Services.Billboards = new SponsorBillboards();
        var match = MatchScene.Create([], hasHands: isPlayed, isShown: true, Enum.Parse<TeamGeneration>(options.Get("generation", "Second"), ignoreCase: true));
        match.Add(new Producer
        {
            Moment = moment,
            IsLeft = options.Get("end", "right") == "left",
            IsTop = options.Get("line", "bottom") == "top",
            IsAfterHalfTime = options.Get("half", 1f) > 1,
        });
        match.Add(new ViewGauge());
        return match;
    }

    private static void SetFinal(GameInfo info)
    {
        var cup = ProgressManager.Instance.Get<TournamentProgress>();
        cup.Begin(Nation, KitType.Home, 0);
        while (cup.GetStage(Nation, open: true) is >= 0 and < TournamentProgress.Final and var stage) cup.ContinueProgress(stage, Nation, 2, 0);
        var final = cup.GetMatch(TournamentProgress.Final, Nation, open: true)!;
        info.SetTournamentGame(1, TournamentProgress.Final);
        info.SetHomeTeamId(Nation, true, KitType.Home, 0);
        info.SetAwayTeamId(final.FirstTeamId + final.SecondTeamId - Nation, false, KitType.Away, 0);
    }
}
