namespace SkilletStorm;

/// <summary>The gem slider on the map. Its time runs out again and again, and the offer stays.</summary>
public sealed partial class GemSliderButton : MapButton
{
    const string keyCountDown = "gem_slider_time", ForBuyers = "storeAtlas/gems_4", ForOthers = "storeAtlas/gems_2";

    [FromTemplate] Image? icon;

    bool isUpdateCountDownText;

    static DataManagerBase Common => DataManager.GetDataModel().common;
    static int Seconds => GameConfigManager.Instance.tableGlobal.gem_slider_count_down;

    public void StartCountDownText()
    {
        if (isUpdateCountDownText) return;
        isUpdateCountDownText = true;
        this.InvokeRepeatingSafe(UpdateTime, 0, 1);
    }

    /// <summary>The time does not run while another screen hides the button.</summary>
    protected override void OnDisabled() => isUpdateCountDownText = false;

    protected override void OnEnabled() => StartCountDownText();

    void UpdateTime()
    {
        if (Common.GetTime(keyCountDown) is not { } end || end <= Clock.Local || (end - Clock.Local).TotalSeconds > Seconds)
        {
            end = Clock.Local.AddSeconds(Seconds);
            Common.SetTime(keyCountDown, end);
        }
        txtTime?.Text = WorldMapUIController.GetOfferTime((end - Clock.Local).TotalSeconds);
    }

    /// <summary>Who took a pack before is offered larger ones.</summary>
    public void UpdateUiAnimation() => icon?.Sprite = Content.Get<Sprite>(GameUtils.IsPurchasePlayer() ? ForBuyers : ForOthers);
}
