/*
 * Builds a complete match for tests: pitch, camera, name display, ball and two elevens in a 4-4-2,
 * under a game that only counts goals. The constructor goes from host to prepare, tree, team setup
 * and player creation, then runs frames until the players are there. After that a test sets the
 * state with Begin and lets time pass with Run, which also fails on any fault the host has
 * collected. Dispose ends the host, so each instance belongs in a using.
 */
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale.Tests;

/// <summary>Two full teams on an empty pitch that do nothing by themselves.</summary>
internal sealed class Squads : IDisposable
{
    public const int Left = 133, Right = 32;

    private sealed class Match : TeamGame
    {
        private bool _isShootout;

        /// <summary>
        /// Play depends on State alone, so nothing counts as playing until a test calls Begin with
        /// GameState.Match.
        /// </summary>
        public override bool IsPlaying => State == GameState.Match;
        public override bool IsPenaltyShootout => _isShootout;
        public bool KeepersMayErr { get; set; } = true;
        /// <summary>
        /// The switch can only rule mistakes out; while it is true, the base class still decides.
        /// </summary>
        public override bool KeepersErr => KeepersMayErr && base.KeepersErr;
        public int Goals { get; private set; }
        /// <summary>
        /// The base method isn't called, so a goal raises the count and sets off nothing else from
        /// here.
        /// </summary>
        public override void Goal(Team scorerTeam, bool ownGoal) => Goals++;
        public void Begin(GameState state, bool isShootout) => (State, _isShootout) = (state, isShootout);
    }

    private readonly Match _match;

    /// <param name="left">The id of the team on the left; an unknown id plays without names.</param>
    /// <param name="captain">The captain's position in the left team's line-up.</param>
    public Squads(int left = Left, Action? prepare = null, int? captain = null, PlayerGeneration generation = PlayerGeneration.Second)
    {
        // The fixed seed makes random choices repeat from run to run.
        Host = new(new() { Seed = 5 });
        // Changes to the catalogue or to progress have to be made here, before the line-ups are
        // read from it.
        prepare?.Invoke();
        A = new() { AiFormation = Formations.FourFourTwo };
        B = new() { AiFormation = Formations.FourFourTwo };
        (var canvas, Names) = PlayerNameDisplay.Create();
        _match = new() { TeamA = A, TeamB = B, GameSettings = new(), PlayerNames = Names };
        Tree.Place(new GameObject("squads")
        {
            Components = [_match],
            Children =
            [
                PitchTemplate.Create(0), CameraTemplate.Create(), canvas, new("left") { Components = [A] },
                new("right") { Components = [B] }, .. BallTemplate.CreateSet(),
            ],
        });
        Ball.Instance!.Init();
        A.Setup(left, TeamSide.Home, FieldSide.Left);
        B.Setup(Right, TeamSide.Away, FieldSide.Right);
        int ready = 0;
        // The left team is created twice in a row, yet only two of the three callbacks may arrive:
        // a repeated call must not report a second time.
        A.CreatePlayers(LineUp(left, captain, generation), _ => ready++);
        A.CreatePlayers(LineUp(left, captain, generation), _ => ready++);
        B.CreatePlayers(LineUp(Right, null, generation), _ => ready++);
        for (int i = 0; i < 60; i++) Host.Frame();
        Assert.Equal(2, ready);
        Assert.Empty(Host.Faults);
    }

    public static (SoccerPlayer Keeper, NewBrankarController Controller, Animator Animator) KeeperOf(Team team) =>
        (team.Brankar!, team.Brankar!.Object.Need<NewBrankarController>(), team.Brankar.Object.Need<Animator>());

    public Host Host { get; }
    public Team A { get; }
    public Team B { get; }
    public PlayerNameDisplay Names { get; }
    public TeamGame Game => _match;
    public int Goals => _match.Goals;
    /// <summary>Goalkeepers always make the right choice from now on.</summary>
    public void KeepersNeverErr() => _match.KeepersMayErr = false;
    public void Begin(GameState state, bool isShootout = false) => _match.Begin(state, isShootout);

    public IEnumerable<SoccerPlayer> Everybody => A.Players.Concat(B.Players).Cast<SoccerPlayer>();

    /// <summary>
    /// A captain needs a team with enough catalogue entries, because ElementAt throws when the
    /// place is beyond the last one. An unknown team borrows the jerseys of the first team in the
    /// catalogue.
    /// </summary>
    private static LineUp LineUp(int team, int? captain, PlayerGeneration generation) => new()
    {
        FieldPlayer = generation == PlayerGeneration.First ? PlayerObject.FirstFieldPlayer : PlayerObject.FieldPlayer,
        Goalkeeper = generation == PlayerGeneration.First ? PlayerObject.FirstGoalkeeper : PlayerObject.Goalkeeper,
        Regions = new(),
        Team = Database.Teams.GetTeamById(team)
            ?? new() { ID = team, HomeJersey = Database.Teams.Teams[0].HomeJersey, AwayJersey = Database.Teams.Teams[0].AwayJersey },
        GoalieJersey = Database.Teams.GoalieJerseys2ndGen[0],
        CaptainId = captain is { } place ? Database.Players.GetPlayersByTeamId(team).ElementAt(place).PlayerId : 0,
    };

    /// <summary>
    /// Counts sixty frames to the second and rounds a part of a frame up, so 1 / 60f gives one
    /// frame and 0.5f gives thirty.
    /// </summary>
    public void Run(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++) Host.Frame();
        Assert.Empty(Host.Faults);
    }

    public void Dispose() => Host.Dispose();
}
