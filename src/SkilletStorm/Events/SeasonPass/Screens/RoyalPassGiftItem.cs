/*
 * Runs one gift of a step through locked, unclaimed and claimed. Init takes the state from the
 * season data, but holds it at Locked while the step still waits for its unlock animation;
 * Do_Unlock then reads the data again and animates the change. Set_State is the one place that
 * turns a state into visible parts. Claim_Gift marks the data before it pays, and works the same
 * from the button, the whole gift or the tutorial.
 */
namespace RoyalPass;

/// <summary>One gift of a step: locked, waiting, or taken.</summary>
public sealed class RoyalPassGiftItem : Component
{
    const float timeChangeStateUI = 0.2f, ShineSpeed = 4, ShineLag = 0.7f;

    [FromTemplate] Image img_Gift = null!, glow = null!;
    [FromTemplate] Label txt_Value = null!;
    [FromTemplate] Node checkMark = null!, lockIcon = null!;
    [FromTemplate] Button btn_Claim = null!;

    UIRoyalPass screen = null!;
    RPGiftState state;

    public GiftSmallData data { get; private set; } = null!;
    public List<GameRewardItem> lsRewardItem { get; private set; } = [];
    public Button Btn_Claim => btn_Claim;

    /// <summary>
    /// An idChest of -1 means a gift shown by its own picture and amount; other values choose a
    /// chest picture and open a bubble with the contents.
    /// </summary>
    bool IsOne => data.idChest == -1;

    public void Init(UIRoyalPass screen, RoyalPassItem item, GiftSmallData data)
    {
        (this.screen, this.data) = (screen, data);
        // A step may have no gift on this side. The node is then off and the rest is skipped, so
        // lsRewardItem stays empty and state keeps its default.
        Node.Active = data.gifts.Count > 0;
        if (!Node.Active) return;
        lsRewardItem = [.. data.gifts.Select(gift => gift.ToReward())];
        txt_Value.Node.Active = IsOne;
        txt_Value.Text = lsRewardItem[0].GetQuantityText();
        if (IsOne) ResourceManager.LoadSpriteFromCommonAtlas(lsRewardItem[0].icon!, icon => img_Gift.Sprite = icon);
        else img_Gift.Sprite = screen.Get_SpriteGift(data.idChest);
        lockIcon.Active = !data.isFree && !EventRoyalPassController.giftData!.Is_BuyPass();
        btn_Claim.Clicked.Add(Claim_Gift);
        Node.Get<Button>()!.Clicked.Add(Show_Infor);
        Set_State(item.isWaitAnimUnlock ? RPGiftState.Locked : data.Get_State(), false);
    }

    /// <summary>A wave of light runs along the gifts that wait.</summary>
    protected override void OnFrame()
    {
        // Sin is moved from -1..1 to 0..1 for use as alpha. Each milestone lags 0.7 radians behind
        // the one before, which makes the light travel along the list.
        if (Has_Unclaimed()) glow.Alpha = (1 + MathF.Sin(screen.CustomTime * ShineSpeed - data.idMilestone * ShineLag)) / 2;
    }

    void Set_State(RPGiftState state, bool isAnimated)
    {
        // Compared before the field is overwritten; the local Show below animates only on a real
        // change.
        var isChanged = this.state != state;
        this.state = state;
        glow.Node.Active = state == RPGiftState.Unclaimed;
        Show(btn_Claim.Node, state == RPGiftState.Unclaimed);
        Show(checkMark, state == RPGiftState.Claimed);
        img_Gift.Alpha = txt_Value.Alpha = state == RPGiftState.Claimed ? 0.55f : 1;

        void Show(Node part, bool isOn)
        {
            // An older tween could still end later and switch the part off through its OnDone, so
            // it is stopped before anything is set.
            Tween.KillAll(part);
            if (!isAnimated || !isChanged || part.Active == isOn)
            {
                part.Active = isOn;
                part.LocalScale = Vector3.One;
                return;
            }
            // Also needed when the part is going away, since it has to be visible while it
            // shrinks; OnDone then switches it off.
            part.Active = true;
            part.LocalScale = isOn ? new(0, 0, 1) : Vector3.One;
            part.ScaleTo(timeChangeStateUI, isOn ? 1 : 0).Eased(isOn ? Ease.OutBack : Ease.InBack).OnDone(() => part.Active = isOn);
        }
    }

    public void Reset_State() => Set_State(data.Get_State(), false);

    public void Do_Unlock()
    {
        // Gifts that Init switched off are passed over, so their state stays untouched.
        if (Node.Active) Set_State(data.Get_State(), true);
    }

    public void Do_UnlockPremium()
    {
        if (lockIcon.Active) lockIcon.ScaleTo(timeChangeStateUI, 0).Eased(Ease.InBack).OnDone(() => lockIcon.Active = false);
        Do_Unlock();
    }

    public bool Has_Unclaimed() => state == RPGiftState.Unclaimed;

    /// <summary>A tap beside the button takes a plain gift too; what is in a chest may be looked at first.</summary>
    void Show_Infor()
    {
        // Chests do not take this path, so their contents open in the bubble and only the button
        // claims them.
        if (IsOne && state == RPGiftState.Unclaimed)
        {
            Claim_Gift();
            return;
        }
        AudioManager.Instance.PlaySoundBtn();
        if (state == RPGiftState.Claimed) screen.Show_Infor_Text(Node, "Event/royal_pass_bubble_5");
        else if (!IsOne) screen.Show_Infor(Node, new(lsRewardItem));
        else screen.Show_Infor_Text(Node, WhyLocked());
    }

    /// <summary>
    /// Asked only for a single gift that is still locked. If the pass is not what is missing, the
    /// step is not reached; otherwise the answer depends on whether the step is already below the
    /// present level.
    /// </summary>
    string WhyLocked()
    {
        var season = EventRoyalPassController.giftData!;
        if (data.isFree || season.Is_BuyPass()) return "Event/royal_pass_bubble_4";
        return data.idMilestone < season.Get_RPLevel() ? "Event/royal_pass_bubble_3" : "Event/royal_pass_bubble_2";
    }

    public void Claim_Gift()
    {
        if (state != RPGiftState.Unclaimed) return;
        // The data has the last word: if it refuses, nothing is paid and the view goes back to the
        // stored state.
        if (!EventRoyalPassController.giftData!.Set_GiftClaimed(data.id, data.isFree))
        {
            Reset_State();
            return;
        }
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Tik_Tok);
        GameUtils.SaveGameRewards(new(lsRewardItem), null, true, new()
        {
            ["change_type"] = nameof(EVENT_NAME.EVENT_ROYAL_PASS_CLAIM), ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP),
        }, CURRENCY_CHANGE_TYPE.EARNED);
        // Any link of this chain may be null, in which case the count on the button is left as it
        // is.
        EventRoyalPassController.instance?.UIBtnRPController?.UIButtonRoyalPass?.Update_NumGift();
        screen.Init_GiftPop(this);
        Set_State(RPGiftState.Claimed, true);
    }
}
