/*
 * Loads the mails, adds a team invitation if there is one, and builds a row for each mail it
 * shows. Choosing a row goes through OnSelect, which fills the detail pane, marks the mail as read
 * and refreshes rows and badge. SelectFirst uses the same path after loading and after an
 * invitation was removed. Team events are heard from OnShow until the popup hides or is destroyed.
 */
namespace SkilletStorm;

/// <summary>The inbox: all mails on the left, the chosen one on the right.</summary>
public sealed class EmailController : UIPopWindows
{
    [FromTemplate] Node emailItem = null!, objNoMail = null!, objNumberEmail = null!;
    [FromTemplate] Label txtNumberMail = null!;
    [FromTemplate] Scroll scrollEmail = null!;
    [FromTemplate] EmailDetailController emailDetailCtrl = null!;

    readonly List<EmailItem> emailItems = [];

    /// <summary>The server's, without an invitation.</summary>
    List<EmailData> listCurrentEmailData = [];

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarFull(false, DataManager.GetInstance().GetNewestResId(), true);
        EventManager.onTeamDataEvent += OnTeamDataEvent;
        emailDetailCtrl.Node.Active = objNoMail.Active = objNumberEmail.Active = false;
        var loading = new Errand(hidesMap: false);
        // When the errand cannot begin, the inbox opens empty instead of waiting for a list that
        // was not asked for.
        if (!loading.Begin()) Show([]);
        else EmailManager.GetEmailList(list =>
        {
            loading.End(list, root);
            if (this.IsAlive()) Show(list.Or([]));
        });
    }

    /// <summary>The newest thing that happens to the player may be a team that wants him.</summary>
    public void Show(List<EmailData> list)
    {
        // Copied before the invitation is added, so later badge counts leave it out. Both lists
        // hold the same mail objects, so a mail read in one is read in the other.
        listCurrentEmailData = [.. list];
        if (SocialHelper.CreateEmailDataFromInviteTeam(SocialHelper.GetInviteTeamMergeToEmail()) is { } invitation) list.Add(invitation);
        foreach (var mail in list)
        {
            if (mail.Kind == EMAIL_TYPE.FORCESET_NO_CONFIRM) continue;
            var item = emailItem.Copy(emailItem.Parent).Get<EmailItem>()!;
            item.Node.Active = true;
            item.Init(mail, this);
            emailItems.Add(item);
        }
        Layout.Rebuild(scrollEmail.Content);
        scrollEmail.Position = new(0, 1);
        var unread = Unread(list); // with the first one, which opens by itself
        SelectFirst();
        // SelectFirst has already set the badge by way of OnSelect, and this puts the earlier
        // count back. With three unread mails from the server the badge opens at 3, and choosing
        // the second one brings it to 1.
        ShowBadge(unread);
    }

    static int Unread(List<EmailData> mails) => mails.Count(mail => mail.is_read != 1);

    void SetTextNumEmail() => ShowBadge(Unread(listCurrentEmailData));

    void ShowBadge(int unread) => (objNumberEmail.Active, txtNumberMail.Text) = (unread > 0, unread.ToShown());

    void SelectFirst()
    {
        objNoMail.Active = emailItems.Count == 0;
        emailDetailCtrl.Node.Active = emailItems.Count > 0;
        if (emailItems is [var first, ..]) OnSelect(first);
    }

    /// <summary>
    /// The detail pane is filled while is_read still has its old value; the badge is counted after
    /// the change, so it no longer includes this mail.
    /// </summary>
    public void OnSelect(EmailItem chosen)
    {
        emailDetailCtrl.Init(chosen.Mail, this);
        chosen.Mail.is_read = 1;
        emailItems.ForEach(item => item.UpdateUI(item == chosen));
        SetTextNumEmail();
    }

    /// <summary>Who has a team now needs no invitation.</summary>
    void OnTeamDataEvent(TeamData? oldData, TeamData? newData)
    {
        if (!SocialManager.Instance.IsJoinTeam() || emailItems.Find(item => item.Mail.Kind == EMAIL_TYPE.INVITE) is not { } invitation) return;
        // Must leave the list before SelectFirst, which could otherwise choose the destroyed row.
        // The first mail opens then, whichever was open before.
        emailItems.Remove(invitation);
        invitation.Node.Destroy();
        SelectFirst();
    }

    /// <summary>The mail has set the progress anew, or could not.</summary>
    public void UpdateItems() => emailItems.ForEach(item => item.UpdateUI(item.Mail == emailDetailCtrl.Mail));

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        EventManager.onTeamDataEvent -= OnTeamDataEvent;
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnHideAnimation(onHideDone);
        EmailManager.Instance?.CheckHasMail();
    }

    protected override void OnDestroyed()
    {
        // Covers a popup that is destroyed without hiding first; removing a handler twice has no
        // effect.
        EventManager.onTeamDataEvent -= OnTeamDataEvent;
        base.OnDestroyed();
    }
}
