using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Tests.Game.Levels;

public class DuelTests
{
    private const int Duel = 14;

    [Fact]
    public void Whoever_has_come_past_the_opponent_is_caught_up_with()
    {
        using var run = new LevelRun(Duel);
        var (me, opponent) = Carry(run, behind: 3);
        run.Host.Input.ReportKey(Key.D, true);
        string t = "";
        run.Pass(() => { if (run.Host.Clock.Frame % 8 == 0) t += FormattableString.Invariant($"\n{me.Position.X:0.0} {me.Position.Z:0.0} {me.HasBall} {me.Controller!.RealAvgSpeed:0} he {opponent.Position.X:0.0} {opponent.Position.Z:0.0} {opponent.State} {opponent.Controller!.RealAvgSpeed:0.0} {opponent.Controller.IsSprinting}"); return !me.HasBall; });
        Assert.Fail($"{t}{me.Position} {opponent.Position} {opponent.State} {LevelRun.Data.IsDecided}");
    }

    [Fact]
    public void Trick_after_trick_does_not_keep_the_ball()
    {
        using var run = new LevelRun(Duel);
        var (me, _) = Carry(run, behind: -8);
        run.Pass(() =>
        {
            run.Host.Input.ReportKey(Key.L, run.Host.Clock.Frame % 8 < 4);
            return !me.HasBall;
        });
    }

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
