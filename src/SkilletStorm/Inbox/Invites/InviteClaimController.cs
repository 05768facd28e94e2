namespace SkilletStorm;

/// <summary>Friends came through an invitation, and each of them brings a gift.</summary>
public sealed partial class InviteClaimController : UIPopWindows
{
    [FromTemplate] InviteClaimItem inviteClaimItem = null!;
    [FromTemplate] Label txtMsg = null!;
    [FromTemplate] Button btnCollect = null!;

    readonly Dictionary<int, InviteClaimItem> inviteClaimItems = [];

    /// <summary>The server has answered, or did not: now the player can go.</summary>
    bool onClaimSucess;

    public void Init(List<int>? ids)
    {
        foreach (var id in ids ?? [])
        {
            var item = inviteClaimItem.Node.Copy(inviteClaimItem.Node.Parent).Get<InviteClaimItem>()!;
            item.Node.Active = true;
            inviteClaimItems[id] = item;
        }
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD, ShowNames);
        ShowNames();
        SocialManager.Instance.GetMemberDataList([.. inviteClaimItems.Keys]);
    }

    protected override void OnDestroyed()
    {
        NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD);
        base.OnDestroyed();
    }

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
        AudioManager.Instance.PlaySoundBtn();
        if (GameUtils.HasInternet()) Claim();
        else UIUtils.NoInternetNotice();
    }

    void Claim()
    {
        if (!btnCollect.Interactable) return;
        btnCollect.Interactable = false;
        UIUtils.ShowLoadIndicator(hideCanvas: false);
        APIHandler.SendPost(new APIInviteClaimReward([.. inviteClaimItems.Keys]),
            result => OnClaimed(result.IsSucessRequest() ? (result as APIInviteClaimRewardResult)?.listInvitedIds.Count ?? 0 : 0), (_, _) => OnClaimed(0));
    }

    /// <param name="friends">For how many the server pays.</param>
    void OnClaimed(int friends)
    {
        onClaimSucess = true;
        UIUtils.HideLoadIndicator();
        if (friends == 0)
        {
            if (!this.IsAlive()) return;
            btnCollect.Interactable = true;
            TipText.Create(btnCollect.Node, TipDirection.Up, "Social/UNEXPECTED_ERROR_MSG");
            return;
        }
        InviteManager.Reset();
        var rewards = new GameRewards((GameConfigManager.Instance.tableGlobal.rewardInvite?.config ?? []).ConvertAll(item => item.Clone()));
        rewards.config!.ForEach(item => item.quantity *= friends);
        GameUtils.SaveGameRewards(rewards, null, false, new() { ["change_type"] = "INVITE_CLAIM", ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP) }, CURRENCY_CHANGE_TYPE.EARNED);
        GameAnalyticManager.TrackEvent("invite_claim_button_click",
            new() { ["ref_code"] = DataLoginUtils.ReferralCode, ["list_invited"] = Json.Write(inviteClaimItems.Keys.ToList()) });
        UIUtils.CreateGiftBox(new(rewards.config, "INVITE_CLAIM")
        {
            IsPaid = true, From = RewardBox.At(btnCollect.Node), OnTaken = () =>
            {
                if (this.IsAlive()) OnClickBtnClose();
            },
        });
    }

    /// <summary>Nobody leaves without the gift while the server can be reached.</summary>
    public override void OnClickBtnClose()
    {
        if (onClaimSucess || !GameUtils.HasInternet()) base.OnClickBtnClose();
        else Claim();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();
}
