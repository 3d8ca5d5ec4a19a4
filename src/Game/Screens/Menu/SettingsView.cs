/*
 * Lays out the settings page as two panels and exposes their controls as properties. It has no
 * logic of its own: its user fills in the values, such as the version, which starts empty, and
 * attaches the click actions. The properties have initialisers, which run before the constructor
 * body, so the panels can take them as children.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Sound and language on the left, controls on the right.</summary>
internal sealed class SettingsView : MenuView
{
    public SettingsView() : base("settings")
    {
        // The empty element that grows pushes the help button and the last row to the bottom. The
        // one inside that row keeps the version and the privacy link apart.
        var house = new Panel("house")
        {
            Width = 750,
            Spacing = Space.M,
            Corner = Radius.Window,
            Padding = Space.Xl,
            Children =
            [
                Sounds, Music,
                new Row
                {
                    Height = 96, Spacing = Space.L, Across = Across.Center, Padding = new(Space.L, 0, 0, 0),
                    Children = [new IconImage(Icon.Globe, 42) { Color = Palette.TextSoft }, Language],
                },
                new RectTransform { Grow = 1 },
                Help,
                new Row { Height = Sizes.Touch, Across = Across.Center, Children = [Version, new RectTransform { Grow = 1 }, Privacy] },
            ],
        };
        // The grid with the two cards takes the height that the headings and the key legend leave
        // over.
        var controls = new Panel("controls")
        {
            Grow = 1,
            Spacing = Space.L,
            Corner = Radius.Window,
            Padding = Space.Xl,
            Children =
            [
                new Label(Loc.Get("settings_pointer")) { Style = Lettering.Tile.At(36), Height = 42 },
                new Grid { Grow = 1, Columns = 2, Spacing = new(Space.Gap), Children = [Gestures, Buttons] },
                new Label(Loc.Get("settings_keys")) { Style = Lettering.Tile.At(36), Height = 42 },
                new KeyLegend(),
            ],
        };
        Children = [MenuArea.Content(new Columns(upper: 0.42f) { Frame = Frame.Fill(), Spacing = Space.Columns, Children = [house, controls] })];
    }

    public SettingRow Sounds { get; } = new(Icon.Speaker, Loc.Get("label_sounds"));
    public SettingRow Music { get; } = new(Icon.Note, Loc.Get("label_music"));
    public Stepper Language { get; } = new("language") { Grow = 1 };
    public ActionButton Help { get; } = new(Loc.Get("menu_help"), ButtonKind.Secondary, Icon.Question) { Height = Sizes.Button };
    public Label Version { get; } = new("", "version") { Style = Lettering.Small, Color = Palette.TextFaint };
    public TextLink Privacy { get; } = new(Loc.Get("label_privacy"));
    public ControlsCard Gestures { get; } = new(gestures: true);
    public ControlsCard Buttons { get; } = new(gestures: false);

    /// <summary>
    /// Sets both cards at once, so that exactly one is chosen: gestures for true, buttons for
    /// false. It can't be read back, as the view only displays the choice.
    /// </summary>
    public bool BySwipe { set => (Gestures.IsChosen, Buttons.IsChosen) = (value, !value); }
}
