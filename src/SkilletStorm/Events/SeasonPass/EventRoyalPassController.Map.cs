namespace RoyalPass;

// What the season does on the map, and around a level.
public sealed partial class EventRoyalPassController
{
    /// <summary>The rest of the map's chain, while the tutorial runs.</summary>
    Action? actionNextPopList;

    UIButtonRoyalPass? MapButton => uiBtnRPController?.UIButtonRoyalPass;

    /// <summary>Shows the lesson, the stars of the last level, or a new season.</summary>
    public static Action CanDoAnimRoyalPass(Action? next) => () =>
    {
        if (instance is { showBtnDone: true, MapButton: { } button } map)
        {
            if (map.Is_HasTutorial() && TutorialMapManager.Instance.CheckHasTutRoyalPass())
            {
                map.Do_Tutorial(next);
                return;
            }
            if (Get_TimeCountdown() > 0 && map.showAnim && Saved.CHEF_STAR > map.preValue)
            {
                var panels = WorldMapUIController.Instance;
                panels?.ShowFor(button.Node);
                panels?.ShowPreventTouch();
                button.Do_Anim(() =>
                {
                    panels?.HidePreventTouch();
                    next?.Invoke();
                });
                return;
            }
            if (isShowStart && Is_Unlock())
            {
                SetStartShown();
                UIRoyalPassStage.SetShow(true, false, next);
                return;
            }
        }
        next?.Invoke();
    };

    internal static void SetStartShown() => (isShowStart, Saved.IS_SHOW_START) = (false, 1);

    // The tutorial

    public bool Is_HasTutorial() => royalPassConfig != null && giftData?.Is_HasTutorial() == true && Is_Unlock() && MapButton.IsAlive();

    public void Do_Tutorial(Action? onComplete)
    {
        giftData!.Set_GiftUnclaimed(1, true);
        actionNextPopList = onComplete;
        MapController.Instance!.WhenAlone(() =>
        {
            isTutorial = TutorialMapManager.Instance.CheckHasTutRoyalPass();
            TutorialMapManager.Instance.ActiveTutorial();
        });
    }

    public static void Do_Tutorial_InUIRoyalPass() => TutorialMapManager.Instance.ActiveTutorial();

    public void Call_ActionWhenCloseUI()
    {
        var next = actionNextPopList;
        actionNextPopList = null;
        next?.Invoke();
    }

    /// <summary>The button has shown the last stars.</summary>
    public void Set_ShowAnim() => showAnim = false;

    /// <summary>Reminds of the season's end, when something waits.</summary>
    public static void Check_PushNoti()
    {
        if (!Is_Unlock() || royalPassConfig == null || giftData is not { } season || Saved.IS_JOIN != 1 || !season.Is_AnythingWaiting()) return;
        if (Get_TimeCountdown() is > 0 and var left)
            DeviceNotification.SendNotification(left, I18nExtension.GetTextI18n(Get_ThemeSingle("Event/event_royal_pass_push_noti")), "",
                LocalNotificationEnum.Event_Royal_Pass_End);
    }

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpData(DontGiveUpController.DontGiveUpData dontGiveUpData)
    {
        if (!Is_Unlock() || !hasDownloadCurrentBundle || numCollectItem <= 0 || Saved.CHEF_STAR >= giftData!.Get_MaxChefStar()) return;
        (dontGiveUpData.eventRoyalpassRunning, dontGiveUpData.eventRoyalpassScore) = (true, StarsAfterWin() - Saved.CHEF_STAR);
    }

    /// <summary>The picture of a chef star, which comes with the season.</summary>
    public static Sprite? Get_ItemCollect()
    {
        if (itemCollect != null) return itemCollect;
        itemCollect = key_bundle == "" ? null
            : AssetBundleLoader.Instance.LoadAssetFromBundle<Node>(key_bundle, UIBtnRPController.Template)?.Get<UIButtonRoyalPass>()?.Img_item?.Sprite;
        if (itemCollect == null) StageLog.Info("royal: get item collect null");
        return itemCollect;
    }

    // Texts of a season with a theme

    /// <summary>The term in the season's own words, where it has them.</summary>
    public static string Get_ThemeSingle(string key) =>
        giftData?.themeData is { arLocalize.Length: > 0 } theme && theme.theme != themeDefault && theme.Find(key) is { isDefault: false }
        && I18nExtension.CheckTermExist($"{key}_{theme.theme}") ? $"{key}_{theme.theme}" : key;

    public static void Set_ThemeSingle(Label? text, string key)
    {
        if (text == null || key == "") StageLog.Info("royal: set theme has no Target or Key is empty");
        else text.SetTextI18n(Get_ThemeSingle(key));
    }

    /// <summary>Gives labels of a template the season's words. The others keep theirs.</summary>
    public static void Set_Theme(IReadOnlyList<Label>? texts, IReadOnlyList<string>? keys)
    {
        if (texts == null || keys == null || texts.Count != keys.Count || giftData?.themeData.theme is not { } theme || theme == themeDefault) return;
        for (var i = 0; i < texts.Count; i++)
            if (keys[i] != "" && I18nExtension.CheckTermExist($"{keys[i]}_{theme}")) texts[i].SetTextI18n($"{keys[i]}_{theme}");
    }
}
