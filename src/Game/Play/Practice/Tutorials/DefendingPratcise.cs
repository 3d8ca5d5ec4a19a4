using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Two opponents bring the ball towards the area and pass it around anyone who comes close.</summary>
internal class DefendingPratcise : TwoAgainstTwo
{
    private const float Pressed = 10, Behind = 3, WorthPassing = 20, Lead = 10, Deep = 10, GoalHalf = 7.5f;

    private Glance _glance = null!;
    private bool _hasPassed;

    protected override SoccerPlayer Starter => Opponents[0];
    /// <summary>Whether they only pass once instead of whenever they are pressed.</summary>
    protected virtual bool PassesOnce => false;
    /// <summary>How far ahead the dribbler notices a player in his way. Any later, his pass would hit someone who only stands there.</summary>
    protected virtual float Ahead => 7;
    /// <summary>The team-mate only goes for the ball if the user does too.</summary>
    private bool MateTackles =>
        Players.Any(player => player is { IsPlayerControlled: true } && (player.IsFocusing || player.Controller is { IsMoving: true }));

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _glance = Object.Add(new Glance());
        SetUpControls();
    }

    protected virtual void SetUpControls() => Hands.SetupControls(pass: true, shoot: true, special: false, jumpLeft: false, jumpRight: false, move: true);

    public override void Restart(bool first)
    {
        _hasPassed = false;
        base.Restart(first);
        if (first) _glance.Begin(Area.Object.WorldPosition.X, (Players[0].Position.X + Opponents[0].Position.X) / 2);
    }

    public override void Play() => _glance.End();

    protected override void Judge()
    {
        if (Players.Any(player => player.HasBall))
        {
            Success();
            return;
        }
        if (Ball.Owner is SoccerPlayer owner && owner.ParentTeam == TeamB && IsInside(owner))
        {
            Fail(Failure.Late);
            if (owner.CanShoot) owner.ShootAt(Ground.One("goal").WorldPosition + new Vector3(-Chance.Range(0, Deep), 0, Chance.Range(-GoalHalf, GoalHalf)), 1);
            return;
        }
        for (int i = 0; i < Players.Length; i++)
        {
            if (!Players[i].IsPlayerControlled) Mark(Players[i], Opponents[i]);
        }
        for (int i = 0; i < Opponents.Length; i++) Advance(Opponents[i], Opponents[1 - i], i);
    }

    /// <summary>He stays with his opponent and wins the ball from him.</summary>
    private void Mark(SoccerPlayer player, SoccerPlayer man)
    {
        if (MateTackles && (man.HasBall || !Ball.HasOwner)) Hunt(player);
        else Run(player, man.Position);
    }

    private void Advance(SoccerPlayer carrier, SoccerPlayer mate, int index)
    {
        if (!carrier.HasBall && !Ball.HasOwner) Run(carrier, Ball.Position);
        else if (!carrier.IsPasee) Run(carrier, Flank(index));
        if ((_hasPassed && PassesOnce) || !carrier.HasBall || carrier.IsLocked || Vector3.Distance(carrier.Position, mate.Position) <= WorthPassing
            || !Players.Any(player => Presses(player, carrier)))
        {
            return;
        }
        carrier.PassBall(mate, overridePassPosition: true, mate.Position + mate.Object.Forward * Lead);
        _hasPassed = true;
    }

    private bool Presses(SoccerPlayer player, SoccerPlayer carrier)
    {
        float ahead = carrier.Position.X - player.Position.X;
        return Vector3.Distance(player.Position, carrier.Position) < Pressed && ahead >= -Behind && ahead <= Ahead;
    }
}
