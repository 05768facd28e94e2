namespace SkilletStorm;

/// <summary>Asks a player who gave his address before for another one.</summary>
public sealed class UIEmailChange : EmailAddressPopup
{
    protected override void OnClickBtnContinue() => Send(DataLoginUtils.SyncFullName, fromReset: true);
}
