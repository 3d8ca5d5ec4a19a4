using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;
using Vantrel.Stage.Player;

namespace Vantrel.Stage.Scenes.Ai;

/// <summary>
/// Plays a match with a gamepad or the keyboard like a person: a few times a second it looks up and decides. With the ball it does what a
/// computer player would do in its place, without it it chases the opponent who has it, unless it has another plan.
/// </summary>
internal sealed partial class MatchBot : Component
{
    private const float ChargeASecond = 1.5f, ShortestSprint = 0.75f, AimsWithin = 0.15f;
    /// <summary>Slow hands turn past the target every time, so he soon throws anyway.</summary>
    private const int MostCorrections = 8;

    private readonly HashSet<Key> _held = [];
    private float _wait;
    private Key? _charging;
    private float _charge, _sprinted, _aimed = float.NaN;
    private int _corrections;

    public required Kickvale.Game Match { get; init; }
    public BotSkill Skill { get; init; } = BotSkill.Of("average");

    /// <summary>Shoots with the mouse and does everything else with the gamepad.</summary>
    public bool Swipes { get; init; }
    /// <summary>Passes by clicking a team-mate, and does everything else with the gamepad.</summary>
    public bool Taps { get; init; }
    /// <summary>Plays on the keyboard, which steers in eight directions only.</summary>
    public bool UsesKeys { get; init; }

    private Key PassKey => UsesKeys ? Key.J : Key.PadSouth;
    private Key ShootKey => UsesKeys ? Key.K : Key.PadWest;
    private Key SprintKey => UsesKeys ? Key.L : Key.PadRightShoulder;

    private Team Mine => Match.HumanTeam!;
    private Team Others => Match.OtherTeam(Mine)!;
    private float Ahead => Mine.FieldSide == FieldSide.Left ? 1 : -1;

    protected override void OnFrame()
    {
        if (_charging is { } key && (_charge -= Time.UnscaledDelta) <= 0)
        {
            Hold(key, false);
            _charging = null;
        }
        if (Match.IsPaused)
        {
            // Steering would choose another button of the pause window.
            Push(default);
            return;
        }
        if ((_wait -= Time.UnscaledDelta) > 0) return;
        // With a steady rhythm, every kick-off would go the same way.
        _wait = Skill.Reaction * Chance.Range(0.7f, 1.3f);
        if (_charging != null) return;
        if (Match.WaitForTap || !Match.IsInPlay) Restart();
        else if (Match.ControlledPlayer is AiTestPlayer me && Ball.Instance is { } ball) Play(me, ball);
    }

    private void Play(AiTestPlayer me, Ball ball)
    {
        if (PlaysBlindly()) return;
        if (!me.HasBall)
        {
            if (!ShootsFirstTime(me) && !ExploitsDefence(me, ball) && !FollowsDefencePlan(me, ball)) Defend(me, ball);
            return;
        }
        if (AttackPlan != AttackPlan.HoldOn) Hold(ShootKey, false);
        // Another press during a pass would be a first-time pass by the receiver.
        if (me.State is PlayerState.Passing or PlayerState.Shooting) return;
        if (me.Type == FieldObjectType.Goalkeeper) PassTo(me, FindFree(me));
        else if (!Exploits(me) && !FollowsAttackPlan(me)) Attack(me);
    }

    // ---- Fingers ---------------------------------------------------------------------------------------------------

    private static void Report(Key key, bool down) => Host.Current.Input.ReportKey(key, down);

    private void Hold(Key key, bool down)
    {
        if (down ? _held.Add(key) : _held.Remove(key)) Report(key, down);
    }

    /// <summary>Holds a key long enough to charge a kick.</summary>
    private void Kick(Key key, float power)
    {
        Hold(key, true);
        (_charging, _charge) = (key, Math.Clamp(power + Chance.Range(-Skill.Mistimes, Skill.Mistimes), 0.05f, 1) / ChargeASecond);
    }

