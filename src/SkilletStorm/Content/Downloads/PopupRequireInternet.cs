/*
 * Shows a reconnect prompt whose button hides the popup and then runs the callback last handed to
 * InitCallback.
 */
namespace SkilletStorm;

/// <summary>Asks to reconnect, with one button.</summary>
public sealed class PopupRequireInternet : Component
{
    [FromTemplate] Button btnRetry = null!;
    [FromTemplate] Label text = null!, txtRetry = null!;
    Action? _onButtonRetryClicked;

    protected override void OnFirstFrame()
    {
        btnRetry.Clicked.Clear();
        btnRetry.Clicked.Add(OnClickBtnReconnect);
        text.SetTextI18n("warning_connect_network");
        txtRetry.SetTextI18n("warning_connect_network_btn");
    }

    public void InitCallback(Action? onRetry) => _onButtonRetryClicked = onRetry;

    public void OnClickBtnReconnect()
    {
        // Hidden before the callback runs, so that a callback which shows the popup again is not
        // undone.
        Node.Active = false;
        _onButtonRetryClicked?.Invoke();
    }
}
