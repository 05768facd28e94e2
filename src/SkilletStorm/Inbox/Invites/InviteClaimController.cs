/*
 * Shows a row for each invited friend and collects the gifts for them with a single InviteClaim.
 * Init copies the template row per id, and ShowNames fills the rows from what SocialManager knows,
 * at once and again whenever MEMBER_DATA_LOAD is posted. Closing before a claim has started starts
 * one instead, if there is internet, and the claim's OnTaken then closes the popup.
 */
namespace SkilletStorm;

/// <summary>Friends came through an invitation, and each of them brings a gift.</summary>
public sealed partial class InviteClaimController : UIPopWindows
{
    [FromTemplate] InviteClaimItem inviteClaimItem = null!;
    [FromTemplate] Label txtMsg = null!;
    [FromTemplate] Button btnCollect = null!;

    readonly Dictionary<int, InviteClaimItem> inviteClaimItems = [];
    readonly Errand claiming = new(hidesMap: false);

    /// <summary>The gift was claimed: now the player can go.</summary>
    bool onClaimSucess;

    public void Init(List<int>? ids)
    {
        foreach (var id in ids ?? [])
        {
            var item = inviteClaimItem.Node.Copy(inviteClaimItem.Node.Parent).Get<InviteClaimItem>()!;
            item.Node.Active = true;
            inviteClaimItems[id] = item;
        }
        inviteClaimItem.Node.GetAbove<Scroll>()!.Position = Vector2.Zero;
        // Observing begins before the request at the end, so that an answer cannot slip by
        // unheard.
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD, ShowNames);
        ShowNames();
        SocialManager.Instance.GetMemberDataList([.. inviteClaimItems.Keys]);
    }

    protected override void OnDestroyed()
    {
        NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD);
        base.OnDestroyed();
    }

    /// <summary>
    /// Can run repeatedly, and rows without data yet are passed over. The name found last matters
    /// only when there are fewer than two rows; with one friend still unknown, the text without a
    /// name is used.
    /// </summary>
    void ShowNames()
    {
        string? name = null;
        foreach (var (id, item) in inviteClaimItems)
        {
            if (!SocialManager.dictMemberDatas.TryGetValue(id, out var member)) continue;
            item.SetData(member);
            name = member.name;
        }
        if (inviteClaimItems.Count > 1) txtMsg.SetTextI18n("friend_join_msg_2");
        else if (string.IsNullOrEmpty(name)) txtMsg.SetTextI18n("friend_join_msg_3");
        else txtMsg.SetTextI18n("friend_join_msg_1", new Dictionary<string, string> { ["NAME"] = name });
    }

    public override void InitBtnEvents() => btnCollect.Clicked.Add(OnClickBtnCollect);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnCollect.Clicked.Clear();
    }

    void OnClickBtnCollect()
    {
        if (!claiming.Press()) return;
        // Set when the claim starts, not when it is granted. OnTaken closes through
        // OnClickBtnClose, which would otherwise claim again, and after a failed claim the player
        // may leave.
        onClaimSucess = true;
        var claim = new InviteClaim { friends = [.. inviteClaimItems.Keys], From = btnCollect.Node };
        claim.OnTaken = () =>
        {
            if (this.IsAlive()) OnClickBtnClose();
        };
        claim.Send(answer => claiming.End(answer, btnCollect.Node));
    }

    /// <summary>Nobody leaves without the gift while the server can be reached.</summary>
    public override void OnClickBtnClose()
    {
        if (onClaimSucess || !GameUtils.HasInternet()) base.OnClickBtnClose();
        else OnClickBtnCollect();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();
}
