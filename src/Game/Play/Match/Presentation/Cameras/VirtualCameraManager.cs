using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>
/// All cameras of a match except the automatic one. The view belongs to whichever was requested last: a camera from this table, or a mode
/// of <see cref="CameraFollowTarget"/>.
/// </summary>
public sealed class VirtualCameraManager : Component
{
    /// <summary>A little more than the height of a player.</summary>
    private const float Headroom = 5;
    private const float GoalFilmAway = 82, OwnGoalAway = 25, ShortRun = 22;
    private const int GroupSize = 12, ShotsOfGoal = 3;
    /// <summary>In the level that is only a shoot-out, nothing but the ball matters.</summary>
    private const int ShootoutWeight = 60;

    private readonly VirtualCameraProps[] _vCams = [.. MatchShots.Create().Select(shot => new VirtualCameraProps(shot))];
    private readonly Director _director = new();
    private readonly TargetGroup _middle = new(), _aim = new();
    private readonly TargetGroup.Member _leftSpot = new() { Weight = 0 }, _rightSpot = new() { Weight = 0 };
    private readonly GameObject _ball = new("ball or carrier"), _ahead = new("ahead of the attack");
    private float _framing = MatchShots.Tall, _widening;
    /// <summary>How far the gantry camera has risen for a tall window, from 0 to 1.</summary>
    private float _risen;
    /// <summary>Where <see cref="_ahead"/> would be if the view followed every movement.</summary>
    private Vector3 _wanted;
    private CameraBrain? _camBrain;
    private CameraFollowTarget? _cFollow;

    private VirtualCameraManager()
    {
        for (int i = 0; i < GroupSize; i++)
        {
            _middle.Members.Add(new() { Weight = i == 0 ? MatchShots.BallWeight : i < GroupSize - 1 ? MatchShots.PlayerWeight : MatchShots.KeeperWeight });
        }
    }

    public static VirtualCameraManager Create()
    {
        var manager = new VirtualCameraManager();
        _ = new GameObject("match cameras")
        {
            Components = [manager, manager._director],
            Children =
            [
                manager._ball,
                manager._ahead,
                new("middle of the game") { Components = [manager._middle] },
                new("aim") { Components = [manager._aim] },
                .. manager._vCams.Select(camera => camera.Transform),
            ],
        };
        return manager;
    }

    public IReadOnlyList<VirtualCameraProps> VCameras => _vCams;
    /// <summary>The cameras set up by the current goal sequence.</summary>
    public List<int> VCamerasUsed { get; private set; } = [];
    public bool IsOwnGoal { get; private set; }
    public Vector3 LastLookAtPos { get; private set; }
    /// <summary>The active camera, even while the automatic one has the view.</summary>
    public int Current => Array.FindIndex(_vCams, camera => camera.Transform.Active);
    /// <summary>Whether one of these cameras has the view, and not the automatic one.</summary>
    public bool HasView => _camBrain?.Enabled != false;

    /// <summary>What the players need to know about a goal sequence to be well placed.</summary>
    public GoalFilm GoalFilm
    {
        get
        {
            var cameras = new List<GameObject>();
            Vector3? offset = null;
            foreach (int id in VCamerasUsed)
            {
                cameras.Add(_vCams[id].Transform);
                offset ??= _vCams[id].PositionStage?.FollowOffset;
            }
            return new(cameras, _vCams[Core.VirtualCameraGoalRight].Transform, _vCams[Core.VirtualCameraGoalLeft].Transform, IsOwnGoal, offset);
        }
    }

    protected override void OnEnabled() => Listen(CameraFollowTarget.CameraChanged, OnModeChanged);

    protected override void OnStart()
    {
        if (MatchSetup.Of(GameInfo.Instance) is { IsPratciseShootout: true }) _middle.Members[0].Weight = ShootoutWeight;
        if (Camera.Main is not { } main) return;
        _cFollow = main.Get<CameraFollowTarget>();
        _camBrain = main.Get<CameraBrain>();
        if (_camBrain == null) main.Object.Add(_camBrain = new() { Enabled = false });
    }

