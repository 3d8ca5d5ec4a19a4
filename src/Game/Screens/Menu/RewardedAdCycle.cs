using System.Globalization;
using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Free coins: each clip pays one step more than the previous one if it is watched within the hour. After the last step the ladder
/// pauses until that hour is over.
/// </summary>
internal sealed class RewardedAdCycle : Component
{
    public const string TimerKey = "rewardedAdCycleTimer", StageKey = "rewardedAdCycleStage";
    private static readonly int[] s_rewards = [100, 200, 300, 400, 500];

    private readonly CoinLadder _view;
    private readonly int[] _rewards;
    private readonly TimeSpan _length;
    private DateTimeOffset _end;
    private int _shownSeconds = -1;
    private bool _isPlaying;

    public RewardedAdCycle()
    {
        var remote = RemoteConfig.Instance;
        _rewards = [.. s_rewards.Take(Steps).Select((coins, i) => remote.GetInt($"adCycle_stage{i + 1}", coins))];
        _length = TimeSpan.TryParse(remote.GetString("adCycle_timer", ""), CultureInfo.InvariantCulture, out var length) ? length : TimeSpan.FromHours(1);
        _view = new(_rewards);
        _view.Watch.Clicked = BoostClicked;
        _view.Add(this);
    }

    private static int Steps => Math.Clamp(RemoteConfig.Instance.GetInt("adCycle_numOfStages", s_rewards.Length), 1, s_rewards.Length);
    private static DateTimeOffset SavedEnd => GameData.GetString(TimerKey, out string text) && long.TryParse(text, CultureInfo.InvariantCulture, out long time)
        && time > 0 && time < DateTime.MaxValue.ToFileTimeUtc() ? DateTimeOffset.FromFileTime(time) : Time.Utc;
    /// <summary>How long there are no clips after all of them have been watched; zero if there are some.</summary>
    public static TimeSpan Rest => GameData.GetInt(StageKey) >= Steps && SavedEnd - Time.Utc is var rest && rest > TimeSpan.Zero ? rest : default;

    public CoinLadder View => _view;
    /// <summary>Steps paid in this round.</summary>
    public int CurrentStage { get; private set; }

    /// <summary>Time also passes while the page is closed.</summary>
    public void Show()
    {
        CurrentStage = Math.Clamp(GameData.GetInt(StageKey), 0, _rewards.Length);
        _end = SavedEnd;
        _view.Paid = CurrentStage;
        _shownSeconds = -1;
        OnFrame();
    }

    protected override void OnFrame()
    {
        _view.IsLoading = !_isPlaying && !Host.Current.Services.Videos.IsReady(VideoKind.Rewarded);
        // A clip still pays the step it was started for if the hour ends while it is playing.
        if (_isPlaying) return;
        if (CurrentStage > 0 && _end - Time.Utc > _length)
        {
            // The clock was set back: the player waits for one round from now on, not until the old time returns.
            _end = Time.Utc + _length;
            Save();
        }
        double left = (_end - Time.Utc).TotalSeconds;
        if (CurrentStage > 0 && left <= 0) Reset();
        int seconds = CurrentStage == 0 ? 0 : (int)Math.Ceiling(left);
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        string time = $"{TimeSpan.FromSeconds(seconds):hh\\:mm\\:ss}";
        _view.Rest.Text = time;
        _view.Note.Text = seconds == 0 ? "" : $"{Loc.Get("reset_in")} {time}";
    }

    private void Reset()
    {
        CurrentStage = _view.Paid = 0;
        Save();
    }

    private void Save()
    {
        GameData.SetInt(StageKey, CurrentStage);
        GameData.SetString(TimerKey, _end.ToFileTime().ToString(CultureInfo.InvariantCulture));
    }

    private void BoostClicked()
    {
        if (_isPlaying || !MainMenu.IsFree(out _)) return;
        _isPlaying = Host.Current.Services.Videos.Show(VideoKind.Rewarded, end =>
        {
            _isPlaying = false;
            if (end != VideoEnd.Failed) Utils.HandleAdShowResult();
            if (end == VideoEnd.Watched) CycleNextReward();
        });
    }

    private void CycleNextReward()
    {
        if (CurrentStage >= _rewards.Length || MainMenu.Instance is not { } menu) return;
        using (ProgressManager.Instance.Together())
        {
            Utils.AfterRewardedAdComplete(0);
            menu.GiveCoins(_rewards[CurrentStage++]);
            _end = Time.Utc + _length;
            Save();
            ProgressManager.Instance.Get<DailyQuestsProgress>().UpdateQuestProgress(Core.QuestFreeCoinLadder, 0, 0);
        }
        Host.Current.Services.Analytics.Send("rewardedAdCycle", ("stage", CurrentStage));
        if (IsLive) _view.Climb();
    }
}
