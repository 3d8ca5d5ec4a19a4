/*
 * Sets up a match between two teams, each with a captain who shows its kit, and starts it.
 * SetupMode builds the scene and prepares a quick match; SetupMatchPreview turns the same screen
 * over to another mode's match. Changes of kit come back through KitChanged, which settles the
 * opponent's kit, then the buttons, then what is saved. _setUp is null while a match is being
 * offered and during a preview, which keeps Remember from saving. Previous.ModeLayer holds the
 * page on view so that Show can return to it: 1 line-ups, 2 options, 3 choice of teams.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Two teams before their match. In a quick match the player chooses both; the next match of any other mode is shown here too, with fixed
/// teams, stadium and price.
/// </summary>
public sealed class QuickMatchNew : GameMode
{
    private readonly QuickMatchPages _view;
    private readonly QuickMatchCustomization _options;
    private readonly QuickMatchPlayerModel _home, _away;
    /// <summary>
    /// Indexed like Sides: 0 for home, 1 for away.
    /// </summary>
    private readonly TeamRegions[] _regions;
    private TeamType _type = TeamType.Club;
    private Text _title;
    /// <summary>
    /// Stays 0 for a quick match, which hides the price; only a preview sets it.
    /// </summary>
    private int _playCost;
    private bool _showsTeams;
    private IGameModeProgress? _kitRecord;
    /// <summary>The quick match as it was last offered or saved.</summary>
    private QuickMatchSetUp? _setUp;

    /// <summary>
    /// Makes the view first, so that the same object can go both to the base class and to _view.
    /// </summary>
    public QuickMatchNew() : this(new()) { }

    private QuickMatchNew(QuickMatchPages view) : base(view)
    {
        _view = view;
        _options = new(view.Options)
        {
            Changed = () =>
            {
                CheckPlay();
                Remember();
            },
        };
        _home = QuickMatchPlayerModel.Create(view.LineUps.HomePlayer, facing: -14).Need<QuickMatchPlayerModel>();
        _away = QuickMatchPlayerModel.Create(view.LineUps.AwayPlayer, facing: 14, start: 5).Need<QuickMatchPlayerModel>();
        view.LineUps.Nations.Clicked = () => ChooseFrom(TeamType.Nation, view.LineUps.Home);
        view.LineUps.Clubs.Clicked = () => ChooseFrom(TeamType.Club, view.LineUps.Home);
        view.LineUps.Random.Clicked = Randomize;
        view.LineUps.Continue.Clicked = () => GoOn(() => ShowCustomization());
        view.Options.Play.Clicked = () => GoOn(PlayClicked);
        view.Options.Challenges.Clicked = () => MainMenu.Instance?.GameModeClicked(GameModeType.DailyChallenges);
        _regions = [new(view.LineUps.Home.Teams), new(view.LineUps.Away.Teams)];
        foreach (var (side, model, _) in Sides)
        {
            // Own is looked up at each click, not here, so the test still holds when a preview
            // makes the away captain the player's. The player's own captain may wear anything, the
            // opponent only what stands out.
            model.MayWear = kit => model == Own || StandsOut(kit);
            side.Teams.Chosen.Add(team => TeamSelected(side, model, team));
            side.Teams.Next = view.LineUps.Continue;
            // The header works both ways: it closes open grids, or opens them with the kind of
            // team that this side has now.
            side.Change.Clicked = () => { if (_showsTeams) ShowRoster(); else ChooseFrom(model.Team!.Type, side); };
        }
    }

    public override GameModeType Type => GameModeType.QuickMatch;
    public override Text Title => _view.ShowsOptions ? Loc.Get("match_customization") : IsPreview ? _title : Loc.Get("menu_quickmatch");
    public override Accent Accent => Accent.QuickMatch;
    public override (string, string)? Hint => IsPreview ? null : ("info_quickmatch", Core.MainMenuTutorialQuickMatch);
    /// <summary>Shows the next match of another mode.</summary>
    public bool IsPreview { get; private set; }

    /// <summary>
    /// Home comes first. Randomize counts on that, as the away draw leaves out the team that home
    /// has just got.
    /// </summary>
    private IEnumerable<(QuickMatchSide Side, QuickMatchPlayerModel Model, int Index)> Sides =>
    [
        (_view.LineUps.Home, _home, 0), (_view.LineUps.Away, _away, 1),
    ];
    /// <summary>The captain of the player's team.</summary>
    private QuickMatchPlayerModel Own => IsPreview && !GameInfo.Instance.HomeTeamIsPc ? _away : _home;
    private static PreviousContext Previous => MainMenu.Instance!.PreviousSelectedContext;

    public override void SetupMode()
    {
        base.SetupMode();
        foreach (var (_, model, _) in Sides)
        {
            Tree.Place(model.Object);
            // Listening has to start before SetupQuickMatch, whose kit changes already need
            // TellApart to dress the opponent.
            model.KitChanged.Add(KitChanged);
        }
        SetupQuickMatch();
    }

    protected override void OnDestroyed()
    {
        _home.Object.Destroy();
        _away.Object.Destroy();
    }

    // ---- The next match --------------------------------------------------------------------------------------------

    public void SetupQuickMatch()
    {
        // Locked rules are only for looking at.
        bool offers = IsPreview || _home.Team == null || !_options.IsModeUnlocked;
        (IsPreview, _playCost, _kitRecord, _setUp) = (false, 0, null, null);
        _view.LineUps.HasTeamChoice = true;
        SetCaptions(true);
        // Without an offer, the teams and kits on display stay as the player left them.
        if (offers) Offer(QuickMatchSetUp.Load());
        // Set only now, as a baseline that isn't saved. Any earlier, the kit changes during the
        // offer would have made Remember write half-finished matches.
        _setUp = Current;
    }

    /// <param name="last">Null offers the player's own club and an equal one.</param>
    private void Offer(QuickMatchSetUp? last)
    {
        int own = GameData.GetInt(Core.SelectedCareerTeamIDKey), home = last?.Home ?? own;
        SetTeams(home, last?.Away ?? Database.Teams.GetEqual(own), Database.Teams.GetTeamById(home)?.Type ?? TeamType.Club);
        // Home is dressed first. That raises KitChanged, and TellApart gives the away side the kit
        // it would get by itself, with which the saved one is compared below.
        _home.SetCurrentKit(last?.HomeKit ?? KitType.Home, last?.HomeKitId ?? 0);
        if (last == null)
        {
            _options.SetQuickMatch();
            return;
        }
        // A saved kit other than the automatic one counts as picked by hand. If TellApart has just
        // put on Away and Home was saved, this is true and Home stays as long as it stands out. It
        // has to be set before SetCurrentKit, which runs TellApart again.
        _away.IsDressedByHand = _away.CurrentKitType != last.AwayKit;
        _away.SetCurrentKit(last.AwayKit, last.AwayKitId);
        _options.SetQuickMatch(last.Stadium, last.Weather, last.Rules);
    }

    private QuickMatchSetUp Current
    {
        // Needs both teams, so it can be read only after SetTeams has filled both sides.
        get
        {
            var (stadium, weather, rules) = _options.Selection;
            return new(_home.Team!.ID, _home.CurrentKitType, _home.AlternativeKitId, _away.Team!.ID, _away.CurrentKitType, _away.AlternativeKitId,
                stadium, weather, rules);
        }
    }

    /// <summary>Keeps what the player has changed. The match first offered follows his own club until then.</summary>
    private void Remember()
    {
        if (_setUp == null) return;
        // While the selected rules are locked, the last ones are kept in their place, so that
        // merely looking at rules saves nothing.
        var now = _options.IsModeUnlocked ? Current : Current with { Rules = _setUp.Rules };
        // Records compare by value, so this may be called after every kit change and still writes
        // only real differences.
        if (_setUp == now) return;
        _setUp = now;
        _setUp.Save();
    }

    /// <param name="kit">The kit of the player's team, home or away.</param>
    /// <param name="kitRecord">Stores the kit in which the player starts the match.</param>
    public void SetupMatchPreview(GameType gameType, int homeID, int awayID, KitType kit, int kitId,
        Text titleText, int stadiumID, int playCost, IGameModeProgress? kitRecord = null)
    {
        (IsPreview, _title, _playCost, _kitRecord, _setUp) = (true, titleText, playCost, kitRecord, null);
        _view.LineUps.HasTeamChoice = false;
        bool isHome = GameInfo.Instance.HomeTeamIsPc;
        SetCaptions(isHome);
        SetTeams(homeID, awayID, Database.Teams.GetTeamById(homeID)?.Type ?? TeamType.Club);
        // IsPreview is already set, so Own is the right side. The change of kit also makes
        // TellApart dress the opponent.
        Own.SetCurrentKit(kit, kitId);
        _options.SetPreview(gameType, stadiumID, gameType == GameType.DailyChallenge ? GameInfo.Instance.SpecialMode : SpecialMode.None);
        Previous.ModeLayer = 1;
    }

    /// <summary>Whether an opponent in this kit can be told apart from the player's team.</summary>
    private bool StandsOut(Kit kit) => Own.CurrentKit is not { } worn || kit.DistanceTo(worn.Kit) >= Kit.Distinct;

    /// <summary>The opponent gives way if the two kits are too alike. A kit that the player has chosen for him stays for as long as it stands out.</summary>
    private void TellApart()
    {
        var other = Own == _home ? _away : _home;
        // The first captain is dressed before the second has a team, so there may be nobody to
        // compare with yet.
        if (other.Team == null || other.CurrentKit is not { } chosen || Own.CurrentKit is not { } worn) return;
        // A locked kit may stay even if it is too alike, since GoOn doesn't let a match start with
        // it.
        if (other.IsDressedByHand && (other.IsOnLockedKit || StandsOut(chosen.Kit))) return;
        var kit = other.Team.KitAgainst(worn.Kit, other == _home ? KitType.Home : KitType.Away);
        // SetCurrentKit raises KitChanged, which leads back here. The comparison ends that loop
        // once the kit fits.
        if (other.CurrentKitType != kit) other.SetCurrentKit(kit);
    }

    private void SetCaptions(bool isHome)
    {
        _view.LineUps.Home.Caption.Text = Loc.Get(isHome ? "quickmatch_yourteam" : "quickmatch_opponentteam");
        _view.LineUps.Away.Caption.Text = Loc.Get(isHome ? "quickmatch_opponentteam" : "quickmatch_yourteam");
    }

    private void SetTeams(int home, int away, TeamType type)
    {
        _type = type;
        foreach (var (side, model, i) in Sides)
        {
            // An unknown id leaves that side as it was.
            if (Database.Teams.GetTeamById(i == 0 ? home : away) is not { } team) continue;
            _regions[i].Follow(team);
            Wear(side, model, team);
        }
    }

    private void Wear(QuickMatchSide side, QuickMatchPlayerModel model, TeamDefinition team)
    {
        // The captain comes last, because TeamChanged raises KitChanged. It also forgets that a
        // kit was chosen by hand, so TellApart is free to change the opponent's.
        side.Head.Show(team);
        side.Squad.Show(team);
        model.TeamChanged(team);
    }

    // ---- Choosing teams --------------------------------------------------------------------------------------------

    /// <param name="side">The team to change first.</param>
    private void ChooseFrom(TeamType type, QuickMatchSide side)
    {
        // The grids are filled and shown before one of them takes the focus.
        SetupType(type);
        side.Teams.FocusChosen();
    }

    private void SetupType(TeamType type)
    {
        (_type, _showsTeams, _view.LineUps.ShowsTeams) = (type, true, true);
        Previous.ModeLayer = 3;
        foreach (var (_, model, i) in Sides) FillTeams(model, i);
        MainMenu.Click();
    }

    private void FillTeams(QuickMatchPlayerModel model, int index)
    {
        _regions[index].Type = _type;
        _regions[index].Show(model.Team!.ID);
    }

    private void TeamSelected(QuickMatchSide side, QuickMatchPlayerModel model, TeamDefinition team)
    {
        // Choosing the same team again would otherwise put the captain back into his default kit.
        if (team == model.Team) return;
        MainMenu.Click();
        Wear(side, model, team);
        model.SetCurrentKit(model == _home ? KitType.Home : KitType.Away);
    }

    /// <summary>Draws two other teams; while the line-ups are shown, possibly of another kind.</summary>
    private void Randomize()
    {
        // Open grids keep their kind of team; otherwise nations and clubs have an even chance.
        if (!_showsTeams) _type = Chance.Value < 0.5f ? TeamType.Nation : TeamType.Club;
        foreach (var (side, model, i) in Sides)
        {
            // Each side draws its own region. If home goes from A to B while away has C, away then
            // draws from its region without C and B.
            _regions[i].Region = Chance.Pick(TeamRegions.Groups);
            // If there is nobody else to draw, the team stays.
            var others = Database.Teams.GetTeamsByType(_type, _regions[i].Region).Where(team => team != model.Team && team != _home.Team).ToArray();
            if (others.Length > 0) Wear(side, model, Chance.Pick(others));
            // The kit is reset even if the team has stayed.
            model.SetCurrentKit(i == 0 ? KitType.Home : KitType.Away);
            if (_showsTeams) FillTeams(model, i);
        }
        MainMenu.Click();
        ProgressManager.Instance.Get<AchievementProgress>().UpdateAchievementProgress(Core.AchievementQuickMatchUseRandomId);
    }

    // ---- Pages -----------------------------------------------------------------------------------------------------

    public override void Show()
    {
        // Read first, because ShowRoster sets it to 1. If the player left from the options, the 2
        // kept here opens them again.
        int layer = Previous.ModeLayer;
        base.Show();
        foreach (var (_, model, _) in Sides) model.Show();
        ShowRoster(audio: false);
        if (layer == 2) ShowCustomization(audio: false);
        else if (layer == 3 && !IsPreview) SetupType(_type);
        // Kit changes leave out the ground while the mode is hidden, so it is brought up to date
        // here.
        KitChanged();
    }

    public override void Hide()
    {
        base.Hide();
        foreach (var (_, model, _) in Sides) model.Hide();
        MainMenu.Instance?.Ground.Show(null);
    }

    private void ShowRoster(bool audio = true)
    {
        (_showsTeams, _view.LineUps.ShowsTeams, _view.ShowsOptions) = (false, false, false);
        (_home.Stand, _away.Stand) = (_view.LineUps.HomePlayer, _view.LineUps.AwayPlayer);
        // Title depends on the flags above, so the header is refreshed after them.
        MainMenu.Instance?.TopLeftMenu.HeaderActive(Title);
        Previous.ModeLayer = 1;
        if (audio) MainMenu.Click();
    }

    public void ShowCustomization(bool audio = true)
    {
        // The page is switched first. Handing the captains over then dresses them again, and
        // KitChanged draws the ground for their new stands.
        _view.ShowsOptions = true;
        (_home.Stand, _away.Stand) = (_view.Options.HomePlayer, _view.Options.AwayPlayer);
        MainMenu.Instance?.TopLeftMenu.HeaderActive(Title);
        Previous.ModeLayer = 2;
        if (audio) MainMenu.Click();
    }

    public override void BackClicked()
    {
        // _showsTeams is still set if the options were opened from the grids. ShowRoster clears
        // both, so one step back leads to the line-ups, not to the grids.
        if (_view.ShowsOptions || _showsTeams)
        {
            ShowRoster();
            return;
        }
        // With 0, the next Show stops at the line-ups.
        Previous.ModeLayer = 0;
        if (IsPreview) MainMenu.Instance?.CloseOver();
        else MainMenu.Instance?.BackClicked(false);
    }

    // ---- Starting the match ----------------------------------------------------------------------------------------

    public override void KitChanged()
    {
        // The opponent may change his kit in here and so call this method again. The other steps
        // must follow, so that they judge and save the settled pair.
        TellApart();
        CheckPlay();
        Remember();
        if (IsHidden || _home.CurrentKit is not { } home || _away.CurrentKit is not { } away) return;
        MainMenu.Instance?.Ground.ShowTeams(home.Kit.Body, away.Kit.Body, _home.Stand, _away.Stand);
    }

    /// <summary>The match cannot start with a kit that is not owned or rules that are locked.</summary>
    private void CheckPlay()
    {
        // Pose changes only the look: the buttons can still be pressed, and GoOn then shakes the
        // lock. Locked rules, in contrast, take away Play's Interactable.
        _view.LineUps.Continue.Pose = _view.Options.Play.Pose = Sides.Any(side => side.Model.IsOnLockedKit) ? ControlState.Disabled : null;
        _view.Options.Play.Interactable = _options.IsModeUnlocked;
        _view.Options.Challenges.Active = !IsPreview && !_options.IsModeUnlocked
            && MainMenu.Instance?.FindMode(GameModeType.DailyChallenges) is { CanLoad: true };
        (_view.Options.Cost.Amount, _view.Options.Cost.Active) = (_playCost, _playCost > 0);
    }

    /// <summary>A kit that is not owned shakes its lock instead.</summary>
    private void GoOn(Action action)
    {
        // If both captains wear locked kits, both locks shake and the action is dropped.
        var locked = Sides.Where(side => side.Model.IsOnLockedKit).ToArray();
        foreach (var side in locked) side.Model.Stand.ShakeLock();
        if (locked.Length == 0) action();
    }

    private void PlayClicked()
    {
        // The game is set up in the callback given to Pay, not before it.
        if (MainMenu.IsFree(out var menu)) menu.Pay(_playCost, info => Play(menu, info));
    }

    private void Play(MainMenu menu, GameInfo info)
    {
        // In a quick match the player has home and not away. A preview keeps the sides that
        // GameInfo already holds, which is also why only a quick match resets it.
        bool homeIsPc = !IsPreview || info.HomeTeamIsPc, awayIsPc = IsPreview && info.AwayTeamIsPc;
        if (!IsPreview) info.ResetGame();
        info.SetHomeTeamId(_home.Team!.ID, homeIsPc, _home.CurrentKitType, _home.AlternativeKitId);
        info.SetAwayTeamId(_away.Team!.ID, awayIsPc, _away.CurrentKitType, _away.AlternativeKitId);
        if (!IsPreview) info.SetQuickMatchGame(_type);
        _options.SetGameCustomization();
        // Own may be the away captain, so the record gets the kit of the player's team, not simply
        // home's. There is no record in a quick match.
        _kitRecord?.SetCurrentKit(Own.CurrentKitType, Own.AlternativeKitId, doSave: true);
        menu.PlayClicked();
    }
}
