/*
 * Shares a small space between two gem packs, the delivery pass, an invitation to a team and a
 * button for more offers. Init runs at each showing and must come before the rest, since the other
 * methods need its screen. SetDeliveryOffer and AnimShowBtnDeliveryOffer switch the pass button,
 * and CheckShowItem then decides which other things fit beside it. That check also repeats each
 * second, so a change of team or pass shows without an event.
 */
namespace SkilletStorm;

/// <summary>Beside the upgrades: gems to pay for them, a pass that delivers at once, and a team that helps.</summary>
public sealed class UIUpgradeIAP : Component
{
    /// <summary>
    /// Positions in the shop table, counted from 0. A row that is missing, has no product id or has
    /// no rewards is left out.
    /// </summary>
    const int FirstPack = 0, SecondPack = 2;

    [FromTemplate] UIUpgradeIAPItem iapItemPrefab = null!;
    [FromTemplate] Button btnMoreOffer = null!, btnDeliveryOffer = null!, btnJoinTeam = null!;
    [FromTemplate] Label txtBtnDeliveryOffer = null!, txtTeamReward = null!;

    readonly List<UIUpgradeIAPItem> packs = [];
    UIUpgrade screen = null!;

    /// <summary>The pass is on offer, and not about to go.</summary>
    public bool IsOffering { get; private set; }

    /// <summary>Who never was in a team, and has not asked to join one, is invited to one.</summary>
    static bool NeedsTeam => App.HasServer && SocialManager.IsUnlockSocial() && !SocialManager.IsJoinAnyTeamEver() && !SocialManager.Instance.IsJoinTeam()
        && SocialManager.GetMyTeamData2()?.join_status != (int)JOIN_TEAM_STATUS.WAITTING_FOR_ACCEPTION;

    protected override void OnCreated()
    {
        // The screen is read when the button is pressed, so it does not matter that Init has not
        // run yet.
        btnMoreOffer.Clicked.Add(() => Press(() => UIUtils.OpenStoreTab(screen.mapId)));
        btnDeliveryOffer.Clicked.Add(() => Press(() => UIDeliveryOffer.Open(POPUP_SHOW_TYPE.CLICK_OPEN)));
        btnJoinTeam.Clicked.Add(() => Press(() =>
        {
            if (GameUtils.HasInternet()) UIUtils.OpenSocial(SOCIAL_TAB.JOIN_TEAM);
            else UIUtils.NoInternetNotice();
        }));
    }

    static void Press(Action open)
    {
        AudioManager.Instance.PlaySoundBtn();
        open();
    }

    /// <summary>At every showing of the upgrades.</summary>
    public void Init(UIUpgrade screen)
    {
        this.screen = screen;
        // The copies are made once and kept for later showings; if no row qualified, the next
        // showing tries again.
        if (packs.Count == 0)
            foreach (var row in new[] { FirstPack, SecondPack })
                if (GameConfigManager.Instance.tableIAP.datas.ElementAtOrDefault(row) is { productId: not null, rewards.config.Count: > 0 } pack)
                {
                    packs.Add(iapItemPrefab.Node.Copy(iapItemPrefab.Node.Parent).Get<UIUpgradeIAPItem>()!);
                    packs[^1].Init(pack, screen);
                }
        // Keeps this button behind the packs, which were just added to the same row.
        btnMoreOffer.Node.Index = int.MaxValue;
        if (GameConfigManager.Instance.tableSocial.rewardJoinTeam is [var gift, ..]) txtTeamReward.Text = gift.quantity.ToShown();
        this.InvokeRepeatingSafe(CheckShowItem, 0, 1);
    }

    public void SetDeliveryOffer(bool show)
    {
        // A running animation is stopped and the size put back, as it may have been halfway
        // through shrinking.
        Tween.KillAll(btnDeliveryOffer.Node);
        btnDeliveryOffer.Node.LocalScale = Vector3.One;
        btnDeliveryOffer.Node.Active = IsOffering = show;
        CheckShowItem();
    }

    /// <summary>
    /// Grows the button from 0.5 to 1 in 0.8 seconds, or shrinks it from 0.85 to 0.2 in 0.7 and
    /// then hides it. onDone runs at the end in both cases.
    /// </summary>
    public void AnimShowBtnDeliveryOffer(bool show, Action? onDone)
    {
        // The button must be active to be seen shrinking, so it is shown even when it is about to
        // go.
        SetDeliveryOffer(true);
        // Has to follow SetDeliveryOffer, which sets it to true. While the button shrinks it is
        // already false, so UpdateCheckShowDeliveryOffer does not start the same animation again.
        IsOffering = show;
        var area = btnDeliveryOffer.Node;
        area.LocalScale = new(show ? 0.5f : 0.85f);
        var steps = show ? new Sequence().Then(Scale(0.4f, 1.05f)).Then(Scale(0.2f, 0.95f)).Then(Scale(0.2f, 1)) : new Sequence().Then(Scale(0.3f, 1.05f)).Then(Scale(0.4f, 0.2f));
        steps.For(area).InRealTime().OnDone(() =>
        {
            onDone?.Invoke();
            if (!show) SetDeliveryOffer(false);
        });

        Tween Scale(float seconds, float to) => area.ScaleTo(seconds, to).Eased(Ease.Linear);
    }

    /// <summary>There is room for three things.</summary>
    public void CheckShowItem()
    {
        // Nobody is invited to a team while a pass is running.
        bool hasPass = UpgradeManager.HasNoDelivery(screen.mapId), needsTeam = NeedsTeam && !hasPass;
        var showsPass = btnDeliveryOffer.Node.Active;
        txtBtnDeliveryOffer.SetTextI18n(GameUtils.IsPurchasePlayer() || DeliveryOfferManager.IsPurchaserDeliveryOffer()
            ? "UIPopup/delivery_offer_see_all" : "UIPopup/delivery_offer_free");
        btnJoinTeam.Node.Active = needsTeam;
        // The first pack gives way only when both the pass and the team are shown, the second as
        // soon as either is, or while a pass runs. With the button for more offers that makes
        // three: two packs, or one pack and the pass, or the pass and the team.
        for (var index = 0; index < packs.Count; index++)
            packs[index].Node.Active = index == 0 ? !(showsPass && needsTeam) : !(showsPass || needsTeam || hasPass);
    }
}
