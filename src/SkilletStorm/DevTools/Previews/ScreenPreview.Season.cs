using RoyalPass;

namespace SkilletStorm;

// The season pass on its way: without the shop there are only the gifts for everybody.
public static partial class ScreenPreview
{
    static void AddSeason()
    {
        mapPopups["UIRoyalPass"] = (14, () => ShowSeason(0, 0, false, () => UIRoyalPass.SetShow()));
        mapPopups["UIRoyalPass+won"] = (14, () => ShowSeason(4, 17, false, () => UIRoyalPass.SetShow()));
        mapPopups["UIRoyalPass+sold"] = (14, () => ShowSeason(17, 17, true, () => UIRoyalPass.SetShow()));
        mapPopups["UIRoyalPass+done"] = (14, () => ShowSeason(62, 62, false, () => UIRoyalPass.SetShow()));
        mapPopups["UIRoyalPass+bank"] = (14, () => ShowSeason(58, 75, true, () => UIRoyalPass.SetShow()));
        mapPopups["UIRoyalPass+help"] = (14, () => ShowSeason(17, 17, false, () =>
        {
            UIRoyalPass.SetShow();
            UIRoyalPass.Instance!.ShowHelp();
        }));
        mapPopups["UIRoyalPassIAP"] = (14, () => ShowSeason(17, 17, true, UIRoyalPassIAP.SetShow));
        mapPopups["UIRoyalPassStage"] = (14, () => ShowSeason(0, 0, false, () => UIRoyalPassStage.SetShow(true, false, null)));
        mapPopups["UIRoyalPassStage+end"] = (14, () => ShowSeason(17, 17, false, () => UIRoyalPassStage.SetShow(false, true, null)));
        mapPopups["UIRoyalPassReward"] = (14, () => ShowSeason(17, 17, false, UIRoyalPassReward.SetShow));
        mapPopups["UICanvasMap+season"] = (14, () => { });
        mapPopups["UICanvasMap+won"] = (14, () => ShowSeason(4, 5, false, () =>
        {
            (EventRoyalPassController.previousValue, EventRoyalPassController.canShowAnim) = (4, true);
            EventRoyalPassController.instance!.ReInit();
            EventRoyalPassController.CanDoAnimRoyalPass(null)();
        }));
    }

    static void ShowSeason(int before, int stars, bool isSold, Action open)
    {
        if (isSold) Services.Purchases = new TestPurchases(TestPurchase.Paid);
        var saved = DataManager.GetDataModel().dataRoyalPass;
        (saved.FIRST_TIME, saved.IS_JOIN, saved.CHEF_STAR_PREVIOUS, saved.CHEF_STAR) = (1, 1, before, stars);
        EventRoyalPassController.giftData!.Set_RPLevel(stars);
        open();
    }
}
