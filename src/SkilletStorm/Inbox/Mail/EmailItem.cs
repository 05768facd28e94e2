/*
 * Draws one row of the mail list and passes its click on to the EmailController. Init is meant to
 * run once for each row, as it adds a click handler without clearing earlier ones. UpdateUI may be
 * called again whenever the choice or the read state changes.
 */
namespace SkilletStorm;

/// <summary>One mail in the list.</summary>
public sealed class EmailItem : Component
{
    [FromTemplate] Label txtSender = null!, txtMsg = null!, txtTime = null!;
    [FromTemplate] Image imgEmail = null!, imgGift = null!;
    [FromTemplate] Node imgRead = null!;
    [FromTemplate] Sprite emailNormal = null!, emailImportant = null!, emailGift = null!, emailForset = null!, emailInvite = null!, spriteBGIm = null!,
        spriteBGDis = null!, spriteBGNormal = null!;

    public EmailData Mail { get; private set; } = null!;

    public void Init(EmailData mail, EmailController controller)
    {
        Mail = mail;
        Node.Get<Button>()!.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            controller.OnSelect(this);
        });
        txtSender.SetTextI18n(mail.sent_by);
        txtMsg.SetTextI18n(mail.title);
        txtTime.Text = mail.GetSentText();
        imgEmail.Sprite = mail.Kind switch
        {
            EMAIL_TYPE.GIFT => emailGift,
            EMAIL_TYPE.IMPORTANT => emailImportant,
            EMAIL_TYPE.FORCESET => emailForset,
            EMAIL_TYPE.INVITE => emailInvite,
            _ => emailNormal,
        };
        // The first reward alone gives the icon. Without rewards the sprite is left as it is,
        // which is not seen, since CanClaim is then false and UpdateUI hides it.
        if (mail.ParseRewards() is [var first, ..]) RewardCell.ShowIcon(imgGift, first);
        UpdateUI(false);
    }

    public void UpdateUI(bool isChosen)
    {
        Node.Get<Image>()!.Sprite = isChosen ? spriteBGIm : Mail.is_read == 1 ? spriteBGDis : spriteBGNormal;
        imgRead.Active = Mail.is_read != 1;
        // Takes turns with the unread mark: the gift shows only once the mail is read and while it
        // can still be claimed.
        imgGift.Node.Active = Mail.is_read == 1 && EmailManager.CanClaim(Mail);
    }
}
