using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Lets the player choose his team for a mode. It saves nothing; the answer goes to the caller.</summary>
public sealed class TeamSelection : MenuPage
{
    private readonly TeamChoiceView _view;
    private readonly QuickMatchPlayerModel _player;
    private readonly TeamRegions _regions;
    private TeamQuestion? _question;

    public TeamSelection() : this(new ActionButton(Loc.Get("label_choose"), icon: Icon.Check)) { }

    private TeamSelection(ActionButton accept) : this(accept, new([accept])) { }

    private TeamSelection(ActionButton accept, TeamChoiceView view) : base(view)
    {
        _view = view;
        _player = QuickMatchPlayerModel.Create(view.Player).Need<QuickMatchPlayerModel>();
        _player.KitChanged.Add(KitChanged);
        _player.Guard(accept, AcceptClicked);
        _regions = new(view.Teams);
        view.Teams.Chosen.Add(Select);
    }

    public override MenuContext Context => MenuContext.GameMode;
    public override Text Title => Loc.Get("label_pickteam");
    public override Accent Accent => _question?.Accent ?? Accent.Euro;

    protected override void OnCreated() => Tree.Place(_player.Object);
    protected override void OnDestroyed() => _player.Object.Destroy();

    public void SetupTeamSelect(TeamQuestion question)
    {
        _question = question;
        (_regions.Type, _regions.Region) = (question.Type, question.Region);
        if (TeamRegions.Groups.Contains(question.Region)) _regions.Follow(Database.Teams.GetTeamById(question.Chosen));
        _regions.Show(question.Chosen);
        _player.SetCurrentKit(question.Kit.Type, question.Kit.Id);
    }

    private void Select(TeamDefinition team)
    {
        if (team == _player.Team) return;
        _view.Head.Show(team);
        _view.Squad.Show(team);
        _player.TeamChanged(team);
    }

    public override void Show()
    {
        base.Show();
        _player.Show();
        KitChanged();
    }

    public override void Hide()
    {
        base.Hide();
        _player.Hide();
        MainMenu.Instance?.Ground.Show(null);
    }

    /// <summary>The team's colour tints the background.</summary>
    public override void KitChanged()
    {
        if (!IsHidden && _player.CurrentKit is { } kit) MainMenu.Instance?.Ground.ShowTeams(kit.Kit.Body, null, _view.Player);
    }

    private void AcceptClicked()
    {
        if (_player.Team is not { } team || !MainMenu.IsFree(out var menu)) return;
        menu.PreviousSelectedContext.IsTeamSelection = false;
        menu.CloseOver();
        _question!.Done(team.ID, _player.CurrentKitType, _player.AlternativeKitId);
    }

    public override void BackClicked() => MainMenu.Instance!.LeaveTeamSelection();
}
