/*
 * Shows the rewards and the player's code, and passes an invitation to a general share method or
 * to one of three apps. OnCreated wires the buttons; their handlers pick only a share method, a
 * text and an event name, and Share does the rest for all of them. OnShow changes the top bar, and
 * OnHideAnimation has it updated again.
 */
namespace SkilletStorm;

/// <summary>What an invitation brings, the player's code, and the way to tell a friend.</summary>
public sealed class InviteFriendController : UIPopWindows
{
    [FromTemplate] Node rewardItem = null!;
    [FromTemplate] Label txtCode = null!;
    [FromTemplate] Button btnInvite = null!, btnMessager = null!, btnTwitter = null!, btnFacebook = null!;

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarShop(false, true);
        txtCode.Text = DataLoginUtils.ReferralCode;
        // Without a configured reward the list is empty, and no cell is added.
        foreach (var item in GameConfigManager.Instance.tableGlobal.rewardInvite?.config ?? []) RewardCell.Add(rewardItem, item);
    }

    /// <summary>An app has its own button only where it is installed.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        btnInvite.Clicked.Add(OnClickBtnInvite);
        Offer(btnMessager, NativeShareUtils.Messager, OnClickBtnMessager);
        Offer(btnTwitter, NativeShareUtils.Twitter, OnClickBtnTwitter);
        Offer(btnFacebook, NativeShareUtils.FaceBook, OnClickBtnFacebook);
    }

    /// <summary>
    /// Hides the button when FindApp returns null. The handler is added in both cases, which does
    /// no harm on a hidden button.
    /// </summary>
    static void Offer(Button button, string[] apps, Action onClick)
    {
        button.Node.Active = NativeShareUtils.FindApp(apps) != null;
        button.Clicked.Add(onClick);
    }

    static void OnClickBtnInvite() => Share(NativeShareUtils.ShareTextMsg, InviteManager.GetMyShortLinkMsg(), "invite_native_button_click");

    static void OnClickBtnMessager() => Share(NativeShareUtils.ShareOnMessager, InviteManager.GetMyShortLinkMsg(), "invite_messager_button_click");

    static void OnClickBtnTwitter() => Share(NativeShareUtils.ShareOnTwitter, InviteManager.GetMyShortLinkMsg(), "invite_twitter_button_click");

    /// <summary>
    /// Passes the bare link, while the other three pass the whole message with link and code.
    /// </summary>
    static void OnClickBtnFacebook() => Share(NativeShareUtils.ShareOnFaceBook, InviteManager.GetMyShortLink(), "invite_facebook_button_click");

    /// <summary>
    /// Without internet it shows the notice and neither shares nor tracks. The event is sent once
    /// the share call has returned, so it counts attempts and does not tell whether the friend got
    /// anything.
    /// </summary>
    static void Share(Action<string> share, string text, string eventName)
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        share(text);
        GameAnalyticManager.TrackEvent(eventName, new() { ["ref_code"] = DataLoginUtils.ReferralCode, ["short_link"] = InviteManager.GetMyShortLink() });
    }

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnHideAnimation(onHideDone);
    }
}
