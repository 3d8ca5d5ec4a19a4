namespace Vantrel.Kickvale;

/// <summary>A row of defenders who run back and forth across the player's path.</summary>
public sealed class MovementCareer3 : RunToFinish
{
    private const float Side = 20.5f;

    private Shuttle[] _row = [];

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        var zones = Ground.Zones("checkpoints")[..^1];
        Enemies = Bring(TeamB, zones.Length);
        _row = [.. Enemies.Zip(zones, Shuttle.Of)];
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        Shuttle.Scatter(_row, Side, inTurn: true);
    }
}
