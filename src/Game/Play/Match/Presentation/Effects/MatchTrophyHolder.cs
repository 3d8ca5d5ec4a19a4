using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>A plinth on the pitch before the kick-off, with the cup before a final and otherwise with the ball.</summary>
public sealed class MatchTrophyHolder : Component
{
    private const float Height = 3.2f, Half = 0.9f;

    private GameObject? _trophy;

    public required GameObject TrophyParent { get; init; }
    public required GameObject BallParent { get; init; }

    public static MatchTrophyHolder Create()
    {
        GameObject trophy = new("trophy place") { Position = new(0, Height, 0) }, ball = new("ball place") { Position = new(0, Height + Core.BallZeroY, 0) };
        var holder = new MatchTrophyHolder { TrophyParent = trophy, BallParent = ball };
        _ = new GameObject("trophy holder") { Active = false, Components = [holder, Plinth()], Children = [trophy, ball] };
        return holder;
    }

    private static MeshRenderer Plinth()
    {
        var stone = new Masonry();
        stone.Box(new(-Half - 0.2f, 0, -Half - 0.2f), new(Half + 0.2f, 0.4f, Half + 0.2f), new(0xB6F02B));
        stone.Box(new(-Half, 0.4f, -Half), new(Half, Height - 0.2f, Half), new(0x1B2363));
        stone.Box(new(-Half - 0.15f, Height - 0.2f, -Half - 0.15f), new(Half + 0.15f, Height, Half + 0.15f), new(0xF0F3FA));
        return new() { Mesh = stone.ToMesh(), Material = new("Stadium/stadium") { Shadow = "View/plain" } };
    }

    public void SetTrophy(GameObject trophy, Vector3 localPos)
    {
        _trophy = trophy;
        trophy.SetParent(TrophyParent, keepWorld: false);
        (trophy.Position, trophy.Rotation) = (localPos, Quaternion.Identity);
    }

    public void SetBall(Ball? ball)
    {
        if (ball != null) ball.Parent = BallParent;
    }

    /// <summary>Removes everything from the plinth, so that the ball doesn't disappear with it.</summary>
    public void Clear()
    {
        _trophy?.Destroy();
        _trophy = null;
        if (Ball.Instance is { } ball && ball.Parent == BallParent) ball.Parent = null;
    }
}
