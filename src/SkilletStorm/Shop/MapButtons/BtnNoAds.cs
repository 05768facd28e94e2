namespace SkilletStorm;

/// <summary>The offer to end the ads, on the map.</summary>
public sealed partial class BtnNoAds : Component
{
    public Label? txtTimeCoutDown;

    /// <summary>Once it was offered.</summary>
    public static bool CanShowBtn() => DataManager.GetDataModel().common.GetInt("Key_ShowNoAd") == 1;
}
