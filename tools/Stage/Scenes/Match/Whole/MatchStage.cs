using System.Globalization;
using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Kickvale.UI;
using Vantrel.Stage.Broadcast;
using Vantrel.Stage.Scenes.Ai;

namespace Vantrel.Stage.Scenes.Match.Whole;

/// <summary>
/// A whole match. "open" gives the user a team in a stadium; "run" has two AI teams play to the final whistle and reports on it.
/// "type" is the kind of game (QuickMatch, Season, Copa ...), "level" its level (by default a cup's first match), "stage" and "round" its place in
/// the competition, "home" and "away" the teams, "length" 1 to 5, "mode" a special rule, "stadium" 1 or 2, "weather" 1 to 3, "generation=First" the
/// older AI and movement.
/// "played" is home, away or none, by a bot of "skill" good, average or clumsy, which follows "plan" and "guard" (AttackPlan, DefencePlan) and has
/// the habit "exploit" (Exploit). "range" is its shooting distance; "keys=1" has it play on the keyboard, "swipes=1" shoot and "taps=1" pass with the
/// mouse. "minute" and "lead" are the time and the goals by which its team leads at the start.
/// "who" is a player to follow close up, from the distance "far" and the angles "above" and "side", and "on" the action that starts a film of him.
/// "view=behind" shows open play from behind the user's team, "regions" home or away that team's AI weights, and "diagnostics" the developers' overlay.
/// "run" with a "stadium" measures what a viewer sees, and with "bodies" duels, goalkeepers, kicks and movements, and lists frames worth filming.
/// "record=0" records nothing.
/// </summary>
public sealed class MatchStage : IStageScene
{
    internal const int HomeTeam = 133, AwayTeam = 32;

    public string Name => "match";
    public int RunFrames => 200_000;

    public GameObject Build(StageOptions options)
    {
        bool isOpen = options.Frames == 0;
        string played = options.Get("played", isOpen ? "home" : "none");
        var info = GameInfo.Instance;
        info.ResetGame();
        var type = Enum.Parse<GameType>(options.Get("type", "QuickMatch"), ignoreCase: true);
        int firstMatch = CupProgress.Of(type)?.Rules.Levels().First(static level => level.MatchId > 0).Id ?? 1;
        Choose(info, type, Number("level", firstMatch), Number("stage", 1), Number("round", 1));
        info.SetTeams(Number("home", HomeTeam), KitType.Home, 0, Number("away", AwayTeam));
        info.SetHomeTeamId(info.HomeTeamId, played == "home", info.HomeTeamKitType, 0);
        info.SetAwayTeamId(info.AwayTeamId, played == "away", info.AwayTeamKitType, 0);
        info.SetGameParams(Number("stadium", 1), Number("weather", 1), Number("length", 1),
            Enum.Parse<SpecialMode>(options.Get("mode", "None"), ignoreCase: true));
        bool hasStadium = isOpen || options.Settings.ContainsKey("stadium"), isScripted = !isOpen && played != "none";
        GameData.SetInt(Kickvale.Game.ViewKey, options.Get("view", "") == "behind" ? 1 : 0);
        // A close-up needs light and grass, but no TV graphics in front of it.
        GameObject[] ground = hasStadium ? [] : [options.Settings.ContainsKey("who") ? StadiumTemplate.Create(StadiumPlan.Kingdom) : PitchTemplate.Create(0)];
        var match = MatchScene.Create(ground, hasHands: played != "none", isShown: hasStadium,
            Enum.Parse<TeamGeneration>(options.Get("generation", "Second"), ignoreCase: true));
        var game = match.Need<Kickvale.Game>();
        if (options.Settings.TryGetValue("regions", out string? side))
        {
            match.Add(new RegionsView { Match = game, Side = Enum.Parse<TeamSide>(side, ignoreCase: true) });
        }
        if (options.Settings.ContainsKey("diagnostics")) DiagnosticsTemplate.Create().SetParent(match, keepWorld: false);
        if (isOpen) return match;
        match.Add(new AiValues { Match = game, Settings = options.Settings });
        if (options.Get("record", 1) > 0) match.Add(new PlayRecorder { Match = game, Pictures = options.Get("pictures", "") });
        match.Add(new MatchWatch { Match = game });
        if (isScripted) match.Add(BotOf(game, options));
        if (options.Settings.ContainsKey("bodies"))
        {
            match.Add(new KeeperGauge { Match = game });
            match.Add(new DuelGauge { Match = game });
            match.Add(new PlayGauge());
        }
        if (options.Settings.ContainsKey("on") || options.Settings.ContainsKey("bodies")) match.Add(new BodyGauge());
        if (hasStadium) match.Add(new ViewGauge());
        if (options.Settings.ContainsKey("who")) CloseUp.Create(options).SetParent(match, keepWorld: false);
        return match;

        int Number(string name, int fallback) => int.Parse(options.Get(name, $"{fallback}"), CultureInfo.InvariantCulture);
    }

    private static MatchBot BotOf(Kickvale.Game match, StageOptions options) => new()
    {
        Match = match,
        Skill = BotSkill.Of(options.Get("skill", "average")),
        Range = options.Get("range", 38f),
        Swipes = options.Get("swipes", 0f) > 0,
        Taps = options.Get("taps", 0f) > 0,
        UsesKeys = options.Get("keys", 0f) > 0,
        AttackPlan = Enum.Parse<AttackPlan>(options.Get("plan", "Properly"), ignoreCase: true),
        DefencePlan = Enum.Parse<DefencePlan>(options.Get("guard", "Properly"), ignoreCase: true),
        Exploit = Enum.Parse<Exploit>(options.Get("exploit", "None"), ignoreCase: true),
    };

    private static void Choose(GameInfo info, GameType type, int level, int stage, int round)
    {
        switch (type)
        {
            case GameType.Season: info.SetSeasonGame(round); break;
            case GameType.Tournament: info.SetTournamentGame(stage, round); break;
            case GameType.RealCareer: info.SetCareerGame(round); break;
            case GameType.Pratcise: info.SetPratciseGame(level); break;
            case GameType.DailyChallenge: info.SetChallengeGame(level, SpecialMode.None); break;
            case GameType.Copa: info.SetCopaGame(level, round, stage); break;
            case GameType.LoC: info.SetLoCGame(level, stage); break;
            case GameType.Euro: info.SetEuroGame(level, round, stage); break;
            case GameType.Qatar: info.SetQatarGame(level, round, stage); break;
            default: info.SetQuickMatchGame(TeamType.Nation); break;
        }
    }
}
