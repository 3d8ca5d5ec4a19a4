using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The keys and gamepad buttons for controlling a footballer. Movement uses the axes "Horizontal" and "Vertical".</summary>
public static class PlayKeys
{
    public const string Pass = "Pass", Shoot = "Shoot", Special = "Special";
    /// <summary>On a gamepad, the buttons for passes and shots are the other way round.</summary>
    public const string DiveLeft = "DiveLeft", DiveRight = "DiveRight";
    public const string Horizontal = "Horizontal", Vertical = "Vertical";
    /// <summary>Replays the last few seconds of a match, and repeats the task of a level.</summary>
    public const string Repeat = "Repeat";
    /// <summary>Continues, and returns from a replay.</summary>
    public const string GoOn = "GoOn";
    /// <summary>Stops a replay and starts it again.</summary>
    public const string ReplayStop = "ReplayStop";
    /// <summary>What the stick, the arrows and the directional pad do during a replay.</summary>
    public const string ReplayMoment = "ReplayMoment", ReplaySpeed = "ReplaySpeed";
    // Only for hints.
    public const string Run = "Run", Pause = "Pause", FullScreen = "FullScreen";
    private const string Steering = "WASD", Back = "S";

    /// <summary>What texts call the buttons, with their labels on the screen.</summary>
    private static readonly (string Word, string Button, string Label)[] s_words =
    [
        ("{pass}", Pass, "control_pass"), ("{switch}", Pass, "control_switch"), ("{shoot}", Shoot, "control_shoot"), ("{tackle}", Shoot, "control_tackle"),
        ("{left}", DiveLeft, "control_dive"), ("{right}", DiveRight, "control_dive"),
        ("{trick}", Special, "control_trick"), ("{slide}", Special, "control_slide"), ("{sprint}", Special, "control_sprint"),
    ];

    /// <summary>One set to go with WASD, one to go with the arrow keys. The first key is the one shown on screen.</summary>
    public static void Register()
    {
        var map = Host.Current.Input.Map;
        map.Button(Pass, Key.J, Key.X, Key.PadSouth);
        map.Button(Shoot, Key.K, Key.C, Key.Space, Key.PadWest);
        map.Button(DiveLeft, Key.J, Key.X, Key.PadWest);
        map.Button(DiveRight, Key.K, Key.C, Key.Space, Key.PadSouth);
        map.Button(Special, Key.L, Key.Shift, Key.PadRightShoulder, Key.PadRightTrigger);
        map.Button(Repeat, Key.R, Key.PadSelect);
        map.Button(GoOn, Key.Enter, Key.Space, Key.PadSouth);
        map.Button(ReplayStop, Key.P, Key.PadNorth);
        map.Axis(ReplayMoment, [Key.Left, Key.A, Key.PadLeft], [Key.Right, Key.D, Key.PadRight], PadAxis.LeftX);
        map.Axis(ReplaySpeed, [Key.Down, Key.S, Key.PadDown], [Key.Up, Key.W, Key.PadUp], PadAxis.LeftY);
    }

    /// <summary>What is printed on the keys of an action, or on the button of the gamepad if that is being used. Empty for mouse and touch.</summary>
    public static string SignOf(string button) => Controls.ByKeys ? SignOf(button, Controls.Now == PlayStyle.Gamepad) : "";

    public static string SignOf(string button, bool isPad)
    {
        if (!isPad)
        {
            return button switch
            {
                Pass or DiveLeft => "J",
                Shoot or DiveRight => "K",
                Horizontal or ReplayMoment => "A D",
                Vertical or ReplaySpeed => "W S",
                Run => Steering,
                Pause => "Esc",
                FullScreen => "F11",
                Repeat => "R",
                GoOn => "Enter",
                ReplayStop => "P",
                _ => "L",
            };
        }
        bool steersByPad = Controls.Now == PlayStyle.Gamepad && PlayerInputManager.Instance is { AimsCoarsely: true };
        return button switch
        {
            Run => steersByPad ? KeyPainter.Pad : KeyPainter.Stick,
            Horizontal or ReplayMoment => steersByPad ? KeyPainter.PadSideways : KeyPainter.StickSideways,
            Vertical or ReplaySpeed => steersByPad ? KeyPainter.PadUpDown : KeyPainter.StickUpDown,
            Pause => KeyPainter.SignOf(Key.PadStart),
            FullScreen => "",
            Repeat => KeyPainter.SignOf(Key.PadSelect),
            ReplayStop => KeyPainter.SignOf(Key.PadNorth),
            Pass or GoOn or DiveRight => KeyPainter.SignOf(Key.PadSouth),
            Shoot or DiveLeft => KeyPainter.SignOf(Key.PadWest),
            _ => KeyPainter.SignOf(Key.PadRightShoulder),
        };
    }

    /// <summary>
    /// An explanation that exists in two wordings, one of them for gestures. Follows the device, as <see cref="Name"/> does. Its parts,
    /// separated by "|", are put on lines of their own.
    /// </summary>
    public static Text Explain(Text byKeys, Text byGestures) =>
        Name(new(() => (Controls.Now == PlayStyle.Gestures ? byGestures : byKeys).Read().Replace('|', '\n')));

    /// <summary>
    /// Replaces {pass}, {switch}, {shoot}, {tackle}, {trick}, {slide}, {sprint}, {left} and {right} (to dive), {move} and {down} with the names
    /// of the keys or buttons that do it on the device in use. Follows the device while it is on the screen.
    /// </summary>
    public static Text Name(Text text) => text.With(static words =>
    {
        if (!words.Contains('{', StringComparison.Ordinal)) return words;
        var style = Controls.Now;
        bool isOnScreen = style is PlayStyle.Gestures or PlayStyle.Buttons;
        foreach (var (word, button, label) in s_words)
        {
            if (words.Contains(word, StringComparison.Ordinal))
            {
                string name = isOnScreen ? Loc.Fill(Loc.Get("control_named"), Loc.Get(label)).Read() : SignOf(button);
                words = words.Replace(word, name, StringComparison.Ordinal);
            }
        }
        string move = style switch { PlayStyle.Keys => Steering, PlayStyle.Gamepad => Loc.Get("control_left_stick"), _ => Loc.Get("control_stick") };
        string down = style == PlayStyle.Keys ? Back : Loc.Get("control_stick_down");
        return words.Replace("{move}", move, StringComparison.Ordinal).Replace("{down}", down, StringComparison.Ordinal);
    });
}
