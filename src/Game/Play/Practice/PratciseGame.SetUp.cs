/*
 * Turns the mode and ids held in GameInfo into a placed level, behind a curtain that lifts at the
 * end. SetUp is the routine that OnStart launches: it finds the definitions, loads the stadium,
 * prepares ball, displays and team, then places the level and reports the start. Each step uses
 * what earlier ones left in GameType, CareerDef, Def and Data, so their order matters. The
 * analytics helpers at the end also serve the events sent when the user quits.
 */
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

// From loading the scene to a level that is waiting for the user.
public partial class PratciseGame
{
    /// <summary>
    /// Drawn anew in SendStart and attached to start and quit events, so that those of one session
    /// in the scene can be matched.
    /// </summary>
    private int _pratciseInstanceId;

    /// <summary>The team that plays if none has been chosen.</summary>
    public int DefaultTeamId { get; init; } = Core.RealCareerDefaultTeamID;

    private IEnumerator<Wait> SetUp()
    {
        // Has to come first, because Cup, IsChallenge and FindLevel all depend on the mode.
        GameType = GameInfo.Instance.GameType;
        FindLevel();
        Screen!.Curtain.Show(CareerDef?.LocalizedTitle ?? "");
        if (Def == null)
        {
            // Don't leave the user waiting in front of an empty pitch.
            if (GameType != GameType.Unknown) Log.Error($"There is no level {GameInfo.Instance.PratciseId} of {GameType} to play.");
            QuitClicked(finished: false);
            yield break;
        }
        var weather = ChooseWeather();
        // Announced before the stadium loads and applied after it, with the same value both times,
        // since choosing again could give another result.
        Weather.Expect(weather);
        yield return Wait.For(StartStadium(CareerDef?.StadiumId ?? 0));
        Weather.Instance?.SetWeather(weather, pratcise: true);
        if (Stadium.Instance is { Field: { } field })
        {
            Camera.Main?.Object.Get<CameraFollowTarget>()?.SetupClampByField(field.CameraClampMin, field.CameraClampMax);
        }
        Ball.Instance!.Init();
        SetUpDisplays();
        ResetAttempts();
        // Must precede PlaceLevel, which hands the ID of _selectedTeam to the home team.
        ChooseTeam();
        if (GameType == GameType.DailyChallenge && Daily is { HasName: true, Save: { } save }) PlayerName?.SetPlayerName(save.PlayerName);
        yield return Wait.Frame;
        PlaceLevel();
        SendStart();
        // The first frame with all players takes a moment; the curtain hides the stutter.
        yield return Wait.Frame;
        yield return Wait.Frame;
        Screen.Curtain.Lift();
    }

    /// <summary>
    /// Weather fixed in the level's layout wins over one picked for the mode. Def must have passed
    /// the null check in SetUp.
    /// </summary>
    private WeatherType ChooseWeather() => LevelLayout.Read(Def!.Data).Weather ?? Weather.Any(GameType);

    private void FindLevel()
    {
        var (id, training) = (GameInfo.Instance.PratciseId, Database.Pratcises.GetPratciseById(GameInfo.Instance.TrainingId));
        // The order of the cases counts: a training that is found beats the career map, and modes
        // without a match of their own fall through to it. There, nodes of other types than
        // Pratcise and Special give null.
        CareerDef = GameType switch
        {
            GameType.Pratcise when training != null => new TrainingDefinition(training),
            GameType.DailyChallenge => Database.DailyChallenges.GetLevelDataById(id),
            _ when Cup is { } cup => cup.Rules.LevelOf(id),
            _ => Database.Career.GetLevelDataById(id) is { Type: CareerNodeType.Pratcise or CareerNodeType.Special } level ? level : null,
        };
        Def = CareerDef is { PratciseId: > 0 } played ? Database.Pratcises.GetPratciseById(played.PratciseId) : null;
        // CareerDef stays set when the practice can't be placed, so the curtain still has its
        // title, but the null Def makes SetUp leave.
        if (Def != null && !LevelTemplate.CanPlace(Def)) Def = null;
    }

    /// <summary>Loads the ground and then its crowd in addition to the level's own scene.</summary>
    private IEnumerator<Wait> StartStadium(int stadiumId)
    {
        var scenes = Host.Current.Scenes;
        // An id of 0 or one missing from the database falls back to the default ground.
        int scene = stadiumId > 0 && Database.Stadiums.GetLevelDataById(stadiumId) is { } stadium ? stadium.SceneId : Core.SceneStadionKingdom;
        var load = scenes.LoadAsync(scene, additive: true);
        Screen!.Curtain.Follow(load);
        yield return load.Finished;
        // The crowd's scene id is read from the loaded stadium, so the two can't load side by
        // side. Ids below 1 mean no crowd.
        if (Stadium.Instance is { CrowdSceneId: >= 1 and var crowd }) yield return scenes.LoadAsync(crowd, additive: true).Finished;
    }

    private void PlaceLevel()
    {
        // Reset before Place and Init, so that a mode set by the level itself isn't overwritten.
        Mode = PratciseGameMode.Normal;
        PlayerInputManager.Instance!.SetTeams(TeamA!, TeamB!);
        TeamA!.IsPlayerControlled = true;
        TeamA.Setup(_selectedTeam?.ID ?? 0, TeamSide.Home, FieldSide.Left);
        TeamB!.Setup(0, TeamSide.Away, FieldSide.Right);
        foreach (var team in (Team[])[TeamA, TeamB]) team.SetBranka(Stadium.Instance!.Branka(team.FieldSide));
        Data = LevelTemplate.Place(Def!);
        Data.Init(Def!);
        TeamA.StartPlaying();
        TeamB.StartPlaying();
        Restart(first: true);
    }

    private void SendStart()
    {
        _pratciseInstanceId = Utils.UniqueID;
        if (IsChallenge) Send("challenge_start");
        else Host.Current.Services.Analytics.Send("tutorial_start", ("id", LevelId), ("instanceId", _pratciseInstanceId), ("swipe", ByGestures), ("v", 2));
    }

    private int LevelId => CareerDef?.Id ?? 0;

    private void SendTutorial(string happening) => Host.Current.Services.Analytics.Send(happening, ("tutorial_id", LevelId), ("attempts", _actualAttempts),
        ("objectives", _actualObjectives), ("instanceId", _pratciseInstanceId), ("swipe", ByGestures), ("v", 2));

    /// <summary>Reports a challenge event under the name of its mode.</summary>
    private void Send(string happening, params ReadOnlySpan<(string, object)> more)
    {
        // Cup events carry the cup's key in front: key "x" turns "challenge_start" into
        // "x_challenge_start". Daily challenges send the bare name.
        Host.Current.Services.Analytics.Send(Cup is { } cup ? $"{cup.Rules.Key}_{happening}" : happening,
            [("challenge_id", LevelId), ("instanceId", _pratciseInstanceId), ("swipe", ByGestures), .. more]);
    }
}
