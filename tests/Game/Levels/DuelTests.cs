/*
 * Sets one attacker with the ball against one opponent and checks that neither running nor
 * constant tricks shake him off.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class DuelTests
{
    private const int Duel = 14;

    [Fact]
    public void A_player_who_has_passed_his_opponent_is_caught()
    {
        using var run = new LevelRun(Duel);
        var (me, opponent) = Carry(run, behind: 10);
        run.Host.Input.ReportKey(Key.D, true);
        run.Pass(() => Vector3.Distance(me.Position, opponent.Position) < 3);
        Assert.True(me.HasBall && me.Position.X < 25);
    }

    [Fact]
    public void Trick_after_trick_does_not_keep_the_ball()
    {
        using var run = new LevelRun(Duel);
        var (me, _) = Carry(run, behind: -8);
        run.Pass(() =>
        {
            // Down for four frames and up for four, so each eight frames bring a fresh press.
            run.Host.Input.ReportKey(Key.L, run.Host.Clock.Frame % 8 < 4);
            return !me.HasBall;
        });
    }

    /// <summary>
    /// A positive distance puts the opponent behind the carrier, a negative one in his way: with
    /// the carrier at X 1, 10 gives -9 and -8 gives 9.
    /// </summary>
    private static (SoccerPlayer Me, SoccerPlayer Opponent) Carry(LevelRun run, float behind)
    {
        var (me, opponent) = (LevelRun.Level.TeamA!.Players[0]!, LevelRun.Level.TeamB!.Players[0]!);
        me.Position = me.Position with { X = 1 };
        opponent.Position = me.Position with { X = me.Position.X - behind };
        me.GiveBall(Ball.Instance);
        run.Pass(30);
        return (me, opponent);
    }
}
