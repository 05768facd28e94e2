/*
 * Shows the season pass and its popups at chosen points of progress. Each entry of seasonPopups
 * gives ShowSeason the stars before and now, whether purchases are to succeed, and the action that
 * opens the screen. ShowSeason writes all of this first and opens last, so the screen starts from
 * the prepared state.
 */
using RoyalPass;

namespace SkilletStorm;

// The season pass on its way: without the shop there are only the gifts for everybody.
public static partial class ScreenPreview
{
    static readonly Dictionary<string, (int Won, Action Open)> seasonPopups = new()
    {
        ["UIRoyalPass"] = (14, () => ShowSeason(0, 0, false, () => UIRoyalPass.SetShow())),
        ["UIRoyalPass+won"] = (14, () => ShowSeason(4, 17, false, () => UIRoyalPass.SetShow())),
        ["UIRoyalPass+sold"] = (14, () => ShowSeason(17, 17, true, () => UIRoyalPass.SetShow())),
        ["UIRoyalPass+done"] = (14, () => ShowSeason(62, 62, false, () => UIRoyalPass.SetShow())),
        ["UIRoyalPass+bank"] = (14, () => ShowSeason(58, 75, true, () => UIRoyalPass.SetShow())),
        ["UIRoyalPass+help"] = (14, () => ShowSeason(17, 17, false, () =>
        {
            // The pass must be shown first, because the next line needs its Instance.
            UIRoyalPass.SetShow();
            UIRoyalPass.Instance!.ShowHelp();
        })),
        ["UIRoyalPassIAP"] = (14, () => ShowSeason(17, 17, true, UIRoyalPassIAP.SetShow)),
        ["UIRoyalPassStage"] = (14, () => ShowSeason(0, 0, false, () => UIRoyalPassStage.SetShow(true, false, null))),
        ["UIRoyalPassStage+end"] = (14, () => ShowSeason(17, 17, false, () => UIRoyalPassStage.SetShow(false, true, null))),
        ["UIRoyalPassReward"] = (14, () => ShowSeason(17, 17, false, UIRoyalPassReward.SetShow)),
        ["UICanvasMap+season"] = (14, () => { }),
        ["UICanvasMap+won"] = (14, () => ShowSeason(4, 5, false, () =>
        {
            (EventRoyalPassController.previousValue, EventRoyalPassController.canShowAnim) = (4, true);
            // The controller must already exist on the map. It is set up again after the previous
            // value, 4, is in place, and the step from 4 to 5 stars can then be played.
            EventRoyalPassController.instance!.ReInit();
            EventRoyalPassController.CanDoAnimRoyalPass(null)();
        })),
    };

    /// <summary>
    /// For "UIRoyalPass+won" the player had 4 stars before and has 17 now; equal numbers mean that
    /// nothing was gained.
    /// </summary>
    static void ShowSeason(int before, int stars, bool isSold, Action open)
    {
        // The replaced service stays in place after the popup; with isSold false the current one
        // is left alone.
        if (isSold) Services.Purchases = new TestPurchases(TestPurchase.Paid);
        var saved = DataManager.GetDataModel().dataRoyalPass;
        (saved.FIRST_TIME, saved.IS_JOIN, saved.CHEF_STAR_PREVIOUS, saved.CHEF_STAR) = (1, 1, before, stars);
        // Needs giftData to be loaded, else it throws. The level is derived from the stars just
        // saved, so it must be set before the screen opens.
        EventRoyalPassController.giftData!.Set_RPLevel(stars);
        open();
    }
}
