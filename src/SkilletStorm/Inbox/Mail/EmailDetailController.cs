/*
 * Shows one opened mail and handles its buttons. Init is the way in: it stores the mail and the
 * list's controller, which the click handlers and the timer read later, then fills the texts and
 * rewards and reports the mail as read. From then on UpdateClaim, run each second, decides which
 * claim button and time are seen. Claiming a gift and agreeing to new progress both go through
 * EmailManager and share one Errand. The answers may come when the panel is gone, hence the
 * IsAlive checks before it is drawn again.
 */
namespace SkilletStorm;

/// <summary>The chosen mail, with what it brings.</summary>
public sealed class EmailDetailController : Component
{
    const string Teams = "Prefabs/UI/Map/social/UISocialInvite";

    [FromTemplate] Label txtTitleEMail = null!, txtMsgNormal = null!, txtTimeSend = null!, txtClaimDis = null!, txtExpiredTime = null!, txtStarForceSet = null!;
    [FromTemplate] Node giftObject = null!, prefabRewardItem = null!, expriedObj = null!, objStarForceSet = null!;
    [FromTemplate] Scroll scrollMsgNormal = null!;
    [FromTemplate] Button btnClaim = null!, btnClaimDis = null!, btnConfirm = null!, btnViewInvite = null!;

    readonly List<Node> cells = [];
    readonly Errand claiming = new(hidesMap: false);

    /// <summary>Those of which the server knows that they were read.</summary>
    readonly HashSet<int> emailItemsRead = [];
    EmailController controller = null!;
    Routine? countdown;

    public EmailData? Mail { get; private set; }

    protected override void OnCreated()
    {
        btnClaim.Clicked.Add(OnClickBtnClaim);
        btnConfirm.Clicked.Add(OnClickBtnConfirm);
        btnViewInvite.Clicked.Add(OnClickViewEmailBtn);
    }

    public void Init(EmailData mail, EmailController controller)
    {
        (Mail, this.controller) = (mail, controller);
        txtTitleEMail.SetTextI18n(mail.title);
        txtMsgNormal.SetTextI18n(mail.content);
        txtTimeSend.Text = mail.GetSentText();
        ShowRewards(mail.ParseRewards());
        // Has to follow ShowRewards, which sets giftObject.Active. With rewards the text area ends
        // at 358; without them at 20 for a normal mail and 150 for other kinds, so an invite with
        // no gift gets 150.
        scrollMsgNormal.Node.LowerOffset = new(scrollMsgNormal.Node.LowerOffset.X, giftObject.Active ? 358 : mail.Kind == EMAIL_TYPE.NORMAL ? 20 : 150);
        Layout.Rebuild(scrollMsgNormal.Content);
        scrollMsgNormal.Position = new(0, 1);
        btnViewInvite.Node.Active = mail.Kind == EMAIL_TYPE.INVITE && PopupManager.HasTemplate(Teams);
        SetActiveBtnConfirm(mail);
        // The panel can be filled again for another mail, so the old timer ends before a new one
        // starts; otherwise two would run at once.
        countdown.Stop();
        countdown = this.InvokeRepeatingSafe(UpdateClaim, 0, 1);
        mail.onViewAction?.Invoke();
        // A mail joins the set only when the server has answered, so a failed report is sent again
        // at the next opening. Leaving here also skips the extra actions below.
        if (mail.Kind == EMAIL_TYPE.INVITE || emailItemsRead.Contains(mail.id)) return;
        APIHandler.Ask(new APIEmailRead(mail), answer =>
        {
            if (answer.IsAnswered) emailItemsRead.Add(mail.id);
        });
        EmailManager.DoActionForEmailExtData(mail);
    }

    /// <summary>The player sees how many levels he will have before he agrees.</summary>
    void SetActiveBtnConfirm(EmailData mail)
    {
        var restaurants = mail.ParseResDatas();
        btnConfirm.Node.Active = mail.Kind == EMAIL_TYPE.FORCESET && !EmailMarks.IsSet(EmailMarks.Applied, mail.id);
        objStarForceSet.Active = btnConfirm.Node.Active && restaurants.Count > 0;
        // Each level is held between 0 and 32767 before adding, so a bad entry can't lower the
        // sum: levels 12, -1 and 40 give 52.
        txtStarForceSet.Text = restaurants.Sum(restaurant => Math.Clamp(restaurant.level, 0, short.MaxValue)).ToShown();
    }

