/*
 * Scores hits on a row of targets over several shots. _hit remembers which were struck: StandUp
 * hides them, UpdateProgress refuses to count them twice, HasLocalRefDistance leaves them out, and
 * the series is cleared once it holds as many as there are targets.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Dummies or targets at different distances: the farther, the more points. Whoever was hit is gone.</summary>
public sealed class PanakShootingCareer : ShotSeries
{
    private const float FirstPlace = 25, Between = 7.5f, Wider = 2.5f;
    private const int Worth = 250;

    private readonly HashSet<PratciseCheckpoint> _hit = [];
    private PratciseCheckpoint[] _targets = [];

    protected override bool IsCleared => _hit.Count == _targets.Length;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _targets = Ground.Zones("panaci");
    }

    protected override void StandUp(bool first)
    {
        if (first) _hit.Clear();
        var ball = Ground.One("ballPosition").WorldPosition;
        for (int i = 0; i < _targets.Length; i++)
        {
            var thing = _targets[i].Object;
            thing.Active = !_hit.Contains(_targets[i]);
            if (Ground.Value("wanders") == 0) continue;
            float wide = Wider * (i + 1);
            // The third target (i = 2) stands 25 + 15 = 40 units ahead, up to 7.5 to either side.
            thing.WorldPosition = new(ball.X + FirstPlace + Between * i, 0, Chance.Range(-wide, wide));
            thing.Angles = new(0, Geometry.YawOf(ball - thing.WorldPosition), 0);
        }
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        // Add comes last, so a contact turned down by an earlier check doesn't mark the target as
        // hit.
        if (IsDecided || !IsShot || !IsBall(soccerPlayer) || checkpoint.IntData < 1 || !_hit.Add(checkpoint)) return;
        Hit(checkpoint.Object.WorldPosition + new Vector3(0, 3, 0), Worth * checkpoint.IntData);
        Sparkle.Burst(checkpoint.Object.WorldPosition + new Vector3(0, 3, 0), Palette.Success);
    }

    public override bool HasLocalRefDistance(Vector3 ballPos, out float refDistance)
    {
        // With no target left, the default 0 is the maximum, so the method returns false.
        refDistance = _targets.Except(_hit).Select(target => Vector3.DistanceSquared(ballPos, target.Object.WorldPosition)).DefaultIfEmpty().Max();
        return refDistance > 0;
    }
}
