namespace SkilletStorm;

/// <summary>The offer to end the ads, on the map.</summary>
public sealed partial class BtnNoAds : MapButtonBase
{
    protected override string Caption => "Map/NO_ADS";

    protected override bool CanShow(out int secondsLeft)
    {
        secondsLeft = 0;
        return NoAdsManager.CanShowBtn();
    }

    protected override void Open() => OpenPopup<UINoAds2>("Prefabs/UI/Map/UINoAds2", popup => popup.Init(POPUP_SHOW_TYPE.CLICK_OPEN));
}
