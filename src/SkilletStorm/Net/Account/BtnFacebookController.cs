namespace SkilletStorm;

/// <summary>The button that offers to sign in, with the gift for it. Only for players who play as their device.</summary>
public sealed class BtnFacebookController : Component
{
    [FromTemplate] Label txtReward = null!;

    protected override void OnFirstFrame()
    {
        Node.Active = !DataLoginUtils.IsDisableLogIn() && DataLoginUtils.SyncLoginType == (int)LOGIN_TYPE.DEVICE;
        if (GameConfigManager.Instance.tableGlobal.reward_tut_login?.config is [{ } gift, ..])
            txtReward.Text = gift.type == (int)REWARD_TYPE.GEM ? $"+{gift.quantity.ToShown()}" : UIUtils.GetFormatRewardText(gift);
    }
}
