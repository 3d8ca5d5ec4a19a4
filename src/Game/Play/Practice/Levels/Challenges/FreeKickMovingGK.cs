/*
 * Adds a dummy that slides along Z around the place where it stands, and scatters it anew after
 * the base class has set up each attempt.
 */
namespace Vantrel.Kickvale;

/// <summary>A dummy slides from post to post.</summary>
internal sealed class FreeKickMovingGK : FreeKickChallenge
{
    private const float Reach = 9.5f, Speed = 10;

    private BouncingMover _keeper = null!;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        var dummy = Ground.One("gkPanak");
        _keeper = dummy.Add(new BouncingMover { Middle = dummy.Position, Reach = new(0, 0, Reach), Speed = Speed });
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        _keeper.Scatter();
    }
}
