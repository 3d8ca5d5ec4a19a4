namespace Vantrel.Kickvale;

/// <summary>A match as set up in the menus: who plays, for how long, and from which point.</summary>
/// <param name="ClockStep">0 for the shortest match, 4 for the longest.</param>
/// <param name="Level">The node or level it belongs to.</param>
/// <param name="Begun">How the match begins; null for an ordinary one.</param>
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
            _ when CupProgress.Of(info.GameType) is { Rules: var cup } => setup.In(cup, info.PratciseId),
            _ => setup,
        };
    }

    private MatchSetup? In(CupRules cup, int id)
    {
        if (cup.LevelOf(id) is not { } level || From(level, level.MatchId) is not { } match) return null;
        // In these two, every match is played from the beginning.
        return cup.Game is GameType.Euro or GameType.Qatar ? match with { Begun = null } : match;
    }

    private MatchSetup? From(BaseCareerDefinition level, int match) =>
        match > 0 && Database.Pratcises.GetPratciseMatchById(match) is { } begun ? this with { Level = level, Begun = begun } : null;

    private MatchSetup? AsPratcise(int id)
    {
        if (Database.Career.GetLevelDataById(id) is not { } level || Database.Pratcises.GetPratciseById(level.PratciseId) is not { } pratcise) return null;
        if (From(level, pratcise.MatchId) is not { } match) return null;
        return match with { IsPratciseMatch = true, ClockStep = match.Begun!.GameTimeMult > 0 ? SanitizeMatchLength(match.Begun.GameTimeMult) : 0 };
    }
}
