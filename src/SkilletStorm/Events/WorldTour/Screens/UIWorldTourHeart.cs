/*
 * While enabled, Tick runs every second and shows either the endless time or the heart count with
 * the time to the next heart. It also calls Refill, whose result is that time. onHeartChange
 * redraws the count between two ticks.
 */
namespace SkilletStorm;

/// <summary>The tour's own hearts, and when the next one comes.</summary>
public sealed class UIWorldTourHeart : Component
{
    [FromTemplate] Label txtNumHeart = null!, txtHeart = null!, txtCountInfinity = null!;
    [FromTemplate] Button btnAddHeart = null!;
    [FromTemplate] Node groupHeartNormal = null!, groupHeartInfinity = null!;

    protected override void OnCreated() => btnAddHeart.Clicked.Add(OnClickButtonAddHeart);

    protected override void OnEnabled()
    {
        EventManager.onHeartChange += UpdateNumHeart;
        this.EverySecond(Tick);
    }

    protected override void OnDisabled()
    {
        // The event is static, so a handler left on it would keep this component in memory and go
        // on calling it.
        EventManager.onHeartChange -= UpdateNumHeart;
        Unschedule(Tick);
    }

    void Tick()
    {
        var endless = WorldTourHeartController.GetTotalTimeRemainInfinity();
        (groupHeartInfinity.Active, groupHeartNormal.Active) = (endless > 0, endless <= 0);
        if (endless > 0)
        {
            WorldTourHeartController.OnCountTimeHeart(txtCountInfinity, endless);
            return;
        }
        // A result of 0 or less is shown as full.
        var left = WorldTourHeartController.Refill();
        if (left > 0) WorldTourHeartController.OnCountTimeHeart(txtHeart, left);
        else txtHeart.SetTextI18n("Heart_Full");
        UpdateNumHeart();
    }

    void UpdateNumHeart()
    {
        var hearts = Math.Max(WorldTourHeartController.GetCurrentHeart(), 0);
        txtNumHeart.Text = DataUtils.Key(hearts);
        // A negative count was raised to 0 above, so the button shows at 0 hearts, unless endless
        // time is running.
        btnAddHeart.Node.Active = hearts < 1 && !WorldTourHeartController.CheckHasTimeInfinity();
    }

    [FromTemplate] public void OnClickButtonAddGem()
    {
        // Without a top bar the pattern does not match, and the store opens.
        if (UITopbarManager.Instance is { canTouchTopBar: false }) return;
        AudioManager.Instance.PlaySoundBtn();
        UIUtils.OpenStoreTab(Gameplay.GameplayManager.CurrentRestaurant);
    }

    public void OnClickButtonAddHeart()
    {
        AudioManager.Instance.PlaySoundBtn();
        PopupManager.Instance.OpenPopupWindows(UIBuyHeartWorldTour.Template);
    }
}
