using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>
/// A wall of crates that the ball blows apart, rebuilt for each shot. One of them glows: if it is struck first, it charges up and takes all
/// the others with it. Two dummies open and close the way to the wall.
/// </summary>
internal sealed class BoxShootCareer : Knockdown
{
    private const float Near = 3.6f, Blast = 1, Far = 15, Strong = 110, Upwards = 2, DummySpeed = 3, DummyMiddle = 5.75f, DummyReach = 4.25f;
    private const int Worth = 10, MostTimes = 8, LowestRow = 5;

    private GlowingCrate _glow = null!;
    private BouncingMover[] _dummies = [];
    private bool _hasBurst, _hasBlown, _opens;
    private int _times, _fallen;

    protected override float Mass => 3;
    protected override bool IsRebuilt => true;
    protected override bool IsCleared => ChallengeType == LevelChallengeType.Time ? _fallen >= Targets.Length : base.IsCleared;
    protected override bool IsUndecided => _glow.IsCharging;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        foreach (var crate in Targets) crate.Struck.Add(contact => Strike(crate, contact));
        _glow = Tree.Place(new GameObject("glow"), Ground.Root).Add(new GlowingCrate());
        _dummies = [.. Ground.All("panaksTr").Select(dummy => dummy.Add(new BouncingMover
        {
            Middle = dummy.Position with { Z = MathF.CopySign(DummyMiddle, dummy.Position.Z) },
            Reach = new(0, 0, MathF.CopySign(DummyReach, dummy.Position.Z)),
            Speed = DummySpeed,
        }))];
    }

    protected override void StandUp(bool first)
    {
        base.StandUp(first);
        if (first) (_fallen, _hasBlown, _opens) = (0, false, false);
        (_hasBurst, _times, _opens) = (false, 1, !_opens);
        // Until the user has seen what it does, it is one that is easy to hit.
        _glow.Choose(Targets[Chance.Range(0, _hasBlown ? Targets.Length : LowestRow)]);
        foreach (var dummy in _dummies) dummy.Scatter(back: !_opens);
    }

    protected override void Judge()
    {
        if (_glow.IsCharging && _glow.Charge()) BlowUp();
        base.Judge();
    }

    /// <summary>Only the first crate the ball strikes explodes.</summary>
    private void Strike(Target crate, Contact contact)
    {
        if (IsDecided || !IsShot || _hasBurst) return;
        _hasBurst = true;
        if (crate == _glow.Crate) _glow.Strike();
        else Burst(contact.Point, contact.Speed * Blast, Near, isGreat: false);
    }

    private void BlowUp()
    {
        _hasBlown = true;
        var crate = _glow.Crate;
        crate.ForceUpdateCounter();
        // From behind, so that they fly towards the shooter.
        Burst(crate.Object.WorldPosition + Vector3.UnitX, Strong, Far, isGreat: true);
    }

    private void Burst(Vector3 centre, float impulse, float radius, bool isGreat)
    {
        foreach (var target in Targets) target.Object.Need<Body>().AddExplosion(centre, impulse, radius, Upwards);
        if (isGreat) Sparkle.Blast(centre, Palette.Energy);
        else Sparkle.Burst(centre, Palette.Energy);
        AudioManager.Instance?.PlaySoundOfType(SoundType.CrateBlast, isGreat ? 1 : 0);
    }

    /// <summary>Each further crate in a shot is worth twice as much as the one before.</summary>
    public override void UpdateCounter(Vector3 position)
    {
        _fallen++;
        Hit(position, Worth * _times);
        _times = Math.Min(_times * 2, MostTimes);
    }
}