    /// <summary>A gift may wait for a time only.</summary>
    void UpdateClaim()
    {
        var canClaim = EmailManager.CanClaim(Mail!);
        btnClaim.Node.Active = canClaim;
        btnClaimDis.Node.Active = Mail!.Kind == EMAIL_TYPE.GIFT && !canClaim && giftObject.Active;
        txtClaimDis.SetTextI18n(EmailMarks.IsSet(EmailMarks.Taken, Mail.id) ? "Email/CLAIMED" : "Email/EXPIRED");
        // GetSecondsLeft gives null for a mail without a time limit. The timer goes on only while
        // there is a time to show: when 0 seconds are left CanClaim turns false, the dead button
        // appears with its text, and the timer stops.
        expriedObj.Active = canClaim && Mail.GetSecondsLeft() != null;
        if (expriedObj.Active) txtExpiredTime.ShowTime(Mail.GetSecondsLeft()!.Value);
        if (!expriedObj.Active) countdown.Stop();
    }

    void ShowRewards(List<GameRewardItem> rewards)
    {
        cells.ForEach(cell => cell.Destroy());
        cells.Clear();
        foreach (var item in rewards)
        {
            // One item can hold a reward together with keys and stars, and each gets its own cell:
            // quantity 100, key 2 and star 0 make two cells.
            if (item.quantity > 0) AddCell(item);
            if (item.key > 0) AddCell(new() { type = (int)REWARD_TYPE.KEY, quantity = item.key });
            if (item.star > 0) AddCell(new() { type = (int)REWARD_TYPE.STAR, quantity = item.star });
        }
        giftObject.Active = cells.Count > 0;
    }

    void AddCell(GameRewardItem item) => cells.Add(RewardCell.Add(prefabRewardItem, item));

    void OnClickBtnClaim()
    {
        // A gift of nothing but single hearts is held back while they would be lost, and the mail
        // stays claimable. One other reward in it is enough to let the claim through.
        if (HeartController.IsHeartWasted() && Mail!.ParseRewards().TrueForAll(item => item.type == (int)REWARD_TYPE.HEART_ONE))
        {
            AudioManager.Instance.PlaySoundBtn();
            TipText.Create(btnClaim.Node, TipDirection.Up, "Social/your_heart_is_full");
            return;
        }
        if (!claiming.Press()) return;
        // Kept in locals, since by the time of the answer the panel may show another mail or be
        // gone, and the box must still show the gift that was claimed.
        var (mail, from) = (Mail!, btnClaim.Node.WorldPosition.Flat());
        EmailManager.ClaimGift(mail, answer =>
        {
            if (claiming.End(answer, btnClaim.Node) && !Gameplay.GameplayManager.IsLevelOn) EmailManager.ShowGift(mail, from);
            if (!this.IsAlive()) return;
            ShowRewards(Mail!.ParseRewards()); // there may have been more in it than the player saw
            UpdateClaim();
            controller.UpdateItems();
        });
    }

    void OnClickBtnConfirm()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else UIUtils.ShowMsgBox(new()
        {
            title = "title_warning", message = "Email/msg_force_set_data", yesText = "btn_yes", noText = "btn_no",
            chooseYes = Confirm,
        }, "force_set");
    }

    void Confirm()
    {
        if (claiming.Begin()) EmailManager.ConfirmForceSet(Mail!, answer =>
        {
            claiming.End();
            if (!answer.IsAnswered && this.IsAlive()) TipText.Create(btnConfirm.Node, TipDirection.Up, "Social/UNEXPECTED_ERROR_MSG");
        });
    }

    void OnClickViewEmailBtn()
    {
        AudioManager.Instance.PlaySoundBtn();
        PopupManager.Instance.OpenPopupWindows(Teams, popup => (popup as Social.UISocialInviteJoinTeam)?.Init(Mail!.teamInviteData));
    }
}
