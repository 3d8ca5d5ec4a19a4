/*
 * Edits a club on the team page: paying for the right to do so, changing names, numbers and
 * captain, and restoring them. Start opens the menu at that page with club 3 chosen and can be
 * called again to read back what was saved. Write finishes an entry as a player would, which is
 * when the rules for names and numbers apply. Tests about editing alone add the club to the
 * unlocked set instead of buying it.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public sealed class TeamEditorTests : MenuTest
{
    private const int Club = 3;

    private TeamEditorPages _pages = null!;

    private void Start()
    {
        _host = _game.Start();
        _host.Screen.Resize(Canvas.Reference);
        _host.Scenes.Open("menu", () => MainMenuScene.Create([new(MenuContext.Customization, () => new TeamCustomization())], []));
        Frames(30);
        MainMenu.Instance!.TeamCustomizationClicked();
        Frames(30);
        _pages = Find.Any<TeamEditorPages>()!;
        _pages.Choice.Teams.Choose(Club);
    }

    /// <summary>
    /// Setting Text does not count as an entry; raising Ended does. A refused value is replaced by
    /// then, so tests read the field again afterwards.
    /// </summary>
    private static void Write(InputField field, string text)
    {
        field.Text = text;
        field.Ended.Raise(text);
    }

    [Fact]
    public void A_team_is_paid_for_once_and_its_names_are_there_next_time()
    {
        Start();
        ProgressManager.Instance.Get<TeamCustomizationProgress>().SetTeam(new(Club, 0, "Our Eleven", "OUR"));
        // With no coins this leads to a shortage, not to the editor. With 600 it asks first, and
        // confirming takes 500 and leaves 100.
        _pages.Buy.Click();
        Frames(30);
        Assert.False(_pages.IsEditing);
        MainMenu.Instance!.GiveCoins(600);
        Find.Any<ShortagePopup>()?.Close();
        Frames(30);
        _pages.Buy.Click();
        Frames(30);
        Assert.Equal((false, 600), (_pages.IsEditing, MainMenu.GetCoins()));
        Find.Any<PurchasePopup>()!.Buy.Click();
        Frames(30);
        Assert.Equal((true, 100), (_pages.IsEditing, MainMenu.GetCoins()));

        var rows = _pages.Editor.Rows;
        string before = rows[4].LastName.Text;
        // An empty surname and the number 0 are refused, so the fields show something else
        // afterwards.
        Write(rows[4].LastName, "");
        Write(rows[4].Number, "0");
        Assert.Equal(before, rows[4].LastName.Text);
        Assert.NotEqual("0", rows[4].Number.Text);
        // The trailing mark and space are cut off when the entry is kept, so "Marsh" comes back
        // after the restart.
        Write(rows[4].LastName, "Marsh- ");
        rows[4].Captain.Click();
        // Going back has to end the editing and save it, as no other step does so before the host
        // closes.
        MainMenu.Instance.BackClicked(true);
        Frames(5);
        Assert.False(_pages.IsEditing);
        _host.Dispose();

        Start();
        Assert.True(_pages.Edit.Active);
        _pages.Edit.Click();
        Assert.Equal(("Marsh", 4), (_pages.Editor.Rows[4].LastName.Text, _pages.Editor.Armband.Row));
        Assert.True(ProgressManager.Instance.Get<TeamCustomizationProgress>().GetTeamById(Club, out var team));
        Assert.Equal("Our Eleven", team.TeamName);
        _pages.Editor.RestoreAll.Click();
        Frames(30);
        // Restoring waits for a confirmation. Afterwards there is nothing left to restore, so the
        // button goes dead.
        MainMenu.Instance!.ConfirmWindow.Confirm();
        Frames(30);
        Assert.Equal((before, false), (_pages.Editor.Rows[4].LastName.Text, _pages.Editor.RestoreAll.Interactable));
    }

    [Fact]
    public void A_number_that_a_team_mate_has_is_swapped_with_him()
    {
        Start();
        SavedTeamSet.Add(SavedTeamSet.Unlocked, Club);
        // Chosen again so that the page takes in the club's new state and offers Edit.
        _pages.Choice.Teams.Choose(Club);
        _pages.Edit.Click();
        var (one, other) = (_pages.Editor.Rows[2].Number, _pages.Editor.Rows[7].Number);
        var before = (one.Text, other.Text);
        Write(one, other.Text);
        Assert.Equal(before, (other.Text, one.Text));
        // Typing the first number back swaps both players again. With everything as it was, the
        // team no longer counts as edited.
        Write(one, before.Item1);
        Assert.Equal((before, false), ((one.Text, other.Text), ProgressManager.Instance.Get<TeamCustomizationProgress>().IsTeamEdited(Club)));
    }

    [Fact]
    public void Typing_the_old_name_again_does_not_count_as_another_edit()
    {
        Start();
        var quests = ProgressManager.Instance.Get<DailyQuestsProgress>();
        quests.Create();
        // Replaces the quest in slot 0 with one for this club, and keeps the object so that its
        // progress can be read directly.
        var quest = quests.Save!.Progress[0] = new() { Id = Core.QuestEditPlayers, MaxProgress = 5, VariableOne = Club };
        SavedTeamSet.Add(SavedTeamSet.Unlocked, Club);
        _pages.Choice.Teams.Choose(Club);
        _pages.Edit.Click();
        var field = _pages.Editor.Rows[4].LastName;
        string before = field.Text;
        Write(field, "Marsh");
        // Going back to the original name leaves the count at 1; changing it once more raises it
        // to 2.
        Write(field, before);
        Assert.Equal(1, quest.CurrentProgress);
        Write(field, "Marsh");
        Assert.Equal(2, quest.CurrentProgress);
    }
}
