/*
 * Keeps a carousel, a stepper and a stats panel on the same team, with `_index` into `_teams` as
 * the shared state. Arrows, `Select` and `SelectRandom` go through `SelectIndex`, which moves the
 * carousel and then calls `Show`; a team picked in the carousel itself goes straight to `Show`.
 * `Setup` has to run first with a type that has teams, because `Choice` and `Show` index the array
 * directly.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// All nations or clubs as a carousel of badges and a strip of names with an arrow at each end. Below them, the strength of the chosen team and
/// its generation.
/// </summary>
internal sealed class TeamSelectMenu : Column
{
    private readonly Stepper _strip = new("teams");
    private readonly SelectTeamScrollRect _badges = new();
    private readonly TeamStatsUI _stats = new();
    private readonly Tabs _generation = new("First generation", "Second generation");
    private TeamDefinition[] _teams = [];
    private int _index;

    public TeamSelectMenu(Text title) : base("team")
    {
        (Grow, Spacing) = (1, Space.M);
        Children = [new Label(title) { Style = Lettering.Heading, Align = TextAlign.Center }, _badges, _strip, _stats, _generation];
        _badges.Chosen.Add(Show);
        // Adding the length keeps a step back from going negative: with 5 teams, -1 from index 0
        // gives 4.
        _strip.Stepped.Add(step => SelectIndex((_index + step + _teams.Length) % _teams.Length));
    }

    public (int Team, TeamGeneration Generation) Choice => (_teams[_index].ID, _generation.Chosen == 0 ? TeamGeneration.First : TeamGeneration.Second);

    public void Setup(TeamType type)
    {
        _teams = [.. Database.Teams.GetTeamsByType(type).OrderBy(static team => (string)team.Name, StringComparer.Ordinal)];
        _badges.UpdateData(_teams);
        Show(0);
    }

    public void Select((int Team, TeamGeneration Generation) choice)
    {
        _generation.Chosen = choice.Generation == TeamGeneration.First ? 0 : 1;
        // `FindIndex` gives -1 for an unknown team, which becomes the first one.
        SelectIndex(Math.Max(0, Array.FindIndex(_teams, team => team.ID == choice.Team)));
    }

    public void SelectRandom() => SelectIndex(Chance.Range(0, _teams.Length));

    private void SelectIndex(int index)
    {
        _badges.SelectCellByIndex(index);
        Show(index);
    }

    private void Show(int index)
    {
        _index = index;
        _strip.Value.Text = _teams[index].Name;
        _stats.SetStats(_teams[index].Stats);
    }
}
