using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// How the team attacks this time.
public sealed partial class AiTestTeam
{
    // How many seconds a computer team passes the ball around after its kick-off. All opponents are in position then, so an attack would fail.
    private const float LeastKickOffCalm = 2.5f, MostKickOffCalm = 5;

    // How far past the middle a winger has to be for the others to run into the area, how far from the goal line they meet his cross, and how far from the middle.
    private const float PastMiddle = 12, NearPost = 16, FarPost = 18, BesideMiddle = 8, EdgeOfArea = 36;
    /// <summary>How far ahead of the ball they are on their way into the area, so that they still run when the cross comes.</summary>
    internal const float AheadOfBall = 12;

    /// <summary>
    /// Replaces MostAppeal for some seconds after a kick-off or goal kick. Everyone stands in the same places then, so the same passes would follow each time.
    /// </summary>
    private const int OpeningAppeal = 120;
    private const float Opening = 6;

    private float _calmUntil, _opensUntil;

    private bool _kickedOff;

    /// <summary>Whether the user's opponents have just kicked off and still have the ball.</summary>
    internal bool IsOpening => _kickedOff && HasJustBegun;

    /// <summary>Whether the user's opponents are still in the first seconds after a kick-off or their own goal kick.</summary>
    internal bool HasJustBegun => Time.Now < _opensUntil;

    /// <summary>Whether the team passes the ball from one free player to the next without hurry.</summary>
    public bool IsCalm => HasBall && Time.Now < _calmUntil;

    /// <summary>How many opponents have to be between the ball and their goal for the team to take its time. With fewer, it counter-attacks.</summary>
    private const int Settled = 7;

    /// <summary>
    /// How much the team has to risk because it isn't ahead and has little time left, from 0 to 1. The higher it is, the fewer players stay behind, and the sooner the one
    /// on the ball plays it forward or shoots.
    /// </summary>
    internal float Urgency => Scene.UrgencyOf(_team);
    internal bool MustScore => Urgency > 0;

    /// <summary>Whether the team has had the ball in the opponents' half since it won it.</summary>
    internal bool HasCrossedMiddle { get; private set; }

    private void NoticeMiddle()
    {
        if (!HasBall || Ball?.Owner is { Type: FieldObjectType.Goalkeeper }) HasCrossedMiddle = false;
        else if (Ball?.Owner is AiTestPlayer carrier) HasCrossedMiddle |= carrier.Up(carrier.Position) > 0;
    }

    /// <summary>For how many seconds a team that leads shortly before the end passes the ball around.</summary>
    private const float LeastCalmInLead = 3, MostCalmInLead = 9;
    /// <summary>How much the opponents have to hurry for that.</summary>
    private const float NearEnd = 0.55f;

    /// <summary>The user decides for himself when to hurry, and then needs team-mates who come along.</summary>
    private float DrawCalm()
    {
        if (_team.IsPlayerControlled || MustScore) return 0;
        float lasts = Others is { Urgency: > NearEnd } ? Chance.Range(LeastCalmInLead, MostCalmInLead) : Chance.Value < Skill.CalmShare ? Chance.Range(0, Skill.MostCalm) : 0;
        return IsDefenceOpen ? 0 : Time.Now + lasts;
    }

    private bool IsDefenceOpen =>
        Ball?.Holder is { } holder && Others is { } others && others.CountWithin(MathF.Abs(others.BrankaPosition.X - holder.Position.X), others.BrankaPosition) < Settled;

    private void BeginAfterKickOff()
    {
        DrawOpening();
        if (HasBall && !_team.IsPlayerControlled) _calmUntil = Time.Now + Math.Min(Skill.MostCalm, Chance.Range(LeastKickOffCalm, MostKickOffCalm));
    }

    /// <summary>After how many goals that came from a wing the opponents expect the next one from there.</summary>
    private const int SameGoals = 2;

    private AttackWay _way = AttackWay.All[0];
    private bool _comesFromWing;
    private int _goalsFromWing;

    /// <summary>Whether this player keeps the ball on the wing, although a team-mate in front of the goal might be free.</summary>
    internal bool CutsInside(SoccerPlayer carrier) => _way.CutsInside && IsOnWing(carrier);

    private void CountGoal()
    {
        if (Scene.LockedByKickoff && !IsAttacking && _comesFromWing) _goalsFromWing++;
    }

