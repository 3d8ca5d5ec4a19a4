/*
 * Sends one opponent with the ball towards a zone and lets the user's player try to take it from
 * him. Restart places both and, the first time, begins the glance that Play ends. Judge then goes
 * by who has the ball: the user's player wins, the opponent keeps running, and a loose ball uses
 * up a limited time. UpdateProgress fails the level if the opponent brings the ball into the zone.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// An opponent runs towards his zone with the ball, from a different position each time. The user has to win it before he gets there.
/// </summary>
internal sealed class TacklePratcise : PratciseData
{
    private const float Widest = 40, Patience = 4;

    private SoccerPlayer _player = null!, _opponent = null!;
    /// <summary>
    /// By index: 0 is the user's start, 1 the opponent's, and 2 his destination, which must carry
    /// the zone.
    /// </summary>
    private GameObject[] _spots = [];
    private PratciseCheckpoint _zone = null!;
    private bool _hasLost;
    private float _loose;
    private Glance _glance = null!;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _glance = Object.Add(new Glance());
        _spots = Ground.All("playersPos");
        _zone = _spots[2].Need<PratciseCheckpoint>();
        (_player, _opponent) = (Bring(TeamA, 1)[0], Bring(TeamB, 1)[0]);
        HandOver(_player);
        Watch(Core.CameraModeDefaultNoTiltNoFocus, _opponent.Object);
        Hands.SetupControls(pass: false, shoot: true, special: false, jumpLeft: false, jumpRight: false, move: true);
    }

    public override void Restart(bool first)
    {
        (_hasLost, _loose) = (false, 0);
        _zone.GreenColors(false);
        Put(_player, _spots[0]);
        Put(_opponent, _spots[1].WorldPosition with { Z = Chance.Range(-Widest, Widest) }, Geometry.ToAngles(_spots[1].WorldRotation).Y);
        GiveBall(_opponent);
        // Both players must have been put in place before, as this takes the middle of their X: 10
        // and 30 give 20.
        if (first) _glance.Begin(_zone.Object.WorldPosition.X, (_player.Position.X + _opponent.Position.X) / 2);
    }

    public override void Play()
    {
        _glance.End();
        Eye.SetTarget(_player.Object);
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || !Is(soccerPlayer, _opponent) || !_opponent.HasBall) return;
        checkpoint.RedColors();
        Fail(Failure.Late);
    }

    protected override void Judge()
    {
        if (_player.HasBall)
        {
            Success();
        }
        else if (_opponent.HasBall)
        {
            if (!_hasLost) Run(_opponent, _spots[2].WorldPosition);
        }
        else
        {
            // A player who has lost the ball doesn't chase it.
            if (!_hasLost) _opponent.StopMovement(force: false);
            // Stays true until Restart, so an opponent who gets the ball back isn't sent running
            // again. _loose isn't reset then either: 3 seconds loose, then 1 more later, reach
            // Patience.
            _hasLost = true;
            if (Ball.CanBeFocused) _loose += Time.Delta;
            if (_loose >= Patience) Fail(Failure.Lost);
        }
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        _opponent.StopAll(force: true);
    }
}
