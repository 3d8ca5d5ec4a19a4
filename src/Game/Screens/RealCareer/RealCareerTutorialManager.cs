using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Shows a new manager round his club in a few steps, including his first match, which is free. If he leaves, the tour continues at his
/// next visit.
/// </summary>
internal sealed class RealCareerTutorialManager(RealCareerUI career)
{
    // The current one is saved and names its text, so steps keep their numbers.
    private const int Welcome = 1, Squad = 2, Editing = 7, FirstMatch = 8, AfterMatch = 10, Results = 11, Reading = 12;

    /// <summary>0 before it starts and after it has ended.</summary>
    public static int TutorialCurrentId => IsTutorialFinished ? 0 : GameData.GetInt(Core.RealCareerTutorialCurrent);
    public static bool IsTutorialFinished => GameData.GetInt(Core.RealCareerTutorialFinished) != 0;

    private static MainMenuTutorial Hints => MainMenu.Instance!.Tutorial;
    private CareerHub Hub => career.Room<CareerHub>(RealCareerSubscenes.Main);

    /// <param name="played">He has played a match for his club.</param>
    public void Resume(bool played)
    {
        if (IsTutorialFinished) return;
        SetTutorial(Math.Max(Welcome, TutorialCurrentId) switch
        {
            > Squad and < AfterMatch => played ? AfterMatch : FirstMatch,
            > Results => Results,
            var id => id,
        });
    }

    /// <summary>Renaming the club and its players is optional, so leaving the room leads on to the first match.</summary>
    public void RoomLeft()
    {
        if (TutorialCurrentId == Editing) SetTutorial(FirstMatch);
    }

    private void SetTutorial(int id)
    {
        GameData.SetInt(Core.RealCareerTutorialCurrent, id);
        switch (id)
        {
            case Welcome: Say(id, next: Squad); break;
            case Squad: Press(id, Hub.Squad, next: Editing, skipped: () => SetTutorial(FirstMatch)); break;
            case Editing: Hints.SetBubble(Sentence(id)); break;
            // He may want to look round first, or correct his club's name.
            case FirstMatch:
                Hints.SetBubble(Sentence(id));
                Hub.Play.Focus();
                break;
            case AfterMatch: Say(id, next: Results); break;
            case Results: Press(id, Hub.Statistics, next: Reading, skipped: End); break;
            case Reading:
                Hints.SetBubble(Sentence(id));
                End();
                break;
        }
    }

    private static void End()
    {
        GameData.SetInt(Core.RealCareerTutorialCurrent, 0);
        GameData.SetInt(Core.RealCareerTutorialFinished, 1);
    }

    private static Text Sentence(int id) => Loc.Get($"realcareer_tutorial_{id}_desc");

    private void Say(int id, int next)
    {
        var word = new TutorialPopup(Loc.Get($"realcareer_tutorial_{id}_title"), Sentence(id), () => SetTutorial(next));
        word.OpenOnce(word.Done);
    }

    private void Press(int id, Button button, int next, Action skipped) => Hints.Guide(button, Sentence(id), () => SetTutorial(next), skipped);
}