    // ---- Which camera has the view ---------------------------------------------------------------------------------

    /// <summary>Called when the automatic camera changes its mode. Open play is filmed by the cameras in this table.</summary>
    private void OnModeChanged(CameraMode mode, int index)
    {
        if (_camBrain == null || _cFollow == null) return;
        bool isOpenPlay = index == Core.CameraModeDefault;
        ToggleBrain(isOpenPlay);
        _cFollow.Enabled = !isOpenPlay;
    }

    public void ToggleBrain(bool on)
    {
        if (_camBrain != null) _camBrain.Enabled = on;
    }

    /// <summary>Takes the view from the automatic camera. It only gets it back through one of its own modes.</summary>
    public void ToggleOldCamFollow()
    {
        if (_cFollow != null) _cFollow.Enabled = false;
    }

    /// <summary>Also hides markers and names.</summary>
    private void SwitchToVirtualCameras()
    {
        if (_camBrain == null) return;
        ToggleBrain(true);
        ToggleOldCamFollow();
        GameBase.Current.PlayerSelector?.Show(false);
        if (TeamGame.Instance?.PlayerNames is { } names) names.NamesEnabled = false;
    }

    public void SwitchCamera(int vCamID)
    {
        _director.Stop();
        for (int i = 0; i < _vCams.Length; i++) ToggleVirtualCamera(i, i == vCamID);
        ToggleBrain(true);
        ToggleOldCamFollow();
    }

    /// <summary>Makes the next change of view a cut instead of a glide. The view already looks ahead of the team that has the ball by then.</summary>
    public void Cut()
    {
        if (Ball.Instance is { } ball)
        {
            _attack = AttackOf(TeamWith(ball));
            (_lead, _turning, _lostFor) = (Lead, 0, 0);
            LookAhead(ball);
            TurnToSpots(ball, MatchShots.SpotTurnsIn);
        }
        _ahead.WorldPosition = _wanted;
        _middle.Gather();
        _camBrain?.Cut();
    }

    public void ToggleVirtualCamera(int virtualCameraID, bool on) => _vCams[virtualCameraID].Transform.Active = on;

    // ---- Goals -----------------------------------------------------------------------------------------------------

    /// <param name="side">The side of the scorer's team.</param>
    public void GoalNormal(FieldSide side, GameObject lookAt, GameObject follow)
    {
        IsOwnGoal = false;
        Goal(side, lookAt, follow);
        bool isShort = CornerOf(side) is { } corner && Vector3.Distance(corner, lookAt.Parent!.WorldPosition) < ShortRun;
        _director.Play(GoalFilms.Create([.. _vCams.Select(camera => camera.Transform)], VCamerasUsed[0], isShort));
    }

    public void Goal(FieldSide side, GameObject lookAt, GameObject follow)
    {
        Begin(lookAt);
        int first = side == FieldSide.Right ? Core.VirtualCameraGoalInitRight : Core.VirtualCameraGoalInitLeft;
        var scorer = lookAt.Parent!.WorldPosition;
        var start = _vCams[first].Transform;
        start.WorldPosition = new(scorer.X + (side == FieldSide.Right ? GoalFilmAway : -GoalFilmAway), start.WorldPosition.Y, scorer.Z);
        // He is about to turn towards the corner in which he celebrates, and this camera shows his face.
        _vCams[first + 1].Turn(0, Geometry.YawOf(CornerOf(side) is { } spot ? spot - scorer : lookAt.Parent.Forward), scorer);
        for (int id = first; id < first + ShotsOfGoal; id++) Aim(id, side, lookAt, follow);
        SwitchToVirtualCameras();
    }

