/*
 * Registers previews of the happiness tasks, the mail box, mail forms, festival popups,
 * invitations and daily tasks. Entries go into mapPopups under the popup's path without the
 * MapPopups prefix, with a suffix after a plus sign for a variant. Their actions first bring the
 * save or shared state into the wanted condition, then open the popup or press the map's own
 * button. ShowMails, ShowFestival and ReachDailyTask hold the steps that several entries share.
 */
namespace SkilletStorm;

// Small things away from the kitchen, and what the server sends.
public static partial class ScreenPreview
{
    const string Happiness = MapPopups + "happiness/";

    static void AddInbox()
    {
        mapPopups["UICanvasMap+moments"] = (14, () => { });
        mapPopups["happiness/UIHappiness"] = (14, () => WorldMapUIController.Instance!.OnClickButtonHappiness());
        // One task is claimed and the fourth has 1200 seconds, or 20 minutes, to go. This is done
        // before the button opens the screen.
        mapPopups["happiness/UIHappiness+later"] = (14, () =>
        {
            var tasks = HappinessManager.Instance.GetTasks();
            HappinessManager.Instance.Claim(tasks[0], out _);
            HappinessManager.Instance.SetTaskTimer(tasks[3].id, 1200);
            WorldMapUIController.Instance!.OnClickButtonHappiness();
        });
        // Three tasks are claimed up front, and the fourth has a timer that ran out five seconds
        // ago. At least four tasks are needed.
        mapPopups["happiness/UIHappiness+done"] = (14, () =>
        {
            DataManager.GetDataModel().happiness.SetInt("dstr", 2);
            var tasks = HappinessManager.Instance.GetTasks();
            foreach (var task in tasks.Take(3)) HappinessManager.Instance.Claim(task, out _);
            HappinessManager.Instance.SetTaskTimer(tasks[3].id, -5);
            WorldMapUIController.Instance!.OnClickButtonHappiness();
            // The last claim goes through the open screen, not the manager, so it waits a second
            // for the items to be there to collect.
            Tween.Delay(1, () =>
            {
                List<HappinessItem> items = [];
                Scenes.All(items);
                Scenes.First<HappinessController>()!.Claim(items[3]);
            });
        });
        mapPopups["happiness/UIHappinessInput"] = (14, () => PopupManager.Instance.OpenPopupWindows(Happiness + "UIHappinessInput",
            popup => ((HappinessInputController)popup!).Init(HappinessManager.GetHappinessData(2)!, () => { })));
        mapPopups["happiness/UIHappinessTimer"] = (14, () => PopupManager.Instance.OpenPopupWindows(Happiness + "UIHappinessTimer",
            popup => ((HappinessTimerController)popup!).Init(HappinessManager.GetHappinessData(3)!, () => { })));
        // The same popup as above, filled from happiness row 6 instead of 3.
        mapPopups["happiness/UIHappinessTimer+letter"] = (14, () => PopupManager.Instance.OpenPopupWindows(Happiness + "UIHappinessTimer",
            popup => ((HappinessTimerController)popup!).Init(HappinessManager.GetHappinessData(6)!, () => { })));
        mapPopups["happiness/UIHappinessShare"] = (14, () => PopupManager.Instance.OpenPopupWindows(Happiness + "UIHappinessShare"));
        mapPopups["UIEmailBox"] = (14, () => ShowMails(new() { id = 1, email_type = 1, title = "Letters/WELCOME_TITLE", content = "Letters/WELCOME", is_read = 1,
            gift = """[{"type":1,"quantity":20},{"type":4,"quantity":1}]""", expire_time = Soon }));
        mapPopups["UIEmailBox+letter"] = (14, () => ShowMails(new() { id = 2, title = "Letters/RECIPE_TITLE", content = "Letters/RECIPE", sent_by = "Letters/GRANDMA_NAME" }));
        // This gift is an object with rewards and restaurant progress, where the other mails hold
        // a plain array of rewards.
        mapPopups["UIEmailBox+progress"] = (14, () => ShowMails(new() { id = 6, email_type = 3, title = "Letters/STORM_TITLE", content = "Letters/STORM",
            gift = """{"reward":[{"type":1,"quantity":250}],"res":[{"id":1,"unlock_state":1,"level":40},{"id":2,"unlock_state":1,"level":12}]}""" }));
        // The box is opened without ShowMails, so it is given no letters here.
        mapPopups["UIEmailBox+empty"] = (14, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIEmailBox"));
        mapPopups["UIEmail"] = (14, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIEmail"));
        mapPopups["UIEmailGift"] = (14, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIEmailGift"));
        mapPopups["UIEmailChange"] = (14, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIEmailChange"));
        // The resend cooldown is started before the popup opens, which sets this apart from the
        // changed variant below.
        mapPopups["UIEmailGiftConfirm"] = (14, () =>
        {
            UIEmailGiftConfirm.SetBlockResendEmailCoolDown();
            PopupManager.Instance.OpenPopupWindows(MapPopups + "UIEmailGiftConfirm", popup => ((UIEmailGiftConfirm)popup!).Init("Ada", "ada@harbour.example", false));
        });
        mapPopups["UIEmailGiftConfirm+changed"] = (14, () =>
            PopupManager.Instance.OpenPopupWindows(MapPopups + "UIEmailGiftConfirm", popup => ((UIEmailGiftConfirm)popup!).Init("Ada", "ada@island.example", true)));
        mapPopups["UIEmailGiftConfirm+gift"] = (14, () =>
            PopupManager.Instance.OpenPopupWindows(MapPopups + "UIEmailGiftConfirm", popup => ((UIEmailGiftConfirm)popup!).InitClaim()));
        // The popup name comes from the template number and loses the MapPopups prefix to become
        // the key, so GetPopupNameByTemplate has to return a path that starts with it.
        foreach (var type in (ReadOnlySpan<int>)[1, 2, 3, 4])
            mapPopups[EventPopupUtils.GetPopupNameByTemplate(type)[MapPopups.Length..]] = (14, () => ShowFestival(type));
        // The survey is copied out of its bundle and set up directly, without PopupManager.
        mapPopups["event_popup/UISurvey"] = (14, () =>
            CopyFrom("eventpopup", "UISurvey").Get<EventPopupController>()!.Init(new() { id = 2 }, POPUP_SHOW_TYPE.AUTO_POP));
        mapPopups["event_popup/Video"] = (14, () => EventPopupVideo.Play(Path.Combine(Content.FindFolder(), "bundles", "eventpopup")));
        // This is a button and not a popup, so it is copied into the map's left button group, with
        // the festival data of template 4.
        mapPopups["event_popup/EventPopupBtnSpecialOffer"] = (14, () => Content.Get<Node>(MapPopups + "event_popup/EventPopupBtnSpecialOffer")!
            .Copy(WorldMapUIController.Instance!.scrollGroupBtnLeft.Content).Get<EventPopupBtnSpecialOffer>()!.Init(Festival(4)));
        mapPopups["UIReferal"] = (14, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIReferal"));
        mapPopups["invite/UIInviteFriend"] = (14, () =>
        {
            // The referral code is set before the popup is opened.
            DataLoginUtils.ReferralCode = "3e9";
            PopupManager.Instance.OpenPopupWindows(MapPopups + "invite/UIInviteFriend");
        });
        mapPopups["invite/UIInviteClaim"] = (14, () =>
        {
            // Init receives bare ids, so names and avatars are put into the member table under the
            // same ids first.
            foreach (var (id, name) in new[] { (1, "Ada"), (2, "Bruno"), (3, "Cleo") }) SocialManager.dictMemberDatas[id] = new() { id = id, name = name, avatar_id = id };
            PopupManager.Instance.OpenPopupWindows(MapPopups + "invite/UIInviteClaim", popup => ((InviteClaimController)popup!).Init([1, 2, 3]));
        });
        mapPopups["invite/UIInviteNotice"] = (14, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "invite/UIInviteNotice",
            popup => ((InviteNoticeController)popup!).Init(new() { id = 1, name = "Ada", avatar_id = 2 })));
        mapPopups["UIAchievement+daily"] = (14, () =>
        {
            // The tasks must have their scores before the screen opens on the daily tab.
            ReachDailyTask();
            AchievementSupport.TabOpen = TabAchievementOpen.TabDaily;
            WorldMapUIController.Instance!.OnClickButtonAchievement(null);
        });
        mapPopups["UIAlertDailyTask"] = (14, () =>
        {
            ReachDailyTask();
            // CanAutoAlertDailyTask returns an action, and the second pair of brackets runs it.
            MapController.CanAutoAlertDailyTask(null)();
        });
    }

    /// <summary>
    /// Worked out anew at each read, so it is three days ahead of the moment of use. The invariant
    /// culture keeps the slashes, which some cultures would replace with their own date separator.
    /// </summary>
    static string Soon => Clock.Utc.AddDays(3).ToString("yyyy/MM/dd HH:mm:ss", System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>
    /// The same template number picks the popup and fills its data, so the two cannot drift apart.
    /// </summary>
    static void ShowFestival(int type) => PopupManager.Instance.OpenPopupWindows(EventPopupUtils.GetPopupNameByTemplate(type), popup =>
        ((EventPopupController)popup!).Init(Festival(type), POPUP_SHOW_TYPE.AUTO_POP));

    /// <summary>
    /// With two dollar signs, single braces are plain JSON and the doubled ones insert Soon. The
    /// end time is therefore fresh for each festival made.
    /// </summary>
    static EventPopupData Festival(int type) => new()
    {
        id = 1, template_type = type, check_type = 2, show_condition = $$"""{"count_down_to":"{{Soon}}"}""",
        data = """
            {"title":"EventPopup/FESTIVAL_TITLE","text":"EventPopup/FESTIVAL",
            "btnCfg":{"btn0_color":1,"btn0_text":"EventPopup/FESTIVAL_GIFT","btn1_text":"EventPopup/FESTIVAL_LATER"}}
            """,
    };

    /// <summary>
    /// The given mail leads the list, followed by three fixed ones. Show is called a tenth of a
    /// second after the popup has opened, not in the opening callback itself.
    /// </summary>
    static void ShowMails(EmailData first) => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIEmailBox", popup => Tween.Delay(0.1f, () =>
    {
        List<EmailData> mails =
        [
            first,
            new() { id = 3, email_type = 2, title = "Letters/TIP_TITLE", content = "Letters/TIP" },
            new() { id = 4, email_type = 1, title = "Letters/NIGHT_TITLE0", content = "Letters/NIGHT0", gift = """[{"type":0,"quantity":300}]""", is_read = 1 },
            new() { id = 5, email_type = 3, title = "Letters/CATCH_TITLE", content = "Letters/CATCH", is_read = 1 },
        ];
        foreach (var mail in mails)
        {
            // Mails with an empty sender get the harbour as theirs; a sender that was given, as in
            // the recipe letter, is kept.
            if (mail.sent_by == "") mail.sent_by = "Letters/HARBOUR";
            mail.time_send = "2024/12/26";
        }
        ((EmailController)popup!).Show(mails);
    }));

    /// <summary>
    /// The check for a new day comes first, since it returns today's tasks and the scores are meant
    /// for those. The first task is given its whole goal and the second a single point, so at least
    /// two tasks must exist.
    /// </summary>
    static void ReachDailyTask()
    {
        var today = DailyTaskSupport.CheckResetNewDay();
        DataManager.GetDataModel().dailyTask.SetInt(DailyTaskSupport.KeyDays, 3);
        DataManager.GetDataModel().dailyTask.AddScore(today[0].idDaily, today[0].goal);
        DataManager.GetDataModel().dailyTask.AddScore(today[1].idDaily, 1);
    }
}