    /// <summary>Starts each half, and takes throw-ins, corners and goal kicks.</summary>
    private void Restart()
    {
        Hold(ShootKey, false);
        Steer(default);
        if (Match.Stopped == Stoppage.Whistle) Host.Current.System<Fingers>().Press(Key.Enter);
        else if (Match.WaitForTap) Kick(PassKey, 0);
        else if (Match.Moment == Kickvale.Moment.Save) Kick(Chance.Range(0, 2) == 0 ? PassKey : ShootKey, 0);
        else if (Match.SetPiece is { MayKick: true, Taker: AiTestPlayer { IsLocked: false } taker } piece && taker.ParentTeam == Mine) Take(piece, taker);
    }

    private void Take(in SetPiece piece, AiTestPlayer taker)
    {
        if (piece.Kind != Kickvale.Moment.ThrowIn || FindFree(taker) is not { } mate || Camera.Main is not { } camera)
        {
            Kick(ShootKey, Chance.Range(0.3f, 0.7f));
            return;
        }
        var way = (mate.Position - taker.Position) with { Y = 0 };
        var arrow = Vector3.Transform(Vector3.UnitX, Geometry.Yaw(Match.ShootingAngle.X + (taker.Position.Z < 0 ? 270 : 90)));
        float beside = Vector3.Dot(Vector3.Normalize(way) - arrow, Vector3.Transform(Vector3.UnitX, camera.Object.WorldRotation));
        // The arrow may not turn far enough.
        bool turns = Match.ShootingAngle.X != _aimed;
        _aimed = Match.ShootingAngle.X;
        if (MathF.Abs(beside) > AimsWithin && turns && _corrections++ < MostCorrections)
        {
            Push(new(MathF.Sign(beside), 0));
            return;
        }
        _corrections = 0;
        Kick(ShootKey, Geometry.InverseLerp(SoccerPlayer.ShortThrow, SoccerPlayer.LongThrow, way.Length()));
    }

    /// <summary>Aims at what it sees in a direction, with a small error.</summary>
    private void PointAt(Vector3 from, Vector3 way)
    {
        if (Camera.Main is not { } camera)
        {
            Steer(way);
            return;
        }
        var seen = camera.WorldToScreen(from + Miss(way)) - camera.WorldToScreen(from);
        Push(Vector2.Normalize(new(seen.X, seen.Y)));
    }

    private Vector3 Miss(Vector3 way) => Vector3.Transform(Vector3.Normalize(way with { Y = 0 }), Geometry.Yaw(Chance.Range(-Skill.Beside, Skill.Beside)));

    /// <summary>Steers in a direction, with a small error.</summary>
    private void Steer(Vector3 way)
    {
        var stick = Vector2.Zero;
        if (way.LengthSquared() > 0 && Camera.Main is { } camera)
        {
            way = Miss(way);
            var right = Vector3.Transform(Vector3.UnitX, camera.Object.WorldRotation);
            var ahead = Vector3.Normalize(Vector3.Transform(new(0, 1, 1), camera.Object.WorldRotation) with { Y = 0 });
            // Keys keep to the lines of the pitch, however the camera is turned.
            stick = UsesKeys ? new(way.X, way.Z) : new(Vector3.Dot(way, right), Vector3.Dot(way, ahead));
        }
        Push(stick);
    }

    private void Push(Vector2 stick)
    {
        if (UsesKeys)
        {
            // The sine of half an eighth of a turn.
            const float diagonal = 0.3827f;
            Hold(Key.D, stick.X > diagonal);
            Hold(Key.A, stick.X < -diagonal);
            Hold(Key.W, stick.Y > diagonal);
            Hold(Key.S, stick.Y < -diagonal);
            return;
        }
        Host.Current.Input.ReportStick(stick);
    }

    /// <summary>Tapping the key would be a slide or a trick.</summary>
    private void Sprint(bool wanted)
    {
        if (!wanted && _held.Contains(SprintKey) && _sprinted < ShortestSprint) wanted = true;
        _sprinted = wanted ? _sprinted + Skill.Reaction : 0;
        Hold(SprintKey, wanted);
    }
}
