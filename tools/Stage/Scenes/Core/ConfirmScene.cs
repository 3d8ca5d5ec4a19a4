/*
 * Shows the confirmation dialog over an evening background and keeps it coming back. Build reads
 * the question from the options, and Asker acts as the dialog's client: OnStart shows the window
 * and asks, and the callback for hiding asks again. A "yes" is only logged.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;
using Vantrel.Kickvale.UI;

namespace Vantrel.Stage.Scenes.Core;

/// <summary>
/// The confirmation dialog. --set context=SaveGameFail (and so on) selects the question; context=SaveNotice shows --set notice=Recovered,
/// Lost, Missing, NotKept or NothingKept.
/// </summary>
public sealed class ConfirmScene : IStageScene
{
    public string Name => "confirm";

    public GameObject Build(StageOptions options)
    {
        var dialog = ConfirmWindow.Create(Accent.Season);
        var asker = new Asker
        {
            Dialog = dialog.Get<ConfirmWindow>()!,
            Context = Enum.Parse<ConfirmWindowContext>(options.Get("context", nameof(ConfirmWindowContext.QuitGame))),
            Notice = options.Get("notice", nameof(SaveNotice.Recovered)),
        };
        return new GameObject("confirm") { Components = [asker], Children = [new Canvas { Children = [StillGround.Evening()] }, dialog] };
    }

    /// <summary>Asks again as soon as it is answered.</summary>
    private sealed class Asker : Component, IConfirmWindowClient
    {
        public required ConfirmWindow Dialog { get; init; }
        public required ConfirmWindowContext Context { get; init; }
        public required string Notice { get; init; }

        protected override void OnStart()
        {
            Dialog.Show();
            Ask();
        }

        private void Ask()
        {
            // Added before Setup, and again for each round. The name is looked up among the public
            // fields of SaveNotice, so it must match one exactly.
            if (Context == ConfirmWindowContext.SaveNotice) SaveNotices.Current.Add((SaveNotice)typeof(SaveNotice).GetField(Notice)!.GetValue(null)!);
            Dialog.Setup(this, Context);
        }

        public void DialogConfirm(ConfirmWindowContext context) => Log.Info("yes");
        public void DialogHideCallback(ConfirmWindowContext context) => Ask();
    }
}
