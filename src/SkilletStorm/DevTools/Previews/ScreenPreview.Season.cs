/*
 * Previews the season pass at several amounts of stars, with its side popups and the animations on
 * the map. ShowSeason builds on WithSeason, which logs in, starts the event controller again and
 * waits for its gift data. Only then does ShowSeason write the saved stars and level and open the
 * screen. Entries that want a state of their own call WithSeason directly and write it in their
 * callback.
 */
using RoyalPass;

namespace SkilletStorm;

// The season pass on its way.
public static partial class ScreenPreview
{
    static void AddSeason()
    {
        mapPopups["UIRoyalPass"] = (24, () => ShowSeason(0, 0, () => UIRoyalPass.SetShow()));
        mapPopups["UIRoyalPass+won"] = (24, () => ShowSeason(4, 17, () => UIRoyalPass.SetShow()));
        mapPopups["UIRoyalPass+done"] = (24, () => ShowSeason(62, 62, () => UIRoyalPass.SetShow()));
        mapPopups["UIRoyalPass+bank"] = (24, () => ShowSeason(58, 75, () => UIRoyalPass.SetShow()));
        mapPopups["UIRoyalPass+help"] = (24, () => ShowSeason(17, 17, () =>
        {
            UIRoyalPass.SetShow();
            UIRoyalPass.Instance!.ShowHelp();
        }));
        mapPopups["UIRoyalPassIAP"] = (24, () => ShowSeason(17, 17, UIRoyalPassIAP.SetShow));
        mapPopups["UIRoyalPassStage"] = (24, () => ShowSeason(0, 0, () => UIRoyalPassStage.SetShow(true, false, null)));
        mapPopups["UIRoyalPassStage+end"] = (24, () => ShowSeason(17, 17, () => UIRoyalPassStage.SetShow(false, true, null)));
        mapPopups["UIRoyalPassReward"] = (24, () => ShowSeason(17, 17, UIRoyalPassReward.SetShow));
        mapPopups["UICanvasMap+season"] = (24, () => WithSeason(() => { }));
        mapPopups["UICanvasMap+seasonlesson"] = (24, () => WithSeason(() =>
        {
            // FIRST_TIME goes back to 0 for the lesson, which is why this entry uses WithSeason:
            // ShowSeason would set it to 1.
            DataManager.GetDataModel().dataRoyalPass.FIRST_TIME = 0;
            // CanDoAnimRoyalPass hands back an action, and the second pair of brackets runs it.
            EventRoyalPassController.CanDoAnimRoyalPass(null)();
        }));
        mapPopups["UICanvasMap+won"] = (24, () => ShowSeason(4, 5, () =>
        {
            (EventRoyalPassController.previousValue, EventRoyalPassController.canShowAnim) = (4, true);
            // The controller starts again after previousValue and canShowAnim are set, and before
            // it is asked for the animation. The stars go from 4 to 5 here, a single step.
            EventRoyalPassController.instance!.ReInit();
            EventRoyalPassController.CanDoAnimRoyalPass(null)();
        }));
    }

    /// <summary>
    /// Shows a pass that the player has joined, with the stars "before" and now: (4, 17) has 13 new
    /// ones, while (17, 17) has none.
    /// </summary>
    static void ShowSeason(int before, int stars, Action open) => WithSeason(() =>
    {
        var saved = DataManager.GetDataModel().dataRoyalPass;
        (saved.FIRST_TIME, saved.IS_JOIN, saved.CHEF_STAR_PREVIOUS, saved.CHEF_STAR) = (1, 1, before, stars);
        // WithSeason has waited for giftData, so it can't be null when this step begins.
        EventRoyalPassController.giftData!.Set_RPLevel(stars);
        open();
    });

    static void WithSeason(Action next) => LoggedIn(() =>
    {
        EventRoyalPassController.instance!.ReInit();
        // The gift data may come later than ReInit returns, so its arrival is polled. If it is
        // there already, "next" runs at once.
        Wait(() => EventRoyalPassController.giftData != null, next);
    });
}