    /// <summary>Where he celebrates.</summary>
    private static Vector3? CornerOf(FieldSide scorers) =>
        Stadium.Instance?.Side(scorers == FieldSide.Right ? FieldSide.Left : FieldSide.Right).CelebrationSpot.WorldPosition;

    /// <summary>One long shot of the player who scored the own goal.</summary>
    public void GoalOwn(FieldSide side, GameObject lookAt, GameObject follow)
    {
        IsOwnGoal = true;
        Begin(lookAt);
        int id = side == FieldSide.Right ? Core.VirtualCameraOwnGoalRight : Core.VirtualCameraOwnGoalLeft;
        var camera = _vCams[id].Transform;
        camera.WorldPosition = camera.WorldPosition with { X = lookAt.Parent!.WorldPosition.X + (side == FieldSide.Right ? -OwnGoalAway : OwnGoalAway) };
        Aim(id, side, lookAt, follow);
        ToggleVirtualCamera(id, true);
        if (GameBase.Current.ControlledPlayer?.Controller is { } controller)
        {
            controller.Indicators?.Hide();
            controller.SmeroveSipky?.ToggleSipkaEnabled(false);
        }
        SwitchToVirtualCameras();
    }

    private void Begin(GameObject lookAt)
    {
        _director.Stop();
        LastLookAtPos = lookAt.WorldPosition;
        for (int i = 0; i < _vCams.Length; i++) ToggleVirtualCamera(i, false);
        VCamerasUsed = [];
    }

    private void Aim(int id, FieldSide side, GameObject lookAt, GameObject follow)
    {
        var camera = _vCams[id].Transform;
        if (Stadium.Instance is { } stadium) camera.WorldRotation = Geometry.LookAlong(stadium.Branka(side).Object.WorldPosition - camera.WorldPosition);
        SetvCamLookAt(id, lookAt);
        SetvCamFollow(id, follow);
        VCamerasUsed.Add(id);
    }

    // ---- Single cameras --------------------------------------------------------------------------------------------

    public void SetvCamLookAt(int camId, GameObject? target)
    {
        if (target != null) _vCams[camId].LookAt = target;
    }

    public void SetvCamFollow(int camId, GameObject? target)
    {
        if (target != null) _vCams[camId].Follow = target;
    }

    // ---- The centre of play: the ball first, then ten players, and finally the other goalkeeper ----------------------

    /// <summary>Called when both teams are on the pitch.</summary>
    public void Film(Team home, Team away)
    {
        SetTargetInMatchCamGroup(0, _ball);
        for (int i = 1; i < Math.Min(home.PlayerCount, GroupSize - 1); i++) SetTargetInMatchCamGroup(i, home.GetPlayer(i)?.Object);
        SetLastMatchCamGroupTarget(away.GetPlayer(0)?.Object);
    }

    /// <summary>
    /// How far ahead of the ball the view is aimed, to the right if the team there is being attacked. Changes gradually, so that a scramble doesn't swing
    /// the view to and fro.
    /// </summary>
    private float _lead, _turning;
    /// <summary>The direction in which the team attacks that clearly has the ball, and how long the opponents have had it since.</summary>
    private float _attack, _lostFor;

    /// <summary>The view doesn't change sides until it is clear who has the ball: in a tackle, it may change hands several times.</summary>
    private void WatchAttack(Ball ball)
    {
        var team = TeamWith(ball);
        float attack = AttackOf(team);
        if (attack == _attack)
        {
            _lostFor = 0;
            return;
        }
        _lostFor += Time.Delta;
        float nearGoal = team is { IsPlayerControlled: false } && IsContested(ball, team) ? Geometry.InverseLerp(0, MatchShots.DuelNearGoal, ball.Position.X * _attack) : 0;
        if (_lostFor > Geometry.Lerp(MatchShots.WaitsForWinner, MatchShots.WaitsForDuel, nearGoal)) _attack = attack;
    }

