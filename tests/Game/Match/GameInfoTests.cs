/*
 * Feeds one GameInfo a series of set-ups, so each assertion builds on the calls before it.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class GameInfoTests
{
    [Fact]
    public void Invalid_set_ups_change_nothing_and_results_survive_a_reset()
    {
        using var host = new Host();
        var info = GameInfo.Instance;
        info.SetSeasonGame(0);
        info.SetCareerGame(0);
        info.SetTournamentGame(-1, 2);
        Assert.Equal((GameType.Unknown, 0, 1), (info.GameType, info.Round, info.MatchLength));
        info.SetCareerGame(5);
        info.SetGameParams(2, 3, 4, SpecialMode.BouncyBall);
        Assert.Equal((5, 2, 2, 3), (info.Round, info.MatchLength, info.StadiumID, info.WeatherID));
        // Survives the reset, so the result can still be read afterwards; choosing the next game
        // is what clears it.
        info.IsMatchLost = true;
        info.ResetGame();
        Assert.True(info.IsMatchLost && info.HomeTeamIsPc);
        info.SetTournamentGame(1, 3);
        info.SetLoCGame(9);
        Assert.Equal((3, 0, false), (info.Round, info.Stage, info.IsMatchLost));
    }
}
