using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The player's team in a season or tournament: its captain, its record so far and the figures of its players.</summary>
internal sealed class UserProfile : PlayerPage
{
    private readonly UserProfileView _view;
    private Accent _accent = Accent.Season;
    private Text _title;

    public UserProfile() : this(new()) { }

    private UserProfile(UserProfileView view) : base(view, view.Player)
    {
        _view = view;
        view.Continue.Clicked = BackClicked;
    }

    public override MenuContext Context => MenuContext.GameMode;
    public override Text Title => _title;
    public override Accent Accent => _accent;

    /// <param name="restart">Leaves the current season or tournament for another one.</param>
    public void Setup(GameMode mode, TeamRecord record, Action restart)
    {
        (_accent, _title) = (mode.Accent, mode.Title);
        _view.Show(record);
        _view.Restart.Clicked = restart;
        Player.TeamChanged(record.Team);
        Player.SetCurrentKit(mode.CurrentKit.Type, mode.CurrentKit.Id);
    }

    public override void BackClicked() => MainMenu.Instance?.CloseOver();
}
