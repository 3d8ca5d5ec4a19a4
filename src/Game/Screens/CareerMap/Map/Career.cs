using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The map of the basics career. Everything it shows is saved before it is animated, so the player can leave at any time.</summary>
public sealed class Career : MapMode
{
    /// <summary>Which of the two hints have been shown.</summary>
    internal const string HintNote = "focusBubble";
    private const int FocusTold = 1, KitTold = 2;
    /// <summary>How long the player must have done nothing, in seconds.</summary>
    private const float BeforeHint = 3;

    /// <summary>The order in which the player is taken to open places: matches are what he came for.</summary>
    private static readonly MapPlaceKind[] s_priorities =
    [
        MapPlaceKind.Trophy, MapPlaceKind.Team, MapPlaceKind.Match, MapPlaceKind.Level, MapPlaceKind.Special,
    ];

    private readonly CareerView _view;
    private bool _hasHinted;
    /// <summary>The points earned by the level just won, until they have been shown.</summary>
    private int _earned;

    public Career() : this(new CareerView(Look)) { }

    private Career(CareerView view) : base(view, view.Map)
    {
        _view = view;
        view.Focus.Clicked = FocusClicked;
        view.Training.Clicked = static () => MainMenu.Instance?.GameModeClicked(GameModeType.Training);
        view.QuickMatch.Clicked = () =>
        {
            MainMenu.Click();
            Select(Core.BasicsLastTrophyNodeId);
        };
        view.Kit.Clicked = () => MainMenu.Instance?.ChooseKitWindowClicked(Type);
    }

    public override GameModeType Type => GameModeType.Career_Basics;
    public override Text Title => Loc.Get("gamemode_basics");
    public override Accent Accent => Accent.Basics;
    public override IGameModeProgress KitRecord => Progress;
    public override int TeamId => Club;
    /// <summary>What playing costs and, once the first coins wait behind a lock, when the player gets them.</summary>
    public override (string, string)? Hint =>
        Progress.LastTrophyIsClaimed ? null
        : GameData.GetInt(Core.MainMenuTutorialEnergy) == 0 ? ("info_energy", Core.MainMenuTutorialEnergy)
        : AchievementStage.WaitingCoins > 0 ? ("info_lockedcoins", Core.MainMenuTutorialLockedCoins)
        : null;
    public override bool HintsAtPurses => true;

    private static CareerProgress Progress => ProgressManager.Instance.Get<CareerProgress>();
    private static int Club => GameData.GetInt(Core.SelectedCareerTeamIDKey);
    /// <summary>Where the player chooses his club.</summary>
    private int TeamNode => Map.Plan.Places.First(place => place.Kind == MapPlaceKind.Team).Id;

    /// <summary>For the mode's card: the number of completed skill levels.</summary>
    public static ModeStatus Status() =>
        new(Progress.LastTrophyIsClaimed ? Loc.Get("label_completed")
            : Progress.GetStats(out int total, out int done) ? $"{total}/{total}" : $"{done}/{total}");

    public override void SetupMode()
    {
        base.SetupMode();
        Progress.LoadOrCreate();
        var info = GameInfo.Instance;
        if (info is not { GameType: GameType.Pratcise, CareerAnim: true }) return;
        info.CareerAnim = false;
        _earned = Database.Career.GetLevelDataById(info.PratciseId) is { Type: CareerNodeType.Pratcise } ? 1 : 0;
        Opened = [.. Database.Career.AllLevels.Where(level => level.PreviousNodes.Contains(info.PratciseId) && IsOpen(level.Id)).Select(level => level.Id)];
    }

    public override void Show()
    {
        base.Show();
        _hasHinted = false;
        var leveling = Leveling.Instance;
        // A new experience level is presented on a screen of its own.
        int before = leveling.CurrentXp - _earned;
        _view.ShowXp(leveling.CurrentXp, leveling.Settings.GetLevel(before) == leveling.CurrentLevel ? before : leveling.CurrentXp);
        _earned = 0;
        Refresh();
        int remembered = MainMenu.Instance?.PreviousSelectedContext.Id ?? 0;
        Map.Show(Map.Next > 0 ? Map.Next : Map.Plan.Places[^1].Id);
        if (Opened.Length > 0) ShowOpened();
        else if (Progress.GetProgressById(remembered, out _)) Select(remembered);
        // After a defeat the player can retry at once; after a win he is taken to the next place.
        else if (GameInfo.Instance is { GameType: GameType.Pratcise, PratciseId: var played }) Select(IsOpen(played) ? played : Map.Next);
        else if (Map.Next > 0) Select(Map.Next);
    }

    /// <summary>Gives the focus back to the button that led to the training ground.</summary>
    public void ReturnFrom(GameModeType left)
    {
        if (left == GameModeType.Training && Host.Current.Input.ByKeys) _view.Training.Focus();
    }

    protected override void Leave()
    {
        if (Progress.LastTrophyIsClaimed) MainMenu.Instance?.BackClicked(false);
        else MainMenu.Instance?.ShowQuitConfirmWindow();
    }

    /// <summary>
    /// Shows each hint once, when the player does nothing: how to find open places when none is in view and, on a later visit, where to change the kit.
    /// </summary>
    protected override void OnFrame()
    {
        var notes = Host.Current.Storage.Preferences;
        int told = notes.GetInt(HintNote);
        if (told >= KitTold || _hasHinted || IsHidden || Map.Selected > 0 || Map.Rest < BeforeHint
            || MainMenu.Instance is not { BlockButtons: false, Tutorial.IsShown: false } menu)
        {
            return;
        }
        if (told < FocusTold && Map.Next > 0 && !Goals().Any(Map.IsInView)) Tell(FocusTold, _view.Focus, "career_focus_info");
        else if (told == FocusTold && _view.Kit.Active) Tell(KitTold, _view.Kit, "career_kit_info");

        void Tell(int hint, IconButton button, string text)
        {
            _hasHinted = true;
            notes.SetInt(HintNote, hint);
            menu.Tutorial.SetButton(button, Loc.Get(text));
        }
    }

