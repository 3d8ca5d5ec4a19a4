namespace Vantrel.Kickvale;

/// <summary>A match as set up in the menus: who plays, for how long, and from which point.</summary>
/// <param name="ClockStep">0 for the shortest match, 4 for the longest.</param>
/// <param name="Level">The node or level it belongs to.</param>
/// <param name="Begun">Set if the match is already under way when the user joins it.</param>
public sealed record MatchSetup(TeamDefinition Home, TeamDefinition Away, int ClockStep,
    BaseCareerDefinition? Level = null, PratciseMatchDefinition? Begun = null)
{
    /// <summary>The AI generation that plays: the newer one, unless the match asks for the older.</summary>
    public TeamGeneration Generation => Begun?.Generation ?? TeamGeneration.Second;

    /// <summary>A basics-career level played as a match, without walk-out.</summary>
    public bool IsPratciseMatch { get; private init; }
    public bool IsPratciseShootout => IsPratciseMatch && Begun!.StartTime >= PratciseMatchDefinition.Shootout;

    public static int SanitizeMatchLength(int rawLength) => Math.Clamp(rawLength, 1, Core.CustomizationMatchLengths) - 1;

    /// <summary>Null if a team or the level is unknown.</summary>
    public static MatchSetup? Of(GameInfo info)
    {
        if (Database.Teams.GetTeamById(info.HomeTeamId) is not { } home || Database.Teams.GetTeamById(info.AwayTeamId) is not { } away) return null;
        var setup = new MatchSetup(home, away, SanitizeMatchLength(info.MatchLength));
        return info.GameType switch
        {
            GameType.Pratcise => setup.AsPratcise(info.PratciseId),
            GameType.DailyChallenge => Database.DailyChallenges.GetSpecialModeById(info.PratciseId) is { } special
                ? setup.From(special, special.MatchId)
                : null,
            GameType.Copa => setup.From(Database.Copa.GetLevelDataById(info.PratciseId)),
            GameType.LoC => setup.From(Database.LoC.GetLevelDataById(info.PratciseId)),
            // These two always start at the beginning.
            GameType.Euro => setup.From(Database.Euro.GetLevelDataById(info.PratciseId)) is { } euro ? euro with { Begun = null } : null,
            GameType.Qatar => setup.From(Database.Qatar.GetLevelDataById(info.PratciseId)) is { } qatar ? qatar with { Begun = null } : null,
            _ => setup,
        };
    }

    private MatchSetup? From(CupDefinition? level) => level == null ? null : From(level, level.MatchId);

    private MatchSetup? From(BaseCareerDefinition level, int match) =>
        match > 0 && Database.Pratcises.GetPratciseMatchById(match) is { } begun ? this with { Level = level, Begun = begun } : null;

    private MatchSetup? AsPratcise(int id)
    {
        if (Database.Career.GetLevelDataById(id) is not { } level || Database.Pratcises.GetPratciseById(level.PratciseId) is not { } pratcise) return null;
        if (From(level, pratcise.MatchId) is not { } match) return null;
        return match with { IsPratciseMatch = true, ClockStep = match.Begun!.GameTimeMult > 0 ? SanitizeMatchLength(match.Begun.GameTimeMult) : 0 };
    }
}