    /// <summary>Chooses a new way to attack, whenever the team wins the ball or has it back in defence.</summary>
    /// <param name="z">Where the attack begins.</param>
    private void BeginAttack(float z)
    {
        _comesFromWing = false;
        do _way = AttackWay.All[Chance.Range(0, AttackWay.All.Length)];
        while (_goalsFromWing >= SameGoals && !_way.CutsInside);
        int side = z < 0 == Chance.Value < BallSide ? -1 : 1;
        foreach (var mind in _players)
        {
            var player = mind.ParentPlayerAi;
            bool isCenter = player.SideType == TeamPositionSide.Center;
            if (player.Type == FieldObjectType.Goalkeeper || (isCenter && player.PositionType == TeamPositionType.Defender)) continue;
            var spot = _way.SpotOf(player.PositionType, player.OffenseFormationPosition.Z * side > 0, isCenter);
            player.AttackSpot = new(IsLeft ? spot.X : -spot.X, player.OffenseFormationPosition.Y, spot.Y * side);
        }
    }

    /// <summary>Makes some team-mates slightly more attractive, so that a player doesn't always choose the same one.</summary>
    internal void LookAround()
    {
        int most = HasJustBegun ? OpeningAppeal : MostAppeal;
        foreach (var mind in _players) mind.ParentPlayerAi.Appeal = Chance.Range(0, most + 1);
    }

    /// <summary>
    /// While a team-mate attacks down a wing, the player closest to the goal on that side runs to the near post, another one to the far post, and a
    /// third one waits at the edge of the area for a ball back.
    /// </summary>
    private void RunForCross()
    {
        foreach (var mind in _players) mind.ParentPlayerAi.CrossSpot = null;
        float ahead = IsLeft ? 1 : -1;
        if (!HasBall || IsCalm || Ball is not { } ball || ball.Holder is not AiTestPlayer winger || winger.ParentTeam != _team) return;
        if (!IsOnWing(winger))
        {
            RunIntoArea(winger);
            return;
        }
        if (winger.Position.X * ahead < PastMiddle) return;
        AiTestPlayer? first = null, second = null, third = null;
        foreach (var mind in _players)
        {
            var mate = mind.ParentPlayerAi;
            if (mate == winger || mate.PositionType is not (TeamPositionType.Attacker or TeamPositionType.Midfielder)) continue;
            if (IsCloser(mate, first)) (first, second, third) = (mate, first, second);
            else if (IsCloser(mate, second)) (second, third) = (mate, second);
            else if (IsCloser(mate, third)) third = mate;
        }
        float side = MathF.Sign(winger.Position.Z), foremost = Math.Max(ball.Position.X * ahead + AheadOfBall, PitchSize.GoalLine - EdgeOfArea);
        if (first != null && second != null && first.Position.Z * side < second.Position.Z * side) (first, second) = (second, first);
        RunTo(first, NearPost, BesideMiddle);
        RunTo(second, FarPost, -BesideMiddle);
        RunTo(third, EdgeOfArea, 0);

        bool IsCloser(AiTestPlayer mate, AiTestPlayer? other) =>
            other == null || GroundDistance(Others!.BrankaPosition, mate.Position) < GroundDistance(Others.BrankaPosition, other.Position);

        void RunTo(AiTestPlayer? mate, float fromLine, float aside)
        {
            if (mate != null) mate.CrossSpot = new(Math.Min(PitchSize.GoalLine - fromLine, foremost) * ahead, 0, aside * side);
        }
    }

    /// <summary>How far from the middle he stays at most.</summary>
    private const float InsideArea = 18;

    private AiTestPlayer? _runner;

    /// <summary>
    /// While the user has the ball in the middle, not far from the goal, the foremost team-mate runs into the penalty area. Otherwise, they would all wait level with the
    /// last defender.
    /// </summary>
    private void RunIntoArea(AiTestPlayer user)
    {
        if (!user.IsPlayerControlled || user.Up(user.Position) < PitchSize.LastThird) return;
        _runner = (AiTestPlayer?)_team.Least((Goal: Others!.BrankaPosition, Former: _runner), static (to, player) =>
            player is AiTestPlayer { HasBall: false, PositionType: TeamPositionType.Attacker or TeamPositionType.Midfielder }
                ? GroundDistance(player.Position, to.Goal) - (player == to.Former ? TakesOverBy : 0)
                : float.PositiveInfinity);
        if (_runner is not { } runner) return;
        float up = Math.Min(PitchSize.GoalLine - NearPost, Math.Max(user.Up(user.Position) + AheadOfBall, PitchSize.GoalLine - EdgeOfArea));
        runner.CrossSpot = new(IsLeft ? up : -up, 0, Math.Clamp(runner.DefaultFormationPosition.Z, -InsideArea, InsideArea));
    }
}
