namespace SkilletStorm;

/// <summary>Takes the code of a friend, for a gift.</summary>
public sealed class ReferalController : UIPopWindows
{
    [FromTemplate] Button btnClaim = null!;
    [FromTemplate] TextInput inputField = null!;

    public override void InitBtnEvents() => btnClaim.Clicked.Add(OnClickBtnClaim);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnClaim.Clicked.Clear();
    }

    void OnClickBtnClaim()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (inputField.Text.Trim() == "") Tell("UISetting/enter_referal_code_msg");
        else
        {
            btnClaim.Interactable = false;
            UIUtils.ShowLoadIndicator(hideCanvas: false);
            APIHandler.SendPost(new APIReferalClaim(inputField.Text.Trim()), result =>
            {
                UIUtils.HideLoadIndicator();
                var rewards = GameRewards.OnlyKnown((result as APIReferalClaimResult)?.gameRewardItems);
                if (result.IsSucessRequest() && rewards.Count > 0) Give(new(rewards));
                else if (this.IsAlive()) Tell(result.msg != "" ? result.msg : "UISetting/wrong_referal_code_msg");
            }, (_, _) =>
            {
                UIUtils.HideLoadIndicator();
                if (this.IsAlive()) Tell("Social/UNEXPECTED_ERROR_MSG");
            });
        }
    }

    void Tell(string term)
    {
        btnClaim.Interactable = true;
        TipText.Create(btnClaim.Node, TipDirection.Up, term);
    }

    void Give(GameRewards rewards)
    {
        if (!InviteManager.CanUseCode()) return;
        InviteManager.SetCodeUsed();
        GameUtils.SaveGameRewards(rewards, null, false, new() { ["change_type"] = nameof(EVENT_NAME.REFERRAL), ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP) },
            CURRENCY_CHANGE_TYPE.EARNED);
        UIUtils.CreateGiftBox(new(rewards.config, nameof(EVENT_NAME.REFERRAL))
        {
            IsPaid = true, Type = BoxType.GiftBox, From = RewardBox.At(btnClaim.Node), OnTaken = () =>
            {
                if (this.IsAlive()) OnClickBtnClose();
                if (UISetting.Instance.IsAlive()) UISetting.Instance.HideBtnReferalClaim();
            },
        });
    }
}
