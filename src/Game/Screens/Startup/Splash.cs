using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>
/// Starts the game behind its title: loads the player's progress, asks once for consent, and opens the first level or the menu when the
/// player is ready.
/// </summary>
internal sealed class Splash : Component, IConfirmWindowClient
{
    private const float TitleTime = 0.8f;

    private CareerProgress? _career;
    private bool _isReady, _isWanted, _isLoading;

    public required SplashTitle Title { get; init; }
    public required ConfirmWindow NoticeWindow { get; init; }
    /// <summary>Invites the player to begin.</summary>
    public required Canvas TapCanvas { get; init; }
    public required Label TapText { get; init; }
    public required LoadingAnim LoadingAnim { get; init; }
    public required Murmur Murmur { get; init; }

    protected override void OnCreated() => Core.ResetConstants();

    protected override void OnStart()
    {
        TapText.Text = Loc.Get("label_startnew");
        StartScene(Begin());
    }

    protected override void OnFrame()
    {
        // An impatient player does not have to press twice.
        _isWanted |= Input.AnyPressed && !NoticeWindow.IsUp;
        TapCanvas.Alpha = _isReady && !_isLoading ? 0.8f + 0.2f * MathF.Cos(Time.UnscaledNow * 3.5f) : 0;
        if (_isReady && _isWanted && !_isLoading) LoadScene();
    }

    private IEnumerator<Wait> Begin()
    {
        GameData.SetInt(Core.SessionsStartedSinceRate, GameData.GetInt(Core.SessionsStartedSinceRate) + 1);
        GameData.SetInt(Core.CrossPromoThisSession, 0);

        bool areRead = false;
        Host.Current.Assets.Load(ReadCatalogues, (_, fault) =>
        {
            if (fault == null) areRead = true;
            else Host.Current.Abort("The game's catalogues can't be read.", fault);
        });
        yield return Wait.Until(() => areRead);
        _career = LoadCareer();
        // Quests count from the first level on, even before their page has been opened.
        ProgressManager.Instance.Get<AchievementProgress>().LoadOrCreate();
        // The first scene shows it and is built on a thread that must not save.
        _ = Energy.Instance;

        yield return Wait.Until(() => Title.HasArrived || _isWanted);
        while (SaveNotices.Current.Any)
        {
            NoticeWindow.Show();
            NoticeWindow.Setup(this, ConfirmWindowContext.SaveNotice);
            yield return Wait.Until(() => NoticeWindow.IsHidden);
        }
        if (Core.HasGDPRConsent)
        {
            _isReady = true;
            yield break;
        }
        // The title is seen before the notice covers it.
        float covered = Time.UnscaledNow + TitleTime;
        yield return Wait.Until(() => _isWanted || Time.UnscaledNow > covered);
        NoticeWindow.Show();
        NoticeWindow.Setup(this, ConfirmWindowContext.GDPRConsent);
    }

    /// <summary>Also loads what would otherwise delay the first save and the first footballer.</summary>
    private static Catalogues ReadCatalogues()
    {
        _ = Core.Pack(new CareerProgressSave());
        _ = Host.Current.RunInBackground(PackEveryRecord);
        _ = FigureModels.Ready;
        _ = Host.Current.RunInBackground(static () => (PlayerMachines.FieldPlayer, PlayerMachines.Goalkeeper));
        return Catalogues.Shipped;
    }

    /// <summary>Each kind of record takes a few milliseconds longer the first time.</summary>
    private static int PackEveryRecord() => typeof(ProgressSave).Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(ProgressSave)) && !type.IsAbstract)
        .Sum(static type => Core.Pack(Activator.CreateInstance(type)!).Length);

    /// <summary>A career that is missing or unreadable starts from the beginning.</summary>
    private static CareerProgress LoadCareer()
    {
        var career = ProgressManager.Instance.Get<CareerProgress>();
        if (career.LoadProgress()) return career;
        career.Create();
        GameData.SetInt(Core.SelectedCareerTeamIDKey, Core.RealCareerDefaultTeamID);
        career.SaveSoon();
        return career;
    }

    void IConfirmWindowClient.DialogHideCallback(ConfirmWindowContext context)
    {
        NoticeWindow.Hide();
        if (context != ConfirmWindowContext.GDPRConsent) return;
        Core.SetGDPRConsent(true);
        LoadScene();
    }

    private void LoadScene()
    {
        _isLoading = true;
        Murmur.People.FadeOut();
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.PlayClick);
        StartRoutine(LoadScene(FirstScene()));
    }

    /// <summary>A new player starts in the first level; everyone else goes to the menu.</summary>
    private int FirstScene()
    {
        const int firstLevel = 1;
        bool isWaiting = _career!.GetProgressById(firstLevel, out var node) && node is { Open: true, Completed: false };
        int pratciseId = Database.Career.GetLevelDataById(firstLevel)?.PratciseId ?? 0;
        if (!isWaiting || pratciseId <= 0) return Core.SceneMainMenu;

        GameInfo.Instance.ResetGame();
        if (Database.Pratcises.GetPratciseById(pratciseId) is not { Data.Length: > 0, MatchId: 0 }) return Core.SceneMainMenu;
        GameInfo.Instance.SetPratciseGame(firstLevel);
        return Core.ScenePratcise;
    }

    private IEnumerator<Wait> LoadScene(int scene)
    {
        SetUpServices();
        GameData.ApplyChanges();
        var load = Host.Current.Scenes.LoadAsync(scene);
        LoadingAnim.Show(load, to: scene == Core.SceneMainMenu ? 1 : LoadingAnim.Half);
        yield return load.Finished;
    }

    private static void SetUpServices()
    {
        var services = Host.Current.Services;
        bool consent = Core.HasGDPRConsent;
        services.Videos.SetUp(Core.MediationAppKey, consent);
        string language = Loc.CurrentLanguage?.IsoLabel ?? LocalizationManager.GetManager().DefaultISOLabel;
        if (services.Billboards is HouseBillboards) services.Billboards = new SponsorBillboards();
        services.Billboards.SetUp(Core.BillboardAdsAuthId, consent, language, Utils.UserIdHash(Core.DeviceUniqueIdentifier));
    }
}
