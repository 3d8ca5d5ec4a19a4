/*
 * Presents a rise in experience level as a timed sequence. Arrival pairs the test for unclaimed XP
 * with Show, which notes the old and new level, claims the XP, advances the level achievement and
 * adds up its coins. Only then does it present a panel built from those three numbers. In the
 * panel, one playback turns the shield from the old level to the new, and another brings in the
 * row made by Gains. They share no state and keep in step only through the time constants.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Presents a new experience level: the old shield turns into the new one, then what it unlocks appears.</summary>
internal sealed class LevelUp : Presentation
{
    /// <summary>
    /// The turn runs from 0.7 to 1.3 on the playback's clock and the gains start at 1.5, so they
    /// appear once the shield is at rest. A longer turn needs a later Unlock.
    /// </summary>
    private const float Turn = 0.7f, TurnTime = 0.6f, Unlock = 1.5f;

    private LevelUp(int from, int to, int coins) : base("levelup")
    {
        var shield = new LevelShield(from, 360) { Frame = Frame.Center(360, 360, 0, 60) };
        shield.Add(new Playback(time =>
        {
            float turn = Playback.Share(time, Turn, TurnTime);
            // The callback runs again and again during the turn, so the comparison with the level
            // already shown makes the number change and the sound happen once.
            if (turn > 0.5f && shield.Level != to)
            {
                shield.Level = to;
                AudioManager.Instance?.PlaySoundOfType(SoundType.LevelUpShield, 0);
            }
            // The shield is seen edge-on halfway through the turn, when the number changes.
            float lift = 1 + 0.16f * MathF.Sin(turn * MathF.PI);
            // The width follows the cosine: full at 0, none at 0.5, full again at 1. The absolute
            // value keeps the second half from being mirrored, and 0.04 keeps the width above
            // zero. At 0.5 the lift is 1.16, so the scale is about 0.046 by 1.16.
            shield.Scale = new(Math.Max(0.04f, MathF.Abs(MathF.Cos(turn * MathF.PI))) * lift, lift, 1);
        }, Turn + TurnTime));
        Children =
        [
            Light(Palette.Primary, 0.445f),
            new Canvas("words")
            {
                TallReference = MenuArea.Tall,
                Children =
                [
                    new Label(Loc.Get("levelup_title")) { Style = Lettering.Giant, Frame = Frame.Top(132, 96, Space.Margin), Align = TextAlign.Center },
                    new Canvas("shield") { Frame = Frame.Fill(), TakesPointer = false, Children = [shield] },
                    Fanfare.Confetti(Palette.Primary, Palette.Coins, Palette.Energy, SKColors.White),
                    new Canvas("gains")
                    {
                        Frame = Frame.Fill(), TakesPointer = false, Components = [new Effects { ScalePingPong = true, ScaleTo = 1.025f, ScaleSpeed = 0.03f }],
                        Children = [Gains(to, coins)],
                    },
                    Continue,
                ],
            },
        ];
    }

    /// <summary>The player has reached a level that has not been presented yet.</summary>
    public static MenuArrival Arrival { get; } = new(static () => Leveling.Instance is { HasUnclaimedXP: true } leveling
        && leveling.ClaimedLevel != leveling.CurrentLevel, Show);

    private static IEnumerator<Wait> Show(MainMenu menu)
    {
        var leveling = Leveling.Instance;
        // Both levels are read before ClaimXp, because the loop and the shield need the level from
        // before the claim.
        int from = leveling.ClaimedLevel, to = leveling.CurrentLevel;
        var achievements = ProgressManager.Instance.Get<AchievementProgress>();
        int coins = 0;
        // The block ends before the routine waits, so the grouping of progress changes isn't held
        // open while the panel is shown.
        using (ProgressManager.Instance.Together())
        {
            leveling.ClaimXp();
            // One step per level gained: from 3 to 5 it runs for 3 and 4, giving two updates and
            // the sum of two rewards.
            for (int level = from; level < to; level++)
            {
                // The reward is read before the update, which may move the achievement on to its
                // next stage.
                coins += AchievementStage.NextReward(Core.AchievementBasicsReachLevelId);
                achievements.UpdateAchievementProgress(Core.AchievementBasicsReachLevelId, isShown: true);
            }
        }
        yield return Wait.For(menu.Present(() => new LevelUp(from, to, coins)));
    }

    /// <summary>What the level unlocks, the coins it has earned, and the nearest trophy.</summary>
    private static Row Gains(int level, int coins)
    {
        var gains = new Row
        {
            Frame = Frame.Bottom(120, 207, Space.Margin),
            Spread = Spread.Center,
            Across = Across.Center,
            Spacing = Space.L,
            Alpha = 0,
            Children = [.. All()],
        };
        // The row starts invisible and grows from 0.85 to full size. Its share is complete at
        // 1.85, and the playback runs to 1.9 so that the end state is reached.
        gains.Add(new Playback(time =>
        {
            float appears = Playback.Share(time, Unlock, 0.35f);
            (gains.Alpha, gains.Scale) = (appears, new(0.85f + 0.15f * Timing.Spring(appears)));
        }, Unlock + 0.4f));
        return gains;

        // Yields up to three panels in a fixed order, leaving out those with nothing to show.
        IEnumerable<Panel> All()
        {
            if (Database.Leveling.GetLevelInfo(level) is { HasReward: true } info)
            {
                yield return Gain(new IconImage(Icon.Star, 60) { Color = Palette.Coins }, Loc.Get("levelup_unlocked"), Loc.Get(info.RewardKey));
            }
            if (coins > 0)
            {
                var sign = new Row { Spacing = Space.S, Across = Across.Center, Children = [new CoinImage(60), AchievementToast.Lock] };
                yield return Gain(sign, AchievementToast.Where, $"+{Loc.Number(coins)}");
            }
            // The pattern doesn't match null, so this panel is left out once every trophy is
            // claimed.
            if (CareerRewards.Next is var (trophy, levels))
            {
                // Next doesn't count the trophy's own node. With two unfinished levels before it
                // the steps are 3 and levels is 2; at 0 the trophy itself is next, and its title
                // becomes the main text.
                var (note, text) = levels == 0 ? (Loc.Get("career_8_long"), trophy.Title)
                    : (Loc.Fill(Loc.Get("levelup_trophy"), trophy.Title), Loc.Fill(Loc.Get("levelup_levels"), levels));
                yield return Gain(new Image(trophy.Picture) { Width = 87, Height = 87 }, note, text);
            }
        }
    }

    /// <summary>
    /// The note's label is active only if it has text, so a gain can be shown without a note.
    /// </summary>
    private static Panel Gain(RectTransform picture, Text note, Text text) => new()
    {
        Height = 120,
        Padding = new(Space.L, 0, Space.Xl, 0),
        Spread = Spread.Center,
        Children =
        [
            new Row
            {
                Spacing = Space.M, Across = Across.Center,
                Children =
                [
                    picture,
                    new Column
                    {
                        Spread = Spread.Center, Spacing = 3,
                        Children = [new Label(note) { Style = Lettering.Small, Color = Palette.TextSoft, Active = note.Length > 0 }, new Label(text) { Style = Lettering.Lead }],
                    },
                ],
            },
        ],
    };
}
