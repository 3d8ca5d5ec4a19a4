using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>
/// Makes a player follow something with his eyes: by default the ball, as long as he doesn't have it himself. A dribbler who is held up looks down
/// at it, so that the user sees his chance. With play near him, he stands ready.
/// </summary>
internal sealed class PlayerIK : Component
{
    /// <summary>How far from the ball he may put his hands on his hips, and how many seconds he needs to get ready.</summary>
    private const float AtEase = 45, GetsReady = 0.5f;

    private Carriage _carriage = null!;
    private AnimatorParameters _values = null!;
    private BallOwner? _player;

    public GameObject? LookTarget { get; set; }
    public float LookWeight { get; set; } = 1;

    protected override void OnCreated()
    {
        _carriage = Object.Need<Carriage>();
        _values = Object.Need<Animator>().Parameters;
        _player = Get<BallOwner>();
    }

    protected override void OnLateFrame()
    {
        var ball = Ball.Instance?.Object;
        var target = LookTarget ?? (_player is { HasBall: true } and not SoccerPlayer { IsHeldUp: true } ? null : ball);
        _carriage.LookTarget = target?.WorldPosition;
        _carriage.LookWeight = LookWeight;
        bool isAlert = GameBase.Current.IsPlaying && ball != null && Vector3.Distance(ball.WorldPosition, Object.WorldPosition) < AtEase;
        float alertness = _values[PlayerParameters.Alertness];
        _values[PlayerParameters.Alertness] = Math.Clamp(alertness + (isAlert ? Time.Delta : -Time.Delta) / GetsReady, 0, 1);
    }
}
