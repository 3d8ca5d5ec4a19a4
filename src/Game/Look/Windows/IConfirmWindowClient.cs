namespace Vantrel.Kickvale.UI;

/// <summary>Hears the answer to a question.</summary>
public interface IConfirmWindowClient
{
    /// <summary>Follows a confirmation too, so it does nothing of its own.</summary>
    void DialogCancel(ConfirmWindowContext context) { }
    void DialogConfirm(ConfirmWindowContext context) { }
    /// <summary>The dialog has gone, whatever the answer was.</summary>
    void DialogHideCallback(ConfirmWindowContext context);
}
