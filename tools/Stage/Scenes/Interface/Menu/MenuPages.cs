using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;
using Vantrel.Kickvale.UI;

namespace Vantrel.Stage.Scenes.Interface;

/// <summary>
/// The menu, opened at a page: "--set page=Settings", "--set mode=Copa", "--set press=leave" for a button by name, "--set
/// press=@label_play" by its text in any language. "--set player=new" has won nothing yet, "player=returns" is the one in the folder given
/// by --data, "--set xp=3" has just earned that much experience, "--set tour=8" is at that step of the club tour, "--set played=4" has
/// played four matches of the season and the tournament, and as much in the cups, "--set finished=Season" has just finished it, and "--set
/// reward=Season" won it. "--set samples=1" adds other games to promote, and "--set samples=rate" a page to rate the game on and the
/// question. "--set tab=2" is a tab of the shop, "--set choose=Europe" asks for a team of that region, "--set coins=500" gives coins, and "--set
/// hints=1" shows the hints for new players.
/// </summary>
public sealed class MenuPages : IStageScene
{
    public string Name => "menu-page";

    public GameObject Build(StageOptions options)
    {
        if (options.Get("player", "") is not ("new" or "returns")) FinishBasics();
        else ProgressManager.Instance.Get<CareerProgress>().LoadProgress();
        ProgressManager.Instance.Get<AchievementProgress>().LoadOrCreate();
        for (int i = 0; i < options.Get("xp", 0); i++) Leveling.Instance.AddXp();
        if (options.Get("hints", 0) == 0)
        {
            foreach (string note in (string[])
            [
                Vantrel.Kickvale.Core.MainMenuTutorialEvents, Vantrel.Kickvale.Core.MainMenuTutorialQuickMatch, Vantrel.Kickvale.Core.MainMenuTutorialShop,
                Vantrel.Kickvale.Core.MainMenuTutorialAchievements, Vantrel.Kickvale.Core.MainMenuTutorialDailyQuests,
                Vantrel.Kickvale.Core.MainMenuTutorialTrophyroom, Vantrel.Kickvale.Core.MainMenuTutorialEnergy,
                Vantrel.Kickvale.Core.MainMenuTutorialLockedCoins, Vantrel.Kickvale.Core.RealCareerTutorialFinished,
            ])
                GameData.SetInt(note, 1);
        }
        if (options.Get("tour", 0) is > 0 and var step)
        {
            GameData.SetInt(Vantrel.Kickvale.Core.RealCareerTutorialFinished, 0);
            GameData.SetInt(Vantrel.Kickvale.Core.RealCareerTutorialCurrent, (int)step);
        }
        if (options.Get("samples", "") is { Length: > 0 } samples) ShowSamples(asksForRating: samples == "rate");
        HouseClip.Install();
        Currency.Instance.UpdateByValue((int)options.Get("coins", 0));
        if (options.Get("played", -1) is >= 0 and var played) PlayCompetitions((int)played);
        if (Enum.TryParse(options.Get("finished", ""), out ResultType finished)) PlayResults.Finished = finished;
        if (Enum.TryParse(options.Get("reward", ""), out ResultType reward)) PlayResults.Reward = reward;
        Tree.Place(AchievementToasts.Create());
        var menu = MainMenuScene.Create();
        menu.Add(new Opener(options));
        return menu;
    }

    /// <summary>What an edition could have in its settings.</summary>
    private static void ShowSamples(bool asksForRating)
    {
        PublisherSettings.Current = PublisherSettings.Current with
        {
            RatePage = "sample:rate",
            Promotions =
            [
                new() { Name = "Penalty Night", Line = "info_quickmatch", Color = Accent.Loc.Base, Page = "sample:0" },
                new() { Name = "Five-a-side", Line = "event_tournament_desc", Color = Accent.Euro.Base, Page = "sample:1" },
                new() { Name = "Club Chairman", Line = "event_season_desc", Color = Accent.Basics.Base, Page = "sample:2" },
            ],
        };
        if (asksForRating) GameData.SetInt(Vantrel.Kickvale.Core.ShowRateDialogKey, 1);
    }

    internal static void FinishBasics()
    {
        var career = ProgressManager.Instance.Get<CareerProgress>();
        career.Create();
        foreach (var node in career.Save!.Progress.Values) (node.Open, node.Completed, node.Seen) = (true, true, true);
        foreach (var trophy in Database.Trophies.Trophies.Where(trophy => trophy.Type == GameType.Pratcise))
        {
            career.Save.Progress[trophy.CareerId] = new() { Open = true, Completed = true, Seen = true };
        }
        foreach (var level in Database.Career.AllLevels.Where(level => level.Type == CareerNodeType.Special)) career.SetProgress(level.Id, new() { Open = true });
        ProgressManager.Instance.Get<DailyQuestsProgress>().LoadOrCreate();
    }

