using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>How to play, and what the game was made with. It belongs to the settings.</summary>
internal sealed class Help : MenuPage
{
    private readonly HelpView _view;

    public Help() : this(new()) { }

    private Help(HelpView view) : base(view) => _view = view;

    public override MenuContext Context => MenuContext.Help;
    public override Text Title => Loc.Get("menu_help");
    public override Accent Accent => Accent.Euro;

    public override void Show()
    {
        base.Show();
        _view.BySwipe = Settings.Swipe;
    }

    public override void BackClicked() => MainMenu.Instance?.SettingsClicked();
}
