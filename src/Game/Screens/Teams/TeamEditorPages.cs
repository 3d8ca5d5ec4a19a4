namespace Vantrel.Kickvale.UI;

/// <summary>The list of teams, then the names of one of them.</summary>
internal sealed class TeamEditorPages : MenuView
{
    private readonly Page _page;

    public TeamEditorPages() : base("editor pages")
    {
        ComesFrom = 0;
        Choice = new([Edit, Buy], Kinds);
        _page = new(Editor) { Enabled = false };
        Children = [Choice, _page];
    }

    public Tabs Kinds { get; } = new(Loc.Get("quickmatch_nations"), Loc.Get("quickmatch_clubs")) { Chosen = 1 };
    public ActionButton Edit { get; } = new(Loc.Get("label_edit"), icon: Icon.Pencil) { Active = false };
    /// <summary>For a team that is edited for the first time.</summary>
    public PriceButton Buy { get; } = new($"{Core.TeamEditCoinsCost}", Loc.Get("label_edit"));
    public TeamChoiceView Choice { get; }
    public SquadSheet Editor { get; } = new();

    public bool IsEditing { get => _page.Enabled; set => (Choice.Enabled, _page.Enabled) = (!value, value); }

    private sealed class Page : MenuView
    {
        public Page(SquadSheet sheet) : base("editor") => Children = [MenuArea.Content(sheet)];
    }
}
