/*
 * Runs the knockout tournament screen: it turns the stored matches into Tie values for a
 * KnockoutTree and lets the player start the next match, see his record or begin again. Nation and
 * Next are worked out from the stored progress on each access. A Nation of 0 means that there is
 * no tournament, and a null Next with a nation means that it is over for the player. Refresh
 * rebuilds the whole tree and has to run after the progress changes, as Show and Begin do.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The tournament: a knockout for sixteen national teams.</summary>
internal sealed class PlayoffTree : GameMode, IConfirmWindowClient
{
    /// <summary>The part of a cup its matches belong to.</summary>
    private const int Knockout = 1, Stadium = 1;
    private readonly TournamentView _view;

    public PlayoffTree() : this(new TournamentView()) { }

    private PlayoffTree(TournamentView view) : base(view)
    {
        _view = view;
        view.Play.Clicked = PlayClicked;
        view.Restart.Clicked = RestartClicked;
        view.Team.Clicked = ProfileClicked;
        view.Kit.Clicked = () => MainMenu.Instance?.ChooseKitWindowClicked(Type);
        view.Help.Clicked = ShowHelpWindow;
    }

    public override GameModeType Type => GameModeType.Tournament;
    public override Text Title => Loc.Get("menu_tournament");
    public override Accent Accent => Accent.Tournament;
    public override IGameModeProgress KitRecord => Cup;
    public override int TeamId => Nation;
    /// <summary>
    /// The first question suggests no team; a restart passes the current nation instead.
    /// </summary>
    public override TeamQuestion? FirstQuestion => Nation > 0 ? null : Question(0);

    private static TournamentProgress Cup => ProgressManager.Instance.Get<TournamentProgress>();
    /// <summary>0 if none is chosen, or if its tournament can no longer be read.</summary>
    private static int Nation => Cup.TeamId is var team && Cup.GetMatch(0, team, open: false) != null ? team : 0;
    /// <summary>The player's next match; null if he is out or has won.</summary>
    private static TournamentProgressMatch? Next => Cup.GetStage(Nation, open: true) is >= 0 and var stage ? Cup.GetMatch(stage, Nation, open: true) : null;

    /// <summary>The player's current stage.</summary>
    public static ModeStatus Status() => Nation == 0 ? new(default, IsNew: true) : Next is { } next ? new(Stage(next.Stage)) : new(default, IsComplete: true);
    /// <summary>
    /// The stage number is part of the text key, so each stage from 0 up needs its own text.
    /// </summary>
    private static Text Stage(int stage) => Loc.Get($"tournament_stage{stage}");

    public override void Show()
    {
        base.Show();
        Refresh();
    }

    /// <summary>
    /// The stored tournament stays untouched until the question calls Begin with the chosen nation.
    /// </summary>
    private TeamQuestion Question(int chosen) => new(Accent, TeamType.Nation, TeamTypeFlag.Europe, chosen, Begin);

    private void Begin(int nation, KitType kit, int kitId)
    {
        // A refused start changes neither the tree nor the focus.
        if (!Cup.Begin(nation, kit, kitId)) return;
        Refresh();
        // The focus would return to the button for a new tournament.
        _view.Play.Focus();
    }

    private void Refresh()
    {
        int own = Nation;
        if (own == 0) return;
        var next = Next;
        Tie[] ties = [];
        // The lambda stores each stage's ties in the outer variable, so the next stage receives
        // them as its predecessor. This works only because the stages are built in ascending
        // order. Final is the index of the last stage, hence the + 1.
        Tie[][] rounds = [.. Enumerable.Range(0, TournamentProgress.Final + 1).Select(stage => ties = Ties(stage, ties))];
        // With no open match left, this is the match of the last stage the nation got to, won or
        // lost. It exists because a non-zero Nation has a match in stage 0.
        var reached = next ?? Cup.GetMatch(Cup.GetStage(own, open: false), own, open: false)!;
        // The position inside the stage, counted from 0. It tells the tree which tie to mark and
        // the view which one to bring up first.
        int place = Cup.MatchesPerStage(reached.Stage).ToList().IndexOf(reached);
        var tree = new KnockoutTree(Accent, rounds, own, next == null ? null : (next.Stage, place),
            Database.Trophies.GetTrophyByType(GameType.Tournament)?.Picture, PlayClicked);
        // After a return from the shop the view stays on the stage it showed; otherwise it moves
        // to the player's tie.
        _view.Show(tree, (reached.Stage, place), keepStage: MainMenu.Instance is { IsBackFromShop: true });
        _view.Play.Active = next != null;
        _view.Restart.LeadsOn = next == null;
        // The order of the cases matters: a tie in stage 0 with one leg played matches the second
        // case before the third. A later stage with no leg played shows no text.
        _view.State.Text = next switch
        {
            null => Loc.Get(reached.WinnerId == own ? "tournament_won" : "tournament_complete"),
            { GamesPlayed: > 0 } => Loc.Get("tournament_info_2"),
            { Stage: 0 } => Loc.Get("tournament_info_1"),
            _ => "",
        };
    }

    private void ShowHelpWindow()
    {
        MainMenu.Click();
        var help = new NotesPopup(Title, Accent, [Loc.Get("help_tournament_legs"), Loc.Get("help_tournament_level"), Loc.Get("help_tournament_out")]);
        help.OpenOnce(help.Done);
    }

    private void ProfileClicked()
    {
        int own = Nation;
        if (Team(own) is not { } team) return;
        var (wins, draws, losses) = Cup.RecordOf(own);
        int reached = Cup.GetStage(own, open: false);
        // Tried in order: still in the cup, won it, lost the final and so came second, or went out
        // in an earlier stage. The final must be tested for a win first, or the winner would be
        // listed as second.
        Text stage = Next is { } next ? Stage(next.Stage)
            : Cup.GetMatch(reached, own, open: false)!.WinnerId == own ? Loc.Get("tournament_won")
            : reached == TournamentProgress.Final ? $"{Loc.Get("season_finish_prefix")} 2"
            : $"{Loc.Get("tournament_out")} {Stage(reached)}";
        MainMenu.Instance?.ShowProfile(this,
            new(team, stage, Loc.Get("label_restart").With(static words => words.TrimEnd(':', ' ')), wins, draws, losses, Cup.GetStatsForTeam(own)),
            RestartClicked);
    }

    /// <param name="before">The ties of the previous stage. Until they have all been played, those already decided show who goes where.</param>
    private static Tie[] Ties(int stage, Tie[] before)
    {
        // The stored score includes one goal for the winner of a shoot-out, which is taken off
        // again here. A stored 2-1 with game.Winner 1 becomes 1-1 with PenaltyWinner 1. Without a
        // shoot-out, Winner is neither 1 nor 2 and the score stays as it is.
        Tie[] ties = [.. Cup.MatchesPerStage(stage)
            .Select(match => new Tie(Team(match.FirstTeamId), Team(match.SecondTeamId),
                [.. match.Games.Select(game => (game.HomeGoals - (game.Winner == 1 ? 1 : 0), game.AwayGoals - (game.Winner == 2 ? 1 : 0)))],
            match.WinnerId == 0 ? 0 : match.WinnerId == match.FirstTeamId ? 1 : 2) { PenaltyWinner = match.Games.LastOrDefault()?.Winner ?? 0 })];
        // A stage without matches is put together from neighbours: ties 0 and 1 lead to tie 0,
        // ties 2 and 3 to tie 1, so eight become four. Through is null for an open tie and leaves
        // that place empty. The number of earlier ties must be even, since each pair is read at
        // index 1.
        return ties.Length > 0 ? ties : [.. before.Chunk(2).Select(static pair => new Tie(pair[0].Through, pair[1].Through, []))];
    }

    private static TeamDefinition? Team(int id) => Database.Teams.GetTeamById(id);

    /// <summary>The other team is at home in the second leg.</summary>
    private void PlayClicked()
    {
        // Does nothing if the player has no open match or the menu is busy.
        if (Next is not { } next || !MainMenu.IsFree(out var menu)) return;
        var (home, away) = next.GamesPlayed == 0 ? (next.FirstTeamId, next.SecondTeamId) : (next.SecondTeamId, next.FirstTeamId);
        var info = GameInfo.Instance;
        info.ResetGame();
        // Compared with Nation on both sides, since the player's team can be at home or away
        // depending on the leg.
        info.SetHomeTeamId(home, home == Nation, KitType.Home, 0);
        info.SetAwayTeamId(away, away == Nation, KitType.Away, 0);
        info.SetTournamentGame(Knockout, next.Stage);
        menu.ShowMatchPreview(GameType.Tournament, home, away, $"{Title} · {Stage(next.Stage)}", Stadium, Core.MatchEnergyCost);
    }

    // ---- A new tournament --------------------------------------------------------------------------------------------

    /// <summary>A tournament that is over for the player is replaced without asking.</summary>
    private void RestartClicked()
    {
        if (!MainMenu.IsFree(out var menu)) return;
        // A null Next covers both being knocked out and having won. Otherwise the window reports
        // back to DialogConfirm.
        if (Next == null) menu.SelectTeam(Question(Nation));
        else menu.ConfirmWindow.Setup(this, ConfirmWindowContext.Tournament);
    }

    void IConfirmWindowClient.DialogConfirm(ConfirmWindowContext context)
    {
        // Counts the confirmation, not the new start: the old tournament remains until Begin
        // accepts a nation.
        Host.Current.Services.Analytics.Send("tournament_cancel");
        MainMenu.Instance?.SelectTeam(Question(Nation));
    }

    void IConfirmWindowClient.DialogHideCallback(ConfirmWindowContext context) => MainMenu.Instance?.ConfirmWindow.Hide();
}
