using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The real career: one club on its way through ten leagues. The hub lies in the middle; back leads there from every room.</summary>
public sealed class RealCareerUI : GameMode
{
    private const int Stadium = 1;
    private readonly View _view;
    /// <summary>None in the hub.</summary>
    private CareerRoom? _room;

    public RealCareerUI() : this(new View()) { }

    private RealCareerUI(View view) : base(view) => _view = view;

    public override GameModeType Type => GameModeType.RealCareer;
    public override Text Title => Loc.Get("label_career");
    public override Accent Accent => Accent.RealCareer;
    /// <summary>The home screen points here until the player has heard it.</summary>
    public override (string, string)? Hint => ("realcareer_tutorial_1_desc", Core.RealCareerTutorialFinished);
    public override IGameModeProgress KitRecord => Pyramid;
    public override int TeamId => GameData.GetInt(Core.SelectedRealCareerTeamIDKey);

    private static RealCareerProgress Pyramid => ProgressManager.Instance.Get<RealCareerProgress>();
    private static RealCareerSchedule Schedule => ProgressManager.Instance.Get<RealCareerSchedule>();

    /// <summary>The career begins when the player first looks at it. After a match the board looks at its objectives.</summary>
    public override void SetupMode()
    {
        base.SetupMode();
        if (Schedule.NumGames == 0 || Pyramid.GetTeamById(TeamId) == null) Schedule.BeginCareer();
        if (Pyramid.CheckCurrentSeasonObjectives(TeamId, Schedule.SeasonEnded)) Pyramid.SaveProgress();
        if (PlayResults.Finished == ResultType.RealCareer) PlayResults.Finished = ResultType.None;
        if (PlayResults.Reward == ResultType.RealCareer) PlayResults.Reward = ResultType.None;
    }

    public override void Show()
    {
        base.Show();
        Open(null);
    }

    public override void Hide()
    {
        _room?.Leave();
        _room = null;
        base.Hide();
    }

    public override void BackClicked()
    {
        if (_room == null) MainMenu.Instance?.BackClicked(false);
        else Enter(null);
    }

    private void Enter(CareerRoom? room)
    {
        MainMenu.Click();
        Open(room);
    }

    private void Open(CareerRoom? room)
    {
        _room?.Leave();
        _room = room;
        var entered = room ?? new CareerHub(PlayClicked, NewSeasonClicked, Enter);
        _view.Place.Refill([entered.Build()]);
        MainMenu.Instance?.TopLeftMenu.HeaderActive(entered.Title);
    }

    private void PlayClicked()
    {
        if (Schedule.NextGame is not { } next || MainMenu.Instance is not { BlockButtons: false } menu) return;
        var info = GameInfo.Instance;
        info.ResetGame();
        info.SetHomeTeamId(next.HomeTeamId, next.HomeTeamId == TeamId, KitType.Home, 0);
        info.SetAwayTeamId(next.AwayTeamId, next.AwayTeamId == TeamId, KitType.Away, 0);
        info.SetCareerGame(next.Round);
        menu.ShowMatchPreview(GameType.RealCareer, next.HomeTeamId, next.AwayTeamId, Loc.Fill(Loc.Get("match_num"), next.Round), Stadium, Core.MatchEnergyCost);
    }

    private void NewSeasonClicked()
    {
        if (MainMenu.Instance is not { BlockButtons: false } menu || !Schedule.StartNewSeason(TeamId, out var turn)) return;
        Enter(null);
        if (turn.Coins > 0) menu.TopLeftMenu.UpdateCurrency(turn.Coins);
        var popup = SeasonEndPopup.Of(turn, Pyramid, Database.Teams.GetTeamById(TeamId)!);
        popup.OpenOnce(popup.Go);
    }

    private sealed class View : MenuView
    {
        public View() : base("real career") => Children = [MenuArea.Content(Place)];

        public RectTransform Place { get; } = new("place") { Frame = Frame.Fill() };
    }
}
