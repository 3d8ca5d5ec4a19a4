using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Mini goals, worth more points the farther away they are, with crates in the way. In a run for points all of them are there; otherwise,
/// one is open for each ball.
/// </summary>
internal sealed class MiniGoalsCareer : JudgedShots
{
    private const float FirstGoal = 30, Farther = 10, Deep = 5, CrateMass = 3;

    private GameObject[] _goals = [];
    private PratciseCheckpoint[] _mouths = [];
    private Target _crate = null!, _smallCrate = null!;
    private int _won;

    /// <summary>Makes swiped balls rise over the crate and drop in front of the goal.</summary>
    public override PlayRules Rules { get; } = PlayRules.Level with { WeakestSwipe = 0.1f };

    protected override PratciseCheckpoint[] Marks => _mouths;
    protected override bool IsCleared => false;
    private Vector3 Spot => Ground.One("ballPosition").WorldPosition;

    /// <summary>Goals count, not shots.</summary>
    public override float GetReward() => ChallengeType == LevelChallengeType.Attempts ? _won : base.GetReward();

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Stadium.Instance!.Branka(FieldSide.Right).Object.Active = false;
        Ball.Movement.SetShotHeightLerpValues(6, 8);
        Ball.Movement.SetShotAnglePowerMod(0.8f);
        (_goals, _mouths) = (Ground.All("brankaTr"), Ground.Zones("checkpoints"));
        (_crate, _smallCrate) = (Target.Of(Ground.One("krabica"), CrateMass), Target.Of(Ground.One("smallKrabica"), CrateMass));
    }

    protected override void StandUp(bool first)
    {
        base.StandUp(first);
        if (first) _won = 0;
        PlaceGoals();
        if (IsScore)
        {
            Guard(_goals[2], _crate, 0.3f);
            Guard(_goals[1], _smallCrate, 0.6f);
        }
        else
        {
            int open = Chance.Range(0, _goals.Length);
            for (int i = 0; i < _goals.Length; i++) _goals[i].Active = i == open;
            // The farther the goal, the larger the crate.
            (_crate.Object.Active, _smallCrate.Object.Active) = (open >= 2, open < 2);
            Guard(_goals[open], open >= 2 ? _crate : _smallCrate, 0.4f);
        }
        foreach (var mouth in _mouths)
        {
            mouth.ShowsText = IsScore;
            mouth.GreenColors(false);
        }
    }

    /// <summary>The goals alternate between left and right. For every other ball, the last one is in the middle.</summary>
    private void PlaceGoals()
    {
        float aside = Chance.Range(10f, 15) * (Chance.Range(0, 2) == 0 ? 1 : -1);
        for (int i = 0; i < _goals.Length; i++)
        {
            if (IsScore && i == _goals.Length - 1 && Shots is 2 or 4) aside = Chance.Range(-5f, 5);
            _goals[i].WorldPosition = Spot + new Vector3(FirstGoal + Farther * i + Chance.Range(0, Deep), 0, aside);
            _goals[i].Angles = new(0, Geometry.YawOf(Spot - _goals[i].WorldPosition), 0);
            aside = MathF.CopySign(Chance.Range(5f, 10), -aside);
        }
    }

    /// <summary>Puts a crate in the way of a goal.</summary>
    private void Guard(GameObject goal, Target crate, float share) =>
        crate.SetDefaultPos(Vector3.Lerp(Spot, goal.WorldPosition, share) with { Y = crate.Object.Need<Engine.Physics.BoxCollider>().Size.Y / 2 },
            goal.WorldRotation);

    protected override void Strike(PratciseCheckpoint target)
    {
        _won++;
        if (ChallengeType != LevelChallengeType.Time) target.PlayParticles();
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        if (won) return;
        foreach (var mouth in _mouths) mouth.RedColors();
    }

    public override bool HasLocalRefDistance(Vector3 ballPos, out float refDistance)
    {
        refDistance = _goals.Where(goal => goal.Active).Max(goal => Vector3.DistanceSquared(ballPos, goal.WorldPosition with { Y = 0 }));
        return refDistance > 0;
    }
}
