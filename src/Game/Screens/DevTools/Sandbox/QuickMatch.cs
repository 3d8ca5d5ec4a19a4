/*
 * Lets a developer pick the home and away team from nations or clubs, and loads the sandbox scene
 * with them. The choice lives in SandboxTeams.Current: Open reads it into the two menus, and Play
 * writes it back.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Chooses the two teams of the sandbox.</summary>
public sealed class QuickMatch : Popup
{
    private const int Nations = 0, Clubs = 1;

    private readonly TeamSelectMenu _home = new("Home"), _away = new("Away");
    private readonly Tabs _type = new("Nations", "Clubs");

    public QuickMatch() : base("teams", new WindowFrame("Two teams", Accent.QuickMatch) { Width = 1300 })
    {
        var play = new ActionButton("Play", icon: Icon.Play) { Grow = 1, Clicked = PlayClicked };
        var random = new ActionButton("Random", ButtonKind.Secondary, Icon.Dice) { Grow = 1, Clicked = Randomize };
        RectTransform[] rows =
        [
            _type, new Row { Spacing = Space.Xxl, Children = [_home, _away] }, new Row { Spacing = Space.Gap, Height = Sizes.Play, Children = [random, play] },
        ];
        foreach (var row in rows) row.SetParent(Window.Body, keepWorld: false);
        Window.Closed = () => Close();
        _type.Changed.Add(_ => SetupTeams());
    }

    public void Open()
    {
        var (home, away) = (SandboxTeams.Current.Home, SandboxTeams.Current.Away);
        // The home team alone decides the tab; an id that isn't in the database leads to the
        // nations.
        _type.Chosen = Database.Teams.GetTeamById(home.Team)?.Type == TeamType.Club ? Clubs : Nations;
        // The menus are filled for the type before a team is selected in them.
        SetupTeams();
        _home.Select(home);
        _away.Select(away);
        base.Open();
    }

    private void SetupTeams()
    {
        var type = _type.Chosen == Clubs ? TeamType.Club : TeamType.Nation;
        _home.Setup(type);
        _away.Setup(type);
    }

    private void Randomize()
    {
        _type.Chosen = Chance.Range(0, 2);
        _home.SelectRandom();
        _away.SelectRandom();
    }

    private void PlayClicked()
    {
        (SandboxTeams.Current.Home, SandboxTeams.Current.Away) = (_home.Choice, _away.Choice);
        // The choice has to be stored before this, since SandboxScene.Create reads it when it
        // builds the match.
        Host.Current.Scenes.Load(Core.SceneMainTest);
    }
}
