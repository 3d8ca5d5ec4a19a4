using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Shared state between menus and play scenes: a menu sets what is to be played, the scene leaves its results. It lives until the program
/// ends.
/// </summary>
public sealed class GameInfo
{
    private const int RealCareerMatchLength = 2;
    private static readonly HostLocal<GameInfo> s_instance = new(() => new());

    public static GameInfo Instance => s_instance.Value;

    // ---- Input: what to play ---------------------------------------------------------------------------------------

    public GameType GameType { get; private set; }
    public SpecialMode SpecialMode { get; private set; }
    public int Round { get; private set; }
    public int Stage { get; private set; }
    public int HomeTeamId { get; private set; } = 133;
    /// <summary>The user plays the home team.</summary>
    public bool HomeTeamIsPc { get; private set; } = true;
    public int AwayTeamId { get; private set; } = 32;
    /// <summary>The user plays the away team.</summary>
    public bool AwayTeamIsPc { get; private set; }
    /// <summary>The level being played, 0 for matches that are not part of one.</summary>
    public int PratciseId { get; private set; }
    /// <summary>The practice being played on the training ground; 0 for levels of a map.</summary>
    public int TrainingId { get; private set; }
    public TeamType GetTeamType { get; private set; }
    public KitType HomeTeamKitType { get; private set; }
    public KitType AwayTeamKitType { get; private set; } = KitType.Away;
    /// <summary>The cosmetic kit if the kit type is the alternative one.</summary>
    public int HomeTeamKitId { get; private set; }
    public int AwayTeamKitId { get; private set; }
    /// <summary>0 alternates between the default stadiums.</summary>
    public int StadiumID { get; private set; } = 1;
    /// <summary>The weather's index plus 1; 0 picks one at random.</summary>
    public int WeatherID { get; private set; }
    public int MatchLength { get; private set; } = 1;
    /// <summary>What the user paid for the match.</summary>
    public int EnergyPaid { get; set; }

    // ---- Output: results of the play scene -------------------------------------------------------------------------

    public int NextNodeId { get; set; }
    /// <summary>The node just played has changed; its map will show that.</summary>
    public bool CareerAnim { get; set; }
    public bool IsMatchLost { get; set; }
    public bool NodeUpdate { get; set; }
    public bool WasQualified { get; set; }
    public int NewStars { get; set; }
    public int OldStars { get; set; }
    public bool IsLevelsDebug { get; set; }
    public bool GoToShop { get; set; }
    /// <summary>Coins just paid that the menu's counter has yet to add.</summary>
    public int CoinsToAdd { get; set; }

    /// <summary>Clears the match setup, but keeps the results that a menu may still need.</summary>
    public void ResetGame()
    {
        (GameType, SpecialMode, GetTeamType) = (GameType.Unknown, SpecialMode.None, TeamType.Nation);
        (Round, Stage, PratciseId, TrainingId, NextNodeId, CareerAnim) = (0, 0, 0, 0, 0, false);
        (HomeTeamId, HomeTeamIsPc, HomeTeamKitType, HomeTeamKitId) = (0, true, KitType.Home, 0);
        (AwayTeamId, AwayTeamIsPc, AwayTeamKitType, AwayTeamKitId) = (0, false, KitType.Away, 0);
        (StadiumID, WeatherID, MatchLength, EnergyPaid) = (0, 0, 0, 0);
    }

    public void SetQuickMatchGame(TeamType isClub) => (GetTeamType, GameType) = (isClub, GameType.QuickMatch);

    public void SetGameParams(int stadiumID, int weatherID, int matchLength, SpecialMode specialMode)
    {
        (StadiumID, WeatherID, SpecialMode) = (stadiumID, weatherID, specialMode);
        if (GameType != GameType.RealCareer) MatchLength = matchLength;
    }

    public void SetSeasonGame(int round)
    {
        if (round > 0) (GameType, Round) = (GameType.Season, round);
    }

    public void SetTournamentGame(int stage, int round)
    {
        if (stage >= 0 && round >= 0) (GameType, Round, Stage) = (GameType.Tournament, round, stage);
    }

    public void SetCareerGame(int round)
    {
        if (round > 0) (GameType, Round, MatchLength) = (GameType.RealCareer, round, RealCareerMatchLength);
    }

    public void SetPratciseGame(int id) => (GameType, PratciseId, NextNodeId, CareerAnim) = (GameType.Pratcise, id, id, false);

    public void SetTrainingGame(int pratcise) => (GameType, TrainingId, CareerAnim) = (GameType.Pratcise, pratcise, false);

    public void SetChallengeGame(int id, SpecialMode mode) =>
        (GameType, SpecialMode, PratciseId, CareerAnim) = (GameType.DailyChallenge, mode, id, false);

    public void SetLevelsDebugGame(int id) => (GameType, PratciseId, IsLevelsDebug) = (GameType.DailyChallenge, id, true);

    public void SetCopaGame(int id, int round = 0, int stage = 0) => SetCupGame(GameType.Copa, id, round, stage);
    public void SetEuroGame(int id, int round = 0, int stage = 0) => SetCupGame(GameType.Euro, id, round, stage);
    public void SetQatarGame(int id, int round = 0, int stage = 0) => SetCupGame(GameType.Qatar, id, round, stage);
    /// <summary>This cup has stages but no rounds.</summary>
    public void SetLoCGame(int id, int stage = 0) => SetCupGame(GameType.LoC, id, Round, stage);

    private void SetCupGame(GameType cup, int id, int round, int stage)
    {
        (GameType, PratciseId, Round, Stage) = (cup, id, round, stage);
        (NodeUpdate, CareerAnim, IsMatchLost) = (false, false, false);
    }

    /// <summary>The user's team at home in the given kit, against a team in a kit that can be told apart from it.</summary>
    public void SetTeams(int own, KitType kit, int kitId, int opponent)
    {
        SetHomeTeamId(own, true, kit, kitId);
        var worn = Database.Teams.GetTeamById(own)?.Jersey(kit, kitId).Kit;
        SetAwayTeamId(opponent, false, worn == null ? KitType.Away : Database.Teams.GetTeamById(opponent)?.KitAgainst(worn, KitType.Away) ?? KitType.Away, 0);
    }

    public void SetHomeTeamId(int id, bool isPc, KitType kitType, int kitId) =>
        (HomeTeamId, HomeTeamIsPc, HomeTeamKitType, HomeTeamKitId) = (id, isPc, kitType, kitId);

    public void SetAwayTeamId(int id, bool isPc, KitType kitType, int kitId) =>
        (AwayTeamId, AwayTeamIsPc, AwayTeamKitType, AwayTeamKitId) = (id, isPc, kitType, kitId);
}
