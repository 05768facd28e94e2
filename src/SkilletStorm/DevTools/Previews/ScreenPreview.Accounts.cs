/*
 * Registers previews for a player with an account: the choice between two saves, the profile,
 * account deletion, and boxes about devices and logging out. AddAccounts fills the shared tables
 * Samples, mapPopups and Openers, and the screens open later, when a stored action runs. Login
 * values are therefore set inside those actions, just before the popup opens.
 */
namespace SkilletStorm;

// A player with an account and a save elsewhere.
public static partial class ScreenPreview
{
    static void AddAccounts()
    {
        Samples["UIChooseData"] = (null, popup =>
        {
            if (popup is not ChooseDataController choice) return;
            // The save from 27 hours ago has more coins, the one from 3 hours ago more gems and a
            // higher level.
            choice.Init(new() { deviceName = "kitchen-pc", lastTimeSync = SentBefore(27), coins = 12480, playerGem = 64, resId = 2, levelId = 14 },
                new() { deviceName = "Ada's laptop", lastTimeSync = SentBefore(3), coins = 9130, playerGem = 71, resId = 1, levelId = 32 }, 1007);
            choice.InitEvents(null, null);

            static string SentBefore(int hours) => DateTimeUtils.ToStringFormatExact(TimeUtils.GetStableServerTime().AddHours(-hours));
        });
        mapPopups["profile/UIUserProfile+guest"] = (7, () =>
        {
            (Services.SignIn, DataLoginUtils.SyncLoginType) = (new HomeSignIn("Ada"), (int)LOGIN_TYPE.DEVICE);
            PopupManager.Instance.OpenPopupWindows(MapPopups + "profile/UIUserProfile");
        });
        mapPopups["profile/UIUserProfile+asked"] = (7, () => APILevelSupport.ShowPopupProfile(null));
        const string about = "UIDeleteAbout";
        Openers[about] = () =>
        {
            DataLoginUtils.SyncUserId = 1007;
            PopupManager.Instance.OpenPopupWindows($"Prefabs/UI/DeleteAccount/{about}");
        };
        // The three boxes are built during registration; the stored action merely shows the one it
        // captured.
        foreach (var (name, box) in (ReadOnlySpan<(string, MessageBoxData)>)[("two_devices", APIServerManager.AskWhichDevice(null, null)),
            ("logout_loses", APIServerManager.AskWhetherToLose(null, null)), ("logout_waits", APIServerManager.TellLogOutWaits())])
            Openers[name] = () => UIUtils.ShowMsgBox(box);
    }
}
