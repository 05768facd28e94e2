using Gameplay;

namespace SkilletStorm;

// Taps that lead from the map to its features. What is not there now is not pressed.
public sealed partial class TutorialMapManager
{
    const string Navigation = "Prefabs/UI/Map/UINavigation", DailyQuests = "Prefabs/UI/Achievement/UIDailyQuest",
        JoinTeam = "Prefabs/UI/Map/social/UIJoinTeam", Friends = "Prefabs/UI/Map/social/UISocialFriend";

    static readonly Dictionary<string, Action> ways = new()
    {
        // The store.
        ["show_shop"] = () =>
        {
            UIUtils.OpenStoreTab(GameplayManager.CurrentRestaurant, STORE_TYPE.BOOSTER);
            if (!StoreController.Instance.IsAlive()) return;
            StoreController.needCallAutoPopup = true;
            StoreController.Instance.DisableSaleOffBoosts();
        },
        ["tab_bundle"] = () =>
        {
            if (!StoreController.Instance.IsAlive()) return;
            StoreController.needCallAutoPopup = true;
            StoreController.Instance.OpenStoreTab(STORE_TYPE.BUNDLE);
            StoreController.Instance.EnableSaleOffBoosts();
        },
        ["buy_boost_double"] = () => Buy(BOOST_TYPE.MONEY_MAKER),
        ["buy_boost_teflon"] = () => Buy(BOOST_TYPE.TEFLON),
        ["buy_boost_flash"] = () => Buy(BOOST_TYPE.FLASH_FRY),
        ["buy_boost_combo"] = () => Buy(BOOST_TYPE.COMBO),
        ["buy_boost_happy_hand"] = () => Buy(BOOST_TYPE.HAPPY_HAND),
        ["open_piggy"] = () => Hud?.gemPackBtn?.OnClickGemPackBtn(GoOnWithMap),

        // Levels and restaurants.
        ["tap_select_level"] = () => OpenLevel(1, 2, 1, null),
        ["open_recommend_level"] = () =>
        {
            if (APIItemMapSupport.cacheLevelRecommendTut is { } level) OpenLevel(1, level.NumLevel, level.Class, GoOnWithMap);
        },
        ["play_recommend_level"] = PlayLevel,
        ["unlock_minigame"] = () => Finish(() => UISelectLevel.Instance?.CheckClaimLastStage()),
        ["click_ballCenter"] = () => Finish(() => MiniGameController.Instance?.FinishTutorialMini()),
        ["click_next_rest"] = () => WorldMapController.Instance?.ScrollNextWorldMap(),
        ["open_navigation"] = () => ShowIsland(2),
        ["open_navigation3"] = () => ShowIsland(3),
        ["click_btn_navi"] = () => Finish(() => UINavigation.Instance?.ClickTutDownloadRest()),
        ["open_rest2"] = () => Finish(() => UINavigation.Instance?.OpenToMapRestIndex(2)),
        ["open_buyheart"] = () => UIBuyHeart.Open(onHide: GoOnWithMap),

        // The buttons of the map.
        ["open_happiness"] = () => Hud?.OnClickButtonHappiness(),
        ["open_achi"] = () => Hud?.OnClickButtonAchievement(null),
        ["click_achi"] = () => PopupManager.Instance.OpenPopupWindows(DailyQuests, onHideCallBack: GoOnWithMap),
        ["click_lollipop"] = () => LollipopManager.Instance?.OnClickButtonLollipop(),
        ["claim_lollipop"] = () => UILollipop.Instance?.OnClickButtonCollect(true, -1),
        ["show_spin_noti"] = () => SpinButtonController.Instance?.ShowIconNoti(),
        ["hide_spin_noti"] = () => SpinButtonController.Instance?.HideIconNoti(),
        ["claim_daily_bonus"] = () => DailyBonusController.Instance?.OnClickBtnClaim(),
        ["click_social"] = () => PopupManager.Instance.OpenPopupWindows(JoinTeam),
        ["click_jointeam"] = () => Hud?.btnSocialController?.OnClickBtnSocial(callback: TakeNextStep),
        ["click_btnFriend"] = () =>
        {
            if (GameUtils.HasInternet()) PopupManager.Instance.OpenPopupWindows(Friends);
            else UIUtils.NoInternetNotice();
        },

        // Events.
        ["world_tour_btn_play"] = () => Scenes.First<UIWorldTour>()?.ClickChooseRest1(),
        ["click_cook_tsm_event"] = () =>
        {
            if (Scenes.First<TsmEvent.UITsmBook>() is not { } book) return;
            book.MoveToActivePage();
            book.OnClickBtnCook();
        },
        ["click_btn_royal_pass"] = () => Scenes.First<RoyalPass.UIButtonRoyalPass>()?.On_TutClickButton(),
        ["click_royal_pass_gift_free"] = () => Scenes.First<RoyalPass.UIRoyalPass>()?.Tut_ClickGiftFree(),
        ["click_royal_pass_gift_pass"] = () => Scenes.First<RoyalPass.UIRoyalPass>()?.Tut_ClickGiftPass(),

        // The end of a lesson.
        ["finish_tut"] = () => Finish(GoOnWithMap),
        ["add_coin_fail"] = () => GiveBox(GameConfigManager.Instance.tableGlobal.reward_tut_fail, "FINISH_TUTORIAL_LOSE", null),
        ["add_coin_rate"] = () =>
        {
            GiveBox(GameConfigManager.Instance.tableGlobal.reward_tut_rate, "RATE", Instance.ActiveTutorial);
            Done.SetInt(Rating, 1);
        },
        ["reward_gem_for_buy_boost_money_maker"] = () => Finish(() => RewardForBuyBoost(BOOST_TYPE.MONEY_MAKER)),
        ["reward_gem_for_buy_boost_teflon"] = () => Finish(() => RewardForBuyBoost(BOOST_TYPE.TEFLON)),
        ["reward_gem_for_buy_boost_flash_fry"] = () => Finish(() => RewardForBuyBoost(BOOST_TYPE.FLASH_FRY)),
        ["reward_gem_for_buy_boost_combo"] = () => Finish(() => RewardForBuyBoost(BOOST_TYPE.COMBO)),
        ["reward_gem_for_buy_boost_happy_hand"] = () => Finish(() => RewardForBuyBoost(BOOST_TYPE.HAPPY_HAND)),
    };

