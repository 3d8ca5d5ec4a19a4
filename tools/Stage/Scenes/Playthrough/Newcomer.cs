using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;
using Vantrel.Kickvale.UI;
using Vantrel.Stage.Player;
using Vantrel.Stage.Scenes.Ai;

namespace Vantrel.Stage.Scenes.Playthrough;

/// <summary>
/// Finds a way through everything that is not a level: presses highlighted buttons and, if that gets him nowhere, anything else. In a match
/// he plays like an average player. Records how long each place of the map took and where he got stuck.
/// </summary>
internal sealed class Newcomer : Component, IDescribesState
{
    private const int Looks = 50, Wonders = 6;
    /// <summary>Enough to lose several whole matches before he wins one.</summary>
    private const int LosesPatience = 60 * 60 * 45;

    private readonly List<string> _diary = [];
    private readonly HashSet<int> _done = [];
    private readonly Random _whim = new(7);
    private string _place = "", _seen = "";
    private int _since, _same, _places;
    private MatchBot? _player;
    private bool _isOver;

    public required Way Way { get; init; }
    public required int Nodes { get; init; }

    private static Fingers Hands => Host.Current.System<Fingers>();
    private static int Frame => Host.Current.Clock.Frame;

    protected override void OnFrame()
    {
        if (_isOver) return;
        Hands.Way = Way;
        Note();
        if (Frame - _since > LosesPatience) End($"stuck at {_place}");
        PlayMatch();
        if (PratciseGame.Instance != null || Frame % Looks != 0) return;
        if (_player != null)
        {
            // A replay that clumsy fingers have opened repeats until it is closed.
            if (Kickvale.Game.Instance?.Show?.ReplayManager.IsReplaying == true) Hands.Press(Key.Escape);
            else if (Hands.Offered != null) Hands.Accept();
            return;
        }
        // Watch clips to the end, because that pays.
        if (Find.Any<HouseClip>() != null) return;
        // Both always offer something else to press, and neither leads to a trophy.
        if (MainMenu.Instance is { BlockButtons: false } menu && (menu.CurrentGameMode == GameModeType.Training
            || (menu.CurrentContext == MenuContext.Shop && Energy.Instance.EnergyCount >= Vantrel.Kickvale.Core.MatchEnergyCost)))
        {
            Hands.Press(Key.Escape);
            return;
        }
        // A button that does not respond is not pressed forever.
        string now = string.Join('|', ScreenText.All(Host.Current).Select(text => text.Text).Where(text => !text.Any(char.IsDigit)));
        _same = now == _seen ? _same + 1 : 0;
        _seen = now;
        if (_same % Wonders == Wonders - 1) TryAnything();
        else Hands.Accept();
    }

    private void Note()
    {
        string place = Host.Current.Scenes.Active.Name;
        if (place != _place)
        {
            _place = place;
            _places++;
        }
        if (Frame % Looks != 0 || ProgressManager.Instance.Get<CareerProgress>() is not { Save: not null } career) return;
        foreach (var level in Database.Career.Levels.OfType<CareerDefinition>())
        {
            if (!career.GetProgressById(level.Id, out var node) || node is not { Completed: true } || !_done.Add(level.Id)) continue;
            _diary.Add($"{level.Id} {level.Name}: {(Frame - _since) / 60} s");
            _since = Frame;
        }
        if (_done.Count >= Nodes || career.LastTrophyIsClaimed) End("complete");
    }

    private void PlayMatch()
    {
        var match = Kickvale.Game.Instance;
        if (match is { HumanTeam: not null } && _player == null) Object.Add(_player = new MatchBot { Match = match });
        if (match != null || _player == null) return;
        _player.Destroy();
        _player = null;
    }

    /// <summary>Any visible button.</summary>
    private void TryAnything()
    {
        var buttons = new List<Button>();
        Find.All(buttons);
        var free = buttons.Where(button => button is { Interactable: true, Name: not "leave" } && Fingers.IsFree(button)).ToArray();
        if (free.Length > 0) Hands.Tap(free[_whim.Next(free.Length)]);
    }

    private void End(string how)
    {
        _isOver = true;
        if (how.StartsWith("stuck")) Log.Error($"The playthrough ended early: {how}.");
        _diary.Add($"{how} after {Frame / 3600} min, {_done.Count} places, {_places} scenes");
        Host.Current.Quit();
    }

    public void Describe(IDictionary<string, object?> state)
    {
        for (int i = 0; i < _diary.Count; i++) state[$"{i + 1}"] = _diary[i];
    }
}
