/*
 * Shows the current restaurant's keys against the number needed, as text and as a bar. UpdateUI
 * reads both afresh each time, taking the need of the highest level first and the need for
 * unlocking as a fallback.
 */
namespace SkilletStorm;

/// <summary>How many of the restaurant's keys the player has.</summary>
public sealed class UIRequireKeyRestaurant : UIPopWindows
{
    [FromTemplate] Label txtNumKey = null!;
    [FromTemplate] Image progressBar = null!;
    [FromTemplate] Button btnOk = null!;

    public static void Open() => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIRequireKeyRestaurant");

    protected override void OnFirstFrame() => btnOk.Clicked.Add(OnClickBtnClose);

    public override void UpdateUI()
    {
        var restaurant = Gameplay.GameplayManager.CurrentRestaurant;
        var keys = DataManager.GetInstance().GetRestaurantKeys(restaurant);
        var required = APIItemMapSupport.GetNumKeyRequireLevel(APIItemMapSupport.GetMaxLevelRestaurant(restaurant), restaurant);
        if (required < 1) required = APIItemMapSupport.GetNumKeyToUnlockRest(restaurant); // no gate stands at its last level
        txtNumKey.Text = $"{keys}/{required}";
        // 12 of 15 keys fill 0.8 of the bar. A surplus stops at 1, and a need of zero is counted
        // as 1 to avoid dividing by it.
        progressBar.FillAmount = Math.Clamp((float)keys / Math.Max(required, 1), 0, 1);
    }
}
