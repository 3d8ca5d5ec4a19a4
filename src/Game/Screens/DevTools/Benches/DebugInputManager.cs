using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Drives a player with keys or a gamepad, without any help: he does exactly what he is told.</summary>
internal sealed class DebugInputManager : Component
{
    private const float PassLength = 25;

    // An order is obeyed in the frame in which it is given.
    public override int Order => -10;

    protected override void OnCreated() => PlayKeys.Register();

    protected override void OnFrame()
    {
        if (Time.Delta == 0 || GameBase.Current.ControlledPlayer is not SoccerPlayer { Controller: { } controller } player) return;
        var direction = new Vector3(Input.Axis(PlayKeys.Horizontal), 0, Input.Axis(PlayKeys.Vertical));
        if (direction != default)
        {
            controller.UpdateSprint(Input.IsDown(Key.Shift));
            controller.InputRunTowards(Vector3.Normalize(direction), allowSprint: true);
        }
        if (Input.IsPressed(Key.J)) player.PassBall(player.Position + player.Object.Forward * PassLength);
        else if (Input.IsPressed(Key.K) && player.HasBall) player.ShootBall();
        else if (Input.IsPressed(Key.K)) player.TacklePlayer(slide: false);
        else if (Input.IsPressed(Key.L) && player.HasBall) player.SpecialMove();
        else if (Input.IsPressed(Key.L)) player.TacklePlayer(slide: true);
    }
}
