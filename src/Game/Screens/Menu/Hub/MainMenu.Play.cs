using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Starting matches and levels. Callers fill in <see cref="GameInfo"/> first.</summary>
public sealed partial class MainMenu
{
    /// <summary>How long a scene change waits for sounds to finish.</summary>
    private const float LongestEcho = 1.5f;
    private const float BeforePlay = 0.5f;

    /// <summary>The only thing on screen while a match or level is loading.</summary>
    public required LoadingAnim LoadingAnim { get; init; }

    public void PlayClicked()
    {
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.PlayClick);
        Leave(Core.SceneMain);
    }

    /// <summary>Takes the energy for a match or level, if it costs any, and gives the player a moment to see the payment.</summary>
    /// <param name="play">Fills in what to play and starts it.</param>
    public void Pay(int cost, Action<GameInfo> play) => StartRoutine(PayAndPlay(cost, play));

    private IEnumerator<Wait> PayAndPlay(int cost, Action<GameInfo> play)
    {
        if (cost > 0)
        {
            if (!UseEnergy(cost)) yield break;
            using (Blocks.By(this)) yield return Wait.Seconds(BeforePlay);
        }
        play(GameInfo.Instance);
        GameInfo.Instance.EnergyPaid = cost;
    }

    /// <param name="isPratciseMatch">The level is played as a match.</param>
    public void PlayPratciseClicked(bool isPratciseMatch) => Leave(isPratciseMatch ? Core.SceneMain : Core.ScenePratcise);

    /// <summary>Shows the next match of the open mode; its window returns if the player leaves without playing.</summary>
    public void ShowMatchPreview(GameType type, int homeID, int awayID, Text titleText, int stadiumID, int playCost, bool ignoreBlock = false)
    {
        if ((!ignoreBlock && BlockButtons) || FindMode(GameModeType.QuickMatch) is not { CanLoad: true } quickMatch) return;
        StartRoutine(ShowMatchPreview(quickMatch, preview =>
        {
            var mode = _page.Value as GameMode;
            var (kit, kitId) = mode?.CurrentKit ?? (KitType.Home, 0);
            preview.SetupMatchPreview(type, homeID, awayID, kit, kitId, titleText, stadiumID, playCost, mode?.KitRecord);
            OpenOver(preview);
        }));
    }

    private IEnumerator<Wait> ShowMatchPreview(GameModeWrapper quickMatch, Action<QuickMatchNew> show)
    {
        if (quickMatch.Mode == null) yield return Wait.For(LoadGameMode(quickMatch, opens: false));
        if (quickMatch.Mode is QuickMatchNew preview) show(preview);
    }

    private void Leave(int scene)
    {
        if (!BlockButtons) StartRoutine(LoadScene(scene));
    }

    private IEnumerator<Wait> LoadScene(int scene)
    {
        using var block = Blocks.By(this);
        ResetContext();
        TopLeftMenu.Hide();
        MainButtonsWindow.Hide();
        DailyQuestsUI.StartDay();
        GameData.ApplyChanges();
        BgMusic.FadeOut();
        var load = Host.Current.Scenes.LoadAsync(scene);
        load.AllowActivation = false;
        LoadingAnim.Show(load, to: LoadingAnim.Half);
        float until = Time.UnscaledNow + LongestEcho;
        yield return Wait.Until(() => load.Progress >= 0.9f
            && (Time.UnscaledNow > until || (!BgMusic.IsFading && AudioManager.Instance is not { IsPlaying: true })));
        load.AllowActivation = true;
        yield return load.Finished;
    }
}
