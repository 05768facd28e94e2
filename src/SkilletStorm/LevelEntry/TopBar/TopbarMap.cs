/*
 * Shows what the player owns and switches between the whole bar and chosen parts of it. While
 * enabled it listens to currency, heart and store events and refreshes timers each second;
 * disabling ends both. A currency event makes the counters run to the new totals, while a direct
 * refresh makes them jump. UITopbarManager picks the layout, and both layouts go through
 * ShowParts, which reads IsFullBar, so that flag has to be set first.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>The bar with coins, gems, hearts and boosters.</summary>
public sealed partial class TopbarMap : Singleton<TopbarMap>
{
    const float ANIM_COUNT_DURATION = 0.6f;
    const string Settings = "Prefabs/UI/Map/UISetting";

    /// <summary>Rewards land on them.</summary>
    public Image iconCoin = null!, iconGem = null!, imgHeart = null!, imgAllBoosts = null!;

    [FromTemplate] Label txtCoin = null!, txtGem = null!;
    [FromTemplate] Node coinBar = null!, heartBar = null!, allBoostBar = null!, rootRect = null!;
    [FromTemplate] Image addGemIcon = null!;
    [FromTemplate] Button btnAddGem = null!;
    [FromTemplate] Button btnSetting = null!;
    [FromTemplate] Sprite spriteSettingNormal = null!, spriteSettingEndless = null!;
    [FromTemplate] Particles particleGotCoin = null!;
    [FromTemplate] float durationMoveAnchoredPos = 1;
    [FromTemplate] Vector2 distanceAnchoredPos = new(0, 500);

    /// <summary>
    /// The resting offset of rootRect, read once on creation before any slide has moved it.
    /// PlayAnimMove starts away from it and comes back to it.
    /// </summary>
    Vector2 place;

    /// <summary>Whose coins it shows; -1 for the restaurant being played.</summary>
    public int restId { get; private set; } = -1;

    /// <summary>As it stands on the map, not a part of it above a popup.</summary>
    public bool IsFullBar { get; private set; } = true;

    static DataCurrency Currency => DataManager.GetDataModel().currency;

    protected override void OnCreated()
    {
        base.OnCreated();
        place = rootRect.AnchorOffset;
        btnAddGem.Clicked.Add(OnClickAddGem);
        btnAddHeart.Clicked.Add(OnClickAddHeart);
        btnSetting.Clicked.Add(OnClickSetting);
    }

    protected override void OnEnabled()
    {
        DataManagerEvent.onCurrencyChange += OnCurrencyChange;
        EventManager.onHeartChange += UpdateNumHeart;
        EventManager.onHeartUnlimitChange += UpdateInfiniteHeartNow;
        StoreManager.onNewRewardEvent += OnNewRewardEvent;
        // This also starts the heart clock, since OnUpdateTimeHeart schedules
        // UpdateInfiniteHeartNow; OnDisabled has to unschedule that as well as the gem timer.
        OnSetDataUI();
        this.EverySecond(UpdateFreeGems);
    }

    protected override void OnDisabled()
    {
        DataManagerEvent.onCurrencyChange -= OnCurrencyChange;
        EventManager.onHeartChange -= UpdateNumHeart;
        EventManager.onHeartUnlimitChange -= UpdateInfiniteHeartNow;
        StoreManager.onNewRewardEvent -= OnNewRewardEvent;
        Unschedule(UpdateInfiniteHeartNow);
        Unschedule(UpdateFreeGems);
    }

    /// <summary>Shows what the player owns now.</summary>
    public void OnSetDataUI()
    {
        UpdateCoinGemTopbar();
        OnUpdateTimeHeart();
        UpdateNumHeart();
    }

    // Counters.

    public void UpdateCoinGemTopbar()
    {
        SetCount(txtCoin, Currency.Coins);
        SetCount(txtGem, Currency.Gems);
    }

    /// <summary>They run to the new value.</summary>
    void OnCurrencyChange(DATA_CURRENCY type, int delta)
    {
        // Type and delta are not used. Both counters are compared with their totals, and CountTo
        // leaves alone the one that already shows its value.
        CountTo(txtCoin, DataManager.GetInstance().GetRestaurantCoins(GetCurrentRestId()));
        CountTo(txtGem, Currency.Gems);
        UpdateNumHeart();
    }

    static void CountTo(Label counter, int value)
    {
        if (counter.ShownNumber() == value) return;
        // The old run must end first, or two would write to the same label. The new one starts
        // from the number shown: a run from 100 to 150 stopped at 130 goes on from 130 to the new
        // total.
        Tween.KillAll(counter);
        UIUtils.OnPlayCountAnimation(counter.ShownNumber(), value, ANIM_COUNT_DURATION, counter);
    }

    static void SetCount(Label counter, int value)
    {
        // A run still under way would overwrite the text set here.
        Tween.KillAll(counter);
        counter.Text = value.ToShown();
    }

    // Effects move the counter of coins by themselves: what it shows may run behind what the player owns.

    public int GetCoin() => txtCoin.ShownNumber();
    public void UpdateCoinText(int coin) => SetCount(txtCoin, coin);
    /// <summary>
    /// Adds to the number shown, not to the one owned: with 100 shown and 150 owned, a change of 20
    /// shows 120.
    /// </summary>
    public void AddCoin(int change) => UpdateCoinText(GetCoin() + change);

    public void SetRestId(int id) => restId = id;

    /// <summary>
    /// The -1 is resolved on each call, so the answer follows the restaurant being played.
    /// </summary>
    public int GetCurrentRestId() => restId == -1 ? GameplayManager.CurrentRestaurant : restId;

    // Layouts.

    /// <summary>Only the chosen parts, above the popup on top.</summary>
    public void ShowTopBarCustom(bool gem, bool coin, bool heart, bool allBoost, bool blockClick, bool addGem)
    {
        // Set before ShowParts, which with this flag off hides the settings button, the free gem
        // marks and the button for adding hearts.
        IsFullBar = false;
        OnSetLayerTopbar(PopupManager.IncreasePopupOrder(5));
        ShowParts(gem, coin, heart, allBoost, addGem);
        btnAddGem.Interactable = !blockClick;
    }

    /// <summary>The usual one.</summary>
    public void HideTopBarCustom()
    {
        // The bar itself stays: gems, coins and hearts return, and only the boosters are hidden.
        IsFullBar = true;
        restId = -1;
        OnSetLayerTopbar(1);
        ShowParts(true, true, true, false, true);
        btnAddGem.Interactable = true;
        UpdateCoinGemTopbar();
    }

    void ShowParts(bool gem, bool coin, bool heart, bool allBoost, bool addGem)
    {
        (btnAddGem.Node.Active, coinBar.Active, heartBar.Active, allBoostBar.Active) = (gem, coin, heart, allBoost);
        btnSetting.Node.Active = IsFullBar && PopupManager.HasTemplate(Settings);
        addGemIcon.Node.Active = addGem;
        UpdateFreeGems();
        UpdateNumHeart();
    }

    public void OnSetLayerTopbar(int orderInlayer) => Node.GetOrAdd<Canvas>().Order = orderInlayer;

    /// <summary>
    /// Without a canvas of its own the bar reports the current popup order.
    /// </summary>
    public int GetOrderInLayer() => Node.Get<Canvas>()?.Order ?? PopupManager.popupOrderInLayer;

    public void ChangeSettingSprite(UiAssetMode uiAssetMode)
    {
        // The picture stays as it is when the button has no image or the chosen sprite is missing.
        if (btnSetting.Node.Get<Image>() is { } image && (uiAssetMode == UiAssetMode.Endless ? spriteSettingEndless : spriteSettingNormal) is { } sprite)
            image.Sprite = sprite;
    }

    // Buttons.

    public void BlockClick() => Node.GetOrAdd<Canvas>().TakesHits = false;

    public void UnBlockClick() => Node.GetOrAdd<Canvas>().TakesHits = true;

    void OnClickAddGem()
    {
        // Only a manager that exists and has touch switched off stops the tap; with no manager the
        // pattern does not match and the tap goes on. The check comes before the sound, so a
        // stopped tap is silent.
        if (UITopbarManager.Instance is { canTouchTopBar: false }) return;
        AudioManager.Instance.PlaySoundBtn();
        UIUtils.OpenStoreTab(GameplayManager.CurrentRestaurant, STORE_TYPE.BUNDLE, popupShowType: POPUP_SHOW_TYPE.CLICK_OPEN);
    }

    static void OnClickAddHeart()
    {
        if (UITopbarManager.Instance is { canTouchTopBar: false }) return;
        AudioManager.Instance.PlaySoundBtn();
        UIBuyHeart.Open();
    }

    static void OnClickSetting()
    {
        if (UITopbarManager.Instance is { canTouchTopBar: false }) return;
        AudioManager.Instance.PlaySoundBtn();
        PopupManager.Instance.OpenPopupWindows(Settings);
    }
}
