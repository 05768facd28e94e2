namespace SkilletStorm;

/// <summary>Offers to connect the game to an account, and shows the gift for it.</summary>
public abstract class LoginPopup : UIPopWindows
{
    protected override void OnCreated()
    {
        base.OnCreated();
        DataManager.GetDataModel().tutorial.SetInt("tut_login", 1);
        EventManager.onClaimGiftBoxLogin += OnClickBtnClose;
        EventManager.onAfterLoginEvent += GameLoginEvent;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        EventManager.onClaimGiftBoxLogin -= OnClickBtnClose;
        EventManager.onAfterLoginEvent -= GameLoginEvent;
    }

    /// <summary>An account that existed already has had its gift. A new one gets it now, and that closes the popup.</summary>
    void GameLoginEvent(APIResultBase? result, bool loginCloud)
    {
        if (result is APILoginResult login && loginCloud && login.IsSucessRequest() && login.firstLoginCloud != 1) OnClickBtnClose();
    }

    protected static void ShowGift(Label text)
    {
        if (GameConfigManager.Instance.tableGlobal.reward_tut_login?.config is [{ } gift, ..]) text.Text = UIUtils.GetFormatRewardText(gift);
    }

    /// <returns>Whether there is a network to log in over.</returns>
    protected static bool RequireNetwork()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (GameUtils.HasInternet()) return true;
        UIUtils.NoInternetNotice();
        return false;
    }
}
