namespace SkilletStorm;

/// <summary>The gem slider on the map. Its time runs out again and again, and the offer stays.</summary>
public sealed partial class GemSliderButton : MapButtonBase
{
    const string keyCountDown = "gem_slider_time", ForBuyers = "storeAtlas/gems_6", ForOthers = "storeAtlas/gems_5";

    [FromTemplate] Image icon = null!;

    static DataManagerBase Common => DataManager.GetDataModel().common;
    static int Seconds => GameConfigManager.Instance.tableGlobal.gem_slider_count_down;

    protected override bool CanShow(out int secondsLeft)
    {
        secondsLeft = (int)Common.SecondsLeft(keyCountDown, 0);
        return UIGemSlider.IsFeatureUnlocked();
    }

    public override void Refresh()
    {
        if (UIGemSlider.IsFeatureUnlocked())
        {
            if (Common.SecondsLeft(keyCountDown, 0) is var left && (left < 1 || left > Seconds)) SetTimeCountDown();
            UpdateUiAnimation();
        }
        base.Refresh();
    }

    protected override void Open() => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIGemSlider");

    static void SetTimeCountDown() => Common.SetTime(keyCountDown, Clock.Local.AddSeconds(Seconds));

    /// <summary>Who took a pack before is offered larger ones.</summary>
    void UpdateUiAnimation() => icon.Sprite = Content.Get<Sprite>(GameUtils.IsPurchasePlayer() ? ForBuyers : ForOthers);
}
