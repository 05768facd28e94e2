namespace SkilletStorm;

/// <summary>Celebrates a restaurant that was opened, and hands over its gift.</summary>
public sealed partial class UIUnlockNewRest : UIPopWindows
{
    const float AppearsEvery = 0.5f, FadeSeconds = 0.6f, LeavesAfter = 1;

    [FromTemplate] Label txtContent = null!;
    [FromTemplate] Image imgRest = null!;
    [FromTemplate] Node rewardRoot = null!, itemInitPrefab = null!;
    [FromTemplate] Button btnOk = null!;

    readonly List<Node> listRewardItem = [];
    bool isClaimed;

    public int restId { get; private set; } = 1;

    public GameRewards? currentReward { get; private set; }

    /// <summary>Runs when the gift has landed.</summary>
    public Action? okCallBack;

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

    public void Init(int restId, GameRewards? rewards, Action? okCallBack, Action? onCloseCallBack = null)
    {
        (this.restId, currentReward, this.okCallBack) = (restId, rewards, okCallBack);
        txtContent.SetTextI18n("unlock_rest_popup_content", new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(restId) });
        imgRest.Sprite = Content.Get<Atlas>("map")?.Get("rest_icon_" + DataUtils.Key(restId));
        imgRest.Node.Active = imgRest.Sprite != null;
        for (int index = 0; index < Items.Count; index++) ShowReward(Items[index], index * AppearsEvery);
    }

    void ShowReward(GameRewardItem reward, float after)
    {
        Node item = itemInitPrefab.Copy(rewardRoot);
        item.Active = true;
        item.LocalScale = Vector3.Zero;
        listRewardItem.Add(item);
        ResourceManager.LoadSpriteFromCommonAtlas(GameUtils.GetGameRewardItemSpriteName(reward, false), sprite => item.Find("icon")!.Get<Image>()!.Sprite = sprite);
        item.Find("quantity")!.Get<Label>()!.Text = UIUtils.GetFormatRewardText(reward);
        new Sequence().Wait(after).Then(item.ScaleTo(0.35f, 1.15f)).Then(item.ScaleTo(0.2f, 1)).For(item).InRealTime();
    }

    /// <summary>The gift flies to its counters and is the player's when the last piece has landed.</summary>
    void OnClickBtnOk()
    {
        if (isClaimed) return;
        isClaimed = true;
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        int flying = listRewardItem.Count;
        for (int index = 0; index < listRewardItem.Count; index++)
        {
            Node item = listRewardItem[index];
            RewardEffectController.Create(Items[index], () => { if (--flying == 0) Take(); }, item.WorldPosition,
                EffectManager.IsInstanced ? EffectManager.Instance.GetFlyEndPos((REWARD_TYPE)Items[index].type) : Vector3.Zero, new(0.2f, 0.3f), 0.8f, 0.7f);
            item.Get<Group>()?.FadeTo(0.2f, 0).InRealTime();
        }
        root?.Get<Group>()?.FadeTo(FadeSeconds, 0).InRealTime();
        if (flying == 0) Take();
    }

    void Take()
    {
        okCallBack?.Invoke();
        GameUtils.SaveGameRewards(currentReward, null, true, new() { ["change_type"] = "REWARD_UNLOCK_NEW_REST", ["detail"] = restId }, CURRENCY_CHANGE_TYPE.EARNED);
        Tween.Delay(LeavesAfter, OnClickBtnClose).InRealTime().For(this);
    }

    public override void OnClickBtnClose()
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        base.OnClickBtnClose();
    }
}