    private void Refresh()
    {
        Map.Refresh();
        Map.Next = Goals().FirstOrDefault();
        _view.QuickMatch.Active = !Progress.LastTrophyIsClaimed;
        _view.Kit.Active = Progress.GetProgressById(TeamNode, out var club) && club.Completed;
    }

    /// <summary>Animates the new paths and moves to the place where the player goes next.</summary>
    private void ShowOpened()
    {
        Opened = [.. Goals().Where(Opened.Contains)];
        Map.Open(Opened);
    }

    // ---- Cycling through open places ---------------------------------------------------------------------------------

    private static bool IsOpen(int id) => Progress.GetProgressById(id, out var node) && node is { Open: true, Completed: false };

    /// <summary>All open places, in the order in which the player is taken to them.</summary>
    private IEnumerable<int> Goals() =>
        s_priorities.SelectMany(kind => Map.Plan.Places.Where(place => place.Kind == kind).Select(place => place.Id).Where(IsOpen));

    /// <summary>Moves to the next open place, starting over after the last.</summary>
    private void FocusClicked()
    {
        MainMenu.Click();
        int[] goals = [.. Goals()];
        int next = goals.Length == 0 ? 0 : goals[(Array.IndexOf(goals, Map.Selected) + 1) % goals.Length];
        if (next > 0) Select(next);
        else Map.Show(Map.Plan.Places[^1].Id, 1);
    }

    protected override void Select(int id)
    {
        MainMenu.Instance?.PreviousSelectedContext.SetIDs(id, 0);
        if (id > 0 && Progress.GetProgressById(id, out var node) && node is { Open: true, Completed: false, Seen: false }
            && Database.Career.GetLevelDataById(id)!.Type == CareerNodeType.Special)
        {
            node.Seen = true;
            Progress.SaveProgress();
            Map.Refresh();
        }
        Map.Select(id, id > 0 ? CareerCards.Of(Database.Career.GetLevelDataById(id)!, Act) : null);
    }

    private static PlaceLook Look(MapPlace place) => CareerCards.LookOf(Database.Career.GetLevelDataById(place.Id)!);

    // ---- Card actions ------------------------------------------------------------------------------------------------

    private void Act(CareerDefinition level)
    {
        MainMenu.Click();
        if (!MainMenu.IsFree(out var menu) || !Progress.GetProgressById(level.Id, out var node) || !node.Open) return;
        switch (level.Type)
        {
            case CareerNodeType.Pratcise or CareerNodeType.Special:
                Play(menu, level, node.Completed);
                break;
            case CareerNodeType.Interactive:
                menu.SelectTeam(new(Accent, TeamType.Club, TeamTypeFlag.Europe, Club, SelectCareerTeamByID) { Kit = CurrentKit });
                break;
            case CareerNodeType.Reward when CareerRewards.Claim(level.Id, out var trophy, out var opened):
                Opened = [.. opened];
                Select(0);
                menu.RewardScreen(trophy!);
                break;
        }
    }

    /// <summary>Checks everything that could prevent the level from starting before anything is paid.</summary>
    private void Play(MainMenu menu, CareerDefinition level, bool again)
    {
        if (Database.Pratcises.GetPratciseById(level.PratciseId) is not { } pratcise) return;
        var match = Database.Pratcises.GetPratciseMatchById(pratcise.MatchId);
        int opponent = match == null ? 0 : match.AwayTeam == Club ? match.AwayTeamAlt : match.AwayTeam;
        if (pratcise.MatchId > 0 ? Club < 1 || opponent < 1 : !LevelTemplate.CanPlace(pratcise)) return;
        menu.Pay(CareerCards.CostOf(level, again), info =>
        {
            info.ResetGame();
            info.SetPratciseGame(level.Id);
            if (match != null)
            {
                Progress.GetCurrentKit(out var kit, out int kitId);
                info.SetTeams(Club, kit, kitId, opponent);
                info.SetGameParams(info.StadiumID, match.WeatherID, info.MatchLength, info.SpecialMode);
            }
            menu.PlayPratciseClicked(match != null);
        });
    }

    private void SelectCareerTeamByID(int team, KitType kit, int kitId)
    {
        using var together = ProgressManager.Instance.Together();
        GameData.SetInt(Core.SelectedCareerTeamIDKey, team);
        Progress.SetCurrentKit(kit, kitId, doSave: true);
        UpdateSelectedTeam();
    }

    /// <summary>Called once the player has chosen a club: opens the paths behind it.</summary>
    private void UpdateSelectedTeam()
    {
        if (Progress.GetProgressById(TeamNode, out var progress) && progress is { Open: true, Completed: false })
        {
            using var together = ProgressManager.Instance.Together();
            progress.Completed = true;
            Opened = [.. Progress.ContinueProgress(TeamNode)];
            ProgressManager.Instance.Get<AchievementProgress>().UpdateAchievementProgress(Core.AchievementBasicsPickClubId);
            Progress.SaveProgress();
        }
        Select(0);
        if (IsHidden) return;
        Refresh();
        MainMenu.Instance?.UpdateMarks();
        ShowOpened();
    }
}