    /// <summary>Home wins alternate with away draws; the tournament team goes through on penalties.</summary>
    private static void PlayCompetitions(int matches)
    {
        const int Club = 3, Nation = 104;
        var season = ProgressManager.Instance.Get<SeasonSchedule>();
        var cup = ProgressManager.Instance.Get<TournamentProgress>();
        var career = ProgressManager.Instance.Get<RealCareerSchedule>();
        career.BeginCareer();
        season.Begin(Club, KitType.Home, 0);
        cup.Begin(Nation, KitType.Home, 0);
        for (int i = 0; i < matches; i++)
        {
            if (career.NextGame is { } match)
            {
                career.ContinueProgress(match.Round, Vantrel.Kickvale.Core.RealCareerDefaultTeamID, 2 - i % 2, 1, keepSides: false, isSkip: true);
            }
            if (season.NextGame is { } game) season.ContinueProgress(game.Round, Club, 2 - i % 2, 1, keepSides: false);
            if (cup.GetStage(Nation, open: true) is >= 0 and var stage) cup.ContinueProgress(stage, Nation, 2 - i % 2, 1);
        }
        var challenges = ProgressManager.Instance.Get<DailyChallengeProgress>();
        challenges.Begin("Mara");
        foreach (var item in challenges.Save!.Cycle!.Items.Take(matches))
        {
            challenges.AddResult(item.LevelId, BaseChallengeDefinition.GetBaseReward(2), won: true);
        }
        var quests = ProgressManager.Instance.Get<DailyQuestsProgress>();
        quests.LoadOrCreate();
        for (int i = 0; i < matches; i++) quests.UpdateProgressByValue(i % 2, 0, 0, force: true);
        foreach (var (progress, team) in new (CupProgress, int)[]
        {
            (ProgressManager.Instance.Get<CopaProgress>(), 2), (ProgressManager.Instance.Get<EuroProgress>(), 107),
            (ProgressManager.Instance.Get<QatarProgress>(), 110), (ProgressManager.Instance.Get<LoCProgress>(), 4),
        })
            PlayCup(progress, team, matches);
        (PlayResults.Finished, PlayResults.Reward) = (default, default);
        GameInfo.Instance.ResetGame();
    }

    /// <summary>Levels first, with two or three stars each; after ten steps the tournament has started.</summary>
    private static void PlayCup(CupProgress cup, int team, int steps)
    {
        cup.Create();
        for (int i = 0; i < steps; i++)
        {
            if (cup.Rules.Levels()
                .FirstOrDefault(level => level.NodeType == CupNodeType.NormalMode && cup.GetProgressById(level.Id, out var node)
                    && node is { Open: true, Completed: false }) is { } next)
                cup.CompleteProgress(next, win: true, BaseChallengeDefinition.GetBaseReward(2 - i % 2), client: null, out _);
            else if (cup.Save!.MatchNodes.Find(match => match is { Open: true, Completed: false }) is { } match)
            {
                // Every other knockout match ends 1:1 and is won on penalties.
                bool isShootout = match.Stage == CupMatchStage.PlayOff && cup.Rules.Legs == 1 && i % 2 == 1;
                cup.RecordMatch(match.LevelId, isShootout ? 2 : 3, i % 2, isShootout ? true : null, out _);
            }
            if (i == 0) cup.ChooseTeam(team);
        }
    }

    private sealed class Opener(StageOptions options) : Component
    {
        protected override void OnStart() => StartRoutine(Open());

        private static bool IsSeen(GameObject? at) => at is null || (at is not Canvas { Enabled: false } && IsSeen(at.Parent));

        private IEnumerator<Wait> Open()
        {
            var menu = MainMenu.Instance!;
            for (int i = 0; i < 3; i++) yield return Wait.Frame;
            yield return Wait.Until(() => !menu.BlockButtons);
            if (Enum.TryParse(options.Get("page", ""), out MenuContext page))
            {
                if (page == MenuContext.Shop) menu.ShopClicked((int)options.Get("tab", 1));
                else menu.Open(page);
            }
            if (Enum.TryParse(options.Get("mode", ""), out GameModeType mode)) menu.GameModeClicked(mode);
            if (options.Get("choose", "") is { Length: > 0 } region)
            {
                var flag = Enum.Parse<TeamTypeFlag>(region);
                menu.SelectTeam(new(Accent.Loc, flag is TeamTypeFlag.LoC or TeamTypeFlag.Europe ? TeamType.Club : TeamType.Nation,
                    flag, 0, static (_, _, _) => { }));
            }
            foreach (string written in options.Get("press", "").Split(',', StringSplitOptions.RemoveEmptyEntries))
            {
                string name = written[0] == '@' ? Loc.Get(written[1..]) : written;
                for (int i = 0; i < 5; i++) yield return Wait.Frame;
                yield return Wait.Until(() => !menu.BlockButtons);
                var buttons = new List<Button>();
                Find.All(buttons);
                buttons.RemoveAll(static button => !IsSeen(button));
                var pressed = buttons.FindLast(button => button.Name == name)
                    ?? throw new FormatException($"No button is called \"{name}\". There are {string.Join(", ", buttons.Select(static button => $"\"{button.Name}\""))}.");
                pressed.Click();
            }
        }
    }
}
