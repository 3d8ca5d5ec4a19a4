/*
 * Holds ten teams that the sample screens show with name, badge, kit and strengths. Each is built
 * by Of, which turns the badge and kit texts into objects once, when the class is initialised, and
 * All then lists the finished teams. Screens refer to the static fields directly, so a team is the
 * same object wherever it appears.
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Interface;

/// <summary>A team for the sample screens.</summary>
internal sealed record SampleTeam(string Name, string Short, Badge Badge, Kit Home, int Attack, int Midfield, int Defence)
{
    public static readonly SampleTeam Vale = Of("Kickvale Rovers", "KIC", "shield #12704F #F4F7E8 chief tree", "halves #22C07D #0C8A5C #FFFFFF", 82, 78, 74);
    public static readonly SampleTeam Harbour = Of("Saltmere Harbour", "SAL", "round #1746A2 #FFFFFF hoops anchor", "stripes #2563E0 #FFFFFF #0C2A66", 79, 81, 77);
    public static readonly SampleTeam Pines = Of("Redpine Athletic", "RED", "crest #C22338 #FFE6C7 plain tree", "sash #D42B41 #FFF1E0 #7A0F22", 76, 72, 80);
    public static readonly SampleTeam Quarry = Of("Greystone Quarry", "GRE", "hex #3C4356 #FFB62E chevron peak", "hoops #474F66 #FFB62E #23283A", 71, 74, 83);
    public static readonly SampleTeam Sunfield = Of("Sunfield Town", "SUN", "kite #F5A30A #3B1D6E plain sun", "plain #FFC229 #3B1D6E #3B1D6E", 77, 70, 69);
    public static readonly SampleTeam Millbrook = Of("Millbrook United", "MIL", "shield #6A2C91 #FFFFFF sash wave", "band #7A35A6 #FFFFFF #FFFFFF", 73, 73, 72);
    public static readonly SampleTeam Castle = Of("Old Castle FC", "OLD", "crest #14141E #E8E8EE quarters tower", "chevron #F0F0F5 #1A1A26 #1A1A26", 74, 77, 71);
    public static readonly SampleTeam Thunder = Of("Northfell Thunder", "NOR", "hex #0B7C8C #FFE04A plain bolt", "sleeves #0E93A6 #FFE04A #FFE04A", 80, 69, 70);
    public static readonly SampleTeam Royal = Of("Kingsford Royal", "KIN", "kite #8E1230 #F2C14E halves crown", "pins #9C1638 #F2C14E #F2C14E", 75, 75, 75);
    public static readonly SampleTeam Comet = Of("Lakeside Comet", "LAK", "round #1B9AD6 #FFFFFF plain star", "plain #45B7EC #FFFFFF #FFFFFF", 70, 71, 73);

    /// <summary>
    /// Must stay below the ten fields: static initialisers run from top to bottom, so a list placed
    /// above them would be filled with nulls. A new team has to be added here by hand as well.
    /// </summary>
    public static IReadOnlyList<SampleTeam> All { get; } = [Vale, Harbour, Pines, Quarry, Sunfield, Millbrook, Castle, Thunder, Royal, Comet];

    /// <summary>
    /// The three numbers go in as attack, midfield, defence; being plain ints, two swapped ones
    /// would still compile.
    /// </summary>
    private static SampleTeam Of(string name, string shortName, string badge, string kit, int attack, int midfield, int defence) =>
        new(name, shortName, Badge.Parse(badge), Kit.Parse(kit), attack, midfield, defence);
}