    private static bool IsPointedAt => PlayerInputManager.Instance is { PointsAtPitch: true };

    /// <summary>
    /// Where <see cref="_lead"/> is heading. A user who clicks on the pitch can only pass to team-mates in view, so while he defends, there is as much room ahead of
    /// the ball as behind it.
    /// </summary>
    private float Lead => IsPointedAt && GameBase.Current.ControlledPlayer?.ParentTeam?.Goal.X * _attack < 0 ? 0
        : _attack * (IsInUsersHands(Ball.Instance) ? MatchShots.LooksUpfield : MatchShots.LooksAhead);

    private static bool IsInUsersHands(Ball? ball) => ball?.Owner is { BallInHands: true, IsPlayerControlled: true, Type: FieldObjectType.Goalkeeper };

    private static Team? TeamWith(Ball ball) => (ball.Owner ?? ball.PreviousOwner)?.ParentTeam;
    private static float AttackOf(Team? team) => MathF.Sign(team?.Goal.X ?? 0);

    private static bool IsContested(Ball ball, Team? team) =>
        team != null && GameBase.Current.OtherTeam(team)?.GetClosestPlayer(ball.Position, null, includeGoalkeeper: true) is { } opponent
            && Vector3.Distance(opponent.Position, ball.Position) < MatchShots.Contested;

    protected override void OnLateFrame()
    {
        Rise();
        ClearWay();
        float tall = MatchShots.Tall, calm = 0;
        if (Ball.Instance is { } ball)
        {
            WatchAttack(ball);
            _lead = Geometry.SmoothDamp(_lead, Lead, ref _turning, IsPointedAt ? MatchShots.TurnsForPointerIn : MatchShots.TurnsIn, Time.Delta);
            var pass = LookAhead(ball);
            // A short pass to and fro, or a brief loss of the ball, doesn't move the view.
            _ahead.WorldPosition = Vector3.Clamp(_ahead.WorldPosition, _wanted - MatchShots.Idle, _wanted + MatchShots.Idle);
            // Duels in the far corners would be tiny.
            tall -= MatchShots.CloserInCorner * Geometry.InverseLerp(MatchShots.CornerFrom.X, MatchShots.CornerTo.X, MathF.Abs(_ball.WorldPosition.X))
                * Geometry.InverseLerp(MatchShots.CornerFrom.Z, MatchShots.CornerTo.Z, _ball.WorldPosition.Z);
            tall += Math.Clamp(pass.Length() - MatchShots.LongPass, 0, MatchShots.MostWidened);
            TurnToSpots(ball, Time.Delta);
            tall *= Shown;
            calm = Geometry.InverseLerp(MatchShots.LongPass, MatchShots.LongestPass, pass.Length());
            if (!IsClose) tall = MakeRoom(ball, tall, pass, calm);
        }
        if (IsClose) return;
        float widens = Geometry.Lerp(MatchShots.WidensForPass, MatchShots.Widens, calm);
        Frame(Geometry.SmoothDamp(_framing, tall, ref _widening, tall > MatchShots.Tall * Shown ? widens : MatchShots.Widens, Time.Delta));
    }

    /// <summary>
    /// Finds the place that the view should show. Returns the rest of a pass that is on its way. The view already sets off for a long one by the user when he
    /// draws back his leg.
    /// </summary>
    private Vector3 LookAhead(Ball ball)
    {
        _ball.WorldPosition = ball.Owner?.Position ?? ball.Position;
        var pass = ball is { HasOwner: false, IsMoving: true, IsPassed: true } ? (ball.Target - ball.Position) with { Y = 0 } : default;
        // The ball has already passed its target, so there is nothing left to show there.
        if (Vector3.Dot(pass, ball.Velocity) < 0) pass = default;
        if (ball.Owner is SoccerPlayer { State: PlayerState.Passing, ParentTeam: { IsPlayerControlled: true, Receiver: { } receiver } })
        {
            var way = (receiver.Position - ball.Position) with { Y = 0 };
            if (way.Length() > MatchShots.LongPass) pass = way;
        }
        _wanted = _ball.WorldPosition + Vector3.UnitX * _lead + pass * MatchShots.FollowsPass;
        _wanted.X = Math.Clamp(_wanted.X, -MatchShots.FarthestAim, MatchShots.FarthestAim);
        return pass;
    }

