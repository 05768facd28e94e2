/*
 * Holds one gift of hearts between Show and Take. Show fills gameRewardItem and opens the panel;
 * Take saves the hearts and reports back through onTaken. Both the panel's button and the closing
 * board call Take, and the emptied field makes a second call harmless.
 */
using EventCT;

namespace AnHourEvent;

/// <summary>Hands over the hearts for the hour, above the board. Whoever closes the board has taken them, too.</summary>
public sealed class UIRewardForJoining : Component
{
    const float Each = 0.5f, FlySeconds = 0.6f;

    [FromTemplate] List<ItemScaleSimple> listObjShow = [];
    [FromTemplate] Button button = null!;
    [FromTemplate] MsgRewardInfor reward = null!;

    GameRewardItem? gameRewardItem;
    Action? onTaken;

    protected override void OnCreated() => button.Clicked.Add(OnClickBtnContinue);

    public void Show(int seconds, Action onTaken)
    {
        this.onTaken = onTaken;
        gameRewardItem = new() { type = (int)REWARD_TYPE.HEART, quantity = seconds };
        Node.Active = true;
        reward.SetInfor(new([gameRewardItem]));
        // Starts the items one after another: three of them get 0, 0.5 and 1.
        for (var i = 0; i < listObjShow.Count; i++) listObjShow[i].RunFx(Each * i);
    }

    public void Take()
    {
        if (gameRewardItem is not { } hearts) return;
        // Emptied before saving, so a repeated call cannot pay twice.
        gameRewardItem = null;
        GameUtils.SaveGameRewardItem(hearts, true, new() { ["change_type"] = nameof(EVENT_NAME.EVENT_1HOUR_REWARD_JOIN) }, CURRENCY_CHANGE_TYPE.EARNED);
        onTaken?.Invoke();
    }

    void OnClickBtnContinue()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Kept for the flight below, because Take empties the field. Null means that the hearts
        // were already taken, and nothing flies.
        var hearts = gameRewardItem;
        Take();
        Node.Active = false;
        if (hearts == null || UITopbarManager.Instance is not { } bar) return;
        bar.ShowTopBarHeart(-1, false);
        if (!TopbarMap.Instance.IsAlive() || TopbarMap.Instance.imgHeart is not { } end) return;
        EffectUtils.CreatOneItemCollect(reward.Node, end.Node, hearts, FlySeconds, null, () =>
        {
            if (TopbarMap.Instance.IsAlive()) TopbarMap.Instance.ZoomHeartTopBar();
            Tween.Delay(Each, bar.UpdateTopBarState).For(bar).InRealTime();
        }, false, false, false);
    }
}
