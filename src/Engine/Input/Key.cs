/*
 * Gives keyboard keys, gamepad buttons and two mouse buttons one shared type, with None as the
 * default value.
 */
namespace Vantrel.Engine;

public enum Key
{
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    Space, Enter, Escape, Tab, Backspace, Delete, Insert, Home, End, PageUp, PageDown,
    Left, Right, Up, Down,
    Shift, Control, Alt, Command,
    Minus, Equals, Comma, Period, Slash, Semicolon, Quote, BackQuote, Backslash, LeftBracket, RightBracket,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    /// <summary>
    /// PadReading.Bit shifts by the distance from PadSouth, so order matters here: PadEast gives 1
    /// &lt;&lt; 1 = 2.
    /// </summary>
    PadSouth, PadEast, PadWest, PadNorth, PadLeftShoulder, PadRightShoulder, PadLeftTrigger, PadRightTrigger,
    PadStart, PadSelect, PadUp, PadDown, PadLeft, PadRight,
    MouseRight, MouseMiddle,
}
