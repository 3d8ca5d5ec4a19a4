using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The map of a cup: levels whose stars open the tournament, matches, and a trophy. Everything it shows is saved before it is animated, so
/// the player can leave at any time.
/// </summary>
internal sealed class CupMap : MapMode, IConfirmWindowClient
{
    private const float BackToLevels = 1;

    private readonly Cup _cup;
    private readonly CupCards _cards;
    private readonly CupView _view;
    /// <summary>The number of stars before that; null if it has not changed.</summary>
    private int? _starsBefore;
    /// <summary>The place whose card has opened by itself, so that going back doesn't have to close it first; otherwise 0.</summary>
    private int _offered;

    private CupMap(Cup cup) : this(cup, new(cup)) { }
    private CupMap(Cup cup, CupCards cards) : this(cup, cards, new(cup, cards)) { }

    private CupMap(Cup cup, CupCards cards, CupView view) : base(view, view.Map)
    {
        (_cup, _cards, _view) = (cup, cards, view);
        view.Focus.Clicked = FocusClicked;
        view.Kit.Clicked = () => MainMenu.Instance?.ChooseKitWindowClicked(Type);
    }

    public override GameModeType Type => _cup.Mode;
    public override Text Title => Loc.Get(_cup.Name);
    public override Accent Accent => _cup.Accent;
    public override IGameModeProgress KitRecord => Progress;
    public override int TeamId => Progress.TeamId;

    private CupProgress Progress => _cup.Progress;

    /// <summary>The cup's state for the list of competitions: its stars until the tournament is open, then that it is open.</summary>
    internal static GameModeWrapper Of(Cup cup) => new(cup.Mode, () => new CupMap(cup))
    {
        Prepare = () => cup.Progress.LoadOrCreate(),
        Status = () => cup.Progress is { Save: not null, MaxStars: var most } progress
            ? new(progress.IsQualified ? Loc.Get("copa_qualify_won") : $"★ {progress.TotalStars}/{most}",
                IsNew: progress.TeamId == 0, progress.TrophyIsOpenNotClaimed, progress.TrophyIsClaimed)
            : new(default, IsNew: true),
    };

    public override void SetupMode()
    {
        base.SetupMode();
        Map.Counted.Add(GateCounted);
        var info = GameInfo.Instance;
        if (info.GameType != _cup.Rules.Game || info.PratciseId == 0) return;
        int played = info.PratciseId;
        if (!info.CareerAnim && !info.NodeUpdate)
        {
            if (IsOpen(played)) Lost = played;
            return;
        }
        if (info.NewStars > info.OldStars && _cup.LevelOf(played).NodeType == CupNodeType.NormalMode)
        {
            _starsBefore = Progress.TotalStars - (info.NewStars - info.OldStars);
        }
        // Stars from replaying a level can also be the ones that open the tournament.
        Opened = [.. Map.Plan.Places.Where(place => place.Kind is not (MapPlaceKind.Bar or MapPlaceKind.Gate) && IsOpen(place.Id)
            && (place.From.Contains(played) || (_starsBefore < _cup.Rules.StarsToQualify && place.Id == FirstMatch)))
            .Select(place => place.Id)];
        (info.CareerAnim, info.NodeUpdate) = (false, false);
    }

    private int FirstMatch => Progress.Save!.MatchNodes[0].LevelId;

    public override void Show()
    {
        base.Show();
        Refresh();
        if (_starsBefore is { } before && Progress.QualifyNode is { } gate)
        {
            Map.Count(gate.LevelId, _cards.GateLook(before));
            // Once every level is finished, the stars are all that is missing.
            Map.Show(gate.Open && before < _cup.Rules.StarsToQualify ? gate.LevelId : Here);
        }
        else Map.Show(Here);
        bool counts = _starsBefore != null;
        _starsBefore = null;
        ShowNews();
        if (counts || Opened.Length > 0 || (Map.Selected > 0 && _offered == 0)) return;
        Select(Map.Next);
        _offered = Map.Selected;
        // The next time, another place may be next.
        MainMenu.Instance?.PreviousSelectedContext.SetIDs(0, 0);
    }

    public override void BackClicked()
    {
        if (_offered > 0) Leave();
        else base.BackClicked();
    }

    private int Here => Map.Next > 0 ? Map.Next : Map.Plan.Places[^1].Id;

    private void GateCounted()
    {
        if (Opened.Length == 0 && Map.Selected == 0) Map.Show(Here, BackToLevels);
    }

    private void Refresh()
    {
        Map.Refresh();
        Map.Next = Goals().FirstOrDefault();
        _view.Kit.Active = TeamId > 0;
        ShowGroup();
    }

    private void ShowGroup()
    {
        if (_view.Group is not { } board) return;
        var table = Progress.GroupTable();
        board.Active = table != null;
        if (table == null) return;
        board.SetGroupNum(table[0].GroupNum);
        bool isPlayed = Progress.IsQualified && !Progress.GroupStageIsDone;
        board.SetGlow(isPlayed);
        _view.PlaceGroup(isPlayed ? Map.Next : 0);
        board.Show(table, TeamId);
    }

