/*
 * Plays practice rounds of 400 frames in a fixed cycle of seven set-ups and folds what happens
 * into one hash, so that two runs can be compared. Build wires two teams, the ball and the
 * controls to a ProbeLevel, whose OnStart creates five players. OnFrame calls Reset at the start
 * of each round and then ticks the players itself; OnLateFrame hashes the outcome and keeps a line
 * of text for it. The game reports stages and balls out of play through the overrides, which only
 * change counters and _canShoot.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Match;

/// <summary>One level of every kind, one after another, with simulated input.</summary>
public sealed class LevelTraceScene : IStageScene
{
    public string Name => "level-trace";

    public GameObject Build(StageOptions options)
    {
        Team mine = new() { IsPlayerControlled = true }, others = new();
        // The first of each pair joins the tree below; the second is handed to the level, which
        // sets it up.
        var (aiming, arrow) = ControlsTemplate.CreateAimingArrow();
        var (chase, line) = ControlsTemplate.CreateTackleLine();
        return new GameObject("level trace")
        {
            Components = [new ProbeLevel { Mine = mine, Others = others, ShootingArrow = arrow, TackleLine = line, File = options.Get("trace", "") }],
            Children =
            [
                PitchTemplate.Create(0), CameraTemplate.Create(), new("mine") { Components = [mine] }, new("others") { Components = [others] },
                .. BallTemplate.CreateSet(), ControlsTemplate.Create(), aiming, chase,
            ],
        };
    }
}

internal sealed class ProbeLevel : PratciseGame, IDescribesState
{
    /// <summary>
    /// The start value and the factor in Mix are the offset basis and prime of 64-bit FNV-1a, fed
    /// here with 32 bits at a time instead of bytes.
    /// </summary>
    private ulong _hash = 14695981039346656037;
    private readonly List<string> _frames = [];
    /// <summary>
    /// The order is fixed: Reset picks players by index, and ticks and hash follow it, so another
    /// order gives another hash.
    /// </summary>
    private SoccerPlayer[] _people = [];
    /// <summary>
    /// The counters run through all rounds; Reset does not clear them.
    /// </summary>
    private int _next, _goals, _behind, _aut, _frame, _round;
    private bool _canShoot = true;

    public required Team Mine { get; init; }
    public required Team Others { get; init; }
    /// <summary>Receives a line for every frame: the first one that differs shows where to look.</summary>
    public string File { get; init; } = "";

    public override bool CanShoot => _canShoot;
    /// <summary>
    /// False while the counter stands at 380 to 399 within each 400, near the end of a round.
    /// </summary>
    public override bool CanAcceptBall => _frame % 400 < 380;
    public override (FieldSide Side, StadiumCornerSide Corner)? CornerSides =>
        Mode == PratciseGameMode.Corner ? (FieldSide.Right, StadiumCornerSide.Top) : null;

    public override void NextStage()
    {
        _next++;
        // In corners and free kicks the first finished stage bars further shots until Reset allows
        // them again.
        if (Mode is not (PratciseGameMode.Normal or PratciseGameMode.PenaltyAttacking or PratciseGameMode.PenaltyDefending)) _canShoot = false;
    }

    public override void UpdateBallFlags(bool goal, bool behindGoal, bool aut)
    {
        if (goal) _goals++;
        if (behindGoal) _behind++;
        if (aut) _aut++;
    }

    public override void SwitchControlledPlayer(BallOwner player, bool ignoreTimer, bool force)
    {
        // Players of a team without user control, or of no team, are ignored. Without force, so is
        // the player who already has control; Reset forces it to apply the flag anew.
        if (player.ParentTeam is not { IsPlayerControlled: true } || (player == ControlledPlayer && !force)) return;
        ControlledPlayer?.SetIsPlayerControlled(false);
        player.SetIsPlayerControlled(true);
        ControlledPlayer = player;
    }

    protected override void OnStart()
    {
        Mine.Setup(0, TeamSide.Home, FieldSide.Left);
        Others.Setup(1, TeamSide.Away, FieldSide.Right);
        // Players join before the lists, the goals and the input manager are set, since those
        // steps refer to the finished teams.
        SoccerPlayer a = Join(Mine, 9, PlayerObject.FieldPlayer), b = Join(Mine, 10, PlayerObject.FieldPlayer), k = Join(Mine, 1, PlayerObject.Goalkeeper);
        SoccerPlayer c = Join(Others, 5, PlayerObject.FieldPlayer), g = Join(Others, 1, PlayerObject.Goalkeeper);
        _people = [a, b, k, c, g];
        Mine.Players = [k, a, b];
        Others.Players = [g, c];
        Ball.Instance!.Init();
        foreach (var team in (Team[])[Mine, Others]) team.SetBranka(Stadium.Instance!.Branka(team.FieldSide));
        PlayerInputManager.Instance!.SetTeams(Mine, Others);
    }

    private static SoccerPlayer Join(Team team, int number, PlayerTemplate template)
    {
        var player = Tree.Place(template.Create(new() { Kit = new(KitPattern.Plain, SKColors.White, SKColors.White, SKColors.Black) })).Need<SoccerPlayer>();
        player.SetupDataPratcise(team, number);
        player.Setup();
        return player;
    }

    protected override void OnFrame()
    {
        // Reset indexes five players, so nothing runs until OnStart has filled the array.
        if (_people.Length == 0) return;
        if (_frame % 400 == 0) Reset();
        _frame++;
        foreach (var player in _people) player.Tick(Time.Delta);
    }

    private void Reset()
    {
        // Kinds 0 and 1 are normal play, 2 a corner, 3 and 4 penalties, 5 and 6 free kicks; the
        // eighth round is kind 0 again.
        int kind = _round++ % 7;
        Mode = kind switch
        {
            0 or 1 => PratciseGameMode.Normal,
            2 => PratciseGameMode.Corner,
            3 => PratciseGameMode.PenaltyAttacking,
            4 => PratciseGameMode.PenaltyDefending,
            _ => PratciseGameMode.FreeKick,
        };
        var ball = Ball.Instance!;
        SoccerPlayer a = _people[0], b = _people[1], k = _people[2], c = _people[3], g = _people[4];
        // The ball is freed from its owner and parent before it is stopped and moved, so that
        // nothing of the last round holds on to it.
        ball.Owner?.GiveBall(null);
        ball.UpdateOwnership(null, force: true);
        ball.Parent = null;
        ball.Stop();
        ball.ResetFlags(all: true);
        // A round can end in the middle of an action, so every player is stopped and unlocked
        // before he is placed.
        foreach (var p in _people) { p.Controller!.ForceStop(); p.SafeUnlock(); p.StopMovement(force: true); p.ClearFocus(); }
        void Put(SoccerPlayer p, float x, float z, float yaw) { p.SetPosition(new(x, 0, z), useDefaultY: true); p.SetAngle(yaw); }
        // The usual places; the switch below moves only those who stand elsewhere in a given mode.
        Put(a, 40, 5, 90); Put(b, 60, -15, 90); Put(k, -95, 0, 90); Put(c, 70, 6, -90); Put(g, 98, 0, -90);
        Others.SetupBrankarByFieldSide();
        Mine.SetupBrankarByFieldSide();
        // The player who gets user control. He also takes the kick, except when defending a
        // penalty: there he is the goalkeeper, and c owns the ball.
        var taker = a;
        var spot = new Vector3(43, 0, 5);
        switch (Mode)
        {
            case PratciseGameMode.Corner: spot = new(99, 0, 61); Put(a, 99, 64, 180); break;
            case PratciseGameMode.PenaltyAttacking: spot = new(80, 0, 0); Put(a, 70, 0, 90); Put(c, 30, 20, 0); break;
            case PratciseGameMode.PenaltyDefending: spot = new(-80, 0, 0); Put(c, -70, 0, -90); taker = k; break;
            case PratciseGameMode.FreeKick when kind == 6: spot = new(-90, 0, 0); Put(k, -95, 0, 90); taker = k; break;
        }
        ball.SetPosition(spot, useDefaultY: true);
        SwitchControlledPlayer(taker, ignoreTimer: true, force: true);
        // Normal play and free kick 5 hand the ball over with GiveBall; the others only record an
        // owner and leave the ball on its spot.
        if (Mode == PratciseGameMode.Normal || kind == 5) taker.GiveBall(ball);
        else ball.UpdateOwnership(Mode == PratciseGameMode.PenaltyDefending ? c : taker, force: true);
        ShootingArrow!.Setup(spot, Mode == PratciseGameMode.Corner ? 112.5f : 0);
        SetShootingArrow(0, 15);
        _canShoot = true;
        PlayerInputManager.Instance!.SwitchByState(Mode switch
        {
            PratciseGameMode.Corner => GameState.Corner,
            PratciseGameMode.PenaltyAttacking => GameState.PenaltyAttacking,
            PratciseGameMode.PenaltyDefending => GameState.PenaltyDefending,
            PratciseGameMode.FreeKick => GameState.FreeKick,
            _ => GameState.Match,
        });
        PlayerInputManager.Instance.PowerBooster?.SetMode(Mode, GameState.Unknown);
        // Comes last, when ball, goalkeeper and input are ready. The target has negative X, on the
        // side of the goal that Mine defends.
        if (Mode == PratciseGameMode.PenaltyDefending) c.ShootAt(new Vector3(-100, 0, 3), power: 1);
    }

    private void Mix(uint bits) => _hash = (_hash ^ bits) * 1099511628211;
    private void Mix(Vector3 v)
    {
        // Hashes the exact bits, so a difference far too small for the printed decimals already
        // changes the hash.
        Mix(BitConverter.SingleToUInt32Bits(v.X));
        Mix(BitConverter.SingleToUInt32Bits(v.Y));
        Mix(BitConverter.SingleToUInt32Bits(v.Z));
    }

    protected override void OnLateFrame()
    {
        Mix(Ball.Instance!.Position);
        foreach (var p in _people) { Mix(p.Position); Mix(p.Object.Forward); Mix((uint)p.State); }
        // Packs the counters into decimal places: 3 stages, 2 goals, 1 behind and 4 aut give
        // 3020104. They stay apart while the last three are below 100.
        Mix((uint)(_next * 1000000 + _goals * 10000 + _behind * 100 + _aut));
        // The hash already includes this frame. In the list of players, * marks the one with the
        // ball and ! the one under user control.
        _frames.Add($"{_frame} {Mode} {_next}/{_goals}/{_behind}/{_aut} {Ball.Instance.Position:F3} {Ball.Instance.Owner?.ID} {_hash:x16} {string.Join(' ', _people.Select(p => $"{p.State}{(p.HasBall ? "*" : "")}{(p.IsPlayerControlled ? "!" : "")}{p.Position:F2}"))}");
    }

    public void Describe(IDictionary<string, object?> state)
    {
        state["goals"] = $"{_goals}:{_behind}:{_aut}";
        state["hash"] = _hash.ToString("x16");
        // The full name is needed because the property File hides the class. Each call writes all
        // lines so far.
        if (File.Length > 0) System.IO.File.WriteAllLines(File, _frames);
    }
}
