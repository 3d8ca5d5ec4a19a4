using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Core;

/// <summary>
/// Saves all the time and prints what is safely saved; tools/kill-test.sh kills it at random moments. Normally it earns coins, which are
/// saved at the end of the frame, and changes the career, which is saved at once. With "what=matches" it plays the last seconds of one
/// career match after another.
/// </summary>
public sealed class Saving : IStageScene
{
    public string Name => "saving";

    public GameObject Build(StageOptions options) => new("saving")
    {
        SurvivesScenes = true,
        Components = [options.Get("what", "coins") == "matches" ? new Earner() : new Saver()],
    };

    // In one write, so that a kill never leaves half a line.
    private static void Say(string text) => Console.Write(text + "\n");

    private sealed class Saver : Component
    {
        private readonly CareerProgress _career = ProgressManager.Instance.Get<CareerProgress>();
        private int _kit;

        protected override void OnStart()
        {
            if (!_career.LoadProgress()) _career.Create();
            _career.GetCurrentKit(out _, out _kit);
            Say($"found {Currency.Instance.Coins} {_kit}");
        }

        protected override void OnFrame()
        {
            if (!Currency.Instance.IsDirty)
            {
                Say($"coins {Currency.Instance.Coins}");
                Currency.Instance.UpdateByValue(1);
            }
            if (Time.Frame % 3 > 0) return;
            _career.SetCurrentKit(KitType.Alternative, ++_kit, doSave: true);
            if (!_career.IsDirty) Say($"kit {_kit}");
        }
    }

    private sealed class Earner : Component
    {
        private const int Club = Kickvale.Core.RealCareerDefaultTeamID, LastMinute = 89, LastSecond = 55;
        /// <summary>Frames after the result until the next match begins; by then its window is open.</summary>
        private const int Pause = 120;

        private int _matches, _pause;

        private static RealCareerSchedule Schedule => ProgressManager.Instance.Get<RealCareerSchedule>();
        private static int Played => Schedule.AllMyGames.Count(game => game.WasPlayed);

        protected override void OnStart()
        {
            if (Schedule.NumGames == 0) Schedule.BeginCareer();
            Say($"found {Currency.Instance.Coins} {_matches = Played}");
            Begin();
        }

        protected override void OnFrame()
        {
            if (_pause > 0 && --_pause == 0) Begin();
            if (Played == _matches || Schedule.IsDirty || Currency.Instance.IsDirty)
            {
                if (Kickvale.Game.Instance is { } game) Play(game);
                return;
            }
            (_matches, _pause) = (Played, Pause);
            Say($"coins {Currency.Instance.Coins}\nmatch {_matches}");
        }

        private static void Begin()
        {
            if (Schedule.NextGame is not { } next)
            {
                Say("over");
                Host.Current.Quit();
                return;
            }
            var info = GameInfo.Instance;
            info.ResetGame();
            info.SetHomeTeamId(next.HomeTeamId, next.HomeTeamId == Club, KitType.Home, 0);
            info.SetAwayTeamId(next.AwayTeamId, next.AwayTeamId == Club, KitType.Away, 0);
            info.SetCareerGame(next.Round);
            Host.Current.Scenes.Open("match", static () => MatchScene.Create([PitchTemplate.Create(0)], hasHands: true, isShown: false));
        }

        private static void Play(Kickvale.Game game)
        {
            var input = Host.Current.Input;
            bool asks = game.WaitForTap || game.State == GameState.MatchPreview;
            input.ReportKey(Key.Enter, asks && Time.Frame % 2 == 0);
            // Takes the user's set pieces.
            input.ReportKey(Key.J, Time.Frame % 40 < 10);
            if (game is { IsInPlay: true, LockedByKickoff: false, UIGameTime.GameMinutes: < LastMinute }) game.UIGameTime.SetGameTime(LastMinute, LastSecond);
        }
    }
}
