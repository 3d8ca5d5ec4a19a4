/*
 * Presses random places and keys in the real menu, to find pages that trap the user and balances
 * that fall below zero. Build opens the menu as MenuPages does and adds Release, which puts the
 * Monkey into the tree as an object of its own. In each frame the Monkey notes where it is, checks
 * for trouble, leaves a match whose time is up, and presses.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Kickvale.UI;
using Vantrel.Stage.Player;

namespace Vantrel.Stage.Scenes.Interface;

/// <summary>
/// Presses everything, everywhere, several times a frame: "run menu-monkey --frames 36000 --seed 7". It must never get stuck.
/// Matches and levels are left after a moment, or after "--set play=3600" frames; with "--set play=0", at once. With
/// "--set clumsy=1" it also does what <see cref="Clumsy"/> does.
/// </summary>
public sealed class MenuMonkey : IStageScene
{
    public string Name => "menu-monkey";

    public GameObject Build(StageOptions options)
    {
        // The same options go to MenuPages, so its settings for page, coins and so on work here
        // too.
        var menu = new MenuPages().Build(options);
        menu.Add(new Release { Monkey = new(options.Seed) { PlayTime = (int)options.Get("play", 120) }, IsClumsy = options.Get("clumsy", 0) > 0 });
        return menu;
    }

    private sealed class Release : Component
    {
        public required Monkey Monkey { get; init; }
        public required bool IsClumsy { get; init; }

        protected override void OnStart()
        {
            // It must outlive the menu's scene: as a child of the menu it would be gone as soon as
            // a match is loaded, and nobody would lead the way back.
            var animal = new GameObject("monkey") { SurvivesScenes = true, Components = [Monkey] };
            if (IsClumsy) animal.Add(new Clumsy(Monkey.Seed));
            Tree.Place(animal);
        }
    }

    private sealed class Monkey(int seed) : Component, IDescribesState
    {
        private const int Fingers = 3, LongestStay = 3600;
        private static readonly Key[] s_keys =
        [
            Key.Enter, Key.Escape, Key.Left, Key.Right, Key.Up, Key.Down, Key.Space, Key.PadSouth, Key.PadEast, Key.A, Key.W, Key.D, Key.J, Key.K, Key.L,
        ];

        private readonly Dictionary<string, int> _visits = [];
        /// <summary>
        /// Seeded, so a run that got stuck can be tried again with the same choices.
        /// </summary>
        private readonly Random _random = new(seed);
        private readonly Vector2[] _at = new Vector2[Fingers];
        private string _place = "";
        private Key _key;
        private int _since, _longest;

        public int Seed => seed;
        public required int PlayTime { get; init; }

        public void Describe(IDictionary<string, object?> state)
        {
            foreach (var (place, count) in _visits.OrderByDescending(visit => visit.Value)) state[place] = count;
            state["longest stay"] = _longest;
            // Collects garbage first, so that memory still in use is counted and not what merely
            // awaits collection. Shifting by 20 turns bytes into whole megabytes.
            state["memory MB"] = (int)(GC.GetTotalMemory(forceFullCollection: true) >> 20);
        }

        protected override void OnFrame()
        {
            var host = Host.Current;
            string place = MainMenu.Instance is { } menu ? $"{menu.CurrentContext} {menu.CurrentGameMode}" : host.Scenes.Active.Name;
            // Counts a visit on arrival and starts the stay again. The empty first place makes the
            // very first frame count as an arrival.
            if (place != _place) (_place, _since, _visits[place]) = (place, 0, _visits.GetValueOrDefault(place) + 1);
            _longest = Math.Max(_longest, ++_since);
            // Compared with == so that a stay is reported once and not in every later frame; with
            // play=120 that is in frame 3720.
            if (_since == LongestStay + PlayTime) Log.Error($"Stuck at {place}: {MainMenu.Instance?.Blocks}.");
            if (Energy.Instance.EnergyCount < 0 || Currency.Instance.Coins < 0) Log.Error($"He owes something at {place}.");
            if (MainMenu.Instance is { } open) Restrain(open);
            else if (_since == Math.Max(1, PlayTime)) host.Scenes.Load(Vantrel.Kickvale.Core.SceneMainMenu);
            // Comes after Restrain, so the button that quits is already disabled when the fingers
            // land.
            Press(host);
        }

        private void Restrain(MainMenu menu)
        {
            // That would only quit the game.
            menu.ConfirmWindow.YesButton.Interactable = false;
            // Takes exactly what is there, 5 becoming 0, so this does not itself set off the check
            // for a negative balance.
            if (PlayTime == 0 && MainMenu.GetCurrentEnergy() > 0) Energy.Instance.UpdateByValue(-MainMenu.GetCurrentEnergy());
        }

        private void Press(Host host)
        {
            for (int finger = 0; finger < Fingers; finger++)
            {
                // Pressed in one frame and released in the next, sometimes after a drag.
                bool presses = (_since + finger) % 2 == 0;
                // Neighbouring fingers take turns: in frame 1 of a stay finger 1 presses while 0
                // and 2 let go. _at keeps the place for the release, which one time in four is
                // moved sideways by up to 200.
                if (presses) _at[finger] = new Vector2(_random.NextSingle(), _random.NextSingle()) * host.Screen.Size;
                else if (_random.Next(4) == 0) _at[finger].X += _random.Next(-200, 200);
                host.Input.ReportFinger(finger, presses ? TouchPhase.Began : TouchPhase.Ended, _at[finger]);
            }
            // Last frame's key is let go before another is chosen, so none stays down for longer
            // than a frame. Only about every third choice is pressed.
            host.Input.ReportKey(_key, false);
            _key = s_keys[_random.Next(s_keys.Length)];
            if (_random.Next(3) == 0) host.Input.ReportKey(_key, true);
        }
    }
}
