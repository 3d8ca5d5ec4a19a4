namespace Vantrel.Kickvale;

/// <summary>Always from the same spot.</summary>
public sealed class TargetShootCareer2 : DriftingTargetKick
{
    protected override float Speed => 4;
}
