/*
 * Opens, closes and scores with music the upgrade screen of one restaurant. OnShow takes the
 * arguments, then fills the head, the cards and the offers from them, in an order where each step
 * finds what it reads. Both ways of closing go through Close, which restores the music below, runs
 * the caller's callback and refreshes the map. Events of the managers are taken from creation to
 * destruction, and the static instance lets other code find the open screen.
 */
using Hearthkit;

namespace SkilletStorm;

/// <summary>The upgrades of a restaurant: a card for each item, those that the next level expects first. There is an instance while it is open.</summary>
public sealed partial class UIUpgrade : UIPopWindows
{
    const string LostLevel = "Prefabs/UI/GamePlay/UIGameLose";

    /// <summary>
    /// Set when a screen is created and cleared in Close, ahead of its destruction; read it through
    /// Instance, which also leaves out a destroyed screen.
    /// </summary>
    static UIUpgrade? instance;

    /// <summary>Runs when the screen closes.</summary>
    public Action? closeCallBack;

    public UIUpgradeHUD upgradeHUD = null!;
    [FromTemplate] Scroll scrollView = null!;
    [FromTemplate] Node blockTouchObj = null!;
    [FromTemplate] UIUpgradeIAP upgradeIap = null!;

    [NonSerialized] public UpgradeArgs upgradeArgs = new();
    [NonSerialized] public AtlasHub? atlasHub;
    UpgradeData[] itemDatas = [];

    /// <summary>
    /// A static field outlives the stage, so it has to be cleared when the stage stops.
    /// </summary>
    static UIUpgrade() => StageHost.Stopped += () => instance = null;

    public static UIUpgrade? Instance => instance.IsAlive() ? instance : null;

    /// <summary>
    /// Follows upgradeArgs, so until OnShow has taken new arguments it still gives the former
    /// restaurant.
    /// </summary>
    public int mapId => upgradeArgs.mapId;

    public POPUP_SHOW_TYPE popupShowType { get; private set; }

    DataRestaurant Restaurant => GameUtils.GetDataRest(mapId);

    protected override void OnCreated()
    {
        base.OnCreated();
        // A living earlier instance keeps its place; a second screen does not replace it.
        if (Instance == null) instance = this;
        UpgradeManager.onDeliverClaim += OnDeliveryClaimEvent;
        DataManagerEvent.onCurrencyChange += OnCurrencyChange;
    }

    protected override void OnDestroyed()
    {
        // These events belong to the managers, not to the screen; a handler left there would be
        // called on a destroyed screen.
        UpgradeManager.onDeliverClaim -= OnDeliveryClaimEvent;
        DataManagerEvent.onCurrencyChange -= OnCurrencyChange;
        base.OnDestroyed();
    }

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.HideTopbarMap(); // this screen has its own
        // Arguments that are missing or of another type leave the former ones in use.
        upgradeArgs = args as UpgradeArgs ?? upgradeArgs;
        itemDatas = upgradeArgs.upgradeCfg?.datas ?? [];
        atlasHub = upgradeArgs.atlasHub;
        // The head reads its own mapId in UpdateUi, so it is set first.
        upgradeHUD.mapId = mapId;
        upgradeHUD.UpdateUi();
        this.InvokeRepeatingSafe(CheckDelivered, Wait.RealSeconds(0), Wait.RealSeconds(1)); // opens over this screen, not before it
        Init(itemDatas);
        // Must come before CheckShowDeliveryOffer, which ends in CheckShowItem, and that reads the
        // screen given here.
        upgradeIap.Init(this);
        CheckTimerNoDelivery();
        CheckShowDeliveryOffer();
        PlayBGSound();
    }

    /// <summary>Also tells that the screen was opened.</summary>
    public void SetPopupShowType(POPUP_SHOW_TYPE type)
    {
        popupShowType = type;
        // Reports the first product of the shop table, or an empty id when the table has none.
        TrackPopupShow(GameConfigManager.Instance.tableIAP?.datas?.FirstOrDefault()?.productId ?? "");
    }

    public void SetActionOnClose(Action? action) => closeCallBack = action;

    public Sprite? LoadItemImg(string? name) => atlasHub?.GetSprite(name);

    public Scroll GetScrollRect() => scrollView;

    // Closing

    public override void OnClickBtnClose() => Close(base.OnClickBtnClose);
    public override void OnClickBtnOutSide() => Close(base.OnClickBtnOutSide);

    /// <summary>
    /// Takes the base class's own handler, so that both ways of closing share the steps around it.
    /// </summary>
    void Close(Action closePopup)
    {
        Cores.ServiceContainer.Instance.AdsService.ShowInterstitial("Upgrade");
        StopBGSound();
        instance = null; // for what else happens in this frame: a gift may end, or the next step on the map open them again
        closePopup();
        if (GameUtils.InSceneMap()) UITopbarManager.Instance?.ShowTopBarMapRunAnimMove(null);
        closeCallBack?.Invoke();
        // Cleared after its run, so a callback serves one closing only.
        closeCallBack = null;
        if (WorldMapUIController.Instance is { } map) map.CheckDeliveringTime();
        TrackPopupClose("CLICK_CLOSE", "", false);
        EventManager.RaiseOnUpdateRedDot();
    }

    // Music: what played before waits.

    public void PlayBGSound() => PlayMusic();
    public void StopBGSound() => StopMusic();

    public static void PlayMusic()
    {
        var audio = AudioManager.Instance;
        audio.PlayMusicNormal(TypeAudio.Upgrade_BGM);
        if (MusicBelow() is { } below) audio.PauseMusicSingle(below);
    }

    public static void StopMusic()
    {
        var audio = AudioManager.Instance;
        audio.StopMusicSingle(TypeAudio.Upgrade_BGM);
        if (MusicBelow() is { } below) audio.UnPauseSingleAudio(below);
    }

    /// <summary>
    /// Asked anew when the music starts and when it stops, so it has to give the same answer both
    /// times for the paused track to go on. On the map it is the screen's music, elsewhere the
    /// losing music while that popup is open; null means nothing is paused.
    /// </summary>
    static TypeAudio? MusicBelow() =>
        GameUtils.InSceneMap() ? ScreenMusic.Below : PopupManager.Instance.IsActivePopup(LostLevel) ? TypeAudio.Game_Lose : null;

    // Word of it

    public void TrackPopupShow(string productId) => GameAnalyticManager.TrackEventIAP("IAP_POPUP_SHOW", Describe(productId));

    public void TrackPopupClose(string closeType, string productId, bool isBought)
    {
        var values = Describe(productId);
        values["close_type"] = closeType;
        values["is_bought"] = isBought ? "1" : "0";
        GameAnalyticManager.TrackEventIAP("IAP_POPUP_CLOSE", values);
    }

    /// <summary>
    /// Makes a new dictionary each time, so TrackPopupClose can add its own values to it.
    /// </summary>
    Dictionary<string, object?> Describe(string productId) =>
        new() { ["show_type"] = popupShowType.ToString(), ["show_name"] = "UPGRADE", ["show_product"] = productId };
}