    /// <summary>The view turns towards the goal under attack once it is near.</summary>
    private void TurnToSpots(Ball ball, float seconds)
    {
        Turn(_leftSpot, -1);
        Turn(_rightSpot, 1);

        void Turn(TargetGroup.Member spot, int side)
        {
            bool isWanted = ball.Position.X * side >= MatchShots.NearGoal && _lead * side >= 0;
            spot.Weight = Geometry.MoveTowards(spot.Weight, isWanted ? MatchShots.SpotInAim : 0, MatchShots.SpotInAim * seconds / MatchShots.SpotTurnsIn);
        }
    }

    /// <summary>Aims the view so that it shows everything that the user needs to see, and returns how tall it has to be.</summary>
    /// <param name="pass">The rest of a pass.</param>
    /// <param name="calm">From 0 to 1, how much time there is because the pass is long.</param>
    private float MakeRoom(Ball ball, float tall, Vector3 pass, float calm)
    {
        if (Camera.Main is not { } main || OpenPlay is not { AimStage: { } aim, Follow: not null }) return tall;
        // The view may cut to it in the next frame.
        if (!OpenPlay.Object.Active) OpenPlay.Jump();
        // The most important place comes last.
        Span<Vector3> places = stackalloc Vector3[4];
        // The view lags behind a fast ball. Once it is out, nobody has to see where it rolls.
        places.Fill(PitchSize.Inside(ball.Position + ball.Velocity * MatchShots.HurriedLag, 0));
        if (GameBase.Current.ControlledPlayer is { } player)
        {
            places[1] = player.Position;
            // A user who wins the ball close to the goal may want to shoot at once.
            bool isNearGoal = PitchSize.GoalLine - ball.Position.X * _attack < tall * main.Aspect / 2;
            if (isNearGoal && player.ParentTeam?.Goal.X * _attack > 0) places[0] = PitchSize.GoalLine * _attack * Vector3.UnitX;
            // He must see the goal that he defends until his team has got away with the ball.
            if (player.ParentTeam is { } team && ball.Position.X * AttackOf(team) < -MatchShots.DuelNearGoal && (TeamWith(ball) != team || IsContested(ball, team)))
            {
                places[0] = new(-PitchSize.GoalLine * AttackOf(team), 0, -PitchSize.GoalWidth / 2);
            }
        }
        if (ball.HasOwner && pass != default) places[2] = ball.Position + pass;
        if (ball.BallTargetMarker is { Active: true } landing && (!ball.HasOwner || IsInUsersHands(ball))) places[2] = landing.WorldPosition;
        // Along the pitch, only the ball counts, so that the view is always ahead of it.
        var usual = _aim.Object.WorldPosition with { X = _ahead.WorldPosition.X } + MatchShots.AimOffset;
        // The camera stays aimed at the grass, even if a high ball rises above it.
        if (aim.Rails is { } rails) usual.Y = Math.Min(usual.Y, rails.Max.Y);
        float nearest = Geometry.Lerp(MatchShots.Nearest, MatchShots.NearestFromAbove, _risen);
        // Even in a tall window, a long kick fits in.
        float tallest = MatchShots.Tallest * (IsInUsersHands(ball) ? 1 : Shown);
        var (made, needed) = ViewRoom.Make(OpenPlay.Object.WorldPosition, usual, tall * main.Stretch, tallest * main.Stretch, main.Aspect, nearest, places);
        aim.TrackedOffset = made - _aim.Object.WorldPosition;
        float hurried = Geometry.Lerp(MatchShots.HurriedLag, MatchShots.Lag, calm);
        aim.Lag = Geometry.Lerp(MatchShots.Lag, hurried, Vector3.Distance(made, usual) / MatchShots.HurriesAt);
        return needed / main.Stretch;
    }

