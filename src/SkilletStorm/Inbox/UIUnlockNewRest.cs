/*
 * Leads a gift from its first appearance to the player's account. Init fills in the restaurant and
 * pops in one item for each reward. The button swaps that row for a second one, which rises, and
 * FlyAway then sends each reward to its counter. When the last has landed, Take runs okCallBack,
 * saves the rewards and closes the popup a little later. Both item lists keep the order of Items,
 * so one index finds a reward and its two nodes.
 */
namespace SkilletStorm;

/// <summary>Celebrates a restaurant that was opened, and hands over its gift.</summary>
public sealed partial class UIUnlockNewRest : UIPopWindows
{
    const float AppearsEvery = 0.5f, FadeSeconds = 0.6f, FliesAfter = 1, LeavesAfter = 1;

    /// <summary>More than these do not fit beside each other.</summary>
    const int Fitting = 4;

    [FromTemplate] Label txtContent = null!;
    [FromTemplate] Image imgRest = null!;
    [FromTemplate] Scroll scrollRect = null!;
    [FromTemplate] Node rewardRoot = null!, itemInitPrefab = null!, itemRoot = null!, itemLayout = null!;
    [FromTemplate] Motions title = null!;
    [FromTemplate] Button btnOk = null!;

    readonly List<Node> listRewardItem = [], listRewardItemForFly = [];
    /// <summary>
    /// Set by the first press and not reset, so further presses cannot hand over the gift again.
    /// </summary>
    bool isClaimed;

    public int restId { get; private set; } = 1;

    public GameRewards? currentReward { get; private set; }

    /// <summary>Runs when the gift has landed.</summary>
    public Action? okCallBack;

    /// <summary>
    /// No gift counts as an empty one, so the loops do nothing and the way to Take stays open.
    /// </summary>
    List<GameRewardItem> Items => currentReward?.config ?? [];

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarFull(false, restId, true);
    }

    public override void InitBtnEvents() => btnOk.Clicked.Add(OnClickBtnOk);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnOk.Clicked.Clear();
    }

    /// <summary>Only the button takes the gift.</summary>
    public override void OnClickBtnOutSide() { }

    /// <summary>
    /// Meant for one call in a popup's life: items are only added to listRewardItem, and a second
    /// call would put its indexes out of step with Items.
    /// </summary>
    public void Init(int restId, GameRewards? rewards, Action? okCallBack, Action? onCloseCallBack = null)
    {
        (this.restId, currentReward, this.okCallBack) = (restId, rewards, okCallBack);
        txtContent.SetTextI18n("unlock_rest_popup_content", new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(restId) });
        imgRest.Sprite = Content.Get<Atlas>("map")?.Get("rest_icon_" + DataUtils.Key(restId));
        imgRest.Node.Active = imgRest.Sprite != null;
        // The picture at hand is shown first; a downloaded one replaces it on arrival, and a
        // failed download changes nothing.
        if (APIItemMapSupport.FindItemMapConfigure(restId)?.link_down_icon_unlock is { Length: > 0 } address)
            new DownloadUtils(this).LoadRestaurantResouces(address, picture =>
            {
                if (picture != null) (imgRest.Sprite, imgRest.Node.Active) = (picture, true);
            });
        scrollRect.Horizontal = Items.Count > Fitting;
        for (var index = 0; index < Items.Count; index++)
        {
            var item = MakeItem(Items[index], rewardRoot, listRewardItem);
            item.LocalScale = Vector3.Zero;
            // The gifts come one after another: the third, at index 2, waits 2 * 0.5 = 1 second,
            // at scale zero until then.
            PopIn(item, index * AppearsEvery);
        }
        rewardRoot.Get<Fit>()!.Enabled = scrollRect.Horizontal; // a row that needs no scrolling keeps the whole width, and its gifts stand in the middle
        Layout.Rebuild(rewardRoot);
        scrollRect.Position = Vector2.Zero;
    }

    Node MakeItem(GameRewardItem reward, Node parent, List<Node> row)
    {
        var item = RewardCell.Add(itemInitPrefab, reward, parent, UIUtils.GetFormatRewardText(reward));
        row.Add(item);
        return item;
    }

    /// <summary>
    /// Grows past full size to 1.15 and settles at 1, in 0.55 seconds altogether.
    /// </summary>
    static void PopIn(Node item, float after) =>
        new Sequence().Wait(after).Then(item.ScaleTo(0.35f, 1.15f)).Then(item.ScaleTo(0.2f, 1)).For(item).InRealTime();

    /// <summary>The gift alone stays for a moment, then it flies to its counters.</summary>
    void OnClickBtnOk()
    {
        if (isClaimed) return;
        isClaimed = true;
        AudioManager.Instance.PlaySoundBtn();
        FadeContent(FadeSeconds);
        itemRoot.Active = true;
        for (var index = 0; index < Items.Count; index++)
        {
            var item = MakeItem(Items[index], itemLayout, listRewardItemForFly);
            // Goes on from the size that the first item has reached, so after an early press a
            // gift not yet seen grows from zero.
            item.LocalScale = listRewardItem[index].LocalScale;
            PopIn(item, 0);
        }
        // To the eye the row of the popup rises out of it.
        var height = itemRoot.AnchorOffset.Y;
        // The resting height is read before this jump, because the move has to end there.
        itemRoot.WorldPosition = itemRoot.WorldPosition with { Y = rewardRoot.WorldPosition.Y };
        itemRoot.MoveAnchored(FadeSeconds, y: height).InRealTime();
        rewardRoot.Active = false;
        title.Play("Open");
        // One second outlasts the 0.6 seconds of fading and rising, so the row is at rest when it
        // flies.
        Tween.Delay(FliesAfter, FlyAway).InRealTime().For(this);
    }

    void FlyAway()
    {
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        title.Play("Close");
        UITopbarManager.Instance?.ShowTopBarCustom(Items.Exists(item => item.IsGem()), Items.Exists(item => item.IsCoin()),
            Items.Exists(item => item.IsHeart()),
            Items.Exists(item => item.IsBoost()), true, false, false, restId, false);
        // The landings share this counter: of three gifts, the third brings it to 0 and calls
        // Take.
        var flying = Items.Count;
        for (var index = 0; index < Items.Count; index++)
            RewardEffectController.Create(Items[index], () => { if (--flying == 0) Take(); }, listRewardItemForFly[index].WorldPosition,
                EffectManager.IsInstanced ? EffectManager.Instance.GetFlyEndPos((REWARD_TYPE)Items[index].type) : Vector3.Zero, new(0.2f, 0.3f), 1, 0.7f);
        // Hidden only after the loop, which takes the starting points from this row.
        itemRoot.Active = false;
        // With no gifts there is no landing to call Take, so it is called here.
        if (flying == 0) Take();
    }

    /// <summary>It is the player's when the last piece has landed. If the screen has gone by then, the map offers it once more.</summary>
    void Take()
    {
        if (!this.IsAlive()) return;
        // Runs before the rewards are saved, so the callback cannot count on finding them there.
        okCallBack?.Invoke();
        GameUtils.SaveGameRewards(currentReward, null, true, new() { ["change_type"] = "REWARD_UNLOCK_NEW_REST", ["detail"] = restId },
            CURRENCY_CHANGE_TYPE.EARNED);
        Tween.Delay(LeavesAfter, OnClickBtnClose).InRealTime().For(this);
    }

    public override void OnClickBtnClose()
    {
        // OnShow and FlyAway changed the top bar, so it is brought up to date before the popup
        // closes.
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnClickBtnClose();
    }
}
