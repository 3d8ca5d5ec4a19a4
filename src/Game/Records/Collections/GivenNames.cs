using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The names of teams and footballers: as in the catalogue, or as the user has named them.</summary>
public static class GivenNames
{
    private const string Nameless = "Surname";

    /// <param name="First">May be empty.</param>
    public readonly record struct Footballer(int Number, string First, string Last)
    {
        public string Full => string.Join(' ', ((string[])[First, Last]).Where(name => name.Length > 0));
        /// <summary>The initial and the last name, where there is little space.</summary>
        public string Short => First.Length > 0 ? $"{First[..1]}. {Last}" : Last;
        /// <summary>The full name in capitals.</summary>
        public string Loud => Capitals.Of(Full);

        /// <summary>The name for a list, with the family name highlighted.</summary>
        /// <param name="mark">Added after the name, for example for a captain.</param>
        public string Listed(string mark = "") => $"{First} {(Last.Length > 0 ? Capitals.Of(Last) : Nameless)}{mark}".TrimStart();
    }

    public static Footballer Of(TeamPlayerDefinition player) =>
        ProgressManager.Instance.Get<TeamCustomizationProgress>().GetPlayerById(player.PlayerId, out var edit)
            ? new(edit.JerseyNumber, edit.FirstName, edit.LastName)
            : new(player.JerseyNumber, player.FirstName, player.LastName);

    public static Text Of(TeamDefinition team) => Given(team, edit => edit.TeamName) is { } name ? (Text)name : team.Name;
    /// <summary>The short name, for tables and lists.</summary>
    public static Text ShortOf(TeamDefinition team) => Given(team, edit => edit.TeamName) is { } name ? (Text)name : team.ShortName;
    /// <summary>The three-letter name, for the score.</summary>
    public static string LettersOf(TeamDefinition team) => Given(team, edit => edit.TeamAbbreviation) ?? team.ShortestName;

    private static string? Given(TeamDefinition team, Func<TeamCustomizationTeam, string?> name) =>
        ProgressManager.Instance.Get<TeamCustomizationProgress>().GetTeamById(team.ID, out var edit) && name(edit) is { Length: > 0 } given
            ? given
            : null;
}
