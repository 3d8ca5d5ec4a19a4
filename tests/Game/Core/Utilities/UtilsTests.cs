/*
 * Checks the helpers for clocks, simulated matches, breaks between ads and weighted draws. Where
 * chance is involved, the host gets a fixed seed, so a run can be repeated, and the average of
 * many draws is compared with the expected one. The ad test sets the time through SavedGame
 * instead of waiting.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class UtilsTests
{
    /// <summary>
    /// Fractions are cut off, so 59.9 does not become a minute. 6000 seconds would be 100:00 and
    /// are held at 99:59, in the numbers as well as in the text.
    /// </summary>
    [Theory]
    [InlineData(59.9f, 0, 59, "00:59")]
    [InlineData(5999, 99, 59, "99:59")]
    [InlineData(6000, 99, 59, "99:59")]
    public void Clocks_end_at_99_59(float time, int minutes, int seconds, string text) =>
        Assert.Equal((text, minutes, seconds), (Utils.FormatTime(time, out int m, out int s), m, s));

    [Theory]
    [InlineData(75, 75, 75, 8, 24)]
    [InlineData(0, 100, 0, 14, 24)]     // midfield against a weak defence: the maximum number of chances
    [InlineData(0, 0, 100, 2, 4)]
    public void A_simulated_match_follows_the_ratings(int attack, int midfield, int defenceOfOther, int chances, int percent)
    {
        using var host = new Host(new HostOptions { Seed = 4 });
        // The simulation needs only the ratings, so the jerseys may stay null.
        static TeamDefinition Team(int id, TeamAttributes stats) => new() { ID = id, HomeJersey = null!, AwayJersey = null!, Stats = stats };
        Database.All = new()
        {
            Teams = new() { Teams = [Team(1, new() { Attack = attack, Midfield = midfield }), Team(2, new() { Defense = defenceOfOther })] },
        };
        const int games = 20000;
        int goals = 0, most = 0;
        for (int i = 0; i < games; i++)
        {
            Assert.True(Utils.AutoPlayGame(1, 2, out int score, out _));
            goals += score;
            most = Math.Max(most, score);
        }
        // In the first row, 8 chances at 24 percent make 1.92 goals per match. Over 20000 matches
        // the average strays by about 0.01, well within 0.03.
        Assert.Equal(chances * percent / 100f, goals / (float)games, 0.03f);
        Assert.True(most <= chances);
        // There is no team 3, which is reported by the result and not by an exception.
        Assert.False(Utils.AutoPlayGame(1, 3, out _, out _));
    }

    [Fact]
    public void A_break_does_not_wait_until_a_clock_that_was_set_back_has_caught_up()
    {
        using var saved = new SavedGame();
        using var host = saved.Start();
        Utils.HandleAdShowResult();
        saved.Now = saved.Now.AddDays(-1);
        // The time of the ad now lies a day ahead. The answer is 0, not a negative number, and
        // counting starts afresh from the earlier clock, as the last line shows.
        Assert.Equal(0, Utils.SecondsSince(Core.LastAdTimeKey));
        saved.Now = saved.Now.AddSeconds(Core.AdTimeout + 1);
        Assert.Equal(Core.AdTimeout + 1, Utils.SecondsSince(Core.LastAdTimeKey));
    }

    [Fact]
    public void A_roulette_draws_by_weight_and_skips_an_excluded_item()
    {
        using var host = new Host(new HostOptions { Seed = 4 });
        var roulette = new RouletteRandom(defaultValue: -1);
        // Without candidates, the default value is drawn.
        Assert.Equal(-1, roulette.GetRandomItem());
        Round(roulette, (1, 30), (2, 10), (3, 0));
        var drawn = Enumerable.Range(0, 4000).Select(_ => roulette.GetRandomItem()).CountBy(id => id).ToDictionary();
        // 30 of 40 parts of 4000 draws are 3000. The usual deviation is about 27, so 150 leaves
        // ample room.
        Assert.Equal(3000, drawn[1], 150f);
        Assert.False(drawn.ContainsKey(3));
        Assert.DoesNotContain(1, Enumerable.Range(0, 200).Select(_ => roulette.GetRandomItem(exceptFor: 1)));

        // A reduced weight survives a new round.
        roulette.ApplyOffset(2);
        roulette.ApplyOffset(2);
        Round(roulette, (1, 30), (2, 10));
        Assert.DoesNotContain(2, Enumerable.Range(0, 200).Select(_ => roulette.GetRandomItem()));
        // Item 2 no longer stands a chance against item 1, but it is still drawn when nothing else
        // is left.
        Assert.Equal(2, roulette.GetRandomItem(exceptFor: 1));

        static void Round(RouletteRandom roulette, params (int Id, int Chance)[] candidates)
        {
            // AfterClear comes last, once the new candidates are in, and not directly after Clear.
            roulette.Clear();
            foreach (var (id, chance) in candidates) roulette.AddItem(id, chance);
            roulette.AfterClear();
        }
    }
}
