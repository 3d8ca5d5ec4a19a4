/*
 * Reports a match to analytics when it starts, ends or is abandoned, with the event's name and
 * details chosen by game type. TrackStart, TrackEnd and TrackQuit test the type in the same order:
 * practice, daily challenge, cup, then the rest, which goes through TrackRound. They all send
 * through Track in the end. TrackEnd reads Outcome as well as the result it is given, so Outcome
 * has to be settled before the call.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Analytics events: the match starts, ends or is abandoned.
public partial class Game
{
    /// <summary>
    /// Sent as "v" with practice and career events; the others carry no version.
    /// </summary>
    private const int Version = 2;

    /// <summary>
    /// Stays the same for the life of this Game, so the start of a practice or challenge match can
    /// be matched with its end or quit. Cup and round events don't carry it.
    /// </summary>
    private readonly int _instanceId = Utils.UniqueID;

    /// <summary>
    /// Null if the game type has no cup, which makes the branches below go on to the next case.
    /// Otherwise the key begins the event's name: a key "x" sends "x_match_start".
    /// </summary>
    private static string? Cup => CupProgress.Of(GameInfo.Instance.GameType)?.Rules.Key;

    private void TrackStart()
    {
        var info = GameInfo.Instance;
        if (info.GameType == GameType.Pratcise)
        {
            Track("tutorial_start", ("id", info.PratciseId), ("instanceId", _instanceId), ("v", Version));
        }
        else if (info.GameType == GameType.DailyChallenge)
        {
            Track("challenge_match_start", ("instanceId", _instanceId), ("challenge_id", info.PratciseId), ("swipe", Controls.Now == PlayStyle.Gestures));
        }
        else if (Cup is { } cup)
        {
            Track($"{cup}_match_start", [("challenge_id", info.PratciseId), .. Teams, ("swipe", Controls.Now == PlayStyle.Gestures)]);
        }
        else
        {
            TrackRound("level_start");
        }
    }

    private void TrackEnd(FinalScore result)
    {
        var info = GameInfo.Instance;
        (string, object)[] score = [("playerScore", result.MyScore), ("enemyScore", result.TheirScore)];
        if (info.GameType == GameType.Pratcise)
        {
            // The level's ID is called "id" after a win but "tutorial_id" after a failure, so a
            // query over both events needs both names.
            Track(Outcome.Won ? "tutorial_complete" : "tutorial_fail",
                [.. score, ("instanceId", _instanceId), ("firstRun", Outcome.IsFirst), ("v", Version), (Outcome.Won ? "id" : "tutorial_id", info.PratciseId)]);
            return;
        }
        string end = Outcome.Won ? "win" : "fail";
        if (info.GameType == GameType.DailyChallenge)
        {
            Track($"challenge_match_{end}", [.. score, ("instanceId", _instanceId), ("challenge_id", info.PratciseId)]);
        }
        else if (Cup is { } cup)
        {
            Track($"{cup}_match_{end}", [.. score, .. Teams, ("challenge_id", info.PratciseId), ("firstRun", Outcome.IsFirst)]);
        }
        else if (info.GameType == GameType.QuickMatch)
        {
            TrackRound(Outcome.Won ? "level_complete" : "level_fail", [.. score, ("specialMode", info.SpecialMode)]);
        }
        // In modes that allow draws, only a defeat counts as a failure.
        else
        {
            TrackRound(result.MyScore >= result.TheirScore ? "level_complete" : "level_fail", score);
        }
    }

    private void TrackQuit()
    {
        // An abandoned match has no FinalScore, so score and minute are read from the display.
        var info = GameInfo.Instance;
        (string, object)[] state = [("playerScore", UIGameScore.HomeScore), ("enemyScore", UIGameScore.AwayScore), ("gameTime", UIGameTime.GameMinutes)];
        if (info.GameType == GameType.Pratcise)
        {
            Track("tutorial_quit", [("tutorial_id", info.PratciseId), .. state, ("instanceId", _instanceId), ("v", Version)]);
        }
        else if (info.GameType == GameType.DailyChallenge)
        {
            Track("daily_challenge_quit", [("challenge_id", info.PratciseId), .. state, ("instanceId", _instanceId)]);
        }
        else if (Cup is { } cup)
        {
            Track($"{cup}_challenge_quit", [("challenge_id", info.PratciseId), .. state]);
        }
        else
        {
            TrackRound("level_quit", state);
        }
    }

    private static (string, object)[] Teams => [("homeTeamId", GameInfo.Instance.HomeTeamId), ("awayTeamId", GameInfo.Instance.AwayTeamId)];

    /// <summary>Modes without levels report their round instead.</summary>
    private static void TrackRound(string happening, params ReadOnlySpan<(string, object)> more)
    {
        // Round 5 of a season gives "season" with index 5. A type that isn't listed is reported as
        // "quickMatch" with the index fixed at 1.
        var info = GameInfo.Instance;
        (string name, int index) = info.GameType switch
        {
            GameType.Season => ("season", info.Round),
            GameType.Tournament => ("tournament", info.Round),
            GameType.RealCareer => ("career", info.Round),
            _ => ("quickMatch", 1),
        };
        (string, object)[] version = info.GameType == GameType.RealCareer ? [("v", Version)] : [];
        Track(happening, [("name", name), ("index", index), .. Teams, .. more, .. version]);
    }

    private static void Track(string happening, params ReadOnlySpan<(string, object)> details) => Host.Current.Services.Analytics.Send(happening, details);
}
