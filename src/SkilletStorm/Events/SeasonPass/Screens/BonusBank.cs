/*
 * Shows the bonus bank at the end of the season list and pays it out. Init draws it as the player
 * last saw it, from the star total of the previous visit, and the screen's replay later calls
 * Do_AnimReachBonusBank and Update_Progress to bring it up to date. Refresh derives the texts and
 * buttons from the season data, isReachBank and quantityGift, so it has to run after a change to
 * one of these. A claim marks the data first, then refreshes, then opens the gift box.
 */
using System.Collections;

namespace RoyalPass;

/// <summary>The bank at the end of the season: stars after the last step fill it, and with the pass the player may take what is in it.</summary>
public sealed partial class BonusBank : Component
{
    const float timeScale = 0.5f, timeFill = 0.5f;
    /// <summary>
    /// Pairs the text with the length of the unit it is written in; both come from LargestUnit, so
    /// they agree on which unit is current.
    /// </summary>
    static readonly TimeFormat timeToWait = new TimeFormat(TimeToWait, left => LargestUnit(left).Seconds).WithEnd();

    [FromTemplate] Image progress = null!;
    [FromTemplate] Label txt_infor = null!, text_inforClaim = null!, txt_gem_bubble = null!;
    [FromTemplate] Node iconLock = null!, bubble_gem = null!, flyPos = null!, btn_Claim_deActive = null!;
    [FromTemplate] Button btn_click = null!, btn_Activate = null!, btn_Claim = null!;
    [FromTemplate] List<Node> icon_gift = [];

    UIRoyalPass screen = null!;

    /// <summary>
    /// Read anew at each use, so giftData has to be set before Init; the ! only quiets the null
    /// check.
    /// </summary>
    static RoyalPassGiftData data => EventRoyalPassController.giftData!;

    /// <summary>What it pays when it is full.</summary>
    static int Most => data.CalculateBankChefStar(data.bonusBank.numStep);

    /// <summary>The stars have got here.</summary>
    public bool isReachBank { get; private set; }

    /// <summary>The amount that is shown.</summary>
    public int quantityGift { get; private set; }
    public Node FlyPos => flyPos;

