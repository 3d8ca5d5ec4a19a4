using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>In play, fades something on the screen while the ball, the user's player or one close to the ball is behind it.</summary>
internal sealed class GivesWay : Component
{
    private const float Around = 12;

    private readonly Limit _limit = new();

    /// <summary>What can be in the way. If it is a canvas, fading repaints nothing.</summary>
    public required RectTransform Part { get; init; }

    /// <summary>Its minimum opacity.</summary>
    public float Least { get; init; }

    public override int Order => CameraBrain.Moves + 1;

    protected override void OnLateFrame()
    {
        var scene = GameBase.Current;
        bool isInPlay = scene is { PlayRuns: true, IsReplaying: false, Moment: Moment.Open or Moment.ThrowIn };
        Part.Alpha = _limit.Next(!isInPlay ? null : Math.Max(Least, Part.CoversBall(Around) || Part.Covers(scene.ControlledPlayer, Around) ? Limit.Ball : Part.CoversAnyoneAtBall(Around) ? Limit.Players : 1));
    }

    /// <summary>How clearly it may be shown. It fades quickly and only returns after a while, so that it doesn't flicker when players come and go.</summary>
    internal sealed class Limit
    {
        /// <summary>What is left of it in front of the ball, and in front of players.</summary>
        public const float Ball = 0.2f, Players = 0.5f;
        /// <summary>How long nothing must have been behind it until it returns. In seconds, like the time to fade and to return.</summary>
        private const float Free = 1.2f, Fading = 0.2f, Returning = 0.6f;

        private float _now = 1, _wanted = 1, _free;

        /// <param name="allowed">Null if it needn't give way at the moment. Then it returns immediately.</param>
        /// <param name="isNew">Whether it has been invisible until now. Then it needn't fade first.</param>
        public float Next(float? allowed, bool isNew = false)
        {
            if (isNew) _now = _wanted = allowed ?? 1;
            _free = allowed > _wanted ? _free + Time.UnscaledDelta : 0;
            if (allowed == null || allowed < _wanted || _free >= Free) (_wanted, _free) = (allowed ?? 1, 0);
            return _now = Geometry.MoveTowards(_now, _wanted, Time.UnscaledDelta / (_wanted < _now ? Fading : Returning));
        }
    }
}
