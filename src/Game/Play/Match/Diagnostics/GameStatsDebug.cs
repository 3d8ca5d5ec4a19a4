/*
 * Copies the statistics of both teams into pairs of labels in each frame, possession as
 * percentages and the rest as counts. The statistics are fetched once, on start; if there are none
 * then, the labels keep their text.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Statistics of the current match, home and away.</summary>
internal sealed class GameStatsDebug : Component
{
    private GameStats? _stats;

    public required (Label Home, Label Away) Possession { get; init; }
    public required (Label Home, Label Away) Shots { get; init; }
    public required (Label Home, Label Away) ShotsTarget { get; init; }
    public required (Label Home, Label Away) Passes { get; init; }

    protected override void OnStart() => _stats = GameStats.Instance;

    protected override void OnFrame()
    {
        if (_stats == null) return;
        GameTeamStats home = _stats.Stats(TeamSide.Home), away = _stats.Stats(TeamSide.Away);
        float all = home.GetPossessionTotal + away.GetPossessionTotal;
        Write(Possession, Share(home.GetPossessionTotal, all), Share(away.GetPossessionTotal, all));
        Write(Shots, home.GetShotsTotal, away.GetShotsTotal);
        Write(ShotsTarget, home.GetShotsOnTargetTotal, away.GetShotsOnTargetTotal);
        Write(Passes, home.GetPassesCompleted, away.GetPassesCompleted);
    }

    /// <summary>
    /// Rounding halves to even keeps the two shares at 100 together: 30 and 50 of 80 are 37.5 and
    /// 62.5, which become 38 and 62, not 38 and 63. Before anyone has had the ball the total is 0,
    /// and so is the share.
    /// </summary>
    internal static int Share(float time, float all) => all > 0 ? (int)MathF.Round(time * 100 / all, MidpointRounding.ToEven) : 0;

    private static void Write((Label Home, Label Away) labels, int home, int away)
    {
        labels.Home.Text = RegionUI.TextOf(home);
        labels.Away.Text = RegionUI.TextOf(away);
    }
}
