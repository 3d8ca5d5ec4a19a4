using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The teams of a region, three to a row. The last visible row is cut off to show that there are more.</summary>
internal sealed class TeamGrid : Column
{
    private const float CellHeight = 150;
    private readonly Grid _cells = new("cells") { Columns = 3, Spacing = new(Space.S), CellHeight = CellHeight, Padding = new(0, 6) };

    public TeamGrid() : base("teams")
    {
        Spacing = Space.M;
        Scroll = new("scroll") { Grow = 1, Fade = 60, Radius = Radius.Control, Children = [_cells] };
        Children = [Region, new Row { Grow = 1, Children = [Scroll, new ScrollThumb(Scroll)] }];
    }

    /// <summary>The default selection if the current team is not in the list.</summary>
    public int Fallback { get; init; }
    public Accent Accent { get; init; } = Accent.Euro;
    /// <summary>In the team editor: the teams that have been edited.</summary>
    public Func<TeamDefinition, bool>? IsEdited { get; set; }
    public Stepper Region { get; } = new("region");
    public ScrollView Scroll { get; }
    public Signal<TeamDefinition> Chosen { get; } = new();
    /// <summary>
    /// Accepts the choice. With a key or gamepad, choosing a team leads on to this button, and the arrow keys lead on from the team.
    /// </summary>
    public Button? Accept { get; set; }
    /// <summary>The way on if there are several grids: with a key or gamepad, only pressing the chosen team again leads to this button.</summary>
    public Button? Next { get; set; }

    public void Show(IEnumerable<TeamDefinition> teams, int chosen)
    {
        foreach (var cell in _cells.Children.ToArray())
        {
            // It would take up space until the end of the frame.
            cell.Active = false;
            cell.Destroy();
        }
        var sorted = teams.OrderBy(team => team.ShortName.Read(), StringComparer.Create(Loc.Culture, ignoreCase: true)).ToArray();
        foreach (var team in sorted)
        {
            var cell = new TeamCell(team, Accent);
            cell.Clicked = () =>
            {
                var next = cell.IsChosen ? Accept ?? Next : Accept;
                Choose(team.ID);
                if (Host.Current.Input.ByKeys) next?.Focus();
            };
            cell.SetParent(_cells, keepWorld: false);
        }
        Scroll.Offset = default;
        Choose(Array.Exists(sorted, team => team.ID == chosen) ? chosen : sorted.ElementAtOrDefault(Fallback)?.ID ?? 0);
    }

    public void FocusChosen() => TeamCell.ChosenIn(_cells)?.Focus();

    public void Choose(int id)
    {
        foreach (var cell in _cells.Children.OfType<TeamCell>().Where(cell => cell.Active))
        {
            (cell.IsChosen, cell.IsEdited) = (cell.Team.ID == id, IsEdited?.Invoke(cell.Team) == true);
            if (!cell.IsChosen) continue;
            Accept?.Origin = cell;
            Scroll.Reveal(cell, 0.125f);
            Chosen.Raise(cell.Team);
        }
    }
}
