using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Ten dummies or skittles in a triangle, in a different place each time.</summary>
internal sealed class BowlingCareer : Knockdown
{
    private const float Aside = 3, Harmless = 0.4f;

    private Vector3 _middle;

    protected override float Mass => 1;
    protected override float Longest => Ground.Value("longest", 3);
    /// <summary>Those that have fallen can roll for a while; they only matter while they could still knock over another one.</summary>
    protected override bool Stirs =>
        Targets.Any(static target => !target.IsMarked && target.IsMoving())
        || (Targets.Any(static target => !target.IsMarked) && Targets.Any(static target => target.IsMarked && target.Speed > Harmless));

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _middle = Ground.One("patternParent").WorldPosition;
    }

    protected override Vector3 DrawPlace()
    {
        float deep = Ground.Value("deep");
        return _middle + new Vector3(Chance.Range(-deep, deep), 0, Chance.Range(-Aside, Aside));
    }

    protected override void StandUp(bool first)
    {
        base.StandUp(first);
        foreach (var target in Targets.Where(target => !target.IsMarked)) PracticeProps.Paint(target.Object, isStruck: false);
    }

    public override void UpdateObject(GameObject obj) => PracticeProps.Paint(obj, isStruck: true);

    public override void UpdateCounter(Vector3 position) => Hit(position, (int)Ground.Value("points", 10));
}
