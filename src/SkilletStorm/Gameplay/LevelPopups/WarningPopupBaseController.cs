using Gameplay;

namespace SkilletStorm;

/// <summary>
/// The level is about to be lost. First a banner says why; then the player may go on, for a booster or gems, or give up.
/// </summary>
public abstract partial class WarningPopupBaseController : GameplayPopupBaseController
{
    [FromTemplate] protected UIFlyFx uiFlyFx = null!;
    [FromTemplate] protected Label warningPopupGemText = null!, warningPopupReasonText = null!, warningPopupDealText = null!, txtNumBoost = null!;
    [FromTemplate] protected Button warningPopupDealButton = null!;
    [FromTemplate] protected Node gemGo = null!, iconNumber = null!, panelRoot = null!;
    [FromTemplate] Node iconAdd = null!;

    /// <summary>Shows the gems to a player who has no top bar yet.</summary>
    [FromTemplate] Node gemPurse = null!;

    /// <summary>The goal as the HUD shows it, which the popup darkens.</summary>
    [FromTemplate] Image statusIcon = null!;
    [FromTemplate] Label warningPopupGameplayStatusText = null!;
    [FromTemplate] protected Image imgIcon = null!;

    /// <summary>The first offer of all costs nothing, and stays so while the lesson about it runs.</summary>
    bool setupUiForTut;

    public override Vector3 ButtonWolrdPosition => warningPopupDealButton.Node.WorldPosition;

    /// <summary>What it costs, and how often gems have paid for it in this level.</summary>
    protected abstract BOOST_TYPE Booster { get; }
    protected abstract int GemsPaid { get; }

    public override void UpdateUI()
    {
        base.UpdateUI();
        warningPopupDealButton.Clicked.Add(() => OnWarningPopupButtonPressed_Deal(false));
        panelRoot.Active = false;
        UpdateOffer();
        UIManager.Instance.EndTextCounting();
        (statusIcon.Sprite, warningPopupGameplayStatusText.Text) = (UIManager.Instance.ProcessBarSprite, UIManager.Instance.ProcessBarText);
        DataManagerEvent.onCurrencyChange += OnCurrencyChange;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        DataManagerEvent.onCurrencyChange -= OnCurrencyChange;
    }

    void OnCurrencyChange(DATA_CURRENCY type, int delta)
    {
        if (!setupUiForTut) UpdateOffer();
    }

    public override void OnClickBtnClose() => OnWarningPopupButtonPressed_Close(true);

    /// <summary>A tap beside it gives nothing up.</summary>
    public override void OnClickBtnOutSide() { }

    public void UpdateGems() => warningPopupGemText.Text = APIManager.Instance.Gems.ToShown();

    /// <summary>An owned booster, or else gems.</summary>
    void UpdateOffer()
    {
        UpdateGems();
        var owned = APIManager.Instance.GetBoost(Booster);
        iconNumber.Active = owned > 0;
        iconAdd.Active = owned == 0;
        txtNumBoost.Text = $"{owned}";
        var price = GameplayManager.Instance.PriceOf(Booster);
        gemGo.Active = owned == 0 && price > 0;
        if (gemGo.Active) warningPopupDealText.Text = price.ToShown();
        else APIManager.Instance.SetLocalText(warningPopupDealText, owned > 0 ? "GamePlay/btn_continue" : "GamePlay/Free");
    }

    /// <summary>The look of the first offer of all.</summary>
    void SetupUiForTutorial()
    {
        setupUiForTut = true;
        gemGo.Active = iconNumber.Active = false;
        iconAdd.Active = false;
        APIManager.Instance.SetLocalText(warningPopupDealText, "GamePlay/Free");
    }

    // The two answers

    public void OnWarningPopupButtonPressed_Deal(bool useByTutorial)
    {
        if (!Decide()) return;
        Click();
        useByTutorial |= setupUiForTut; // what is called free is free
        if (!GameplayManager.Instance.OnWarningPopupButtonPressed_Deal(out var gemNeed, out var useBoostAvailable, out var onFinishAnim, useByTutorial))
        {
            DecideAnew();
            UIUtils.OpenSmallIAP(gemNeed - APIManager.Instance.Gems);
            return;
        }
        if (useByTutorial) DataManager.GetDataModel().tutorial.SetInt(KEYTUTORIAL, 1);
        var paid = GemsPaid; // before this one
        PlayAnimToIcon(onFinishAnim);
        if (useBoostAvailable) GameAnalyticManager.SetBoostChangeLocation(CURRENCY_CHANGE_LOCATION.GAMEPLAY);
        else if (gemNeed > 0)
            GameAnalyticManager.TrackEvent("BUY_BOOST_GAMEPLAY", new() { ["boost_type"] = Booster.ToString(), ["show_times"] = paid });
        UIManager.Instance.ActiveCloseBanner(false, "");
        UIManager.Instance.ActiveCloseDropDown(false);
        UIManager.Instance.SetCanShowCloseBubble(true);
    }

    /// <summary>Whatever shows that the offer was taken; then the level goes on.</summary>
    protected virtual void PlayAnimToIcon(Action? onFinishAnim)
    {
        onFinishAnim?.Invoke();
        Close(null);
    }

    /// <summary>What was bought flies to its place on the HUD.</summary>
    protected void FlyTo(Node? target, Action? onFinishAnim)
    {
        panelRoot.Active = false;
        fadeBlurTween?.Kill();
        if (btnOutSide?.Node.Get<Image>() is { } veil) veil.Alpha = 0;
        UITopbarManager.Instance?.UpdateTopBarState();
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        uiFlyFx.Show(imgIcon.Sprite, target, () =>
        {
            onFinishAnim?.Invoke();
            if (this.IsAlive()) CloseWithOutUpdateTopBar(null);
        });
    }

    /// <summary>Giving up. Who would lose the progress of an event is asked once more.</summary>
    public void OnWarningPopupButtonPressed_Close(bool delayTimeShowLose)
    {
        if (GoldenBoxController.Instance.IsAlive() && GoldenBoxController.Instance.CheckShowWarning() || !Decide()) return;
        Click();
        var data = DontGiveUpController.DontGiveUpData.AtStake(GAMEPLAY_POPUP_TYPE.WARNING);
        if (data.CanAutoPopup()) OnCloseImmediately(() => DontGiveUpController.Ask(GAMEPLAY_POPUP_TYPE.WARNING, data));
        else Close(() => GameplayManager.Instance.OnWarningPopupButtonPressed_Close(!data.IsAnyRunning || delayTimeShowLose));
    }

    public void ForceGameLose() => GameplayManager.Instance.OnWarningPopupButtonPressed_Close(true);
}