    static WorldMapUIController? Hud => WorldMapUIController.Instance.IsAlive() ? WorldMapUIController.Instance : null;

    static void GoOnWithMap()
    {
        if (MapController.Instance is { } map && map.IsAlive()) map.CanAutoPopLists();
    }

    static void TakeNextStep()
    {
        var next = nextStepAction;
        nextStepAction = null;
        next?.Invoke();
    }

    static void Finish(Action then)
    {
        Instance.SetFinishTutorial(Instance._currentTut);
        then();
    }

    static void Buy(BOOST_TYPE type)
    {
        if (StoreController.Instance.IsAlive()) StoreController.Instance.BuyBoostTutorial(type);
    }

    static void OpenLevel(int restaurant, int level, int tier, Action? onHide) =>
        HeartController.IsHasHeartOrInfinityHeart(() => Hud?.OnClickBtnLevel(restaurant, level, tier, onHide), () => UIBuyHeart.Open());

    /// <summary>The list of islands opens at one that the player may fetch now.</summary>
    static void ShowIsland(int place)
    {
        UIUtils.ClearAllGiftBox();
        APIItemMapSupport.SetKeyClaimGiftUnlockRest(GameplayManager.CurrentRestaurant);
        UINavigation? list = null;
        PopupManager.Instance.OpenPopupWindows(Navigation, popup =>
        {
            list = popup as UINavigation;
            list?.ScrollToIndex(place, false);
            list?.AddFocusToItem(place);
        }, onShowCallBack: () => list?.Download(place, true));
    }

    static void GiveBox(GameRewards? reward, string reason, Action? onClaim)
    {
        if (reward != null) UIUtils.CreateGiftBox(new(reward.config, reason) { Type = BoxType.GiftBox, TopLayerOrder = 20, OnTaken = onClaim });
    }

    /// <summary>What the lesson has cost comes back in gems.</summary>
    static void RewardForBuyBoost(BOOST_TYPE boostType)
    {
        var gems = GameConfigManager.Instance.tableBooster.GetBoosterItemCfg(boostType, true)?.costX3 ?? 0;
        UITopbarManager.Instance?.ShowTopBarGem();
        DataManager.GetDataModel().currency.AddGem(gems,
            new() { ["change_type"] = "REWARD_BUY_BOOST", ["detail"] = boostType.ToString(), ["boost_type"] = boostType.ToString() }, false);
        if (UITopbarManager.Instance?.TopBarMap?.iconGem is { } end && Hud is { } map)
            EffectUtils.CreatOneItemCollect(map.Node, end.Node, new() { type = (int)REWARD_TYPE.GEM, quantity = gems }, 0.6f, null, OnLanded, false, false,
                false);
        else OnLanded();

        static void OnLanded()
        {
            DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
            UITopbarManager.Instance?.UpdateTopBarState();
            GoOnWithMap();
        }
    }
}
