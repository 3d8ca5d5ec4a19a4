using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Three quests a day. A claim is saved before it is shown, so nothing is lost if the player leaves halfway.</summary>
internal sealed class DailyQuestsUI : MenuPage
{
    /// <summary>The most the clock can show.</summary>
    private const int LongestDay = 86399;
    private readonly QuestsView _view;
    private int _shownSeconds;
    private bool _isPlaying;

    public DailyQuestsUI() : this(new QuestsView()) { }

    private DailyQuestsUI(QuestsView view) : base(view) => _view = view;

    public override MenuContext Context => MenuContext.DailyQuests;
    public override Text Title => Loc.Get("menu_dailyquests");
    public override Accent Accent => Accent.Daily;
    public override (string, string)? Hint => ("info_dailyquests", Core.MainMenuTutorialDailyQuests);

    private static DailyQuestsProgress Progress => ProgressManager.Instance.Get<DailyQuestsProgress>();

    /// <summary>Number of quests to claim.</summary>
    public static string News() =>
        Progress.Save?.AvailableQuests.Count(quest => quest is { Completed: true, Claimed: false }) is > 0 and var waiting ? $"{waiting}" : "";

    public override void Show()
    {
        base.Show();
        if (Progress.Save == null) Progress.LoadOrCreate();
        _shownSeconds = -1;
        OnFrame();
        Refresh();
    }

    protected override void OnFrame()
    {
        // A quest is still paid twice if the day ends while its clip is playing.
        if (IsHidden || _isPlaying) return;
        if (StartDay()) Refresh();
        if (Progress.KitOfYesterday is { } kit)
        {
            Progress.KitOfYesterday = null;
            ShowKit(kit, static () => { });
        }
        int seconds = Math.Min((int)Progress.Timeout.Left.TotalSeconds, LongestDay);
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        _view.Timer.Text = Loc.Fill(Loc.Get("quest_new_in"), $"{TimeSpan.FromSeconds(seconds):hh\\:mm\\:ss}");
    }

    /// <summary>
    /// Draws new quests if the day of the last ones is over. Yesterday's finished ones are paid. The menu also calls this, because quests
    /// count before the player has seen them.
    /// </summary>
    public static bool StartDay()
    {
        if (Progress.Save == null) return false;
        if (!Progress.Timeout.ValidTimeSpan(out var left)) Progress.SaveProgress();
        if (left > TimeSpan.Zero) return false;
        int coins = MainMenu.GetCoins();
        Progress.CreateQuests();
        // If the bar is not shown yet, it counts them when it appears.
        if (MainMenu.Instance is { TopLeftMenu: { Bar.IsShown: true } bar }) bar.UpdateCurrency(MainMenu.GetCoins() - coins);
        else GameInfo.Instance.CoinsToAdd += MainMenu.GetCoins() - coins;
        return true;
    }

    private static void ShowKit(CosmeticDefinition kit, Action done)
    {
        var popup = new KitWonPopup(kit);
        popup.Go.Clicked = () => popup.Close(done);
        popup.OpenOnce(popup.Go);
    }

    // ---- Display -----------------------------------------------------------------------------------------------------

    /// <param name="given">The gift that the last claim completed.</param>
    private void Refresh(DailyQuestRewardProgressItem? given = null)
    {
        var save = Progress.Save!;
        var rewards = save.AllRewards.ToList();
        int at = rewards.FindIndex(reward => given != null ? reward == given : !reward.Claimed);
        var track = new RewardTrack([.. Gifts()], at < 0 ? rewards.Count : at,
            at < 0 ? 0 : given != null ? given.MaxProgress - 1 : rewards[at].CurrentProgress);
        track.Gave.Add(gift => Give(track, gift, given!));
        _view.Show(track, save.Progress.OrderBy(quest => quest.Key).Select(quest => Row(quest.Value)));
        if (given != null) track.Pay();
    }

    private static IEnumerable<RewardTrack.Gift> Gifts() => Database.DailyQuests.AllRewards.Zip(DailyQuestsProgress.GiftCoins(),
        static (reward, coins) => new RewardTrack.Gift(reward.Quests,
            reward.Type == DailyQuestRewardType.Kit ? Database.Shop.GetKitById(reward.KitId)?.Kit?.Kit : null, coins));

    private QuestRow Row(DailyQuestProgressItem item)
    {
        var quest = Database.DailyQuests.GetQuestDefinition(item.Id, activeOnly: false)!;
        return new(quest.Icon, quest.Title, QuestTexts.Description(quest, item), QuestTexts.Progress(item),
            item.Completed ? 1 : Math.Min(0.99f, (float)item.CurrentProgress / Math.Max(1, item.MaxProgress)), DailyQuestsProgress.PriceOf(item),
            item.Claimed,
            () => Claim(item, 1), Host.Current.Services.Videos.IsReady(VideoKind.Rewarded) ? () => ClaimTwice(item) : null)
        { Grow = 1 };
    }

    // ---- Claiming ----------------------------------------------------------------------------------------------------

    private void ClaimTwice(DailyQuestProgressItem item)
    {
        if (_isPlaying || !MainMenu.IsFree(out _)) return;
        _isPlaying = Host.Current.Services.Videos.Show(VideoKind.Rewarded, end =>
        {
            _isPlaying = false;
            if (end != VideoEnd.Failed) Utils.HandleAdShowResult();
            if (end == VideoEnd.Watched) Claim(item, 2);
        });
    }

    private void Claim(DailyQuestProgressItem item, int times)
    {
        if (!item.Completed || item.Claimed || !MainMenu.IsFree(out var menu)) return;
        var given = Progress.Claim(item, times);
        menu.TopLeftMenu.UpdateCurrency(DailyQuestsProgress.PriceOf(item) * times);
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.AchievementClaim);
        menu.UpdateMarks();
        Refresh(given);
    }

    /// <summary>Opens the gift: counts up its coins or presents its shirt.</summary>
    private void Give(RewardTrack track, RewardTrack.Gift gift, DailyQuestRewardProgressItem reward)
    {
        if (gift.Coins > 0) MainMenu.Instance?.TopLeftMenu.UpdateCurrency(gift.Coins);
        if (gift.Shirt == null || IsHidden || Database.Shop.GetKitById(reward.KitId) is not { } kit) return;
        track.Waits = true;
        ShowKit(kit, () => track.Waits = false);
    }
}
