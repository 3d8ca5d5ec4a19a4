namespace Vantrel.Kickvale;

/// <summary>Single-colour icons on a 24 x 24 grid: filled areas, and lines 2.4 wide with round ends.</summary>
public sealed record Icon(string Areas, string Lines = "")
{
    public static readonly Icon Bolt = new("M13.8 1.5 L4.5 13.4 H10.6 L9.4 22.5 L19.5 9.9 H13 Z");
    public static readonly Icon Star = new("M12 1.8 L15.1 8.3 L22.2 9.2 L17 14.1 L18.3 21.2 L12 17.8 L5.7 21.2 L7 14.1 L1.8 9.2 L8.9 8.3 Z");
    public static readonly Icon Play = new("M7 3.6 C6 3 5 3.6 5 4.8 V19.2 C5 20.4 6 21 7 20.4 L19.6 13.2 C20.6 12.6 20.6 11.4 19.6 10.8 Z");
    public static readonly Icon Lock = new("M6.5 10 H17.5 C19 10 20 11 20 12.5 V18.5 C20 20 19 21.5 17.5 21.5 H6.5 C5 21.5 4 20 4 18.5 V12.5 C4 11 5 10 6.5 10 Z",
        "M8 10 V7 C8 1.6 16 1.6 16 7 V10");
    public static readonly Icon Plus = new("", "M12 5 V19 M5 12 H19");
    /// <summary>Shows more of the same; <see cref="Plus"/> is for buying.</summary>
    public static readonly Icon Enlarge = new("", "M13.8 10.2 L20 4 M13.5 4 H20 V10.5 M10.2 13.8 L4 20 M4 13.5 V20 H10.5");
    public static readonly Icon Check = new("", "M5 12.8 L10 17.6 L19.2 7");
    public static readonly Icon Close = new("", "M6 6 L18 18 M18 6 L6 18");
    public static readonly Icon Back = new("", "M14.8 5 L7.8 12 L14.8 19");
    public static readonly Icon Next = new("", "M9.2 5 L16.2 12 L9.2 19");
    public static readonly Icon Pass = new("", "M3.5 12 H20 M13.5 5.5 L20 12 L13.5 18.5");
    public static readonly Icon Cross = new("", "M3.5 18.5 C4.5 6 15 3.5 20 11.5 M20.5 4 V12 H12.5");
    public static readonly Icon Sprint = new("", "M5 5 L12 12 L5 19 M12.5 5 L19.5 12 L12.5 19");
    public static readonly Icon Pause = new("M6 4 H10 V20 H6 Z M14 4 H18 V20 H14 Z");
    public static readonly Icon Cart = new("M8 18.2 A2 2 0 1 0 8 22.2 A2 2 0 1 0 8 18.2 Z M17 18.2 A2 2 0 1 0 17 22.2 A2 2 0 1 0 17 18.2 Z M5 6 H21.5 L19.5 15 H7 Z",
        "M2 3 H4.6 L7 15 H18.8");
    public static readonly Icon Shirt = new("M8.4 2.8 C9.6 5.2 14.4 5.2 15.6 2.8 L19.4 4.2 L23 9.8 L19 12.2 L18 11 V21.2 H6 V11 L5 12.2 L1 9.8 L4.6 4.2 Z");
    public static readonly Icon Cup = new("M6.5 2.5 H17.5 V8.5 C17.5 12.4 15.3 14.6 12 14.6 C8.7 14.6 6.5 12.4 6.5 8.5 Z M10.8 14 H13.2 V18 H10.8 Z M7.5 18 H16.5 V21.5 H7.5 Z",
        "M6.5 4.8 H3.2 C3.2 8.4 4.6 10 7 10 M17.5 4.8 H20.8 C20.8 8.4 19.4 10 17 10");
    public static readonly Icon Clock = new("", "M12 2.8 A9.2 9.2 0 1 0 12 21.2 A9.2 9.2 0 1 0 12 2.8 M12 7 V12.4 L15.6 14.6");
    public static readonly Icon Question = new("M10.6 19.4 A1.5 1.5 0 1 0 13.6 19.4 A1.5 1.5 0 1 0 10.6 19.4 Z",
        "M7.6 8.4 A4.5 4.5 0 1 1 14.4 12.2 C12.8 13.2 12.1 13.9 12.1 15.4");
    public static readonly Icon Sliders = new("M8 3.6 A2.9 2.9 0 1 0 8 9.4 A2.9 2.9 0 1 0 8 3.6 Z M16 14.6 A2.9 2.9 0 1 0 16 20.4 A2.9 2.9 0 1 0 16 14.6 Z",
        "M3 6.5 H21 M3 17.5 H21");
    public static readonly Icon Sun = new("M12 7.2 A4.8 4.8 0 1 0 12 16.8 A4.8 4.8 0 1 0 12 7.2 Z",
        "M12 1.8 V3.2 M12 20.8 V22.2 M1.8 12 H3.2 M20.8 12 H22.2 M4.8 4.8 L5.8 5.8 M18.2 18.2 L19.2 19.2 M4.8 19.2 L5.8 18.2 M18.2 5.8 L19.2 4.8");
    public static readonly Icon Stand = new("M2 12 C6 8.6 18 8.6 22 12 V19.5 C18 16.4 6 16.4 2 19.5 Z", "M4 9 V4 M20 9 V4 M2.6 4 H5.4 M18.6 4 H21.4");
    public static readonly Icon Target = new("M12 9 A3 3 0 1 0 12 15 A3 3 0 1 0 12 9 Z", "M12 3 A9 9 0 1 0 12 21 A9 9 0 1 0 12 3");
    public static readonly Icon Calendar = new("M3.5 9.5 H20.5 V19 C20.5 20.4 19.6 21.4 18 21.4 H6 C4.4 21.4 3.5 20.4 3.5 19 Z M3.5 8 V6 C3.5 4.8 4.4 4 6 4 H18 C19.6 4 20.5 4.8 20.5 6 V8 Z",
        "M8 2.6 V5 M16 2.6 V5");
    public static readonly Icon Whistle = new("M9 7.4 H21.4 C22 7.4 22.4 7.8 22.4 8.4 V11.2 C22.4 11.8 22 12.2 21.4 12.2 H15.4 A6.8 6.8 0 1 1 9 7.4 Z M9 11.8 A2.3 2.3 0 1 0 9 16.4 A2.3 2.3 0 1 0 9 11.8 Z",
        "M4.6 4.6 L3.6 3.2 M9.4 3.8 V2.2 M14.2 4.6 L15.2 3.2");
    public static readonly Icon Swap = new("", "M4 8.5 H19 M15 4.5 L19.4 8.5 L15 12.5 M20 16 H5 M9 12 L4.6 16 L9 20");
    public static readonly Icon Boot = new("M0.7 13.6 C2.9 14.4 4.9 13.5 5.7 10.8 L7 9.1 C9.6 11.8 12.8 12.3 16.4 11.8 C19.4 11.5 21 12.5 21.4 14.8 C21.4 15.4 21 15.9 20.3 16.1 L20 16.2 L20 18.4 L18.8 18.7 L17.5 17 L16.8 17.2 L16.8 19.4 L15.6 19.8 L14.3 18 L10.4 19.3 L10.4 21.5 L9.2 21.9 L8 20.1 L7 20.4 L7 22.6 L5.8 23 L4.5 21.2 L4.4 21.3 C3.5 21.6 2.8 21.2 2.5 20.3 Z M9.4 12.2 L8.2 14.9 L9.6 15.1 L10.7 12.6 Z M12.2 12.9 L11.2 15.5 L12.5 15.7 L13.6 13.1 Z M19 0.8 A4 4 0 1 0 19 8.8 A4 4 0 1 0 19 0.8 Z M19 2.9 L20.8 4.2 L20.1 6.3 L17.9 6.3 L17.2 4.2 Z");
    public static readonly Icon Home = new("M12 2.4 L22.4 11.4 H19.4 V20 C19.4 20.8 19 21.2 18.2 21.2 H14.4 V15 H9.6 V21.2 H5.8 C5 21.2 4.6 20.8 4.6 20 V11.4 H1.6 Z");
    public static readonly Icon Leave = new("", "M13 3.8 H5.4 V20.2 H13 M10.5 12 H20.6 M16.4 7.6 L20.8 12 L16.4 16.4");
    public static readonly Icon Speaker = new("M2.6 8.8 H6.8 L12.6 3.8 V20.2 L6.8 15.2 H2.6 Z",
        "M16 8.8 C17.8 10.6 17.8 13.4 16 15.2 M18.8 5.8 C22.2 9.4 22.2 14.6 18.8 18.2");
    public static readonly Icon Note = new("M6 14.8 A3.2 3.2 0 1 0 6 21.2 A3.2 3.2 0 1 0 6 14.8 Z M17 12.8 A3.2 3.2 0 1 0 17 19.2 A3.2 3.2 0 1 0 17 12.8 Z",
        "M8.6 17.6 V5.6 L19.6 3.4 V15.6 M8.6 8.4 L19.6 6.2");
    public static readonly Icon Globe = new("",
        "M12 2.8 A9.2 9.2 0 1 0 12 21.2 A9.2 9.2 0 1 0 12 2.8 M3.2 12 H20.8 M12 3.2 C6.6 8 6.6 16 12 20.8 C17.4 16 17.4 8 12 3.2");
    public static readonly Icon Dice = new("M8.4 6.9 A1.6 1.6 0 1 0 8.4 10.1 A1.6 1.6 0 1 0 8.4 6.9 Z M12 10.4 A1.6 1.6 0 1 0 12 13.6 A1.6 1.6 0 1 0 12 10.4 Z M15.6 13.9 A1.6 1.6 0 1 0 15.6 17.1 A1.6 1.6 0 1 0 15.6 13.9 Z",
        "M6.6 3.4 H17.4 C19.4 3.4 20.6 4.6 20.6 6.6 V17.4 C20.6 19.4 19.4 20.6 17.4 20.6 H6.6 C4.6 20.6 3.4 19.4 3.4 17.4 V6.6 C3.4 4.6 4.6 3.4 6.6 3.4 Z");
    public static readonly Icon Pencil = new("M4.2 15.6 L14.6 5.2 L18.8 9.4 L8.4 19.8 L3 21 Z M16 3.8 L17.2 2.6 C18 1.8 19 1.8 19.8 2.6 L21.4 4.2 C22.2 5 22.2 6 21.4 6.8 L20.2 8 Z");
    public static readonly Icon Replay = new("M11.4 5.8 L3 12 L11.4 18.2 Z M20.4 5.8 L12 12 L20.4 18.2 Z");
    public static readonly Icon Restore = new("", "M5.2 12.4 A7.2 7.2 0 1 0 7.6 6.6 M3.8 3.8 V8.8 H8.8");
    public static readonly Icon News = new("M2.6 9.2 H7 L18.4 3.6 V19 L7 14.4 H2.6 Z M7.2 15.8 L9.8 16.8 V21 H7.2 Z", "M21.2 9 V13.6");
    /// <summary>A pointing hand with its fingertip at the top.</summary>
    public static readonly Icon Hand = new("M9.2 1.6 C10.5 1.6 11.4 2.6 11.4 3.8 V9.6 L18 11 C20 11.4 21 13 20.8 14.8 L20 19.6 C19.8 21.4 18.6 22.6 16.8 22.6 H11.8 C10.6 22.6 9.6 22 8.9 21.1 L4 14.4 C3.2 13 4.6 11.6 6 12.4 L7 13 V3.8 C7 2.6 7.9 1.6 9.2 1.6 Z");
    public static readonly Icon Shield = new("M12 1.8 L20.6 4.8 V11.6 C20.6 17 16.8 20.4 12 22.4 C7.2 20.4 3.4 17 3.4 11.6 V4.8 Z");
    public static readonly Icon Curl = new("", "M4 17 C4 8 13 3.5 15.5 9.5 C17.5 15 8.5 16.5 10 10.5 C11.2 6 17.5 4.5 20.5 9.5 M20.8 4.6 V10 H15.4");
    public static readonly Icon Up = new("", "M12 20 V4.5 M5.5 11 L12 4.5 L18.5 11");
    public static readonly Icon Down = new("", "M12 4 V19.5 M5.5 13 L12 19.5 L18.5 13");
}
