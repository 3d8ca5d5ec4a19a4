using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The player's experience level, the points within it, and the shield of the next one.</summary>
internal sealed class XpBar : Row
{
    private const float Wait = 1.3f, Length = 0.6f;

    /// <param name="xp">The player's total points.</param>
    /// <param name="before">His previous total; the bar grows from there, within the level he was in.</param>
    public XpBar(int xp, int before) : base("xp")
    {
        var levels = Database.Leveling;
        int level = levels.GetLevel(before), need = levels.GetLevelInfoByXp(before)?.XpNeeded ?? 0;
        int from = levels.GetCurrentLevelXp(before, up: false), to = xp == before ? from : levels.GetCurrentLevelXp(xp, up: true);
        bool isLast = need < 1;
        Spacing = Space.S;
        Across = Across.Center;
        Height = 96;
        var bar = new ProgressBar(isLast ? 1 : from / (float)need, Palette.Primary) { Height = 30 };
        var text = new Label(isLast ? $"{before} XP" : $"{from} / {need} XP") { Style = Lettering.Strong, Color = Palette.TextSoft, Align = TextAlign.Center };
        Children =
        [
            new LevelShield(level), new Column { Grow = 1, Spacing = Space.Xs, Spread = Spread.Center, Children = [text, bar] },
            new LevelShield(level + 1, 75) { Alpha = 0.6f, Active = !isLast },
        ];
        if (from == to || isLast) return;
        Add(new Playback(time =>
        {
            float share = Timing.Out(Playback.Share(time, Wait, Length));
            bar.Value = float.Lerp(from, to, share) / need;
            text.Text = $"{(share > 0.5f ? to : from)} / {need} XP";
        }, Wait + Length));
    }
}