    /// <summary>
    /// Adds click handlers without removing former ones, so a second call on the same object would
    /// make one tap act twice.
    /// </summary>
    public void Init(UIRoyalPass screen)
    {
        this.screen = screen;
        iconLock.Active = !data.Is_BuyPass();
        foreach (var icon in icon_gift) SetWorth(icon, -1);
        // Judged by the stars of the last visit, not the present ones, so that a bank reached
        // since then still looks closed until the replay opens it.
        isReachBank = data.Is_ReachBonusBank(screen.previousChefStar, true);
        bubble_gem.Active = isReachBank;
        // Works back to what the bank held at the last visit. With 130 stars now, 30 of them in
        // the bank, and 110 before, 30 + 110 - 130 = 10 stars were in it. Max keeps the result at
        // 0 when the former total lay before the bank.
        Update_Progress(isReachBank
            ? data.Get_BonusBankPoint_ByData(Math.Max(0, data.Get_ChefStarBank() + screen.previousChefStar - data.Get_ChefStar())) : 0, false);
        btn_click.Clicked.Add(OnClickButton);
        btn_Activate.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            UIRoyalPassIAP.SetShow();
        });
        btn_Claim.Clicked.Add(Get_RewardBank);
        // Comes after Update_Progress, because the text depends on quantityGift and the path
        // without animation does not refresh by itself.
        Refresh();
    }

    /// <summary>Shows what the bank pays, with an amount.</summary>
    /// <param name="quantity">Below 0: the picture alone.</param>
    public void SetWorth(Node place, int quantity)
    {
        if (place.GetBelow<Image>() is { } image) ResourceManager.LoadSpriteFromCommonAtlas(data.bonusBank.gift.ToReward().icon!, icon => image.Sprite = icon);
        if (quantity >= 0 && place.GetBelow<Label>() is { } label) label.Text = "+" + quantity.ToShown();
    }

    // What it says and offers

    void Refresh()
    {
        bool hasPass = data.Is_BuyPass(), isClaimed = data.Is_ClaimedBank(), isFull = data.Get_ChefStarBank() >= data.bonusBank.Get_MaxStar();
        var left = EventRoyalPassController.Get_TimeCountdown();
        // With the pass and nothing claimed yet, a full bank can be taken at once; a partly filled
        // one has to wait for the season's end and must be worth more than 0.
        var canClaim = hasPass && !isClaimed && (isFull || left <= 0 && data.Get_BonusBankPoint() > 0);
        // Fullness is judged here by the amount shown, while canClaim uses the data, so the text
        // does not announce a full bank before the bar has got there.
        txt_infor.SetTextI18n(WhatItSays(hasPass, isClaimed, quantityGift >= Most), new Dictionary<string, string>
        {
            ["GEM"] = data.bonusBank.Get_GiftBankInStep().ToShown(), ["STARS"] = data.bonusBank.score.ToShown(),
        });
        btn_Activate.Node.Active = !hasPass && !isReachBank;
        btn_Claim.Node.Active = canClaim;
        // Stands in for the claim button while claiming is not possible: with the pass before the
        // bank is full or the season over, or without the pass once the stars have reached the
        // bank.
        btn_Claim_deActive.Active = !canClaim && !isClaimed && (hasPass || isReachBank);
        text_inforClaim.Node.Active = !isClaimed && (hasPass || isReachBank);
        // A former Refresh may have left a countdown writing to this label, and only the last
        // branch below starts a new one.
        text_inforClaim.StopCountDown();
        if (!hasPass) EventRoyalPassController.Set_ThemeSingle(text_inforClaim, "Event/royal_pass_activate_to_claim");
        else if (left <= 0) text_inforClaim.SetTextI18n("Finished");
        else if (isFull || isClaimed) text_inforClaim.Text = ""; // it waits for nothing
        else text_inforClaim.CountDown(EventRoyalPassController.Get_TimeCountdown, Refresh, timeToWait);
        if (isClaimed) bubble_gem.Active = false;
    }

    /// <param name="isFull">For the player, who may still see it fill.</param>
    string WhatItSays(bool hasPass, bool isClaimed, bool isFull) => isClaimed ? EventRoyalPassController.Get_ThemeSingle("Event/royal_pass_bank_claim")
        : isFull ? EventRoyalPassController.Get_ThemeSingle(hasPass ? "Event/royal_pass_bank_full_claim" : "Event/royal_pass_bank_full")
        : isReachBank ? "Event/royal_pass_bonus_bank_content2" : "Event/royal_pass_bonus_bank_content1";

    /// <summary>
    /// Picks the largest unit that fits at least once; anything under a minute, 0 included, counts
    /// in seconds, so the divisor is never 0.
    /// </summary>
    static (string Name, int Seconds) LargestUnit(int left) => left switch
    {
        >= TimeFormat.Day => ("day", TimeFormat.Day),
        >= TimeFormat.Hour => ("hour", TimeFormat.Hour),
        >= TimeFormat.Minute => ("minute", TimeFormat.Minute),
        _ => ("second", 1),
    };

    static string TimeToWait(int left)
    {
        // The division drops the rest: two hours and fifty minutes give the "hour" text with 2.
        var (unit, seconds) = LargestUnit(left);
        return I18nExtension.GetTextI18n("Event/royal_pass_claim_when_end_" + unit).Replace("{0}", (left / seconds).ToShown(), StringComparison.Ordinal);
    }

    void OnClickButton()
    {
        AudioManager.Instance.PlaySoundBtn();
        // With the pass and the bank reached, the label under the bank already says what it waits
        // for, so no bubble opens.
        if (data.Is_BuyPass() && isReachBank) return;
        screen.Show_Infor_Text(btn_click.Node, data.Is_BuyPass() ? "Event/royal_pass_bubble_4"
            : isReachBank ? "Event/royal_pass_bubble_3" : "Event/royal_pass_bubble_2");
    }

    /// <summary>Marked as taken first, so that no second tap pays again.</summary>
    void Get_RewardBank()
    {
        // Stops when the bank is claimed, the pass is missing or the points are not above 0;
        // otherwise the points are kept in worth before the claim changes the data.
        if (data.Is_ClaimedBank() || !data.Is_BuyPass() || data.Get_BonusBankPoint() is not (> 0 and var worth)) return;
        data.Set_ClaimedBank(true);
        var reward = new GiftData { type = data.bonusBank.gift.type, quantity = worth }.ToReward();
        EventRoyalPassController.Log_ClaimRewardBank();
        Refresh();
        UIUtils.CreateGiftBox(new([reward], nameof(EVENT_NAME.EVENT_ROYAL_PASS_CLAIM_BANK), new() { ["location"] = nameof(CURRENCY_CHANGE_LOCATION.ROYAL_PASS) })
        {
            From = RewardBox.At(btn_Claim.Node), Look = BoxTypeEvent.Chest_1,
        });
    }

    // How it moves

    public void Update_Progress(int worth, bool isAnimated)
    {
        // The direct path sets the amount and leaves Refresh to the caller; the animated one
        // refreshes by itself when it is done.
        if (!isAnimated)
        {
            Show(worth);
            return;
        }
        // Counts from the amount now shown. The cast cuts fractions off, so OnDone shows the exact
        // amount once more.
        Tween.Value(timeFill, quantityGift, worth, value => Show((int)value)).For(this).OnDone(() =>
        {
            Show(worth);
            // At full the text changes to another message, so Refresh runs while the label is
            // scaled to 0 and the swap is not seen.
            if (worth < Most) Refresh();
            else new Sequence().Then(txt_infor.Node.ScaleTo(0.2f, 0)).Call(Refresh).Then(txt_infor.Node.ScaleTo(0.4f, 1)).For(this);
        });
    }

    void Show(int worth)
    {
        quantityGift = worth;
        // The cast comes before the division, as whole numbers would give 0 until full. A bank
        // that pays nothing stays empty instead of dividing by 0.
        progress.FillAmount = Most > 0 ? (float)worth / Most : 0;
        txt_gem_bubble.Text = worth.ToShown();
    }

    /// <summary>The stars come here for the first time.</summary>
    public IEnumerator Do_AnimReachBonusBank()
    {
        // Has to be set before Refresh, which decides by it whether the claim button or its
        // inactive twin is on; the loop then pops in the bubble and whichever of the two Refresh
        // left active.
        isReachBank = true;
        Refresh();
        foreach (var part in new[] { bubble_gem, btn_Claim.Node, btn_Claim_deActive })
        {
            if (part == bubble_gem) part.Active = true;
            if (!part.Active) continue;
            part.LocalScale = new(0, 0, 1);
            part.ScaleTo(timeScale, 1).Eased(Ease.OutBack);
        }
        yield return Wait.Seconds(timeScale);
    }

    public void Do_AnimBubble() => new Sequence().Then(bubble_gem.ScaleTo(0.2f, 1.1f)).Then(bubble_gem.ScaleTo(0.3f, 1)).For(bubble_gem);

    public void Do_UnlockPremium(float timeDelay)
    {
        // The buttons change at once; only the lock waits for its turn in the wave, and it is
        // switched off after it has shrunk.
        Refresh();
        Tween.Delay(timeDelay, () => iconLock.ScaleTo(timeScale, 0).OnDone(() => iconLock.Active = false)).For(this).InRealTime();
    }
}
