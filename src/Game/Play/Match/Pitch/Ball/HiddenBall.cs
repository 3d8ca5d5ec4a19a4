using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Outlines the copy of the ball that is seen through players while one hides the ball: on white sleeves and shorts, it would be lost.</summary>
internal sealed class HiddenBall : Component
{
    /// <summary>Half the width of a player with his arms, and his height.</summary>
    private const float Reach = 1, Height = 1.8f * PitchSize.PerMetre;
    /// <summary>In seconds. It leaves slowly, so that it doesn't flicker between the legs of a dribbler.</summary>
    private const float Appears = 0.1f, Leaves = 0.4f;

    private float _shown;

    public override int Order => CameraBrain.Moves + 1;

    protected override void OnLateFrame()
    {
        bool isHidden = Camera.Main is { } camera && Ball.Instance is { } ball
            && (IsBehind(GameBase.Current.TeamA, ball.Position, camera.Eye) || IsBehind(GameBase.Current.TeamB, ball.Position, camera.Eye));
        _shown = Geometry.MoveTowards(_shown, isHidden ? 1 : 0, Time.Delta / (isHidden ? Appears : Leaves));
        Object.Need<MeshRenderer>().Values.Set("hidden", _shown);
    }

    private static bool IsBehind(Team? team, Vector3 ball, Vector3 eye)
    {
        var sight = eye - ball;
        var way = new Vector2(sight.X, sight.Z);
        float length = way.Length();
        way /= length;
        for (int i = 0; i < team?.PlayerCount; i++)
        {
            if (team.GetPlayer(i) is not { } player) continue;
            var away = new Vector2(player.Position.X - ball.X, player.Position.Z - ball.Z);
            float near = Vector2.Dot(away, way), aside = MathF.Abs(away.X * way.Y - away.Y * way.X);
            if (near > 0 && aside < Reach && ball.Y + near * sight.Y / length < Height) return true;
        }
        return false;
    }
}
