using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The player's team in a season or tournament: its captain, its record so far and the figures of its players.</summary>
public sealed class UserProfile : MenuPage
{
    private readonly UserProfileView _view;
    private readonly QuickMatchPlayerModel _player;
    private Accent _accent = Accent.Season;
    private Text _title;

    public UserProfile() : this(new()) { }

    private UserProfile(UserProfileView view) : base(view)
    {
        _view = view;
        _player = QuickMatchPlayerModel.Create(view.Player).Need<QuickMatchPlayerModel>();
        _player.KitChanged.Add(KitChanged);
        view.Continue.Clicked = BackClicked;
    }

    public override MenuContext Context => MenuContext.GameMode;
    public override Text Title => _title;
    public override Accent Accent => _accent;

    protected override void OnCreated() => Tree.Place(_player.Object);
    protected override void OnDestroyed() => _player.Object.Destroy();

    /// <param name="restart">Leaves the current season or tournament for another one.</param>
    public void Setup(GameMode mode, TeamRecord record, Action restart)
    {
        (_accent, _title) = (mode.Accent, mode.Title);
        _view.Show(record);
        _view.Restart.Clicked = restart;
        _player.TeamChanged(record.Team);
        _player.SetCurrentKit(mode.CurrentKit.Type, mode.CurrentKit.Id);
    }

    public override void Show()
    {
        base.Show();
        _player.Show();
        KitChanged();
    }

    public override void Hide()
    {
        base.Hide();
        _player.Hide();
        MainMenu.Instance?.Ground.Show(null);
    }

    public override void KitChanged()
    {
        if (!IsHidden && _player.CurrentKit is { } kit) MainMenu.Instance?.Ground.ShowTeams(kit.Kit.Body, null, _view.Player);
    }

    public override void BackClicked() => MainMenu.Instance?.CloseOver();
}
