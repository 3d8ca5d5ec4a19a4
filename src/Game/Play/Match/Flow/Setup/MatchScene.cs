using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>The scene in which matches are played. Stadium and crowd are added automatically.</summary>
public static class MatchScene
{
    public static GameObject Create() => Create([], hasHands: true, isShown: true, MatchSetup.Of(GameInfo.Instance)?.Generation ?? TeamGeneration.Second);

    /// <param name="ground">A custom pitch instead of a stadium.</param>
    /// <param name="hasHands">Whether to add player input; two AI teams don't need any.</param>
    /// <param name="isShown">Whether to add windows, cameras and everything else that is only there to be seen.</param>
    /// <param name="generation">Generation of both teams.</param>
    public static GameObject Create(GameObject[] ground, bool hasHands, bool isShown = false, TeamGeneration generation = TeamGeneration.Second)
    {
        var template = TeamTemplate.Of(generation);
        Team home = template.Create(), away = template.Create();
        var (markers, own, receiver, enemy) = ControlsTemplate.CreateMarkers();
        var (chase, tackleLine) = ControlsTemplate.CreateTackleLine();
        var (aiming, arrow) = ControlsTemplate.CreateAimingArrow();
        var (namesCanvas, names) = PlayerNameDisplay.Create();
        var (clock, score) = (new GameTime(), new GameScore());
        var show = isShown ? new MatchShow() : null;
        return new("match")
        {
            Components =
            [
                new GameStats(), clock, score,
                new Game
                {
                    TeamA = home, TeamB = away, GameSettings = new(), UIGameTime = clock, UIGameScore = score,
                    PlayerSelector = own, ReceiverSelector = receiver, EnemyPlayerSelector = enemy, TackleLine = tackleLine, PenaltyArrow = arrow, PlayerNames = names, Show = show,
                },
            ],
            Children =
            [
                AudioManager.Create(),
                new("regions") { Components = [RegionFactory.OfMatch()] },
                .. ground,
                CameraTemplate.Create(),
                home.Object, away.Object,
                namesCanvas,
                .. BallTemplate.CreateSet(),
                .. show?.Objects ?? [],
                .. hasHands ? (GameObject[])[ControlsTemplate.Create(), markers, chase, aiming] : [],
            ],
        };
    }
}
