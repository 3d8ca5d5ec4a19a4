/*
 * Turns the choices in GameInfo into a match that is ready to play. Begin checks the teams, loads
 * a stadium if there is none, restores clock and score for a level that joins a match in progress,
 * and creates the players. It is a routine that waits for the slow steps, so that later ones can
 * rely on them. It leads to the penalty shoot-out or the kick-off, or quits early if the teams
 * can't play each other.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Sets up the match that was chosen in the menus.
public partial class Game
{
    /// <summary>
    /// Null until Begin has run, and still null if the teams can't play each other. The later steps
    /// of Begin use it unchecked because Begin has stopped by then.
    /// </summary>
    public MatchSetup? Setup { get; private set; }

    private IEnumerator<Wait> Begin()
    {
        var info = GameInfo.Instance;
        info.CoinsToAdd = 0;
        Setup = MatchSetup.Of(info);
        if (Setup == null)
        {
            Log.Error($"{info.GameType} {info.PratciseId}: teams {info.HomeTeamId} and {info.AwayTeamId} can't play each other.");
            QuitClicked(finished: false);
            yield break;
        }
        _mode = MatchMode.Of(info);
        _ease = _mode.Ease;
        if (Stadium.Instance == null)
        {
            ForeseeWeather(info);
            yield return Wait.For(LoadStadium(info.StadiumID));
        }
        PlayerInputManager.Instance?.SetTeams(TeamA!, TeamB!);
        UIGameTime.Setup(Setup.ClockStep);
        // Has to come before CreateTeams, which reads the clock to decide who plays on which side.
        // It also replaces the ease taken from the mode.
        if (Setup.Begun is { } begun) GoOnFrom(begun);
        if (_mode.FirstLeg is var (home, away)) UIGameScore.SetPrevMatchScore(home, away);
        Ball.Init();
        if (info.SpecialMode == SpecialMode.FastPlayers) BaseAnimSpeed *= 2;
        yield return Wait.For(CreateTeams(info));
        AdjustOpponents();
        // Can't be part of GoOnFrom, since the scorers are drawn from players who don't exist
        // until CreateTeams is done.
        if (Setup.Begun is { } joined) NameEarlierScorers(joined);
        BeginTally();
        if (HumanTeam != null) TrackStart();
        SetUpShow();
        SetUpCoach();
        yield return Wait.For(Rehearse());
        if (Setup.IsPratciseShootout)
        {
            PenaltyShootout();
            yield break;
        }
        yield return Wait.For(Preview());
        SwitchState(GameState.Kickoff);
    }

    private void GoOnFrom(PratciseMatchDefinition begun)
    {
        _ease = begun.Ease;
        UIGameTime.SetGameTime(begun.StartTime, 0);
        if (Setup!.IsPratciseShootout)
        {
            int share = Chance.Range(4, 7);
            Stats?.RandomStats(TeamSide.Home, share);
            Stats?.RandomStats(TeamSide.Away, 10 - share);
        }
        UIGameScore.SetScore(begun.HomeScore, begun.AwayScore);
        _beforeOverTime = (begun.HomeScore, begun.AwayScore);
        // Each earlier goal counts as a shot by one team and an unsaved shot on target against the
        // other, so that the statistics go with the score.
        for (int i = 0; i < begun.HomeScore; i++) CountGoal(TeamSide.Home, TeamSide.Away);
        for (int i = 0; i < begun.AwayScore; i++) CountGoal(TeamSide.Away, TeamSide.Home);

        static void CountGoal(TeamSide by, TeamSide against)
        {
            Stats?.ShotStart(by);
            Stats?.ShotOnTarget(against, gkSave: false);
        }
    }

    /// <summary>The result also lists the goals that were scored before the user joined.</summary>
    private void NameEarlierScorers(PratciseMatchDefinition begun)
    {
        int home = begun.HomeScore, goals = home + begun.AwayScore, until = Math.Min(begun.StartTime, PratciseMatchDefinition.FullTime);
        for (int i = 0; i < goals; i++)
        {
            // Drawing from the goals still left makes the totals match the score. At 2:1, the
            // first goal goes to the home team with a chance of 2 in 3, and if it does, the next
            // one with 1 in 2.
            var team = Chance.Range(0, goals - i) < home ? TeamA! : TeamB!;
            if (team == TeamA) home--;
            var scorer = Chance.Pick([.. team.Players.Where(static player => player is { PositionType: TeamPositionType.Attacker or TeamPositionType.Midfielder })])!;
            // Each goal falls into its own slice of the time, which keeps the list in order. With
            // 3 goals in 60 minutes, the second slice begins at minute 21, and a Chance.Value of
            // 0.5 gives minute 31.
            MatchStats.Goals.Add(new(team.TeamSide, scorer.PlayerDef!, $"{1 + (int)(until * (i + Chance.Value) / goals)}", IsOwnGoal: false));
        }
    }

    private IEnumerator<Wait> LoadStadium(int id)
    {
        const string lastStadium = "lastStadiumScene";
        var preferences = Host.Current.Storage.Preferences;
        // Without a stadium ID, two scenes take turns: a stored 0 loads Kingdom and stores 1, a
        // stored 1 loads Druhy and stores 0. A given ID counts as 0 here, so it stores 1 too.
        int last = id > 0 ? 0 : preferences.GetInt(lastStadium, 0);
        int scene = id > 0 ? Database.Stadiums.GetLevelDataById(id)?.SceneId ?? Core.SceneStadionKingdom
            : last == 1 ? Core.SceneStadionDruhy : Core.SceneStadionKingdom;
        var load = Host.Current.Scenes.LoadAsync(scene, additive: true);
        Show?.Curtain.Follow(load);
        yield return load.Finished;
        preferences.SetInt(lastStadium, last == 1 ? 0 : 1);
        if (Stadium.CrowdSceneId > 0) yield return Host.Current.Scenes.LoadAsync(Stadium.CrowdSceneId, additive: true).Finished;
    }

    private IEnumerator<Wait> CreateTeams(GameInfo info)
    {
        // A level can begin in a second period, when the teams have already changed ends.
        bool isSwapped = UIGameTime.IsSecondHalf || UIGameTime.IsSecondOverTime;
        TeamA!.IsPlayerControlled = info.HomeTeamIsPc;
        TeamB!.IsPlayerControlled = info.AwayTeamIsPc;
        TeamA.Setup(Setup!.Home.ID, TeamSide.Home, isSwapped ? FieldSide.Right : FieldSide.Left);
        TeamB.Setup(Setup.Away.ID, TeamSide.Away, isSwapped ? FieldSide.Left : FieldSide.Right);
        Kit[] worn = [Setup.Home.Jersey(info.HomeTeamKitType, info.HomeTeamKitId).Kit, Setup.Away.Jersey(info.AwayTeamKitType, info.AwayTeamKitId).Kit];
        var jersey = Database.Teams.GetRandomGoalieJersey(out int index, -1, PlayerGeneration.Second, worn);
        // Set before either team is created, because each callback takes one off and the wait
        // below ends at 0.
        int coming = 2;
        TeamA.CreatePlayers(LineUpOf(TeamA, Setup.Home, info.HomeTeamKitType, info.HomeTeamKitId, jersey), _ => coming--);
        TeamB.CreatePlayers(LineUpOf(TeamB, Setup.Away, info.AwayTeamKitType, info.AwayTeamKitId,
            Database.Teams.GetRandomGoalieJersey(out _, index, PlayerGeneration.Second, worn)),
            _ => coming--);
        yield return Wait.Until(() => coming == 0);
    }

    private LineUp LineUpOf(Team team, TeamDefinition definition, KitType kit, int kitId, Kit goalieJersey) => new()
    {
        FieldPlayer = TeamTemplate.Of(team.Generation).FieldPlayer,
        Goalkeeper = GameInfo.Instance.SpecialMode == SpecialMode.NoGoalies ? PlayerObject.StandIn : TeamTemplate.Of(team.Generation).Goalkeeper,
        Regions = RegionFactory!,
        Team = definition,
        GoalieJersey = goalieJersey,
        StartPosition = Stadium.Side(team.FieldSide).StadiumEntryPosition.WorldPosition,
        KitType = kit,
        KitId = kitId,
        CaptainId = Database.Players.GetTeamCaptainId(definition.ID),
    };
}
