/*
 * Turns script lines into steps sorted by frame and feeds them to the host's InputState as if
 * devices had reported them. Reading only schedules; PlayUpTo later runs the steps that are due,
 * and these only queue events, which InputState applies when a frame begins. Create it through
 * Host.System, because OnLayout, which keeps the script going, is called only for systems the host
 * knows.
 */
using System.Globalization;
using System.Numerics;

namespace Vantrel.Engine;

/// <summary>
/// Plays input from lines of text, each starting with its frame: "60 down D", "90 up D", "95 key Escape", "120 tap 640 360",
/// "130 drag 100 500 300 300 12" (over 12 frames), "140 move 200 200", "150 wheel -2", "160 stick 0.7 0.7" (the gamepad's left one, to the
/// upper right, until the next "stick"), "200 type Mara". Positions are measured from the top left; a finger other than the mouse is named last.
/// </summary>
public sealed class InputScript : HostSystem
{
    /// <summary>
    /// Steps by the frame they are meant for; those of one frame stay in the order they were added.
    /// </summary>
    private readonly SortedList<int, List<Action<InputState>>> _steps = [];

    public void Read(string text)
    {
        int number = 0;
        foreach (string line in text.Split('\n'))
        {
            number++;
            string[] words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0) continue;
            try
            {
                Read(words, line);
            }
            catch (Exception fault) when (fault is FormatException or OverflowException or ArgumentException or IndexOutOfRangeException)
            {
                // Lines before the bad one are already scheduled and stay so.
                throw new FormatException($"Line {number} of the input can't be read: \"{line.Trim()}\".", fault);
            }
        }
        // Steps for the coming frame must be queued now, since its input is taken in before
        // OnLayout runs again.
        PlayUpTo(Host.Current.Clock.Frame + 1);
    }

    /// <summary>
    /// A frame reads its input before it calls any system, so each frame hands over what the next
    /// one needs.
    /// </summary>
    protected internal override void OnLayout() => PlayUpTo(Host.Current.Clock.Frame + 1);

    private void PlayUpTo(int frame)
    {
        // Steps whose frame has already passed are played at once, earliest first.
        while (_steps.Count > 0 && _steps.GetKeyAtIndex(0) <= frame)
        {
            foreach (var step in _steps.GetValueAtIndex(0)) step(Host.Current.Input);
            _steps.RemoveAt(0);
        }
    }

    private void Read(string[] words, string line)
    {
        int frame = int.Parse(words[0], CultureInfo.InvariantCulture);
        float Number(int at) => float.Parse(words[at], CultureInfo.InvariantCulture);
        // Without a finger number it is finger 0, the mouse.
        int Finger(int at) => words.Length > at ? int.Parse(words[at], CultureInfo.InvariantCulture) : 0;
        switch (words[1])
        {
            case "down": Key(frame, words[2], true); break;
            case "up": Key(frame, words[2], false); break;
            // "95 key Escape" presses in frame 95 and releases in frame 98.
            case "key": Key(frame, words[2], true); Key(frame + 3, words[2], false); break;
            case "move": Touch(frame, Finger(4), TouchPhase.Moved, Number(2), Number(3)); break;
            case "press": Touch(frame, Finger(4), TouchPhase.Began, Number(2), Number(3)); break;
            case "release": Touch(frame, Finger(4), TouchPhase.Ended, Number(2), Number(3)); break;
            case "tap":
                Touch(frame, Finger(4), TouchPhase.Began, Number(2), Number(3));
                Touch(frame + 3, Finger(4), TouchPhase.Ended, Number(2), Number(3));
                break;
            case "drag": Drag(frame, new(Number(2), Number(3)), new(Number(4), Number(5)), (int)Number(6), Finger(7)); break;
            case "stick": var pushed = new Vector2(Number(2), Number(3)); Add(frame, input => input.ReportStick(pushed)); break;
            case "wheel": float lines = Number(2); Add(frame, input => input.ReportWheel(lines)); break;
            case "type":
                // Taken from the raw line, so inner spaces and anything after a # are typed too.
                // In "200 type Mara" the match is at 3, so the text starts at 9.
                string text = line[(line.IndexOf(" type ", StringComparison.Ordinal) + 6)..].TrimEnd('\r');
                Add(frame, input => { foreach (char letter in text) input.ReportText(letter); });
                break;
            default: throw new FormatException($"\"{words[1]}\" isn't an input.");
        }
    }

    private void Drag(int frame, Vector2 from, Vector2 to, int frames, int finger)
    {
        Touch(frame, finger, TouchPhase.Began, from.X, from.Y);
        for (int i = 1; i <= frames; i++)
        {
            // "130 drag 100 500 300 300 12" touches in frame 130, is halfway at (200, 400) in 136,
            // arrives in 142 and lets go in 143. With 0 frames the loop is skipped, so nothing is
            // divided by zero.
            var at = Vector2.Lerp(from, to, i / (float)frames);
            Touch(frame + i, finger, TouchPhase.Moved, at.X, at.Y);
        }
        Touch(frame + frames + 1, finger, TouchPhase.Ended, to.X, to.Y);
    }

    private void Key(int frame, string name, bool down)
    {
        var key = Enum.Parse<Key>(name, ignoreCase: true);
        Add(frame, input => input.ReportKey(key, down));
    }

    private void Touch(int frame, int finger, TouchPhase phase, float x, float y) => At(frame, x, y, (input, at) =>
    {
        // The mouse position is reported apart from the finger, so "move" shifts the pointer even
        // when no button is held.
        if (finger == 0) input.ReportMouse(at);
        input.ReportFinger(finger, phase, at);
    });

    private void At(int frame, float x, float y, Action<InputState, Vector2> report) =>
        Add(frame, input => report(input, new(x, Host.Current.Screen.Size.Y - y)));

    private void Add(int frame, Action<InputState> step)
    {
        if (!_steps.TryGetValue(frame, out var steps)) _steps.Add(frame, steps = []);
        steps.Add(step);
    }
}
