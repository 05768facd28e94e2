/*
 * Every way of closing the popup leads through OnClickBtnClose, which pays the gift once. The gift
 * flies to the gem counter when the map's top bar is there; OnLanded then updates the counter,
 * waits a little and lets Leave open the real rating popup. The map continues when that second
 * popup has closed.
 */
namespace SkilletStorm;

/// <summary>The first time that the game asks for a rating: with a small gift, whatever the answer.</summary>
public sealed class UIRate : UIPopWindows
{
    const string Next = "Prefabs/UI/Map/UIRateNew";
    const float FlySeconds = 0.6f, StaysAfter = 1;

    [FromTemplate] Button btnRate = null!;
    [FromTemplate] Label txtGem = null!;

    /// <summary>
    /// Set by the first tap and not reset, so a second tap during the flight or the wait cannot pay
    /// the gift again.
    /// </summary>
    bool isClaimed;

    /// <summary>There is one for the first time only.</summary>
    static GameRewardItem? Gift =>
        !APIItemMapSupport.IsShowTutRate() && GameConfigManager.Instance.tableGlobal.reward_tut_rate?.config is [{ } first, ..] ? first : null;

    public override void InitBtnEvents()
    {
        btnRate.Clicked.Clear();
        btnRate.Clicked.Add(OnClickBtnClose);
        // The label stays empty when there is no gift to give.
        txtGem.Text = Gift is { } gift ? UIUtils.GetFormatRewardText(gift) : "";
    }

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarGem();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();

    public override void OnClickBtnClose()
    {
        if (isClaimed) return;
        isClaimed = true;
        foreach (var button in new[] { btnOutSide, btnClose, btnRate })
            button?.Interactable = false;
        // Gift is worked out anew at each access and depends on IsShowTutRate, so its value is
        // held here before the tut_rate mark is written.
        var gift = Gift;
        DataManager.GetDataModel().tutorial.SetInt("tut_rate", 1);
        AudioManager.Instance.PlaySoundBtn();
        if (gift != null)
        {
            // Saved before the flight begins, so the gift does not depend on the effect being
            // shown.
            GameUtils.SaveGameRewardItem(gift, false, new() { ["change_type"] = "RATE" }, CURRENCY_CHANGE_TYPE.EARNED);
            FirebaseController.Instance.TrackEvent("ClaimRate");
            // The flight needs a living top bar, its gem icon and an effect that could be created.
            // If one is missing, the code falls through to OnLanded at once, so the popup still
            // closes.
            if (TopbarMap.Instance.IsAlive() && TopbarMap.Instance.iconGem is { } end
                && EffectUtils.CreatOneItemCollect(txtGem.Node.WorldPosition, end.Node, gift, FlySeconds, null, null, false, false, false, true) is { } flight)
            {
                flight.OnArrived = OnLanded;
                return;
            }
        }
        OnLanded();
    }

    void OnLanded()
    {
        if (TopbarMap.Instance.IsAlive()) TopbarMap.Instance.ZoomGemTopbar();
        DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
        // The wait runs in real time, so a slowed or paused game clock does not hold the popup
        // open.
        Tween.Delay(StaysAfter, Leave).InRealTime().For(this);
    }

    /// <summary>The map goes on when the question itself was answered.</summary>
    void Leave()
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        PopupManager.Instance.OpenPopupWindows(Next, onHideCallBack: () => MapController.Instance?.CanAutoPopLists());
        // Calls the base directly, because the override here returns at once when isClaimed is
        // set.
        base.OnClickBtnClose();
    }
}
