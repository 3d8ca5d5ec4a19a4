/*
 * Gives Knockdown a random place around patternParent and a fixed number of points for a hit, 10
 * unless the ground says otherwise.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Ten dummies or skittles in a triangle, somewhere else each time.</summary>
public sealed class BowlingCareer : Knockdown
{
    private const float Aside = 3;

    private Vector3 _middle;

    protected override float Mass => 1;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _middle = Ground.One("patternParent").WorldPosition;
    }

    protected override Vector3 DrawPlace()
    {
        float deep = Ground.Value("deep");
        // With deep at 4, X strays by up to 4 and Z by up to 3 either way; the height is kept.
        return _middle + new Vector3(Chance.Range(-deep, deep), 0, Chance.Range(-Aside, Aside));
    }

    public override void UpdateCounter(Vector3 position) => Hit(position, (int)Ground.Value("points", 10));
}
