using Gameplay;

namespace SkilletStorm;

// The ways out of the lose screen. Each first lets the coins fly into the purse.
public sealed partial class UIGameLose
{
    const string LevelGoal = "Prefabs/UI/Map/UILevelGoal";

    [FromTemplate] Button btnReplay = null!, btnCancel = null!;
    [FromTemplate] Button btnUpgrade = null!, btnHelp = null!;
    [FromTemplate] Button btnUpgradeTut = null!, btnInforBoost = null!;
    [FromTemplate] Node groupBtn = null!;
    [FromTemplate] Node coinStart = null!;

    public override void InitBtnEvents()
    {
        btnReplay.Clicked.Add(OnClickButtonReplay);
        btnCancel.Clicked.Add(OnClickCancel);
        btnUpgrade.Clicked.Add(OnClickBtnUpgrade);
        btnUpgradeTut.Clicked.Add(OnClickBtnUpgrade);
        btnInforBoost.Clicked.Add(OnClickBtnInforBoost);
        btnHelp.Clicked.Add(OnClickBtnHelp);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnReplay.Clicked.Remove(OnClickButtonReplay);
        btnCancel.Clicked.Remove(OnClickCancel);
        btnUpgrade.Clicked.Remove(OnClickBtnUpgrade);
        btnUpgradeTut.Clicked.Remove(OnClickBtnUpgrade);
        btnInforBoost.Clicked.Remove(OnClickBtnInforBoost);
        btnHelp.Clicked.Remove(OnClickBtnHelp);
    }

    public void OnClickButtonReplay() => LeaveBy(btnReplay, () => RetryLevel(BOOST_TYPE.BOOST_TYPE_COUNT, null));

    public void OnClickCancel() => LeaveBy(btnCancel, LeaveForMap);

    public void OnClickBtnUpgrade() => LeaveBy(btnUpgrade, OpenUpgrade);

    /// <summary>Not wired to a button.</summary>
    public void OnClickButtonBooster() => LeaveBy(null, () => UIUtils.OpenStoreTab(idRes, STORE_TYPE.BOOSTER));

    public void OnClickBtnInforBoost()
    {
        if (IsOfferDue || isLeaving) return;
        UIUtils.OpenInfoBoost("GAME_LOSE");
    }

    public void OnClickBtnHelp()
    {
        AudioManager.Instance?.PlaySoundBtn();
        AIHelpServiceManager.Instance.OpenHelp(HomeSupport.HardLevels);
    }

    /// <summary>It has to be answered with one of its buttons.</summary>
    public override void OnClickBtnOutSide() { }

    void LeaveBy(Button? button, Action next)
    {
        if (IsOfferDue || isLeaving) return;
        isLeaving = true;
        button?.Interactable = false;
        AudioManager.Instance?.PlaySoundBtn();
        groupBtn.ScaleTo(0.5f, 0).Eased(Ease.InBack);
        HideUpgradeHint(); // it points at one of them
        if (coinEarned > 0) coinRoot.GetOrAdd<Group>().FadeTo(0.5f, 0);
        var earned = coinEarned;
        coinEarned = 0;
        coinBar.Show(dataRes.Coins - earned);
        coinBar.Collect(earned, dataRes.Coins, coinStart.WorldPosition, next);
    }

    static void LeaveForMap()
    {
        PopupManager.Instance.ClearAllPopWindows();
        UIManager.Instance.OnLevelCompletedPressed_Cancel();
    }

    /// <summary>Back to the goal of the same level, with a booster that was given for it.</summary>
    public void RetryLevel(BOOST_TYPE boostOfferTypeToPlayClaimEffect, Action? claimBoostOfferCb)
    {
        var row = Row;
        var menu = GameplayDataManager.Instance.CurrentMenuDataRow;
        var replay = APILevelSupport.levelReplay;
        var onClose = CacheAndSetNullOnHideCallBack();
        OnHide();
        var isOpened = false;
        PopupManager.Instance.OpenPopupWindows(LevelGoal, popup =>
        {
            if (popup is not LevelGoalController goal) return;
            isOpened = true;
            goal.SetData(row!, GameplayManager.CurrentLevel, GameplayManager.CurrentClass, replay, menu);
            goal.SetOpenByGameLose(() => UIManager.Instance.OnLevelCompletedPressed_Cancel());
            goal.onShowCallBack_PlayClaimEffectBoostOffer_Boost = boostOfferTypeToPlayClaimEffect;
            goal.onShowCallBack_PlayClaimEffectBoostOffer_Callback = claimBoostOfferCb;
        }, onHideCallBack: onClose);
        if (isOpened) return;
        // Whatever keeps that screen away must not keep the player from another try.
        claimBoostOfferCb?.Invoke();
        UIManager.Instance.OnLevelCompletedPressed_Retry(null);
    }

    /// <summary>The base alone: whoever waits for the end of this screen gets the callback it was opened with.</summary>
    public override void OnHide(Action? onHideDone = null) => base.OnHide();
}
