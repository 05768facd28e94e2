/*
 * Keeps the cart on the map up to date once a second while it is enabled, and opens the cart's
 * popup on a click. The state is held by APILollipopSupport; this class just shows it. UILollipop
 * also calls OnUpdateData after collecting or upgrading, so the map need not wait for the next
 * second.
 */
using System.Globalization;

namespace SkilletStorm;

/// <summary>The lollipop cart on the map: how long the next batch takes, or that it is ready.</summary>
public sealed class LollipopManager : Singleton<LollipopManager>
{
    const string Cart = "Prefabs/UI/Map/UILollipop";

    [FromTemplate] Button btnLollipop = null!;
    [FromTemplate] Label txtTime = null!;
    [FromTemplate] Node redDot = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        btnLollipop.Clicked.Add(OnClickButtonLollipop);
    }

    protected override void OnEnabled() => this.EverySecond(OnUpdateData);

    protected override void OnDisabled() => Unschedule(OnUpdateData);

    public void OnUpdateData()
    {
        // FollowClock also clears a wait that has run out, so this is more than a read.
        var left = APILollipopSupport.FollowClock();
        if (left > 0) txtTime.ShowTime(left);
        else if (APILollipopSupport.IsCurrentFullCapacity()) txtTime.Text = APILollipopSupport.Stock.ToString(CultureInfo.InvariantCulture);
        else txtTime.Text = I18nExtension.GetTextI18n("Map/LOLLIPOP_READY");
        // The dot needs both a finished wait and some room: 12 of 15 in stock shows it, 15 of 15
        // does not.
        redDot.Active = GetCanClaimQty() > 0;
    }

    /// <summary>The room for the batch that is ready.</summary>
    public static int GetCanClaimQty() => APILollipopSupport.FollowClock() > 0 ? 0
        : Math.Max(APILollipopSupport.GetCurrentLevelLollipopConfigure().capacity - APILollipopSupport.Stock, 0);

    public void OnClickButtonLollipop()
    {
        AudioManager.Instance.PlaySoundBtn();
        PopupManager.Instance.OpenPopupWindows(Cart, onHideCallBack: () => MapController.Instance?.CanAutoPopLists());
    }
}
