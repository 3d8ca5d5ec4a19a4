using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The goal is a grid of zones, and a hit also clears the neighbouring ones.</summary>
internal sealed class TargetShootCareer4 : ShotSeries
{
    private const int Columns = 4, Live = 1, Out = 2;

    private PratciseCheckpoint[] _zones = [];

    protected override float Shortest => 2.5f;
    protected override bool IsCleared => !_zones.Any(zone => zone.IntData == Live);

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _zones = Ground.Zones("checkpoints");
    }

    public override bool? Wants(GameObject thing, bool isSolid) => thing.Get<PratciseCheckpoint>() is { IntData: Live } ? true : base.Wants(thing, isSolid);

    protected override void StandUp(bool first)
    {
        if (!first) return;
        foreach (var zone in _zones)
        {
            zone.IntData = Live;
            zone.WhiteColors();
        }
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || !IsBall(soccerPlayer) || checkpoint.IntData != Live) return;
        int hit = Array.IndexOf(_zones, checkpoint);
        for (int i = 0; i < _zones.Length; i++)
        {
            if (_zones[i].IntData != Live || Math.Abs(i % Columns - hit % Columns) + Math.Abs(i / Columns - hit / Columns) > 1) continue;
            _zones[i].IntData = Out;
            _zones[i].GreenColors(false);
        }
        Hit(checkpoint.Object.WorldPosition, 1);
        if (IsCleared) Success();
    }
}
