using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>His moves with the ball and for it. Each one only starts an animation, whose events call back.</summary>
internal sealed class PlayerMoves(Animator animator)
{
    private const float SlowestAnimation = 0.1f, FastestAnimation = 2;
    /// <summary>The number of the trick that turns him round.</summary>
    public const int DragTurn = 2;
    /// <summary>The number of the trick that flicks the ball over his own head. He can't kick it before it has landed.</summary>
    public const int Rainbow = 3;

    private readonly AnimatorParameters _values = animator.Parameters;
    private TriggerParameter? _latest;

    public float Speed
    {
        get => _values[AnimationSpeed];
        set => _values[AnimationSpeed] = Math.Clamp(value, SlowestAnimation, FastestAnimation);
    }

    public void TouchBall()
    {
        _values[HasPlayed] = false;
        _values.Fire(FirstTouch);
    }

    public void Begin(TriggerParameter action)
    {
        _values[HasPlayed] = true;
        _values.Reset(ForceStop);
        _values.Reset(Stop);
        _values.Fire(_latest = action);
    }

    /// <summary>Drops an action that was ordered in this frame, which his animator hasn't begun yet.</summary>
    public void Cancel()
    {
        if (_latest is { } action) _values.Reset(action);
    }

    // ---- With the ball ---------------------------------------------------------------------------------------------

    /// <param name="angle">Angle from the direction of the pass to the direction he faces.</param>
    /// <param name="start">Fraction of the pass to skip.</param>
    public void Pass(float angle, float start = 0)
    {
        _values[KickStart] = start;
        _values[PassAngle] = angle;
        Begin(PlayerParameters.Pass);
    }

    /// <summary>Kicks ahead with the nearer foot, across, or over his shoulder.</summary>
    /// <param name="angle">Angle from the direction he faces to the direction of the shot.</param>
    /// <param name="start">Fraction of the shot to skip.</param>
    public void Shoot(float angle, float start = 0)
    {
        _values[KickStart] = start;
        _values[KickAngle] = angle;
        _values[KickNumber] = angle switch
        {
            > 135 or <= -135 => 4,
            > 55 => 2,
            > 0 => 0,
            > -55 => 1,
            _ => 3,
        };
        Begin(Strike);
    }

    /// <summary>Starts the run-up and kick of a set piece.</summary>
    /// <param name="start">Fraction of the run-up to skip.</param>
    public void KickSetPiece(float start)
    {
        _values[RunUpStart] = start;
        Begin(RunUpRight);
        _values[RunUpSpeed] = 1;
    }

    public void EndRunUp() => _values[RunUpSpeed] = 0;

    public void Trick(int number)
    {
        _values[TrickNumber] = number;
        _values[HasPlayed] = true;
        _values.Reset(ForceStop);
        _values.Fire(PlayerParameters.Trick);
    }

    /// <summary>How many degrees the last trick turns him by itself.</summary>
    public float TrickTurns => _values[TrickNumber] == DragTurn ? 180 : 0;

    public bool PlaysWithHead { set => _values[BallAtHead] = value; }

    // ---- Without the ball ------------------------------------------------------------------------------------------

    public void Tackle(bool slide)
    {
        _values.Reset(ForceStop);
        _values.Fire(slide ? Slide : PlayerParameters.Tackle);
    }

    /// <summary>Goes up to a high ball.</summary>
    public void Jump()
    {
        _values[HasPlayed] = false;
        _values.Fire(PlayerParameters.Jump);
    }

    /// <summary>Stretches a leg to the side, for a ball that passes him.</summary>
    public void StretchLeg(bool toLeft)
    {
        _values[HasPlayed] = false;
        _values[Mirrored] = toLeft;
        _values.Fire(PlayerParameters.StretchLeg);
    }

    /// <summary>How far and for how long an animation carries him up to one of its events.</summary>
    public (float Distance, float Time)? ReachOf(string happening)
    {
        foreach (var motion in animator.Machine.Motions)
        {
            foreach (var known in motion.Events)
            {
                if (known.Name != happening) continue;
                float share = known.Time / motion.Length(_values);
                return (motion.Root(0, share, _values).Move.Length(), known.Time / Math.Max(SlowestAnimation, Speed));
            }
        }
        return null;
    }

    /// <summary>How far a celebration carries him.</summary>
    public float CelebrationLength(int number) =>
        animator.Machine.Layers[0].States.First(state => state.Name == $"celebration_{number}").Motion!.Root(0, 1, _values).Move.Length();

    public void LoseBall(bool slide)
    {
        // A stop requested together with the fall would interrupt it.
        _values.Reset(ForceStop);
        _values.Fire(slide ? Fall : Stagger);
    }
}
