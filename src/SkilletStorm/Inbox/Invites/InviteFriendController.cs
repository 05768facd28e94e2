namespace SkilletStorm;

/// <summary>What an invitation brings, the player's code, and the way to tell a friend.</summary>
public sealed class InviteFriendController : UIPopWindows
{
    [FromTemplate] Node rewardItem = null!;
    [FromTemplate] Label txtCode = null!;
    [FromTemplate] Button btnInvite = null!;

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarShop(true, false);
        txtCode.Text = DataLoginUtils.ReferralCode;
        foreach (var item in GameConfigManager.Instance.tableGlobal.rewardInvite?.config ?? []) RewardCell.Add(rewardItem, item);
    }

    public override void InitBtnEvents() => btnInvite.Clicked.Add(OnClickBtnInvite);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnInvite.Clicked.Clear();
    }

    static void OnClickBtnInvite()
    {
        AudioManager.Instance.PlaySoundBtn();
        NativeShareUtils.ShareTextMsg(InviteManager.GetMyShortLinkMsg());
        GameAnalyticManager.TrackEvent("invite_native_button_click", new() { ["ref_code"] = DataLoginUtils.ReferralCode, ["short_link"] = InviteManager.GetMyShortLink() });
    }

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnHideAnimation(onHideDone);
    }
}
