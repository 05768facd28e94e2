namespace SkilletStorm;

/// <summary>The offer to end the ads, on the map.</summary>
public sealed partial class BtnNoAds : MapButtonBase
{
    protected override string Caption => "Map/no_ad_title";

    /// <summary>Once it was offered.</summary>
    public static bool CanShowBtn() => DataManager.GetDataModel().common.GetInt(UINoAds.Key_ShowNoAd) == 1;

    protected override bool CanShow(out int secondsLeft)
    {
        secondsLeft = 0;
        return !GameUtils.IsDisableInterstitial() && CanShowBtn();
    }

    protected override void Open() => OpenPopup<UINoAds2>("Prefabs/UI/Map/UINoAds2", popup => popup.Init(POPUP_SHOW_TYPE.CLICK_OPEN));
}