    /// <summary>How much of the usual view open play shows.</summary>
    private float Shown => Geometry.Lerp(1, MatchShots.ShownFromAbove, _risen);

    private void Rise()
    {
        float risen = Geometry.InverseLerp(MatchShots.RisesAt, MatchShots.HighestAt, Host.Current.Screen.Aspect);
        if (risen == _risen) return;
        _risen = risen;
        foreach (var camera in _vCams) camera.Rise(risen);
    }

    /// <summary>On its way up to the gantry, the camera leaves out the stand and its roof, but not the players at the lower edge, who are still close.</summary>
    private void ClearWay()
    {
        OpenPlay.Near = MatchShots.AboveRoof;
        if (_camBrain?.Live == null || Camera.Main is not { } main || main.Object.Forward is not { Y: < 0 } ahead) return;
        // After a corner, the boards behind the taker stay hidden.
        float taker = MatchShots.BeforeTaker + Vector3.Dot(MatchShots.BehindTaker with { X = main.Eye.X } - main.Eye, ahead);
        float grass = CameraFollowTarget.GrassFrom(main, main.Eye.Y - Headroom, MathF.Asin(-ahead.Y));
        OpenPlay.Near = Math.Min(Math.Max(grass, taker), MatchShots.AboveRoof);
    }

    private VirtualCamera OpenPlay => _vCams[Core.VirtualCameraMatch].VirtualCamera;

    /// <summary>Whether the gantry camera is zoomed in. Afterwards it zooms out gradually.</summary>
    public bool IsClose
    {
        get;
        set
        {
            field = value;
            if (!value) return;
            OpenPlay.AimStage!.TrackedOffset = MatchShots.AimOffset;
            Frame(MatchShots.TallAtFarLine);
        }
    }

    private void Frame(float tall)
    {
        if (tall == _framing) return;
        _framing = tall;
        OpenPlay.Framing = tall;
    }

    public void SetTargetInMatchCamGroup(int i, GameObject? target)
    {
        _middle.Members[i].Target = target;
        if (i == 0 && target != null) FollowBall((GameObject)target);
    }

    public void SetLastMatchCamGroupTarget(GameObject? target) => SetTargetInMatchCamGroup(GroupSize - 1, target);

    private void FollowBall(GameObject ball)
    {
        var play = ball == _ball ? _ahead : ball;
        (_leftSpot.Target, _rightSpot.Target) = (Stadium.Instance?.LeftSide.BallPenaltyPoint, Stadium.Instance?.RightSide.BallPenaltyPoint);
        _aim.Members.Clear();
        _aim.Members.AddRange([new() { Target = play, Weight = MatchShots.BallInAim }, new() { Target = _middle.Object, Weight = MatchShots.GameInAim }, _leftSpot, _rightSpot]);
        foreach (int camera in (ReadOnlySpan<int>)[Core.VirtualCameraMatch, Core.VirtualCamera_NearGoalLeft, Core.VirtualCamera_NearGoalRight])
        {
            (_vCams[camera].LookAt, _vCams[camera].Follow) = (_aim.Object, _aim.Object);
        }
        foreach (int camera in (ReadOnlySpan<int>)
        [
            Core.VirtualCamera_GK_KickOff_Left, Core.VirtualCamera_GK_KickOff_Right, Core.VirtualCamera_ThrowinBottom,
            Core.VirtualCamera_ThrowinTop, Core.VirtualCamera_ThrowinGantry,
        ])
        {
            (_vCams[camera].LookAt, _vCams[camera].Follow) = (ball, ball);
        }
    }
}
