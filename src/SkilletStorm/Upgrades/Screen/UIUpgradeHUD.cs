/*
 * Shows a restaurant's name, its upgrade progress and the player's coins and gems. The screen sets
 * mapId and then calls UpdateUi, which writes everything at once. Later changes of currency arrive
 * by event and are counted up or down from the numbers last shown. ShowProgress is static and
 * takes its bar and label as arguments, so other screens can use it too.
 */
namespace SkilletStorm;

/// <summary>The head of the upgrade screen: the restaurant, how far its kitchen is, coins and gems.</summary>
public sealed partial class UIUpgradeHUD : Component
{
    const float CountSeconds = 0.6f, BarAfter = 0.5f, BarSeconds = 0.3f;

    [FromTemplate] UIProgressBar progressBar = null!;
    [FromTemplate] Button btnAddGem = null!;
    [FromTemplate] Label txtRestName = null!, txtProgress = null!;
    [FromTemplate] Image imgCoin = null!;
    public Node groupCoin = null!, groupGem = null!;
    public Label txtCoin = null!, txtGem = null!;

    [NonSerialized] public int mapId;
    /// <summary>
    /// What the labels show, or are counting towards.
    /// </summary>
    int shownCoins, shownGems;

    protected override void OnCreated()
    {
        btnAddGem.Clicked.Add(OnClickBtnAddGem);
        DataManagerEvent.onCurrencyChange += UpdateUIAnimation;
    }

    /// <summary>
    /// The event is static and would otherwise keep calling a destroyed head.
    /// </summary>
    protected override void OnDestroyed() => DataManagerEvent.onCurrencyChange -= UpdateUIAnimation;

    public void UpdateUi()
    {
        txtRestName.Text = APIItemMapSupport.GetNameRestI18(mapId);
        UpdateCurrency();
        UpdateUpgradeBar(false);
    }

    public void UpdateCurrency()
    {
        (shownCoins, shownGems) = (DataManager.GetInstance().GetRestaurantCoins(mapId), DataManager.GetDataModel().currency.Gems);
        txtCoin.Text = shownCoins.ToShown();
        txtGem.Text = shownGems.ToShown();
        ResourceManager.LoadIconCoin(mapId, coin =>
        {
            // The icon arrives through a callback, and the image may be gone by then.
            if (imgCoin.IsAlive()) imgCoin.Sprite = coin;
        });
    }

    /// <summary>Counts to what the player has now.</summary>
    public void UpdateUIAnimation(DATA_CURRENCY type, int amount)
    {
        // Both amounts are compared, whatever currency the event names; Count leaves an unchanged
        // one alone.
        Count(txtCoin, ref shownCoins, DataManager.GetInstance().GetRestaurantCoins(mapId));
        Count(txtGem, ref shownGems, DataManager.GetDataModel().currency.Gems);
    }

    static void Count(Label? label, ref int shown, int now)
    {
        if (label == null || shown == now) return;
        // Two counts at once would write different numbers to the same label.
        Tween.KillAll(label);
        UIUtils.OnPlayCountAnimation(shown, now, CountSeconds, label);
        // Set to the goal while the label is still counting. After 100 to 150, a change to 170
        // counts from 150, even if the first count was cut short.
        shown = now;
    }

    public void UpdateUpgradeBar(bool playAnim)
    {
        ShowProgress(mapId, progressBar, txtProgress, playAnim);
    }

    /// <summary>The share of a restaurant's upgrades that the player has.</summary>
    public static void ShowProgress(int restId, UIProgressBar bar, Label? percent, bool playAnim)
    {
        var (made, steps) = (GameUtils.UpgradeMadeCount(restId), GameUtils.UpgradeFullStepCount(restId));
        // 45 of 60 steps give 0.75. A restaurant without steps counts as complete, which also
        // avoids dividing by zero, and more than all steps still gives 1.
        var progress = steps == 0 ? 1 : Math.Min(made / (float)steps, 1);
        // Waits half a second, then fills the bar from where it stands at that moment. The
        // percentage changes only in Finish, not along the way.
        if (playAnim) Tween.Delay(BarAfter,
            () => UIUtils.CountNumberAnim(bar.FillAmount, progress, BarSeconds, value => bar.FillAmount = value, Finish).For(bar)).For(bar).InRealTime();
        else Finish();

        void Finish()
        {
            bar.FillAmount = progress;
            // Cut, not rounded: 2 of 3 steps show 66%, and 199 of 200 show 99%.
            percent?.Text = $"{(int)(progress * 100)}%";
        }
    }

    public void ShowTopbar(bool show)
    {
        groupCoin.Active = show;
        groupGem.Active = show;
    }

    public void OnClickBtnAddGem() => UIUtils.OpenStoreTab();
}
