using System.Collections;
using Gameplay;
using Hearthkit;

namespace SkilletStorm;

/// <summary>The map scene: what happens there by itself. It lives as long as one visit; without an instance the map is not shown.</summary>
public sealed partial class MapController : Singleton<MapController>
{
    const string Panels = "Prefabs/UI/Map/UICanvasMap";
    const float PageChangeDelay = 0.5f;

    /// <summary>The panels are made below this.</summary>
    public Node CanvasMap = null!;
    [FromTemplate] Node snowFx = null!;
    [FromTemplate] Image mapOverlay = null!;

    /// <summary>The first frame is over: from now on a change of the page may open popups.</summary>
    bool autoPopupListCalled;

    /// <summary>The upgrades opened by themselves in this visit.</summary>
    bool autoOpenUpgradeCalled;

    DateTime dayOfVisit;

    public bool isPlayAnimUnlockRest { get; set; }

    /// <summary>The player comes from a level that was won.</summary>
    public static bool IsBackFromRestaurantScene;
    static MapController() => StageHost.Stopped += () => IsBackFromRestaurantScene = false;

    protected override void OnEnabled()
    {
        WorldMapController.onMapChangeEvent += OnMapChangeEvent;
        MonoManager.DoOnPause += OnPause;
        dayOfVisit = Clock.Local.Date;
        SocialHelper.CheckSetDateUnLockSocial();
        InitUIMap();
        Run(Init());
        APILevelSupport.ResetLevelReplay();
        AchievementManager.SortListAchievement();
    }

    /// <summary>The usual panels fit every screen. A download may bring others for some shapes, or to compare them with.</summary>
    internal static string PanelsForScreen =>
        GameUtils.IsScreenIpad5_3() ? Panels + "IphoneX"
        : GameUtils.IsScreenIpad() ? Panels + "Ipad"
        : GameUtils.IsScreenIphoneX() ? Panels + "IphoneX"
        : GameConfigManager.Instance.tableGlobal.ab_test_desgin_star_gift == 1 ? Panels + "AB"
        : Panels;

    void InitUIMap()
    {
        static Node? Load(string name) => AssetBundleLoader.Instance.LoadUIBundleRuntime(name) ?? Content.Get<Node>(name);
        var template = Load(PanelsForScreen) ?? Load(Panels);
        if (template == null || !CanvasMap.IsAlive())
        {
            StageLog.Error("InitUIMap uiCanvas is null");
            return;
        }
        var panels = template.Copy(CanvasMap);
        UIUtils.Reset(panels);
        panels.Active = true;
        UIUtils.StretchRectTransformParent(panels);
    }

    /// <summary>After a won level the effect of the win starts the popups when it ends.</summary>
    IEnumerator Init()
    {
        yield return Wait.EndOfFrame;
        if (IsBackFromRestaurantScene) IsBackFromRestaurantScene = false;
        else CanAutoPopLists();
        autoPopupListCalled = true;
    }

    protected override void OnFirstFrame()
    {
        TutorialMapManager.showTutUpgrade = false;
        WorldMapController.Instance?.Init();
        GameAnalyticManager.ResetSessionGameplay();
        FetchNews();
        snowFx.Active = GameConfigManager.Instance.tableGlobal.enable_snow_fx == 1;
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Back_To_Map);
        SetScoreItemAchivement();
        UpgradeUtils.CheckAutoUpgradeForOldUser();
        DynamicOfferPurchaser.CountActiveDayCount();
        TeamTreasureManager.LoadRefreshDataIfNecessary();
        if (GameConfigManager.Instance.tableGlobal.enable_new_reward_logic != 0) this.EverySecond(StoreManager.CheckNewRewardLogic);
    }

    static void FetchNews()
    {
        InviteManager.FetchInviteMeData();
        Social.API.FetchTeamInviteData();
        TeamTreasureManager.TryGetNewEventIfGetTeamDataSuccess();
        Social.Guild.GuildQuestManager.ForceGetTeamQuestMeLeaderBoard(null);
        RirarerEdedu.EventManager.Refresh();
        EventChampion.EventManager.FetchEventAndRewardEventIfNeed();
        WorldTourManager.FetchNewEvent();
        if (GameManager.IsInstanced) GameManager.Instance.FetchRemoteServerFile();
    }

    static void SetScoreItemAchivement()
    {
        if (AchievementManager.listScore.Count > 0) return;
        foreach (var row in GameConfigManager.Instance.tableAchievement.datas ?? [])
            AchievementManager.listScore[row.idAchi] =
                AchievementManager.GetScoreItem(row, DataManager.GetDataModel().achievement.GetAchievementData(row.idAchi));
    }

    protected override void OnDestroyed()
    {
        WorldMapController.onMapChangeEvent -= OnMapChangeEvent;
        MonoManager.DoOnPause -= OnPause;
        base.OnDestroyed();
    }

    /// <summary>Gifts and events are looked for on the way in, so whoever comes back to the game on another day enters anew.</summary>
    void OnPause(bool isAway)
    {
        if (!isAway && Clock.Local.Date != dayOfVisit) WhenAtRest(() =>
        {
            GameplayManager.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE._COUNT; // what a lost level brings was offered yesterday
            Scenes.Load(SceneName.SCENE_MAP);
        });
    }

    /// <summary>The popups of a restaurant follow the player to it, unless the map is left before.</summary>
    void OnMapChangeEvent(int idRest)
    {
        if (!autoPopupListCalled) return;
        waiting++;
        Tween.Delay(PageChangeDelay, () =>
        {
            waiting--;
            CanAutoPopupByChangeMap();
        }).InRealTime().For(this);
    }

    public void SetMapOverlay(bool active)
    {
        if (mapOverlay.IsAlive()) mapOverlay.Node.Active = active;
    }

    public void SetAutoCallPopupUpgrade() => autoOpenUpgradeCalled = true;
}
