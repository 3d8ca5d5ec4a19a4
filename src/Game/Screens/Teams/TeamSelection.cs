/*
 * Asks the player for a team and hands the answer to the callback in a TeamQuestion.
 * SetupTeamSelect must run before a choice is accepted: it stores the question and fills the grid,
 * whose Chosen signal leads to Select and so to the 3D player. AcceptClicked then takes the team
 * and kit from that player, closes the selection and calls Done.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Lets the player choose his team for a mode. It saves nothing; the answer goes to the caller.</summary>
internal sealed class TeamSelection : PlayerPage
{
    private readonly TeamChoiceView _view;
    private readonly TeamRegions _regions;
    private TeamQuestion? _question;

    public TeamSelection() : this(new ActionButton(Loc.Get("label_choose"), icon: Icon.Check)) { }

    private TeamSelection(ActionButton accept) : this(accept, new([accept])) { }

    private TeamSelection(ActionButton accept, TeamChoiceView view) : base(view, view.Player)
    {
        _view = view;
        Player.Guard(accept, AcceptClicked);
        _regions = new(view.Teams);
        view.Teams.Chosen.Add(Select);
        view.Teams.Accept = accept;
    }

    public override MenuContext Context => MenuContext.GameMode;
    public override Text Title => Loc.Get("label_pickteam");
    public override Accent Accent => _question?.Accent ?? Accent.Euro;

    public void SetupTeamSelect(TeamQuestion question)
    {
        _question = question;
        (_regions.Type, _regions.Region) = (question.Type, question.Region);
        // A cup's list is not in Groups and must stay as asked, since Follow could replace it with
        // the region of the chosen team.
        if (TeamRegions.Groups.Contains(question.Region)) _regions.Follow(Database.Teams.GetTeamById(question.Chosen));
        _regions.Show(question.Chosen);
        // Set after the grid is shown, because that can change the player's team through Select,
        // and the kit belongs to the new team.
        Player.SetCurrentKit(question.Kit.Type, question.Kit.Id);
    }

    /// <summary>The arrow keys begin at the chosen team. From the button below the squad, they would lead to the coins.</summary>
    public void FocusChosen() => _view.Teams.FocusChosen();

    private void Select(TeamDefinition team)
    {
        if (team == Player.Team) return;
        _view.Head.Show(team);
        _view.Squad.Show(team);
        Player.TeamChanged(team);
    }

    private void AcceptClicked()
    {
        if (Player.Team is not { } team || !MainMenu.IsFree(out var menu)) return;
        menu.PreviousSelectedContext.IsTeamSelection = false;
        menu.CloseOver();
        _question!.Done(team.ID, Player.CurrentKitType, Player.AlternativeKitId);
    }

    public override void BackClicked() => MainMenu.Instance!.LeaveTeamSelection();
}
