namespace Vantrel.Kickvale.UI;

/// <summary>Receives the answer to a question.</summary>
public interface IConfirmWindowClient
{
    /// <summary>Also called after a confirmation, so it does nothing by default.</summary>
    void DialogCancel(ConfirmWindowContext context) { }
    void DialogConfirm(ConfirmWindowContext context) { }
    /// <summary>Called when the dialog has closed, whatever the answer was.</summary>
    void DialogHideCallback(ConfirmWindowContext context);
}
