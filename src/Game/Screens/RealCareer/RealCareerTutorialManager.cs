using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Shows a new manager round his club step by step, including his first match, which is free. If he leaves, the tour continues at his
/// next visit.
/// </summary>
internal sealed class RealCareerTutorialManager(RealCareerUI career)
{
    private const int Naming = 4, Editing = 7, FirstMatch = 8, Kickoff = 9, AfterMatch = 10, Rules = 12, RulesOpen = 13, Steps = 20;

    /// <summary>0 before it starts and after it has ended.</summary>
    public static int TutorialCurrentId => IsTutorialFinished ? 0 : GameData.GetInt(Core.RealCareerTutorialCurrent);
    public static bool IsTutorialFinished => GameData.GetInt(Core.RealCareerTutorialFinished) != 0;

    private static MainMenuTutorial Hints => MainMenu.Instance!.Tutorial;
    private CareerHub Hub => career.Room<CareerHub>(RealCareerSubscenes.Main);
    private SquadSheet Sheet => career.Room<CareerSquad>(RealCareerSubscenes.TeamManagement).Sheet;
    private CareerStatistics Statistics => career.Room<CareerStatistics>(RealCareerSubscenes.Statistics);

    /// <summary>Continues from the preview of the next match to the pitch.</summary>
    public static void PointAtKickoff(Button button, string sentence)
    {
        if (TutorialCurrentId is FirstMatch or Kickoff) Hints.Guide(button, Loc.Get(sentence), button);
    }

    /// <param name="played">He has played a match for his club.</param>
    public void Resume(bool played)
    {
        if (IsTutorialFinished) return;
        SetTutorial(Math.Max(1, TutorialCurrentId) switch
        {
            3 => 2,
            Editing or FirstMatch or Kickoff => played ? AfterMatch : FirstMatch,
            RulesOpen => Rules,
            // Steps that only point something out are not repeated.
            15 => 16,
            17 => 18,
            19 => Steps,
            var id => id,
        });
    }

    /// <summary>Called when the player has done what a step asks. Ignored if another step is active.</summary>
    public void NextTutorial(int id)
    {
        if (id != TutorialCurrentId) return;
        if (id < Steps)
        {
            SetTutorial(id + 1);
            return;
        }
        GameData.SetInt(Core.RealCareerTutorialCurrent, 0);
        GameData.SetInt(Core.RealCareerTutorialFinished, 1);
    }

    /// <summary>Renaming the club and its players is optional, so leaving the room leads on to the first match.</summary>
    public void RoomLeft()
    {
        if (TutorialCurrentId is >= Naming and <= Editing) SetTutorial(FirstMatch);
    }

    public void RulesRead() => NextTutorial(RulesOpen);

    private void SetTutorial(int id)
    {
        GameData.SetInt(Core.RealCareerTutorialCurrent, id);
        switch (id)
        {
            case 1 or 3 or AfterMatch or Steps: Say(id); break;
            case 2: Press(id, Hub.Squad); break;
            case 4: Write(id, Sheet.Club.Name, Sheet.Club.Name); break;
            case 5: Write(id, Sheet.Club.Letters, Sheet.Club.Letters); break;
            case 6:
                var captain = Sheet.Rows[Sheet.Armband.Row];
                Sheet.Armband.Given.Add(_ => Written(id));
                Write(id, captain, captain.LastName, captain.FirstName, captain.Number);
                break;
            case FirstMatch: Press(id, Hub.Play); break;
            case 11: Press(id, Hub.Statistics); break;
            case Rules: Press(id, Statistics.About); break;
            case 14 or 16 or 18: Press(id, (Button)Statistics.Tabs.Children[(id - 12) / 2]); break;
            case Editing: Hints.SetBubble(Sentence(id), place: SquadSheet.Spare); break;
            case 15 or 17 or 19: Hints.SetBubble(Sentence(id), () => NextTutorial(id)); break;
        }
    }

    private static Text Sentence(int id) => Loc.Get($"realcareer_tutorial_{id}_desc");

    private void Say(int id)
    {
        var word = new TutorialPopup(Loc.Get($"realcareer_tutorial_{id}_title"), Sentence(id), () => NextTutorial(id));
        word.OpenOnce(word.Done);
    }

    private void Press(int id, Button button) => Hints.Guide(button, Sentence(id), button, () => NextTutorial(id));

    /// <summary>The player may keep what is already in a field.</summary>
    private void Write(int id, RectTransform lit, params InputField[] fields)
    {
        foreach (var field in fields) field.Ended.Add(_ => Written(id));
        Hints.Guide(lit, Sentence(id), fields[0]);
    }

    private void Written(int id)
    {
        if (id != TutorialCurrentId) return;
        Hints.Hide();
        NextTutorial(id);
    }
}