    // ---- Cycling through open places ---------------------------------------------------------------------------------

    private bool IsOpen(int id) => Progress.GetProgressById(id, out var node) && node is { Open: true, Completed: false };

    /// <summary>
    /// All open places. Choosing a team comes first, because nothing continues without one; if stars are missing, the levels follow. After
    /// the trophy, another team can win it again.
    /// </summary>
    private IEnumerable<int> Goals()
    {
        if (Progress.TrophyIsClaimed) return Map.Plan.Places.Where(place => place.Kind == MapPlaceKind.Team).Select(place => place.Id);
        var open = Map.Plan.Places.Where(place => place.Kind is not (MapPlaceKind.Bar or MapPlaceKind.Gate) && IsOpen(place.Id))
            .OrderByDescending(place => place.Kind == MapPlaceKind.Team).Select(place => place.Id);
        return Progress.OpenButCantQualify
            ? open.Concat(Map.Plan.Places.Where(place => place.Kind == MapPlaceKind.Level && Progress.GetProgressById(place.Id, out var node) && node.Stars < 3)
                .Select(place => place.Id))
            : open;
    }

    /// <summary>Moves to the next open place, starting over after the last.</summary>
    private void FocusClicked()
    {
        MainMenu.Click();
        int[] goals = [.. Goals()];
        if (goals.Length > 0) Select(goals[(Array.IndexOf(goals, Map.Selected) + 1) % goals.Length]);
        else Map.Show(Map.Plan.Places[^1].Id, 1);
    }

    protected override void Select(int id)
    {
        _offered = 0;
        MainMenu.Instance?.PreviousSelectedContext.SetIDs(id, 0);
        var card = id > 0 ? _cards.Of(_cup.LevelOf(id), Act) : null;
        Map.Select(card == null ? 0 : id, card);
    }

    // ---- Card actions ------------------------------------------------------------------------------------------------

    private void Act(CupDefinition level)
    {
        if (!MainMenu.IsFree(out var menu) || !Progress.GetProgressById(level.Id, out var node) || !node.Open) return;
        switch (level.NodeType)
        {
            case CupNodeType.NormalMode:
                menu.Pay(CupCards.CostOf(level, node.Completed), info =>
                {
                    info.ResetGame();
                    _cup.SetGame(info, level.Id, 0, 0);
                    menu.PlayPratciseClicked(false);
                });
                break;
            case CupNodeType.GroupMatch or CupNodeType.PlayoffMatch:
                PlayMatch(menu, level, (CupMatchProgressNode)node);
                break;
            case CupNodeType.Interactive when Progress.IsQualified && TeamId > 0:
                menu.ConfirmWindow.Setup(this, _cup.Restart);
                break;
            case CupNodeType.Interactive:
                AskForTeam();
                break;
            case CupNodeType.Trophy when Progress.ClaimTrophy() is { } trophy:
                Select(0);
                menu.RewardScreen(trophy);
                break;
        }
    }

    /// <summary>The preview takes the energy once the player really starts the match.</summary>
    private void PlayMatch(MainMenu menu, CupDefinition level, CupMatchProgressNode match)
    {
        var (own, rival) = (TeamId, match.EnemyTeamId);
        if (own < 1 || rival < 1) return;
        bool isAway = _cards.IsAway(level.Id);
        int place = Progress.Save!.MatchNodes.IndexOf(match);
        var info = GameInfo.Instance;
        info.ResetGame();
        if (match.Stage == CupMatchStage.Group) _cup.SetGame(info, level.Id, place + 1, 0);
        else _cup.SetGame(info, level.Id, 0, place);
        var (home, away) = isAway ? (rival, own) : (own, rival);
        info.SetHomeTeamId(home, !isAway, KitType.Home, 0);
        info.SetAwayTeamId(away, isAway, KitType.Away, 0);
        menu.ShowMatchPreview(_cup.Rules.Game, home, away, $"{Title} · {level.LocalizedTitle}", level.StadiumId, CupCards.CostOf(level, again: false));
    }

    // ---- The team ----------------------------------------------------------------------------------------------------

    private void AskForTeam() => MainMenu.Instance?.SelectTeam(new(Accent, _cup.Team, _cup.Teams, TeamId, TeamChosen) { Kit = CurrentKit });

    private void TeamChosen(int team, KitType kit, int kitId)
    {
        var before = Goals().ToHashSet();
        using (ProgressManager.Instance.Together())
        {
            if (!Progress.ChooseTeam(team)) return;
            Progress.SetCurrentKit(kit, kitId, doSave: true);
            ProgressManager.Instance.Get<AchievementProgress>().UpdateAchievementProgress(_cup.EnterAchievement);
        }
        Select(0);
        Refresh();
        Opened = [.. Goals().Where(id => !before.Contains(id))];
        if (Opened.Length > 0) Map.Open(Opened);
    }

    void IConfirmWindowClient.DialogConfirm(ConfirmWindowContext context) => AskForTeam();
    void IConfirmWindowClient.DialogHideCallback(ConfirmWindowContext context) => MainMenu.Instance?.ConfirmWindow.Hide();
}
