using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Finds room on the screen for words, so that they don't cover the players, the ball or anything the level has placed. Works for every
/// shape of window and wherever things are this time.
/// </summary>
public static class FreeSpace
{
    // Below the bar, above the prompt to continue, and inside the margins.
    private const float Above = 135, Below = 125, Aside = 48;
    private const float Step = 40, Gap = 14, PlayerWide = 1.3f, PlayerTall = 4.4f, MarkerTall = 1.4f, BallRadius = 0.8f, ArrowReach = 35, ArrowWidth = 4;
    /// <summary>The cost of covering a thing completely, and of each unit away from the wanted place. "Own" is for the ball and the user's player.</summary>
    private const float Own = 400, People = 40, Things = 12, Controls = 5, Travel = 0.0004f;

    private readonly record struct Seen(SKRect Box, float Cost);

    /// <param name="size">Size of the words, in canvas units.</param>
    /// <param name="wanted">The preferred position of their lower left corner, relative to the centre of the canvas.</param>
    /// <param name="movesAside">Whether they may also move to the left or right.</param>
    public static Vector2 For(Canvas canvas, Vector2 size, Vector2 wanted, bool movesAside = true)
    {
        var things = LookAhead(canvas);
        Vector2 low = new Vector2(Aside, Below) - canvas.Size / 2, high = canvas.Size / 2 - new Vector2(Aside, Above) - size;
        high = Vector2.Max(low, high);
        var (best, least) = (Vector2.Clamp(wanted, low, high), float.PositiveInfinity);
        if (movesAside)
        {
            for (float x = low.X; x <= high.X; x += Step) Try(x);
        }
        Try(best.X);
        return best;

        void Try(float x)
        {
            for (float y = low.Y; y <= high.Y; y += Step) Weigh(new(x, y));
            Weigh(new(x, Math.Clamp(wanted.Y, low.Y, high.Y)));
        }

        void Weigh(Vector2 place)
        {
            float cost = Vector2.Distance(place, wanted) * Travel;
            var box = new SKRect(place.X - Gap, place.Y - Gap, place.X + size.X + Gap, place.Y + size.Y + Gap);
            for (int i = 0; i < things.Count && cost < least; i++) cost += things[i].Cost * Covered(things[i].Box, box);
            if (cost < least) (best, least) = (place, cost);
        }
    }

    /// <summary>How much of a thing is covered, from 0 to 1.</summary>
    private static float Covered(SKRect thing, SKRect by)
    {
        float wide = Math.Min(thing.Right, by.Right) - Math.Max(thing.Left, by.Left), tall = Math.Min(thing.Bottom, by.Bottom) - Math.Max(thing.Top, by.Top);
        return wide <= 0 || tall <= 0 ? 0 : wide * tall / (thing.Width * thing.Height);
    }

    /// <summary>What will be visible when the camera has stopped moving.</summary>
    private static List<Seen> LookAhead(Canvas canvas)
    {
        if (GameBase.Current.CameraEnd is not { } end || Camera.Main?.Object is not { } eye) return Look(canvas);
        var now = eye.WorldPosition;
        eye.WorldPosition = now with { X = end };
        var things = Look(canvas);
        eye.WorldPosition = now;
        return things;
    }

    private static List<Seen> Look(Canvas canvas)
    {
        var half = canvas.Size / 2;
        // The stick and the buttons.
        List<Seen> things =
        [
            new(new(-half.X, -half.Y, -half.X + 360, -half.Y + 420), Controls), new(new(half.X - 430, -half.Y, half.X, -half.Y + 340), Controls),
        ];
        if (Camera.Main is not { } camera) return things;
        var players = new List<SoccerPlayer>();
        Find.All(players);
        var controlled = PlayerInputManager.Instance?.CurrentController?.GetPlayerComponent;
        foreach (var player in players)
        {
            Add(player.Position with { Y = 0 } + new Vector3(-PlayerWide, 0, -PlayerWide),
                player.Position with { Y = 0 } + new Vector3(PlayerWide, player == controlled ? PlayerTall + MarkerTall : PlayerTall, PlayerWide), player == controlled ? Own : People);
        }
        if (Ball.Instance is { Object.ActiveInTree: true } ball) Add(ball.Position - new Vector3(BallRadius), ball.Position + new Vector3(BallRadius), Own);
        foreach (float line in (ReadOnlySpan<float>)[-PitchSize.GoalLine, PitchSize.GoalLine])
        {
            Add(new(line, 0, -PitchSize.GoalWidth / 2), new(line, PitchSize.GoalHeight, PitchSize.GoalWidth / 2), Things);
        }
        // Badges, score and direction of attack, painted on the grass.
        foreach (var painted in Host.Current.System<InterfaceSystem>().Canvases)
        {
            if (painted is not { Mode: CanvasMode.World, Enabled: true, ActiveInTree: true }) continue;
            foreach (var part in painted.Children.OfType<RectTransform>().Where(static part => part.Active))
            {
                Vector3 one = part.ToWorld(new(-part.Size * part.Pivot, 0)), other = part.ToWorld(new(part.Size * (Vector2.One - part.Pivot), 0));
                Add(Vector3.Min(one, other), Vector3.Max(one, other), Things);
            }
        }
        foreach (var (from, to) in GameBase.Current.PlacedThings) Add(from, to, Things);
        for (float ahead = 0; ahead < ArrowReach && GameBase.Current.PenaltyArrow is { IsShown: true } arrow; ahead += ArrowWidth)
        {
            var spot = arrow.Object.WorldPosition + ahead * arrow.ArrowShadow.Right;
            Add(spot - new Vector3(ArrowWidth / 2), spot + new Vector3(ArrowWidth / 2), Things);
        }
        return things;

        void Add(Vector3 from, Vector3 to, float cost)
        {
            Vector2 low = new(float.PositiveInfinity), high = new(float.NegativeInfinity);
            for (int corner = 0; corner < 8; corner++)
            {
                var seen = camera.WorldToViewport(new((corner & 1) == 0 ? from.X : to.X, (corner & 2) == 0 ? from.Y : to.Y, (corner & 4) == 0 ? from.Z : to.Z));
                if (seen.Z < camera.Near) continue;
                var at = (new Vector2(seen.X, seen.Y) - new Vector2(0.5f)) * canvas.Size;
                (low, high) = (Vector2.Min(low, at), Vector2.Max(high, at));
            }
            (low, high) = (Vector2.Max(low, -half), Vector2.Min(high, half));
            if (high.X > low.X + 1 && high.Y > low.Y + 1) things.Add(new(new(low.X, low.Y, high.X, high.Y), cost));
        }
    }
}
