namespace Vantrel.Kickvale;

/// <summary>Dummies slide across the way, each faster than the one before. A dummy that has been touched stops where it is.</summary>
public sealed class ObstacleFieldRun : CourseRun
{
    private const float Slowest = 15, Faster = 1.2f, Reach = 20;

    private PratciseCheckpoint[] _dummies = [];
    private BouncingMover[] _ways = [];

    protected override int CameraMode => Core.CameraModeDefaultNoTiltWithOffset;
    protected override float Pace => 0.85f;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _dummies = Ground.Zones("panaks");
        _ways = [.. _dummies.Select((dummy, i) => dummy.Object.Add(new BouncingMover
        {
            Middle = dummy.Object.Position with { Z = 0 },
            Reach = new(0, 0, Reach),
            Speed = Slowest * MathF.Pow(Faster, i),
        }))];
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        for (int i = 0; i < _dummies.Length; i++)
        {
            _dummies[i].IntData = -1;
            _ways[i].Enabled = true;
            PracticeProps.Paint(_dummies[i].Object, isStruck: false);
            // Neighbours start in opposite directions, which are reversed after each success.
            _ways[i].Scatter(back: (Pratcise.ActualObjectives + i) % 2 == 1);
        }
    }

    protected override void Touch(PratciseCheckpoint zone)
    {
        base.Touch(zone);
        PracticeProps.Paint(zone.Object, isStruck: true);
        zone.Object.Need<BouncingMover>().Enabled = false;
    }
}
