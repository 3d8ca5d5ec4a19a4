/*
 * Builds a plinth with separate places on top for a trophy and the ball, and a canvas in the world
 * for the badge on its front. Create leaves the whole tree inactive, so it has to be activated to
 * be seen. SetTrophy and SetBall put things in place by changing their parent. Clear undoes both,
 * but destroys the trophy and only lets go of the ball.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>A plinth on the pitch before the kick-off, with the cup before a final and otherwise with the ball.</summary>
public sealed class MatchTrophyHolder : Component
{
    private const float Height = 3.2f, Half = 0.9f;

    /// <summary>
    /// The badge is laid out at 150 canvas units and scaled down by 100, so it is 1.5 units wide in
    /// the world.
    /// </summary>
    private const float Badge = 1.5f, Fine = 100;

    private readonly UI.TeamLogo _badge = new(Badge * Fine);
    private GameObject? _trophy;

    public required GameObject TrophyParent { get; init; }
    public required GameObject BallParent { get; init; }

    public static MatchTrophyHolder Create()
    {
        GameObject trophy = new("trophy place") { Position = new(0, Height, 0) }, ball = new("ball place") { Position = new(0, Height + Core.BallZeroY, 0) };
        var holder = new MatchTrophyHolder { TrophyParent = trophy, BallParent = ball };
        // Stands 0.02 in front of the main slab, because two surfaces in the same plane would
        // flicker.
        var front = new Canvas("badge")
        {
            Mode = CanvasMode.World,
            TakesPointer = false,
            TakesKeys = false,
            Width = Badge * Fine,
            Height = Badge * Fine,
            Scale = new(1 / Fine),
            Position = new(0, Height * 0.52f, -Half - 0.02f),
            Children = [holder._badge],
        };
        _ = new GameObject("trophy holder") { Active = false, Components = [holder, Plinth()], Children = [trophy, ball, front] };
        return holder;
    }

    /// <summary>Puts the badge of the home team on its front.</summary>
    public void SetHost(TeamDefinition home) => _badge.Show(home);

    private static MeshRenderer Plinth()
    {
        var stone = new Masonry();
        Finish body = new(0x1B2363), edge = new(0xF0F3FA), lime = new(0xB6F02B);
        // Each slab starts at the height where the one below ends, so a changed boundary has to be
        // changed in both. The third number is how far it juts out on every side: 0.22 makes the
        // foot 2.24 wide, against 1.8 for the body.
        Slab(0, 0.25f, 0.22f, edge);
        Slab(0.25f, 0.45f, 0.1f, body);
        Slab(0.45f, Height - 0.4f, 0, body);
        Slab(Height - 0.4f, Height - 0.32f, 0.05f, lime);
        Slab(Height - 0.32f, Height - 0.15f, 0.1f, body);
        Slab(Height - 0.15f, Height, 0.2f, edge);

        void Slab(float from, float to, float beyond, Finish finish) =>
            stone.Box(new(-Half - beyond, from, -Half - beyond), new(Half + beyond, to, Half + beyond), finish);
        return new() { Mesh = stone.ToMesh(), Material = new("Stadium/stadium") { Shadow = "View/plain" } };
    }

    /// <summary>
    /// The plinth owns the trophy from here on, and Clear destroys it, so pass an object that
    /// nothing else needs.
    /// </summary>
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
        // Forgotten once destroyed, so that another call doesn't destroy it again. The ball is
        // released only if it is still on the plinth, so one that already has another parent keeps
        // it.
        _trophy?.Destroy();
        _trophy = null;
        if (Ball.Instance is { } ball && ball.Parent == BallParent) ball.Parent = null;
    }
}
