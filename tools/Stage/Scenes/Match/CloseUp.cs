using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Match;

/// <summary>A second camera that follows one player or the player on the ball, with its own angles and distance.</summary>
internal sealed class CloseUp : Component, ICue
{
    private const float Waist = 2.6f;

    private FieldObject? _followed;
    private Vector3 _seen;

    /// <summary>A player's object name; "ball", or "carrier" for the player on the ball or the last one to have it.</summary>
    public required string Who { get; init; }
    public required float Distance { get; init; }
    /// <summary>What a player must start doing before a film of him begins: part of a transition between animator states.</summary>
    public required string On { get; init; }
    public bool IsGiven { get; private set; } = true;
    public void Await() => IsGiven = On.Length == 0;

    public static GameObject Create(StageOptions options) => new("close-up")
    {
        Angles = new(options.Get("above", 9f), options.Get("side", 0f), 0),
        Components =
        [
            new Camera { Priority = 9, FieldOfView = 26, Near = 1 },
            new CloseUp { Who = options.Get("who", "carrier"), Distance = options.Get("far", 26f), On = options.Get("on", "") },
        ],
    };

    protected override void OnStart()
    {
        if (On.Length > 0) Find.Any<BodyGauge>()!.Moment.Add(OnMoment);
    }

    private void OnMoment((SoccerPlayer Player, string Doing) moment)
    {
        if (IsGiven || !moment.Doing.Contains(On, StringComparison.Ordinal)
            || (Who.Length > 0 && !moment.Player.Object.Name.Contains(Who, StringComparison.Ordinal)))
        {
            return;
        }
        (IsGiven, _followed, _seen) = (true, moment.Player, moment.Player.Position with { Y = Waist });
    }

    protected override void OnLateFrame()
    {
        if (Ball.Instance is not { } ball) return;
        FieldObject? wanted = Who switch
        {
            "ball" => ball,
            "carrier" => ball.Owner ?? _followed,
            "" => _followed,
            _ => _followed ?? Named(),
        };
        bool anew = _followed is null;
        _followed = wanted;
        if (wanted is null) return;
        var place = wanted.Position with { Y = Waist };
        _seen = anew ? place : _seen + (place - _seen) * (1 - MathF.Exp(-9 * Time.Delta));
        Object.WorldPosition = _seen - Object.Forward * Distance;
    }

    private SoccerPlayer? Named() => new[] { TeamGame.Instance?.TeamA, TeamGame.Instance?.TeamB }
        .SelectMany(team => team?.Players ?? [])
        .FirstOrDefault(player => player is not null && player.Object.Name.Contains(Who, StringComparison.OrdinalIgnoreCase));
}
