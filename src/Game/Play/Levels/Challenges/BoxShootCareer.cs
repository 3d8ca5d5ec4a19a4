/*
 * Adds a glowing crate and a blast to Knockdown. StandUp picks the glowing crate among the
 * unmarked ones for the new attempt, Judge watches how close the ball comes to a crate, and Burst
 * pushes them all once. UpdateCounter then scores with a factor that StandUp sets back to 1.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>A wall of crates that the ball blows apart; the glowing one takes them all. Two dummies open and close before it.</summary>
public sealed class BoxShootCareer : Knockdown
{
    private const float Touch = 2.2f, Near = 3.6f, Far = 15, Blast = 1, Strong = 8, GlowSize = 2.3f, InFront = 1.2f, Upwards = 2, DummySpeed = 5, DummyMiddle = 5.75f, DummyReach = 4.25f;
    private const int Worth = 10, MostTimes = 8;

    private GameObject _glow = null!;
    private Target _special = null!;
    private bool _hasBurst;
    private int _times;

    protected override float Mass => 3;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _glow = Tree.Place(PracticeProps.Panel(GlowSize, GlowSize, PracticeProps.Green, ZoneLook.Target), Ground.Root);
        foreach (var dummy in Ground.All("panaksTr"))
        {
            // CopySign keeps each dummy on its own side: one at Z -2 gets the middle -5.75 and
            // swings between -10 and -1.5, so the two never cross.
            var middle = dummy.Position with { Z = MathF.CopySign(DummyMiddle, dummy.Position.Z) };
            dummy.Add(new BouncingMover { Middle = middle, Reach = new(0, 0, DummyReach), Speed = DummySpeed });
        }
    }

    protected override void StandUp(bool first)
    {
        base.StandUp(first);
        (_hasBurst, _times) = (false, 1);
        _special = Chance.Pick(Targets.Where(target => !target.IsMarked).ToArray());
        // The base has stood the crates up by now, so the glow can be placed by where its crate
        // is.
        _glow.WorldPosition = _special.Object.WorldPosition - new Vector3(InFront, 0, 0);
        _glow.Active = true;
    }

    protected override void Judge()
    {
        // The nearest unmarked crate counts as struck within 2.2. If none is left, MinBy gives
        // null and nothing bursts.
        if (IsShot && !_hasBurst && Targets.Where(target => !target.IsMarked).MinBy(Away) is { } struck && Away(struck) < Touch) Burst(struck);
        base.Judge();
    }

    private static float Away(Target target) => Vector3.Distance(target.Object.WorldPosition, Ball.Position);

    private void Burst(Target struck)
    {
        _hasBurst = true;
        _glow.Active = false;
        bool all = struck == _special;
        var centre = all ? struck.Object.WorldPosition - Vector3.UnitX : Ball.Position;
        // The push grows with the ball's speed: at 20 it is 20 within 3.6 of the ball, or 160
        // within 15 if the glowing crate was struck.
        foreach (var target in Targets) target.Object.Need<Body>().AddExplosion(centre, Ball.Speed * Blast * (all ? Strong : 1), all ? Far : Near, Upwards);
        if (all) Sparkle.Burst(centre, Palette.Energy);
    }

    /// <summary>Each further crate of a shot is worth twice as much.</summary>
    public override void UpdateCounter(Vector3 position)
    {
        Hit(position, Worth * _times);
        // Crates of one attempt bring 10, 20, 40, 80 and then 80 again, since the factor stops at
        // 8.
        _times = Math.Min(_times * 2, MostTimes);
    }
}
