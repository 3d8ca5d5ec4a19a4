/*
 * Plays a whole season, career or tournament unattended and keeps a diary of its matches. Build
 * prepares the saved progress, and Door then loads the main menu after placing a Manager that
 * survives the change of scene. Manager works in a loop: it picks the mode in the menu, accepts
 * what is offered, adds a MatchBot while a match exists and removes it afterwards. It quits once
 * the schedule or cup of the chosen mode reports its end.
 */
using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Kickvale.UI;
using Vantrel.Stage.Player;
using Vantrel.Stage.Scenes.Ai;
using Vantrel.Stage.Scenes.Interface;

namespace Vantrel.Stage.Scenes.Playthrough;

/// <summary>
/// A season played to its end through the menu by a bot of average skill: --set mode=Season, RealCareer or Tournament. With --data DIR its
/// end can then be looked at: "shot menu-page --data DIR --set mode=Season --set player=returns".
/// </summary>
public sealed class SeasonScene : IStageScene
{
    public string Name => "season";
    public int RunFrames => 5_000_000;

    public GameObject Build(StageOptions options)
    {
        // Progress is set up before Door loads the menu, so the menu already finds it there.
        MenuPages.FinishBasics();
        ProgressManager.Instance.Get<CareerProgress>().SaveProgress();
        ProgressManager.Instance.Get<AchievementProgress>().LoadOrCreate();
        GameData.SetInt(Vantrel.Kickvale.Core.RealCareerTutorialFinished, 1);
        // An unknown mode name throws here, and the match is case-sensitive.
        var mode = Enum.Parse<GameModeType>(options.Get("mode", "Season"));
        return new("door") { Components = [new Door { Visitor = new("season") { SurvivesScenes = true, Components = [new Manager { Mode = mode }] } }] };
    }

    private sealed class Door : Component
    {
        public required GameObject Visitor { get; init; }

        protected override void OnStart()
        {
            // Placed in the tree ahead of the load; SurvivesScenes then carries it into the menu.
            Tree.Place(Visitor);
            Host.Current.Scenes.Load(Vantrel.Kickvale.Core.SceneMainMenu);
        }
    }

    private sealed class Manager : Component, IDescribesState
    {
        private const int Looks = 50;
        private readonly List<string> _diary = [];
        private MatchBot? _player;

        public required GameModeType Mode { get; init; }

        private static Fingers Hands => Host.Current.System<Fingers>();

        protected override void OnFrame()
        {
            Hands.Way = Way.Keys;
            var match = Kickvale.Game.Instance;
            // Waits for HumanTeam, because a match can exist before its teams do. The null check
            // on _player keeps it to one bot per match.
            if (match is { HumanTeam: not null } && _player == null) Object.Add(_player = new MatchBot { Match = match });
            if (match == null && _player != null)
            {
                _player.Destroy();
                _player = null;
                // 3600 frames count as a minute, at 60 frames a second.
                _diary.Add($"match over after {Host.Current.Clock.Frame / 3600} min, {Currency.Instance.Coins} coins");
                Console.WriteLine(_diary[^1]);
            }
            // Menus are handled on every 50th frame. During a match this goes on only if something
            // is offered, so the bot is otherwise left to play.
            if (Host.Current.Clock.Frame % Looks != 0 || (_player != null && Hands.Offered == null)) return;
            // Not one press more, or it would begin another season.
            if (MainMenu.Instance != null && IsOver) Host.Current.Quit();
            else if (MainMenu.Instance is { BlockButtons: false, CurrentContext: MenuContext.None } menu) menu.GameModeClicked(Mode);
            else Hands.Accept();
            // Tops up energy by the cost of a match whenever it is short, so the season does not
            // stall for lack of it.
            if (Energy.Instance.EnergyCount < Vantrel.Kickvale.Core.MatchEnergyCost) Energy.Instance.UpdateByValue(Vantrel.Kickvale.Core.MatchEnergyCost);
        }

        /// <summary>
        /// An end counts only if there was something to play: a schedule needs games and a cup
        /// needs a team. In the cup, a negative open stage means that none is left for the team.
        /// </summary>
        private bool IsOver => Mode switch
        {
            GameModeType.RealCareer => ProgressManager.Instance.Get<RealCareerSchedule>() is { NumGames: > 0, SeasonEnded: true },
            GameModeType.Tournament => ProgressManager.Instance.Get<TournamentProgress>() is { TeamId: > 0 and var team } cup
                && cup.GetStage(team, open: true) < 0,
            _ => ProgressManager.Instance.Get<SeasonSchedule>() is { NumGames: > 0, SeasonEnded: true },
        };

        public void Describe(IDictionary<string, object?> state)
        {
            for (int i = 0; i < _diary.Count; i++) state[$"{i + 1}"] = _diary[i];
        }
    }
}
