/*
 * Builds a window with the result board and a button that switches the sound on and off. Create
 * makes the parts and connects the button to ToggleSounds, which changes the setting and then
 * updates the label. The board is only passed on the teams here.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Badges, score and a sound switch. Players pause with <see cref="GameResultWindow"/>, so this one stays hidden.</summary>
public sealed class PauseWindow : GameWindow
{
    private const float Width = 1200, LabelWidth = 270;

    public required ResultBoard Board { get; init; }
    public required Label SoundsValue { get; init; }

    public static PauseWindow Create()
    {
        var board = new ResultBoard();
        var value = new Label { Style = Lettering.Lead, Align = TextAlign.Right, Grow = 1 };
        var sounds = new ActionButton(Loc.Get("control_sound"), ButtonKind.Secondary) { Width = LabelWidth };
        var window = new PauseWindow
        {
            Board = board,
            SoundsValue = value,
            MainCanvas = new("pause")
            {
                Enabled = false,
                SortingOrder = 45,
                Children =
                [
                    new DimLayer(0.45f),
                    new WindowFrame(Loc.Get("pause_title"), Accent.Season, board,
                        new Row { Height = Sizes.Button, Across = Across.Center, Children = [sounds, value] }) { Width = Width },
                ],
            },
        };
        // Connected only now because the handler belongs to the window, which needs the board and
        // the label before it can be created.
        sounds.Clicked = window.ToggleSounds;
        _ = new GameObject("pause window") { Components = [window], Children = [window.MainCanvas] };
        return window;
    }

    public void SetTeams(TeamDefinition home, TeamDefinition away) => Board.SetTeams(home, away);

    /// <summary>
    /// Create leaves the label without a text, so this has to run before the window is read. It
    /// also picks up a setting changed elsewhere.
    /// </summary>
    public void Setup() => UpdateSoundsLabel();

    public void ToggleSounds()
    {
        Settings.ToggleSounds(!Settings.Sounds);
        UpdateSoundsLabel();
    }

    /// <summary>
    /// Reads the setting back instead of remembering a state of its own, so the label follows what
    /// Settings holds.
    /// </summary>
    private void UpdateSoundsLabel() => SoundsValue.Text = Loc.Get(Settings.Sounds ? "label_on" : "label_off");
}
