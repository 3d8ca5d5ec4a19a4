/*
 * Holds a fixed list of men and turns it into figure looks for a given kit. Wearing parses the kit
 * and head descriptions anew at each call and returns a finished array. Other scenes pick men by
 * their place in this list, not by shirt number, so the order matters: place 0 is the keeper and
 * place 2 the captain.
 */
using SkiaSharp;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Figures;

/// <summary>A team of eleven footballers who all look different.</summary>
internal static class Eleven
{
    private static readonly string[] s_boots = ["#F25C2A", "#22252C", "#F2F2F2", "#3BD16F", "#2E8BF0", "#F3E13A"];

    private static readonly (string Name, int Number, float Height, float Build, string Head)[] s_men =
    [
        ("Bramwick", 1, 1.94f, 0.4f, "#E6AD88 swept #6B4526 beard 0.4 jaw 0.4"),
        ("Okoro", 2, 1.78f, 0.6f, "#5C3722 buzz #120E0C jaw 0.5 nose 0.6"),
        ("Tessin", 5, 1.90f, 1, "#C98A62 parted #1E1511 beard 1 jaw 0.3 long 0.3"),
        ("Holm", 4, 1.88f, 0.2f, "#F0C09C crop #C08A3E blue jaw -0.3 nose -0.4"),
        ("Diaka", 3, 1.75f, -0.2f, "#8A5536 braids #15110F beard 0.8 long -0.4"),
        ("Ruivo", 7, 1.70f, -0.8f, "#E9B892 curls #8A3C1A jaw -0.8 nose 0.3"),
        ("Marlow", 8, 1.81f, 0, "#A86F4A curls #2A1B14 beard 0.4 nose 0.5"),
        ("Kestrel", 6, 1.84f, 0.3f, "#D9A27E tousled #3A2416 beard 0.9 long 0.5"),
        ("Addai", 11, 1.74f, -0.4f, "#4A2C1C afro #120E0C jaw -0.5"),
        ("Pike", 10, 1.77f, -0.5f, "#EDC3A2 long #B9854A blue jaw -0.4 nose -0.3 long 0.4"),
        ("Vale", 9, 1.86f, 0.5f, "#B97E58 bun #1A1310 beard 0.6 jaw 0.6"),
    ];

    /// <summary>
    /// The man at place 0 gets keeperKit, so a caller who wants to show the kit itself must take
    /// one of the others.
    /// </summary>
    public static IReadOnlyList<FigureLook> Wearing(string kit, string keeperKit = "plain #F3C321 #22252C #22252C") => s_men.Select((man, i) => new FigureLook
    {
        Kit = Kit.Parse(i == 0 ? keeperKit : kit),
        Head = HeadLook.Parse(man.Head),
        Name = man.Name,
        Number = man.Number,
        Height = man.Height,
        Build = man.Build,
        Boots = SKColor.Parse(s_boots[i * 5 % s_boots.Length]),
        IsKeeper = i == 0,
        IsCaptain = i == 2,
    }).ToArray();
}
