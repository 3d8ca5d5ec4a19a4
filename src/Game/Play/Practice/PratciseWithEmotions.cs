using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>A level whose players celebrate or despair after each verdict.</summary>
public abstract class PratciseWithEmotions : PratciseData
{
    private ParticleSystem[] _particles = [];

    /// <summary>The players on the user's side.</summary>
    protected SoccerPlayer[] Players { get; set; } = [];
    /// <summary>The opponents. They always react the other way.</summary>
    protected SoccerPlayer[] Enemies { get; set; } = [];
    protected bool PlayerEmotions { get; set; } = true;
    protected bool EnemyEmotions { get; set; } = true;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        InitParticles(Ground.All("sparks"));
    }

    /// <summary>Adds a fountain of light at each of these places, for successful attempts.</summary>
    protected virtual void InitParticles(IReadOnlyList<GameObject> places) => _particles = [.. places.Select(place => place.Add(Sparkle.Fountain()))];

    /// <summary>Creates the user's only player, who starts with the ball and is followed by the camera. Arrows show him the way.</summary>
    protected SoccerPlayer BringRunner(int camera, bool special, bool shoot = false)
    {
        Players = Bring(TeamA, 1);
        GiveBall(Players[0]);
        HandOver(Players[0]);
        Watch(camera, Players[0].Object);
        Hands.SetupControls(pass: false, shoot, special, jumpLeft: false, jumpRight: false, move: true);
        Object.Add(new WaySigns(Ground));
        return Players[0];
    }

    public override void StartEmocie(bool winner)
    {
        if (PlayerEmotions) Feel(Players, winner);
        if (EnemyEmotions) Feel(Enemies.Where(enemy => enemy is not { Type: FieldObjectType.Goalkeeper, HasBall: true }), !winner);
        if (!winner) return;
        foreach (var light in _particles) light.Play();
    }

    private static void Feel(IEnumerable<SoccerPlayer> people, bool joy)
    {
        foreach (var one in people)
        {
            if (joy) one.Controller?.Celebrate(true);
            else one.Controller?.Cry(true);
        }
    }

    public override void StopEmocie()
    {
        foreach (var one in (PlayerEmotions ? Players : []).Concat(EnemyEmotions ? Enemies : []))
        {
            one.Controller?.Celebrate(false);
            one.Controller?.Cry(false);
        }
        foreach (var light in _particles)
        {
            light.Stop();
            light.Clear();
        }
    }

    public override void ResetSprint()
    {
        foreach (var player in Players) player.Controller?.ResetSprintStamina();
    }
}
